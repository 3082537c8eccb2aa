/*
 * Checks that unsorted items are paired with the stored bookings by service and in order of start,
 * and that an item without a stored booking gets no entry.
 */
import { expect, test } from 'vitest';
import { matchBookings } from './madeBefore.ts';

test('each item finds its booking, also the same service twice and one that was added since', () => {
  const item = (key: string, servicePricingLevelId: string, startInSeconds: number) => ({
    key,
    servicePricingLevelId,
    startInSeconds,
  });
  // By start the order is a, b, c, d, so the two trims go to b and then c.
  const items = [item('c', 'trim', 3), item('a', 'cut', 1), item('b', 'trim', 2), item('d', 'colour', 4)];
  const stored = ['cut', 'trim', 'trim'].map((servicePricingLevelId, index) => ({
    id: `${index}`,
    servicePricingLevelId,
  }));
  expect(matchBookings(items, stored)).toEqual({ a: '0', b: '1', c: '2' });
});
