/*
 * Changes the scheduling settings in a browser and checks that calendar, roster and lists follow.
 * Closed periods and the calendar's display are reached by links, so what was read earlier stays
 * in memory and the change itself has to bring it up to date. The lists of types, statuses and
 * reasons are opened by their address instead. The last test loses an answer and holds back a list
 * to see how a repeated deletion ends.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { bookings, outcome } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, chooseAction, dialog, field, rows, save } from '#journeys/settings/settingsPage.ts';
import { cellOf, choose, openCalendar, openRoster } from './roster.ts';

const follow = (page: Page, name: string) => page.getByRole('link', { name, exact: true }).first().click();

/** Without reloading the page, so that everything that was read before is still there. */
async function openSettings(page: Page, name: string) {
  await follow(page, 'Team');
  await follow(page, 'Scheduled shifts');
  await button(page, 'Options').click();
  await choose(page, 'Scheduling settings');
  await follow(page, name);
}

test('a closed period for all locations shows on calendar and roster', async ({ page }) => {
  // The calendar is read before the period exists. When a link leads back to it later, that
  // earlier copy without 'Flood' must not be what shows.
  await openCalendar(page, '2026-03-19');
  await openSettings(page, 'Closed periods');
  await expect(rows(page, 'Closed periods')).toHaveCount(2);
  await button(page, 'Add').click();
  await field(page, 'Description').fill('Flood');
  await button(page, 'Save').click();
  await expect(page.getByRole('heading', { name: /^\d+ bookings fall within this time$/ })).toBeVisible();
  // The form and the question each have a Cancel. The last one is the question's, so the form
  // stays open with its text.
  await button(page, 'Cancel').last().click();
  await expect(field(page, 'Description')).toHaveValue('Flood');
  await button(page, 'Save').click();
  await button(page, 'Save anyway').click();
  await expect(dialog(page)).toHaveCount(0);
  await expect(rows(page, 'Closed periods').first()).toContainText('Flood · All locations');
  await follow(page, 'Calendar');
  await expect(page.getByText('Flood')).toBeVisible();
  await openRoster(page);
  // Day 3 is Thursday, 19 March, which lies in the week that openRoster opens by default.
  await expect(cellOf(page, 'Priya', 3)).toHaveText('Closed');
  await page.getByRole('button', { name: /Flood/ }).click();
  await button(page, 'Delete').click();
  await page
    .getByRole('dialog', { name: 'Delete closed period' })
    .getByRole('button', { name: 'Delete' })
    .click();
  await expect(cellOf(page, 'Priya', 3)).toContainText('9:00');
});

test('color source and time format change the calendar', async ({ page, world }) => {
  async function change(...choices: string[]) {
    await openSettings(page, 'Time and calendar');
    for (const name of choices) await page.getByRole('radio', { name }).check();
    await button(page, 'Save').click();
    await outcome(page, 'Account settings updated');
    await expect(button(page, 'Save')).toBeEnabled();
    await follow(page, 'Calendar');
  }
  await openCalendar(page, '2026-03-19');
  // Pinned by its id, so that the same booking is compared after leaving the calendar and after
  // the reload.
  const box = page.locator(`#${await bookings(page).first().getAttribute('id')}`);
  // The classes at the start stand for the colors by category: they must change under 'Status' and
  // be the same again under 'Category'.
  const byCategory = (await box.getAttribute('class'))!;
  await change('Status', '24 hours');
  await expect(box).not.toHaveClass(byCategory);
  await expect(page.locator('.timeline-view').getByText('14:00', { exact: true })).toBeVisible();
  await page.reload();
  await change('Category');
  await expect(box).toHaveClass(byCategory);
  // Both changes have been logged by now, and the last entry is the one for 'Category'.
  expect(JSON.stringify((await world.log('time-and-calendar')).at(-1)!.body)).toContain('"service_group"');
});

test('a type needs a name', async ({ page }) => {
  await page.goto('/setup/scheduling/blocked-time-types/add');
  await field(page, 'Type').fill('   ');
  await button(page, 'Save').click();
  await expect(dialog(page)).toContainText('Name cannot be blank');
  await field(page, 'Type').fill('Coffee');
  // Only the name was filled in, so '1 hour' and 'Paid' in the row are what the form starts with.
  await save(page);
  await expect(rows(page, 'Blocked time types').last()).toContainText('Coffee1 hour · Paid');
});

for (const [list, moved] of [
  ['Appointment statuses', 'Order of appointment statuses updated'],
  ['Cancellation reasons', 'Cancellation reasons order updated'],
] as const) {
  test(`${list}: a new one is added, moved and deleted`, async ({ page }) => {
    // Given a string, replace changes the first space only, which is enough for two words:
    // 'Appointment statuses' becomes 'appointment-statuses'.
    await page.goto(`/setup/scheduling/${list.toLowerCase().replace(' ', '-')}/add`);
    await field(page, 'Name').fill('Snowed in');
    expect(await violations(page, '[role="dialog"]')).toEqual([]);
    await save(page);
    await expect(rows(page, list).last()).toContainText('Snowed in');
    await button(page, 'Change order').click();
    const row = button(page, 'Reorder Snowed in');
    await row.hover();
    // The hover has scrolled the row into view and left the pointer on its middle, so the press
    // needs no move of its own. The drag ends 30 px above the row's top edge, over the row before
    // it.
    const { x, y } = (await row.boundingBox())!;
    await page.mouse.down();
    await page.mouse.move(x + 20, y - 30, { steps: 8 });
    await page.mouse.up();
    await outcome(page, moved);
    // Opens the list anew, so that the order comes from what was stored. Second from the end means
    // that the row went up by one place.
    await page.goto(page.url().replace('/change-order', ''));
    await expect(rows(page, list).nth(-2)).toContainText('Snowed in');
    await chooseAction(page, 'Snowed in', 'Delete');
    await button(page, 'Delete').click();
    await expect(rows(page, list).filter({ hasText: 'Snowed in' })).toHaveCount(0);
  });
}

test('deleting a status in use warns first', async ({ page }) => {
  await openCalendar(page, '2026-03-20');
  await bookings(page).first().click();
  await page.getByRole('button', { name: /^Status:/ }).click();
  await page.getByRole('menuitemradio', { name: 'Running late' }).click();
  await expect(button(page, 'Status: Running late')).toBeVisible();
  await page.goto('/setup/scheduling/appointment-statuses');
  await chooseAction(page, 'Running late', 'Delete');
  await expect(dialog(page)).toContainText('This status is in use.');
});

test.describe('with a lost answer', () => {
  test('a cancellation reason that is gone already can be deleted', async ({ page, world }) => {
    world.expectFailure('404 DELETE /api/cancellation-reasons/:id');
    await page.goto('/setup/scheduling/cancellation-reasons');
    const reason = rows(page, 'Cancellation reasons').filter({ hasText: 'Duplicate' });
    // The list has to be on the page before its next GET is held, or there would be no row to
    // delete.
    await expect(reason).toBeVisible();
    // Until the list has followed, the reason is still there.
    const letFollow = await world.hold({ method: 'GET', address: 'cancellation-reasons' });
    await world.rule({ method: 'DELETE', address: 'cancellation-reasons', lost: true });
    // In the first round the reason is deleted but the answer is lost, so an error shows. In the
    // second the server answers 404, and that counts as deleted.
    for (const text of ['couldn’t delete this cancellation reason', 'Cancellation reason deleted']) {
      await chooseAction(page, 'Duplicate appointment', 'Delete');
      await button(page, 'Delete').click();
      await expect(page.getByText(text)).toBeVisible();
    }
    await letFollow();
    await expect(reason).toHaveCount(0);
  });
});
