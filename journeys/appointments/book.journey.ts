/*
 * Books and edits appointments through the calendar's drawer, from the ordinary case to failed
 * requests, keyboard use and a phone's screen. A journey either presses a slot in the calendar or
 * opens the drawer by an address that carries day, start, client or a booking to repeat, then
 * picks a service and saves. Start times in addresses are seconds after midnight, while
 * `pressSlot` takes hours. `world` delays, fails or loses answers and keeps logs and an outbox, so
 * the journeys can check requests and messages as well as the page. The free-time answers decide
 * much of what is offered, so several journeys control when they arrive.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { bookings, findCase, nextFrame, SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, SANDBOX, test, type World } from '#journeys/harness.ts';
import { tabTo } from '#journeys/keys.ts';
import {
  choose,
  CREATE,
  drawer,
  FREE_DAY,
  FREE_TIMES,
  items,
  offers,
  openFreeDay,
  pickClient,
  pickService,
  press,
  pressSlot,
  save,
  select,
  times,
  UPDATE,
} from './booking.ts';
import { boxOf, button } from '#journeys/locators.ts';
import { BOOKING_STATUS } from '#src/core/wire.ts';

const box = (page: Page, service: string) => bookings(page).filter({ hasText: service });
const editor = (page: Page) => page.getByRole('region', { name: 'Edit service' });

/**
 * Leaves the drawer open with one service, no client and nothing saved. Hours may be fractions:
 * 15.5 is half past three.
 */
async function begin(page: Page, world: World, member: string, hour: number, service: string) {
  await openFreeDay(page, world);
  await pressSlot(page, member, hour);
  await pickService(page, service);
}

async function option(page: Page, name: string) {
  await press(page, 'Options');
  await page.getByRole('menuitem', { name }).click();
}

test('a free time, a client, a service: booked; a second service follows the first', async ({
  page,
  world,
}) => {
  await openFreeDay(page, world);
  // Read before the slot is pressed: the calendar alone must not load the catalog, which is asked
  // for when the drawer needs it.
  expect(await world.log('catalog_catalogItems')).toEqual([]);
  await pressSlot(page, 'Tomasz', 10.5);
  // 10.5 hours times 3600 is 37800 seconds.
  await expect(page).toHaveURL(/appt_startTime=37800/);
  await expect(drawer(page)).toContainText('10:30 AM with Tomasz Lis');
  await expect(offers(page).first()).toBeVisible();
  expect(await violations(page, '.root-container')).toEqual([]);
  await pickClient(page);
  await pickService(page, 'Cut and finish');
  await expect(items(page)).toContainText(/10:30\s–\s11:15\sAM with Tomasz Lis/);
  expect(await violations(page, '.root-container')).toEqual([]);
  await save(page);
  await expect(box(page, 'Cut and finish')).toHaveAccessibleName(/10:30.*11:15/);

  // From here on the drawer is filled from what was stored, not from what was typed.
  await page.reload();
  await box(page, 'Cut and finish').click();
  await expect(drawer(page)).toContainText('Hannah Weiss');
  // Her package pays for it.
  await expect(drawer(page)).toContainText(/Five cuts.*Total £0\.00/);
  // The cut runs from 10:30 to 11:15, so the added service must begin at 11:15 with the same team
  // member.
  await press(page, 'Add service');
  await pickService(page, 'Fringe trim');
  await expect(items(page).last()).toContainText(/11:15\s–.* with Tomasz Lis/);
  await press(page, 'Save');
  // An edit ends back in the appointment's own view. The return of its Options button is the sign
  // that the save is through.
  await expect(button(page, 'Options')).toBeVisible();
  await expect(drawer(page)).toContainText('Fringe trim');
  await expect(bookings(page)).toHaveCount(2);
});

test('with nobody named, a service goes to somebody who is free, and a lost answer holds nobody up', async ({
  page,
  world,
}) => {
  // The address gives 36000 seconds, which is 10:00, but no team member, so the app has to choose
  // one. The "with …" part of the row tells whom it chose.
  async function pickAtTen() {
    await page.goto(`/calendar/drawer/new-appointment?appt_startDate=${FREE_DAY}&appt_startTime=36000`);
    await expect(offers(page).first()).toBeVisible({ timeout: SALON_IS_BUILT });
    await pickService(page, 'Cut and finish');
    return /with \w+/.exec((await items(page).textContent())!)![0];
  }
  const first = await pickAtTen();
  await save(page);
  // The first booking now occupies that member at ten, so somebody else must be chosen.
  expect(await pickAtTen()).not.toBe(first);
  // Holds back the free times and doesn't release them. Without them the app can't know that the
  // first member is busy, so it names the same one as on the empty day instead of waiting.
  await world.hold({ operation: FREE_TIMES });
  expect(await pickAtTen()).toBe(first);
});

test('on a full day, a service goes to whoever is free soonest', async ({ page }) => {
  // 42300 seconds is 11:45 AM, the label of the button pressed below.
  await page.goto('/calendar/drawer/new-appointment?appt_startDate=2026-03-19&appt_startTime=42300');
  await expect(offers(page).first()).toBeVisible({ timeout: SALON_IS_BUILT });
  await pickService(page, 'Cut and finish');
  await expect(items(page)).toContainText('with Tomasz Lis');
  await press(page, '11:45 AM');
  await expect(drawer(page)).toContainText(/next available day\s*is Saturday, March 21/);
});

test('times that pass while the drawer is open are no longer offered', async ({ page }) => {
  await page.goto('/calendar/drawer/new-appointment?date=2026-03-19');
  await expect(offers(page).first()).toBeVisible({ timeout: SALON_IS_BUILT });
  await pickService(page, 'Fringe trim');
  await expect(times(page).first()).toHaveText(/^(11|12):.* [AP]M$/);
  // Moves only the page's clock, without a reload, so the open drawer itself has to drop the past
  // times. A first offer of 11:30 AM, for instance, must give way to one at 1:30 PM or later.
  await page.clock.fastForward('02:00:00');
  await expect(times(page).first()).toHaveText(/^[1-5]:.* PM$/);
});

test('processing time is free, and a taken time is hinted at', async ({ page, world }) => {
  await begin(page, world, 'Priya', 10, 'Roots and gloss');
  await save(page);
  // The second appointment is started at 3 PM with the same member, away from the first, so that
  // the list of times can be opened and compared with the booking at ten.
  await pressSlot(page, 'Priya', 15);
  await pickService(page, 'Fringe trim');
  await press(page, '3:00 PM');
  await expect(button(page, '10:45 AM')).toBeVisible();
  // `allTextContents` doesn't wait, so the 10:45 button has to be visible first. 10:45 and 11:00
  // lie in the pause of the first booking; 10:30, 11:15 and 12:15 do not and must be absent.
  const free = await times(page).allTextContents();
  expect(free).toContain('11:00 AM');
  for (const taken of ['10:30 AM', '11:15 AM', '12:15 PM']) expect(free).not.toContain(taken);
  // Opening the list must not cause another request: one answer has served so far.
  expect(await world.log(FREE_TIMES)).toHaveLength(1);
  expect(await violations(page, '.root-container')).toEqual([]);

  await press(page, '10:45 AM');
  await press(page, 'Fringe trim');
  // The editor accepts a start that the list doesn't offer. It hints at the clash but doesn't
  // forbid the choice, and neither does the day chosen next, since the save below succeeds.
  await choose(page, /Start time/, /^10:30 AM/);
  await expect(editor(page)).toContainText('Not available at 10:30 AM');
  expect(await violations(page, '.root-container')).toEqual([]);
  await press(page, 'Done');
  await press(page, /Apr 16/);
  await press(page, /April 18/);
  await expect(items(page)).toContainText('Not available on this day');
  await save(page);
  // The calendar follows the booking to its new day, otherwise the block checked next would be out
  // of view.
  await expect(page).toHaveURL(/date=2026-04-18/);
  await expect(box(page, 'Fringe trim')).toBeVisible();
});

test('length and price follow the team member', async ({ page, world }) => {
  await begin(page, world, 'Amara', 10, 'Keratin smoothing');
  await expect(items(page)).toContainText(/£140\.00.*10:00\s–\s11:30/);
  await press(page, 'Keratin smoothing');
  // Amara takes 90 minutes for £140 and Priya 75 for £165. Changing the member brings in the new
  // member's values, and these don't count as a custom duration.
  await choose(page, /Team member/, /Priya/);
  await expect(editor(page)).toContainText(/10:00\s–\s11:15.*£165\.00/);
  await expect(editor(page)).not.toContainText('Custom duration');
  await choose(page, /Team member/, /Tomasz.*Doesn’t provide this service/);
  await expect(editor(page)).toContainText('Tomasz Lis doesn’t provide this service');

  // Two hours from 10:00 gives 12:00. Set by hand, the length is marked as custom and must survive
  // the abandoned change of service below.
  await page.getByLabel('Duration').selectOption({ label: '2 hr' });
  await expect(editor(page)).toContainText('Custom duration');
  await press(page, 'Change service');
  await pickService(page, 'Fringe trim');
  await expect(page.getByText('Service customizations and add-on selections will be lost.')).toBeVisible();
  // Escape declines the warning, so nothing is lost yet. Back then returns to the editor with the
  // old service and its two hours.
  await page.keyboard.press('Escape');
  await press(page, 'Back');
  await expect(editor(page)).toContainText(/10:00\sAM\s–\s12:00.*Keratin smoothing/);
});

test('a bundle with an add-on, a room and a requested member is the same after another save', async ({
  page,
  world,
}) => {
  await begin(page, world, 'Priya', 14, 'Spa afternoon');
  await page.getByRole('checkbox', { name: 'Foot scrub' }).check();
  await press(page, 'Continue');
  await expect(items(page).first()).toContainText(/\s· .*room/i);
  await press(page, 'Body wrap');
  await page.getByRole('checkbox', { name: 'Requested by the client' }).check();
  await press(page, 'Done');
  await expect(drawer(page)).toContainText('Total £138.00');
  await save(page);

  await box(page, 'Body wrap').click();
  await expect(drawer(page)).toContainText(
    /Bundle: Spa afternoon.*\(requested\)\s· .*Foot scrub.*Total £138\.00/,
  );
  // The whole text of the drawer is kept for comparison. Opening a part of the bundle and saving
  // without a change must not alter add-on, room, request or total.
  const shown = await drawer(page).textContent();
  await press(page, 'Body wrap');
  await press(page, 'Done');
  await press(page, 'Save');
  await expect(button(page, 'Options')).toBeVisible();
  await expect(drawer(page)).toHaveText(shown!);

  // Having no room is a choice of its own. After the save it must still read "No resource" and not
  // be filled with a room again.
  await press(page, 'Body wrap');
  await choose(page, /Treatment rooms/, 'No resource');
  await press(page, 'Done');
  await press(page, 'Save');
  await expect(button(page, 'Options')).toBeVisible();
  await press(page, 'Body wrap');
  await expect(editor(page)).toContainText('No resource');
});

test('a series is booked, opens as it was set, and moves from its third visit on', async ({
  page,
  world,
}) => {
  await openFreeDay(page, world);
  await pressSlot(page, 'Tomasz', 10);
  await pickClient(page);
  await pickService(page, 'Cut and finish');
  await press(page, 'Repeat');
  await page.getByLabel('Frequency').selectOption('custom');
  await page.getByLabel('Every', { exact: true }).selectOption('2');
  await page.getByLabel('Ends').selectOption('5');
  await press(page, 'Apply');
  await save(page);

  // Visits are two weeks apart from April 16: April 30 is the second and May 14 the third. This
  // opens the series in its middle.
  await openFreeDay(page, world, '2026-05-14');
  await box(page, 'Cut and finish').click();
  await option(page, 'Set as repeating');
  await expect(page.getByLabel('Frequency')).toHaveValue('custom');
  await expect(page.getByLabel('Every', { exact: true })).toHaveValue('2');
  await expect(page.getByLabel('Ends')).toHaveValue('5');
  await press(page, 'Cancel');
  await press(page, 'Close');

  await option(page, 'Reschedule');
  await press(page, '3:00 PM');
  await press(page, 'Save');
  await expect(page.getByRole('checkbox', { name: /Notify Hannah Weiss/ })).toBeChecked();
  // Canceling the question must leave the visit at 10:00 while the drawer keeps the new time, so
  // that Save can be pressed again.
  await press(page, 'Cancel');
  await expect(box(page, 'Cut and finish')).toHaveAccessibleName(/10:00/);
  await press(page, 'Save');
  await page.getByRole('radio', { name: 'This and future appointments' }).check();
  await press(page, 'Update');
  await expect(button(page, 'Options')).toBeVisible();
  // Booking the series and moving its later part make one message each, however many visits they
  // touch.
  expect((await world.outbox()).map(({ subject }) => subject)).toEqual([
    'Your appointment is booked',
    'Your appointment has been moved',
  ]);
  expect(await world.log(UPDATE)).toHaveLength(3);
  await expect(box(page, 'Cut and finish')).toHaveAccessibleName(/3:00/);
});

test('when the wrong client is corrected, both hear of it; who gets a held time is told', async ({
  page,
  world,
}) => {
  // Whether `from` is given decides which button is pressed: an appointment with a client offers
  // "Change client", one without offers "Add client". It stops after pressing Save, because a
  // change of client raises a question first.
  const change = async (name: string, from?: string) => {
    await box(page, 'Cut and finish').click();
    await press(page, 'Add service');
    await pickService(page, 'Fringe trim');
    await press(page, from ? 'Change client' : /^Add client/);
    await pickClient(page, name);
    await press(page, 'Save');
  };
  const told = async () => (await world.outbox()).map(({ to, subject }) => [to, subject]);
  await begin(page, world, 'Tomasz', 10, 'Cut and finish');
  await save(page);
  await change('Hannah Weiss');
  await expect(button(page, 'Options')).toBeVisible();
  const first = [expect.stringContaining('hannah'), 'Your appointment is booked'];
  expect(await told()).toEqual([first]);
  await press(page, 'Close');

  // Hannah was told that she is booked, so she must now get a cancellation, while Ethan gets a
  // booking and not a notice of change. The outbox keeps growing, which is why `first` heads the
  // second list too.
  await change('Ethan Cole', 'Hannah Weiss');
  const both = page.getByRole('checkbox', { name: 'Notify Hannah Weiss and Ethan Cole about the change' });
  await expect(both).toBeChecked();
  await press(page, 'Update');
  await expect(button(page, 'Options')).toBeVisible();
  expect(await told()).toEqual([
    first,
    [expect.stringContaining('hannah'), 'Your appointment has been cancelled'],
    [expect.stringContaining('ethan'), 'Your appointment is booked'],
  ]);
});

test('before a series is saved, one question names the dates that aren’t free', async ({ page, world }) => {
  await openFreeDay(page, world);
  // He begins at noon.
  await pressSlot(page, 'Callum', 10);
  await pickClient(page);
  await pickService(page, 'Cut and beard');
  await press(page, 'Repeat');
  // Two weekly visits fall on April 16 and 23. Both are at 10, before Callum begins, so both dates
  // must appear in the one question.
  await page.getByLabel('Frequency').selectOption('weekly');
  await page.getByLabel('Ends').selectOption('2');
  await press(page, 'Apply');
  await press(page, 'Save');
  const question = page.getByRole('dialog', { name: '2 dates aren’t available' });
  await expect(question).toContainText(/Thu, Apr 16.*Thu, Apr 23\s*Callum Reid isn’t working/s);
  await press(page, 'Cancel');
  // Asking the question must not have booked anything yet, and going back from it sends no
  // message.
  expect(await world.outbox()).toEqual([]);
  await press(page, 'Save');
  await press(page, 'Save anyway');
  await expect(drawer(page)).toBeHidden();
});

test('a service keeps to its hours, and asks for a patch test', async ({ page, world }) => {
  await begin(page, world, 'Priya', 15.5, 'Full head colour');
  await expect(items(page)).toContainText('Service is unavailable at this time');
  await expect(items(page)).toContainText('Patch test required');
  await press(page, 'Full head colour');
  // Removing the last service leaves an appointment that can't be saved, so the button is disabled
  // and the drawer says why.
  await press(page, 'Remove');
  await expect(drawer(page)).toContainText('Add a service to save the appointment');
  await expect(button(page, 'Save')).toBeDisabled();
});

test('a client who has passed a patch test is not asked for another', async ({ page, world }) => {
  // Seeding returns the cases by name. The client's id goes straight into the address, so the
  // drawer opens with the client already chosen.
  const { cases } = (await world.control('seed')) as { cases: Record<string, { clientId: string }> };
  const { clientId } = cases['an allergy and a patch test']!;
  await page.goto(`/calendar/drawer/new-appointment?appt_customerId=${clientId}&appt_startTime=36000`);
  await expect(button(page, 'Change client')).toBeVisible({ timeout: SALON_IS_BUILT });
  await pickService(page, 'Full head colour');
  // Waits until the app has asked for the patch tests. Before that, the missing warning would
  // prove nothing.
  await expect.poll(() => world.log('GetCustomerPatchTestsForServiceCallouts')).toHaveLength(1);
  await expect(items(page)).not.toContainText('Patch test');
  // The service stays and only the client changes, so the warning has to follow the client.
  await press(page, 'Change client');
  await pickClient(page, 'Ethan Cole');
  await expect(items(page)).toContainText('Patch test required');
});

test('who may not see clients changes an appointment without asking for their patch tests', async ({
  page,
  world,
}) => {
  // The cookie has to be in place before the page first loads, because it decides as whom the app
  // starts.
  await page.context().addCookies([{ ...(await world.signIn('owner', '7')), url: SANDBOX }]);
  await page.goto('/calendar');
  await bookings(page).last().click({ timeout: SALON_IS_BUILT });
  await press(page, 'Add service');
  // The list of services must be on the page before the log is read; an empty log earlier would
  // only show that the app hadn't got that far.
  await expect(button(page, /^Full balayage/).first()).toBeVisible();
  expect(await world.log('GetCustomerPatchTestsForServiceCallouts')).toEqual([]);
});

test.describe('a stylist', () => {
  test.use({ person: 'stylist' });

  test('books in her own calendar only', async ({ page }) => {
    await page.goto(`/calendar/drawer/new-appointment?appt_startDate=${FREE_DAY}&appt_startTime=36000`);
    await expect(offers(page).first()).toBeVisible({ timeout: SALON_IS_BUILT });
    await pickClient(page, 'Hannah');
    await pickService(page, 'Keratin smoothing');
    await press(page, 'Keratin smoothing');
    await select(page, /Team member/).click();
    // An array given to `toHaveText` also fixes the number of options: one, herself.
    await expect(page.getByRole('listbox').getByRole('option')).toHaveText([/Amara Osei/]);
    await page.keyboard.press('Escape');
    await press(page, 'Done');
    await save(page);
    await expect(box(page, 'Keratin smoothing')).toBeVisible();
  });
});

test.describe('when things go wrong', () => {
  test('recent visits are their own client’s, and one press books the same', async ({ page, world }) => {
    const recent = page.locator('[data-qa="recent-appointment"]');
    await openFreeDay(page, world);
    await pressSlot(page, 'Tomasz', 10);
    await pickClient(page);
    await expect(recent.first()).toBeVisible();
    // The second client's recent visits fail to load. The first client's must disappear all the
    // same, or they would seem to belong to Ethan.
    await world.rule({ address: 'recently-booked', status: 500 });
    await press(page, 'Change client');
    await pickClient(page, 'Ethan Cole');
    // Waits for the second request, so that the empty list is judged after the change of client
    // and not before.
    await expect.poll(() => world.log('recently-booked')).toHaveLength(2);
    await expect(recent).toHaveCount(0);
    await press(page, 'Change client');
    await pickClient(page);
    const name = await recent.first().locator('[id$="-name"]').textContent();
    await recent.first().getByRole('button').click();
    // A visit's name may list several services separated by commas; the first of them must be the
    // first item.
    await expect(items(page).first()).toContainText(name!.split(', ')[0]!);
  });

  test('free times that come late for another team member are not shown', async ({ page, world }) => {
    await begin(page, world, 'Amara', 10, 'Keratin smoothing');
    await world.rule({ operation: FREE_TIMES, late: 1500 });
    // The wait starts before the press that sends the request and is awaited later. 5400 seconds
    // is Amara's 90 minutes, which tells her answer from that for Priya's 75.
    const late = page.waitForResponse(
      (answer) =>
        answer.request().postData()?.includes('"durationInSeconds":5400') === true &&
        answer.request().postData()!.includes(FREE_TIMES),
    );
    await press(page, '10:00 AM');
    await choose(page, /Team member/, /Priya/);
    await expect(times(page).last()).toHaveText('4:15 PM');
    // Only after Amara's late answer has arrived in full, and the page has had a frame to draw,
    // does the second check mean something: the last time must still be Priya's 4:15 PM.
    await (await late).finished();
    await nextFrame(page);
    await expect(times(page).last()).toHaveText('4:15 PM');
  });

  test('a failed or lost save keeps everything, and books once', async ({ page, world }) => {
    await begin(page, world, 'Tomasz', 10, 'Cut and finish');
    await page.getByRole('textbox', { name: 'Note' }).fill('Brings her dog');
    await press(page, 'Close');
    await press(page, 'Keep editing');

    await world.rule({ operation: CREATE, status: 500 });
    await press(page, 'Save');
    await expect(page.getByText('The appointment couldn’t be saved.')).toBeVisible();
    await expect(page.getByRole('textbox', { name: 'Note' })).toHaveValue('Brings her dog');
    // Here the booking is made but its answer doesn't arrive. The drawer can't tell this from a
    // failure, while the calendar already shows the block.
    await world.rule({ operation: CREATE, lost: true });
    await press(page, 'Save');
    await expect(bookings(page)).toHaveCount(1);
    // The drawer may close by itself or wait for another Save, so the block is repeated until it
    // is gone. The double click tries to send the booking twice; after the reload there must still
    // be one.
    await expect(async () => {
      if (await button(page, 'Save').isVisible()) await button(page, 'Save').dblclick({ timeout: 1000 });
      await expect(drawer(page)).toBeHidden({ timeout: 2000 });
    }).toPass();
    await page.reload();
    await expect(bookings(page)).toHaveCount(1);
  });

  test('a booking whose answer was lost is moved, not booked again', async ({ page, world }) => {
    await begin(page, world, 'Tomasz', 10, 'Cut and finish');
    await world.rule({ operation: CREATE, lost: true });
    await press(page, 'Save');
    await expect(page.getByText('The appointment couldn’t be saved.')).toBeVisible();
    // The time is changed and a service added after the lost answer, so the next save differs from
    // the one that was stored. It has to alter that booking.
    await press(page, '10:00 AM');
    await press(page, '11:00 AM');
    await press(page, 'Add service');
    await pickService(page, 'Fringe trim');
    await save(page);
    await page.reload();
    // Two blocks are one for each service. A third would mean that the cut was booked again at
    // eleven and also left at ten.
    await expect(bookings(page)).toHaveCount(2);
    await expect(box(page, 'Cut and finish')).toHaveAccessibleName(/11:00/);
  });

  test('free times that fail are asked for again', async ({ page, world }) => {
    // 3600.5 is not a whole number of seconds. The drawer must open regardless, and the bad value
    // is reported to monitoring, which is polled because the report may come later.
    await page.goto(`/calendar/drawer/new-appointment?appt_startDate=${FREE_DAY}&appt_startTime=3600.5`);
    await expect(offers(page).first()).toBeVisible({ timeout: SALON_IS_BUILT });
    await expect
      .poll(async () => JSON.stringify(await world.log('monitoring')))
      .toContain('invalid-appt-startTime');
    // Set once the drawer is ready, so that it meets the request that picking a service causes.
    // Retry then gets a proper answer.
    await world.rule({ operation: FREE_TIMES, status: 500 });
    await pickService(page, 'Cut and finish');
    await press(page, 'Retry');
    await press(page, '10:00 AM');
    await expect(items(page)).toContainText(/10:00\s–\s10:45\sAM with/);
    await press(page, 'Close');
    await press(page, 'Discard changes');
    await expect(drawer(page)).toBeHidden();
  });
});

test('what a colleague saves meanwhile is kept under what is being written', async ({
  page,
  world,
  openAs,
}) => {
  const found = await findCase(world, 'over midnight');
  const drawerOf = `/calendar/drawer/appointments/${found.bookingIds[0]}`;
  await page.goto(`${drawerOf}/edit`);
  const note = page.getByRole('textbox', { name: 'Note' });
  await expect(note).toBeVisible({ timeout: SALON_IS_BUILT });
  // Typed before the colleague saves, and left unsaved until the other note has come in.
  await note.fill('Oat milk');

  const colleague = await openAs('manager');
  await colleague.goto(`${drawerOf}/add-note`);
  await expect(colleague.getByLabel('Appointment note')).toBeVisible({ timeout: SALON_IS_BUILT });
  await colleague.getByLabel('Appointment note').fill('Allergic to latex');
  await press(colleague, 'Save');
  // The field being edited takes in the colleague's line above the draft without a reload. The
  // save that follows therefore contains both.
  await expect(note).toHaveValue('Allergic to latex\nOat milk');
  await press(page, 'Save');
  await expect(page.getByText('Appointment updated')).toBeVisible();
  await expect(drawer(page)).toContainText(/Allergic to latex\s+Oat milk/);
});

test('midnight is a time, and a slot pressed right after closing keeps its own', async ({ page, world }) => {
  await openFreeDay(page, world);
  // Keeps the calendar's own query and puts the drawer's path before it. The start is 0, which
  // JavaScript treats as false, so a plain truth test would take midnight for a missing time.
  await page.goto(
    `${page.url().replace('?', '/drawer/new-appointment?')}&appt_startDate=${FREE_DAY}&appt_startTime=0`,
  );
  await expect(drawer(page)).toContainText('12:00 AM');
  await press(page, 'Close');
  // Pressed straight after closing: the new drawer must start at 11:00 and not inherit midnight
  // from the previous address.
  await pressSlot(page, 'Tomasz', 11);
  await pickService(page, 'Cut and finish');
  await expect(items(page)).toContainText(/11:00\s–\s11:45/);

  await press(page, '11:00 AM');
  // Hides the drawer but keeps the unsaved appointment. The next slot gives the chosen service a
  // new time and member instead of starting afresh.
  await press(page, 'Pick from calendar');
  await expect(drawer(page)).toBeHidden();
  await pressSlot(page, 'Priya', 15);
  await expect(items(page)).toContainText(/PM with Priya/);
  await expect(button(page, 'Save')).toBeVisible();

  await press(page, 'Add service');
  await pickService(page, 'Fringe trim');
  // The cut starts at 11:55 PM and takes 45 minutes, until 12:40 AM; the trim follows at 12:45 AM
  // and ends at 1:00. That must count as the next morning, giving 1 hr, 5 min under April 16.
  for (const [service, start] of [
    ['Cut and finish', '11:55 PM'],
    ['Fringe trim', '12:45 AM'],
  ] as const) {
    await press(page, service);
    await choose(page, /Start time/, start);
    await press(page, 'Done');
  }
  await expect(drawer(page)).toContainText(/Thursday, April 16, 1 hr, 5 min/);
});

test('a salon without services leads from the booking to its menu', async ({ page, world }) => {
  // The empty answer is allowed nine times, so that repeated requests for the catalog don't bring
  // the services back.
  const nothing = { data: { catalogItems: { edges: [] } } };
  await world.rule({ operation: 'catalog_catalogItems', body: nothing, times: 9 });
  await page.goto('/calendar/drawer/new-appointment');
  await drawer(page).getByRole('link', { name: 'Manage services' }).click({ timeout: SALON_IS_BUILT });
  await expect(page.getByRole('heading', { level: 1, name: 'Service menu' })).toBeVisible();
});

test('a completed appointment that nobody has paid is not edited, but booked again', async ({
  page,
  world,
}) => {
  const { bookingIds } = await findCase(world, 'every status');
  // The case holds its bookings in the order of the BOOKING_STATUS values, so the position of
  // COMPLETED there is also the index of its booking.
  const bookingId = bookingIds[Object.values(BOOKING_STATUS).indexOf('COMPLETED')]!;
  // `hold` gives back a function that lets the answer go. Until it is called, the drawer shows
  // Checkout alone, and its width can be measured before "Pay now" joins it.
  const answerHowToPay = await world.hold({ operation: 'quickPayConfigForAppointment' });
  await page.goto(`/appointments/${bookingId}`);
  await expect(drawer(page)).toContainText('Completed', { timeout: SALON_IS_BUILT });
  await expect(drawer(page).getByRole('button', { name: /Add service/ })).toHaveCount(0);
  await expect(drawer(page).getByRole('button', { name: /total/i })).toBeVisible();
  const { width } = await boxOf(drawer(page).getByRole('button', { name: 'Checkout' }));
  await answerHowToPay();
  await expect(drawer(page).getByRole('button', { name: 'Pay now' })).toBeVisible();
  // The button keeps its width, so it doesn't shrink under the pointer.
  expect(await boxOf(drawer(page).getByRole('button', { name: 'Checkout' }))).toMatchObject({ width });
  // Taken after "Pay now" has appeared, because the finished drawer is what this text is compared
  // with at the end.
  const before = (await drawer(page).textContent())!;

  await page.goto(
    `/calendar/drawer/new-appointment?appt_rebookBookingId=${bookingId}&appt_startDate=${FREE_DAY}&appt_startTime=36000`,
  );
  const client = (await page.locator('[data-qa="customer-panel"] h2').textContent())!;
  // Skips the full match and keeps the first name of the team member. Client and member of the new
  // appointment are then looked for in the text of the old one.
  const [, member] = /with (\w+)/.exec((await items(page).first().textContent())!)!;
  expect(before).toContain(client);
  expect(before).toContain(`with ${member}`);
  await save(page);
  await expect(bookings(page).first()).toContainText(client);
  // Booking again must leave the completed appointment exactly as it was.
  await page.goto(`/appointments/${bookingId}`);
  await expect(drawer(page)).toHaveText(before);
});

test('a whole booking by keyboard', async ({ page, world }) => {
  await page.goto(`/calendar/drawer/new-appointment?appt_startDate=${FREE_DAY}`);
  await expect(page.getByRole('combobox', { name: /Search client/ })).toBeFocused({
    timeout: SALON_IS_BUILT,
  });
  await page.keyboard.type('Hannah Weiss');
  // Waits until typing has narrowed the list. Enter pressed earlier could fall on Walk-In instead
  // of Hannah.
  await expect(page.getByRole('option', { name: 'Walk-In' })).toBeHidden();
  await page.keyboard.press('Enter');
  await expect(page.getByLabel('Search by service name')).toBeFocused();
  await page.keyboard.type('cut and fin');
  // For the same reason a single offer must be left before Enter picks it.
  await expect(offers(page)).toHaveCount(1);
  await page.keyboard.press('Enter');
  await tabTo(button(page, '10:00 AM'), 'Enter');
  await tabTo(button(page, 'Save'), 'Enter');
  await expect(box(page, 'Cut and finish')).toContainText('Hannah Weiss');
  // The Enter that presses Save must send one booking, not two.
  expect(await world.log(CREATE)).toHaveLength(1);
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 360, height: 640 }, hasTouch: true });

  test('a long menu grows as it is scrolled, and Save stays in reach', async ({ page, world }) => {
    // The large catalog has to be in place before the page loads it.
    await world.seed({ salon: 'main', counts: { services: 500 } });
    await page.goto(`/calendar/drawer/new-appointment?appt_startDate=${FREE_DAY}&appt_startTime=36000`);
    await expect(offers(page)).toHaveCount(20, { timeout: SALON_IS_BUILT });
    await offers(page).last().scrollIntoViewIfNeeded();
    // Twenty services are drawn at first, and reaching the last adds twenty more. A search starts
    // again at twenty, even though more services match.
    await expect(offers(page)).toHaveCount(40);
    await page.getByLabel('Search by service name').fill('e');
    await expect(offers(page)).toHaveCount(20);

    await press(page, /Add client/);
    await pickClient(page);
    await pickService(page, 'Colour and cut');
    // A ratio of 1 asks for the whole button to be on the screen, not just an edge of it.
    await expect(button(page, 'Save')).toBeInViewport({ ratio: 1 });
    await press(page, 'Roots and gloss');
    await expect(button(page, 'Done')).toBeInViewport({ ratio: 1 });
    await press(page, 'Done');
    await save(page);
  });

  test('the calendar scrolls to what has just been booked', async ({ page }) => {
    // 68400 seconds is 7 PM, far down the day on a screen 640 pixels high.
    await page.goto(`/calendar/drawer/new-appointment?appt_startDate=${FREE_DAY}&appt_startTime=68400`);
    await expect(offers(page).first()).toBeVisible({ timeout: SALON_IS_BUILT });
    await pickService(page, 'Cut and finish');
    await save(page);
    const message = page.getByText('Appointment created');
    // Repeated because the calendar may still be scrolling. The lower edge of the block has to end
    // above the message, or the message would cover what was just booked.
    await expect(async () => {
      const booked = await boxOf(box(page, 'Cut and finish'));
      expect(booked.y + booked.height).toBeLessThan((await boxOf(message)).y);
    }).toPass();
    await expect(box(page, 'Cut and finish')).toBeInViewport({ ratio: 1 });
  });
});
