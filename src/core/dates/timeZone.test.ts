/*
 * Checks the ids and JSON texts of fixed offsets, and that lookups share one object per zone.
 */
import { expect, test } from 'vitest';
import { Temporal } from './temporal.ts';
import { FixedOffsetTimeZone, getTimeZone } from './timeZone.ts';

test.each([
  [0, 'UTC', 'Z'],
  [330, 'UTC+05:30', '+05:30'],
  [-90, 'UTC-01:30', '-01:30'],
])('%i minutes', (minutes, id, json) => {
  const zone = new FixedOffsetTimeZone(minutes);
  expect([zone.id, zone.toJSON()]).toEqual([id, json]);
});

// `toBe` compares identity, so an equal but newly built zone would fail here.
test('zones are shared', () => {
  expect(getTimeZone(330)).toBe(getTimeZone(330));
  const london = getTimeZone('europe/london');
  expect(getTimeZone('Europe/London')).toBe(london);
  expect(getTimeZone(london)).toBe(london);
  expect(london.getOffsetMinutesFor(Temporal.Instant.from('2026-07-01T00:00Z'))).toBe(60);
});
