/*
 * Times two openings, the list of campaigns and the overview of a single one, each with much data
 * beside little. Every salon gets a page of its own and offers both openings, which share one way
 * of timing and counting. The counts grow as a side effect of the timed rounds, so the rows that
 * report them have to come after those that time.
 */
import type { Measurement } from '../scripts/bench.ts';
import { openStage, sideBySide } from '../scripts/stage.ts';

const LIST = '/marketing/blast-campaigns';

/** 2,000 campaigns beside 45, and one that 10,000 clients got beside one for 100. */
export default async function campaigns(): Promise<Measurement[]> {
  await using stage = await openStage();
  async function salonWith(counts: Record<string, number>) {
    // All salons have 10,000 clients; only the counts given by the caller differ.
    const { page, time } = await stage.visit({ counts: { clients: 10_000, ...counts } });
    const asked: string[] = [];
    page.on('request', (request) => request.method() === 'GET' && asked.push(request.url()));
    const counted = { requests: 0, rows: 0 };
    const rows = page.locator('[data-qa=blast-campaigns-home] [data-qa^=campaign-5]');

    async function opening(work: () => Promise<unknown>) {
      // Only requests from here on belong to this opening. The array stays the same one, since the
      // listener writes to it.
      asked.length = 0;
      const spent = await time(work);
      const requests = asked.filter((address) => address.includes('blast-marketing')).length;
      // The highest count of all rounds is kept, so a single opening that asks more often shows
      // up.
      counted.requests = Math.max(counted.requests, requests);
      // Counted after the clock has stopped. The selector fits the list as well as a table of
      // recipients.
      counted.rows = Math.max(counted.rows, await page.locator('tbody tr, [data-qa^=campaign-5]').count());
      return spent;
    }
    return {
      counted,
      async list() {
        // Each round starts from another page of the application, so the list is opened by its
        // link and not by a full load. It counts as open with its tenth row.
        await page.goto('/marketing/reviews');
        const link = page.getByRole('link', { name: 'Blast campaigns' });
        await link.waitFor();
        return opening(() => link.click().then(() => rows.nth(9).waitFor()));
      },
      async overview() {
        await page.goto(`${LIST}?blast-campaigns-list-offset=10`);
        // The campaign that went to the most clients.
        const open = page.getByRole('button', { name: 'Last appointments before the holidays', exact: true });
        await open.waitFor();
        return opening(async () => {
          await open.press('Enter');
          await page.locator('[data-qa=sent-to-statistic]').waitFor();
        });
      },
    };
  }

  const [many, few] = [await salonWith({ campaigns: 2000 }), await salonWith({ campaigns: 45 })];
  const [large, small] = [await salonWith({ recipients: 10_000 }), await salonWith({ recipients: 100 })];
  // The entries are worked out from top to bottom: both timings run before the counts below are
  // read.
  return [
    {
      what: 'Opening the list, 2,000 campaigns beside 45',
      unit: 'ms',
      limit: 1.2,
      ...(await sideBySide(many.list, few.list, 11)),
    },
    {
      what: 'Opening a campaign, 10,000 recipients beside 100',
      unit: 'ms',
      limit: 1.2,
      ...(await sideBySide(large.overview, small.overview, 11)),
    },
    {
      what: 'Requests of the list, 2,000 campaigns beside 45',
      unit: 'requests',
      value: many.counted.requests,
      baseline: few.counted.requests,
      limit: 1,
    },
    {
      what: 'Requests of a campaign, 10,000 recipients beside 100',
      unit: 'requests',
      value: large.counted.requests,
      baseline: small.counted.requests,
      limit: 1,
    },
    {
      what: 'Campaign rows in the page',
      unit: 'rows',
      value: Math.max(many.counted.rows, large.counted.rows),
      limit: 50,
    },
  ];
}
