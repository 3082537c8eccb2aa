/*
 * Scrolls the list of drafts to its end, one load at a time, and checks that the page holds few
 * rows however many are loaded. The request counter runs from before the first visit, so it covers
 * the whole way down.
 */
import type { Measurement } from '../scripts/bench.ts';
import { openStage } from '../scripts/stage.ts';

// The list of draft sales, scrolled to its end.

const DRAFTS = 320;

export default async function drafts(): Promise<Measurement[]> {
  await using stage = await openStage();
  const { page } = await stage.visit({});
  let requests = 0;
  page.on('request', (request) => {
    if (request.postData()?.includes('"operationName":"orders"')) requests += 1;
  });
  const list = page.locator('[data-qa="orders-list"]');
  const rows = list.locator('tbody tr');
  let mostRows = 0;

  await page.goto('/sales/orders');
  // The table's row count is one more than the drafts loaded, so 100 drafts show as 101. Scrolling
  // down before that count appears could miss a load.
  for (const loaded of [100, 200, 300, DRAFTS]) {
    await list.locator(`table[aria-rowcount="${loaded + 1}"]`).waitFor();
    mostRows = Math.max(mostRows, await rows.count());
    await list.evaluate((scroller) => scroller.scrollTo(0, scroller.scrollHeight));
  }
  // Waits until the last draft itself is drawn, so that the final count describes the end of the
  // list.
  await list.locator(`tr[aria-rowindex="${DRAFTS + 1}"]`).waitFor();
  return [
    { what: 'Draft rows in the page, at the most', unit: 'rows', value: mostRows, limit: 100 },
    {
      what: `Draft rows in the page with ${DRAFTS} loaded`,
      unit: 'rows',
      value: await rows.count(),
      limit: 100,
    },
    { what: `Requests for ${DRAFTS} drafts`, unit: 'requests', value: requests, limit: 4 },
  ];
}
