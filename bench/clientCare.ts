/*
 * Takes one salon through merging all its duplicates and then through importing a large file, and
 * counts how many rows the page holds in three long lists on the way. The order matters: the list
 * of groups is counted before the merge, the preview before the import starts, and the refused
 * rows once it is done. No times are measured.
 */
import type { Measurement } from '../scripts/bench.ts';
import { openStage } from '../scripts/stage.ts';

// A file of 50,000 rows, half of them refused, and 2,000 groups of duplicates.

const ROWS = 50_000;
const GROUPS = 2000;
/**
 * Up to two minutes for steps that work through all the data.
 */
const PATIENCE = { timeout: 120_000 };

const rowsOf = (what: string, value: number): Measurement => ({ what, unit: 'rows', value, limit: 100 });

export default async function clientCare(): Promise<Measurement[]> {
  await using stage = await openStage();
  const { page } = await stage.visit({ counts: { clients: GROUPS + 300, duplicates: GROUPS } });

  /** The largest number of elements in the page, at the top of the list and further down. */
  async function countWhileScrolling(selector: string) {
    const rows = page.locator(selector);
    let most = 0;
    // Five looks, the first at the top and each other one after a turn of the wheel.
    for (let turn = 0; turn < 5; turn++) {
      await rows.first().waitFor(PATIENCE);
      most = Math.max(most, await rows.count());
      // The wheel acts on what lies under the pointer, so the pointer has to be over the list.
      await page.mouse.move(720, 600);
      await page.mouse.wheel(0, 20_000);
      await page.waitForTimeout(300);
    }
    return most;
  }

  await page.goto('/clients/list/merge/all');
  const groups = await countWhileScrolling('[data-qa=merge-group]');
  await page.getByRole('button', { name: /^Merge 2,?00\d duplicates/ }).click();
  await page.getByRole('button', { name: 'Merge', exact: true }).click();
  await page.getByText('Merge successful').waitFor(PATIENCE);

  const lines = Array.from(
    { length: ROWS },
    (_, row) => `${row % 2 ? 'Ann' : ''},Lee,ann${row}@mail.example`,
  );
  const buffer = Buffer.from(['First name,Last name,Email', ...lines].join('\n'));
  await page.goto('/clients/import');
  await page.locator('input[type=file]').setInputFiles({ name: 'clients.csv', mimeType: 'text/csv', buffer });
  const preview = await countWhileScrolling('tbody tr');
  await page.getByRole('button', { name: 'Start import' }).click();
  await page.getByText(/^25,?000 new clients/).waitFor(PATIENCE);
  const refused = await countWhileScrolling('[data-qa=refused-row]');

  return [
    rowsOf('Rows in the page, 2,000 groups of duplicates', groups),
    rowsOf('Rows in the page, preview of 50,000', preview),
    rowsOf('Rows in the page, 25,000 refused', refused),
  ];
}
