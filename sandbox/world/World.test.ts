/*
 * Checks that the oldest world is dropped with its timers, and which language accounts have as
 * salons open.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { DEMO, World, worldNamed } from './World.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('a world that a long run has left behind no longer does anything by its clock', () => {
  const rung: string[] = [];
  // worldNamed keeps 40 worlds, so the 41st pushes out world-1 and stops its clock before its
  // second is up.
  for (let number = 1; number <= 41; number++) {
    const { name, clock } = worldNamed(`world-${number}`);
    clock.after(1000, () => rung.push(name));
  }
  vi.advanceTimersByTime(1000);
  expect(rung).toHaveLength(40);
  expect(rung).not.toContain('world-1');
  expect(vi.getTimerCount()).toBe(0);
});

test('in the demo everybody reads British English, also in a salon that opens later', () => {
  const world = new World(DEMO);
  const languages = () => new Set(world.tables.accounts.all().map(({ localeCode }) => localeCode));
  expect(languages()).toEqual(new Set(['en-GB']));
  const { id } = world.person('owner')!;
  world.tables.accounts.change(id, { localeCode: 'de-DE' });
  // Opening a new salon builds only that one, so the changed account keeps de-DE.
  world.open('Paris');
  expect(languages()).toEqual(new Set(['en-GB', 'de-DE']));
});
