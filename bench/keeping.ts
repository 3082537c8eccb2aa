/*
 * Sends the same writes over HTTP to two worlds of one sandbox: DEMO, whose keeper saves to a
 * temporary folder, and 'plain', which gets no keeper here, so the difference is the cost of
 * saving. The keeper prepares first, then the first client is timed alone, then sales and clients
 * are compared. After that the server and the store close, and the folder they filled is opened
 * again to time a start from disk beside a new world.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { payAtCounter, type Query } from '#sandbox/payAtCounter.ts';
import { startSandbox } from '#sandbox/server.ts';
import { Keeper } from '#sandbox/world/Keeper.ts';
import { Store } from '#sandbox/world/Store.ts';
import { DEMO, World, worldNamed } from '#sandbox/world/World.ts';
import type { Measurement } from '../scripts/bench.ts';
import { sideBySide } from '../scripts/stage.ts';

/**
 * The await takes synchronous work as well as a promise. Whatever the work returns is dropped, and
 * the result is the milliseconds it took.
 */
async function timeOf(work: () => unknown) {
  const begun = performance.now();
  await work();
  return performance.now() - begun;
}

/** What saving a salon to disk costs: with each write, and at the next start. */
export default async function keeping(): Promise<Measurement[]> {
  const folder = mkdtempSync(join(tmpdir(), 'salon-'));
  let store = new Store(folder);
  const world = worldNamed(DEMO);
  const keeper = new Keeper(store, world);
  const sandbox = await startSandbox({ appOrigins: [] });
  const headers = { 'Content-Type': 'application/json', 'X-Requested-With': 'bench' };
  const body = JSON.stringify({ data: { attributes: { firstName: 'Ann', lastName: 'Hall' } } });
  async function send(name: string, path: string, content: string) {
    const address = `${sandbox.origin}${path}?sandbox-world=${name}`;
    const answer = await fetch(address, { method: 'POST', headers, body: content });
    const text = await answer.text();
    // A refused write has to stop the run, or its quick answer would count as a fast one.
    if (!answer.ok) throw new Error(text);
    return text;
  }
  const addClient = (name: string) => timeOf(() => send(name, '/services/customers/v2/customers', body));
  const sell = (name: string) => {
    const query: Query = async (document, variables) =>
      JSON.parse(await send(name, '/graphql', JSON.stringify({ query: document, variables }))).data;
    const { locationId } = worldNamed(name).cases['a deposit'] as { locationId: string };
    return timeOf(() => payAtCounter(query, locationId));
  };
  // Waits for the preparation to finish: in real use, nobody enters anything in the first seconds.
  keeper.prepareLater();
  while (!keeper.isPrepared) await sleep(50);
  // Has to be the first write to this world, because later ones no longer include making the whole
  // salon one that stays. The client added to 'plain' next is not timed.
  const first = await addClient(DEMO);
  await addClient('plain');
  const sale = await sideBySide(
    () => sell(DEMO),
    () => sell('plain'),
    101,
  );
  const clients = await sideBySide(
    () => addClient(DEMO),
    () => addClient('plain'),
    301,
  );

  await sandbox.close();
  store.close();

  const readDay = ({ tables }: World) => [tables.appointments.size, tables.clients.size, tables.sales.size];
  // Opens the folder that the writes above filled, and closes its store again before the next
  // round. Opening the store is outside the clock; building the world, taking back what was kept
  // and reading the table sizes are inside.
  async function openKept() {
    store = new Store(folder);
    const spent = await timeOf(() => {
      const later = new World(DEMO);
      new Keeper(store, later).takeBack();
      readDay(later);
    });
    store.close();
    return spent;
  }
  const openNew = () => timeOf(() => readDay(new World(DEMO)));
  const opening = await sideBySide(openKept, openNew, 5);
  const unpacking = await sideBySide(
    () => {
      // Built before the clock starts, so that the time is that of the first lookup in a fresh
      // world.
      const { tables } = new World(DEMO);
      return timeOf(() => tables.appointmentsOfClient('5000001'));
    },
    openNew,
    5,
  );
  rmSync(folder, { recursive: true });
  // Differences stop at zero: 6 ms on disk beside 6.2 in memory gives 0, not -0.2.
  return [
    { what: 'A sale that is kept, beside one in memory', unit: 'ms', limit: 1.2, ...sale },
    {
      what: 'The smallest write takes longer than in memory by',
      unit: 'ms',
      limit: 1,
      value: Math.max(0, clients.value - clients.baseline),
    },
    {
      what: 'The first of them, which makes the whole salon one that stays',
      unit: 'ms',
      limit: 100,
      value: first,
    },
    {
      what: 'Opening a year of sales takes longer than a new salon by',
      unit: 'ms',
      limit: 1000,
      value: Math.max(0, opening.value - opening.baseline),
    },
    {
      what: 'A new salon with a year of visits takes longer than its first weeks by',
      unit: 'ms',
      limit: 1000,
      value: unpacking.value,
    },
  ];
}
