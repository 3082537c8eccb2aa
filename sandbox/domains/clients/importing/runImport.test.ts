/*
 * Runs whole imports in a new sandbox world and then looks at the stored clients, their consent
 * and the counts of the job. The import works on the world's clock, so a test has to advance that
 * clock before the results are there. The tests cover consent from a column, a second phone number
 * and lists that are imported again.
 */
import { expect, test } from 'vitest';
import { isReachableByEmail, isReachableBySms } from '#sandbox/engines/clientSegments/members.ts';
import { endMarketingAt } from '#sandbox/engines/messages/marketingConsent.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { newClient } from '#sandbox/model/clients.ts';
import type { AgreedClients } from '#src/clients/import/marketingColumns.ts';
import { readCsv } from '#src/core/files/csv.ts';
import { runImport } from './runImport.ts';

const HEAD = 'Nome;E-mail;Celular;Aceita promoções\n';

function openSalon() {
  const visit = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  const { world, tables, workspace, employee } = visit;
  const named = (name: string) =>
    tables.clientsOf(workspace.id).filter(({ firstName, lastName }) => `${firstName} ${lastName}` === name);
  // The job has to be read again by its id after the minute has passed, because the first batch
  // doesn't run before the clock moves. So few rows fit into a single batch.
  function take(rows: string, agreed: AgreedClients) {
    const table = readCsv(new TextEncoder().encode(HEAD + rows));
    const mapping = { first_name: 'Nome', email: 'E-mail', mobile_number: 'Celular', hasWholeNames: true };
    const { id } = runImport(visit, 'file', table, mapping, agreed);
    world.clock.advance(Temporal.Duration.from({ minutes: 1 }));
    return tables.clientImports.need(id);
  }
  return { visit, world, tables, workspace, employee, named, take };
}

test('whoever has a yes in the list is reached by campaigns, with the day and the person who imported it', () => {
  const { tables, employee, named, take } = openSalon();
  const rows =
    'Ana Quill;ana@quill.example;+55 11 91234-5678;Sim\nRui Quill;rui@quill.example;;Não\nEva Quill;;;\n';
  // Eva's empty answer counts like a no: three rows are imported, but one person has agreed.
  expect(take(rows, 'Aceita promoções')).toMatchObject({
    importedCount: 3,
    agreedCount: 1,
    agreedNewCount: 1,
  });
  const [ana, rui] = [named('Ana Quill')[0]!, named('Rui Quill')[0]!];
  expect([ana, rui].map(isReachableByEmail)).toEqual([true, false]);
  expect(isReachableBySms(ana)).toBe(true);
  expect(tables.consentChangesOf(ana.id)).toMatchObject([{ employeeId: employee.id }]);
  // A no leaves no trace in the history of consent, not even a change to false.
  expect(tables.consentChangesOf(rui.id)).toEqual([]);
});

test('a landline beside the mobile number comes along, and nobody is added twice when the list returns without the other', () => {
  const { visit, named } = openSalon();
  // Paul has just a landline, and Léo's second column repeats his mobile number without the
  // spaces.
  const rows =
    'Prénom;Nom;Portable;Tél. fixe\nIda;Roe;06 11 22 33 04;\nPaul;Roe;;03 20 44 55 66\nZoé;Roe;06 11 22 33 05;03 20 11 22 33\nLéo;Roe;06 11 22 33 06;0611223306\n';
  const table = readCsv(new TextEncoder().encode(rows));
  // Just one column of numbers is mapped. The other can reach the clients only through the search
  // for a second column of numbers in runImport.
  const start = (mobile_number: string) =>
    runImport(visit, 'file', table, { first_name: 'Prénom', last_name: 'Nom', mobile_number }, false);
  // The country has to be set before the first import, which reads it once at the start to
  // understand numbers without a country code.
  visit.tables.businesses.change(visit.workspace.id, { countryCode: 'FR' });
  // The second round maps the landline as the mobile number, and the third returns to the first
  // mapping. Neither may add a second record for anybody.
  for (const column of ['Portable', 'Tél. fixe', 'Portable']) {
    start(column);
    visit.world.clock.advance(Temporal.Duration.from({ minutes: 1 }));
    expect(
      ['Ida', 'Paul', 'Zoé'].map((name) => named(`${name} Roe`).length),
      column,
    ).toEqual([1, 1, 1]);
  }
  expect(named('Ida Roe')).toMatchObject([{ mobileNumber: '+33 6 11 22 33 04', additionalNumber: null }]);
  expect(named('Léo Roe')).toMatchObject([{ mobileNumber: '+33 6 11 22 33 06', additionalNumber: null }]);
  expect(named('Paul Roe')).toMatchObject([{ mobileNumber: null, additionalNumber: '+33 3 20 44 55 66' }]);
  expect(named('Zoé Roe')).toMatchObject([
    { mobileNumber: '+33 6 11 22 33 05', additionalNumber: '+33 3 20 11 22 33' },
  ]);
});

test('a list adds consent to clients who are there, but takes none back and overrules nobody who has unsubscribed', () => {
  const { world, tables, workspace, named, take } = openSalon();
  for (const [firstName, agrees] of [
    ['Ana', true],
    ['Rui', false],
    ['Eva', true],
  ] as const)
    tables.clients.add(
      newClient({
        id: tables.clients.newId(workspace.id),
        businessId: workspace.id,
        firstName,
        lastName: 'Quill',
        email: `${firstName}@quill.example`,
        marketingConsent: { email: agrees, sms: false, whatsapp: false },
        createdAt: '2026-01-01T09:00:00Z',
      }),
    );
  // Has to come before the import. Lia is a new name at Eva's address, so she is added as a
  // client, but the yes in her row must not undo what was ended for that address.
  endMarketingAt(world, workspace.id, 'eva@quill.example');
  const rows =
    'Ana Quill;ana@quill.example;;Não\nRui Quill;rui@quill.example;;Sim\nLia Quill;eva@quill.example;;Sim\n';
  // Of three rows, Ana's is refused and Rui's counts as completed for the consent alone, which
  // leaves Lia as the one imported.
  expect(take(rows, 'Aceita promoções')).toMatchObject({
    importedCount: 1,
    completedCount: 1,
    refusedRows: [{ name: 'Ana Quill', reason: 'already-there' }],
  });
  const reached = ['Ana', 'Rui', 'Eva', 'Lia'].filter((name) =>
    isReachableByEmail(named(`${name} Quill`)[0]!),
  );
  // Ana stays reachable although her row says no.
  expect(reached).toEqual(['Ana', 'Rui']);
});
