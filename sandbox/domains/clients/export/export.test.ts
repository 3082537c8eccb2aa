/*
 * Tests the exported client list by giving it back to the import. One test carries a file from one
 * salon to another over the REST endpoints and looks at the notes that arrive. The other runs the
 * import's own functions on a file in each language, to see that they recognise its columns and
 * genders.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';
import { guessMapping } from '#src/clients/import/importFields.ts';
import { IMPORTED_CELLS } from '#src/clients/import/importedCells.ts';
import { channelsAgreedTo, speaksOfMarketing } from '#src/clients/import/marketingColumns.ts';
import { otherNumberColumn } from '#src/clients/import/otherNumbers.ts';
import { CLIENT_LIST_REPORT, type Gender, GENDERS, IMPORT_FIELDS } from '#src/clients/wire.ts';
import { cellOf, readCsv } from '#src/core/files/csv.ts';
import { MARKER_LOCALE } from '#src/localisation/languages/currentLanguage.ts';
import { LOCALES } from '#src/localisation/languages/locales.ts';

const SERVICE = '/services/customers';

async function openSalon() {
  const world = await openWorld();
  const send = async (path: string, attributes: object) =>
    (await world.ask(SERVICE + path, { method: 'POST', body: { data: { attributes } } })).json();
  // Goes through both steps of an export: the POST makes the file and gives its id, then the GET
  // gives the address to fetch it from. The bytes are returned undecoded, so a test can read them
  // or upload them just as they were served.
  const exportClients = async (language = 'en-GB') => {
    const body = { report: CLIENT_LIST_REPORT, exportFormat: 'csv' };
    const headers = { 'Accept-Language': language };
    const { id } = await (
      await world.ask('/services/reports/api/exports/report', { method: 'POST', headers, body })
    ).json();
    const { url } = await (await world.ask(`/services/reports/api/exports/${id}`)).json();
    return new Uint8Array(await (await fetch(url)).arrayBuffer());
  };
  return { ...world, send, exportClients };
}

test('an exported file brings the notes into another salon, for whoever may read them', async () => {
  // Two worlds, so that the notes can reach `elsewhere` only through the file.
  const [here, elsewhere] = [await openSalon(), await openSalon()];
  const { data: nina } = await here.send('/v2/customers', { firstName: 'Nina', lastName: 'Quill' });
  // The first text has a semicolon, a comma and a line break, which would break a CSV cell that
  // isn't quoted. The second begins with a dash, which spreadsheets can take for a formula, and
  // has to come back unchanged.
  for (const body of ['Likes tea; no sugar,\nand silence', '- allergic to latex'])
    await here.send(`/customers/${nina.id}/notes`, { body });
  const file = await here.exportClients();
  const { columns } = readCsv(file);

  const { id, attributes } = (await elsewhere.send('/customer-imports/presign', {})).data;
  const form = new FormData();
  form.set('key', attributes.key);
  form.set('policy', attributes.policy);
  form.set('file', new File([file], 'clients.csv'));
  await fetch(attributes.url, { method: 'POST', body: form });
  const mapping = Object.entries(guessMapping(IMPORT_FIELDS, columns)).map(([field, column]) => ({
    field,
    column,
  }));
  await elsewhere.send('/customer-imports', { fileId: id, mapping });
  await elsewhere.control('clock', { advance: 'PT1M' });
  const found = await (await elsewhere.ask(`${SERVICE}/v2/customer-search?query=Nina Quill`)).json();
  const notes = await (await elsewhere.ask(`${SERVICE}/customers/${found.data[0].id}/notes`)).json();
  const rows = await elsewhere.control('rows/clients');
  expect(rows.find(({ id }: { id: string }) => id === found.data[0].id).wasClientBefore).toBe(true);
  // Two notes leave and one arrives: the export joins them in a single cell, newest first, with an
  // empty line between.
  expect(notes.data.map((note: { attributes: { body: string } }) => note.attributes.body)).toEqual([
    '- allergic to latex\n\nLikes tea; no sugar,\nand silence',
  ]);

  const { data } = await here.query('{ Partners_providerRoles { id name } }');
  const { id: roleId } = data.Partners_providerRoles.find(({ name }: { name: string }) => name === 'Trainee');
  // The trainee may now export clients but still not read notes, so the export succeeds and its
  // notes column is blank.
  await here.query(`mutation { Partners_updateProviderRolePermissions(input: {
    roleId: "${roleId}", permissions: [{ permission: "DOWNLOAD_CUSTOMERS", granted: true }]
  }) { id } }`);
  await here.control('session', { person: 'trainee' });
  const theirs = readCsv(await here.exportClients());
  // Makes sure that there are clients in the file, as the check below would pass on an empty one.
  expect(theirs.rows.length).toBeGreaterThan(1);
  expect(theirs.rows.filter((row) => cellOf(theirs, row, 'Client notes'))).toEqual([]);
});

test('the file is in the reader’s language, and an import knows all of it again', async () => {
  const { send, exportClients } = await openSalon();
  // The last name holds the gender's untranslated value, which tells later what the translated
  // cell has to mean.
  for (const gender of GENDERS) await send('/v2/customers', { firstName: 'Nina', lastName: gender, gender });
  // Italian has the word "Email", too.
  const english = readCsv(await exportClients()).columns.filter((name) => name !== 'Email');
  for (const language of LOCALES.filter((locale) => !locale.startsWith('en') && locale !== MARKER_LOCALE)) {
    const table = readCsv(await exportClients(language));
    const columns = guessMapping(IMPORT_FIELDS, table.columns);
    expect(Object.values(columns), language).not.toContain('');
    // Index 5 is the additional phone, the sixth name in the export's heading.
    expect(otherNumberColumn(table.columns, columns), language).toBe(table.columns[5]);
    const marketing = table.columns.filter(speaksOfMarketing).map(channelsAgreedTo);
    // The order counts: the column for emails stands before the one for texts.
    expect(marketing, language).toMatchObject([
      { email: true, sms: false },
      { email: false, sms: true },
    ]);
    // An English heading in this file would be one that has no translation.
    expect(
      english.filter((name) => table.columns.includes(name)),
      language,
    ).toEqual([]);
    // Skips clients whose last name isn't a gender, and pairs the value that was sent with the one
    // that the import reads from the cell.
    const genders = table.rows.flatMap((row) => {
      const [lastName, gender] = [columns.last_name, columns.gender].map((column) =>
        cellOf(table, row, column),
      );
      return GENDERS.includes(lastName as Gender) ? [[lastName, IMPORTED_CELLS.gender(gender!)]] : [];
    });
    expect(genders, language).toEqual(GENDERS.map((gender) => [gender, gender]));
  }
});
