/*
 * Opens the same dashboard with a long and a short range of dates, then moves the pointer over a
 * chart and counts changes to the drawings. A single page serves for everything, so both openings
 * share the `requests` counter, which each resets. The second half leaves an observer in the page
 * and reads its count after the last move.
 */
import type { Measurement } from '../scripts/bench.ts';
import { openStage, sideBySide } from '../scripts/stage.ts';

const SERVICE = '/services/reporting';
const DAY = 86_400_000;
const MOVES = 100;

/** A dashboard over 52 weeks of sales, beside one over a week; and what a pointer over one of its charts costs. */
export default async function dashboard(): Promise<Measurement[]> {
  await using stage = await openStage();
  const { page } = await stage.visit({});
  const sales = page.getByRole('region', { name: 'Sales to members' });
  await page.goto('/analytics/reports/loyalty_dashboard');
  await sales.waitFor();
  // The dates are reckoned from the page's clock, in case it differs from the one of this process.
  const now = await page.evaluate(() => Date.now());
  const daysAgo = (days: number) => new Date(now - days * DAY).toISOString().slice(0, 10);

  let requests = 0;
  page.on('request', (request) => {
    if (request.url().includes(SERVICE) && request.method() === 'POST') requests += 1;
  });
  const opening = (days: number) => async () => {
    requests = 0;
    const start = performance.now();
    // Both ends belong to the range: 7 gives the days from 7 days ago to yesterday, which is 7
    // days, and 52 * 7 gives 364.
    const range = `dateFrom=${daysAgo(days)}&dateTo=${daysAgo(1)}`;
    await page.goto(`/analytics/reports/loyalty_dashboard?${range}`);
    await sales.waitFor();
    return performance.now() - start;
  };
  const times = await sideBySide(opening(52 * 7), opening(7));
  // Holds the count of whichever opening ran last, and is read before the next `goto` can add to
  // it.
  const asked = requests;

  await page.goto(`/analytics/reports/loyalty_dashboard?section=points`);
  const chart = page.locator('label:has(input[type=range])');
  const box = (await chart.boundingBox())!;
  // A handle keeps the object in the page, where the observer goes on counting; a plain `evaluate`
  // would return a copy that stays at 0.
  const redrawn = await page.evaluateHandle(() => {
    const seen = { count: 0 };
    // Only the drawing counts, not the labels beside it.
    const isDrawing = (node: Node) => {
      // Text nodes have no `closest`, so their parent is asked. Changes outside the label count as
      // well; only those inside it but not in an `svg` are left out.
      const element = node instanceof Element ? node : node.parentElement;
      return element?.closest('svg') || !element?.closest('label');
    };
    new MutationObserver((records) => {
      seen.count += records.filter(({ target }) => isDrawing(target)).length;
    }).observe(document.querySelector('main') ?? document.body, {
      subtree: true,
      childList: true,
      attributes: true,
      characterData: true,
    });
    return seen;
  });
  // Goes from the left edge to 99% of the width, at half the height, and so stays within the box.
  for (let move = 0; move < MOVES; move++)
    await page.mouse.move(box.x + (box.width * move) / MOVES, box.y + box.height / 2);
  return [
    { what: 'Opening a dashboard over 52 weeks, beside one week', unit: 'ms', limit: 1.3, ...times },
    { what: 'Requests for a dashboard, whatever its widgets', unit: 'requests', value: asked, limit: 1 },
    {
      what: `Changes to drawings while a pointer moves over a chart ${MOVES} times`,
      unit: 'changes',
      value: await redrawn.evaluate(({ count }) => count),
      limit: 0,
    },
  ];
}
