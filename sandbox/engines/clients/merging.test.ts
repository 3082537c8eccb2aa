/*
 * Checks how duplicate records are found, how their fields are combined and what a merge does to a
 * whole world. References to removed clients are guarded twice: one test merges the demo salon and
 * searches the tables for leftover ids, another reads the model sources for field names, so that
 * fields no row has filled count too. The other tests use small records whose dates, addresses and
 * points decide the outcome.
 */
import { changeMarketingConsent, endMarketingAt } from '#sandbox/engines/messages/marketingConsent.ts';
import { readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { afterEach, expect, test, vi } from 'vitest';
import { writePoints } from '#sandbox/engines/loyalty/loyalty.ts';
import { newClient, type Client } from '#sandbox/model/clients.ts';
import { findFiles } from '#sandbox/world/findFiles.ts';
import { Table } from '#sandbox/world/Table.ts';
import { MODELS } from '#sandbox/world/tables.ts';
import { World } from '#sandbox/world/World.ts';
import { combined } from './combined.ts';
import { duplicateGroups } from './duplicates.ts';
import { mergeClients, namesClient, OTHER_CLIENT_FIELDS } from './mergeClients.ts';
import { writerOf } from '#sandbox/world/author.ts';

// The spies sit on the prototype that all tables share, so left in place they would go on marking
// ids in the worlds of later tests.
afterEach(() => vi.restoreAllMocks());

const MARK = '424242';

/** Ids repeat from table to table. Here, a client's id differs from all others, wherever it appears. */
function openMarkedWorld() {
  // Taken before the spy replaces it; otherwise the mock would call itself without end.
  const newId = Reflect.get(Table.prototype, 'newId');
  vi.spyOn(Table.prototype, 'newId').mockImplementation(function (this: Table<never>, businessId) {
    return (this.name === 'clients' && businessId === '5' ? MARK : '') + newId.call(this, businessId);
  });
  // Still adds the row, but remembers each table it was called on, even one that `world.tables`
  // doesn't list.
  const adding = vi.spyOn(Table.prototype, 'add');
  // Opened after both spies, so that the rows it adds get marked ids and their tables are seen.
  const world = new World('test');
  const clients = world.tables.clientsOf('5');
  function tablesThatStillNameOthers() {
    // Finds a quoted id with the mark that isn't the kept one. The quote inside the lookahead
    // matters: if 4242421 is kept, 42424212 still counts as another client.
    const other = new RegExp(`"(?!${clients[0]!.id}")${MARK}\\d+"`);
    const tables = [...new Set(adding.mock.contexts as Table<{ id: string }>[])];
    return tables.filter((table) => other.test(JSON.stringify(table.all()))).map(({ name }) => name);
  }
  return { world, clients, tablesThatStillNameOthers };
}

test('when all clients of the demo salon become one, no table names another, whatever its field is called', () => {
  const { world, clients, tablesThatStillNameOthers } = openMarkedWorld();
  const [kept, gone] = [clients[0]!.id, clients[1]!.id];
  // `waiting` holds a client list deep in a row, `forgotten` a field name that no rule of the
  // merge covers.
  const waiting = new Table<{ id: string; wishes: { clientIds: string[] }[] }>('waiting');
  const forgotten = new Table<{ id: string; payer: string }>('forgotten');
  Object.assign(world.tables, { waiting, forgotten });
  waiting.add({ id: '1', wishes: [{ clientIds: [kept, gone] }] });
  forgotten.add({ id: '1', payer: gone });
  const [segment] = world.tables.clientSegmentsOf('5');
  // `values` may hold anything. The merge hands it on here because the metric beside it looks for
  // clients.
  const referredBy = (id: string) => [[{ metricId: 'REFERRER', conditionId: 'IS_ANY_OF', values: [id] }]];
  world.tables.clientSegments.change(segment!.id, { groups: referredBy(gone) });
  const [campaign] = world.tables.campaignsOf('5');
  const allBut = (id: string) => ({ allSelected: true, includedCustomerIds: [], excludedCustomerIds: [id] });
  world.tables.campaigns.change(campaign!.id, { selection: allBut(gone) });

  mergeClients(world, '5', [clients]);

  // `forgotten` must turn up: it proves that the search notices a reference that the merge has
  // left behind.
  expect(tablesThatStillNameOthers(), 'call the field …ClientId, or add it to OTHER_CLIENT_FIELDS').toEqual([
    'forgotten',
  ]);
  expect(world.tables.clientSegments.need(segment!.id).groups).toEqual(referredBy(kept));
  expect(world.tables.campaigns.need(campaign!.id).selection).toEqual(allBut(kept));
  // The removed id becomes the kept one, which the list already has, so one of the two equal
  // entries goes.
  expect(waiting.need('1').wishes).toEqual([{ clientIds: [kept] }]);
  expect(world.tables.salesOfClient(kept).length).toBeGreaterThan(1000);
});

test('no model, filled or not, names a client in a way that the merge would miss', () => {
  // Wider than `namesClient`: a field such as `payerId` matches here but not there, so it has to
  // be listed or renamed.
  const person =
    /^\w*(client|customer|buyer|purchaser|payer|holder|owner|recipient|guest|referred|referee)Ids?$/i;
  // The payments provider's word for a legal entity; and whose money it is that was paid for a sale.
  const others = ['accountHolderId', 'orders.ownerId'];
  const missed = findFiles(MODELS).flatMap((file) => {
    const source = readFileSync(file, 'utf8');
    const fields = [...source.matchAll(/(\w+Ids?)\??:/g)].map(([, field]) => field!);
    // A listed field is excused only in a file that names its table: `ownerId` passes beside
    // `('giftCards')`, but elsewhere needs an entry in `others`.
    const listed = Object.entries(OTHER_CLIENT_FIELDS).flatMap(([table, field]) =>
      source.includes(`('${table}')`) ? field : [],
    );
    // A row whose own id is the client's would keep it, since `namesClient` doesn't match `id`.
    // The field name can't show this, so the wording of the comment is searched for.
    const keyed = source.match(/id is the client's/gi) ?? [];
    return [
      ...fields.filter(
        (field) =>
          person.test(field) &&
          !namesClient(field) &&
          ![field, `${basename(file, '.ts')}.${field}`].some((one) => [...listed, ...others].includes(one)),
      ),
      ...keyed,
    ].map((what) => `${file}: ${what}`);
  });
  expect(missed).toEqual([]);
});

const client = (id: string, known: Partial<Client>) =>
  newClient({ id, businessId: '99', firstName: 'Ann', createdAt: '2025-01-01T00:00:00Z', ...known });

const YES = { email: true, sms: true, whatsapp: true };

// prettier-ignore
test.each<[string, Partial<Client>, Partial<Client>, Partial<Client>, string[]]>([
  ['gaps are filled', {}, { lastName: 'Lee', email: 'a@x.io' }, { lastName: 'Lee', email: 'a@x.io' }, []],
  ['what has no place is named', { lastName: 'Lee', email: 'a@x.io' }, { lastName: 'Kim', email: 'b@x.io' }, { lastName: 'Lee', email: 'a@x.io' }, ['Ann Kim', 'b@x.io']],
  ['a second number stays', { mobileNumber: '+44 1' }, { mobileNumber: '+44 2', additionalNumber: '+441' }, { mobileNumber: '+44 1', additionalNumber: '+44 2' }, []],
  ['a block holds', {}, { blocked: true, blockNote: 'Rude' }, { blocked: true, blockNote: 'Rude' }, []],
  ['a yes for one address is none for another', { marketingConsent: YES, mobileNumber: '+44 1' }, { email: 'b@x.io' }, { marketingConsent: { ...YES, email: false } }, []],
  ['a box that was left empty takes back no consent', { email: 'a@x.io' }, { email: 'a@x.io', marketingConsent: YES }, { marketingConsent: YES }, []],
  ['a yes of whoever has only typed the number is none', { mobileNumber: '+44 1' }, { mobileNumber: '+44 1', typedNumber: '+44 1', marketingConsent: YES }, { marketingConsent: { email: true, sms: false, whatsapp: false } }, []],
  ['nobody refers themselves', { referrerId: '2' }, {}, { referrerId: null }, []],
])('%s', (_, kept, other, result, dropped) => {
  expect(combined([client('1', kept), client('2', other)])).toMatchObject({ client: result, dropped });
});

test('a number that somebody has only typed online stays off the record of a client whom the salon knows', () => {
  const [known, typed] = [
    client('1', { email: 'a@x.io' }),
    client('2', { email: 'a@x.io', mobileNumber: '+44 2' }),
  ];
  // The typed record comes first and the other has no number, yet this one only becomes the
  // additional number, because the mail of its record is open.
  const merged = combined([typed, known], { isMailOpen: (one) => one === typed });
  expect(merged.client).toMatchObject({ email: 'a@x.io', mobileNumber: null, additionalNumber: '+44 2' });
});

test('two records whose points reach a tier only together bring its reward', () => {
  const world = new World('test');
  const { tables } = world;
  const pair = ['5900001', '5900002'].map((id) => tables.clients.add(client(id, { businessId: '5' })));
  for (const { id: clientId } of pair)
    writePoints(writerOf(world), {
      businessId: '5',
      clientId,
      points: 200,
      reason: 'adjustment',
      sourceId: null,
    });
  // Out of reach with 200 points, within reach with 200 + 200 = 400.
  const gold = tables.tierDefinitionsOf('5').find(({ goal }) => goal > 200 && goal <= 400)!;
  const { id: templateId } = tables.rewardTemplates.find(({ businessId }) => businessId === '5')!;
  tables.tierDefinitions.change(gold.id, { rewardTemplateIds: [templateId] });
  mergeClients(world, '5', [pair]);
  expect(tables.rewardsOfClient(pair[0]!.id)).toMatchObject([{ templateId }]);
});

test.each([false, true])('a “no” that was chosen (%s) outweighs a “yes” for the same address', (isChosen) => {
  const world = new World('test');
  const [quiet, agrees] = ['5900001', '5900002'].map((id) =>
    world.tables.clients.add(client(id, { businessId: '5', email: 'a@x.io' })),
  );
  changeMarketingConsent(world, agrees!.id, { email: true }, null);
  if (isChosen) endMarketingAt(world, '5', 'a@x.io');
  // The other record has agreed again since.
  if (isChosen) changeMarketingConsent(world, agrees!.id, { email: true }, null);
  mergeClients(world, '5', [[quiet!, agrees!]]);
  // Without a chosen “no”, `quiet` has merely never agreed, and the “yes” stands. With one, the
  // later “yes” of `agrees` doesn't lift it, and the merged record ends with false.
  expect(world.tables.clients.need(quiet!.id).marketingConsent.email).toBe(!isChosen);
});

test('a chain of shared details is one group, a family on one number is none', () => {
  const { tables } = new World('test');
  // 3 links the chain: its e-mail in lower case is that of 1, its digits 441 are those of 2, while
  // 1 and 2 share only the name. 4 has the number under another first name, and 5 is deleted.
  for (const one of [
    client('1', { email: 'a@x.io' }),
    client('2', { mobileNumber: '+44 1', createdAt: '2024-01-01T00:00:00Z' }),
    client('3', { firstName: 'ANN', email: 'A@x.io', mobileNumber: '+441' }),
    client('4', { firstName: 'Tom', mobileNumber: '+44 1' }),
    client('5', { email: 'a@x.io', deletedAt: '2025-02-01T00:00:00Z' }),
  ])
    tables.clients.add(one);
  // 2 leads as the oldest; 1 and 3 share a date, so the smaller id goes first.
  expect(duplicateGroups(tables, '99').map((group) => group.map(({ id }) => id))).toEqual([['2', '1', '3']]);
});
