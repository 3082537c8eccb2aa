/*
 * Opens the pay runs of two salons, one after the other, and compares how many requests each makes
 * and how many table rows the larger one puts in the page.
 */
import type { Measurement } from '../scripts/bench.ts';
import { openStage } from '../scripts/stage.ts';

/** The pay of a team of 120, beside that of one of 15. */
export default async function payRuns(): Promise<Measurement[]> {
  await using stage = await openStage();
  async function open(salon: string) {
    const { page, world } = await stage.visit({ salon });
    await page.goto('/team/pay-runs/overview');
    const table = page.getByRole('table', { name: 'Pay runs' });
    await table.getByRole('row').nth(5).waitFor();
    // Leaves time for requests that start after the first rows are shown, so the log read next
    // includes them.
    await page.waitForTimeout(1500);
    const requests = await world.log('/services/pay-runs');
    return { requests: requests.length, rows: await table.locator('tbody').getByRole('row').count() };
  }
  const few = await open('main');
  const many = await open('big team');
  return [
    {
      what: 'Pay of a team of 120, more than for one of 15',
      unit: 'requests',
      value: many.requests - few.requests,
      limit: 0,
    },
    { what: 'Pay of a team of 120, in the page', unit: 'rows', value: many.rows, limit: 100 },
  ];
}
