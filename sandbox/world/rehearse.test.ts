/*
 * Checks that nothing gets out of a write before it has succeeded. A rehearsal leaves no rows,
 * messages, notices or timers behind, and a refused write lets no notice or timer begin. `open`
 * gives each test a fresh world, a `write` that touches all of these, and a list, `heard`, that
 * collects notices and alarms in their order.
 */
import { expect, test } from 'vitest';
import { allOrNothing } from '#sandbox/http/allOrNothing.ts';
import { evenIfRefused, Footprint, withFootprint } from './footprint.ts';
import { rehearse } from './rehearse.ts';
import { World } from './World.ts';

function open() {
  const world = new World('test');
  const { clients } = world.tables;
  const [client] = clients.all();
  const heard: string[] = [];
  world.onEveryChange(({ table }) => heard.push(table));
  const write = () => {
    clients.change(client!.id, { firstName: 'New' });
    clients.add({ ...client!, id: '5999999' });
    world.publish({ table: 'sales', businessId: '5', ids: ['1'] });
    world.send(client!, () => ({ kind: 'text', to: 'Mia', text: 'You’re booked.' }));
    world.clock.after(1000, () => heard.push('alarm'));
  };
  // An hour is well past the timer's one second, so an alarm that was really set has gone off by
  // then.
  const wait = () => world.clock.advance(Temporal.Duration.from({ hours: 1 }));
  return { world, clients, client: client!, heard, write, wait };
}

test('a rehearsal says what would move, and nothing of it stays', async () => {
  const { world, clients, client, heard, write, wait } = open();
  const before = clients.all();
  // Names a read of all clients at the present revision, to ask afterwards whether it has become
  // outdated.
  const read = `clients ${world.revisions.nameRead()}`;
  // The outer footprint only reads, while `rehearse` writes under one of its own. Two traces are
  // expected: the changed client and the added one.
  const seen = await world.whole(
    () =>
      withFootprint(new Footprint(true), () =>
        rehearse(world, write, ({ traces, messages }) => [
          clients.need(client.id).firstName,
          traces.length,
          messages.map(({ text }) => text),
        ]),
      ),
    true,
  );
  wait();
  expect(seen).toEqual(['New', 2, ['You’re booked.']]);
  expect(clients.all()).toEqual(before);
  expect(world.outbox).toEqual([]);
  expect(heard).toEqual([]);
  expect([...world.revisions.changedSince(read)]).toEqual([]);
});

test.each([
  ['succeeds', () => {}, ['clients', 'sales', 'alarm']],
  [
    'is refused',
    () => {
      throw new Error('No.');
    },
    [],
  ],
])('timers and notices begin only once a write has succeeded: one that %s', async (_, end, expected) => {
  const { world, heard, write, wait } = open();
  const save = () => {
    write();
    // Notices are still held back here, even in the case that goes on to succeed.
    expect(heard).toEqual([]);
    end();
  };
  await world
    .whole(() => withFootprint(new Footprint(false), () => allOrNothing(world, save)))
    .catch(() => {});
  wait();
  expect(heard).toEqual(expected);
});

// `rehearse` swallows only the marker that it throws itself, so these errors reach the caller.
test('what would stay can’t be rehearsed', () => {
  const { world, write } = open();
  expect(() =>
    rehearse(
      world,
      () => evenIfRefused(write),
      () => {},
    ),
  ).toThrow('can’t be rehearsed');
  expect(() =>
    rehearse(
      world,
      () => world.alone(write),
      () => {},
    ),
  ).toThrow('can’t be rehearsed');
});
