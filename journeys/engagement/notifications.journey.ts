/*
 * Follows notifications from the event that causes them to the number on the bell, the entries in
 * the sidebar and the request that marks them as read. Most tests start from five unread ones and
 * work out from there what the number has to be, so a change to the seeded notifications shifts
 * many checks at once. New ones come from a colleague's booking or through `world.control`, while
 * the page stays open. Reading happens in two ways, by opening a group or by going through the
 * list of all.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { chooseStatus, dialog } from '#journeys/appointments/acting.ts';
import {
  openFreeDay,
  pickClient,
  pickService,
  press,
  pressSlot,
  save,
} from '#journeys/appointments/booking.ts';
import { bookings, SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { tabTo } from '#journeys/keys.ts';
import { button, qa } from '#journeys/locators.ts';

const bell = (page: Page) => page.getByRole('link', { name: /^Notifications/ });
const sidebar = (page: Page) => page.getByRole('dialog', { name: 'Notifications' });
/**
 * The sidebar may have other list items, too. Those with a heading are the notifications.
 */
const entries = (page: Page) =>
  sidebar(page)
    .getByRole('listitem')
    .filter({ has: page.getByRole('heading') });

/**
 * Returns once the number and the first entry are there, so that callers can count and click right
 * away.
 */
async function openSidebar(page: Page) {
  await page.goto('/clients/list');
  await expect(bell(page)).toHaveAccessibleName(/\d/, { timeout: SALON_IS_BUILT });
  await bell(page).click();
  await expect(entries(page).first()).toBeVisible();
}

test('who has an appointment hears at once of a colleague’s booking and of its end, the colleague doesn’t', async ({
  openAs,
  world,
}) => {
  // Two people in two pages at the same time, opened one after the other.
  const [tomasz, amara] = [await openAs('manager'), await openAs('stylist')];
  await amara.goto('/clients/list');
  // Her page has to be up before the booking is made. What reaches her bell afterwards came
  // without a reload.
  await expect(bell(amara)).toBeVisible({ timeout: SALON_IS_BUILT });
  await openFreeDay(tomasz, world);
  await expect(bell(tomasz)).toHaveAccessibleName(/5/);
  await pressSlot(tomasz, 'Amara', 10);
  await pickClient(tomasz);
  await pickService(tomasz, 'Silk press');
  await save(tomasz);

  await expect(bell(amara)).toHaveAccessibleName(/1/);
  await bell(amara).click();
  await expect(entries(amara).first()).toContainText(
    /New appointment.*Hannah Weiss with Amara Osei.*Thu, Apr 16, 10:00 AM.*by Tomasz Lis/s,
  );
  await entries(amara).first().getByText('View appointment').click();
  await expect(amara).toHaveURL(/\/clients\/list.*\/drawer\/appointments\//);
  // Following the link reads the notification. The reload below shows that this was kept and not
  // just changed on the page.
  await expect(bell(amara)).not.toHaveAccessibleName(/1/);
  await amara.reload();
  await expect(bell(amara)).toBeVisible();
  await expect(bell(amara)).not.toHaveAccessibleName(/1/);

  await bookings(tomasz).filter({ hasText: 'Silk press' }).click();
  await chooseStatus(tomasz, 'Cancel');
  await tomasz.getByLabel('Cancellation reason').selectOption({ index: 1 });
  await press(tomasz, 'Cancel appointment');
  await expect(dialog(tomasz, 'Cancel appointment')).toBeHidden();
  await expect(bell(amara)).toHaveAccessibleName(/1/);
  // He made the booking and cancelled it, and his number is still the five from before.
  await expect(bell(tomasz)).toHaveAccessibleName(/5/);
});

test('a group is read once it is open; what arrives above a reader is announced', async ({ page, world }) => {
  await openSidebar(page);
  await expect(bell(page)).toHaveAccessibleName(/5/);
  expect(await violations(page, '.root-container')).toEqual([]);
  await qa(page, 'notification-group-tips').click();
  // Five less the two in the group of tips. Opening the group is enough to read them.
  await expect(bell(page)).toHaveAccessibleName(/3/);

  await button(sidebar(page), 'All notifications').click();
  await entries(page).last().scrollIntoViewIfNeeded();
  await expect(sidebar(page).getByText('Notifications stay here for a week.')).toBeVisible();
  await expect(sidebar(page)).toContainText('Expires in 2 days');
  await expect(sidebar(page)).toContainText('Expires in 1 day');
  // The reader is at the end of the list when this arrives. A button tells of it, and pressing
  // that brings the new entry into view.
  await world.control('reviews', { rating: 5, text: 'Lovely, as always.' });
  await button(sidebar(page), 'New notifications').click();
  await expect(entries(page).first()).toContainText('Lovely, as always.');
  await expect(entries(page).first()).toBeInViewport();
  await expect(button(sidebar(page), 'New notifications')).toBeHidden();
});

test('what has no group in the menu is read in the list of all, and a failed reading brings the number back', async ({
  page,
  world,
}) => {
  await openSidebar(page);
  // One order of this size makes two notifications: the order itself and, right below it, the
  // stock that has run low.
  await world.control('store-orders', { quantity: 40 });
  await expect(entries(page).nth(1)).toContainText('Low stock');
  await expect(entries(page).first()).toContainText('New online order');
  // Five and the two new ones make seven. The low stock belongs to none of the groups, so it is
  // read here in the list of all, which leaves six.
  await expect(bell(page)).toHaveAccessibleName(/6/);
  await expect.poll(async () => (await world.log('/staff-notifications/read')).length).toBe(1);

  await world.rule({ address: '/staff-notifications/read', status: 500, times: 1 });
  await qa(page, 'notification-group-tips').click();
  // The second request has to be logged before the number is looked at, or the six from before
  // would pass the check.
  await expect.poll(async () => (await world.log('/staff-notifications/read')).length).toBe(2);
  // Without the two tips it would be four. As the reading failed, they count as unread again.
  await expect(bell(page)).toHaveAccessibleName(/6/);
  // The rule was good for one failure, so the tips can be opened again and are read this time.
  // With all four groups read, nothing is left on the bell.
  for (const group of ['appointments', 'reviews', 'online_sales', 'tips']) {
    await qa(page, `notification-group-${group}`).click();
    await expect(qa(page, `notification-group-${group}`)).not.toContainText(/\d/);
  }
  await expect(bell(page)).not.toHaveAccessibleName(/\d/);
});

test('an order and a product that ran low open from what tells of them', async ({ page, world }) => {
  await page.goto('/clients/list');
  await world.control('store-orders', { quantity: 40 });
  for (const [action, shown] of [
    ['View product', 'total-stock'],
    ['View order', 'order-item'],
  ] as const) {
    // The first link leads away from the sidebar, so each round opens it afresh.
    await openSidebar(page);
    await sidebar(page).getByText(action).first().click();
    await expect(qa(page, shown).first()).toBeVisible();
  }
});

test('without a mouse: in from the bell, to an appointment and back', async ({ page }) => {
  await page.goto('/clients/list');
  await expect(bell(page)).toHaveAccessibleName(/5/, { timeout: SALON_IS_BUILT });
  await tabTo(bell(page), 'Enter');
  await tabTo(qa(page, 'notification-group-tips'), 'Enter');
  await expect(entries(page).first()).toContainText('New tip');
  await page.keyboard.press('Escape');
  // Closing gives the focus back to the bell, so somebody at the keyboard goes on from where they
  // came in.
  await expect(bell(page)).toBeFocused();
});

test('whoever reads through the list of all has read every group, once it is closed', async ({ page }) => {
  await openSidebar(page);
  await entries(page).filter({ hasText: 'Unread' }).last().scrollIntoViewIfNeeded();
  // Scrolling past the last unread entry doesn't lower the number yet. That waits until the
  // sidebar is closed.
  await expect(bell(page)).toHaveAccessibleName(/5/);
  await page.keyboard.press('Escape');
  await expect(bell(page)).not.toHaveAccessibleName(/\d/);
});

test('the first notification of an empty group shows in it at once', async ({ page, world }) => {
  await openSidebar(page);
  // Notifications stay for a week, so after eight days the seeded ones are gone and the group is
  // empty.
  await world.advance('P8D');
  await page.reload();
  await qa(page, 'notification-group-reviews').click();
  await expect(sidebar(page)).toContainText('Nothing new');
  await world.control('reviews', { text: 'Lovely, as always.' });
  await expect(entries(page)).toHaveCount(1);
  // It arrived in a group that was already open, so it counts as read from the start.
  await expect(bell(page)).not.toHaveAccessibleName(/\d/);
});
