/*
 * Shows the credits offer to one person, closes it, and checks that it stays away on a second page
 * and from a stylist. The world's log of eligibility requests backs up what the screen shows.
 */
import { expect, test } from '#journeys/harness.ts';
import { pageTitle } from '#journeys/locators.ts';

test('a new campaign opens once, and never over the calendar or for who doesn’t pay the bills', async ({
  page,
  world,
  openAs,
}) => {
  await world.control('world', { creditsCampaign: 'spring' });
  const offer = page.getByRole('dialog', { name: 'Get £50.00 in credits' });
  await page.goto('/catalogue/services');
  await expect(offer).toBeVisible();
  await offer.getByRole('button', { name: 'Close' }).click();
  await expect(offer).toBeHidden();
  await page.goto('/sales/list');
  // The dialog is hidden before the page has asked as well, so the second request is awaited
  // first.
  await expect.poll(() => world.log('credits-campaigns-eligibility')).toHaveLength(2);
  await expect(offer).toBeHidden();

  const other = await openAs('stylist');
  await other.goto('/catalogue/services');
  await expect(pageTitle(other)).toBeVisible();
  await expect(other.getByRole('dialog')).toBeHidden();
  // Still two, so the stylist's page has sent no request of its own.
  expect(await world.log('credits-campaigns-eligibility')).toHaveLength(2);
});
