/*
 * Checks whether a resource can take one more hour of servicing, given its own week, its capacity
 * and the bookings already placed on it. Each row overrides fields of a copied resource, opens one
 * day at its location and asks that day about a single hour.
 */
import { expect, test } from 'vitest';
import type { Resource } from '#sandbox/model/catalog.ts';
import { World } from '#sandbox/world/World.ts';
import { openDay } from '#sandbox/engines/calendar/conflicts.ts';

const HOUR = 3600;

const hourAt = (hour: number) => ({
  startInSeconds: hour * HOUR,
  segments: [{ type: 'SERVICING' as const, durationInSeconds: HOUR, isMainServicingTime: true }],
});

const everyDay = (start: string, end: string) => Array.from({ length: 7 }, () => [{ start, end }]);

// The second row ends at 24:00 against a closing time of 23:59:59 and still fits. Halves are half
// hours: 9.5 runs until 10:30, just when 10.5 begins, so capacity 2 is enough.
test.each<[string, Partial<Resource>, hour: number, others: number[], isFree: boolean]>([
  ['after the location has closed', {}, 23, [], false],
  ['until the end of its own day', { week: everyDay('13:00:00', '23:59:59') }, 23, [], true],
  ['before its own day begins', { week: everyDay('13:00:00', '23:59:59') }, 10, [], false],
  ['beside another booking', {}, 10, [10.5], false],
  ['for two, beside two that follow each other', { capacity: 2 }, 10, [9.5, 10.5], true],
  ['for two, beside two at once', { capacity: 2 }, 10, [10, 10.5], false],
])('a resource %s', (_, fields, hour, others, isFree) => {
  const { tables } = new World('resources');
  const room = tables.resources.add({ ...tables.resources.all()[0]!, id: 'loft', ...fields });
  const placed = others.map((start) => ({ ...hourAt(start), employeeId: null, resourceIds: [room.id] }));
  const day = openDay(tables, { locationId: room.locationId, date: '2031-03-19' });
  expect(day.isResourceFree(room.id, hourAt(hour), placed)).toBe(isFree);
});
