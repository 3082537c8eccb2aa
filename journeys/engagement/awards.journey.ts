/*
 * Follows an award from the owner's choice of address to the drawer with its material, and checks
 * that a manager gets none of it. The owner's test stays on one page load after the first `goto`,
 * since the menu has to learn of the confirmed address without a reload. The manager's test opens
 * the drawer by its address and then looks at what was asked of the server.
 */
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { pickEntry, button, heading, qa } from '#journeys/locators.ts';

const DRAWER = '/calendar/drawer/awards';

test('the owner says where the award goes, and finds it in the menu without a reload', async ({ page }) => {
  await page.goto('/confirm-award-address');
  await page.getByRole('radio', { name: 'Send all award packs to one location' }).check();
  await pickEntry(page, 'Location', 'Shoreditch');
  expect(await violations(page, 'main')).toEqual([]);
  await button(page, 'Confirm').click();
  await expect(heading(page, 'Your award is on its way')).toBeVisible();

  await page
    .getByRole('button', { name: /Priya Nair/ })
    .first()
    .click();
  await qa(page, 'quorvel-award-winner-button').click();
  const drawer = page.getByRole('dialog', { name: 'Your Quorvel award' });
  await expect(drawer.getByRole('article')).toHaveCount(5);
  await expect(drawer.getByRole('article', { name: 'QR code' })).toHaveCount(1);
  await expect(drawer.getByRole('figure')).toHaveCount(2);

  // The wait starts before the click and is awaited after it, so a quick download can't slip by.
  const download = page.waitForEvent('download');
  await button(drawer.getByRole('article', { name: 'Certificate' }), 'Save').click();
  expect((await download).suggestedFilename()).toBe('Quorvel Certificate.svg');
});

test.describe('a colleague', () => {
  test.use({ person: 'manager' });

  test('sees none of it, and nothing is asked', async ({ page, world }) => {
    await page.goto(DRAWER);
    await expect(page.getByText('You can’t see this')).toBeVisible();
    // A request that never comes can't be awaited. The page gets two seconds in which it could
    // have asked, and then the log has to be empty.
    await page.waitForTimeout(2000);
    expect(await world.log('QuorvelAwards_AnnualPartnerAward')).toEqual([]);
  });
});
