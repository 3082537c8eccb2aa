/*
 * Follows payment policies from the request a client gets, by card or deposit, to fees, refunds
 * and advance payment. Tests set a policy, plan or book a visit, confirm it through the client's
 * link and then act on it in the drawer, with the world's clock moved where a deadline or the day
 * of the visit matters. Rules make single operations fail, slow down or lose their answer, and the
 * operation log and the outbox tell what really happened on the server. A rule has to be set
 * before the step that sends the request.
 */
import { violations } from '#journeys/accessibility.ts';
import { bookings, findCase, SALON_IS_BUILT, waitForDay } from '#journeys/calendar/grid.ts';
import { cart } from '#journeys/checkout/counter.ts';
import { choose, HANNAH, openClient, panel } from '#journeys/clients/clientDrawer.ts';
import { expect, SANDBOX, test } from '#journeys/harness.ts';
import { missedByTab, tabTo } from '#journeys/keys.ts';
import {
  book,
  CARD_POLICY,
  chooseOption,
  chooseStatus,
  confirmByLink,
  DEPOSIT_POLICY,
  dialog,
  plan,
  policyCard,
  requests,
  setPolicy,
  status,
  toast,
  waitUntil,
} from './acting.ts';
import {
  drawer,
  FREE_DAY,
  FREE_DAY_EVENING,
  items,
  pickClient,
  pickService,
  press,
  save,
} from './booking.ts';
import { button } from '#journeys/locators.ts';

/**
 * Operation names as the server logs them. The same string serves for setting a rule and for
 * reading the log.
 */
const UPDATE_FEE = 'updateAppointmentProtectionEnforcement';
const CHARGE = 'chargeForAppointmentProtectionEnforcement';
const REFUND = 'deposits_refundDeposits';

test('a client confirms with a card, stays away, and is charged once', async ({ page, world }) => {
  await page.goto('/setup/payments');
  await press(page, 'Set up policy');
  await page.getByRole('radio', { name: 'Confirm with card' }).check();
  // A percentage: "Peel" costs £85.00, so 10 becomes the £8.50 that the policy card and the charge
  // button show.
  await page.getByLabel('No-show fee').fill('10');
  await press(page, 'Save');
  await page.getByRole('checkbox', { name: /I understand/ }).check();
  await press(page, 'Confirm');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await plan(page, world, 'Peel');
  await expect(policyCard(page)).toContainText('No cancellation fee • £8.50 no-show');
  await save(page);
  await bookings(page).click();
  await expect(policyCard(page)).toContainText('Waiting for card details');
  await chooseOption(page, 'Send reminder', 'Policy options');
  await expect(toast(page, 'Reminder sent')).toBeVisible();
  await confirmByLink(page, world);
  await expect(policyCard(page)).toContainText(/Confirmed on Thu, Mar 19, 11:3\d AM/);

  // A no-show can be recorded once the time of the visit has come, so the clock is moved to the
  // evening of that day.
  await waitUntil(page, world, FREE_DAY_EVENING);
  await chooseStatus(page, 'No-show');
  await expect(dialog(page, 'Mark as no-show')).toContainText('you will be charged a £8.50 no-show fee');
  expect(await violations(page, '[aria-label="Mark as no-show"]')).toEqual([]);
  // The charge is carried out but its answer doesn't reach the page. Together with the double
  // click this gives the page two occasions to charge again.
  await world.rule({ operation: CHARGE, lost: true });
  await button(page, 'Charge £8.50').dblclick();
  await expect(dialog(page, 'Mark as no-show')).toBeHidden();
  await expect(status(page)).toHaveText('No-show');
  await expect(bookings(page).locator('b').first()).toHaveCSS('text-decoration-line', 'line-through');
  await expect(drawer(page)).toContainText('Sale total £8.50');
  // One message about the fee means one charge, however often the button was pressed or the
  // request repeated.
  expect((await world.outbox()).filter(({ text }) => text.includes('fee of £8.50'))).toHaveLength(1);
  await press(page, 'View sale');
  await expect(drawer(page).last()).toContainText('No-show fee');
});

test('a declined card changes nothing, and only the last amount is charged', async ({ page, world }) => {
  await page.setViewportSize({ width: 1280, height: 900 });
  await setPolicy(page, CARD_POLICY);
  await book(page, world, 'Peel');
  // The card ending in 0002 is accepted for the confirmation and declined when money is taken from
  // it, so the failure comes at the fee.
  await confirmByLink(page, world, '0002');
  await expect(policyCard(page)).toContainText('Confirmed on');
  await page.setViewportSize({ width: 360, height: 740 });
  await waitUntil(page, world, FREE_DAY_EVENING);
  await chooseStatus(page, 'No-show');
  await press(page, 'Charge £8.50');
  await expect(page.getByText('The card was declined.')).toBeVisible();

  const amount = page.getByLabel('Fee amount');
  // The fee can be lowered but not raised above what the client agreed to, £8.50.
  await amount.fill('9');
  await expect(page.getByText('Enter an amount up to £8.50')).toBeVisible();
  await world.rule({ operation: UPDATE_FEE, delay: 1500 });
  // Picks out the request that carries the amount 7, and starts waiting before it is typed.
  const slow = page.waitForRequest((request) => request.postData()?.includes('"feeAmount":"7"') ?? false);
  await amount.fill('7');
  // Takes the promise of the answer without waiting for it, so that 5 can be typed while 7 is
  // still on its way.
  const late = (await slow).response();
  await amount.fill('5');
  await button(page, 'Cash').focus();
  await page.keyboard.press('Enter');
  // By now the delayed answer for 7 has come in. The button must still offer £5.00, the amount
  // typed last.
  await late;
  await press(page, 'Charge £5.00');
  await expect(drawer(page)).toContainText('Sale total £5.00');
});

test('a deposit lowers what is left to pay, and goes back once', async ({ page, world }) => {
  await setPolicy(page, DEPOSIT_POLICY);
  await book(page, world, 'LED therapy');
  await chooseOption(page, 'Show policy', 'Policy options');
  // A list of patterns also fixes the number of elements: the policy has these two paragraphs and
  // no third.
  await expect(page.locator('[data-qa="client-policy"] > *')).toHaveText([
    /deposit of £20.00, refundable up to 24 hours before/,
    /additional £30.00 no-show fee/,
  ]);
  await press(page, 'Done');
  await confirmByLink(page, world);
  // "LED therapy" costs £50.00, and the deposit of £20.00 is already paid.
  await expect(drawer(page)).toContainText('Left to pay £30.00');
  const address = page.url();
  await press(page, 'Checkout');
  await expect(page).toHaveURL(/checkout-order-id/);
  // Leaving the checkout with Keep or Save leaves a draft sale behind, which the refund below has
  // to cancel first.
  await page.keyboard.press('Escape');
  await press(page, /^(Keep|Save)/);
  await expect(page).not.toHaveURL(/new-sale/);
  // The checkout may still be navigating back, which would abort this navigation.
  await expect(() => page.goto(address)).toPass();

  await chooseOption(page, 'Refund deposit', 'Policy options');
  // The draft sale is canceled before any money moves. When that fails, the log shows that no
  // refund was asked for.
  await world.rule({ operation: 'checkout_cancelOrder', status: 500 });
  await press(page, 'Refund');
  await expect(toast(page, 'Could not cancel draft sale')).toBeVisible();
  expect(await world.log(REFUND)).toEqual([]);
  // The second obstacle: the refund itself is answered with an error, so the page can't know
  // whether it went through. The dialog stays open for another try.
  await world.rule({ operation: REFUND, status: 500 });
  await button(page, 'Refund').dblclick();
  await expect(page.getByText('The refund couldn’t be confirmed.')).toBeVisible();
  // The third try reaches the server, but its answer is lost. The log, not the page, tells that it
  // succeeded.
  await world.rule({ operation: REFUND, lost: true });
  await press(page, 'Refund');
  // Entry 0 is the failed refund and entry 1 the repeated one, so the page is reloaded after the
  // second was served.
  await expect.poll(async () => (await world.log(REFUND)).at(1)?.status).toBe(200);
  await page.goto(address);
  await expect(policyCard(page)).toContainText('Deposit refunded');
  const keys = (await world.log(REFUND)).map(
    ({ body }) => /"idempotencyKey":"([^"]+)/.exec(JSON.stringify(body))![1],
  );
  // Two things at once: there were two refund requests in all, so the double click sent one, and
  // both carried the same key. That key is how the server can tell a repeat from a second refund.
  expect(keys).toEqual([keys[0], keys[0]]);
});

test('a phone number added for the request leaves the email that a colleague has just added', async ({
  page,
  openAs,
  world,
}) => {
  // Takes away email and phone, so that the drawer has to ask for contact details before it can
  // send the request.
  const attributes = {
    email: null,
    contactNumber: null,
    notifications: { email: true, sms: true, whatsapp: true },
  };
  await page.request.patch(`${SANDBOX}/services/customers/v2/customers/${HANNAH}`, {
    headers: { 'X-Requested-With': 'XMLHttpRequest' },
    data: { data: { type: 'customers', id: HANNAH, attributes } },
  });
  await setPolicy(page, DEPOSIT_POLICY);
  await plan(page, world, 'LED therapy');
  await press(page, 'Add contact details');
  const contact = dialog(page, 'Contact details');
  // The form is filled while the client still has no email. It is saved after the colleague's
  // change, when its picture of the client is out of date.
  await contact.getByLabel('Phone').fill('7700900123');

  const colleague = await openAs('manager');
  await openClient(colleague);
  await choose(colleague, button(colleague, 'Actions').first(), 'Edit client');
  await colleague.getByLabel('Email', { exact: true }).fill('hannah@weiss.example');
  await press(colleague, 'Save');
  await expect(toast(colleague, 'Client updated')).toBeVisible();

  await contact.getByRole('button', { name: 'Save' }).click();
  await expect(contact).toBeHidden();
  // Read in the colleague's window after both saves. Had the form sent back the empty email it
  // started from, the address would be gone.
  await openClient(colleague);
  await expect(panel(colleague)).toContainText('hannah@weiss.example');
  await expect(panel(colleague)).toContainText('7700 900123');
});

test('a price below its deposit leaves change, and the refund says how much went back to whom', async ({
  page,
  world,
}) => {
  await setPolicy(page, DEPOSIT_POLICY);
  await book(page, world, 'LED therapy');
  await confirmByLink(page, world);
  await expect(drawer(page)).toContainText('Left to pay £30.00');
  const address = page.url();
  await press(page, /^LED therapy/);
  const price = page.getByRole('textbox', { name: 'Price', exact: true }).last();
  await expect(price).toHaveValue('50.00');
  // £15.00 is less than the £20.00 already paid, so instead of an amount left to pay there is
  // £5.00 of change.
  await price.fill('15');
  await press(page, 'Done');
  await expect(items(page).first()).toContainText('£15.00');
  await press(page, 'Save');
  await expect(drawer(page)).toContainText('Change £5.00');
  await expect(page).toHaveURL(address);

  // Loading the page anew shows that the change comes from the stored appointment and not from the
  // form just left.
  await page.goto(address);
  await expect(drawer(page)).toContainText('Change £5.00');
  await chooseOption(page, 'Refund deposit', 'Policy options');
  await press(page, 'Refund');
  await expect(policyCard(page)).toContainText('Deposit of £20.00 refunded to Hannah Weiss');
  await chooseOption(page, 'View appointment activity');
  await expect(page.getByText('Deposit of £20.00 refunded to Hannah', { exact: true })).toBeVisible();
  // The refund stays on record when the policy is removed.
  await page.goto(address);
  await chooseOption(page, 'Remove policy', 'Policy options');
  await press(page, 'Remove policy');
  await expect(policyCard(page)).toContainText('Deposit of £20.00 refunded to Hannah Weiss');
});

test('an appointment that goes to another client gives back the deposit, and asks the new one', async ({
  page,
  world,
}) => {
  await setPolicy(page, DEPOSIT_POLICY);
  await book(page, world, 'LED therapy');
  await confirmByLink(page, world);
  await expect(policyCard(page)).toContainText('Deposit paid');
  await press(page, 'Add service');
  await pickService(page, 'Peel');
  await press(page, 'Change client');
  await pickClient(page, 'Ethan Cole');
  await expect(drawer(page)).toContainText('The deposit will be refunded to the client who paid it.');
  // £50.00 for "LED therapy" and £85.00 for "Peel".
  await expect(drawer(page)).toContainText(/Total ?£135.00/);
  await press(page, 'Save');
  // The save asks for agreement first, because it refunds one client and sends a request to
  // another.
  await press(page, 'Update');
  await expect(policyCard(page)).toContainText('Waiting for deposit');
  await expect(drawer(page)).toContainText('Ethan Cole');
  // One request went to the first client at booking and one to Ethan Cole after the change.
  expect(await requests(world)).toHaveLength(2);
});

test('a late cancellation keeps the deposit, as much of it as is asked', async ({ page, world }) => {
  await setPolicy(page, { ...DEPOSIT_POLICY, lateCancellationAndRescheduleWindowInMinutes: 0 });
  await book(page, world, 'Peel');
  await confirmByLink(page, world);
  await expect(policyCard(page)).toContainText('Deposit paid');
  await expect(drawer(page)).toContainText('Left to pay');
  await chooseStatus(page, 'Cancel');
  // Of the £20.00 deposit £15.00 is kept, so £5.00 goes back. Both parts are shown before the
  // cancellation is confirmed.
  await page.getByLabel('Fee amount').fill('15');
  await expect(page.locator('[data-qa="fee-sums"]')).toHaveText(
    'Kept from the deposit£15.00Refunded to the client£5.00',
  );
  await expect(page.getByText('Clients are always notified when a deposit is kept')).toBeVisible();
  await press(page, 'Cancel appointment');
  await expect(bookings(page)).toHaveCount(0);
  // The last message sent is the one about the cancellation, and it names the amount kept rather
  // than the whole deposit.
  expect((await world.outbox()).at(-1)!.text).toContain('£15.00 of your deposit won’t be refunded.');
});

test('a higher price asks for the card again, a lower one does not', async ({ page, world }) => {
  await setPolicy(page, CARD_POLICY);
  await book(page, world, 'Peel');
  await confirmByLink(page, world);
  await expect(policyCard(page)).toContainText('Confirmed with card');
  await press(page, 'Add service');
  await pickService(page, 'LED therapy');
  await expect(page.getByText('The price has gone up')).toBeVisible();
  // The fee follows the price: 10% of £85.00 + £50.00 is £13.50. The client agreed to £8.50, so
  // the card has to be confirmed again.
  await expect(policyCard(page)).toContainText('£13.50 no-show');
  await press(page, 'Save');
  await expect(policyCard(page)).toContainText('Waiting for card details');
  await confirmByLink(page, world);
  await expect(policyCard(page)).toContainText('Confirmed with card');

  await drawer(page)
    .getByRole('button', { name: /LED therapy/ })
    .first()
    .click();
  // Back to £85.00, which is below the £135.00 the client has confirmed, so that consent still
  // covers it.
  await press(page, /^(Remove|Delete)/);
  await expect(drawer(page).last()).toContainText(/Total ?£85.00/);
  await press(page, 'Save');
  await expect(toast(page, 'Appointment updated')).toBeVisible();
  await expect(policyCard(page)).toContainText('Confirmed with card');
  // One request at booking and one for the higher price; lowering it sent none.
  expect(await requests(world)).toHaveLength(2);
});

test('a policy that could not be read is not shown as no policy', async ({ page, world }) => {
  await setPolicy(page, CARD_POLICY);
  await book(page, world, 'Peel');
  await confirmByLink(page, world);
  await expect(policyCard(page)).toContainText('Confirmed with card');
  // High enough to outlast the page's own repeated attempts, so the failure lasts until the rules
  // are deleted.
  await world.rule({ operation: 'appliedAppointmentProtection', status: 500, times: 100 });
  await page.reload();
  await press(page, 'Add service');
  await pickService(page, 'LED therapy');
  await expect(page.getByText('This appointment’s policy couldn’t be loaded.')).toBeVisible();
  // "Apply policy" is offered where there is no policy. Showing it here would invite a second one
  // on top of the policy that couldn't be read.
  await expect(button(page, 'Apply policy')).toHaveCount(0);
  // Removes the rules, after which Retry reads the policy and the price warning that depends on it
  // appears.
  await world.control('rules', undefined, 'DELETE');
  await press(page, 'Retry');
  await expect(page.getByText('The price has gone up')).toBeVisible();
});

test('a policy whose prices are missing says so, and comes with them', async ({ page, world }) => {
  await setPolicy(page, CARD_POLICY);
  // Here it is the prices that fail and not the policy, so the message says that the policy still
  // applies. One Retry brings both.
  await world.rule({ operation: 'orderPreviewV2', status: 500 });
  await plan(page, world, 'Peel');
  await expect(drawer(page)).toContainText('The fees couldn’t be calculated. Your policy still applies.');
  await press(page, 'Retry');
  await expect(policyCard(page)).toContainText('No cancellation fee');
});

test("a business whose policy couldn't be read doesn't pass for one without", async ({ page, world }) => {
  await setPolicy(page, CARD_POLICY);
  // The setting of the business, not the policy of one appointment. It is read while the visit is
  // planned, so the rule comes before plan.
  await world.rule({ operation: 'appointmentProtectionSetting', status: 500 });
  await plan(page, world, 'Peel');
  await expect(drawer(page)).toContainText('This appointment’s policy couldn’t be loaded.');
  await press(page, 'Retry');
  await expect(policyCard(page)).toContainText('No cancellation fee');
});

test("an appointment whose policy couldn't be read doesn't pass for one without", async ({ page, world }) => {
  const { bookingIds } = await findCase(world, 'a deposit');
  // Set before the page is opened, as the view reads the policy on loading.
  await world.rule({ operation: 'appliedAppointmentProtection', status: 500, times: 100 });
  await page.goto(`/calendar/drawer/appointments/${bookingIds[0]}`);
  const failure = page.getByText('This appointment’s policy couldn’t be loaded.');
  await expect(failure).toBeVisible({ timeout: SALON_IS_BUILT });
  await world.control('rules', undefined, 'DELETE');
  await press(page, 'Retry');
  await expect(policyCard(page)).toContainText('Deposit paid');
  await expect(failure).toBeHidden();
});

test('a walk-in and a past time get no protection', async ({ page, world }) => {
  await setPolicy(page, CARD_POLICY);
  // A null client plans a walk-in. Nobody could be asked for a card, so the policy waits for a
  // client.
  await plan(page, world, 'Peel', null);
  await expect(policyCard(page)).toContainText('Add a client to apply the payment policy');
  await save(page);
  await plan(page, world, 'Peel', 'Hannah Weiss', '2026-01-08');
  await expect(policyCard(page)).toContainText('The policy can’t be applied to past appointments');
  await save(page);
  // Both visits were saved, and neither of them sent anything to a client.
  expect(await requests(world)).toEqual([]);
});

test("an appointment's own policy needs consent, and cancels it at its deadline", async ({ page, world }) => {
  await setPolicy(page, DEPOSIT_POLICY);
  await plan(page, world, 'Peel');
  await chooseOption(page, 'Remove policy', 'Policy options');
  await press(page, 'Apply policy');
  await chooseOption(page, 'Edit policy', 'Policy options');
  await press(page, 'Percentage');
  // The deposit of £20.00 told as a share of £85.00: 23.529 percent, rounded to 23.53.
  await expect(page.getByLabel('Deposit amount')).toHaveValue('23.53');
  await page.getByLabel('Deposit amount').fill('50');
  await page.getByRole('switch', { name: /Automatically cancel/ }).check();
  // Two hours to answer. The request goes out shortly after 11:30 AM, hence the cancellation
  // announced for shortly after 1:30 PM.
  await page.getByLabel('Deadline').selectOption('2');
  // Refused at first, as the stricter terms need a tick that the client has agreed.
  await press(page, 'Apply');
  await expect(page.getByText('Confirm that the client has agreed')).toBeVisible();
  await page.getByRole('checkbox', { name: 'The client has agreed' }).check();
  await press(page, 'Apply');
  await save(page);
  await bookings(page).click();
  await expect(policyCard(page)).toContainText(/£42.50 deposit.*Will be canceled on Thu, Mar 19, 1:3\d PM/);
  await chooseOption(page, 'Edit policy', 'Policy options');
  // 50% of £85.00 comes back as the amount £42.50: after saving, the deposit is a fixed sum.
  await expect(page.getByLabel('Deposit amount')).toHaveValue('42.50');
  await page.keyboard.press('Escape');
  // One minute past the two hours, so the deadline has surely passed. The visit leaves the grid
  // and the client is told.
  await world.advance('PT2H1M');
  await expect(bookings(page)).toHaveCount(0);
  expect((await world.outbox()).at(-1)).toMatchObject({ subject: 'Your appointment has been cancelled' });
});

test('"Pay now" with a tip makes one sale; a declined card leaves it unpaid', async ({ page, world }) => {
  await setPolicy(page, CARD_POLICY);
  await book(page, world, 'Peel');
  await confirmByLink(page, world, '0002');
  await expect(policyCard(page)).toContainText('Confirmed on');
  const address = page.url();
  await waitForDay(page, world, FREE_DAY);
  await press(page, 'Pay now');
  await press(page, /Mastercard \*0002/);
  await press(page, 'Pay £85.00');
  await expect(page.getByText(/declined|failed/i).first()).toBeVisible();

  await page.goto(address);
  await press(page, 'Pay now');
  await page.setViewportSize({ width: 390, height: 844 });
  const name = page.getByText('Mastercard *0002');
  // Zero means that the card's name fits its box on a narrow window without being cut off.
  await expect.poll(() => name.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0);
  await page.setViewportSize({ width: 1440, height: 900 });
  await press(page, /Visa \*4242/);
  await press(page, 'Add a tip');
  await press(page, /^10%/);
  // 10% of £85.00; the button to pay then reads £93.50.
  await expect(button(page, 'Tip: £8.50')).toBeVisible();
  await expect(dialog(page, 'Add a tip')).toBeHidden();
  // The rule and the double click each push towards a second payment, while the result must be one
  // sale of £93.50.
  await world.rule({ operation: 'initializeQuickPayPayment', twice: true });
  await button(page, 'Pay £93.50').dblclick();
  await expect(page).toHaveURL(/\/sale\/\d+/);
  await expect(drawer(page).last()).toContainText('£93.50');
  await page.goto(address);
  await expect(status(page)).toHaveCount(0);
  await expect(button(page, 'View sale')).toBeVisible();
  await expect(button(page, 'Pay now')).toBeHidden();
});

test('"Pay now" weeks ahead and by keys, with its answer lost, takes the money once', async ({
  page,
  world,
}) => {
  await setPolicy(page, CARD_POLICY);
  await book(page, world, 'Peel');
  await confirmByLink(page, world);
  await expect(policyCard(page)).toContainText('Confirmed on');
  const address = page.url();
  await tabTo(button(page, 'Pay now'), 'Enter');
  await expect(button(page, 'Pay £85.00')).toBeVisible();
  // Lists controls in the dialog that the Tab key doesn't reach; the list has to be empty.
  expect(await missedByTab(page.getByRole('dialog').last())).toEqual([]);
  await world.rule({ operation: 'initializeQuickPayPayment', lost: true });
  await tabTo(button(page, 'Pay £85.00'), 'Enter');
  // Waits until the server has taken the payment although the page got no answer. The Enter that
  // follows is then a real attempt to pay twice.
  await expect.poll(async () => (await world.log('initializeQuickPayPayment')).at(0)?.status).toBe(200);
  await page.keyboard.press('Enter');
  await page.goto(address);
  await expect(policyCard(page)).toContainText('Paid in advance');
  // Exactly £0.00 left, and a prepayment of £85.00 in the cart below: the price was taken once.
  await expect(drawer(page)).toContainText('Left to pay £0.00');
  await expect(button(page, 'Pay now')).toBeHidden();
  await press(page, 'Checkout');
  await expect(cart(page)).toContainText(/Prepayment\s*−£85.00/);
});

test('points become a reward that lowers the price, and an item names its best deal', async ({
  page,
  world,
}) => {
  await plan(page, world, 'Peel');
  // The first load of the balance fails, so that Retry in the dialog is tried before anything is
  // redeemed.
  await world.rule({ operation: 'appointmentLoyaltyPointsBalance', status: 500 });
  await press(page, 'Add rewards');
  await expect(dialog(page, 'Rewards')).toContainText('Rewards could not be loaded');
  await press(page, 'Retry');
  await press(page, 'Redeem Money off');
  await expect(dialog(page, 'Rewards')).toContainText('150 points to spend');
  await page.getByRole('checkbox', { name: 'Money off' }).check();
  // The reward takes £5.00 off the £85.00.
  await expect(dialog(page, 'Rewards')).toContainText('The appointment costs £80.00.');
  await press(page, 'Done');
  await expect(button(page, 'Edit rewards')).toBeVisible();
  // The Student deal would take off 10% and give £76.50, which is lower than the £80.00 with the
  // reward. The item therefore names that deal, though it isn't applied.
  await drawer(page).getByRole('button', { name: /Peel/ }).first().click();
  await expect(
    page.getByText('The deal Student hasn’t been applied. It would lower the price to £76.50.'),
  ).toBeVisible();
});
