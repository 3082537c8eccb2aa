/*
 * Drives the appointment drawer in a real browser: opening it from a calendar box or by address,
 * changing the status, and reading it under failures, slow answers, other time zones and fewer
 * rights. A test usually looks up a named case, brings its day into view, clicks a box and then
 * reads the drawer, with openCase as the short way. The page and the `world` work together: rules,
 * holds, flags and routes must be in place before the step that sends the request they concern,
 * and the log is counted afterwards.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import {
  booking,
  bookings,
  findCase,
  nextFrame,
  openDay,
  SALON_IS_BUILT,
  scrollToHour,
} from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { openCase, status } from './acting.ts';

/**
 * One name serves to delay or fail the drawer's read and to count it in the log, so the failures
 * and the counts concern the same operation.
 */
const READ = 'appointments_appointment';

/**
 * Kept as a plain selector because `violations` takes a string, while the other helpers need a
 * locator.
 */
const DRAWER = '[role="dialog"].root-container';
const drawer = (page: Page) => page.locator(DRAWER);
/**
 * Gives the computed colour, so it can be compared with text such as `rgb(255, 255, 255)`. It
 * reads once and doesn't wait for a colour to settle, so callers first wait for the status or
 * poll.
 */
const titleColor = (page: Page) =>
  drawer(page)
    .locator('header')
    .evaluate((header) => getComputedStyle(header).backgroundColor);

/**
 * Needs a visible status button and a closed menu. It returns after the click without waiting for
 * the server, so each caller checks the outcome itself.
 */
async function choose(page: Page, label: string) {
  await status(page).click();
  await page.getByRole('menuitemradio', { name: label }).click();
}

test('a booking opens its appointment, and one press says that the client has arrived', async ({
  page,
  world,
}) => {
  const braids = await findCase(world, 'over midnight');
  const box = booking(page, braids.bookingIds[0]!);
  await openDay(page, braids);
  await scrollToHour(page, 22);
  await box.click();
  // The expected client is read from the box, so the drawer is compared with the calendar and not
  // with a fixed name.
  const client = await box.locator('b').first().textContent();
  for (const text of [client!, 'Knotless braids', 'with Amara Osei', '4 hr', 'Total £160.00'])
    await expect(drawer(page)).toContainText(text);
  await expect(status(page)).toBeVisible();

  const before = await titleColor(page);
  await status(page).click();
  // Given a list, toHaveText wants exactly these items in this order, so an added, missing or
  // moved status fails here.
  await expect(page.getByRole('menuitemradio')).toHaveText([
    'New',
    'Confirmed',
    'Arrived',
    'Started',
    'Running late',
    'Waiting for the patch test result',
    'Cancel',
  ]);
  await page.getByRole('menuitemradio', { name: 'Arrived' }).click();
  await expect(status(page)).toHaveText('Arrived');
  // The box in the calendar has to follow as well, not only the drawer where the press was made.
  await expect(box).toHaveAccessibleName(/Arrived/);
  const after = await titleColor(page);
  expect(after).not.toBe(before);

  // A reload drops whatever the page remembered, so the status and its colour must now come from
  // what was saved.
  await page.reload();
  await expect(status(page)).toHaveText('Arrived');
  expect(await titleColor(page)).toBe(after);
  await page.getByRole('button', { name: 'Today' }).click();
  await expect(page).toHaveURL(/date=2026-03-19/);
  // Going to another day changes the date in the address but must leave the drawer open on the
  // same appointment.
  await expect(drawer(page)).toContainText('Knotless braids');
});

test.describe('in the morning', () => {
  test.use({ at: '2026-03-19T09:00:00Z' });

  test('every box of a visit opens all of it, and sets the status of all', async ({ page, world }) => {
    const visit = await findCase(world, 'three services over two people');
    await openDay(page, visit);
    // Each round goes through another box and sets another status: box 0 sets "Arrived", box 1
    // "Started", box 2 "New". As the label differs from the one before, a round can't pass on what
    // the last one left behind. The case needs at least three bookings.
    for (const [index, label] of ['Arrived', 'Started', 'New'].entries()) {
      await booking(page, visit.bookingIds[index]!).click();
      // All boxes of the visit show the same text, so only the address tells that the drawer has
      // moved on to the box just clicked.
      await expect(page).toHaveURL(new RegExp(`appointments/${visit.bookingIds[index]}`));
      await expect(drawer(page)).toContainText(/Half-head highlights.*Brow shape.*Brow tint.*£172.00/);
      await choose(page, label);
      for (const id of visit.bookingIds)
        await expect(booking(page, id)).toHaveAccessibleName(new RegExp(label));
    }
  });
});

test('walk-in, series, group, add-ons, bundle and review each say what they are', async ({ page, world }) => {
  // The text of neighbouring elements is joined without a space, so "£9.00" followed by "10 min
  // add-on" is expected as "£9.0010 min add-on". The optional number is passed on to openCase.
  const cases: [name: string, texts: (string | RegExp)[], index?: number][] = [
    ['a walk-in', ['Walk-In']],
    ['a weekly series', ['Repeats every week', 'Ends after 7 appointments'], 4],
    ['a group of three', ['Group appointment', /3 appointments, organized by \S/]],
    [
      'add-ons, a note and forms',
      [/Scalp massage£9.0010 min add-on/, 'Prefers scissors', 'Photo consentTo be completed'],
    ],
    ['a bundle', ['Bundle: Spa afternoon', 'Room 2', '2 × Aromatherapy oil£16.00', 'Total £154.00']],
    ['a review', ['Listened properly', 'Completed']],
  ];
  for (const [name, texts, index] of cases) {
    await openCase(page, world, name, index);
    for (const text of texts) await expect(drawer(page), name).toContainText(text);
    // Runs after the texts have appeared, so the accessibility check sees a filled drawer and not
    // a loading one.
    expect(await violations(page, DRAWER), name).toEqual([]);
  }
  // The review is still open from the last round, and its completed appointment offers no status
  // button. This line depends on that case staying last in the list.
  await expect(status(page)).toHaveCount(0);
  // Counts over all six cases: opening one drawer after another may not add a customer request for
  // each.
  expect(await world.log('v2/customers/')).toHaveLength(1);
});

test("a link opens the drawer over the booking's day and place, and leaves no trace", async ({
  page,
  world,
}) => {
  const { bookingIds, date, locationId } = await findCase(world, 'a shift at another location');
  await page.goto('/appointments/new');
  await expect(bookings(page).first()).toBeVisible({ timeout: SALON_IS_BUILT });
  await expect(drawer(page)).toHaveCount(0);
  const start = page.url();

  // The foreign parameter `a=1` has to survive while the page adds the day and the location to the
  // address.
  await page.goto(`/appointments/${bookingIds[0]}?a=1`);
  await expect(booking(page, bookingIds[0]!)).toBeInViewport();
  await expect(drawer(page)).toContainText('Skin fade');
  const query = Object.fromEntries(new URL(page.url()).searchParams);
  expect(query).toMatchObject({ a: '1', date, location_id: locationId });
  expect(await world.log(READ)).toHaveLength(1);
  // One step back must reach the starting page. Had the page added a history entry when it
  // completed the address, this step would land on the appointment again.
  await page.goBack();
  await expect(page).toHaveURL(start);

  await page.goto('/appointments/404');
  await expect(drawer(page)).toContainText('This appointment couldn’t be found');
  // A missing appointment offers no "Retry", unlike a read that failed on the server.
  await expect(drawer(page).getByRole('button', { name: 'Retry' })).toHaveCount(0);
});

for (const isOn of [true, false]) {
  test(`an address with both ids costs one read, flag ${isOn ? 'on' : 'off'}`, async ({ page, world }) => {
    // Set before the page loads, so that the one read is counted under the flag's value from the
    // start.
    await world.flags({ MURVEX_APPOINTMENT_QUERY_FE_ENABLED: isOn });
    const { bookingIds, appointmentId } = await findCase(world, 'a bundle');
    await page.goto(`/calendar/drawer/appointments/${bookingIds[1]}/${appointmentId}`);
    await expect(booking(page, bookingIds[1]!)).toBeVisible({ timeout: SALON_IS_BUILT });
    await expect(drawer(page)).toContainText('Spa afternoon');
    expect(await world.log(READ)).toHaveLength(1);
  });
}

test.describe('far from the salon', () => {
  // Tokyo never changes its clocks, so times formatted in the browser's zone rather than the
  // salon's would miss the 2:00 pm expected below.
  test.use({ timezoneId: 'Asia/Tokyo' });

  test("times are the salon's, also when its clocks change", async ({ page, world }) => {
    await openCase(page, world, 'the clocks change on 2026-03-29');
    await expect(drawer(page)).toHaveAccessibleName(/^2:00 pm$/i);
    await expect(drawer(page)).toContainText(/Sun, Mar 29.*45 min.*2:00 – 2:45 pm/i);
  });
});

test('late answers for one appointment never show in the next', async ({ page, world }) => {
  const [first, second] = [await findCase(world, 'a review'), await findCase(world, 'another review')];
  await openDay(page, first);
  const releaseFirst = await world.hold({ operation: READ });
  // Waiting starts before the click, without an await, or the request could be gone before anyone
  // listens. The quotes around the id keep a longer id that contains it from matching.
  const asked = page.waitForRequest(
    (request) => request.postData()?.includes(`"${first.bookingIds[0]}"`) ?? false,
  );
  await booking(page, first.bookingIds[0]!).click();
  // Only the promise is kept. Awaiting the response here would never end, because it is held until
  // releaseFirst is called.
  const late = (await asked).response();
  await expect(drawer(page)).toHaveAccessibleName('Loading');
  await booking(page, second.bookingIds[0]!).click();
  await expect(drawer(page)).toContainText('ten minutes late');
  // The lines' prices arrive together with the total, which can then be unfolded.
  await expect(drawer(page).getByRole('button', { name: /total £/i })).toBeVisible();
  // Compares time, client, services and review. The footer's buttons load separately, at any time.
  const read = async () => (await drawer(page).textContent())!.split('ten minutes late')[0];
  const shown = await read();
  await releaseFirst();
  // Waits for the whole late answer and then for a frame, so the page has had its chance to show
  // it. Comparing sooner could pass merely because nothing had arrived yet.
  await (await late)!.finished();
  await nextFrame(page);
  expect(await read()).toBe(shown);

  const reviewsOfFirst = `appointment-reviews-search/${first.appointmentId}`;
  const releaseReview = await world.hold({ address: reviewsOfFirst });
  const askedForReview = page.waitForRequest((request) => request.url().includes(reviewsOfFirst));
  await booking(page, first.bookingIds[0]!).click();
  const lateReview = (await askedForReview).response();
  // The first appointment has to replace the second before the second is reopened, or the next
  // check would pass on the old text.
  await expect(drawer(page)).not.toContainText('ten minutes late');
  await booking(page, second.bookingIds[0]!).click();
  await expect(drawer(page)).toContainText('ten minutes late');
  await releaseReview();
  await (await lateReview)!.finished();
  await nextFrame(page);
  // Polls because the second drawer was only just reopened, and this time nothing has waited for
  // its total.
  await expect.poll(read).toBe(shown);
});

test.describe('when the server fails', () => {
  test('a read can be tried again, and a refused status leaves the old one', async ({ page, world }) => {
    const bundle = await findCase(world, 'a bundle');
    // The high count keeps the read failing through repeated attempts, until the rules are deleted
    // just before "Retry" is pressed.
    await world.rule({ operation: READ, status: 500, times: 99 });
    // Without this, a live connection that opens late would reload the drawer automatically, and "Retry" would have
    // nothing to do.
    await page.routeWebSocket(/./, (socket) => socket.close());
    await openDay(page, bundle);
    await booking(page, bundle.bookingIds[0]!).click();
    const retry = drawer(page).getByRole('button', { name: 'Retry' });
    await expect(retry).toBeVisible();
    await world.control('rules', undefined, 'DELETE');
    await retry.click();
    await expect(status(page)).toHaveText('Confirmed');

    await world.rule({ operation: 'setAppointmentStatusLabel', status: 500 });
    await choose(page, 'Started');
    await expect(page.getByText('The status couldn’t be changed. Please try again.')).toBeVisible();
    // Whatever the page showed in the meantime, it must end on the saved status and not on the
    // refused "Started".
    await expect(status(page)).toHaveText('Confirmed');
  });

  test('without labels the title is neutral, quietly and without a stream of requests', async ({
    page,
    world,
  }) => {
    await world.rule({ operation: 'appointmentStatusLabels', status: 500, times: 999 });
    // Taken before the drawer opens, so the requests made while opening fall within the measured
    // time.
    const begun = Date.now();
    await openCase(page, world, 'add-ons, a note and forms');
    await expect(drawer(page)).toContainText('Photo consent');
    await expect(drawer(page).locator('header')).toContainText('Confirmed');
    expect(await titleColor(page)).toBe('rgb(255, 255, 255)');
    await expect(page.getByText('statuses couldn’t be loaded')).toHaveCount(0);
    // The calendar, the drawer and its title ask once each at the most, and again every half minute.
    const halfMinutes = Math.ceil((Date.now() - begun) / 30_000);
    // A run of 12 seconds counts as one half minute and allows 3 requests; one of 31 seconds
    // counts as two and allows 6.
    expect((await world.log('appointmentStatusLabels')).length).toBeLessThanOrEqual(3 * halfMinutes);
  });
});

test("the popover's read serves the drawer, which then follows a colleague", async ({
  page,
  world,
  openAs,
}) => {
  const bundle = await findCase(world, 'a bundle');
  const colleague = await openAs('manager');
  await openCase(colleague, world, 'a bundle');
  await openDay(page, bundle);
  // Counted after the colleague's drawer has opened, so that her read isn't taken for one of this
  // page's.
  const readsBefore = (await world.log(READ)).length;
  await scrollToHour(page, 18);
  await booking(page, bundle.bookingIds[0]!).hover();
  await expect(page.getByText('Spa afternoon')).toBeVisible();
  await booking(page, bundle.bookingIds[0]!).click();
  await expect(status(page)).toHaveText('Confirmed');
  // Hovering and clicking together may add one read, so the drawer has to use what the popover
  // fetched.
  expect(await world.log(READ)).toHaveLength(readsBefore + 1);

  await choose(colleague, 'Running late');
  await expect(status(page)).toHaveText('Running late');
});

test('by keyboard: into the drawer, through the menu and back to the box', async ({ page, world }) => {
  const visit = await findCase(world, 'add-ons, a note and forms');
  const box = booking(page, visit.bookingIds[0]!);
  // The labels come late on purpose: their arrival must not take the focus away from where the
  // keyboard put it.
  await world.rule({ operation: 'appointmentStatusLabels', late: 3000 });
  await openDay(page, visit);
  await scrollToHour(page, 18);
  await box.focus();
  await page.keyboard.press('Enter');
  await expect(status(page)).toBeVisible();
  await page.keyboard.press('Tab');
  await expect(status(page)).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(page.getByRole('menuitemradio', { checked: true })).toBeFocused();
  // The case starts as "Confirmed", and "Arrived" comes next in the menu, so one press is enough.
  await page.keyboard.press('ArrowDown');
  await expect(page.getByRole('menuitemradio', { name: 'Arrived' })).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(status(page)).toHaveText('Arrived');
  await expect(status(page)).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(drawer(page)).toHaveCount(0);
  // Focus returns to the box that opened the drawer, so a keyboard user carries on from the same
  // place.
  await expect(box).toBeFocused();
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 360, height: 740 } });

  test('the drawer fills the screen, and a long status fits', async ({ page, world }) => {
    await openCase(page, world, 'a bundle');
    await choose(page, 'Waiting for the patch test result');
    await expect(status(page)).toHaveText('Waiting for the patch test result');
    expect(await drawer(page).boundingBox()).toEqual({ x: 0, y: 0, width: 360, height: 740 });
    const [pill, close] = await Promise.all(
      [status(page), drawer(page).getByRole('button', { name: 'Close' })].map((part) => part.boundingBox()),
    );
    // The status may not run under the close button: if it starts at 16 and is 290 wide, the
    // button must start at 306 or later. The equal tops checked next show that neither has wrapped
    // onto another line.
    expect(pill!.x + pill!.width).toBeLessThanOrEqual(close!.x);
    expect(pill!.y).toBe(close!.y);
    expect(close!.x + close!.width).toBeLessThanOrEqual(360);
  });
});

test('who may not book can look, not change', async ({ page, world }) => {
  await page.route('**/graphql*', async (route) => {
    // Other requests go on to any handler registered earlier, or to the network. Only the
    // permissions answer is fetched and rewritten, keeping its status and headers.
    if (!route.request().postData()?.includes('WorkspacePermissions')) return route.fallback();
    const response = await route.fetch();
    return route.fulfill({
      response,
      body: (await response.text()).replaceAll(/CAN_BOOK_APPOINTMENTS/gi, 'OWN_CALENDAR'),
    });
  });
  await openCase(page, world, 'add-ons, a note and forms');
  // A coloured title shows that the labels have loaded. Without this wait, the missing status
  // button below could just mean that the drawer wasn't ready.
  await expect.poll(() => titleColor(page)).not.toBe('rgb(255, 255, 255)');
  await expect(drawer(page).locator('header')).toContainText('Confirmed');
  await expect(status(page)).toHaveCount(0);
});

test.describe('the stylist', () => {
  test.use({ person: 'stylist' });

  test("is told that a colleague's appointment isn't hers to see", async ({ page, world }) => {
    const { bookingIds } = await findCase(world, 'a bundle');
    await page.goto(`/appointments/${bookingIds[0]}`);
    await expect(drawer(page)).toContainText('You can’t see this appointment', { timeout: SALON_IS_BUILT });
  });
});
