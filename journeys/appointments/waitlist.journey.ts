/*
 * Drives the salon's waitlist through a real browser: adding a client in the wizard, booking freed
 * times, automatic offers, failures, long lists, keyboard and phone. Most journeys start with
 * openWaitlist, which seeds the data before the calendar is opened, and then go through fillIn or
 * join, which walk the wizard's steps in their fixed order. The page is checked through locators,
 * while ask talks to the server directly to prepare or read what the screen doesn't offer. State
 * lives in the world given to each test: its seed, its rules for failing requests, its request log
 * and its outbox. A second page from openAs plays a colleague, whose changes must reach the first
 * page without a reload.
 */
import type { Locator, Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { bookings, findCase, SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, SANDBOX, test, type World } from '#journeys/harness.ts';
import { tabTo } from '../keys.ts';
import { chooseStatus, toast } from './acting.ts';
import { drawer, FREE_DAY, FREE_TIMES, items, openFreeDay, pickService, press } from './booking.ts';
import { button, pickEntry } from '#journeys/locators.ts';

/**
 * This date is also written out as "March 20" in fillIn and in several expectations, so a change
 * here has to be made there as well.
 */
const FULL_DAY = '2026-03-20';
/**
 * The operation name that the rules match on when a test makes saving fail.
 */
const SAVE = 'saveWaitlistEntry';

/**
 * These helpers return locators, which look up their elements anew at each use. They can therefore
 * be called before the drawer or the wizard is there, and they stay valid when the list is drawn
 * again.
 */
const rows = (page: Page) => page.locator('[data-qa="waitlist-row"]');
const entry = (page: Page) => page.locator('[data-qa="waitlist-entry"]');
const status = (page: Page) => entry(page).locator('[data-qa="waitlist-status"]');
const slots = (page: Page) => entry(page).locator('[data-qa="waitlist-slot"]');
const count = (page: Page) => page.locator('[data-qa="waitlist-count"]');
const wizard = (page: Page) => page.locator('[data-qa="waitlist-wizard"]');
const next = (page: Page) => page.locator('[data-qa="next-button"]');
const saveButton = (page: Page) => page.locator('[data-qa="save-waitlist-entry"]');
/**
 * The search is limited to the grid, because a chosen day also appears outside it as a group with
 * the date in its name. Callers end their pattern with a comma, so that the number of the day is
 * matched to its end.
 */
const day = (page: Page, name: RegExp) => wizard(page).getByRole('grid').getByRole('button', { name });

/**
 * Seeds first and opens the calendar afterwards, so that the page loads the data it is meant to
 * show. With the default of 0 entries, a test can count on the rows it makes itself.
 */
async function openWaitlist(page: Page, world: World, date = FULL_DAY, waitlistEntries = 0) {
  await world.seed({ salon: 'main', counts: { waitlistEntries } });
  await openFreeDay(page, world, date);
  await button(page, 'Waitlist').click();
}

/**
 * The name serves twice, as the search text and as the name of the option to click. Anything that
 * the option shows will do, which is how a client without a name is picked by contact number.
 * Several options can match, so the first is taken.
 */
async function pickClient(page: Page, name = 'Hannah Weiss') {
  await page.getByRole('combobox', { name: 'Search client' }).fill(name);
  await page.getByRole('option', { name }).first().click();
}

/**
 * Chooses a service and passes its extra step if there is one. An add-on can be given only for a
 * service that has such a step, because otherwise the checkbox never appears and the check times
 * out.
 */
async function pickOffer(page: Page, name: string, addOn?: string) {
  await pickService(page, name);
  const going = button(page, 'Continue');
  // Waits until one of two outcomes is on screen: the extra step with Continue, or the list of
  // services with "Add service". A button under an inert ancestor doesn't count, because it lies
  // behind the layer in front; if it did, the wait could end too early or find two elements, which
  // Playwright refuses here.
  await expect(going.or(button(page, 'Add service').and(page.locator(':not([inert] *)')))).toBeVisible();
  if (addOn) await page.getByRole('checkbox', { name: addOn }).check();
  // isVisible answers at once without waiting, so it is reliable only after the wait above has
  // settled which of the two outcomes came.
  if (await going.isVisible()) await going.click();
}

/** Fills in a waitlist entry up to the last step, without saving it. */
async function fillIn(page: Page, client: string, service: string, addOn?: string) {
  await press(page, 'Add to waitlist');
  await pickClient(page, client);
  await pickOffer(page, service, addOn);
  // The field carries the name of the service in its label. Asking for Tomasz ties the entry to
  // him, so a booking of his that is cancelled on that day can free a fitting time.
  await pickEntry(page, `Team member for ${service}`, 'Tomasz Lis');
  await next(page).click();
  await day(page, /March 20,/).click();
  await next(page).click();
}

/**
 * Ends on the page of the new entry, not on the list. Whoever wants to add another or look at the
 * rows has to press Back first.
 */
async function join(page: Page, client: string, service: string, addOn?: string) {
  await fillIn(page, client, service, addOn);
  await saveButton(page).click();
  // Waiting for the status makes sure that the entry has been saved before the caller goes on.
  await expect(status(page)).toHaveText('Waiting');
}

/** A colleague cancels a booking at another desk. Returns the time at which it began. */
async function cancelBookingOfTomasz(colleague: Page, world: World) {
  await openFreeDay(colleague, world, FULL_DAY);
  // Picks a booking of the service that the waiting client wants, so the gap it leaves is long
  // enough for that service.
  const box = bookings(colleague)
    .and(colleague.getByLabel(/, Cut and finish, .*Tomasz/))
    .first();
  // Takes the first time in the label, which is the start: "10:30 – 11:45" gives "10:30". It is
  // read before the cancellation, because the locator is evaluated again at each use and might
  // then find another booking. A label without a time makes the destructuring throw.
  const [time] = /\d+:\d\d/.exec((await box.getAttribute('aria-label'))!)!;
  await box.click();
  await chooseStatus(colleague, 'Cancel');
  await colleague.getByLabel('Cancellation reason').selectOption({ index: 1 });
  await press(colleague, 'Cancel appointment');
  // The drawer closes once the cancellation has gone through, so the caller can look for the freed
  // time from here on.
  await expect(drawer(colleague)).toBeHidden();
  return time;
}

/**
 * Sends a query with the cookies of the page's own browser context, so the server answers as it
 * would to the person signed in there. Only the data part of the answer is returned.
 */
async function ask(page: Page, query: string) {
  const headers = { 'X-Requested-With': 'XMLHttpRequest' };
  return (await (await page.request.post(`${SANDBOX}/graphql`, { headers, data: { query } })).json()).data;
}

test('a client waits on a full day, and gets the time that a cancellation frees', async ({
  page,
  world,
  openAs,
}) => {
  await openWaitlist(page, world);
  await expect(page.getByText('You don’t have any clients on the waitlist')).toBeVisible();
  await join(page, 'Hannah Weiss', 'Cut and finish');
  await expect(entry(page)).toContainText('None of the preferred times are available yet');
  // The title tells the entries that wait from those that could be booked now. The badge checked
  // next shows only the second number and stays hidden while it is 0.
  await expect(button(page, 'Waitlist')).toHaveAttribute('title', 'Waiting: 1. Available to book: 0.');
  await expect(count(page)).toBeHidden();

  // The colleague works in a page of his own. The first page is not reloaded, so the badge and the
  // slot must appear through a live update.
  const time = await cancelBookingOfTomasz(await openAs('owner'), world);
  await expect(count(page)).toHaveText('1');
  const slot = slots(page).filter({ hasText: time });
  await expect(slot).toBeVisible();
  expect(await violations(page, '.root-container')).toEqual([]);

  // Opening the same free times again sends no second request.
  await slot.click();
  await expect(items(page)).toContainText('with Tomasz Lis (requested)');
  await press(page, 'Close');
  await slot.click();
  await expect(page.locator('[data-qa="customer-panel"]')).toContainText('Hannah Weiss');
  await expect(page.locator('[data-qa="appointment-time"]')).toContainText(time);
  // Read only after the client and the time are shown for the second time; earlier, a second
  // request might still have been on its way.
  expect(await world.log(FREE_TIMES)).toHaveLength(1);
  await press(page, 'Save');

  // Saving the appointment also settles the entry: its status changes, and the badge goes because
  // nothing is left to book.
  await expect(status(page)).toHaveText('Booked');
  await expect(count(page)).toBeHidden();
  await press(page, 'View appointment');
  await expect(drawer(page)).toContainText(/Hannah Weiss.*Cut and finish.*Tomasz Lis/);
});

test('the team reads that somebody may have joined the waitlist online in a client’s name', async ({
  page,
  world,
}) => {
  await openWaitlist(page, world);
  await join(page, 'Hannah Weiss', 'Cut and finish');
  // An entry made by the team has no address of its own that differs from the profile, so there is
  // no notice yet. This is the counterpart to the check after the online request.
  await expect(entry(page).locator('[data-qa="wish-email"]')).toBeHidden();
  // Takes the id out of the address of the open entry, up to the next slash or question mark.
  const id = /entry\/([^/?]+)/.exec(page.url())![1];
  const settings =
    'marketplaceEnabled: true, waitlistType: MANUAL, waitlistPriority: OFFER_TO_ALL, waitlistsOutsideOpeningHoursAllowed: false';
  // The settings are changed on the server before the booking form is posted, so that the online
  // request meets a waitlist that is switched on and run by hand.
  await ask(
    page,
    `mutation { Waitlists_updateWaitlistProviderSettings(input: { ${settings} }) { __typename } }`,
  );
  // The online form wants the id of the pricing level, not that of the service. The inline
  // fragment picks it from an item that can be of several types.
  const item = 'offerItem { ... on Waitlists_ServicePricingLevel { id } }';
  const { known } = await ask(
    page,
    `{ known: Waitlists_waitlistEntry(id: "${id}") { locationId customer { contactNumber } attendees { requestedOfferItems { ${item} } } } }`,
  );
  const level = known.attendees[0].requestedOfferItems[0].offerItem.id;
  const query = `location=${known.locationId}&services=${level}&staff=anybody&from=${FULL_DAY}&wait=yes`;
  // Posts the public form as a visitor would. The mobile number is the one in Hannah's profile
  // while the email address is another, so the request lands under her name although somebody else
  // may have sent it.
  await page.request.post(`${SANDBOX}/book-now/fern-and-fold/services?${query}`, {
    form: {
      firstName: 'Hannah',
      email: 'somebody@mail.example',
      mobileNumber: known.customer.contactNumber,
      [`day-${FULL_DAY}`]: '1',
    },
  });
  await entry(page).getByRole('button', { name: 'Back' }).click();
  // Hannah now has two rows. The list begins with the oldest entry, so the last one is the request
  // that came in online.
  await rows(page).getByRole('button', { name: 'Hannah Weiss' }).last().click();
  const notice = entry(page).locator('[data-qa="wish-email"]');
  await expect(notice).toContainText('somebody@mail.example gets the messages about this request.');
  // Taking the address over into the profile removes the reason for the notice, which therefore
  // disappears.
  await press(page, 'Save to profile');
  await expect(notice).toBeHidden();
});

test('a client without a name is found on the list, too', async ({ page, world }) => {
  await openWaitlist(page, world);
  const { cases } = (await world.control('seed')) as { cases: Record<string, { clientId: string }> };
  // The seed lists its special cases by label. The contact number is then read from the server,
  // since it is the only thing by which this client can be searched.
  const { clientId } = cases['a client without a name']!;
  const { client } = await ask(page, `{ client: Customers_customer(id: "${clientId}") { contactNumber } }`);
  await join(page, client.contactNumber, 'Cut and finish');
  await expect(button(entry(page), 'Unnamed client')).toBeVisible();
  await entry(page).getByRole('button', { name: 'Back' }).click();
  await expect(rows(page).getByRole('button', { name: 'Unnamed client' })).toBeVisible();
});

test('wishes are merged, nothing goes on without one, and a deleted service is told', async ({
  page,
  world,
}) => {
  await openWaitlist(page, world);
  await press(page, 'Add to waitlist');
  // A walk-in has nobody who could be told about a free time, so the waitlist's search must not
  // offer one.
  await expect(page.getByRole('option', { name: 'Walk-In' })).toBeHidden();
  // Goes on without a client on purpose. The step may be skipped here, and the missing client is
  // reported only when the entry is saved.
  await next(page).click();
  await pickOffer(page, 'Cut and finish');
  await next(page).click();

  // A day is required, unlike the client: without one the wizard goes no further.
  await expect(next(page)).toBeDisabled();
  await day(page, /March 24,/).click();
  await day(page, /March 25,/).click();
  const tuesday = page.getByRole('group', { name: /March 24/ });
  // The first two ranges overlap and must become one, 10:00 to 12:00. The third has no end and
  // runs until midnight. The second chosen day, March 25, gets no range at all.
  const wishes = [
    ['10:00:00', '11:00:00'],
    ['10:30:00', '12:00:00'],
    ['14:00:00', 'none'],
  ];
  for (const [from, until] of wishes) {
    await tuesday.getByRole('button', { name: 'Add time range' }).click();
    // Each added range is the last in the group, so last() fills in the new one and leaves the
    // earlier ones alone.
    await tuesday.getByLabel('From').last().selectOption(from!);
    await tuesday.getByLabel('Until').last().selectOption(until!);
  }
  expect(await violations(page, '.root-container')).toEqual([]);
  await next(page).click();
  await page.getByPlaceholder('Add a note').fill('Prefers a call');

  // The client step was skipped.
  await saveButton(page).click();
  await expect(toast(page, 'Select a client to save the entry')).toBeVisible();
  // The refused save has led to the client step, and picking somebody there is enough to make
  // saving possible again. The wishes and the note aren't entered anew.
  await pickClient(page);
  await saveButton(page).click();
  // One definition for each day, in order. The ranges of a day stand in separate elements without
  // a space between them, hence "12:00 PM2:00 PM". The day without a range reads "Any time".
  await expect(entry(page).getByRole('definition')).toHaveText([
    '10:00 AM - 12:00 PM2:00 PM - 12:00 AM',
    'Any time',
  ]);

  await press(page, 'Edit');
  // An entry that hasn't been changed can't be saved.
  await expect(saveButton(page)).toBeDisabled();
  await press(page, 'Change services');
  await pickEntry(page, 'Team member for Cut and finish', 'Tomasz Lis');
  // Back throws away the choice of team member made in this step, so the entry still counts as
  // unchanged and Save stays disabled. The new note then enables it.
  await wizard(page).getByRole('button', { name: 'Back' }).click();
  await expect(saveButton(page)).toBeDisabled();
  await page.getByPlaceholder('Add a note').fill('Prefers a text');
  await saveButton(page).click();
  await expect(wizard(page)).toBeHidden();
  await expect(entry(page)).toContainText('Prefers a text');

  const menu = await ask(
    page,
    '{ Partners_catalogItems(first: 99) { edges { node { service { id name } } } } }',
  );
  const services: { node: { service?: { id: string; name: string } } }[] = menu.Partners_catalogItems.edges;
  // The catalogue can hold items that are not services, so the service of a node may be missing
  // and is compared with care.
  const { id } = services.find(({ node }) => node.service?.name === 'Cut and finish')!.node.service!;
  const deleted = await page.request.delete(`${SANDBOX}/api/services/${id}?isConfirmed=true`, {
    headers: { 'X-Requested-With': 'XMLHttpRequest' },
  });
  expect(deleted.ok()).toBe(true);
  // The service was deleted behind the page's back by a direct request, so the page is loaded
  // again to learn of it. That builds the whole calendar anew, hence the longer timeout below.
  await page.reload();
  await expect(entry(page)).toContainText('The requested services have been deleted.', {
    timeout: SALON_IS_BUILT,
  });
  await press(page, 'Edit');
  await press(page, 'Change services');
  // The deleted service is still listed in the wizard under its old name, which is what allows it
  // to be exchanged for another.
  await press(page, 'Options for Cut and finish');
  await page.getByRole('menuitem', { name: 'Change service' }).click();
  await pickOffer(page, 'Restyle');
  await next(page).click();
  await saveButton(page).click();
  await expect(wizard(page)).toBeHidden();
  await expect(entry(page)).not.toContainText('have been deleted');
});

test('an entry is booked with all it has: a service twice, add-ons, a member for each part of a bundle', async ({
  page,
  world,
}) => {
  await openWaitlist(page, world, FREE_DAY);
  await press(page, 'Add to waitlist');
  await pickClient(page);
  await pickOffer(page, 'Restyle', 'Shine spray');
  // Exchanges the add-on of the first Restyle, so that the booking can later be checked for the
  // new one and for the absence of the old one.
  await press(page, 'Options for Restyle');
  await page.getByRole('menuitem', { name: 'Edit add-ons' }).click();
  await page.getByRole('checkbox', { name: 'Shine spray' }).uncheck();
  await page.getByRole('checkbox', { name: 'Scalp massage' }).check();
  await press(page, 'Apply');
  for (const name of ['Restyle', 'Colour and cut']) {
    await press(page, 'Add service');
    await pickOffer(page, name);
  }
  const members = wizard(page).getByRole('combobox', { name: /^Team member for/ });
  // Two times Restyle and the two parts of the bundle "Colour and cut" make four services, each
  // with a team member of its own.
  await expect(members).toHaveCount(4);
  await members.nth(1).click();
  await page.getByRole('option', { name: 'Tomasz Lis' }).click();
  // Takes whoever is second in the list for the last part of the bundle and remembers the name, so
  // the test depends on no particular person there.
  await members.nth(3).click();
  await page.getByRole('option').nth(1).click();
  const last = await members.nth(3).textContent();
  await next(page).click();
  await wizard(page).getByRole('button', { name: 'Next month' }).click();
  await day(page, /April 16,/).click();
  await next(page).click();

  // Changing the services and then discarding the change leaves the entry as it was.
  await press(page, 'Change services');
  await press(page, 'Options for Colour and cut');
  await page.getByRole('menuitem', { name: 'Split into individual services' }).click();
  // The split shows in the label only: the bundle had two parts before, so the number of members
  // stays at four. Back must then bring the bundle back.
  await expect(wizard(page)).not.toContainText('Bundle:');
  await expect(members).toHaveCount(4);
  await wizard(page).getByRole('button', { name: 'Back' }).click();
  await expect(wizard(page)).toContainText('Bundle: Colour and cut');
  await saveButton(page).click();

  await entry(page).getByRole('button', { name: 'more options' }).click();
  await page.getByRole('menuitem').first().click();
  await expect(items(page)).toHaveCount(4);
  // Nobody was chosen for the first service, so it is not marked as requested. The second and the
  // fourth carry the members picked in the wizard, in the same order.
  await expect(items(page).nth(0)).not.toContainText('(requested)');
  await expect(items(page).nth(1)).toContainText('Tomasz Lis (requested)');
  await expect(items(page).nth(3)).toContainText(`${last} (requested)`);
  // Exactly one, because the add-on belongs to the first Restyle and must not spread to the
  // second.
  await expect(drawer(page).getByText('Scalp massage')).toHaveCount(1);
  await expect(drawer(page)).not.toContainText('Shine spray');
  await press(page, 'Save');
  await expect(status(page)).toHaveText('Booked');
});

test('an automatic waitlist offers a freed time once, to the dearest entry that fits', async ({
  page,
  world,
  openAs,
}) => {
  await world.seed({ salon: 'main', counts: { waitlistEntries: 0 } });
  await page.goto('/setup/scheduling/waitlist');
  await page.getByRole('radio', { name: 'Automatic' }).check({ timeout: SALON_IS_BUILT });
  await page.getByRole('radio', { name: 'Highest value' }).check();
  expect(await violations(page)).toEqual([]);
  await press(page, 'Save');
  await expect(toast(page, 'Waitlist settings updated')).toBeVisible();

  await openFreeDay(page, world, FULL_DAY);
  await button(page, 'Waitlist').click();
  // Entered from the cheapest to the dearest. With "Highest value" chosen in the settings, the
  // list has to show them the other way round.
  for (const [client, service, addOn] of [
    ['Oliver Grant', 'Fringe trim'],
    ['Hannah Weiss', 'Cut and finish'],
    // The dearest, but too long for the gap.
    ['Mina Park', 'Restyle', 'Deep conditioning'],
  ]) {
    await join(page, client!, service!, addOn);
    await entry(page).getByRole('button', { name: 'Back' }).click();
  }
  await expect(button(page, 'Price (highest first)')).toBeVisible();
  await expect(rows(page)).toContainText(['Mina Park', 'Hannah Weiss', 'Oliver Grant']);

  await cancelBookingOfTomasz(await openAs('owner'), world);
  // In the order of the list: Mina's service doesn't fit the gap, Hannah has the dearest one that
  // does, and Oliver's would fit but is worth less. Only Hannah is notified.
  await expect(rows(page).locator('[data-qa="waitlist-status"]')).toHaveText([
    'Waiting',
    'Notified',
    'Waiting',
  ]);
  // Oliver gets no message, yet the team still sees the freed time in his row and could book it by
  // hand.
  await expect(rows(page).last().locator('[data-qa="waitlist-slot"]').first()).toBeVisible();
  const offers = (await world.outbox()).filter(({ subject }) => subject === 'A time has opened up');
  // An array in toMatchObject must have the same length, so this also proves that no second
  // message went out.
  expect(offers).toMatchObject([{ text: expect.stringMatching(/^Hannah, .*20 March/) }]);
});

test.describe('when the server fails', () => {
  // GraphQL reports a refusal in the body of an answer with status 200, so the page can't tell
  // from the status that something went wrong.
  const refusal = { status: 200, body: { errors: [{ message: 'Refused' }] } };

  test('the wizard stays whole, makes one entry, and a refused deletion keeps it', async ({
    page,
    world,
  }) => {
    await openWaitlist(page, world);
    await fillIn(page, 'Hannah Weiss', 'Cut and finish');
    await page.getByPlaceholder('Add a note').fill('Keep me');
    await press(page, 'Close');
    await page
      .getByRole('dialog', { name: 'Unsaved changes' })
      .getByRole('button', { name: 'Keep editing' })
      .click();

    const failed = page.getByText('The waitlist entry couldn’t be saved. Please try again.');
    // A rule without a number of times is used up by one request, so each failure below needs a
    // rule of its own and the last attempt succeeds.
    await world.rule({ operation: SAVE, status: 500 });
    await saveButton(page).click();
    await expect(failed.first()).toBeVisible();
    await expect(wizard(page)).toContainText(/Hannah Weiss.*Cut and finish.*Tomasz Lis.*Mar 20.*Keep me/);
    // Here the server makes the entry but its answer doesn't arrive. The list shows one row while
    // the wizard is still open with everything in it.
    await world.rule({ operation: SAVE, lost: true });
    await saveButton(page).click();
    await expect(rows(page)).toHaveCount(1);
    // While the button is busy a click might be ignored, and the double click would prove nothing.
    await expect(saveButton(page)).not.toHaveAttribute('aria-busy', 'true');
    // Two clicks on top of the lost answer are three attempts to save the same entry. There must
    // still be one row in the end.
    await saveButton(page).dblclick();
    await expect(status(page)).toHaveText('Waiting');
    await expect(rows(page)).toHaveCount(1);

    const choose = async (name: string) => {
      // The exact name is needed, since "Options for Cut and finish" and the like would match as
      // well.
      await entry(page).getByRole('button', { name: 'Options', exact: true }).click();
      await page.getByRole('menuitem', { name }).click();
    };
    await choose('Refresh');
    await expect(toast(page, 'Available times updated')).toBeVisible();
    await world.rule({ operation: 'deleteWaitlistEntry', ...refusal });
    await choose('Delete');
    await press(page, 'Delete');
    await expect(toast(page, 'Failed to delete waitlist entry!')).toBeVisible();
    await expect(status(page)).toHaveText('Waiting');
    await expect(rows(page)).toHaveCount(1);
    await choose('Delete');
    await press(page, 'Delete');
    await expect(page.getByText('No waitlist entries')).toBeVisible();

    // The rule lasts for 99 requests, so repeated attempts by the page fail too. It holds until
    // the rules are removed before Retry.
    await world.rule({ operation: 'waitlistEntries', status: 400, times: 99 });
    await page.getByRole('tab', { name: 'Booked' }).click();
    await expect(page.getByText('The waitlist couldn’t be loaded')).toBeVisible();
    await world.control('rules', undefined, 'DELETE');
    await press(page, 'Retry');
    await expect(page.getByText('No results found')).toBeVisible();
  });

  test('refused settings are told, and the old ones stay', async ({ page, world }) => {
    // Announces the console error that the refusal causes, so that it is expected in this test.
    world.expectFailure('Console error: CombinedError: [GraphQL] Refused');
    await page.goto('/setup/scheduling/waitlist');
    await page.getByRole('radio', { name: 'Automatic' }).check({ timeout: SALON_IS_BUILT });
    await world.rule({ operation: 'updateWaitlistProviderSettings', ...refusal });
    await press(page, 'Save');
    await expect(toast(page, 'Failed to update waitlist settings. Try again later')).toBeVisible();
    // Reads the setting from the server, because the page may still show the choice that was
    // refused.
    const stored = await ask(page, '{ settings: Waitlists_waitlistProviderSettings { waitlistType } }');
    expect(stored.settings.waitlistType).toBe('MANUAL');
  });
});

test('300 entries are read page by page, and can be searched, filtered and sorted', async ({
  page,
  world,
}) => {
  await openWaitlist(page, world, FULL_DAY, 300);
  await expect(rows(page)).toHaveCount(20);
  await expect(drawer(page)).toContainText('299 entries');
  expect(await violations(page, '.root-container')).toEqual([]);
  // The calendar behind the drawer reads ahead at the same time, so its requests don't count.
  const countRequests = async () =>
    (await world.log()).filter(({ operation }) => !/^calendarBookings|WorkingDays$/.test(operation ?? ''))
      .length;
  const before = await countRequests();
  // Scrolling the last row into view loads the next 20. From 20 rows, two rounds lead to 40 and
  // 60, which makes three requests for the list together with the first.
  for (const shown of [40, 60]) {
    await rows(page).last().scrollIntoViewIfNeeded();
    await expect(rows(page)).toHaveCount(shown);
  }
  expect(await world.log('waitlistEntries')).toHaveLength(3);
  // Nothing is asked for each row.
  expect((await countRequests()) - before, 'requests for 40 more rows').toBeLessThan(20);

  await press(page, 'Created (oldest first)');
  await expect(page.getByRole('menuitemradio')).toHaveCount(6);
  await page.getByRole('menuitemradio', { name: 'Price (lowest first)' }).click();
  await pickEntry(page, 'Team member', 'Tomasz Lis');
  // Counts the rows that break the filter; none may be left. The filters that follow are checked
  // in the same way.
  await expect(rows(page).filter({ hasNotText: 'with Tomasz Lis' })).toHaveCount(0);
  await press(page, 'Available to book');
  await expect(rows(page).filter({ hasNot: page.locator('[data-qa="waitlist-slot"]') })).toHaveCount(0);
  await press(page, 'Available to book');
  await press(page, 'Date');
  await page
    .getByRole('grid')
    .getByRole('button', { name: /March 22,/ })
    .click();
  await expect(rows(page).filter({ hasNotText: 'Mar 22' })).toHaveCount(0);
  // An empty list would pass the count of 0 above, so at least one row must be there.
  await expect(rows(page).first()).toBeVisible();
  await press(page, 'Any date');
  await press(page, 'Available to book');
  await page.reload();
  // The filter was switched on before the reload and has to be on afterwards, without another
  // click.
  await expect(button(page, 'Available to book')).toHaveAttribute('aria-pressed', 'true');
  await page.getByPlaceholder('Search by client or service').fill('nobody at all');
  await expect(page.getByText('Try adjusting your search criteria')).toBeVisible();
});

test('who sees only their own calendar is offered no times with colleagues', async ({
  page,
  world,
  openAs,
}) => {
  await openWaitlist(page, world, FULL_DAY, 30);
  const offered = (list: Page) =>
    rows(list).filter({ hasText: 'with Tomasz Lis' }).locator('[data-qa="waitlist-slot"]');
  // Shows that times with Tomasz exist for somebody who may see them. Without this, their absence
  // for the stylist would mean little.
  await expect(offered(page).first()).toBeVisible();
  const stylist = await openAs('stylist');
  await stylist.goto('/calendar/drawer/waitlist');
  // The rows are awaited first, because a list that hasn't loaded yet has no slots either.
  await expect(rows(stylist)).toHaveCount(20);
  await expect(offered(stylist)).toHaveCount(0);
});

test('list and wizard work by keyboard', async ({ page, world }) => {
  const { keyboard } = page;
  const enter = (target: Locator) => tabTo(target, 'Enter');

  await openWaitlist(page, world);
  await enter(button(page, 'Add to waitlist'));
  await expect(page.getByRole('combobox', { name: 'Search client' })).toBeFocused();
  await keyboard.type('Hannah Weiss');
  await expect(page.getByRole('option').nth(1)).toContainText('Hannah Weiss');
  // Enter picks the option that is marked as active, so the test waits for that mark before it
  // presses the key.
  await expect(page.getByRole('combobox', { name: 'Search client' })).toHaveAttribute(
    'aria-activedescendant',
    /\d/,
  );
  await keyboard.press('Enter');
  await expect(page.getByLabel('Search by service name')).toBeFocused();
  await expect(page.locator('[data-qa="service-item"]').first()).toBeVisible();
  await keyboard.type('Cut and finish');
  await keyboard.press('Enter');
  await enter(next(page));
  await tabTo(day(page, /March 19,/));
  // The arrow moves the focus within the grid from March 19 to March 20, and Enter chooses that
  // day.
  await keyboard.press('ArrowRight');
  await keyboard.press('Enter');
  await enter(button(page, 'Morning'));
  await enter(next(page));
  await enter(saveButton(page));
  // "Morning" stands for the range from midnight to noon.
  await expect(entry(page)).toContainText('12:00 AM - 12:00 PM');
  await keyboard.press('Escape');
  await expect(entry(page)).toBeHidden();
  await enter(rows(page).getByRole('button', { name: 'Hannah Weiss' }));
  await expect(status(page)).toHaveText('Waiting');
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 360, height: 740 }, hasTouch: true });

  test('Back leads one step back, and everything entered is still there', async ({ page, world }) => {
    await openWaitlist(page, world);
    await fillIn(page, 'Hannah Weiss', 'Restyle', 'Shine spray');
    await page.getByPlaceholder('Add a note').fill('Keep me');
    // Each step of the wizard has its own place in the browser's history. Three times back leads
    // from the last step over the days and the services to the client.
    await page.goBack();
    await expect(page.getByRole('group', { name: /March 20/ })).toBeVisible();
    await page.goBack();
    await expect(page.getByLabel('Team member for Restyle')).toHaveText('Tomasz Lis');
    await expect(wizard(page)).toContainText('Shine spray');
    await page.goBack();
    await expect(page.getByRole('combobox', { name: 'Search client' })).toBeVisible();
    // Three steps forward again, without entering anything, lead to the last step with all values
    // kept.
    for (let step = 0; step < 3; step++) await next(page).click();
    await expect(wizard(page)).toContainText('Hannah Weiss');
    await expect(page.getByPlaceholder('Add a note')).toHaveValue('Keep me');
    await saveButton(page).click();
    await expect(status(page)).toHaveText('Waiting');
    // After saving, one step back leads to the list. The finished wizard must not come up again
    // from the history.
    await page.goBack();
    await expect(rows(page)).toHaveCount(1);
    await expect(wizard(page).or(entry(page))).toBeHidden();
  });

  test('a client is put on the list and booked from it', async ({ page, world }) => {
    // True if no view in the drawer is wider than its box, which means that nothing has to be
    // scrolled sideways on the narrow screen.
    const fits = () =>
      drawer(page).evaluate((sheet) =>
        [...sheet.querySelectorAll('.drawer-view')].every((view) => view.scrollWidth <= view.clientWidth),
      );
    const { locationId } = await findCase(world, 'over midnight');
    await page.goto(`/calendar?date=${FREE_DAY}&location_id=${locationId}`);
    await button(page, 'Waitlist').tap({ timeout: SALON_IS_BUILT });
    await expect(rows(page)).toHaveCount(5);
    await button(page, 'Add to waitlist').tap();
    await pickClient(page);
    await pickOffer(page, 'Cut and finish');
    await next(page).tap();
    await wizard(page).getByRole('button', { name: 'Next month' }).tap();
    await day(page, /April 16,/).tap();
    await button(page, 'Afternoon').tap();
    expect(await fits()).toBe(true);
    await next(page).tap();
    // Waits, because a second tap that follows at once counts as a double tap and is ignored.
    await page.waitForTimeout(500);
    await saveButton(page).tap();
    // "Afternoon" begins at noon, so the first time offered on the free day is 12:00 PM.
    await expect(slots(page).first()).toHaveText('12:00 PM');
    await entry(page).getByRole('button', { name: 'Back' }).tap();
    await rows(page).filter({ hasText: 'Hannah Weiss' }).getByRole('button', { name: '12:00 PM' }).tap();
    await button(page, 'Save').tap();
    // Five entries were there, one was added and the same one was booked. It leaves the waiting
    // rows and turns up under "Booked".
    await expect(rows(page)).toHaveCount(5);
    await page.getByRole('tab', { name: 'Booked' }).tap();
    await expect(rows(page)).toContainText(['Hannah Weiss']);
  });
});
