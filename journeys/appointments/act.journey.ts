/*
 * Plays out what staff do to an existing appointment: notes, canceling, no-shows, repeats,
 * rebooking and a payment that stands in the way. Each journey opens a seeded case by name through
 * `openCase`, then acts through the drawer's menus and dialogs and reads the result from the page.
 * `world` is the other side of the app: its rules make a request fail, its outbox holds the
 * messages to clients, and `waitUntil` moves its clock together with the browser's. Rules and
 * route handlers are set before the action whose request they should catch.
 */
import { violations } from '#journeys/accessibility.ts';
import { mutateAsOwner } from '#journeys/asOwner.ts';
import { booking, findCase, heads } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { missedByTab } from '#journeys/keys.ts';
import { chooseOption, chooseStatus, dialog, openCase, status, toast, waitUntil } from './acting.ts';
import { drawer, press, pressSlot, save } from './booking.ts';
import { button } from '#journeys/locators.ts';
import {
  checkout_initializeOrder,
  checkout_initializePayment,
} from '#src/checkout/data/checkoutMutations.graphql.ts';
import { getSeenOrder } from '#src/checkout/shared/CheckoutOrder.ts';

test('a note stays in its dialog when it fails to save, and when its writer hesitates to leave', async ({
  page,
  world,
}) => {
  await openCase(page, world, 'over midnight');
  await chooseOption(page, 'Add a note');
  await expect(page.getByLabel('Appointment note')).toBeFocused();
  await page.keyboard.type('Brings her own hair.');
  // The rule spoils a single request: the second Save below goes through without the rule being
  // lifted.
  await world.rule({ operation: 'setAppointmentNote', status: 500 });
  await press(page, 'Save');
  await expect(dialog(page, 'Add a note')).toContainText('The note couldn’t be saved.');
  // Escape with unsaved words raises a question instead of closing the dialog. "Keep editing" has
  // to lead back to the same text, because the next Save sends it without any retyping.
  await page.keyboard.press('Escape');
  await dialog(page, 'Unsaved changes').getByRole('button', { name: 'Keep editing' }).click();
  await press(page, 'Save');
  await expect(dialog(page, 'Add a note')).toBeHidden();
  await expect(drawer(page)).toContainText('Brings her own hair.');
  await chooseOption(page, 'Edit note');
  await expect(page.getByLabel('Appointment note')).toHaveValue('Brings her own hair.');
});

test('two who add a note at once both keep their words', async ({ page, world, openAs }) => {
  await openCase(page, world, 'over midnight');
  await chooseOption(page, 'Add a note');
  // These words are typed but not saved, so the colleague's note lands while this draft is open.
  await page.getByLabel('Appointment note').fill('Oat milk');

  const colleague = await openAs('manager');
  await openCase(colleague, world, 'over midnight');
  await chooseOption(colleague, 'Add a note');
  await colleague.getByLabel('Appointment note').fill('Allergic to latex');
  await press(colleague, 'Save');
  await expect(toast(colleague, 'Note saved')).toBeVisible();
  // The colleague's note has to reach this page without a reload before Save is pressed. The first
  // writer then saves on top of a note that didn't exist when the draft was begun.
  await expect(drawer(page)).toContainText('Allergic to latex');
  await press(page, 'Save');
  await expect(drawer(page)).toContainText(/Allergic to latex\s+Oat milk/);
});

test('whoever ends a series early reads which visits are canceled, and can tell the client', async ({
  page,
  world,
}) => {
  // Indexes count from 0, so 4 is the fifth visit. Ending the series there leaves the visits at 5
  // and 6 to be canceled, which are the two dates in the question below.
  await openCase(page, world, 'a weekly series', 4);
  await chooseOption(page, 'Set as repeating');
  await page.getByLabel('Frequency').selectOption('none');
  await press(page, 'Apply');
  await press(page, 'Save');
  const asked = dialog(page, 'Update appointment');
  await expect(asked).toContainText(/2 later appointments will be canceled\s*Thu, Apr 2 · Thu, Apr 9/);
  await expect(asked.getByRole('checkbox', { name: /^Notify/ })).toBeChecked();
  expect(await violations(page, '[aria-label="Update appointment"]')).toEqual([]);
  await press(page, 'Update');
  await expect(toast(page, 'Appointment updated')).toBeVisible();
  // Comparing the whole outbox with a list of one proves that two canceled visits make one
  // message. It names the first date, 2 April, and covers the other in its second sentence.
  expect((await world.outbox()).map(({ text }) => text)).toEqual([
    expect.stringContaining(
      '2 April 2026 at 10:00 am has been cancelled. The later appointments in this series',
    ),
  ]);
});

test('canceling a repeat takes the later ones along and leaves the earlier ones', async ({ page, world }) => {
  const { bookingIds } = await openCase(page, world, 'a weekly series', 4);
  // Shows that the block is in the calendar beforehand. Without this, the check after canceling
  // that it is hidden would also pass for a block that was never drawn.
  await expect(booking(page, bookingIds[4]!)).toBeAttached();
  await chooseStatus(page, 'Cancel');
  await page.getByLabel('Cancellation reason').selectOption({ index: 1 });
  // Option 1 is the one selected above. Its text is kept because the canceled visits must show the
  // same reason in their drawers.
  const reason = await page.getByLabel('Cancellation reason').locator('option').nth(1).textContent();
  await page.getByRole('checkbox', { name: 'Also cancel 2 upcoming repeat appointments' }).check();
  expect(await violations(page, '[aria-label="Cancel appointment"]')).toEqual([]);
  expect(await missedByTab(dialog(page, 'Cancel appointment'))).toEqual([]);
  await press(page, 'Cancel appointment');
  await expect(drawer(page)).toBeHidden();
  await expect(booking(page, bookingIds[4]!)).toBeHidden();

  // These are the two later visits. Their drawers still open by address and tell the date and
  // reason, while the calendar no longer shows them. Waiting for a column head first matters: a
  // block also counts as hidden while the calendar is still loading.
  for (const index of [5, 6]) {
    await openCase(page, world, 'a weekly series', index);
    await expect(drawer(page)).toContainText(`Canceled on Mar 19, 2026${reason}`);
    await expect(heads(page).first()).toBeVisible();
    await expect(booking(page, bookingIds[index]!)).toBeHidden();
  }
  await openCase(page, world, 'a weekly series', 3);
  await expect(booking(page, bookingIds[3]!)).toBeAttached();
});

test('who booked online always hears of it; a no-show can be undone', async ({ page, world }) => {
  const { date } = await openCase(page, world, 'booked online');
  await chooseStatus(page, 'Cancel');
  await expect(page.getByRole('checkbox', { name: 'Send a cancellation notification' })).toBeDisabled();
  await expect(page.getByText('Clients will always receive cancellation notifications')).toBeVisible();
  // Leaves without canceling, so the same appointment is still there to be marked as a no-show.
  await page.keyboard.press('Escape');

  // A no-show is recorded late on the day of the visit, so both clocks move to 22:00 UTC on the
  // date that the case reports.
  await waitUntil(page, world, `${date}T22:00:00Z`);
  await chooseStatus(page, 'No-show');
  // The question names the client and the time.
  await expect(dialog(page, 'Mark as no-show')).toContainText(/\w+ \w+, \w{3}, \w{3} \d+, \d+:\d\d [AP]M/);
  await press(page, 'Mark as no-show');
  await expect(status(page)).toHaveText('No-show');
  await expect(button(page, 'Checkout')).toBeHidden();
  // Filtered by subject, so other messages in the outbox don't disturb the count, while a second
  // "We missed you" would.
  expect((await world.outbox()).filter(({ subject }) => subject === 'We missed you')).toHaveLength(1);
  await chooseStatus(page, 'Undo no-show');
  await expect(page.getByRole('checkbox', { name: /^Notify / })).toBeChecked();
  await press(page, 'Undo no-show');
  await expect(status(page)).toHaveText('Confirmed');
  expect((await world.outbox()).at(-1)!.subject).toBe('Please ignore our last message');
});

test('a completed appointment can be booked again, with whom one presses, but not moved', async ({
  page,
  world,
}) => {
  await openCase(page, world, 'a weekly series', 2);
  await chooseOption(page, 'Add a note');
  await page.getByLabel('Appointment note').fill('Quiet, please.');
  await press(page, 'Save');
  await expect(drawer(page)).toContainText('Quiet, please.');
  await press(page, 'Options');
  await expect(page.getByRole('menuitem', { name: /Reschedule|Set as repeating/ })).toHaveCount(0);
  await page.getByRole('menuitem', { name: 'Rebook' }).click();
  await expect(page).toHaveURL(/\/calendar\/rebook\/\d+/);
  await expect(page.getByText('Select a time to rebook')).toBeVisible();
  await expect(drawer(page)).toHaveCount(0);
  // The handle keeps a live Set inside the page. The observer has to be in place before the slot
  // is pressed, or the first widths of the drawer would go unseen.
  const widths = await page.evaluateHandle(() => {
    const seen = new Set<number>();
    new MutationObserver(() => {
      const sheet = document.querySelector<HTMLElement>('[role="dialog"].root-container');
      if (sheet) seen.add(sheet.offsetWidth);
    }).observe(document.body, { childList: true, subtree: true });
    return seen;
  });
  await pressSlot(page, 'Mei', 19);
  await expect(drawer(page)).toContainText(/Back massage.*with Mei Chen/s);
  await expect(drawer(page).getByText('Quiet, please.')).toBeVisible();
  // A Set holds each width once, so [800] means no other width was recorded; a sheet that grew
  // from 400 would give two entries. It is spread into an array to travel out of the page.
  expect(await widths.evaluate((seen) => [...seen]), 'it has its full width from the start').toEqual([800]);
  await save(page);
  await expect(toast(page, 'Appointment created')).toBeVisible();
});

test('without the right to book, "Reschedule" says so and goes nowhere', async ({ page, world }) => {
  // Takes the right to book out of the permissions answer and lets other GraphQL requests pass. It
  // must be installed before `openCase` loads the page. The `i` flag catches the name in either
  // case.
  await page.route('**/graphql*', async (route) => {
    if (!route.request().postData()?.includes('WorkspacePermissions')) return route.fallback();
    const response = await route.fetch();
    const body = (await response.text()).replaceAll(/CAN_BOOK_APPOINTMENTS/gi, 'OWN_CALENDAR');
    return route.fulfill({ response, body });
  });
  await openCase(page, world, 'add-ons, a note and forms');
  const address = page.url();
  await press(page, 'Options');
  await expect(page.getByRole('menuitem', { name: 'Set as repeating' })).toHaveCount(0);
  await page.getByRole('menuitem', { name: 'Reschedule' }).click();
  await expect(page.getByText(/permission/)).toBeVisible();
  // Compares paths only, so a changed query string doesn't count as having gone somewhere.
  expect(new URL(page.url()).pathname).toBe(new URL(address).pathname);
});

test('a cancellation that a payment prevents leads to the draft sale', async ({ page, world }) => {
  // The checkout wants the appointment's id, while `openCase` works with booking ids. The cast is
  // needed to read a field that the type of `findCase` doesn't offer.
  const { appointmentId } = (await findCase(world, 'booked online')) as unknown as { appointmentId: string };
  const begin = { input: { appointmentIds: [appointmentId] } };
  const { order } = (await mutateAsOwner(world, checkout_initializeOrder, begin)).result;
  const intendedTransaction = { amount: '5', paymentMethodType: 'CASH' };
  // The payment refers to the order just created, so the two mutations can't be swapped. Its
  // amount of 5 in cash returns at the end as "£5.00 will be refunded to Cash".
  const input = { orderId: order.id, seen: getSeenOrder(order), intendedTransaction };
  await mutateAsOwner(world, checkout_initializePayment, { input });

  await openCase(page, world, 'booked online');
  await chooseStatus(page, 'Cancel');
  await expect(dialog(page, 'Cancel appointment')).toContainText('Cancel its draft sale first.');
  await press(page, 'Open draft sale');
  await press(page, 'Cancel draft sale');
  await expect(dialog(page, 'Cancel draft sale?')).toContainText('£5.00 will be refunded to Cash');
});
