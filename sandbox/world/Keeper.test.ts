/*
 * Checks that a world survives in its folder: what one process has entered, a later one finds
 * again, with its order, ids, files, flags and clock. Most tests enter something through
 * `keeper.whole`, then call `reopen`, which closes the store and lets a new world take everything
 * back. Some damage the file in between with `changeFile`, or move the date. `folder` and `store`
 * are shared by the helpers and renewed for each test, and `store` has to be the open one, because
 * the clean-up closes it.
 */
import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { everyMinute, type Span } from './everyMinute.ts';
import { Keeper } from './Keeper.ts';
import { Store } from './Store.ts';
import { Table } from './Table.ts';
import { World } from './World.ts';

let folder: string;
let store: Store;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'salon-'));
  store = new Store(folder);
});
afterEach(async () => {
  // Work that was queued earlier with setImmediate runs first and still finds the store open. Only
  // then may the store be closed and its folder removed.
  await new Promise(setImmediate);
  vi.restoreAllMocks();
  vi.useRealTimers();
  store.close();
  rmSync(folder, { recursive: true, force: true });
});

/** A world in which somebody has entered something already. */
async function openKept() {
  const world = new World('kept');
  const keeper = new Keeper(store, world);
  const { tables } = world;
  // This first entry is what makes the salon count as begun; a world that was only looked at would
  // be furnished anew on the next start.
  await keeper.whole(() => tables.clientNotes.add(note('first')));
  return { world, keeper, tables };
}

/**
 * Only the id and the body differ between notes, so a comparison of whole tables shows exactly
 * which rows came back, and in which order.
 */
const note = (id: string) => ({
  id,
  businessId: '5',
  clientId: '5000001',
  employeeId: '5000001',
  body: `the ${id}`,
  displayAt: '2026-03-19T11:38:00Z',
});

function changeFile(sql: string) {
  // The file is edited through a connection of its own, so the store is closed first and a new one
  // opened afterwards. A keeper made earlier still holds the closed store, so tests go on with
  // `reopen`.
  store.close();
  const database = new DatabaseSync(join(folder, 'salon.db'));
  database.exec(sql);
  database.close();
  store = new Store(folder);
}

/** The same folder in a later process. */
async function reopen() {
  await new Promise(setImmediate);
  store.close();
  store = new Store(folder);
  // A new world under another name, so that what it contains comes from the folder and not from
  // the memory of the earlier one.
  const world = new World('later');
  new Keeper(store, world).takeBack();
  return world;
}

test('what a full disk refuses has not happened, in memory neither', async () => {
  const { keeper, tables } = await openKept();
  await keeper.whole(() => tables.clientNotes.add(note('second')));
  const before = tables.clientNotes.all();
  vi.spyOn(console, 'error').mockReturnValue();
  // Fails once only, so that the stores and writes after it work as usual.
  vi.spyOn(store, 'together').mockImplementationOnce(() => {
    throw new Error('database or disk is full');
  });
  // One change, one removal and one addition, because each has to be undone in its own way. The
  // removed row must also return to its old place, since the lists are compared in order.
  const write = keeper.whole(() => {
    tables.clientNotes.change('first', { body: 'changed' });
    tables.clientNotes.remove('second');
    tables.clientNotes.add(note('third'));
  });
  await expect(write).rejects.toThrow('nothing has changed');
  expect(tables.clientNotes.all()).toEqual(before);
  expect((await reopen()).tables.clientNotes.all()).toEqual(before);
});

test('rows come back in their order, with their files, and ids are not given twice', async () => {
  const { world, keeper, tables } = await openKept();
  const bytes = Buffer.from([0, 255, 7]);
  // This id is given out, used and removed again below, so no remaining row shows that it was
  // taken. The next start must still continue with the number after it.
  const id = tables.clientNotes.newId('5');
  await keeper.whole(() => {
    tables.files.add({ id: 'picture', businessId: '5', name: 'a', type: 'image/png', bytes, permit: null });
    tables.clientNotes.add(note(id));
    // JSON drops members that are undefined, and only `toStrictEqual` tells a missing member from
    // an undefined one.
    tables.clientNotes.add({ ...note('last'), title: undefined } as never);
    // The table already holds this id. Whatever place the row has in memory after that, it must
    // have the same after the start.
    tables.clientNotes.add(note('first'));
    tables.clientNotes.remove(id);
  });
  world.flags.set('SOME_FLAG', true);
  await keeper.whole(() => {});
  const later = await reopen();
  // Properties that are undefined have to be restored, too, because records answer with them.
  expect(later.tables.clientNotes.all()).toStrictEqual(tables.clientNotes.all());
  expect(later.tables.clientNotes.newId('5')).toBe(String(Number(id) + 1));
  expect(later.tables.files.need('picture').bytes).toEqual(bytes);
  expect(later.flags.get('SOME_FLAG')).toBe(true);
});

test('a row that is changed, removed and added again, over several starts, is there once', async () => {
  const { keeper, tables } = await openKept();
  const [oldest] = tables.clientNotes.all();
  await keeper.whole(() => tables.clientNotes.change(oldest!.id, { body: 'changed' }));
  const second = await reopen();
  expect(second.tables.clientNotes.all()).toStrictEqual(tables.clientNotes.all());
  await second.whole(() => second.tables.clientNotes.remove(oldest!.id));
  // The row was stored, changed and removed under the same id in earlier processes. Its latest
  // addition has to win, without an older copy beside it.
  await second.whole(() => second.tables.clientNotes.add(oldest!));
  const third = await reopen();
  expect(third.tables.clientNotes.all()).toStrictEqual(second.tables.clientNotes.all());
  await third.whole(() => third.tables.clientNotes.remove(oldest!.id));
  // A removal has to outlast a start as well, or the stored row would come back.
  expect((await reopen()).tables.clientNotes.get(oldest!.id)).toBeUndefined();
});

test('an import goes on from what was entered just before it', async () => {
  const { keeper, tables } = await openKept();
  await keeper.whole(() => tables.clientNotes.add(note('second')));
  // One request with 202 changes. Its removal and its change concern rows that were entered just
  // before, so they must take effect after those entries, even if these haven't been sorted in
  // yet.
  await keeper.whole(() => {
    tables.clientNotes.remove('first');
    tables.clientNotes.change('second', { body: 'changed' });
    for (let count = 0; count < 200; count++) tables.clientNotes.add(note(`imported ${count}`));
  });
  expect((await reopen()).tables.clientNotes.all()).toStrictEqual(tables.clientNotes.all());
});

test('what one request has stored and nobody can read costs no other request, and stays in the file', async () => {
  const { keeper, tables } = await openKept();
  await keeper.whole(() => tables.clientNotes.add(note('second')));
  await keeper.whole(() => tables.clientNotes.add(note('third')));
  // As after a crash: nothing has been sorted in yet.
  vi.spyOn(store, 'sortIn').mockReturnValue(false);
  // The last request added 'third', so the one before it is that of 'second'. The mock belongs to
  // the store that is closed here; the one opened next sorts in as usual.
  changeFile("UPDATE requests SET content = x'00' WHERE number = (SELECT max(number) - 1 FROM requests)");
  expect(store.putAside).toBeUndefined();
  const later = await reopen();
  const areThere = ({ tables: { clientNotes } }: World) =>
    ['first', 'second', 'third', 'fourth'].map((id) => clientNotes.get(id) !== undefined);
  // Only 'second' is lost: the request after it is still applied, and 'fourth' hasn't been entered
  // yet.
  expect(areThere(later)).toEqual([true, false, true, false]);
  // Writing goes on after the unreadable request, and the new entry must be found by the next
  // start, too.
  await later.whole(() => later.tables.clientNotes.add(note('fourth')));
  expect(areThere(await reopen())).toEqual([true, false, true, true]);
});

test('what happens outside of requests is stored, too', async () => {
  const { world, tables } = await openKept();
  // There is no `whole` around this, so no request's end stores it. It has to be written by itself
  // before `reopen` closes the store.
  tables.clientNotes.add(note('by an alarm'));
  world.send({ localeCode: 'en' }, () => ({ kind: 'text', to: 'Ann', text: 'See you tomorrow.' }));
  const later = await reopen();
  expect(later.tables.clientNotes.get('by an alarm')).toBeDefined();
  expect(later.outbox.at(-1)).toMatchObject({ text: 'See you tomorrow.' });
});

const DAY = 86_400_000;
/**
 * Only Date is faked. With setImmediate faked as well, the waiting in `reopen` would never end.
 */
const turnTo = (time: number) => void vi.useFakeTimers({ toFake: ['Date'], now: time });

test('three days later the salon is as it was left, and what the clock does makes up for them', async () => {
  const { world, keeper, tables } = await openKept();
  const spans: Span[] = [];
  const see = everyMinute((_, span) => void spans.push(span));
  see(world);
  const { lookedAt } = world;
  // What became due between the last look and the last entry is still to be seen to.
  world.clock.advance(Temporal.Duration.from('PT30S'));
  // Entered 30 seconds after the last look, so the time of the last entry and `lookedAt` differ,
  // and the span below shows which of them was used.
  await keeper.whole(() => tables.clientNotes.add(note('last')));
  const left = Date.now();
  turnTo(left + 3 * DAY);
  const later = await reopen();
  expect(later.tables.appointments.all()).toEqual(tables.appointments.all());
  // Both clocks read the same faked date, so the three days cancel out and only how far each is
  // ahead is compared.
  expect(later.clock.milliseconds - world.clock.milliseconds).toBeLessThan(1000);
  see(later);
  await expect.poll(() => spans.length).toBe(1);
  // The span begins at the last look of the earlier process, so nothing that became due since is
  // passed over. It covers the three days in one piece, not minute by minute.
  expect(spans[0]!.after).toBe(lookedAt);
  expect(spans[0]!.until - spans[0]!.after).toBeGreaterThan(2.9 * DAY);
  see(later);
  expect(spans.length).toBe(1);
});

test('a salon that people only look at is stored ahead of the first entry, and counts with it alone', async () => {
  const world = new World('looking');
  const keeper = new Keeper(store, world);
  const { tables } = world;
  await keeper.whole(() => tables.clients.all());
  // The salon is stored in the background after the first look, which may take a while, hence the
  // long timeout.
  await expect.poll(() => keeper.isPrepared, { timeout: 30_000, interval: 200 }).toBe(true);
  // By the clock, and by looking.
  const [employee] = tables.employees.all();
  await keeper.whole(() => tables.employees.change(employee!.id, { calendarTipsReadAt: '2026-03-19' }));
  await keeper.whole(() => tables.clientNotes.add(note('by reading')), true);
  tables.clientNotes.add(note('by an alarm'));
  await new Promise(setImmediate);
  // Neither the tips that were read, nor a note added while reading, nor one by an alarm is an
  // entry, though all three have changed tables.
  expect(keeper.hasBegun).toBe(false);

  // The first real entry. From here on the salon is kept, and the three earlier changes have to be
  // in the file with it, although they came after it was prepared.
  await keeper.whole(() => tables.clientNotes.add(note('entered')));
  const later = await reopen();
  expect(later.tables.clientNotes.all()).toEqual(tables.clientNotes.all());
  expect(later.tables.employees.all()).toEqual(tables.employees.all());

  later.reset();
  await later.whole(() => later.tables.clients.all());
  // A Thursday.
  turnTo(Date.parse('2027-03-18T11:38:00Z'));
  const untouched = await reopen();
  const today = untouched.clock.now().toString().slice(0, 10);
  // Looking after the reset hasn't begun a salon, so this start isn't bound to the earlier one.
  // The bookings on the new date show that the demo was furnished for that day.
  expect(untouched.keeper!.hasBegun).toBe(false);
  expect(untouched.tables.bookings.where(({ date }) => date === today).length).toBeGreaterThan(10);
});

test('one row that nobody can read costs no other, and stays in the file', async () => {
  const { keeper, tables: before } = await openKept();
  await keeper.whole(() => before.clientNotes.add(note('second')));
  // Lets the notes be sorted into `rows`, where the next statement damages one. In the test with
  // unreadable requests they are kept from getting there.
  await new Promise(setImmediate);
  // The highest place among the notes is that of 'second', the last one added.
  changeFile(
    `UPDATE rows SET content = x'00' WHERE place = (SELECT max(place) FROM rows WHERE kind = 'clientNotes')`,
  );
  vi.spyOn(console, 'warn').mockReturnValue();
  const { tables } = await reopen();
  expect(tables.clientNotes.get('second')).toBeUndefined();
  expect(tables.clientNotes.get('first')).toBeDefined();
  expect(console.warn).toHaveBeenCalledWith(expect.stringContaining('1 of the stored clientNotes'));
});

test('a member that came later has its default in older rows', () => {
  const table = new Table<{ id: string; name: string; isPinned: boolean }>('notes', { isPinned: false });
  table.takeBack({ id: '1', name: 'old' } as never);
  // The default only fills a gap: a stored true is not overwritten by false.
  table.takeBack({ id: '2', name: 'new', isPinned: true });
  expect(table.all().map(({ isPinned }) => isPinned)).toEqual([false, true]);
});

test('a table that a later version brings is furnished, and the others stay as they were', async () => {
  const { tables } = await openKept();
  // Without statements at the beginning, the comparison at the end would hold even for an empty
  // table.
  expect(tables.monthlyStatements.size).toBeGreaterThan(0);
  // As if the stored salon had never heard of them.
  changeFile("DELETE FROM facts WHERE name = 'counts of monthlyStatements'");
  const later = await reopen();
  expect(later.tables.clientNotes.get('first')).toBeDefined();
  // Only the fact about the counts was deleted, while the stored rows were left alone, so there
  // may be more statements than before but not fewer.
  expect(later.tables.monthlyStatements.size).toBeGreaterThanOrEqual(tables.monthlyStatements.size);
});

test('who begins anew finds the demo salon, and the earlier one lies beside it', async () => {
  const { world, keeper } = await openKept();
  await keeper.whole(() => world.reset());
  expect(world.tables.clientNotes.get('first')).toBeUndefined();
  // The former salon is kept under another name in the same folder, so beginning anew destroys
  // nothing.
  expect(readdirSync(folder).some((name) => name.startsWith('salon.db.earlier'))).toBe(true);
  // The reset was made within `whole` and still doesn't count as an entry: the next start finds a
  // salon that nobody has begun.
  expect((await reopen()).keeper!.hasBegun).toBe(false);
});
