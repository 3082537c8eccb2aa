/*
 * Makes deals and peak prices and checks what they do to the price of one service, the Classic cut
 * at £30.00. Each journey sets up a price rule, then books with book() at an hour inside or
 * outside it and reads the total in the drawer. The deal by hand is made in one window and used in
 * a second one, which has to load again to learn that it was switched off. The off-peak deal is
 * made by a request, as only its effect matters there.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import {
  drawer,
  items,
  openFreeDay,
  pickClient,
  pickService,
  press,
  pressSlot,
  save,
} from '#journeys/appointments/booking.ts';
import { bookings, findCase } from '#journeys/calendar/grid.ts';
import { expect, SANDBOX, test, type World } from '#journeys/harness.ts';
import { button, field, heading, pickEntry } from '#journeys/locators.ts';

const next = (page: Page) => button(page, 'Continue').press('Enter');
const pick = async (page: Page, name: string, action: string) => {
  await button(page, `Actions for ${name}`).click();
  await page.getByRole('menuitem', { name: action }).click();
};

/**
 * Leaves a new appointment open and unsaved, so callers can read its total or add a client first.
 * The hour decides the price: 10 falls within the cheaper hours of the tests below, 11 no longer
 * does.
 */
async function book(page: Page, world: World, hour = 10) {
  await openFreeDay(page, world);
  await pressSlot(page, 'Tomasz', hour);
  await pickService(page, 'Classic cut');
}

/**
 * The last one is taken in case more than one such footer is on the page.
 */
const total = (page: Page) => page.locator('[data-qa="appointment-expandable-footer-action"]').last();

test('a deal is made for one location, given there, and gone once it is switched off', async ({
  page,
  world,
  openAs,
}) => {
  await page.goto('/marketing/deals');
  await button(page, 'New deal').press('Enter');
  await expect(page).toHaveURL(/configuration\/new\/details/);
  // Continues with the name still empty, to see that it is asked for.
  await next(page);
  await expect(page.getByText('This field is required')).toBeVisible();
  await field(page, 'Name').fill('Spring');
  expect(await violations(page)).toEqual([]);
  await next(page);
  await field(page, 'Discount').fill('12.5');
  await next(page);
  const locations = page.getByRole('checkbox');
  await expect(locations.first()).toBeChecked();
  // all() takes the boxes that are there at that moment and doesn't wait, which is why the first
  // one is awaited above. The group keeps other checkboxes of the page out.
  for (const name of await page.getByRole('group', { name: 'Locations' }).getByRole('checkbox').all())
    await name.uncheck();
  await next(page);
  await expect(page.getByText('Choose at least one location')).toBeVisible();
  await page.getByRole('checkbox', { name: 'Marylebone' }).check();
  expect(await violations(page)).toEqual([]);
  await next(page);
  await button(page, 'Save').dblclick();
  const row = page.getByRole('listitem').filter({ hasText: 'Spring' });
  // The double click on "Save" may make one deal only.
  await expect(row).toHaveCount(1);
  // The 12.5 typed above is rounded to 13, and the price follows the rounded figure: £30.00 less
  // 13% (£3.90) is the £26.10 expected below.
  await expect(row).toContainText(/13% off.*Active/);

  const colleague = await openAs('owner');
  await book(colleague, world);
  await items(colleague).first().getByRole('button').first().click();
  await colleague.getByRole('checkbox', { name: 'Spring' }).check();
  await button(colleague, 'Done').click();
  await expect(total(colleague)).toContainText('£26.10');

  await pick(page, 'Spring', 'Disable');
  await expect(row).toContainText('Off');
  // The second window has been open since before the deal was switched off, so it is loaded afresh
  // before booking again.
  await colleague.reload();
  await book(colleague, world);
  await items(colleague).first().getByRole('button').first().click();
  // Another deal has to show first. Without this wait, a list that hasn't loaded yet would also
  // have no "Spring" in it.
  await expect(colleague.getByRole('checkbox', { name: 'Student' })).toBeVisible();
  await expect(colleague.getByRole('checkbox', { name: 'Spring' })).toHaveCount(0);
});

test('an off-peak deal comes off by itself, and whoever drags the visit away from it reads the new price', async ({
  page,
  world,
}) => {
  // The move by keyboard further down changes the price, and its first request is expected to be
  // turned down with this status.
  world.expectFailure('422 PATCH /api/bookings/:id');
  const { locationId } = await findCase(world, 'over midnight');
  const all = { all: true, ids: [] };
  // Applies on Thursdays from 9 to 11, counted in seconds since midnight: 32400 to 39600. A visit
  // at 10 (36000) lies inside. One at 11 starts right at the end, which no longer counts, so it
  // pays the full price.
  const attributes = {
    dealType: 'off_peak',
    name: 'Quiet Thursdays',
    discountType: 'percentage',
    discountValue: '20',
    startDate: '2026-03-19',
    servicesByLocation: { [locationId!]: { services: all, packages: all } },
    employees: all,
    hours: { weekdays: [4], fromSeconds: 9 * 3600, toSeconds: 11 * 3600 },
  };
  // Sent with the cookies of the page's own window, so it counts as the person who is signed in
  // there.
  const made = await page.request.post(`${SANDBOX}/api/deals`, {
    headers: { 'X-Requested-With': 'XMLHttpRequest' },
    data: { data: { type: 'deals', attributes } },
  });
  expect(made.status()).toBe(201);

  await book(page, world, 11);
  await expect(total(page)).toContainText('£30.00');
  // The same service one hour earlier: £30.00 less 20% is £24.00. The deal is given without
  // anybody choosing it.
  await book(page, world);
  await pickClient(page);
  await expect(total(page)).toContainText('£24.00');
  await expect(items(page)).toContainText('Quiet Thursdays');
  await save(page);
  await bookings(page).first().focus();
  // Picks the visit up, moves it away from the cheaper hours and puts it down, all by keyboard.
  // This needs the focus set just above.
  for (const key of ['Space', 'PageDown', 'Enter']) await page.keyboard.press(key);
  await expect(page.getByRole('dialog')).toContainText('From £24.00 to £30.00');
  // Declines the move, so the visit has to keep its time and its £24.00 through to the checkout.
  await page.keyboard.press('Escape');
  await bookings(page).first().click();
  await expect(total(page)).toContainText('£24.00');
  await press(page, 'Checkout');
  await expect(page).toHaveURL(/checkout-order-id/);
  await expect(page.getByRole('dialog').last()).toContainText(/Classic cut.*£24.00/);
});

/**
 * Has to be called on the step about the team. It first tries to go on with nobody chosen, which
 * is refused, and then puts everybody back, so the caller can continue. Escape closes the list
 * each time, before the next press outside it.
 */
async function chooseNobodyThenAll(page: Page) {
  const team = page.getByRole('combobox', { name: 'Team members' });
  const everybody = page.getByRole('checkbox', { name: 'All team members' });
  await team.click();
  await everybody.uncheck();
  await page.keyboard.press('Escape');
  await next(page);
  await expect(page.getByText('Choose at least one team member')).toBeVisible();
  await team.click();
  await everybody.check();
  await page.keyboard.press('Escape');
  await expect(team).toHaveText('All team members');
}

test('a quiet hour lowers the price of new bookings until it is paused', async ({ page, world }) => {
  await page.goto('/marketing/peak-pricing');
  await button(page, 'Prices by location').press('Enter');
  await expect(page.getByRole('listitem').filter({ hasText: 'Shoreditch' })).toContainText('Saturday');
  await button(page, 'Edit multiple locations').press('Enter');
  await expect(page.getByRole('checkbox', { name: 'Marylebone' })).toBeChecked();
  // This location has peak prices already, so it is left out at first, and the note about it
  // appears once.
  await expect(page.getByRole('checkbox', { name: 'Shoreditch' })).not.toBeChecked();
  await expect(page.getByText('Already has peak prices.')).toHaveCount(1);
  for (const title of [
    'Where should prices change?',
    'Whose prices should change?',
    'Which bookings does peak pricing apply to?',
  ]) {
    await expect(heading(page, title)).toBeVisible();
    // Done before next(), which would leave this step. The other two steps are accepted as they
    // stand.
    if (title === 'Whose prices should change?') await chooseNobodyThenAll(page);
    await next(page);
  }
  await button(page, 'Save').press('Enter');
  await expect(page.getByText('Choose at least one day')).toBeVisible();
  await page.getByRole('checkbox', { name: 'Thursday' }).press('Space');
  // The change is suggested as 10, and £30.00 less 10% gives the £27.00 expected for the visit at
  // 10.
  await expect(field(page, 'Change')).toHaveValue('10');
  expect(await violations(page)).toEqual([]);
  await button(page, 'Save').press('Enter');
  await expect(heading(page, 'Prices now change with the time of day')).toBeVisible();
  await button(page, 'Done').press('Enter');
  await expect(page.getByRole('listitem').filter({ hasText: 'Marylebone' })).toContainText('Thursday');

  await book(page, world);
  await expect(total(page)).toContainText('£27.00');
  await expect(drawer(page)).toContainText('Peak pricing');
  // Outside the quiet hour the full price stays, so the rule goes by the hour and not just by the
  // day.
  await book(page, world, 11);
  await expect(total(page)).toContainText('£30.00');

  await page.goto('/marketing/peak-pricing');
  await pickEntry(page, 'Location', 'Shoreditch');
  // The choice has to be in the address, or the reload below would lose it.
  await expect(page).toHaveURL(/location-id=\d+/);
  await page.reload();
  await expect(page.getByRole('combobox', { name: 'Location' })).toHaveText('Shoreditch');

  await page.goto('/marketing/peak-pricing/details');
  await pick(page, 'Marylebone', 'Pause');
  await expect(page.getByRole('listitem').filter({ hasText: 'Marylebone' })).toContainText('Paused');
  // The same hour as the £27.00 visit above, so the difference is due to the pause alone.
  await book(page, world);
  await expect(total(page)).toContainText('£30.00');
});
