/*
 * Checks announcements and dialogs that open over ordinary pages: where their buttons lead, what
 * gets marked as read and when a closed one returns. Pending announcements are set before the
 * first `goto`, so that the page finds them as it loads. The French reminder depends on time
 * instead, and there the server's clock and the page's clock are moved together.
 */
import { expect, test } from '#journeys/harness.ts';
import { button, heading, qa } from '#journeys/locators.ts';

test('"Go to inbox" leads to the messages and marks both names', async ({ page, world }) => {
  await world.control('announcements', { person: 'owner', pending: ['connect_feature_announcement'] });
  await page.goto('/calendar');
  await expect(heading(page, 'Connect to clients with two-way messaging')).toBeVisible();
  await button(page, 'Go to inbox').click();
  await expect(page).toHaveURL(/\/messages/);
  // The marks may arrive after the address has changed, hence the poll. All bodies are joined into
  // one string, and the pattern takes the two names in either order, whether they came in one
  // request or in two.
  await expect
    .poll(async () => {
      const marks = await world.log('feature-announcement-mark-as-read-request');
      return marks.map(({ body }) => JSON.stringify(body)).join();
    })
    .toMatch(/connect_feature_announcement.*connect_feature_overview_splash|overview_splash.*announcement/);
});

test('a tip leads to where the team talks, as long as that is new', async ({ page, world }) => {
  await world.control('announcements', { person: 'owner', pending: ['team_connect_tour'] });
  await page.goto('/clients/list');
  await button(page, 'Show me').click();
  await expect(page).toHaveURL(/\/messages/);
  await expect.poll(() => world.log('feature-announcement-mark-as-read-request')).toHaveLength(1);
});

test.describe('the French reminder', () => {
  test.use({ at: '2026-08-10T09:00:00Z' });

  test('closed, it is back after a week', async ({ page, world }) => {
    await world.seed({ salon: 'Paris' });
    await page.goto('/calendar');
    await expect(qa(page, 'nf525-modal')).toBeVisible();
    await button(page, 'Later').click();
    // The days are steps, not totals: six days after closing it is still away, and one more makes
    // seven, when it is back.
    for (const [days, isBack] of [
      [6, false],
      [1, true],
    ] as const) {
      await world.advance(`P${days}D`);
      // `world.advance` doesn't stand in for the browser's clock, so that is set forward by the
      // same span, from the time the page itself reads. A day is 86,400,000 ms, so the first round
      // adds 518,400,000.
      await page.clock.setSystemTime(new Date((await page.evaluate(() => Date.now())) + days * 86_400_000));
      await page.reload();
      await expect(page.getByRole('navigation').first()).toBeVisible();
      if (isBack) await expect(qa(page, 'nf525-modal')).toBeVisible();
      else {
        // Hidden would hold at once on a page that is still loading. The wait gives the reminder
        // real time to appear before its absence counts.
        await page.waitForTimeout(5000);
        await expect(qa(page, 'nf525-modal')).toBeHidden();
      }
    }
  });
});

test('the video for professionals opens over any page and leaves its address', async ({ page }) => {
  await page.goto('/clients/list/onboarding-video');
  await expect(page.getByRole('dialog', { name: 'Quorvel for professionals' })).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL(/\/clients\/list$/);

  // Unless it is opened by its address, it appears over the person's first page.
  await page.goto('/onboarding-video');
  await expect(page.getByRole('dialog', { name: 'Quorvel for professionals' })).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL(/\/calendar\?/);
});
