/*
 * Drives a calendar grid in the browser and checks what happens when a booking is moved or resized
 * by mouse, keyboard or touch. Most tests open a prepared case, measure boxes and columns on the
 * page, pull by multiples of `HOUR` or by the distance between two columns, and then answer the
 * dialog that the drop raises. `pull` leaves the button down, so a test can look at the floating
 * copy, press Escape or turn the day in mid-drag; `drag` adds the release. Results are read from
 * the box itself, from the API, or from the requests and messages that `world` has recorded.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, SANDBOX, test } from '#journeys/harness.ts';
import {
  booking,
  bookings,
  boxOf,
  type Case,
  drawer,
  drops,
  findCase,
  heading,
  heads,
  HOUR,
  nextFrame,
  openCase,
  openDay,
  outcome,
  pointAt,
  scrollToHour,
  standsAt,
  update,
} from './grid.ts';
import { fingerOf } from '#journeys/finger.ts';
import { qa } from '#journeys/locators.ts';

/**
 * Matches by the end of the id, whichever booking is being dragged, so a count of 0 means that
 * nothing on the page is held.
 */
const copy = (page: Page) => page.locator('[id$="-dragging"]');
/**
 * The exact name matters: on a phone one dialog is called "Update appointment?" and the next
 * "Update appointment", and a loose match would take the first for the second.
 */
const question = (page: Page, name: string) => page.getByRole('dialog', { name, exact: true });

async function personOf(page: Page, id: string): Promise<string> {
  // Reads the stored record, not the page. A booking whose employee is null makes this throw, so a
  // returned id also shows that somebody is assigned.
  const { data } = await (await page.request.get(`${SANDBOX}/api/bookings/${id}`)).json();
  return data.relationships.employee.data.id;
}

/** Presses a box near its top and pulls it, without letting go. */
async function pull(page: Page, id: string, dx: number, dy: number) {
  // The box is measured anew for each pull, because an earlier drag may have moved it. The caller
  // has to end the drag, by releasing the button or with Escape.
  const { x, y, width } = await boxOf(booking(page, id));
  await page.mouse.move(x + width / 2, y + 12);
  await page.mouse.down();
  // Four steps give the page moves in between, as a hand would: a `dx` of 10 arrives as 2.5, 5,
  // 7.5 and 10.
  await page.mouse.move(x + width / 2 + dx, y + 12 + dy, { steps: 4 });
}

async function drag(page: Page, id: string, dx: number, dy: number) {
  await pull(page, id, dx, dy);
  await page.mouse.up();
}

// The server asks its questions with a 422.

const ROOTS = 'processing time first and last';

test('whoever must give a reason gives it beside the notification', async ({ page, world }) => {
  const { id } = await openCase(page, world, ROOTS, 14);
  // Builds one error for each field, with pointers such as `/data/attributes/notes`, so that the
  // dialog has to ask for both things together.
  const errors = ['send-reschedule-notification', 'notes'].map((field) => ({
    code: 'required',
    source: { pointer: `/data/attributes/${field}` },
  }));
  // The rule must stand before the drop, since the drop itself sends the PATCH that is to be
  // refused.
  await world.rule({ method: 'PATCH', status: 422, body: { errors } });
  await drag(page, id, 0, HOUR);
  const asked = question(page, 'Update appointment');
  await expect(asked.getByRole('checkbox', { name: /^Notify/ })).toBeChecked();
  await update(page);
  await expect(asked).toContainText('This field is required');
  await asked.getByLabel('Notes').fill('She called');
  await update(page);
  await outcome(page, 'Appointment rescheduled');
  const { data } = await (await page.request.get(`${SANDBOX}/api/bookings/${id}`)).json();
  // The question points at `notes`, but the saved booking carries the text as `note`.
  expect(data.attributes.note).toBe('She called');
});

for (const direction of ['ltr', 'rtl']) {
  test(`a booking goes to a colleague an hour later, and the client is told once (${direction})`, async ({
    page,
    world,
    openAs,
  }) => {
    world.expectFailure('422 PATCH /api/bookings/:id');
    const day = await openCase(page, world, ROOTS, 14);
    // The direction is switched before anything is measured. From right to left the columns are
    // mirrored, so `tomasz.x - priya.x` changes its sign and the same drag works both ways.
    await page.evaluate((dir) => (document.documentElement.dir = dir), direction);
    // A second session has the same day open and is never reloaded, so the move has to reach it by
    // itself.
    const other = await openAs('owner');
    await openCase(other, world, ROOTS, 14);

    const [priya, tomasz] = [await pointAt(page, 0, 0), await pointAt(page, 1, 0)];
    await pull(page, day.id, tomasz.x - priya.x, HOUR);
    // The button is still down here: the copy already shows the target time, 2:00 – 3:10 plus one
    // hour.
    await expect(copy(page)).toContainText('3:00 – 4:10');
    await expect(page.locator('[data-qa="time-column-selection"]')).toHaveText('3:00');
    const { x, right } = await boxOf(copy(page));
    // The copy has to cover the point in the colleague's column horizontally; comparing exact
    // edges would tie the test to the column's padding.
    expect([x < tomasz.x, tomasz.x < right]).toEqual([true, true]);
    await page.mouse.up();
    await expect(
      question(page, 'Update appointment').getByRole('checkbox', { name: /^Notify/ }),
    ).toBeChecked();
    expect(await violations(page)).toEqual([]);
    await update(page);

    await standsAt(page, day.id, '3:00 – 4:10', 'Tomasz Lis');
    await standsAt(other, day.id, '3:00 – 4:10', 'Tomasz Lis');
    // The release that ends a drag must not also count as a click, which would open the drawer.
    await expect(page).not.toHaveURL(/drawer/);
    await page.reload();
    await standsAt(page, day.id, '3:00 – 4:10', 'Tomasz Lis');
    // The drop is first answered with a question and sent again after the confirmation, yet the
    // client gets one message.
    expect(await world.outbox()).toHaveLength(1);
  });
}

test('9 px are a click and 10 a drag; Escape and a drop where it began send nothing', async ({
  page,
  world,
}) => {
  const { id } = await openCase(page, world, ROOTS, 14);
  // 9 px on both axes is about 12.7 px in a straight line and still a click, so the limit of 10
  // holds for each axis and not for the diagonal.
  await drag(page, id, 9, 9);
  await expect(drawer(page)).toBeVisible();

  // The drag closes the drawer.
  await pull(page, id, 10, 0);
  await expect(copy(page)).toBeVisible();
  await page.mouse.up();
  await expect(drawer(page)).toHaveCount(0);
  await expect(copy(page)).toHaveCount(0);

  // Escape comes while the button is down. The release that follows must find no drag to finish
  // and must not open the drawer as a click.
  await pull(page, id, 0, HOUR);
  await page.keyboard.press('Escape');
  await expect(copy(page)).toHaveCount(0);
  await page.mouse.up();
  // Gives the page a frame to react; without it, the checks that nothing happened could pass too
  // early.
  await nextFrame(page);
  await expect(page).not.toHaveURL(/drawer/);
  await standsAt(page, id, '2:00 – 3:10');
  // Covers the whole test: neither the click, nor the 10 px sideways that end in the same column,
  // nor the cancelled drag has sent a change.
  expect(await drops(world)).toEqual([]);
});

test('what is completed stays', async ({ page, world }) => {
  const { bookingIds } = await openCase(page, world, 'every status', 11);
  // `evaluateAll` doesn't wait for a match and gives undefined for a booking that isn't on the
  // page. The names therefore keep the order of `bookingIds`, and an index in one fits the other.
  const names = await Promise.all(
    bookingIds.map((id) => booking(page, id).evaluateAll(([box]) => box?.ariaLabel)),
  );
  // The distance between columns 3 and 4 is one column's width, so the pull would end in the next
  // column if the box could be moved.
  const free = await pointAt(page, 4, 0);
  const from = await pointAt(page, 3, 0);
  await pull(page, bookingIds[names.findIndex((name) => name?.includes('Completed'))]!, free.x - from.x, 0);
  await nextFrame(page);
  await expect(copy(page)).toHaveCount(0);
  // Releasing the mouse doesn't open a menu for the time below, either.
  await page.mouse.up();
  await nextFrame(page);
  await expect(page.getByRole('menu')).toHaveCount(0);
  await expect(page).not.toHaveURL(/drawer/);
});

test.describe('on a narrow screen', () => {
  test.use({ viewport: { width: 1100, height: 800 } });

  test('a drag closes the drawer, and the columns stay under the box', async ({ page, world }) => {
    const { id } = await openCase(page, world, 'a group of three', 14, 2);
    // `scrollWidth` is more than the grid can scroll, and the browser stops at the end, so this
    // shows the last columns at any column width.
    await page.locator('.timeline-view').evaluate((grid) => grid.scrollTo({ left: grid.scrollWidth }));
    await booking(page, id).click();
    await expect(drawer(page)).toContainText('Deep tissue');
    // The drawer is 488 px wide.
    const end = 1100 - 488;
    // The drawer leaves 1100 - 488 = 612 px free. The box may still be sliding out from under it,
    // hence the poll.
    await expect.poll(async () => (await boxOf(booking(page, id))).right).toBeLessThanOrEqual(end);
    await pull(page, id, 0, HOUR / 2);
    await expect(drawer(page)).toHaveCount(0);
    await nextFrame(page);
    // x = 552 lay beside the drawer while it was open. If closing the drawer shifted the columns,
    // another colleague would be under the pointer now.
    await page.mouse.move(end - 60, 500);
    await expect(copy(page)).toHaveAttribute('aria-label', /with Dayo Alabi/);
  });
});

test('who may not book moves nothing', async ({ page, world }) => {
  // Takes the permission away from the page by renaming it in the responses, in both spellings and
  // in upper or lower case. It has to be in place before the calendar is opened, or the page would
  // read the real answer.
  await page.route(/\/(api|graphql)/, async (route) => {
    const response = await route.fetch();
    await route.fulfill({
      response,
      body: (await response.text()).replaceAll(/can[-_]book[-_]appointments/gi, 'nothing'),
    });
  });
  await world.signIn('manager').then((cookie) => page.context().addCookies([{ ...cookie, url: SANDBOX }]));
  const { id } = await openCase(page, world, ROOTS, 14);
  await pull(page, id, 0, HOUR);
  await nextFrame(page);
  await expect(copy(page)).toHaveCount(0);
  await page.mouse.up();
  // The address for rescheduling is a second way in, past the drag, and has to refuse as well.
  await page.goto(`/calendar/reschedule/${id}`);
  await outcome(page, 'You don’t have permission to do this');
  expect(await drops(world)).toEqual([]);
  // Requests may still be passing through the handler when the test ends; their late errors must
  // not fail it.
  await page.unrouteAll({ behavior: 'ignoreErrors' });
});

test.describe('whose role has no right to it', () => {
  test.use({ person: 'receptionist' });

  test('whoever gives a colleague what they don’t provide reads why it stays', async ({ page, world }) => {
    world.expectFailure('422 PATCH /api/bookings/:id');
    const { id } = await openCase(page, world, 'a service that Priya does faster', 19);
    // The two points are neighbouring columns, so the drop changes the person and leaves the time
    // alone.
    const [jun, amara] = [await pointAt(page, 3, 0), await pointAt(page, 2, 0)];
    await drag(page, id, jun.x - amara.x, 0);
    await outcome(page, 'You don’t have permission to book team members for services they don’t provide.');
    await standsAt(page, id, 'Amara Osei');
  });
});

test('a service takes as long as the new colleague needs for it, at their price', async ({ page, world }) => {
  world.expectFailure('422 PATCH /api/bookings/:id');
  // The wait starts before the page is opened, because the response may arrive while `openCase` is
  // still running. Requests without a body have null as their post data, hence the `?.` and the
  // `!!`.
  const lengths = page.waitForResponse(
    (response) => !!response.request().postData()?.includes('calendar_offerCatalogItems'),
  );
  const { id } = await openCase(page, world, 'a service that Priya does faster', 19);
  // Waits for the whole body: the drop below depends on how long each colleague takes.
  await (await lengths).finished();
  await standsAt(page, id, '6:30 – 8:00');
  const [priya, amara] = [await pointAt(page, 0, 0), await pointAt(page, 2, 0)];
  await drag(page, id, priya.x - amara.x, 0);
  // The price changes together with the length: 6:30 – 8:00 is 90 minutes, and 6:30 – 7:45 after
  // the move is 75.
  await expect(question(page, 'Update appointment')).toContainText('From £140.00 to £165.00');
  await update(page);
  await outcome(page, 'Appointment updated');
  await page.reload();
  // The reload loses the scroll position, and the evening has to be in view again before the box
  // is looked up.
  await scrollToHour(page, 19);
  await standsAt(page, id, '6:30 – 7:45', 'Priya Nair');
});

test('who drops a booking after the end of a shift is asked first', async ({ page, world }) => {
  world.expectFailure('422 PATCH /api/bookings/:id');
  const { id } = await openCase(page, world, 'a service that Priya does faster', 19);
  // The same drag runs twice. "Cancel" must put the box back at 6:30, otherwise the second round
  // would start an hour late and not end at 7:30.
  for (const [answer, time] of [
    ['Cancel', '6:30 – 8:00'],
    ['Update', '7:30 – 9:00'],
  ] as const) {
    await drag(page, id, 0, HOUR);
    const asked = question(page, 'Update appointment');
    await expect(asked).toContainText('Amara Osei isn’t working at this time.');
    await asked.getByRole('button', { name: answer }).click();
    await standsAt(page, id, time);
  }
});

/** A service for which clients need nobody, and somebody who has come for it. */
async function bookSauna(page: Page, locationId: string) {
  const ask = async (name: string, type: string, input: object, answer: string) => {
    // The alias `answer` puts the result under the same key whichever mutation is called, so one
    // line can unpack them all.
    const query = `mutation ($input: ${type}!) { answer: ${name}(input: $input) { ${answer} } }`;
    const response = await page.request.post(`${SANDBOX}/graphql`, {
      headers: { 'X-Requested-With': 'XMLHttpRequest' },
      data: { query, variables: { input } },
    });
    return (await response.json()).data.answer;
  };
  // Shared by the service and the booked item, so that both have the same length of one hour; each
  // adds its own key for the type.
  const time = { durationInSeconds: 3600, isMainServicingTime: true };
  const variant = { id: 'new', name: '', price: '30', priceType: 'FIXED', overrides: [] };
  const sauna = {
    name: 'Sauna hour',
    serviceGroupId: '5000001',
    description: '',
    aftercare: '',
    gender: 'EVERYONE',
    sku: '',
    pricingLevels: [{ ...variant, timeSegments: [{ ...time, durationType: 'SERVICING_TIME' }] }],
    locationIds: [locationId],
    employeeIds: [],
    employeeRequired: false,
    resourceRequirements: [],
    addOnGroupIds: [],
    onlineBookingEnabled: true,
    upsellMembershipIds: [],
    itemLocationTaxRates: [],
    voucherEnabled: true,
    patchTestRequired: false,
    commissionEnabled: true,
    commissions: [],
    formAttachments: [],
  };
  // The service has to be saved first: the appointment refers to the id of the pricing level that
  // the server assigns here.
  const { service } = await ask(
    'Partners_saveService',
    'Catalog_SaveServiceInput',
    sauna,
    'service { servicePricingLevels { id } }',
  );
  const item = {
    key: 'one',
    servicePricingLevelId: service.servicePricingLevels[0].id,
    employeeRequested: false,
    startInSeconds: 14 * 3600,
    segments: [{ ...time, type: 'SERVICING' }],
    serviceAddOns: [],
    resourceIds: [],
  };
  // The date has to be the one that the test opens afterwards, or the column it looks for would
  // not be there.
  const appointment = { locationId, date: '2026-03-19', notes: '', items: [item] };
  const input = { idempotencyKey: 'sauna', appointment };
  await ask(
    'Appointments_createAppointment',
    'Appointments_CreateAppointmentInput',
    input,
    'appointment { id }',
  );
}

test('what nobody does has a column of its own, until somebody takes it over', async ({ page, world }) => {
  // The case serves for its location alone; the booking under test is created below.
  const { locationId } = await findCase(world, ROOTS);
  await bookSauna(page, locationId);
  // The cast allows a case with nothing but the date and the location.
  await openDay(page, { date: '2026-03-19', locationId } as Case);
  const nobody = heads(page).filter({ hasText: 'No team member' });
  await nobody.scrollIntoViewIfNeeded();
  const sauna = bookings(page).filter({ hasText: 'Sauna hour' });
  // Takes what follows the last hyphen of the element's id as the booking's id: "a-b-12" would
  // give "12".
  const id = (await sauna.getAttribute('id'))!.split('-').at(-1)!;
  // The column without a team member has a colleague to its left, so minus one column width hands
  // the booking over.
  await drag(page, id, -(await boxOf(nobody)).width, 0);
  await outcome(page, 'Appointment updated');
  expect(await personOf(page, id)).toMatch(/^\d+$/);
  await expect(sauna).toBeVisible();
  // With its last booking gone, the column has to disappear without a reload.
  await expect(nobody).toHaveCount(0);
});

test('a service that leaves its bundle for another day splits it', async ({ page, world }) => {
  world.expectFailure('422 PATCH /api/bookings/:id');
  const { id } = await openCase(page, world, 'a bundle', 19);
  // Turns the day view into three days of one person by rewriting the address, so that the columns
  // are days and a sideways drag changes the date.
  await page.goto(
    page
      .url()
      .replace('view=day', 'view=day_3')
      .replace('e-working', `e-${await personOf(page, id)}`),
  );
  await expect(heads(page)).toHaveCount(3);
  await scrollToHour(page, 19);
  // Columns 0 and 2 are two days apart.
  const [first, third] = [await pointAt(page, 0, 0), await pointAt(page, 2, 0)];
  await drag(page, id, third.x - first.x, 0);
  // The question about the bundle comes before the usual confirmation, so the order of these two
  // answers is fixed.
  await question(page, 'Split bundle?').getByRole('button', { name: 'Split' }).click();
  await update(page);
  await outcome(page, 'Appointment rescheduled');
  await booking(page, id).click();
  await expect(drawer(page)).toContainText('Body wrap');
  await expect(drawer(page)).not.toContainText('Spa afternoon');
});

test('the end is pulled down, and up no further than the processing times allow', async ({ page, world }) => {
  const { id } = await openCase(page, world, ROOTS, 14);
  async function pullEnd(dy: number) {
    // The pointer goes over the box before the handle is measured, since the handle belongs to the
    // box that is being pointed at.
    await booking(page, id).hover();
    const { x, y, width } = await boxOf(page.locator('[data-qa="event-extend-handle"]'));
    await page.mouse.move(x + width / 2, y + 4);
    await page.mouse.down();
    await page.mouse.move(x + width / 2, y + 4 + dy, { steps: 4 });
    await page.mouse.up();
  }
  // Half an hour on top of 3:10 gives 3:40.
  await pullEnd(HOUR / 2);
  await standsAt(page, id, '2:00 – 3:40');
  // Three hours up would put the end before the start. It stops at 2:30 instead, half an hour
  // after the start.
  await pullEnd(-3 * HOUR);
  await standsAt(page, id, '2:00 – 2:30');
  await page.reload();
  await standsAt(page, id, '2:00 – 2:30');
  // Both changes of length were saved, but neither may have sent the client a message.
  expect(await world.outbox()).toEqual([]);
  // A press on the end without dragging opens the booking, like a press anywhere else on the box.
  await scrollToHour(page, 14);
  await pullEnd(0);
  await expect(drawer(page)).toBeVisible();
});

test('a box without its processing times does not jump when it is picked up', async ({ page, world }) => {
  const query =
    'mutation { updateCalendarProviderSettings(input: { displayProcessingTimeSegments: false }) { __typename } }';
  // The setting has to change before the calendar is opened, so that the first drawing already
  // leaves the processing times out.
  await page.request.post(`${SANDBOX}/graphql`, {
    headers: { 'X-Requested-With': 'XMLHttpRequest' },
    data: { query },
  });
  const { id } = await openCase(page, world, ROOTS, 14);
  const before = await boxOf(booking(page, id));
  // The booking lasts 70 minutes, from 2:00 to 3:10, but its box is 45 minutes tall, less 2 px.
  expect(before.height).toBe(0.75 * HOUR - 2);
  // The pull is purely sideways and just over the 10 px that start a drag, so any change in `y` or
  // height would be a jump.
  await pull(page, id, 12, 0);
  expect(await boxOf(copy(page))).toMatchObject({ y: before.y, height: before.height });
});

test('at the edges the grid scrolls and the day turns; one service of three leaves its appointment', async ({
  page,
  world,
}) => {
  world.expectFailure('422 PATCH /api/bookings/:id');
  const { id } = await openCase(page, world, 'three services over two people', 11, 2);
  await booking(page, id).click();
  await expect(drawer(page)).toContainText('Thu, Mar 19');
  await page.keyboard.press('Escape');
  await expect(drawer(page)).toHaveCount(0);
  // Measured after the drawer has closed, because the right edge used below depends on the space
  // it took.
  const grid = await boxOf(page.locator('.timeline-view'));
  await pull(page, id, 0, 20);
  // Resting 2 px above the lower edge scrolls the grid until the original box is gone from the
  // page; the drag has to survive that.
  await page.mouse.move(grid.x + 300, grid.y + grid.height - 2);
  await expect(booking(page, id)).toHaveCount(0);
  // Resting at the right edge turns to the next day, still with the button down.
  await page.mouse.move(grid.right - 2, grid.y + 300);
  await expect(heading(page)).toHaveText('Friday, March 20');
  // The pointer leaves the edge before the release, so that the day doesn't turn again.
  await page.mouse.move(grid.x + 120, grid.y + 300);
  await page.mouse.up();

  await question(page, 'Split appointment?').getByRole('button', { name: 'Split' }).click();
  await update(page);
  // Which column it lands in depends on how far the grid had scrolled sideways.
  await expect(booking(page, id)).toBeVisible();
  await expect(booking(page, id)).not.toHaveAttribute('data-visit');
  // It opens its own appointment, not the one that it has left.
  await booking(page, id).click();
  await expect(drawer(page)).toContainText('Fri, Mar 20');
});

test.describe('in Tokyo', () => {
  test.use({ timezoneId: 'Asia/Tokyo' });

  test('a drop on 14:00 is 14:00 on the day the clocks change', async ({ page, world }) => {
    world.expectFailure('422 PATCH /api/bookings/:id');
    // The browser is in Tokyo and the appointment in London. A time worked out in the browser's
    // zone would land hours away.
    const { id } = await openCase(page, world, 'the clocks change on 2026-10-25', 14);
    // The second drag undoes the first, so the booking arrives at 14:00 through a real drop and
    // wasn't just left there.
    for (const [dy, time] of [
      [-2 * HOUR, '12:00 – 12:45'],
      [2 * HOUR, '2:00 – 2:45'],
    ] as const) {
      await drag(page, id, 0, dy);
      await update(page);
      await standsAt(page, id, time);
    }
    const answer = await page.request.get(`${SANDBOX}/api/bookings/${id}`);
    // The offset is +00:00 because London is back on winter time by that afternoon; +01:00 would
    // mean that the change was missed.
    expect((await answer.json()).data.attributes.start).toBe('2026-10-25T14:00:00+00:00[Europe/London]');
  });
});

test('a series that is dragged onto lunch names the dates, and stays unless that is confirmed', async ({
  page,
  world,
}) => {
  world.expectFailure('422 PATCH /api/bookings/:id');
  const series = await findCase(world, 'a weekly series');
  // Index 4 is the fifth date of the series, and the day opened next has to be that date.
  const id = series.bookingIds[4]!;
  await openDay(page, { ...series, date: '2026-03-26' });
  await scrollToHour(page, 11.5);
  const asked = question(page, '3 dates aren’t available');
  for (const [answer, time] of [
    ['Cancel', '10:00 – '],
    ['Save anyway', '1:00 – '],
  ] as const) {
    // 10:00 plus three hours is 1:00. After "Cancel" the box has to be back at 10:00 for the
    // second round to end there too.
    await drag(page, id, 0, 3 * HOUR);
    await page.getByRole('radio', { name: 'This and future appointments' }).check();
    await update(page);
    await expect(asked).toContainText(/Thu, Apr 9\s*Dayo Alabi is busy/);
    await asked.getByRole('button', { name: answer }).click();
    await standsAt(page, id, time);
  }
});

test('a series asks both questions at once, and "future" leaves last week alone', async ({ page, world }) => {
  world.expectFailure('422 PATCH /api/bookings/:id');
  const series = await findCase(world, 'a weekly series');
  const { bookingIds } = series;
  const id = bookingIds[5]!;
  await openDay(page, { ...series, date: '2026-04-02' });
  await scrollToHour(page, 11);
  const dialog = question(page, 'Update repeating appointment');
  await drag(page, id, 0, HOUR);
  // The choice of dates and the checkbox stand in one dialog, so a single answer settles both.
  await expect(dialog.getByRole('checkbox')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(copy(page)).toHaveCount(0);
  await standsAt(page, id, '10:00 – ');

  await drag(page, id, 0, HOUR);
  await dialog.getByRole('radio', { name: 'This and future appointments' }).check();
  // Somebody else changes the day in the meantime.
  const reloaded = page.waitForResponse(
    (response) => !!response.request().postData()?.includes('calendarBookings'),
  );
  const {
    bookingIds: [walkIn],
    date,
  } = await findCase(world, 'a walk-in');
  // The wait for the reload is set up before this change is sent, or a quick response could be
  // missed.
  await page.request.patch(`${SANDBOX}/api/bookings/${walkIn}`, {
    headers: { 'X-Requested-With': 'XMLHttpRequest' },
    data: { data: { attributes: { start: `${date}T13:00` } } },
  });
  await (await reloaded).finished();
  await nextFrame(page);
  // The reload has redrawn the day under the open dialog; the copy must still be held at the new
  // time.
  await expect(copy(page)).toContainText('11:00 – ');
  await dialog.getByRole('checkbox').uncheck();
  await update(page);
  // A week later, somebody else is booked at that time.
  await page.getByRole('button', { name: 'Save anyway' }).click();
  await standsAt(page, id, '11:00 – ');

  const startOf = async (index: number) =>
    (await (await page.request.get(`${SANDBOX}/api/bookings/${bookingIds[index]}`)).json()).data.attributes
      .start;
  // The dragged date is index 5. Index 4, a week earlier, keeps 10:00, and index 6, a week later,
  // moves along to 11:00.
  expect([await startOf(4), await startOf(6)]).toEqual([
    expect.stringContaining('T10:00'),
    expect.stringContaining('T11:00'),
  ]);
  // The checkbox was cleared before the update, so the client hears nothing.
  expect(await world.outbox()).toEqual([]);
});

test.describe('when the line is bad', () => {
  test.use({
    isFirstVisit: true,
    // A warning that shows automatically may still be on its way when the connection breaks.
  });

  test('a failure puts the box back; a lost answer tells nobody twice', async ({ page, world }) => {
    world.expectFailure('422 PATCH /api/bookings/:id');
    const { id } = await openCase(page, world, ROOTS, 14);
    await world.rule({ method: 'PATCH', status: 500 });
    await drag(page, id, 0, HOUR);
    await outcome(page, 'The appointment couldn’t be rescheduled. Please try again.');
    await expect(copy(page)).toHaveCount(0);
    await standsAt(page, id, '2:00 – 3:10');

    // The same drag again now gets as far as the question, so the failure above has left the
    // booking fit to be moved.
    await drag(page, id, 0, HOUR);
    await expect(question(page, 'Update appointment')).toBeVisible();
    // Set after the question has appeared, since the question itself is an answer that has to
    // arrive. From here the answers to a change are lost.
    await world.rule({ method: 'PATCH', lost: true, times: 10 });
    await update(page);
    await outcome(page, 'Appointment rescheduled');
    await standsAt(page, id, '3:00 – 4:10');
    // However often the change was sent again, the client is told once.
    expect(await world.outbox()).toHaveLength(1);

    await page.context().setOffline(true);
    await drag(page, id, 0, HOUR);
    await expect(page.getByText(/^You’re offline, so this didn’t go through/)).toBeVisible();
    await expect(copy(page)).toHaveCount(0);
  });
});

test('the keyboard picks a booking up, moves it, makes it longer and drops it, and says so', async ({
  page,
  world,
}) => {
  world.expectFailure('422 PATCH /api/bookings/:id');
  const { id } = await openCase(page, world, ROOTS, 14);
  const said = qa(page, 'said-assertive');
  // It is added soon after the page has started.
  await expect(said).toBeAttached();
  await booking(page, id).focus();
  // The steps build on each other: an arrow moves by 5 minutes or one column, PageDown by an hour,
  // and Shift moves the end alone. Escape returns to 2:00, which the second Space confirms.
  for (const [key, words] of [
    ['Space', 'Picked up at 2:00 – 3:10, Friday, March 20, Priya Nair.'],
    ['ArrowDown', '2:05 – 3:15'],
    ['Escape', 'Move canceled'],
    ['Space', 'Picked up at 2:00 – 3:10'],
    ['ArrowRight', '2:00 – 3:10, Friday, March 20, Tomasz Lis'],
    ['PageDown', '3:00 – 4:10'],
    ['Shift+ArrowDown', '3:00 – 4:15'],
  ]) {
    await page.keyboard.press(key!);
    await expect(said).toContainText(words!);
  }
  await page.keyboard.press('Enter');
  // Hides the imported `update` inside this test, so that the button is pressed with the keyboard
  // as well.
  const update = page.getByRole('button', { name: 'Update', exact: true });
  await expect(update).toBeVisible();
  // The drop isn't final while the question is open, so nothing may be announced as dropped yet.
  await expect(qa(page, 'said-polite')).toBeEmpty();
  await update.press('Enter');
  await standsAt(page, id, '3:00 – 4:15', 'Tomasz Lis');
  await expect(qa(page, 'said-polite')).toContainText('Dropped at 3:00 – 4:15, Friday, March 20, Tomasz Lis');
  await expect(booking(page, id)).toBeFocused();
});

test('on another day the keyboard still holds the booking, and a cancelled drop says so', async ({
  page,
  world,
}) => {
  world.expectFailure('422 PATCH /api/bookings/:id');
  const { id } = await openCase(page, world, ROOTS, 14);
  await page.goto(
    page
      .url()
      .replace('view=day', 'view=day_3')
      .replace('e-working', `e-${await personOf(page, id)}`),
  );
  await scrollToHour(page, 14);
  const grid = page.getByRole('region', { name: 'Bookings' });
  await booking(page, id).focus();
  await page.keyboard.press('Space');
  // The view shows three days and the booking starts on the first, so the third press takes it to
  // a day beyond them.
  for (let day = 0; day < 3; day++) await page.keyboard.press('ArrowRight');
  await expect(booking(page, id)).toHaveCount(0);
  // The focused box has left the page with its day. The grid takes the focus, or Enter would reach
  // nothing.
  await expect(grid).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(question(page, 'Update appointment')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(qa(page, 'said-polite')).toHaveText('Move canceled. Nothing has changed.');
  await expect(grid.locator(':focus')).toBeVisible();
  // The one request is the drop that raised the question; cancelling sends no second one.
  expect(await drops(world)).toHaveLength(1);
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });

  test('a swipe scrolls, a hold drags, and the handle of a lifted box makes it longer', async ({
    page,
    world,
  }) => {
    world.expectFailure('422 PATCH /api/bookings/:id');
    const { id } = await openCase(page, world, ROOTS, 14);
    const finger = await fingerOf(page);
    // Expects the finger to be down already. It moves in quarters, so `HOUR` is covered in four
    // parts, and then lifts.
    async function slide(x: number, y: number, dy: number) {
      for (const part of [0.25, 0.5, 0.75, 1]) await finger.move({ x, y: y + dy * part });
      await finger.up();
    }
    async function hold() {
      const { x, y } = await boxOf(booking(page, id));
      await finger.down({ x: x + 60, y: y + 20 });
      // Waits for the copy and not for a fixed time, so the hold lasts as long as the page needs.
      await expect(copy(page)).toBeVisible();
      return [x + 60, y + 20] as const;
    }

    await slide(...(await hold()), HOUR);
    // After a touch the page asks by itself before sending anything, as the empty list of drops
    // shows. The first update sends the change, and the second answers the server's question.
    await expect(question(page, 'Update appointment?')).toContainText('3:00 – 4:10');
    expect(await drops(world)).toEqual([]);
    await update(page);
    await expect(question(page, 'Update appointment')).toBeVisible();
    await update(page);
    await standsAt(page, id, '3:00 – 4:10');

    // Lifting the finger without moving leaves the box picked up, and this is when its handle can
    // be taken.
    await hold();
    await finger.up();
    const handle = await boxOf(page.locator('[data-qa="event-extend-handle"]'));
    await finger.down({ x: handle.x + 20, y: handle.y + 20 });
    await slide(handle.x + 20, handle.y + 20, HOUR / 2);
    await update(page);
    await standsAt(page, id, '3:00 – 4:40');

    const { x, y } = await boxOf(booking(page, id));
    // Both are sent at once: on a slow machine, a finger that pauses in between would count as holding.
    await Promise.all([finger.down({ x: x + 60, y: y + 20 }), finger.move({ x: x + 60, y: y - 20 })]);
    // The finger is already 20 px above where it went down and goes 100 px further, 120 in all;
    // the box has to follow by more than 50.
    await slide(x + 60, y - 20, -100);
    await expect.poll(async () => (await boxOf(booking(page, id))).y).toBeLessThan(y - 50);
    await expect(copy(page)).toHaveCount(0);
  });
});
