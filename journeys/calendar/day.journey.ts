/*
 * Checks the day view of the calendar: where bookings and columns stand, which day is shown, and
 * how the view follows the clock, colleagues, fingers and keys. Most tests take a labelled case
 * from the seed with findCase, open its day with openDay and then measure boxes or read headings.
 * Rules, delayed answers and a held socket let a test decide when the server's data arrives, so
 * the order of these steps matters: whatever intercepts a request is set up before the page that
 * sends it is opened.
 */
import { chooseStatus } from '#journeys/appointments/acting.ts';
import { expect, SANDBOX, test } from '#journeys/harness.ts';
import {
  booking,
  bookings,
  boxOf,
  drawer,
  findCase,
  heading,
  heads,
  nextFrame,
  openDay,
  SALON_IS_BUILT,
} from './grid.ts';
import { fingerOf } from '#journeys/finger.ts';

test('bookings at the same time stand side by side', async ({ page, world }) => {
  const overlap = await findCase(world, 'three that overlap');
  await openDay(page, overlap);
  // The case gives its bookings in a known order: two that start together and a third that starts
  // later while they still run.
  const [first, twin, later] = await Promise.all(overlap.bookingIds.map((id) => boxOf(booking(page, id))));
  expect(twin!.y).toBe(first!.y);
  expect(later!.y).toBeGreaterThan(first!.y);
  // Sorted from left to right first, because the test doesn't demand which booking gets which
  // place. Then each must begin where its neighbour ends, or further right.
  const [left, middle, right] = [first!, twin!, later!].toSorted((a, b) => a.x - b.x);
  expect(middle!.x).toBeGreaterThanOrEqual(left!.right);
  expect(right!.x).toBeGreaterThanOrEqual(middle!.right);
});

test('a status of the salon’s own is seen in the box, also beside others, and in its summary', async ({
  page,
  world,
}) => {
  const overlap = await findCase(world, 'three that overlap');
  await openDay(page, overlap);
  const box = booking(page, overlap.bookingIds[0]!);
  await box.click();
  await chooseStatus(page, 'Running late');
  await expect(box.getByTitle('Running late')).toBeVisible();
  await expect(box).toHaveAccessibleName(/Running late$/);

  // The drawer is closed before the pointer moves to the box, so the text is found in the preview
  // and not in the drawer.
  await page.keyboard.press('Escape');
  await expect(drawer(page)).toHaveCount(0);
  await box.hover();
  await expect(page.locator('[data-qa="event-popover"]')).toContainText('Running late');
});

test.describe('far from the salon', () => {
  // Puts the browser nine hours ahead of the salon's winter time, so any time taken from the
  // browser's own zone would show.
  test.use({ timezoneId: 'Asia/Tokyo' });

  test("everything stands at the salon's time, also when the clocks change", async ({ page, world }) => {
    // On the first date the clocks go forward, on the second they go back, so the days last 23 and
    // 25 hours.
    for (const date of ['2026-03-29', '2026-10-25']) {
      const change = await findCase(world, `the clocks change on ${date}`);
      await openDay(page, change);
      const afternoon = booking(page, change.bookingIds[0]!);
      await expect(afternoon).toContainText('2:00 – 2:45');
      const day = await boxOf(page.locator('.timeline-days'));
      const { y } = await boxOf(afternoon);
      // The grid has 24 equal hours on these days too, so 2 PM stands at 14/24, about 0.5833 of
      // the height. Counting the hours since midnight in March would give 13/24, about 0.5417. The
      // 1 is taken off because the box begins a pixel below its line.
      expect((y - 1 - day.y) / day.height).toBeCloseTo(14 / 24, 4);
    }
    await page.getByRole('button', { name: 'Today' }).click();
    // The current time is the salon's as well; a clock in Tokyo would read 20:38.
    await expect(page.getByText('11:38', { exact: true })).toBeVisible();
  });
});

test('columns stand in their order, and an address that nobody can be shown for is replaced', async ({
  page,
  world,
}) => {
  const { employeeIds } = await findCase(world, 'a shared blocked time');
  const room = await findCase(world, 'a blocked resource');
  const [priya, tomasz] = employeeIds;
  // The address names the room first and Priya last. The columns must nonetheless stand in the
  // calendar's own order, people before rooms.
  await openDay(page, room, `r-${room.resourceIds[0]},e-${tomasz},e-${priya}`);
  await expect(heads(page)).toHaveText([/Priya Nair/, /Tomasz Lis/, /Room 1/]);

  const team = await page.request.get(`${SANDBOX}/api/employees`);
  const { data } = (await team.json()) as {
    data: { id: string; attributes: { 'provides-services': boolean } }[];
  };
  // Somebody who provides no services has no column, so an address with only this person leaves
  // nothing to show.
  const other = data.find(({ attributes }) => !attributes['provides-services'])!;
  await openDay(page, room, `e-${other.id}`);
  // The address itself is rewritten to the working team, so it agrees with the nine columns on
  // screen.
  await expect(page).toHaveURL(/calendar_selected_resources=e-working/);
  await expect(heads(page)).toHaveCount(9);
});

test('a booking with a team member and a room has a box of its own in both columns', async ({
  page,
  world,
}) => {
  await openDay(page, await findCase(world, 'a blocked resource'), 'e-working,r-all');
  // The ids are read once, without waiting, so a box in a room's column must be there first.
  await expect(page.locator('[id^="calendar-event-booking-"][id*="-r-"]').first()).toBeAttached();
  const ids = await bookings(page).evaluateAll((boxes) => boxes.map(({ id }) => id));
  // Removing duplicates must change nothing. One booking with two boxes needs two ids, since an id
  // has to be unique in a page.
  expect(ids).toEqual([...new Set(ids)]);
});

test('an answer for another location comes too late to matter', async ({ page, world }) => {
  const closed = await findCase(world, 'a closed day at one location');
  const { locationId } = await findCase(world, 'a walk-in');
  // Holds back the answers for the first location for three seconds, long enough to switch to the
  // other one before they arrive.
  for (const address of [`rooms?locationId=${locationId}`, `closed-dates?locationId=${locationId}`])
    await world.rule({ address, delay: 3000 });

  // The wait begins before the page is opened, so that the answer can't slip by unnoticed. It is
  // awaited only after the switch.
  const lateAnswer = page.waitForResponse(
    (response) => response.url().includes(`closed-dates?locationId=${locationId}`),
    { timeout: SALON_IS_BUILT },
  );
  // Opens the day of the closure, but at the location that isn't closed.
  await openDay(page, { ...closed, locationId });
  await page.getByRole('button', { name: 'Marylebone' }).click();
  await page.getByRole('menuitemradio', { name: 'Shoreditch' }).click();
  const reason = page.getByText('Closed: Boiler repair');
  await expect(reason).toBeVisible();
  // The last column shows that the new location's team has been drawn, so the names noted next are
  // the final ones.
  await expect(heads(page).last()).toContainText('Søren');
  const names = await heads(page).allTextContents();

  // The promise resolves with the head of the answer. The test therefore waits for the body and
  // for a drawn frame, which gives the page the chance to use the late data wrongly.
  await (await lateAnswer).finished();
  await nextFrame(page);
  await expect(reason).toBeVisible();
  expect(await heads(page).allTextContents()).toEqual(names);
});

test('forty people with sixty bookings each fit into a light page', async ({ page, world }) => {
  await world.seed({ salon: 'busy' });
  await page.goto('/calendar');
  await expect(bookings(page).first()).toBeVisible({ timeout: SALON_IS_BUILT });
  // Forty times sixty makes 2,400 bookings. At most 900 may be in the page at once, so those far
  // from the visible part have to be left out.
  expect(await bookings(page).count()).toBeLessThanOrEqual(900);

  await page.locator('.timeline-view').evaluate((grid) => {
    // 7 PM is 19/24 of the day's height. Stopping 200 pixels above it keeps the booking clear of
    // the upper edge, and the full width leads to the last column.
    const evening = (19 / 24) * grid.querySelector('.timeline-days')!.clientHeight;
    grid.scrollTo(grid.scrollWidth, evening - 200);
  });
  // Columns are numbered from 0, so 39 is the fortieth.
  await expect(page.locator('[data-column="39"]')).toBeVisible();
  const lastColumn = page.locator('.timeline-column').last();
  const evening = lastColumn.getByRole('link', { name: /, 7:00 – 7:15/ });
  const client = await evening.locator('b').textContent();
  await evening.click();
  await expect(drawer(page)).toContainText(client!);
  // The limit holds after scrolling as well: boxes left behind must be removed when new ones are
  // drawn.
  expect(await bookings(page).count()).toBeLessThanOrEqual(900);
});

test('the day says who is free, away, busy or elsewhere, and buttons turn the pages', async ({
  page,
  world,
}) => {
  const away = await findCase(world, 'leave with a booking');
  await openDay(page, away);
  await expect(heading(page)).toHaveText('Friday, March 20');
  for (const text of ['Sick leave', 'Team meeting', 'At Shoreditch', 'Training'])
    await expect(page.getByText(text).first()).toBeVisible();

  await page.getByRole('button', { name: 'Next' }).click();
  await expect(heading(page)).toHaveText('Saturday, March 21');
  await page.getByRole('button', { name: 'Previous' }).click();
  await page.getByRole('button', { name: 'Previous' }).click();
  await expect(heading(page)).toHaveText('Thursday, March 19');
  await expect(page.getByText('11:38', { exact: true })).toBeVisible();
  // Opens a day two weeks ahead by its address, keeping the other parameters, to see that Today
  // leads back from afar.
  await page.goto(`/calendar?${new URL(page.url()).searchParams}`.replace('03-19', '04-02'));
  await page.getByRole('button', { name: 'Today' }).click();
  await expect(heading(page)).toHaveText('Thursday, March 19');
});

test('a calendar left open shows the new day in the morning', async ({ page, world }) => {
  await openDay(page, await findCase(world, 'a walk-in'));
  await expect(heading(page)).toHaveText('Thursday, March 19');
  // The server's clock and the page's clock are separate and have to be moved by the same time.
  // From 11:38, twenty hours lead to 7:38 on the next day.
  await world.advance('PT20H');
  await page.clock.fastForward('20:00:00');
  await expect(heading(page)).toHaveText('Friday, March 20');
  await expect(page.getByText('7:38', { exact: true })).toBeAttached();

  // With a drawer open, the calendar turns to the new day only after the drawer is closed.
  await bookings(page).first().click();
  await expect(drawer(page)).toBeVisible();
  await world.advance('PT24H');
  await page.clock.fastForward('24:00:00');
  // It is Saturday by both clocks now, but the open drawer holds the calendar on Friday until
  // Escape closes it.
  await expect(heading(page)).toHaveText('Friday, March 20');
  await page.keyboard.press('Escape');
  await expect(heading(page)).toHaveText('Saturday, March 21');
});

test.describe('when the server fails', () => {
  test('a day that could not be read is asked for again', async ({ page, world }) => {
    // Enough failures to outlast repeated attempts by the page. The rule is removed before Retry,
    // so that the click can succeed.
    await world.rule({ operation: 'calendarBookings', status: 500, times: 100 });
    await page.goto('/calendar');
    const retry = page.getByRole('button', { name: 'Retry' });
    await expect(retry).toBeVisible({ timeout: SALON_IS_BUILT });
    await world.control('rules', undefined, 'DELETE');
    await retry.click();
    await expect(bookings(page).first()).toBeVisible();
  });
});

test('a day without columns leads on', async ({ page, world }) => {
  await world.seed({ salon: 'empty' });
  await page.goto('/calendar');
  await expect(page.getByText('No scheduled team members')).toBeVisible({ timeout: SALON_IS_BUILT });
  await page.getByRole('button', { name: 'View all team members' }).click();
  await expect(heads(page)).toHaveText([/Day off/]);
});

test('a first visit opens the day of the address, and offers no roster that the person may not see', async ({
  page,
  world,
}) => {
  // The cookie is set before the first page is opened, so this really is a first visit for that
  // person, with the date coming from the address alone.
  await page.context().addCookies([{ ...(await world.signIn('owner', '7')), url: SANDBOX }]);
  await page.goto('/calendar?date=2020-03-22');
  await expect(page.getByText('No scheduled team members')).toBeVisible({ timeout: SALON_IS_BUILT });
  // The year is part of the heading here, unlike for the days of 2026 in the other tests.
  await expect(heading(page)).toHaveText('Sunday, March 22, 2020');
  await expect(page.getByRole('link', { name: 'Scheduled shifts' })).toBeHidden();
});

test('at 400 % zoom the toolbar scrolls away with the day, and the names stay', async ({ page }) => {
  // A window of 1280 by 1024 pixels has this size at 400 % zoom.
  await page.setViewportSize({ width: 320, height: 256 });
  await page.goto('/calendar');
  const grid = page.locator('.timeline-view');
  await expect(heading(page)).toBeInViewport();
  await grid.evaluate((element) => element.scrollBy(0, 200));
  await expect(heading(page)).not.toBeInViewport();
  await expect(heads(page).first()).toBeInViewport({ ratio: 1 });
  // Scrolling up by half the distance is enough to bring the toolbar back; nobody has to return to
  // where they began.
  await grid.evaluate((element) => element.scrollBy(0, -100));
  await expect(heading(page)).toBeInViewport();
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });

  test('a swipe over many columns comes to rest at a whole one', async ({ page }) => {
    await page.goto('/calendar');
    await expect(heads(page).first()).toBeVisible();
    const finger = await fingerOf(page);
    await finger.down({ x: 300, y: 600 });
    // The finger travels 120 pixels, less than the width of one column, so the grid has to move on
    // by itself to reach a whole one.
    for (const x of [270, 240, 210, 180]) await finger.move({ x, y: 600 });
    await finger.up();
    const readOffset = () => page.locator('.timeline-view').evaluate(({ scrollLeft }) => scrollLeft);
    // The offset must first leave 0, because 0 is a multiple of 144 too and would pass the next
    // check before anything has moved.
    await expect.poll(readOffset).toBeGreaterThan(0);
    // A column is 144 pixels wide, so a remainder of 0 means that no column is cut off at the
    // edge.
    await expect.poll(async () => (await readOffset()) % 144).toBe(0);
  });

  test('a finger at the edge of the columns pulls in the next day', async ({ page, world }) => {
    const { employeeIds, ...day } = await findCase(world, 'a shared blocked time');
    // With a single column there is nothing to scroll sideways, so a swipe is at the edge from the
    // start.
    await openDay(page, { ...day, employeeIds }, `e-${employeeIds[0]}`);
    const finger = await fingerOf(page);
    const at = (...places: number[]) => places.map((x) => ({ x, y: 400 }));
    async function swipe(from: number, to: number) {
      await finger.down(...at(from));
      // Moves in four equal parts, as a real finger would: from 330 to 60 it passes 262.5, 195 and
      // 127.5.
      for (const part of [0.25, 0.5, 0.75, 1]) await finger.move(...at(from + (to - from) * part));
      await finger.up();
    }
    // A swipe to the left brings the next day, one to the right the day before. The test begins on
    // Friday.
    await swipe(330, 60);
    await expect(heading(page)).toHaveText('Sat, Mar 21');
    await swipe(60, 330);
    await expect(heading(page)).toHaveText('Fri, Mar 20');
    await swipe(60, 330);
    await expect(heading(page)).toHaveText('Thu, Mar 19');

    await finger.down(...at(60));
    await finger.move(...at(120));
    // While the finger is down, the neighbouring day is drawn beside the current one, so its
    // column is counted too.
    await expect(heads(page)).toHaveCount(2);
    // A second finger ends the swipe. The pulled-in day has to go away again and leave one column.
    await finger.down(...at(120, 300));
    await finger.up();
    await expect(heads(page)).toHaveCount(1);
  });
});

// The same journey for two moments: the page already listens when the booking moves, or it
// connects only afterwards and has to catch up on what it missed.
for (const [moment, isConnected] of [
  ['at once', true],
  ['as soon as the page is connected', false],
] as const)
  test(`what a colleague moves stands at its new place ${moment}`, async ({ page, world }) => {
    const connection = Promise.withResolvers<void>();
    if (isConnected) connection.resolve();
    // Holds the page's socket until the promise resolves. The route is set before the page opens,
    // because a socket that already exists isn't caught.
    await page.routeWebSocket(/socket/, async (line) => {
      await connection.promise;
      line.connectToServer();
    });
    const walkIn = await findCase(world, 'a walk-in');
    await openDay(page, walkIn);
    const [id] = walkIn.bookingIds;
    const before = await boxOf(booking(page, id!));
    // The change goes straight to the server, past the page, which can learn of it only from
    // outside.
    const answer = await page.request.patch(`${SANDBOX}/api/bookings/${id}`, {
      headers: { 'X-Requested-With': 'XMLHttpRequest' },
      data: {
        data: { type: 'bookings', id, attributes: { start: `${walkIn.date}T15:00`, isConfirmed: true } },
      },
    });
    expect(answer.ok()).toBe(true);
    // Lets the held socket through after the change has been made. Where it was open from the
    // start, resolving again has no effect.
    connection.resolve();
    const moved = async () => Math.round((await boxOf(booking(page, id!))).y - before.y);
    // Polls, because the box moves some time after the answer. The difference is rounded, since
    // positions can be fractions of a pixel.
    await expect.poll(moved).toBe(96);
  });

test('the keyboard goes from booking to booking, into one and back', async ({ page, world }) => {
  const [first] = (await findCase(world, 'three services over two people')).bookingIds;
  await openDay(page, await findCase(world, 'a walk-in'));
  const lastOfToolbar = page.locator('header:has(h1)').getByRole('button').last();
  await lastOfToolbar.focus();
  // One Tab leads from the toolbar to a booking; from there the arrow keys take over.
  await page.keyboard.press('Tab');
  const focused = page.locator(':focus');
  await expect(focused).toHaveAttribute('id', /^calendar-event-booking-/);
  // Goes down one booking at a time until the wanted one has the focus. If the keys never reached
  // it, the test would end by its timeout.
  while ((await focused.getAttribute('id')) !== `calendar-event-booking-${first}`)
    await page.keyboard.press('ArrowDown');

  await expect(focused).toHaveAccessibleName(
    /^.+, Half-head highlights, 10:30 – 11:45, with Priya Nair, Started$/,
  );
  const [client] = await focused.locator('b').allTextContents();
  await page.keyboard.press('Enter');
  await expect(drawer(page)).toContainText(client!);
  // The preview of the booking under the pointer must not swallow the Escape key.
  await bookings(page).first().hover();
  // The phone number stands in the drawer and in the preview. Two of them show that the preview is
  // open before Escape is pressed.
  await expect(page.getByText(/^\+44/)).toHaveCount(2);
  await page.keyboard.press('Escape');
  await expect(drawer(page)).toHaveCount(0);
  // Closing the drawer gives the focus back to the booking it was opened from, so the arrow keys
  // go on from there.
  await expect(booking(page, first!)).toBeFocused();
  await page.keyboard.press('ArrowRight');
  await expect(focused).toHaveAccessibleName(/with Tomasz Lis/);
  // The bookings form a single stop for Tab, so one step back from any of them leads to the
  // toolbar.
  await page.keyboard.press('Shift+Tab');
  await expect(lastOfToolbar).toBeFocused();
});
