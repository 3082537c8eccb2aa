/*
 * Loads the sales list over one day and over 52 weeks by turns in the same page, and compares the
 * median times. Each opening resets the request counter and notes how many rows its answer
 * carried. Because every round ends with the long range, both numbers describe that range once the
 * loop is over.
 */
import type { Measurement } from '../scripts/bench.ts';
import { openStage } from '../scripts/stage.ts';

// Opening the list of sales over a year, beside opening it over one day.

const RUNS = 7;
const DAY = 86_400_000;

export default async function salesList(): Promise<Measurement[]> {
  await using stage = await openStage();
  const { page } = await stage.visit({});
  const rows = page.locator('[data-qa="report-row"]');
  await page.goto('/sales/list');
  await rows.first().waitFor();
  const now = await page.evaluate(() => Date.now());
  const daysAgo = (days: number) => new Date(now - days * DAY).toISOString().slice(0, 10);

  let [requests, rowsSent] = [0, 0];
  async function open(days: number) {
    requests = 0;
    // Waiting starts before the navigation; otherwise a quick answer could arrive unnoticed.
    const answer = page.waitForResponse(
      (response) => response.url().includes('/reports/sales_list') && response.request().method() === 'GET',
    );
    const start = performance.now();
    await page.goto(
      `/sales/list?report-date-shortcut=custom&report-date-from=${daysAgo(days)}&report-date-to=${daysAgo(1)}`,
    );
    await rows.first().waitFor();
    // The time is taken as soon as a row is visible, so reading the JSON below adds nothing to it.
    const time = performance.now() - start;
    const sent = (await (await answer).json()) as { rows: unknown[]; totalCount: number };
    // A short year would make the comparison meaningless, so the run stops. The single day is
    // exempt.
    if (days > 1 && sent.totalCount < 3000) throw new Error(`The year has only ${sent.totalCount} sales.`);
    rowsSent = sent.rows.length;
    return time;
  }
  page.on('request', (request) => {
    if (request.url().includes('/reports/sales_list') && request.method() === 'GET') requests += 1;
  });

  const [day, year]: [number[], number[]] = [[], []];
  for (let run = 0; run < RUNS; run++) {
    day.push(await open(1));
    year.push(await open(52 * 7));
  }
  // Sorting a copy keeps the runs in order; index 3 of the seven is the median.
  const median = (times: number[]) => times.toSorted((a, b) => a - b)[RUNS >> 1]!;
  return [
    {
      what: 'Opening the sales of 52 weeks, beside one day',
      unit: 'ms',
      value: median(year),
      baseline: median(day),
      limit: 1.3,
    },
    { what: 'Requests for the sales of 52 weeks', unit: 'requests', value: requests, limit: 1 },
    { what: 'Rows sent for the sales of 52 weeks', unit: 'rows', value: rowsSent, limit: 25 },
  ];
}
