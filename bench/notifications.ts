/*
 * Opens the sidebar in a salon with 50 notifications and in one with 5,000, counts the API
 * requests this takes, then scrolls and notes the largest number of entries found in the page.
 */
import type { Measurement } from '../scripts/bench.ts';
import { openStage } from '../scripts/stage.ts';

/**
 * Both counts begin with 5, which the name of the link awaited in open depends on.
 */
const FEW = 50;
const MANY = 5000;

/** How fast the sidebar opens, and how much of it is in the page while somebody scrolls through a week. */
export default async function notifications(): Promise<Measurement[]> {
  await using stage = await openStage();

  async function open(staffNotifications: number) {
    const { page } = await stage.visit({ counts: { staffNotifications } });
    const entries = page.locator('.drawer-view li:has(h2)');
    await page.goto('/clients/list');
    await page.getByRole('link', { name: /^Notifications, 5/ }).waitFor();
    let requests = 0;
    page.on('request', (request) => (requests += request.url().includes('/api/') ? 1 : 0));
    await page.getByRole('link', { name: /^Notifications/ }).click();
    await entries.first().waitFor();
    await page.waitForLoadState('networkidle');
    // Copied before scrolling, because the listener goes on counting the requests that follow.
    const opening = requests;

    let most = 0;
    for (let turn = 0; turn < 12; turn++) {
      // The highest of 12 counts is kept, since a list may drop entries again further down.
      most = Math.max(most, await entries.count());
      await page.mouse.move(1300, 600);
      await page.mouse.wheel(0, 4000);
      await page.waitForTimeout(200);
    }
    return { opening, most };
  }

  const [few, many] = [await open(FEW), await open(MANY)];
  return [
    {
      what: 'Requests to open 5,000 notifications',
      unit: 'requests',
      value: many.opening,
      baseline: few.opening,
      limit: 1,
    },
    { what: 'Entries in the page, 5,000 notifications', unit: 'entries', value: many.most, limit: 100 },
  ];
}
