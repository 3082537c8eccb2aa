/*
 * Checks the dashboard's figures against each other instead of against fixed amounts: parts
 * against totals, one place against the whole, and one moment of a day against another. The tests
 * send real queries to a world they share, and the last one replaces it, so their order matters.
 */
import { beforeAll, expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';
import type { InsightsWidget } from '#src/reports/wire.ts';

const DOCUMENT = `query ($period: String!, $locationIds: [ID!]!) {
  performanceDashboard(period: $period, locationIds: $locationIds, useCurrentEmployee: false) { widgets }
}`;

let world: Awaited<ReturnType<typeof openWorld>>;
// Opening a world may take up to a minute. `void` drops the assigned world, so the hook returns
// nothing.
beforeAll(async () => void (world = await openWorld()), 60_000);

/**
 * Throws the first error, so that a failed query doesn't show up as a missing widget.
 */
async function read(period: string, locationIds: string[] = []) {
  const { data, errors } = await world.query(DOCUMENT, '/services/reporting', { period, locationIds });
  if (errors) throw new Error(errors[0].message);
  const widgets = new Map(
    (data.performanceDashboard.widgets as InsightsWidget[]).map((one) => [one.id, one]),
  );
  return (id: string) => widgets.get(id)!;
}
/**
 * Amounts of money arrive as text and have to become numbers before they are added.
 */
const sumOf = (values: readonly unknown[]) => values.reduce<number>((sum, value) => sum + Number(value), 0);

test.each(['yesterday', 'today', 'week', 'month'])('the parts of %s add up to its sales', async (period) => {
  const widget = await read(period);
  const { value } = widget('total_sales').header!.value;
  const places = widget('locations').items!.map((item) => item.value.value);
  // Adding fractions can leave tiny differences, so the sums only need to agree closely.
  expect(sumOf(places)).toBeCloseTo(Number(value), 2);
  const bars = widget('total_sales').chart!.data;
  expect(bars.filter(({ valueHighlighted }) => valueHighlighted)).toHaveLength(1);
  // For single days, the bars aren't compared with the day's sales.
  if (period === 'week' || period === 'month')
    expect(sumOf(bars.map((bar) => bar.value))).toBeCloseTo(Number(value), 2);
});

test('a place has its own part, and what is scheduled is the same for every period', async () => {
  const [today, week] = [await read('today'), await read('week')];
  const [first] = week('locations').items!;
  // The place's own id is used as the filter, and the total must then equal its part in the whole
  // list exactly.
  const there = await read('week', [first!.id]);
  expect(there('total_sales').header!.value.value).toBe(first!.value.value);
  const scheduled = today('scheduled_appointments').value!.value;
  // Without this, two zeros would pass as the same number.
  expect(Number(scheduled)).toBeGreaterThan(0);
  expect(week('scheduled_appointments').value!.value).toBe(scheduled);
});

// Tests added after this one would run in the world opened here, with its clock moved to late
// evening.
test('a day that has just begun stands beside as little of the one last week', async () => {
  // So early that nobody has paid yet.
  world = await openWorld('2026-03-19T00:05:00Z');
  // Only the clock moves between the two readings, so nothing is sold in the meantime.
  const changeAt = async (at: string) => {
    await world.control('clock', { at });
    return (await read('today'))('total_sales').header!.diff?.value.value ?? null;
  };
  // Five minutes into the day neither side has sales, which gives no change. Just before midnight
  // last week's day is nearly whole, and nothing against something is -100.
  expect(await changeAt('2026-03-19T00:05:00Z')).toBeNull();
  expect(await changeAt('2026-03-19T23:55:00Z')).toBe(-100);
});
