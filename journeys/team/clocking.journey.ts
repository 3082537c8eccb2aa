/*
 * Follows a stylist's time card from clock-in through breaks to clock-out, in the browser and as
 * colleagues see it. The default page belongs to the stylist, and openAs adds pages for the owner
 * or for a second device, all looking at the same salon. Time is moved in two places, the salon's
 * with world.advance and the browser's with page.clock, and tests that cross into another day need
 * both. Failures and distance from the salon are set up through world rules, team settings and a
 * made-up position.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { button, qa } from '#journeys/locators.ts';
import { writes } from '#journeys/settings/settingsPage.ts';

const card = (page: Page) => qa(page, 'time-card');
/**
 * The last dialog in the document is taken, so with one opened over another this means the later
 * one.
 */
const dialog = (page: Page) => page.getByRole('dialog').last();
const headOf = (page: Page, name: string) => page.locator('.timeline-head', { hasText: name });
/**
 * This gives a locator and not a boolean, so that expect can wait for the words to appear or to
 * go.
 */
const isClockedIn = (page: Page, name: string) => headOf(page, name).getByText('Clocked in');

/**
 * Loads the calendar afresh each time, so a test can also call it to see the card again after time
 * has moved.
 */
async function openOwnMenu(page: Page) {
  await page.goto('/calendar');
  await qa(page, 'header-avatar').click();
}

const PHONE =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 18_5 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/18.5 Mobile/15E148 Safari/604.1';

/**
 * Call this before goto: the user agent has to be in place when the page is requested. It goes
 * through a CDP session, which Playwright offers for Chromium browsers.
 */
async function makePhone(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setUserAgentOverride', { userAgent: PHONE });
  await page.setViewportSize({ width: 360, height: 740 });
}

/** People have to be within 50 m of the salon to clock in. */
async function controlProximity(openAs: (person: string) => Promise<Page>) {
  const page = await openAs('owner');
  await page.goto('/setup/team/timesheets');
  await button(page, 'Edit').click();
  await page.getByRole('switch', { name: 'Proximity control' }).click();
  await button(page, 'Save').click();
  // Waiting for the message makes sure that the setting is stored before the stylist tries to
  // clock in.
  await expect(page.getByText('Timesheet settings updated')).toBeVisible();
}

test.use({ person: 'stylist' });

test('a day from the clock-in to the clock-out shows everywhere at once', async ({ page, openAs }) => {
  const manager = await openAs('owner');
  await manager.goto('/calendar');
  // Priya is clocked in from the start. Seeing her first proves that the calendar has loaded, as
  // toBeHidden for Amara would also pass on an empty page.
  await expect(isClockedIn(manager, 'Priya')).toBeVisible();
  await expect(isClockedIn(manager, 'Amara')).toBeHidden();

  await openOwnMenu(page);
  await button(card(page), 'Clock in').click();
  await expect(card(page)).toContainText('On shift');
  // The manager's page is not reloaded, so the change has to reach it by itself.
  await expect(isClockedIn(manager, 'Amara')).toBeVisible();
  expect(await violations(page, '[data-qa="time-card"]')).toEqual([]);

  // The same stylist on a second device: the break is started and ended here, while the first page
  // has to follow.
  const phone = await openAs('stylist');
  await makePhone(phone);
  await phone.goto('/calendar');
  await button(card(phone), 'Start break').click();
  const lunch = dialog(phone).getByRole('listitem').first().getByRole('button');
  await expect(lunch).toBeVisible();
  expect(await violations(phone, '[role="dialog"]')).toEqual([]);
  await lunch.click();
  await expect(card(page)).toContainText('remaining');
  await button(card(phone), 'End break').click();
  await expect(card(page)).toContainText('On shift');

  await button(card(page), 'Clock out').click();
  // The shift still has time left, so the first press asks and the second one, in the dialog,
  // clocks out.
  await expect(dialog(page)).toContainText('Your shift is scheduled to end in');
  await button(dialog(page), 'Clock out').click();
  await expect(card(page)).toContainText('Shift complete');
  await expect(card(phone)).toContainText('Shift complete');
  await expect(isClockedIn(manager, 'Amara')).toBeHidden();

  // She comes back for the afternoon.
  await button(card(page), 'Clock in').click();
  await expect(card(page)).toContainText('On shift');
  await expect(isClockedIn(manager, 'Amara')).toBeVisible();
});

test('somebody else’s card opens from the head of their column, for who may see it', async ({
  page,
  openAs,
}) => {
  const manager = await openAs('owner');
  await manager.goto('/calendar');
  await expect(isClockedIn(manager, 'Priya')).toBeVisible();
  await headOf(manager, 'Tomasz').click();
  await manager.getByRole('menuitem', { name: 'Time card' }).click();
  await expect(dialog(manager)).toContainText('Tomasz');
  await expect(card(manager)).toContainText('End break');
  // The address of the card that the owner opened is kept, to be tried below by somebody without
  // the right to it.
  const { pathname } = new URL(manager.url());

  await page.goto('/calendar');
  // The stylist can open the calendar itself, so the refusal that follows concerns the card.
  await expect(headOf(page, 'Amara')).toBeVisible();
  await page.goto(pathname);
  await expect(dialog(page)).toContainText('You can’t see this');
});

test('the time that is over goes on growing', async ({ page }) => {
  await openOwnMenu(page);
  await button(card(page), 'Clock in').click();
  await expect(card(page)).toContainText('On shift • Ending in');
  // Only the browser's clock jumps, so the card has to work out the passed end of the shift
  // without news from the server.
  await page.clock.fastForward('07:00:00');
  await expect(card(page)).toContainText(/On shift • .* over/);
});

test('whoever forgot to clock out says when the shift ended', async ({ page, world }) => {
  await openOwnMenu(page);
  await button(card(page), 'Clock in').click();
  await expect(card(page)).toContainText('On shift');
  // Both clocks move by the same 23 hours. With one of them left behind, the page and the server
  // would disagree about what day it is.
  await world.advance('PT23H');
  await page.clock.fastForward('23:00:00');
  await openOwnMenu(page);
  await expect(card(page)).toContainText('Since Thu');
  await button(card(page), 'Clock out').click();
  // After so long the press doesn't simply take the present time as the end but asks for one, here
  // 17:00.
  await expect(dialog(page)).toContainText('When did it end?');
  await dialog(page).getByRole('combobox').selectOption('17:00:00');
  expect(await violations(page, '[role="dialog"]')).toEqual([]);
  await button(dialog(page), 'Clock out').click();
  await expect(card(page)).not.toContainText('Clock out');
});

test('whoever forgot to end a break says when it was over', async ({ page, world }) => {
  await openOwnMenu(page);
  await button(card(page), 'Clock in').click();
  await button(card(page), 'Start break').click();
  await dialog(page).getByRole('listitem').filter({ hasText: 'Lunch' }).getByRole('button').click();
  await expect(card(page)).toContainText('remaining');
  await world.advance('PT22H');
  // As with the forgotten clock-out, the browser has to move along with the salon, here by 22
  // hours.
  await page.clock.fastForward('22:00:00');
  await openOwnMenu(page);
  await button(card(page), 'End break').click();
  await expect(dialog(page)).toContainText('When did it end?');
  await dialog(page).getByRole('combobox').selectOption('12:15:00');
  expect(await violations(page, '[role="dialog"]')).toEqual([]);
  await button(dialog(page), 'End break').click();
  // The dialog has to be gone before the calendar is loaded again, or leaving the page could cut
  // off the request.
  await expect(page.getByText('When did it end?')).toBeHidden();
  await openOwnMenu(page);
  // "Clock out" on the card shows that the break alone was ended and the shift still runs.
  await expect(card(page)).toContainText('Clock out');
});

test.describe('when a clock-out fails', () => {
  test('it says so and stays; with only the answer lost it is done', async ({ page, world }) => {
    await openOwnMenu(page);
    await button(card(page), 'Clock in').click();
    await button(card(page), 'Clock out').click();
    // The rule is set with the dialog already open, so it meets the confirming press. The dialog
    // has to survive the failure, as the next press is made in it.
    await world.rule({ operation: 'clockOut', status: 500 });
    await button(dialog(page), 'Clock out').click();
    await expect(dialog(page)).toContainText('We couldn’t clock you out.');
    // This time the clock-out takes effect and its answer goes missing, so the card must still
    // arrive at "Shift complete".
    await world.rule({ operation: 'clockOut', lost: true });
    await button(dialog(page), 'Clock out').click();
    await expect(card(page)).toContainText('Shift complete');
    await expect(page).toHaveURL(/\/calendar(\?|$)/);
  });
});

test.describe('with proximity control', () => {
  const clockActions = (world: World) => writes(world, 'clockIn');

  test('nobody clocks in without a position, or from far away', async ({ page, openAs, world }) => {
    await controlProximity(openAs);
    await openOwnMenu(page);
    await button(card(page), 'Clock in').click();
    await expect(dialog(page)).toContainText('We need your location');
    // No clock-in was sent at all: the page stops before the request when it has no position.
    expect(await clockActions(world)).toEqual([]);

    await page.context().grantPermissions(['geolocation']);
    await page.context().setGeolocation({ latitude: 51.5256, longitude: -0.1554 });
    await button(dialog(page), 'Check again').click();
    // 547 yards are about 500 m, ten times the permitted 50 m.
    await expect(dialog(page)).toContainText('547yd');
    await button(dialog(page), 'Got it').click();
    // The card still offers "Clock in", so the attempt from afar left no shift behind.
    await expect(button(card(page), 'Clock in')).toBeVisible();

    // A move of 0.0044 degrees of latitude, roughly 490 m to the south, brings the position within
    // the limit.
    await page.context().setGeolocation({ latitude: 51.5212, longitude: -0.1554 });
    await button(card(page), 'Clock in').click();
    await expect(card(page)).toContainText('On shift');
  });
});
