/*
 * Times how long a client's drawer takes to show its overview and then its appointments, and
 * counts requests and visits in the page. One usual salon serves as the measure for two others, of
 * which one has more clients and the other a longer history. Each salon finds the same client once
 * and then opens and closes the drawer again and again.
 */
import type { Measurement } from '../scripts/bench.ts';
import { openStage, sideBySide } from '../scripts/stage.ts';

// One client's drawer: in a large salon beside a small one, and with a long history beside a short one.

export default async function clientDrawer(): Promise<Measurement[]> {
  await using stage = await openStage();

  async function salonOf(clients: number, visits: number) {
    const { page, time } = await stage.visit({ counts: { clients, visits } });
    const asked: string[] = [];
    page.on('request', (request) => {
      // Only requests for data count: no preflight, no texts of the interface and no analytics.
      const isData = ['fetch', 'xhr'].includes(request.resourceType()) && request.method() !== 'OPTIONS';
      if (isData && !/locales|analytics/.test(request.url())) asked.push(request.url());
    });
    const row = page.locator('tbody').getByRole('row').filter({ hasText: 'Vera Often' });
    const cards = page.locator('[data-qa=appointment-card]');
    await page.goto('/clients/list');
    await page.getByPlaceholder('Name, email or phone').fill('Vera Often');
    await row.waitFor({ timeout: 120_000 });

    const seen = { requests: 0, rows: 0 };
    async function open() {
      asked.length = 0;
      const spent = await time(async () => {
        await row.click();
        // Waiting on the bare locator needs a single match, which the overview gives; the tab then
        // has to show twenty.
        await cards.waitFor();
        await page.getByText('No patch tests recorded').waitFor();
        await page.getByRole('tab', { name: 'Appointments' }).click();
        await cards.nth(19).waitFor();
      });
      // Overwritten with each opening, so the numbers of the last one remain.
      Object.assign(seen, { requests: asked.length, rows: await cards.count() });
      await page.keyboard.press('Escape');
      // The next round clicks the row again, so the drawer has to be gone by then.
      await page.getByRole('dialog').waitFor({ state: 'detached' });
      return spent;
    }
    // The first opening loads the code.
    await open();
    return { open, seen };
  }

  const usual = await salonOf(300, 30);
  const measurements: Measurement[] = [];
  for (const [what, large] of [
    ['50,000 clients beside 300', await salonOf(50_000, 30)],
    ['1,000 visits beside 30', await salonOf(300, 1000)],
  ] as const) {
    // The rounds come first, as the entries below read what they left in seen.
    const times = await sideBySide(large.open, usual.open, 21);
    measurements.push(
      { what: `Overview and appointments, ${what}`, unit: 'ms', limit: 1.2, ...times },
      { what: `Requests, ${what}`, unit: 'requests', value: large.seen.requests, limit: usual.seen.requests },
      { what: `Visits in the page, ${what}`, unit: 'rows', value: large.seen.rows, limit: 20 },
    );
  }
  return measurements;
}
