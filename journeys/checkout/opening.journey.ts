/*
 * Starts sales from the sales list and by way of `openNewSale`, and checks what they carry over:
 * the location chosen in the calendar, and the cart with its client after a visit to the client's
 * profile.
 */
import { pickClient } from '#journeys/appointments/booking.ts';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';
import { add, cart, openNewSale } from './counter.ts';
import { closeDrawer, openList } from './salesLists.ts';

test('a sale that names no location is made where the calendar is, or would open', async ({ page }) => {
  await openList(page, 'list');
  await button(page, 'Create new sale').click();
  await expect(button(page, 'Location: Marylebone')).toBeVisible({ timeout: SALON_IS_BUILT });
  await closeDrawer(page);

  // So far the calendar hasn't been opened, so Marylebone was the default. Now the calendar is
  // switched to Shoreditch, and a sale started from the list has to follow it.
  await page.getByRole('link', { name: 'Calendar' }).click();
  await button(page, 'Marylebone').click();
  await page.getByText('Shoreditch', { exact: true }).click();
  await expect(button(page, 'Shoreditch')).toBeVisible();
  await page.getByRole('link', { name: 'Sales' }).click();
  await button(page, 'Create new sale').click();
  await expect(button(page, 'Location: Shoreditch')).toBeVisible();
});

test('the cart leads to its client, and is the same on the way back', async ({ page, world }) => {
  await openNewSale(page, world);
  await add(page, 'Fringe trim');
  await button(page, /^Add client/).click();
  await pickClient(page);
  await button(page, 'View profile').click();
  await expect(page.getByRole('heading', { name: 'Hannah Weiss' })).toBeVisible();
  await button(page, 'Back to sale').click();
  // The pattern needs the client and the trim together, so losing either one on the way fails.
  await expect(cart(page)).toContainText(/Hannah Weiss.*Fringe trim/);
});
