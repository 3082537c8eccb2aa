import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { worldNamed } from './World.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('a world that a long run has left behind no longer does anything by its clock', () => {
  const rung: string[] = [];
  for (let number = 1; number <= 41; number++) {
    const { name, clock } = worldNamed(`world-${number}`);
    clock.after(1000, () => rung.push(name));
  }
  vi.advanceTimersByTime(1000);
  expect(rung).toHaveLength(40);
  expect(rung).not.toContain('world-1');
  expect(vi.getTimerCount()).toBe(0);
});
