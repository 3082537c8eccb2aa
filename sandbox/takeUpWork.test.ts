/*
 * Leaves several kinds of work half done in a stored world, closes the store and opens it again as
 * a later process would. `takeUpWork` then has to end what can't continue and set the rest going
 * again. Some results are there at once; the others appear only after the clock has been moved
 * past their due time.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { takeUpWork } from './takeUpWork.ts';
import { Keeper } from './world/Keeper.ts';
import { Store } from './world/Store.ts';
import { DEMO, worldNamed } from './world/World.ts';

test('what an earlier process left unfinished goes on, or ends and says so', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'salon-'));
  let store = new Store(folder);
  onTestFinished(async () => {
    await new Promise(setImmediate);
    store.close();
    rmSync(folder, { recursive: true });
  });
  // `takeUpWork` visits '/' without naming a world, so the rows have to be in the demo world for
  // it to find them.
  const world = worldNamed(DEMO);
  const keeper = new Keeper(store, world);
  const { clock } = world;
  let { tables } = world;
  const [sync] = tables.calendarSyncs.all();
  const [campaign] = tables.campaigns.all();
  const in2Days = new Date(clock.milliseconds + 2 * 86_400_000).toISOString();
  await keeper.whole(() => {
    tables.clientImports.add({
      id: '1',
      businessId: '5',
      employeeId: '5000001',
      fileId: 'gone',
      isDone: false,
      rowCount: 5000,
      importedCount: 1990,
      completedCount: 9,
      agreedCount: 0,
      agreedNewCount: 0,
      agreedChannels: { email: true, sms: true, whatsapp: false },
      refusedRows: [],
      incompleteRows: [],
    });
    tables.smartMerges.add({ id: '5', status: 'running' });
    tables.calendarSyncs.change(sync!.id, { status: 'syncing', externalUrl: null });
    tables.campaigns.change(campaign!.id, { state: 'submitted', approvedAt: in2Days, scheduledAt: in2Days });
    // The campaign's creator can't be found any more, and its messages still have to go out.
    tables.campaigns.change(campaign!.id, { createdById: 'gone' });
    // One that clients have come to since the request, one without clients.
    for (const id of ['7', '9'])
      tables.deletionRequests.add({ id, reason: '', description: '', deleteCompletion: in2Days });
    tables.providerPurchases.add({
      id: '5000099',
      businessId: '5',
      model: 'AMS1',
      name: 'Mobile terminal',
      total: '179',
      shipping: {} as never,
      hasArrived: false,
      arrivesOn: in2Days.slice(0, 10),
    });
  });
  // Counted while the purchase is still on its way, so that its arrival shows as exactly one more.
  const terminals = tables.terminals.size;

  // Callbacks that were queued with setImmediate before this one run first, and still find the
  // store open.
  await new Promise(setImmediate);
  store.close();
  store = new Store(folder);
  new Keeper(store, world).takeBack();
  // Read anew after `takeBack`, so that the checks look at the tables the world has now.
  ({ tables } = world);
  await takeUpWork('http://127.0.0.1:4301');
  // The counts add up to 1990 + 9 = 1999 rows, and the interruption is expected at number 2001.
  // The import is closed, not continued.
  expect(tables.clientImports.need('1')).toMatchObject({
    isDone: true,
    refusedRows: [{ number: 2001, reason: 'interrupted' }],
  });
  expect(tables.smartMerges.need('5').status).toBe('error');
  const sent = world.outbox.length;
  // The due times lie 48 hours ahead, so 49 hours pass them all. `advance` rings the due alarms
  // before it returns.
  clock.advance(Temporal.Duration.from('PT49H'));
  expect(tables.calendarSyncs.need(sync!.id).status).toBe('synced');
  expect(tables.deletionRequests.need('7').deleteCompletion).toBeNull();
  const dismissedFrom = ['7', '9'].filter((id) => tables.employeesOf(id).every(({ deletedAt }) => deletedAt));
  expect(dismissedFrom).toEqual(['9']);
  expect(tables.terminals.size).toBe(terminals + 1);
  const texts = world.outbox.slice(sent).map(({ text }) => text);
  const recipients = tables.recipientsOfCampaign(campaign!.id);
  // The port shows that the links use the origin given to `takeUpWork`. The question mark ends the
  // id, so that a recipient isn't counted for another whose id merely begins the same.
  const heard = recipients.map(({ id }) => texts.filter((text) => text.includes(`:4301/c/${id}?`)).length);
  expect(heard.length).toBeGreaterThan(0);
  expect(new Set(heard)).toEqual(new Set([1]));
});
