/*
 * Plays the tasks for which a time is chosen on the calendar, such as rescheduling, rebooking and
 * booking for a group, and then checks the keyboard focus and the tips on a phone. openTask opens
 * a task by its address and waits for the column heads and the task's bar. pointTo scrolls and
 * moves the mouse so that a selection stands under it, and a press of the mouse or Enter then
 * hands the time over. A finished task shows in the address, which goes back to the plain calendar
 * or on to the new appointment.
 */
import { devices, type Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { qa } from '#journeys/locators.ts';
import {
  booking,
  bookings,
  boxOf,
  drawer,
  findCase,
  heading,
  heads,
  HOUR,
  openCase,
  openDay,
  outcome,
  pointAt,
  SALON_IS_BUILT,
  scrollToHour,
  standsAt,
  update,
} from './grid.ts';

// The server asks its questions with a 422.

const bar = (page: Page) => page.locator('[data-qa="calendar-top-bar"]');
const selection = (page: Page) => page.locator('[data-qa="time-selection"]');
const said = (page: Page) => qa(page, 'said-assertive');
/**
 * The case most tasks here work with. Its first booking lasts 70 minutes, which gives the ends
 * expected below: 10:00 to 11:10, 7:05 to 8:15, 10:05 to 11:15.
 */
const ROOTS = 'processing time first and last';

/**
 * The location is taken from the case above, also when the task concerns another case's booking.
 * The date can be changed for tests that need a certain day.
 */
async function openTask(page: Page, world: World, task: string, date = '2026-03-20') {
  const { locationId } = await findCase(world, ROOTS);
  await page.goto(
    `/calendar/${task}?view=day&date=${date}&location_id=${locationId}&calendar_selected_resources=e-working`,
  );
  // Waits for heads and not for bookings, because a task may be opened on a day that has none.
  await expect(heads(page).first()).toBeVisible({ timeout: SALON_IS_BUILT });
  await expect(bar(page)).toBeVisible();
}

/** The selection is centred on the pointer: half a slot above it is its start. */
async function pointTo(page: Page, column: number, hour: number) {
  // Scrolling comes first, since pointAt measures positions on the screen that a later scroll
  // would make wrong.
  await scrollToHour(page, hour);
  const { x, y } = await pointAt(page, column, hour);
  // HOUR / 8 is 12 pixels, or 7.5 minutes: half a slot of 15 minutes. The 2 pixels more put the
  // start just past the wanted time and not on the edge between two steps. For 10:00 the pointer
  // is 974 pixels down the day, and the start 962, where 960 is 10:00 itself.
  await page.mouse.move(x, y + HOUR / 8 + 2);
}

test('a booking gets a new time a week later', async ({ page, world }) => {
  world.expectFailure('422 PATCH /api/bookings/:id');
  const [id = ''] = (await findCase(world, ROOTS)).bookingIds;
  await openTask(page, world, `reschedule/${id}`);
  await expect(bar(page)).toContainText('Roots and gloss');
  await pointTo(page, 1, 10);
  // The pattern covers the whole text, so the overlap has to be told along with the time.
  await expect(selection(page)).toHaveText(/^10:00 – 11:10Overlaps \d appointments$/);
  // 70 minutes at 96 pixels an hour make 112 pixels.
  expect((await boxOf(selection(page))).height).toBeCloseTo((70 / 60) * HOUR, 0);

  // Seven single days lead from March 20 to March 27, with the task still going on.
  for (let day = 0; day < 7; day++) await page.getByRole('button', { name: 'Next', exact: true }).click();
  await expect(heading(page)).toHaveText('Friday, March 27');
  // The new day's bookings have to be there before the pointer moves: the exact text expected next
  // has no word of an overlap, which says nothing on a day still loading.
  await expect(bookings(page).first()).toBeAttached();
  // 19:05 lies between two slots of 15 minutes, so the selection must move in finer steps than the
  // grid.
  await pointTo(page, 1, 19 + 5 / 60);
  await expect(selection(page)).toHaveText('7:05 – 8:15');
  await page.mouse.down();
  await page.mouse.up();
  // Answers the question that the server asked after the press, and the booking is then moved.
  await update(page);
  await standsAt(page, id, '7:05 – 8:15', 'Tomasz Lis');
  await expect(bar(page)).toHaveCount(0);
  await expect(page).toHaveURL(/\/calendar\?.*date=2026-03-27/);
});

test('on a day without bookings the keyboard reaches heads and times, and picks one', async ({
  page,
  world,
}) => {
  world.expectFailure('422 PATCH /api/bookings/:id');
  const [id = ''] = (await findCase(world, ROOTS)).bookingIds;
  // September 4 has no bookings, so the keyboard meets nothing but heads and free times.
  await openTask(page, world, `reschedule/${id}`, '2026-09-04');
  await expect(bar(page)).toContainText('Roots and gloss');
  // From the last button of the header, one Tab has to lead into the grid.
  await page.locator('header button').last().focus();
  await page.keyboard.press('Tab');
  await expect(said(page)).toHaveText('9:00, Friday, September 4, Priya Nair. Free');
  await page.keyboard.press('Home');
  await expect(heads(page).first()).toBeFocused();
  // From the first head the keys go one column to the right and then down the day. They end at
  // 10:05, 65 minutes after the 9:00 that Tab had reached, and in the second column, which is that
  // of Tomasz Lis.
  for (const key of ['ArrowRight', 'ArrowDown', 'PageDown', 'ArrowDown']) await page.keyboard.press(key);
  await expect(said(page)).toContainText('10:05, Friday, September 4, Tomasz Lis');
  await page.keyboard.press('Enter');
  await update(page);
  await standsAt(page, id, '10:05 – 11:15', 'Tomasz Lis');
});

test('Escape ends a task, and one for a booking that is gone says so', async ({ page, world }) => {
  world.expectFailure('404 GET /api/bookings/:id');
  const [id = ''] = (await findCase(world, ROOTS)).bookingIds;
  await openTask(page, world, `rebook/${id}`);
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL(/\/calendar\?.*date=2026-03-20/);
  await expect(bar(page)).toHaveCount(0);
  // No booking has this id, so the 404 announced above is the answer, and the task is left for the
  // plain calendar.
  await page.goto('/calendar/reschedule/1');
  await outcome(page, 'The appointment couldn’t be loaded. Please try again.');
  await expect(page).toHaveURL(/\/calendar\?/);
});

// The second entry is the parameter in which the id must arrive. The last task has no booking or
// group to pass on, so it is opened without an id and nothing more is expected of it.
for (const [task, param] of [
  ['rebook', 'appt_rebookBookingId'],
  ['new-appointment-for-group', 'appt_groupId'],
  ['pick-from-calendar'],
] as const) {
  test(`${task} gives day, time and column to the new appointment`, async ({ page, world }) => {
    const [id = ''] = (await findCase(world, ROOTS)).bookingIds;
    await openTask(page, world, param ? `${task}/${id}` : task);
    await pointTo(page, 1, 19);
    // Listening starts before the press, so the navigation can't be missed. The promise settles
    // once, with the first address that carries the choice; later navigations don't change it.
    const address = new Promise<URL>((resolve) =>
      page.on('framenavigated', (frame) => frame.url().includes('appt_') && resolve(new URL(frame.url()))),
    );
    await page.mouse.down();
    await page.mouse.up();
    // Times are passed as seconds since midnight: 19 * 3600 is 68400 for 19:00. Further parameters
    // are allowed, and spreading an undefined param adds nothing.
    expect(Object.fromEntries((await address).searchParams)).toMatchObject({
      appt_startDate: '2026-03-20',
      appt_startTime: String(19 * 3600),
      appt_employeeId: expect.any(String),
      ...(param && { [param]: id }),
    });
  });
}

test('appointments of another group have no part in a group action', async ({ page, world }) => {
  const [member = ''] = (await findCase(world, 'a group of three')).bookingIds;
  const [walkIn = ''] = (await findCase(world, 'a walk-in')).bookingIds;
  await openTask(page, world, 'add-to-appointment-group/7', '2026-03-19');
  // The member of the other group lets the pointer through, while the walk-in keeps its full
  // opacity and can be pressed. That press must not open a drawer, as it would outside a task.
  await expect(booking(page, member)).toHaveCSS('pointer-events', 'none');
  await expect(booking(page, walkIn)).toHaveCSS('opacity', '1');
  await booking(page, walkIn).click();
  await expect(drawer(page)).toHaveCount(0);
  await expect(bar(page)).toBeVisible();
});

test('the focus never drops to the page', async ({ page, world }) => {
  const { id } = await openCase(page, world, 'three services over two people', 11);
  // Follows the focus, because it is looked up again at each use. If the focus fell back to the
  // page, nothing would match and the expectations below would fail.
  const focused = page.locator(':focus');
  await booking(page, id).focus();
  for (const key of ['PageDown', 'End', 'Home', 'Space']) {
    await page.keyboard.press(key);
    await expect(focused).toHaveAttribute('id', /^calendar-event-booking-/);
    await expect(focused).toBeInViewport();
  }
  await page.keyboard.press('Escape');
  const team = page.getByRole('button', { name: 'Marylebone' });
  await team.press('Enter');
  // Looks for the focused element within the menu, so a menu that opens without taking the focus
  // doesn't pass.
  await expect(page.getByRole('menu').locator(focused)).toBeVisible();
  await page.keyboard.press('Tab');
  await expect(team).toBeFocused();

  const day = await findCase(world, 'a walk-in');
  await openDay(page, day);
  // openDay would wait for a booking, and September 4 has none, so only the date in the address is
  // exchanged.
  await page.goto(page.url().replace(day.date, '2026-09-04'));
  await expect(heads(page).first()).toBeVisible();
  await page.locator('header button').last().focus();
  await page.keyboard.press('Tab');
  // The focus is on a time, or on a column head where nothing can be booked.
  await page.keyboard.press('Home');
  await expect(heads(page).first()).toBeFocused();
});

test.describe('on a phone', () => {
  const { userAgent } = devices['Pixel 7'];
  test.use({
    person: 'self-employed',
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    contextOptions: { userAgent },
  });

  test('three tips are shown once', async ({ page, world }) => {
    await page.goto('/calendar');
    const tips = page.getByRole('dialog', { name: /^Tip/ });
    await expect(tips).toBeVisible({ timeout: SALON_IS_BUILT });
    expect(await violations(page)).toEqual([]);
    // One press for each of the three tips, the last of which has a button of another name.
    for (const name of ['Next', 'Next', 'Got it']) await tips.getByRole('button', { name }).click();
    // The server must have heard that the tips were read before the page is loaded again, or the
    // reload could overtake the message and bring them back.
    await expect.poll(async () => (await world.log('calendar-tips/read')).length).toBeGreaterThan(0);
    await page.reload();
    await bookings(page).first().click();
    // The drawer opens first, so the tips are counted on a page that is already in use.
    await expect(page).toHaveURL(/drawer/);
    await expect(tips).toHaveCount(0);
  });
});
