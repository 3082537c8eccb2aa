/*
 * Opens the report over one day and over 52 weeks by turns in one page, and returns the median of
 * each as baseline and value. The loop also leaves behind the request count of its last opening, a
 * long one. A further opening, grouped by sale, supplies a table whose declared length is set
 * beside the rows that are really in the document.
 */
import type { Measurement } from '../scripts/bench.ts';
import { openStage } from '../scripts/stage.ts';

// Opening a report over a year, beside opening it over one day; and how much of a long one is in the page.

const RUNS = 7;
const DAY = 86_400_000;
const SERVICE = '/services/reporting';

export default async function report(): Promise<Measurement[]> {
  await using stage = await openStage();
  const { page } = await stage.visit({});
  const totals = page.locator('tfoot');
  await page.goto('/analytics/reports/sales_summary');
  await totals.waitFor();
  const now = await page.evaluate(() => Date.now());
  // Days are counted back from the page's clock, so the range fits even where that differs from
  // Node's. With 1, both ends are yesterday; with 364, the range covers exactly 52 weeks.
  const daysAgo = (days: number) => new Date(now - days * DAY).toISOString().slice(0, 10);

  let requests = 0;
  page.on('request', (request) => {
    if (request.url().includes(SERVICE) && request.method() === 'POST') requests += 1;
  });
  async function open(days: number, groupBy = 'employee_name') {
    requests = 0;
    const start = performance.now();
    const range = `dateFrom=${daysAgo(days)}&dateTo=${daysAgo(1)}`;
    await page.goto(`/analytics/reports/sales_summary?${range}&groupBy=${groupBy}`);
    await totals.waitFor();
    return performance.now() - start;
  }

  const [day, year]: [number[], number[]] = [[], []];
  for (let run = 0; run < RUNS; run++) {
    day.push(await open(1));
    year.push(await open(52 * 7));
  }
  // The last run opened the long range, and the next opening resets the counter, so it is read
  // here.
  const asked = requests;
  await open(52 * 7, 'sale');
  const count = Number(await page.locator('table').getAttribute('aria-rowcount'));
  if (count < 3000) throw new Error(`The year has only ${count} rows.`);
  // Of seven sorted times, 7 >> 1 picks index 3, the middle one.
  const median = (times: number[]) => times.toSorted((a, b) => a - b)[RUNS >> 1]!;
  return [
    {
      what: 'Opening a report over 52 weeks, beside one day',
      unit: 'ms',
      value: median(year),
      baseline: median(day),
      limit: 1.3,
    },
    { what: 'Requests for the figures of 52 weeks', unit: 'requests', value: asked, limit: 1 },
    {
      what: `Rows in the page of a report of ${count}`,
      unit: 'rows',
      value: await page.locator('tbody tr').count(),
      limit: 100,
    },
  ];
}
