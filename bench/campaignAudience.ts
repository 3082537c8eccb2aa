/*
 * Times the step in which clients are chosen for a campaign, in a large and in a small salon, and
 * counts its requests and the client rows in the page. Each salon is walked once to the step
 * before and its address kept, so that every opening can start there again. The two openings are
 * timed against each other, and the requests are read afterwards, as those of the last opening.
 */
import type { Measurement } from '../scripts/bench.ts';
import { openStage, sideBySide } from '../scripts/stage.ts';

const SETTLED = 1500;

/** Choosing who gets a campaign, among 50,000 clients and among 300. */
export default async function campaignAudience(): Promise<Measurement[]> {
  await using stage = await openStage();
  // Shared by both salons, so it ends as the largest number of rows seen in either.
  const most = { rows: 0 };

  async function salonOf(clients: number) {
    const { page, time } = await stage.visit({ counts: { clients } });
    await page.goto('/marketing/blast-campaigns');
    await page.getByRole('button', { name: 'Spring colour week', exact: true }).first().click();
    const next = page.getByRole('button', { name: 'Continue', exact: true });
    await next.click();
    await page.getByRole('textbox', { name: 'Message', exact: true }).waitFor();
    const address = page.url();
    const asked: string[] = [];
    page.on('request', (request) => request.resourceType() === 'fetch' && asked.push(request.url()));
    const rows = page.locator('[data-qa^=audience-client-]');

    async function open() {
      await page.goto(address);
      await next.waitFor();
      // Requests of the page frame don't count towards a step.
      await page.waitForLoadState('networkidle');
      // Emptied in place, as the listener and the result of salonOf hold this same array.
      asked.length = 0;
      const spent = await time(async () => {
        await next.click();
        await page.getByRole('radio', { name: 'Choose clients yourself' }).press('Space');
        await rows.first().waitFor();
        // The smaller salon's rows show before its last request has been sent, so wait for that, too.
        await page.waitForTimeout(SETTLED);
      });
      most.rows = Math.max(most.rows, await rows.count());
      return spent;
    }
    return { open, asked };
  }

  // The salons are prepared one after the other, before any opening is timed.
  const [large, small] = [await salonOf(50_000), await salonOf(300)];
  const times = await sideBySide(large.open, small.open, 5);
  return [
    { what: 'The audience of a campaign, 50,000 clients beside 300', unit: 'ms', limit: 1.2, ...times },
    {
      what: 'Its requests, 50,000 clients beside 300',
      unit: 'requests',
      limit: 1,
      value: large.asked.length,
      baseline: small.asked.length,
    },
    { what: 'Clients in the page', unit: 'rows', value: most.rows, limit: 100 },
  ];
}
