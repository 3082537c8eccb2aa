/*
 * Checks what surrounds an alarm of the world's clock: who hears of its changes, whose footprint
 * they count towards, and what remains when it fails. Each test has a fresh world and collects the
 * names of changed tables in `heard`. The alarms are set within a request's footprint but ring
 * later from the machine's timer, which is where the two could get mixed up.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Footprint, withFootprint } from './footprint.ts';
import { World } from './World.ts';

let world: World;
let heard: string[];
beforeEach(() => {
  world = new World('test');
  heard = [];
  world.onEveryChange(({ table }) => heard.push(table));
});

const rename = (id: string) => void world.tables.clients.change(id, { firstName: 'New' });

/** As soon as possible, by the machine's timer: it remembers which request has set it. */
async function ringSoon(ring: () => void) {
  const { promise, resolve } = Promise.withResolvers<void>();
  world.clock.after(0, ring);
  // The alarms are sorted by time and the sort is stable, so of two for the same millisecond the
  // one set first rings first. `ring` is therefore done when the promise resolves.
  world.clock.after(0, resolve);
  await promise;
  await new Promise(setImmediate);
}

test('what the clock changes reaches open pages, also when somebody who only looked has set it', async () => {
  const [client] = world.tables.clients.all();
  // A client's chat asks for news, and gets none.
  void world.whole(() => new Promise(() => {}), true);
  await withFootprint(new Footprint(true), () => ringSoon(() => rename(client!.id)));
  expect(heard).toEqual(['clients']);
});

test('what the clock changes isn’t part of the save that has set it: a form that was open before is outdated', async () => {
  const [client] = world.tables.clients.all();
  const read = `clients ${world.revisions.nameRead()}`;
  const save = new Footprint(false, read);
  await withFootprint(save, () => ringSoon(() => rename(client!.id)));
  // The rename happened in the alarm and must not count as the save's own writing. Otherwise the
  // form would take the change for its own and overlook that what it had read is outdated.
  expect(save.hasWritten).toBe(false);
  expect([...world.revisions.changedSince(read)]).toEqual(['clients']);
});

test('a piece of the clock’s work that fails leaves nothing behind, and the others are done', async () => {
  const report = vi.spyOn(console, 'error').mockReturnValue();
  const [first, second] = world.tables.clients.all();
  await ringSoon(() => {
    // A piece of its own within the failing one: it is complete before the error is thrown, so it
    // is kept while the rename and the message after it are undone.
    world.alone(() => rename(second!.id));
    rename(first!.id);
    world.send(first!, () => ({ kind: 'text', to: 'Mia', text: 'You’re booked.' }));
    throw new Error('This piece fails.');
  });
  expect(report).toHaveBeenCalledOnce();
  expect(world.tables.clients.need(first!.id)).toEqual(first);
  expect(world.outbox).toEqual([]);
  expect(world.tables.clients.need(second!.id).firstName).toBe('New');
});
