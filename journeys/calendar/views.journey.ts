/*
 * Looks at the calendar as its users do: the week and month overviews, slot lengths, quick
 * actions, filters, summaries, failures, and narrow or German windows. openView opens an overview
 * without a date and so shows the salon's present day, Thursday, March 19, 2026, on which most
 * expected headings rest. openDay and openCase go to the day of a special case instead. Failures
 * are set up as rules or routes before the page asks, and are taken away again where the calendar
 * has to recover.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { amountField, continueToPayment, payNow } from '#journeys/checkout/counter.ts';
import { expect, SANDBOX, test } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';
import {
  booking,
  bookings,
  boxOf,
  drawer,
  findCase,
  heading,
  heads,
  openCase,
  openDay,
  SALON_IS_BUILT,
  waitForDay,
} from './grid.ts';

/**
 * Without a date in the address, the view opens on the present day. The booking only has to be in
 * the document, which is less than openDay asks for.
 */
async function openView(page: Page, view: string, columns = 'e-working') {
  await page.goto(`/calendar?view=${view}&calendar_selected_resources=${columns}`);
  await expect(bookings(page).first()).toBeAttached({ timeout: SALON_IS_BUILT });
}

/**
 * In the week there is a cell for each person and day, in the month one for each day.
 */
const cells = (page: Page) => page.locator('.overview-cell');
const dayCell = (page: Page, date: string) => page.locator(`.overview-cell[data-date="${date}"]`);
/**
 * A shorter beginning than that of bookings(), so it also takes in other entries of the calendar
 * whose ids start this way.
 */
const lines = '[id^="calendar-event-"]';
const viewButton = (page: Page) => page.locator('[data-qa="calendar-view-button"]');

test.describe('in a low window', () => {
  // The height decides how many lines fit into a cell, so the cell heights and line counts below
  // belong to this window.
  test.use({ viewport: { width: 1440, height: 480 } });

  test('the week of two people lists what fits, and a day is opened and left again', async ({
    page,
    world,
  }) => {
    // The case is used for its people: its first two employees become the columns.
    const { employeeIds } = await findCase(world, 'a shared blocked time');
    await openView(page, 'week', `e-${employeeIds[0]},e-${employeeIds[1]}`);
    await expect(heading(page)).toHaveText('March 16 – 22');
    // Two people times seven days.
    await expect(cells(page)).toHaveCount(14);
    const monday = cells(page).first();
    expect((await boxOf(monday)).height).toBe(160);
    // Four lines and the "3 more" pressed below make seven entries for this person's Monday.
    await expect(monday.locator(lines)).toHaveCount(4);
    expect(await violations(page)).toEqual([]);

    await monday.getByRole('button', { name: '3 more' }).click();
    await expect(heading(page)).toHaveText('Monday, March 16');
    // The day opened from one person's cell still shows both people, since the selected columns
    // are kept.
    await expect(heads(page)).toHaveCount(2);
    await page.getByRole('button', { name: 'Back to the overview' }).click();
    await expect(heading(page)).toHaveText('March 16 – 22');

    // Read before the press, to be compared with the drawer that the press opens.
    const client = await monday.locator('a b').first().textContent();
    await monday.getByRole('link').first().click();
    await expect(drawer(page)).toContainText(client!);
  });

  test("the month has 42 days, and the count of the rest is the whole day's", async ({ page }) => {
    await openView(page, 'month');
    // Six full weeks of seven days, so the edges belong to the neighbouring months.
    await expect(cells(page)).toHaveCount(42);
    const today = dayCell(page, '2026-03-19');
    expect((await boxOf(today)).height).toBe(100);
    await expect(today.locator(lines)).toHaveCount(2);
    // parseInt reads the digits at the start and stops at the words. A number above 50 can't come
    // from the two lines shown, so the count must be that of the whole day.
    expect(parseInt((await today.getByText(/more$/).textContent())!)).toBeGreaterThan(50);
    expect(await violations(page)).toEqual([]);

    await page.getByRole('button', { name: 'Next' }).click();
    await expect(heading(page)).toHaveText('April 2026');
    // Pressed near its corner: by default the press would go to the middle, where something else
    // may lie on top of it.
    await page
      .getByRole('button', { name: 'Thursday, April 2', exact: true })
      .click({ position: { x: 8, y: 8 } });
    await expect(heading(page)).toHaveText('Thursday, April 2');
    await page.getByRole('button', { name: 'Back to the month' }).click();
    // The way back leads to the month that was left, not to the present one.
    await expect(heading(page)).toHaveText('April 2026');
  });
});

test('longer slots keep the hour at the top, also after a reload', async ({ page, world }) => {
  await openDay(page, await findCase(world, 'a walk-in'));
  const grid = page.locator('.timeline-view');
  // With longer slots the day is only 1152 pixels high. In a window of 700 it can still be
  // scrolled by 384, which a much higher window would not allow.
  await page.setViewportSize({ width: 1440, height: 700 });
  // At 96 pixels an hour, this puts 8:00 at the top.
  await grid.evaluate((element) => element.scrollTo({ top: 8 * 96 }));
  await viewButton(page).click();
  await page.getByLabel('Slot length').selectOption('30');
  // Slots of 30 minutes halve the hour to 48 pixels, so 8:00 moves from 768 to 384. Left at 768,
  // the grid would show 16:00.
  await expect.poll(() => grid.evaluate(({ scrollTop }) => scrollTop)).toBe(8 * 48);
  await page.reload();
  // 24 hours of 48 pixels show that the choice of slots has been kept. The position is not checked
  // again here.
  await expect.poll(async () => (await boxOf(page.locator('.timeline-days'))).height).toBe(24 * 48);
});

test('"Add" and the quick actions lead to what other areas offer', async ({ page, world }) => {
  const { employeeIds } = await findCase(world, 'a shared blocked time');
  await openView(page, 'week', `e-${employeeIds[0]},e-${employeeIds[1]}`);
  // The cell of one person on one day, by its accessible name. It is used in three situations
  // below, which give the same press different results.
  const dayOff = page.getByRole('button', { name: 'Priya Nair, Sat, Mar 21' });
  await dayOff.click();
  await expect(page.getByRole('menuitem', { name: 'View day' })).toBeFocused();
  await page.keyboard.press('Escape');
  // The focus has to return to the cell from which the menu was opened, or the keyboard would lose
  // its place.
  await expect(dayOff).toBeFocused();
  await dayOff.click();
  await page.getByRole('menuitem', { name: 'Add appointment' }).click();
  await expect(page).toHaveURL(
    new RegExp(`new-appointment.*appt_startDate=2026-03-21.*appt_employeeId=${employeeIds[0]}`),
  );

  await openView(page, 'week');
  // replace changes only the first match, which is the path; the view and the columns in the query
  // stay as they are.
  await page.goto(page.url().replace('/calendar', '/calendar/pick-from-calendar'));
  await expect(page.getByText('Select a time on the calendar')).toBeVisible();
  // While a time is being picked, the press leads straight to the day, without the menu of quick
  // actions.
  await dayOff.click();
  await expect(heading(page)).toHaveText('Saturday, March 21');

  await openView(page, 'week');
  await viewButton(page).click();
  // With the quick actions turned off, the same press opens the day, also outside a task.
  await page.getByRole('switch', { name: 'Quick actions' }).uncheck();
  await page.keyboard.press('Escape');
  await dayOff.click();
  await expect(heading(page)).toHaveText('Saturday, March 21');
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  await page.getByRole('menuitem', { name: 'Sale' }).click();
  await expect(page).toHaveURL(/calendar\/drawer\/new-sale/);
});

test('"Add" in a later month proposes the first free time of its first day', async ({ page, world }) => {
  const { employeeIds } = await findCase(world, 'a shared blocked time');
  await openView(page, 'month', `e-${employeeIds[0]},e-${employeeIds[1]}`);
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(heading(page)).toHaveText('April 2026');
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  await page.getByRole('menuitem', { name: 'Appointment', exact: true }).click();
  // 32400 seconds are 9 hours, so the proposal is 9:00 on April 1 and not the present day or hour.
  await expect(page).toHaveURL(/new-appointment.*appt_startDate=2026-04-01&appt_startTime=32400/);
});

test('a client arrives and is checked out with two presses each', async ({ page, world }) => {
  const { id } = await openCase(page, world, 'a walk-in', 14);
  // Opens the menu of the box and returns the entry without pressing it. The caller can press it,
  // or leave the menu open and look at the other entries.
  const offer = async (name: string) => {
    await booking(page, id).click({ button: 'right' });
    return page.getByRole('menuitem', { name, exact: true });
  };
  await (await offer('Arrived')).click();
  await expect(booking(page, id)).toHaveAccessibleName(/Arrived/);
  await expect(await offer('Started')).toBeVisible();
  // The menu opened for "Started" is still there. A status that the visit already has is no longer
  // offered, and "Checkout" is pressed in the same menu.
  await expect(page.getByRole('menuitem', { name: 'Arrived' })).toHaveCount(0);
  await page.getByRole('menuitem', { name: 'Checkout' }).click();
  await expect(drawer(page)).toContainText('Classic cut');
  await expect(drawer(page).getByRole('button', { name: 'Continue' })).toBeVisible();
});

test('a box offers to be rescheduled, and the month picker finds the day', async ({ page, world }) => {
  const { id } = await openCase(page, world, 'a walk-in', 14);
  await booking(page, id).click({ button: 'right' });
  await page.getByRole('menuitem', { name: 'Reschedule' }).click();
  await expect(page.getByText('Select a new time for the appointment')).toBeVisible();
  // The outline marks the box that is about to be moved among the others.
  await expect(booking(page, id)).toHaveCSS('outline-width', '2px');
  // The heading holds the button for the month picker, which must work while the task is going on.
  await heading(page).getByRole('button').click();
  await page.getByRole('button', { name: /March 27, 2026/ }).click();
  await expect(heading(page)).toHaveText('Friday, March 27');
});

test.describe('filters', () => {
  // Within these tests the name stands for the filter button and hides the imported button, which
  // takes a name.
  const button = (page: Page) => page.getByRole('button', { name: 'Visibility Filters' });

  test('fade the other boxes, are counted in the month and outlast a reload', async ({ page, world }) => {
    await openDay(page, await findCase(world, 'a walk-in'));
    await button(page).click();
    await page.getByRole('checkbox', { name: 'Tomasz Lis' }).check();
    await expect(page.getByRole('checkbox', { name: 'New clients' })).toBeAttached();
    await page.keyboard.press('Escape');
    // Leaving with a changed choice is asked about first. "Go back" keeps both the drawer and the
    // choice, which the preset saved next depends on.
    await expect(page.getByText('All changes will be lost.')).toBeVisible();
    await page.getByRole('button', { name: 'Go back' }).click();

    await page.getByRole('button', { name: 'Save as preset' }).click();
    await page.getByRole('textbox', { name: 'Name' }).fill('Only Tomasz');
    await page.keyboard.press('Enter');
    // A preset just saved is also the one selected.
    await expect(page.getByRole('radio', { name: 'Only Tomasz' })).toBeChecked();
    await page.getByRole('button', { name: 'Apply' }).click();
    await expect(drawer(page)).toHaveCount(0);
    await page.reload();
    // The reload shows that the applied filter is stored and not just held by the page.
    await expect(button(page)).toHaveAttribute('aria-pressed', 'true');
    // The class marks the boxes that the filter leaves out; those of the chosen person must not
    // have it.
    await expect(page.getByRole('link', { name: /with Priya Nair/ }).first()).toHaveClass(/--filtered/);
    await expect(page.getByRole('link', { name: /with Tomasz Lis/ }).first()).not.toHaveClass(/--filtered/);
    expect(await violations(page)).toEqual([]);

    await openView(page, 'month');
    // The month doesn't fade what is left out: it counts it as hidden, and the lines that remain
    // look as usual.
    await expect(dayCell(page, '2026-03-19')).toContainText(/\d+ hidden/);
    await expect(dayCell(page, '2026-03-19').locator(lines).first()).not.toHaveClass(/--filtered/);
    await button(page).click();
    await page.getByRole('button', { name: 'Delete preset' }).click();
    // With its only preset deleted, the drawer has no radio button left. The filter itself is
    // cleared separately below.
    await expect(page.getByRole('radio')).toHaveCount(0);
    await page.getByRole('button', { name: 'Clear filters' }).click();
    await page.getByRole('button', { name: 'Apply' }).click();
    await expect(dayCell(page, '2026-03-19')).not.toContainText('hidden');
  });

  test.describe('whose presets fail', () => {
    test('still work, and a changed drawer can be left', async ({ page, world }) => {
      // The rule holds for up to 100 requests, so asking again doesn't help the page out of the
      // failure.
      await world.rule({ operation: 'calendarFilterPresets', status: 500, times: 100 });
      await openDay(page, await findCase(world, 'a walk-in'));
      await button(page).click();
      await expect(
        page.getByText('There was an error while fetching calendar filter presets').first(),
      ).toBeVisible();
      await page.getByRole('checkbox', { name: 'New clients' }).check();
      await page.getByRole('button', { name: 'Apply' }).click();
      await expect(drawer(page)).toHaveCount(0);
      // Both kinds are looked for, as a filter that faded everything or nothing would pass only
      // one of the two checks.
      await expect(page.locator('a.--filtered').first()).toBeAttached();
      await expect(page.locator('a.calendar-event:not(.--filtered)').first()).toBeAttached();

      await button(page).click();
      await page.getByRole('button', { name: 'Clear filters' }).click();
      await page.keyboard.press('Escape');
      await page.getByRole('button', { name: 'Exit' }).click();
      await expect(drawer(page)).toHaveCount(0);
      // Clearing was not applied but abandoned with "Exit", so the earlier filter must still be in
      // force.
      await expect(button(page)).toHaveAttribute('aria-pressed', 'true');
    });
  });
});

test('the summary tells of several services, a series and a group', async ({ page, world }) => {
  for (const [name, line] of [
    ['three services over two people', '3 services'],
    ['a weekly series', 'Repeats every week'],
    ['a group of three', 'Group appointment'],
  ] as const) {
    // The ids are joined with commas into one selector that matches any booking of the visit, and
    // first() takes the one that comes first in the document.
    const found = await findCase(world, name);
    await openDay(page, found);
    await page
      .locator(found.bookingIds.map((id) => `#calendar-event-booking-${id}`).join())
      .first()
      .hover();
    await expect(page.locator('[data-qa="event-popover"]')).toContainText(line);
  }
});

test('a visit tells whether it has been paid, and a saved draft says that it waits', async ({
  page,
  world,
}) => {
  const paid = await findCase(world, 'the clocks change on 2026-03-29');
  const draft = await findCase(world, 'a deposit');
  // The clock is set once, before either visit is opened, and then serves both sales.
  await waitForDay(page, world, paid.date);
  // Goes from the page of an appointment to the choice of payment. The long wait is for the first
  // call, which may still find the salon being built.
  const goToCounter = async ({ bookingIds }: typeof paid) => {
    await page.goto(`/appointments/${bookingIds[0]}`);
    await button(page, 'Checkout').click({ timeout: SALON_IS_BUILT });
    await continueToPayment(page);
  };
  await goToCounter(paid);
  await button(page, 'Cash').click();
  // Enter takes the amount as it stands in the field; nothing is typed.
  await amountField(page).press('Enter');
  await payNow(page);
  await goToCounter(draft);
  await button(page, 'Save as unpaid').click();
  await button(page, 'Continue').click();
  await expect(page.getByRole('heading', { name: 'Draft sale' })).toBeVisible();

  // The state has to be told twice: in the description for assistive technology and in the summary
  // that appears on hover.
  for (const [visit, words] of [
    [paid, 'Fully paid'],
    [draft, 'Draft sale'],
  ] as const) {
    await openDay(page, visit);
    const box = booking(page, visit.bookingIds[0]!);
    await expect(box).toHaveAttribute('aria-description', new RegExp(words));
    await box.hover();
    await expect(page.locator('[data-qa="event-popover"]')).toContainText(words);
  }
});

test('quick actions close on a press outside, and not on one inside', async ({ page }) => {
  await page.goto('/dev/gallery/quick-actions');
  const slot = page.getByRole('button', { name: 'A free slot' });
  await slot.click();
  // If the menu closed on a press inside before the choice was taken, the text expected next would
  // not appear.
  await page.getByRole('menuitem', { name: 'Add blocked time' }).click();
  await expect(page.getByText('Chosen: Add blocked time')).toBeVisible();
  await slot.click();
  await expect(page.getByRole('menu')).toBeVisible();
  // A point of the window, away from the slot and its menu. The menu was seen open just before, so
  // its absence is the result of this press.
  await page.mouse.click(1000, 600);
  await expect(page.getByRole('menu')).toHaveCount(0);
});

test.describe('when a part of the day fails', () => {
  const notice = (page: Page) => page.getByText(/^The calendar may be out of date/);

  test('missing closed days and a failed reload are said, until another try succeeds', async ({
    page,
    world,
  }) => {
    const walkIn = await findCase(world, 'a walk-in');
    // The failing rules are removed before the press, or the new try would fail as well. The press
    // goes through evaluateAll because that accepts an empty list, where an ordinary click would
    // wait for a button that may not come back.
    async function tryAgain() {
      await expect(notice(page)).toBeVisible();
      await world.control('rules', undefined, 'DELETE');
      // The button may be gone already: a live connection that opens now retries automatically.
      await page
        .getByRole('button', { name: 'Try again' })
        .evaluateAll((buttons: HTMLElement[]) => buttons[0]?.click());
      await expect(notice(page)).toHaveCount(0);
    }
    await world.rule({ address: 'closed-dates', status: 500, times: 100 });
    // openDay waits for bookings, so it also shows that they are drawn without the closed days.
    await openDay(page, walkIn);
    await tryAgain();

    await world.rule({ operation: 'calendarBookings', status: 500, times: 100 });
    const [id] = walkIn.bookingIds;
    // The change is sent to the server past the calendar's own interface, so the calendar has to
    // load its bookings again to learn of it, and the rule above makes that fail.
    await page.request.patch(`${SANDBOX}/api/bookings/${id}`, {
      headers: { 'X-Requested-With': 'XMLHttpRequest' },
      data: {
        data: { type: 'bookings', id, attributes: { start: `${walkIn.date}T15:00`, isConfirmed: true } },
      },
    });
    await tryAgain();
    // The new start can only come from a successful reload; the old bookings, still on the screen,
    // would not satisfy this.
    await expect(booking(page, id!)).toHaveAccessibleName(/3:00 – /);
  });

  test('behind the checkout "Retry" is not offered, and the day comes by itself', async ({ page, world }) => {
    await world.rule({ operation: 'calendarBookings', status: 500, times: 100 });
    await page.goto('/calendar/drawer/new-sale');
    await expect(page.getByText('Your cart is empty')).toBeVisible({ timeout: SALON_IS_BUILT });
    await expect(page.getByText('Unable to load data')).toBeVisible();
    await expect(page.getByText('Retry')).toBeHidden();
    // First the failure ends, then the time runs on. In the other order the timed new try would
    // meet the rule again.
    await world.control('rules', undefined, 'DELETE');
    // Moves the page's clock ahead by 20 seconds, so waiting timers fire without the test waiting
    // or pressing anything.
    await page.clock.fastForward(20_000);
    await expect(bookings(page).first()).toBeVisible();
  });

  test("bookings don't wait for settings that never come", async ({ page, world }) => {
    // A route that is neither continued nor answered stays open. The settings therefore don't fail
    // but remain pending, and that openDay still finds bookings is the whole check.
    await page.route(/graphql/, (route) =>
      route.request().postData()?.includes('CalendarProviderSettings') ? undefined : route.continue(),
    );
    await openDay(page, await findCase(world, 'a walk-in'));
  });
});

test.describe('on a narrow phone', () => {
  test.use({ viewport: { width: 360, height: 740 }, hasTouch: true, isMobile: true });

  test('the week opens on today, and "Add" is a sheet', async ({ page, world }) => {
    const { employeeIds } = await findCase(world, 'a shared blocked time');
    await openView(page, 'week', `e-${employeeIds[0]}`);
    // At least nine tenths of today's head must be in view, so a column cut off at the edge
    // doesn't count.
    await expect(page.locator('.timeline-head.--today')).toBeInViewport({ ratio: 0.9 });
    // Scrolls away from today, so that choosing "Today" has to bring it back although the date
    // itself doesn't change.
    await page.locator('.timeline-view').evaluate((grid) => grid.scrollTo({ left: 0 }));
    await heading(page).getByRole('button').click();
    await page.getByRole('button', { name: 'Today', exact: true }).click();
    await expect(page.locator('.timeline-head.--today')).toBeInViewport({ ratio: 0.9 });

    await page.getByRole('button', { name: 'Back to today' }).click();
    await expect(heading(page)).toHaveText('Thu, Mar 19');
    // Here "Add" is a link that opens a sheet, where the wide window has a button with a menu.
    await page.getByRole('link', { name: 'Add', exact: true }).click();
    await page.locator('[data-qa="add-appointment"]').click();
    // 42300 seconds are 11 hours and 45 minutes, so 11:45 on the present day is proposed.
    await expect(page).toHaveURL(
      /calendar\/drawer\/new-appointment.*appt_startDate=2026-03-19&appt_startTime=42300/,
    );
  });
});

test("the German week's toolbar keeps to one line", async ({ page }) => {
  // The week of March 31 runs into April, so the heading has to name two months, which takes more
  // room.
  await page.goto('/calendar?lang=de-DE&view=week&date=2026-03-31&calendar_selected_resources=e-working');
  await expect(heading(page)).toContainText('Apr', { timeout: SALON_IS_BUILT });
  for (const width of [360, 768, 1024]) {
    await page.setViewportSize({ width, height: 800 });
    // A second line would make the header higher than 64 pixels. The height is polled because the
    // layout follows the new width with a delay.
    await expect.poll(async () => (await boxOf(page.locator('header:has(h1)'))).height).toBe(64);
  }
});
