/*
 * Covers the small hints, notices and tours that point at controls: when they may show, what they
 * must not cover and when they are gone for good. Which hints were already seen is kept in the
 * browser's `localStorage`, so several tests write that list before they open the page in
 * question. Most checks of absence first run the page's clock forward, so that a hint which is
 * merely delayed would be caught.
 */
import { violations } from '#journeys/accessibility.ts';
import { add, continueToPayment, lineUpCash, openNewSale } from '#journeys/checkout/counter.ts';
import { expect, test } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';
import { openBusiness } from './openBusiness.ts';

test('a hint shows once on a device, and the page under it stays usable', async ({ page }) => {
  await page.goto('/not-found');
  // Storage belongs to an address, so some page of the application has to be loaded before it can
  // be written. The empty list means that no hint has been seen yet.
  await page.evaluate(() => localStorage.setItem('acknowledgedOnboardingHighlights', '[]'));
  await page.goto('/calendar/pick-from-calendar');
  const hint = page.getByRole('dialog', { name: 'Fill open times from the waitlist' });
  const task = page.locator('[data-qa="calendar-top-bar"]');
  await expect(task).toContainText('Select a time on the calendar');
  // As long as the calendar waits for a time to be picked, the hint holds back. Closing that task
  // lets it come.
  await page.clock.runFor(10_000);
  await expect(hint).toBeHidden();
  await button(task, 'Close').click();
  await expect(hint).toBeVisible();
  expect(await violations(page, '[role=dialog]')).toEqual([]);

  await button(page, 'Waitlist').click();
  await expect(page).toHaveURL(/\/drawer\/waitlist/);
  // Leaving for the drawer hides the hint but doesn't count as having seen it: on the way back it
  // shows again. "Got it" is what settles it, even across the reload below.
  await expect(hint).toBeHidden();
  await page.goBack();
  await expect(hint).toBeVisible();
  await button(page, 'Got it').click();
  await expect(hint).toBeHidden();

  await page.reload();
  await expect(button(page, 'Waitlist')).toBeVisible();
  await page.clock.runFor(10_000);
  await expect(hint).toBeHidden();
});

test('at a till on a tablet, the hint about a button as wide as the page lies above it', async ({
  page,
  world,
}) => {
  await page.goto('/not-found');
  // The waitlist hint counts as seen from the start, so it can't get in the way of the one about
  // the sale.
  await page.evaluate(() => localStorage.setItem('acknowledgedOnboardingHighlights', '["waitlist"]'));
  await openNewSale(page, world);
  await add(page, 'Fringe trim');
  await continueToPayment(page);
  await page.setViewportSize({ width: 1024, height: 768 });
  await lineUpCash(page, '20');
  await page.clock.runFor(2000);
  const hint = page.getByRole('dialog', { name: 'Complete the sale in one step' });
  await expect(hint).toBeInViewport({ ratio: 1 });
  const [{ y, height }, final] = [
    (await hint.boundingBox())!,
    (await button(page, 'Pay now').last().boundingBox())!,
  ];
  // The lower edge of the hint may touch the upper edge of the button but not pass it: a hint at
  // 500 that is 180 high ends at 680, which is fine for a button that starts at 690.
  expect(y + height).toBeLessThanOrEqual(final.y);
});

test('the tip about the waitlist waits until somebody is on it', async ({ page, world }) => {
  await openBusiness(page, world);
  await page.evaluate(() => localStorage.setItem('acknowledgedOnboardingHighlights', '[]'));
  await page.goto('/calendar');
  const hints = page.locator('[data-hint]');
  await expect(hints).toContainText('Get started here');
  await hints.getByRole('button', { name: 'Dismiss' }).click();
  await page.clock.runFor(10_000);
  // The waitlist hint isn't marked as seen, yet none follows the dismissed one, since nobody is
  // waiting in this new salon.
  await expect(hints).toHaveCount(0);
});

test('of several notices in the header the most important shows, then the next', async ({ page }) => {
  await page.goto('/dev/gallery/shell');
  await button(page, 'Header notices').click();
  // All the notices are wanted at once, but the least important stays hidden until the two before
  // it have been dealt with.
  await expect(button(page, 'Look around')).toBeHidden();
  await button(page, 'Check billing').click();
  await button(page, 'Confirm hours').click();
  await button(page, 'Look around').click();
  await expect(button(page, 'Look around')).toBeHidden();
});

test('a tour leads on from control to control, by keyboard, too', async ({ page }) => {
  await page.goto('/dev/gallery/feature-tour?bare=1');
  const tip = page.getByRole('dialog');
  await expect(tip).toHaveAccessibleName('Find anybody');
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  await button(page, 'Next').click();
  await expect(tip).toHaveAccessibleName('Narrow it down');
  // There is no Tab before it, so the focus has to move along with the tour to the button that
  // leads on.
  await page.keyboard.press('Enter');
  await expect(tip).toHaveAccessibleName('Somebody new?');
  await page.keyboard.press('Enter');
  await expect(tip).toBeHidden();
});
