/*
 * Playwright journeys that take the £20.00 deposit on a £50.00 visit and follow it into the
 * checkout, a refund or a second window. Five of the six begin with bookAndCollect, which ends
 * with the amount already filled in, and go on with their own way of paying; the last books first
 * and collects later. Failures are arranged through the world and have to be in place before the
 * press that sends the request they are meant for. Where a test is about a race, a held route
 * decides which request gets through first.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import {
  book,
  chooseOption,
  DEPOSIT_POLICY,
  plan,
  policyCard,
  requests,
  setPolicy,
} from '#journeys/appointments/acting.ts';
import { drawer, FREE_DAY, press } from '#journeys/appointments/booking.ts';
import { bookings, SALON_IS_BUILT, waitForDay } from '#journeys/calendar/grid.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { tabTo } from '#journeys/keys.ts';
import { typeCard } from '#journeys/payment-processing/typedCard.ts';
import { continueToPayment, lineUpCash, payNow, toPay } from './counter.ts';
import { closeDrawer } from './salesLists.ts';
import { button, heading, qa } from '#journeys/locators.ts';

/**
 * Serves both as the operation of a world rule and as the text searched for in request bodies. If
 * it stopped matching, the two-window test would hold nothing back and its order would be left to
 * chance.
 */
const TAKE = 'deposits_requestDeposit';
/**
 * The client whose saved cards, ending in 0002 and 3220, chargeCard picks from.
 */
const WITH_TEST_CARDS = 'Nadia Rahman';

/** LED therapy, £50.00, of which the policy asks for £20.00. */
async function bookAndCollect(page: Page, world: World, client?: string) {
  // The policy is set first, because the steps below count on the planned visit offering a
  // deposit.
  await setPolicy(page, DEPOSIT_POLICY);
  await plan(page, world, 'LED therapy', client);
  await press(page, 'Collect deposit now');
  // Waiting until the choice and its amount are shown keeps Save from being pressed too early.
  await expect(policyCard(page)).toContainText(/Collect deposit now.*£20.00/);
  await press(page, 'Save');
  // Callers rely on this value: they press Take deposit without typing an amount.
  await expect(page.getByLabel('Deposit amount')).toHaveValue('20.00');
}

/**
 * Starts the payment and returns without waiting for its outcome, so the caller has to look for
 * the heading it expects next.
 */
async function chargeCard(page: Page, last4: string) {
  await button(page, new RegExp(`Card ending in ${last4}`)).click();
  await button(page, 'Take deposit').click();
}

test('a deposit in cash shows in another window, is taken once, and comes off the checkout', async ({
  page,
  world,
  openAs,
}) => {
  await bookAndCollect(page, world);
  expect(await requests(world)).toEqual([]);
  // The second window is opened before anything is paid and isn't reloaded later, so it has to
  // learn of the payment by itself.
  const other = await openAs('owner');
  await other.goto(page.url());
  await expect(qa(other, 'deposits')).toContainText('Deposit due£20.00', { timeout: SALON_IS_BUILT });

  await button(page, 'Cash').click();
  // The limit is the price, not the policy's £20.00: 60 is refused because it is more than 50.
  // With 20 due, 15 in cash leaves −£5.00, and 50 gives £30.00 change.
  await page.getByLabel('Deposit amount').fill('60');
  await expect(page.getByText('The amount can’t be more than £50.00')).toBeVisible();
  await page.getByLabel('Deposit amount').fill('20');
  await page.getByLabel('Cash received').fill('15');
  await expect(qa(page, 'change-or-left')).toHaveText(/Left to pay.*−£5.00/);
  await page.getByLabel('Cash received').fill('50');
  await expect(qa(page, 'change-or-left')).toHaveText(/Change.*£30.00/);
  expect(await violations(page, '[role="dialog"].root-container')).toEqual([]);
  // Has to stand before Enter sends the request. A deposit taken twice would fail the match below,
  // which covers the whole text and has room for one −£20.00 and £30.00 left.
  await world.rule({ operation: TAKE, lost: true });
  await page.getByLabel('Cash received').press('Enter');
  for (const window of [page, other]) {
    await expect(heading(window, 'Deposit paid')).toBeVisible();
    await expect(qa(window, 'deposits')).toHaveText(/^Total£50.00Deposit−£20.00Left to pay£30.00$/);
  }
  await expect(qa(page, 'change-or-left')).toHaveText(/Change.*£30.00/);

  await button(page, 'Done').click();
  await waitForDay(page, world, FREE_DAY);
  await bookings(page).click();
  await expect(drawer(page)).toContainText('Left to pay £30.00');
  await press(page, 'Checkout');
  await expect(toPay(page)).toContainText('£30.00');

  // Looked up in the other window, so that the checkout in the first one stays open.
  await other.goto('/sales/transactions');
  await expect(qa(other, 'report-row').first()).toContainText(/Deposit\s*Cash\s*£20.00/);

  // The £ button makes 35 a sum, not a percentage: 50 − 35 leaves a price of £15.00. That is less
  // than the £20.00 already paid, so nothing is due, £5.00 goes back and £15.00 counts as paid.
  await button(page, 'Discount').click();
  await button(page, '£').click();
  await page.getByRole('textbox', { name: 'Discount' }).fill('35');
  await button(page, 'Apply').click();
  await expect(toPay(page)).toContainText('£0.00');
  await continueToPayment(page);
  await payNow(page);
  await expect(qa(page, 'sale-payment')).toContainText(/Deposit: Cash.*£20.00/);
  await expect(qa(page, 'returned-deposit')).toContainText('−£5.00');
  await expect(qa(page, 'paid')).toContainText('£15.00');
});

test('who refunds the deposit of a part-paid visit sees what else goes back', async ({ page, world }) => {
  await bookAndCollect(page, world);
  await button(page, 'Cash').click();
  await button(page, 'Take deposit').click();
  await button(page, 'Done').click();
  await bookings(page).click();
  await press(page, 'Checkout');
  await continueToPayment(page);
  // With the deposit this makes £30.00 of £50.00, so the sale stays a draft. The refund of the
  // deposit then has to name the £10.00 in cash as well.
  await lineUpCash(page, '10');
  await button(page, 'Save as part-paid').click();
  await button(page, 'Continue').click();
  await closeDrawer(page);
  await bookings(page).click();
  await chooseOption(page, 'Refund deposit', 'Policy options');
  const question = page.getByRole('dialog', { name: 'Refund deposit' });
  await expect(question).toContainText(
    /£20.00.*draft sale will be canceled first. £10.00 will be refunded to Cash\./,
  );
  await button(question, 'Refund').click();
  await expect(policyCard(page)).toContainText('Deposit of £20.00 refunded');
});

test('a deposit is taken from a card that the client reads out', async ({ page, world }) => {
  await bookAndCollect(page, world);
  await button(page, 'Manual card entry').click();
  await typeCard(page, '4242 4242 4242 4242');
  await button(page, 'Charge £20.00').click();
  // PT3S is an ISO 8601 duration of three seconds. Time is moved on after the charge is pressed,
  // and the outcome is looked for after that.
  await world.advance('PT3S');
  await expect(heading(page, 'Deposit paid')).toBeVisible();
  await expect(qa(page, 'deposits')).toContainText('Deposit−£20.00');
});

test('of two windows that take the same deposit, one is told', async ({ page, world, openAs }) => {
  await bookAndCollect(page, world);
  const other = await openAs('owner');
  await other.goto(page.url());
  // Both windows get as far as the last button before either presses it, so neither has seen a
  // deposit paid.
  for (const window of [page, other]) await button(window, 'Card machine').click({ timeout: SALON_IS_BUILT });
  const { promise: isSecond, resolve: letGo } = Promise.withResolvers<void>();
  // Holds back the deposit request of the second window alone; its other requests pass at once.
  // The second window presses first, yet its request arrives after the first window has paid.
  await other.route('**/graphql*', async (route) => {
    if (route.request().postData()?.includes(TAKE)) await isSecond;
    await route.continue();
  });
  await button(other, 'Take deposit').click();
  await button(page, 'Take deposit').click();
  await expect(heading(page, 'Deposit paid')).toBeVisible();
  letGo();
  await expect(
    other.getByText('A deposit has already been paid, so we didn’t take another one.'),
  ).toBeVisible();
  await expect(other.getByText('£20.00 has been paid')).toBeVisible();
});

test('a card is declined, canceled, and at last pays while its cancellation fails', async ({
  page,
  world,
}) => {
  await bookAndCollect(page, world, WITH_TEST_CARDS);
  await chargeCard(page, '0002');
  await expect(heading(page, 'Payment failed')).toBeVisible();
  await button(page, 'Try again').click();
  await chargeCard(page, '3220');
  await expect(heading(page, 'Enter the code')).toBeVisible();
  // Stops one cancellation: the same button, pressed again, gets through.
  await world.rule({ address: 'payment-cancellations', method: 'POST', status: 500 });
  await button(page, 'Cancel payment').click();
  await expect(
    page.getByText('The payment couldn’t be canceled and is still in progress. Please try again.'),
  ).toBeVisible();
  await button(page, 'Cancel payment').click();
  await expect(heading(page, 'Enter the code')).toBeHidden();

  await chargeCard(page, '3220');
  await page.getByLabel('Text message code').fill('1234');
  const { promise: isPaid, resolve: letGo } = Promise.withResolvers<void>();
  // The cancellation is pressed before the code is entered but held until the payment has shown up
  // in the totals. It therefore reaches a payment that is already complete and is answered with
  // 409.
  await page.route('**/payment-cancellations*', (route) => isPaid.then(() => route.continue()));
  await button(page, 'Cancel payment').click();
  await page.getByLabel('Text message code').press('Enter');
  await expect(qa(page, 'deposits')).toContainText('Left to pay£30.00');
  // Named before letGo, so that the 409 is already expected when it arrives.
  world.expectFailure('409 POST /services/checkout/payment-cancellations');
  letGo();
  await expect(page.getByText('The client had already paid.')).toBeVisible();
  await expect(heading(page, 'Deposit paid')).toBeVisible();
  await expect(button(page, 'Take deposit')).toBeHidden();
  // The browser drops a reload while it is still going back.
  await expect(page).not.toHaveURL(/code-verification/);
  await page.reload();
  await expect(qa(page, 'deposits')).toHaveText(/^Total£50.00Deposit−£20.00Left to pay£30.00$/);
});

test('a deposit that was asked for is taken later on a terminal, on a phone and by keyboard', async ({
  page,
  world,
}) => {
  await setPolicy(page, DEPOSIT_POLICY);
  // Booked without collecting, so the deposit is still open and is asked for from the visit's
  // options.
  await book(page, world, 'LED therapy');
  await chooseOption(page, 'Collect deposit now', 'Policy options');
  await expect(heading(page, 'Collect deposit')).toBeVisible();
  await page.setViewportSize({ width: 360, height: 700 });
  // A ratio of 1 demands that the whole button is on the small screen without scrolling.
  await expect(button(page, 'Continue to payment')).toBeInViewport({ ratio: 1 });
  await tabTo(button(page, 'Continue to payment'), 'Enter');
  await tabTo(button(page, /^Terminal/), 'Enter');
  await expect(button(page, 'Take deposit')).toBeInViewport({ ratio: 1 });
  await tabTo(button(page, 'Take deposit'), 'Enter');
  await expect(heading(page, 'Waiting for the terminal')).toBeVisible();
  await expect(page.getByText('£20.00 has been paid')).toBeVisible();
  await expect(page).not.toHaveURL(/code-verification/);
});
