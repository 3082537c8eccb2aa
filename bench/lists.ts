/*
 * Opens two gallery pages in turn: one to count the checkboxes present out of 10,000 options, one
 * to count drawn rows and history writes while a filter is cleared and a row is ticked.
 */
import type { Measurement } from '../scripts/bench.ts';
import { openStage } from '../scripts/stage.ts';

// What a long list costs: options in the page, rows drawn by a tick, and writes to the history.

export default async function lists(): Promise<Measurement[]> {
  await using stage = await openStage();
  const { page, time } = await stage.visit();

  await page.goto('/dev/gallery/lists/parts');
  await page.getByRole('button', { name: '10000 options' }).click();
  const options = page.getByRole('checkbox', { name: /^Option \d/ });
  await time(() => options.first().waitFor());
  const optionCount = await options.count();

  await page.goto('/dev/gallery/lists?demo-list-page-size=500&demo-list-tag-ids=Colour,Skin');
  await page.getByRole('button', { name: 'Remove Skin' }).waitFor();
  // The counters live in the page and keep counting; jsonValue copies their state at one moment.
  // They are set up after the page has loaded, so its own first writes are left out.
  const counts = await page.evaluateHandle(() => {
    const counted = { rows: 0, writes: 0 };
    addEventListener('row-drawn', () => counted.rows++);
    for (const name of ['pushState', 'replaceState'] as const) {
      // Bound to history, because the browser's method fails when called without it.
      const write = history[name].bind(history);
      history[name] = (...entry) => {
        counted.writes++;
        write(...entry);
      };
    }
    return counted;
  });
  await time(() => page.getByRole('button', { name: 'Clear all' }).click());
  await page.getByText('500 found').waitFor();
  // Taken between the two actions: its writes belong to the filter change, and subtracting its
  // rows leaves those that the tick draws.
  const before = await counts.jsonValue();
  await time(() => page.locator('[name=select-checkbox-7]').click());
  await page.getByText('1 selected').waitFor();
  const after = await counts.jsonValue();

  return [
    { what: 'Of 10,000 options, in the page', unit: 'rows', value: optionCount, limit: 100 },
    { what: 'Of 500 rows, drawn again by a tick', unit: 'rows', value: after.rows - before.rows, limit: 1 },
    { what: 'History writes of a filter change', unit: 'writes', value: before.writes, limit: 1 },
  ];
}
