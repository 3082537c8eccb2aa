/*
 * Journeys that form, extend, shrink, cancel and break up group appointments through the calendar
 * and its drawer. The path repeats: an option hides the drawer, the bar over the calendar asks for
 * an appointment, and a press on a booking or a free slot leads back to the drawer, whose rows
 * show who belongs to the group. Waiting for the drawer to hide and for the row count to change
 * keeps the steps in order, as the next press depends on the state before it. Some journeys also
 * shape the server's answers with world rules, or read its log and outbox, to check what the
 * screen can't show.
 */
import type { Locator, Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import {
  booking,
  type Case,
  findCase,
  nextFrame,
  SALON_IS_BUILT,
  scrollToHour,
  waitForDay,
} from '#journeys/calendar/grid.ts';
import { payInCash } from '#journeys/checkout/sales.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { missedByTab } from '#journeys/keys.ts';
import { button } from '#journeys/locators.ts';
import {
  book,
  chooseOption,
  confirmByLink,
  DEPOSIT_POLICY,
  dialog,
  openCase,
  policyCard,
  setPolicy,
  toast,
  waitUntil,
} from './acting.ts';
import { drawer, pickClient, pickService, press, pressSlot } from './booking.ts';

const rows = (page: Page) => page.locator('[data-qa="group-appointment"]');
const total = (page: Page) => page.locator('[data-qa="group-total"]');
const bar = (page: Page) => page.locator('[data-qa="calendar-top-bar"] output');
const option = (page: Page, name: string) => page.getByRole('menuitem', { name, exact: true });
/**
 * Works only while the drawer of a group is open, as the id is read from the address:
 * '/group-appointments/42?view=day' gives '42'. On any other address there is no match and the
 * lookup throws.
 */
const groupIdOf = (page: Page) => /group-appointments\/(\d+)/.exec(page.url())![1]!;
/**
 * Takes the first pound amount in the text, so 'Cut £45.50, was £60' gives 45.5. It expects an
 * amount to be there, written without a thousands separator.
 */
const amountIn = (text: string) => Number(/£([\d.]+)/.exec(text)![1]);
const EXISTING = 'Select an existing appointment';

/**
 * Returns once all three rows are there, so callers can act on them at once. It loads the address
 * anew, which also brings a page back to the group after a checkout. The cast adds the groupId
 * that the general Case type doesn't promise.
 */
async function openGroupOfThree(page: Page, world: World) {
  const found = (await findCase(world, 'a group of three')) as Case & { groupId: string };
  await page.goto(`/calendar/drawer/group-appointments/${found.groupId}`);
  await expect(rows(page)).toHaveCount(3, { timeout: SALON_IS_BUILT });
  return found;
}

/**
 * Goes through focus and the key and not the pointer, so a control that answers to a click but
 * can't be focused or ignores Enter fails the journey.
 */
async function enter(target: Locator) {
  await target.focus();
  await target.press('Enter');
}

test('a group grows by a click and by a booking, shrinks, and is taken apart', async ({ page, world }) => {
  const [other = ''] = (await findCase(world, 'a group of three')).bookingIds;
  const [walkIn = ''] = (await findCase(world, 'a walk-in')).bookingIds;
  const [first = ''] = (await openCase(page, world, 'two at one time')).bookingIds;
  await chooseOption(page, 'Add to group appointment');
  await press(page, 'Create a new group');
  await expect(toast(page, 'Group appointment created successfully')).toBeVisible();
  await expect(rows(page)).toHaveCount(1);
  await expect(rows(page)).toContainText('Organizer');

  await chooseOption(page, EXISTING, 'Add to group');
  await expect(bar(page)).toHaveText('Select an appointment to add to the group');
  await expect(drawer(page)).toBeHidden();
  await scrollToHour(page, 14);
  // Kept for comparison: a press on something that can't be picked must leave the address, and
  // with it the task, as it is.
  const picking = page.url();
  // Neither a booking that already belongs to another group nor a blocked time can join this one,
  // so both are dimmed.
  for (const box of [booking(page, other), page.locator('[id^="calendar-event-blocked-time"]').last()]) {
    await expect(box).toHaveCSS('opacity', '0.4');
    // Without force, Playwright would wait for the box to become clickable and not send the press
    // at all.
    await box.click({ force: true });
    // The two checks below look for something that doesn't happen and would pass at once. The
    // frame gives the page time to react wrongly first.
    await nextFrame(page);
    await expect(page.getByRole('menu')).toHaveCount(0);
    expect(page.url()).toBe(picking);
  }
  await booking(page, walkIn).click();
  await expect(toast(page, 'Appointment added to group')).toBeVisible();
  await expect(rows(page)).toHaveCount(2);
  // The outline marks the members of the open group on the calendar: the one it began with and the
  // one just added.
  for (const id of [first, walkIn]) await expect(booking(page, id)).toHaveCSS('outline-width', '2px');

  await chooseOption(page, 'Book a new appointment', 'Add to group');
  await expect(drawer(page)).toBeHidden();
  // The calendar is still picking here, so pressSlot finds that state and goes on without the "Add
  // appointment" menu.
  await pressSlot(page, 'Tomasz', 19);
  await pickClient(page);
  await pickService(page, 'Cut and finish');
  await press(page, 'Save');
  // Must come before the prices are read, as allInnerTexts doesn't wait for rows, and the sum
  // below has no start value and would throw on an empty list.
  await expect(rows(page)).toHaveCount(3);
  const prices = (await rows(page).allInnerTexts()).map(amountIn);
  expect(amountIn(await total(page).innerText())).toBe(prices.reduce((sum, price) => sum + price));
  expect(await violations(page, '[role="dialog"]')).toEqual([]);

  // Opens the single appointment from its row, because the option to leave the group is chosen
  // there and not in the group's own drawer.
  await rows(page).getByRole('button', { name: 'Walk-In' }).click();
  await expect(drawer(page)).toContainText('3 appointments, organized by');
  await chooseOption(page, 'Remove from group');
  await expect(toast(page, 'Appointment removed from group')).toBeVisible();
  await expect(button(page, 'View group')).toBeHidden();

  await booking(page, first).click();
  await press(page, 'View group');
  // Three members less the walk-in that was removed leave the first appointment and the one booked
  // for Hannah Weiss.
  await expect(rows(page)).toHaveCount(2);
  await chooseOption(page, 'Ungroup appointments');
  await press(page, 'Ungroup');
  await expect(toast(page, 'Appointments ungrouped successfully')).toBeVisible();
  await expect(drawer(page)).toBeHidden();
  await scrollToHour(page, 16.5);
  // Taking a group apart must not delete its appointments. The walk-in had left before, and has to
  // be there as well.
  for (const id of [first, walkIn]) await expect(booking(page, id)).toBeVisible();
  await expect(
    page.locator('[id^="calendar-event-booking-"]', { hasText: 'Hannah Weiss' }).last(),
  ).toBeVisible();
  await expect(page.getByText('There was an error')).toHaveCount(0);
  expect((await world.log('group-appointments')).filter(({ address }) => address.includes('__pid'))).toEqual(
    [],
  );
});

test('an appointment joins a group that is picked, and the calendar brings that into view', async ({
  page,
  world,
}) => {
  const { bookingIds } = await findCase(world, 'a group of three');
  await openCase(page, world, 'a walk-in');
  await chooseOption(page, 'Add to group appointment');
  await press(page, 'Select a group or an appointment on the calendar');
  await expect(bar(page)).toBeVisible();
  // Escape ends the picking and leads back to the choice, so the same button can be pressed again
  // on the next line.
  await page.keyboard.press('Escape');
  await press(page, 'Select a group or an appointment on the calendar');
  // A booking that is already in a group stands for that whole group: the walk-in joins its three
  // members, which makes four.
  await booking(page, bookingIds[0]!).click();
  await expect(rows(page)).toHaveCount(4);
  await expect(bar(page)).toBeHidden();

  // The address names a day on which the group doesn't take place. The calendar has to correct it
  // to the group's own day and scroll to the booking.
  await page.goto(`/calendar/drawer/group-appointments/${groupIdOf(page)}?view=day&date=2026-03-25`);
  await expect(page).toHaveURL(/date=2026-03-19/);
  await expect(booking(page, bookingIds[0]!)).toBeInViewport();
  await expect(booking(page, bookingIds[0]!)).toHaveCSS('outline-width', '2px');
});

test('from another page two appointments become a group, of which a stylist sees her part', async ({
  page,
  world,
  openAs,
}) => {
  const { bookingIds, date } = await findCase(world, 'a walk-in');
  await page.goto(`/clients/list/drawer/appointments/${bookingIds[0]}`);
  await expect(button(page, 'Checkout')).toBeVisible({ timeout: SALON_IS_BUILT });
  await chooseOption(page, 'Add to group appointment');
  const { promise: isPressed, resolve } = Promise.withResolvers<void>();
  // Holds back the script of the task until resolve is called, so the journey can press on the
  // calendar while the address has changed but the code hasn't arrived.
  await page.route('**/OpenTask-*.js', (route) => isPressed.then(() => route.continue()));
  await press(page, 'Select a group or an appointment on the calendar');
  await expect(page).toHaveURL(new RegExp(`/calendar/group-appointment-with/.*date=${date}`));
  // A press before the task has arrived opens nothing.
  const other = page.locator('[id^="calendar-event-booking-"][aria-label*="Amara"]').last();
  await other.click({ force: true });
  resolve();
  await other.click();
  await expect(rows(page)).toHaveCount(2);

  // The same address opened by someone who sees fewer calendars: of two appointments one is
  // listed, and the other is only counted in a note.
  const stylist = await openAs('stylist');
  await stylist.goto(page.url());
  await expect(rows(stylist)).toHaveCount(1);
  await expect(drawer(stylist)).toContainText('1 more appointment is on a calendar you can’t see');
});

test('the open appointments are canceled one after another', async ({ page, world }) => {
  // The group is opened first because its case carries the date that waitForDay needs. The rows
  // pressed next are those of this page.
  await waitForDay(page, world, (await openGroupOfThree(page, world)).date);
  await rows(page).first().getByRole('button').click();
  await press(page, 'Checkout');
  await payInCash(page, '200');
  await openGroupOfThree(page, world);
  await expect(rows(page).first()).toContainText('Completed');
  // Read before anything is canceled, to be compared with the total at the end.
  const firstPrice = amountIn(await rows(page).first().innerText());

  await chooseOption(page, 'Cancel all appointments');
  // The completed appointment is skipped but still counted, so the turns begin at 2 out of 3.
  // Waiting for each turn keeps the second press from landing on the dialog of the first.
  for (const turn of ['Appointment 2 out of 3', 'Appointment 3 out of 3']) {
    await expect(dialog(page, 'Cancel appointment')).toContainText(turn);
    await press(page, 'Cancel appointment');
  }
  await expect(rows(page).filter({ hasText: /Cancell?ed/ })).toHaveCount(2);
  await expect(dialog(page, 'Cancel appointment')).toBeHidden();
  // Canceled appointments no longer count: with prices of 50, 30 and 20, the total falls from 100
  // to the 50 of the completed one.
  expect(amountIn(await total(page).innerText())).toBe(firstPrice);
});

test('canceled in turn, each appointment has its own fee', async ({ page, world }) => {
  await setPolicy(page, { ...DEPOSIT_POLICY, lateCancellationAndRescheduleWindowInMinutes: 0 });
  await book(page, world, 'Peel');
  await confirmByLink(page, world);
  // The deposit has to be paid before the group is formed, as the fee further down is kept from
  // it.
  await expect(policyCard(page)).toContainText('Deposit paid');
  await chooseOption(page, 'Add to group appointment');
  await press(page, 'Create a new group');
  await expect(rows(page)).toHaveCount(1);
  await chooseOption(page, 'Book a new appointment', 'Add to group');
  await expect(drawer(page)).toBeHidden();
  await pressSlot(page, 'Tomasz', 20);
  // No client is picked, so this second appointment is a walk-in without a deposit of its own.
  await pickService(page, 'Cut and finish');
  await press(page, 'Save');
  await expect(rows(page)).toHaveCount(2);

  await chooseOption(page, 'Cancel all appointments');
  await expect(dialog(page, 'Cancel appointment')).toContainText('Appointment 1 out of 2');
  await page.getByLabel('Fee amount').fill('15');
  await press(page, 'Cancel appointment');
  await expect(dialog(page, 'Cancel appointment')).toContainText('Appointment 2 out of 2');
  // Seeing the button first makes sure that the second dialog is drawn. Otherwise the missing fee
  // field could pass merely because nothing is there yet.
  await expect(button(page, 'Cancel appointment')).toBeVisible();
  await expect(page.getByLabel('Fee amount')).toBeHidden();
  await press(page, 'Cancel appointment');
  await expect(rows(page).filter({ hasText: /Cancell?ed/ })).toHaveCount(2);
  const fees = (await world.outbox()).filter(({ text }) => text.includes('of your deposit won’t'));
  // Matching against a list also checks its length: exactly one message names a fee, and the 15
  // typed for the first appointment didn't carry over to the second.
  expect(fees).toMatchObject([{ text: expect.stringContaining('£15.00 of your deposit won’t') }]);
});

test('adding to a group that was taken apart elsewhere says so', async ({ page, world, openAs }) => {
  const [walkIn = ''] = (await findCase(world, 'a walk-in')).bookingIds;
  await openGroupOfThree(page, world);
  // Leaves this page in the middle of picking, still holding on to a group that the colleague
  // takes apart in the meantime.
  await chooseOption(page, EXISTING, 'Add to group');

  const colleague = await openAs('owner');
  await openGroupOfThree(colleague, world);
  await chooseOption(colleague, 'Ungroup appointments');
  await press(colleague, 'Ungroup');
  await expect(toast(colleague, 'Appointments ungrouped successfully')).toBeVisible();

  await booking(page, walkIn).click();
  await expect(toast(page, 'This group appointment no longer exists')).toBeVisible();
  await expect(drawer(page)).toContainText('This group appointment couldn’t be found');
  await expect(page.getByText('There was an error')).toHaveCount(0);
});

test.describe(() => {
  test('a lost answer and a double press make one group; what is refused stays as it was', async ({
    page,
    world,
  }) => {
    // The seeded group's id is the starting point for telling how many groups were made after it.
    const { groupId: seeded } = (await findCase(world, 'a group of three')) as Case & { groupId: string };
    await openCase(page, world, 'a walk-in');
    await chooseOption(page, 'Add to group appointment');
    await world.rule({ operation: 'createGroup', lost: true });
    await press(page, 'Create a new group');
    await expect(toast(page, 'There was an error while creating your group appointment')).toBeVisible();
    // The delay keeps the request open while the second press of the double click arrives, which
    // must not send another.
    await world.rule({ operation: 'createGroup', delay: 400 });
    await world.rule({ operation: 'appointmentGroup', status: 500 });
    await button(page, 'Create a new group').dblclick();
    await expect(toast(page, 'There was an error while fetching group appointments')).toBeVisible();
    await press(page, 'Retry');
    await expect(rows(page)).toHaveCount(1);
    // One request whose answer was lost and one for the double press make two. If the seeded id is
    // 7, the new one must be 8: a 9 would mean that the repeat had made a second group.
    expect(await world.log('createGroup')).toHaveLength(2);
    expect(Number(groupIdOf(page))).toBe(Number(seeded) + 1);

    await world.rule({ operation: 'deleteGroup', status: 500 });
    await chooseOption(page, 'Ungroup appointments');
    await press(page, 'Ungroup');
    await expect(toast(page, 'There was an error while ungrouping these appointments')).toBeVisible();
    // The refused request leaves the dialog open, so it has to be closed before the row behind it
    // can be pressed.
    await press(page, 'Cancel');
    await rows(page).getByRole('button').click();
    await world.rule({ operation: 'removeAppointmentFromGroup', status: 500 });
    await chooseOption(page, 'Remove from group');
    await expect(
      toast(page, 'This appointment couldn’t be removed from its group. Please try again.'),
    ).toBeVisible();
    await expect(button(page, 'View group')).toBeVisible();
  });
});

test('by keyboard, from "Add" to a no-show of all', async ({ page, world }) => {
  const { bookingIds, date } = await findCase(world, 'two at one time');
  await page.goto(`/calendar?view=day&date=${date}`);
  await expect(button(page, 'Add')).toBeVisible({ timeout: SALON_IS_BUILT });
  await scrollToHour(page, 14);
  await enter(button(page, 'Add'));
  await enter(option(page, 'Group appointment'));
  await enter(button(page, EXISTING));
  await expect(bar(page)).toHaveText('Select an appointment to start the group with');
  // The button that had focus goes away with the drawer. If focus fell back to the body, someone
  // on a keyboard would have to start again from the top of the page.
  await expect(page.locator('body')).not.toBeFocused();
  await enter(booking(page, bookingIds[0]!));
  await expect(rows(page)).toHaveCount(1);
  await enter(button(page, 'Add to group'));
  await enter(option(page, EXISTING));
  await expect(drawer(page)).toBeHidden();
  await expect(page.locator(':focus')).toHaveCount(1);
  await enter(booking(page, bookingIds[1]!));
  await expect(rows(page)).toHaveCount(2);
  // Once the drawer is back, focus has to move into it, or the Tab key would go on through the
  // calendar behind it.
  await expect(page.locator('[role="dialog"]:focus-within')).toHaveCount(1);
  expect(await missedByTab(drawer(page))).toEqual([]);

  await waitUntil(page, world, `${date}T15:00:00Z`);
  await enter(drawer(page).getByRole('button', { name: 'Options' }));
  await enter(option(page, 'Mark all as no-show'));
  for (const turn of ['Appointment 1 out of 2', 'Appointment 2 out of 2']) {
    await expect(dialog(page, 'Mark as no-show')).toContainText(turn);
    await enter(button(page, 'Mark as no-show'));
  }
  await expect(rows(page).filter({ hasText: 'No-show' })).toHaveCount(2);
});

test.describe(() => {
  // tap() throws without hasTouch, and a width of 360 is below the 767 at which pressSlot stops
  // expecting a menu.
  test.use({ viewport: { width: 360, height: 740 }, hasTouch: true });

  test('on a phone a group begins with a new booking, and takes one by a tap', async ({ page, world }) => {
    const { bookingIds, date } = await findCase(world, 'three services over two people');
    await page.goto(`/calendar?view=day&date=${date}`);
    await page.getByRole('link', { name: 'Add', exact: true }).tap({ timeout: SALON_IS_BUILT });
    await page.locator('[data-qa="add-group-appointment"]').tap();
    await button(page, 'Book a new appointment').tap();
    await expect(drawer(page)).toBeHidden();
    await pressSlot(page, 'Priya', 19);
    await pickService(page, 'Cut and finish');
    await press(page, 'Save');
    await expect(rows(page)).toHaveCount(1);

    await button(page, 'Add to group').tap();
    await option(page, EXISTING).tap();
    await expect(drawer(page)).toBeHidden();
    await scrollToHour(page, 11);
    await booking(page, bookingIds[0]!).tap();
    await expect(rows(page)).toHaveCount(2);
    // A ratio of 1 asks for the whole total to be on the small screen, not just an edge of it.
    await expect(total(page)).toBeInViewport({ ratio: 1 });
  });
});
