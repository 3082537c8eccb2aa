/*
 * Takes payments by Tap to Pay with a scripted phone, and follows what the screens say when its
 * answer is late, missing or not yet saved. usePhone comes before the first page load, because its
 * scripts act on documents loaded later. Then a sale or a deposit is brought to its payment,
 * setUpPhone prepares the phone, and the test presses Tap to Pay. The calls recorded in
 * window.phone tell whether a card was asked for again, and pages from openAs show what a
 * colleague sees.
 */
import type { Page } from '@playwright/test';
import { standInForPhone } from '#src/core/phone/standInForPhone.ts';
import { DEPOSIT_POLICY, plan, setPolicy } from '#journeys/appointments/acting.ts';
import { FREE_DAY, openFreeDay, press } from '#journeys/appointments/booking.ts';
import { bookings, SALON_IS_BUILT, scrollToHour, waitForDay } from '#journeys/calendar/grid.ts';
import { add, continueToPayment, openNewSale, saleTitle } from '#journeys/checkout/counter.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, heading } from '#journeys/locators.ts';

/** A phone that reads every card, except that it gives no answer the first few times. */
async function usePhone(page: Page, { silences = 0 } = {}) {
  // Lists the plugin methods with their answers. initiatePayment is null here, because its result
  // comes from the script below.
  await page.addInitScript(standInForPhone, {
    App: {},
    Keyboard: {},
    SplashScreen: { hide: null },
    PushNotifications: { checkPermissions: { receive: 'denied' } },
    TapToPay: {
      deviceStatus: { isSupported: true },
      getInstallationId: { installationId: 'phone-1' },
      initialize: null,
      invalidateLocationSession: null,
      initiatePayment: null,
    },
  });
  // Expects window.Capacitor to exist when it runs. It runs again in each new document, so the
  // count of silences starts afresh after a reload.
  await page.addInitScript((silentTimes) => {
    let left = silentTimes;
    type Ask = (plugin: string, method: string, options?: { transactionId?: string }) => Promise<unknown>;
    const { Capacitor } = window as unknown as { Capacitor: { nativePromise: Ask } };
    const ask = Capacitor.nativePromise;
    Capacitor.nativePromise = async (plugin, method, options) => {
      // The phone is asked even if its answer will be withheld, so a silent attempt is recorded
      // among the calls too.
      const answer = await ask(plugin, method, options);
      if (method !== 'initiatePayment') return answer;
      // With silences at 2, left becomes 1, 0 and then -1: two asks fail and the third is
      // answered. With 0 it becomes -1 at once, so the first ask is answered.
      left -= 1;
      if (left >= 0) throw new Error('The phone was asleep.');
      // The reply repeats the transaction id of its own request, which ties it to that payment.
      const SaleData = { SaleTransactionID: { TransactionID: options?.transactionId } };
      return { SaleToPOIResponse: { PaymentResponse: { Response: { Result: 'Success' }, SaleData } } };
    };
  }, silences);
}

/**
 * Starts at a payment step that still offers the setup. It closes the closing message, so that the
 * caller can press Tap to Pay next.
 */
async function setUpPhone(page: Page) {
  await button(page, /Tap to Pay.*Set up this phone/).click();
  await button(page, /^Set up for/).click();
  await expect(heading(page, 'This phone can now take cards')).toBeVisible();
  await button(page, 'Done').click();
}

/** The ids under which the phone was asked for a card. */
const askedIds = (page: Page) =>
  page.evaluate(() =>
    (window as unknown as { phone: ReturnType<typeof standInForPhone> }).phone.calls
      .filter(([method]) => method === 'TapToPay.initiatePayment')
      .map(([, options]) => (options as { transactionId: string }).transactionId),
  );
/**
 * Counts the asks since the page was loaded, whether answered or not. A reload empties the list.
 */
const charges = async (page: Page) => (await askedIds(page)).length;

test('the phone takes a card once, though its answer is saved only after a reload', async ({
  page,
  world,
}) => {
  await usePhone(page);
  await openNewSale(page, world);
  await add(page, 'Cut and finish');
  await continueToPayment(page);
  await setUpPhone(page);

  // The card is read, but the first two attempts to save the answer get a 503, which leaves the
  // payment unfinished on screen.
  await world.rule({ address: 'tap_to_pay_terminal_response', status: 503, times: 2 });
  await button(page, /^Tap to Pay/).click();
  await button(page, 'Pay now').last().click();
  await expect(heading(page, 'Completing the payment')).toBeVisible();
  // The card has been read by now, so canceling must not be on offer while the answer is being
  // saved.
  await expect(button(page, 'Cancel payment')).toBeHidden();
  expect(await charges(page)).toBe(1);
  await page.reload();
  await expect(saleTitle(page)).toBeVisible();
  await expect(page.getByText('£58.00').first()).toBeVisible();
  // The list of calls began anew with the reload, so zero means that the sale was completed
  // without asking for the card again.
  expect(await charges(page)).toBe(0);
  // Once the sale is complete, no answer may be left in the browser to be sent again.
  expect(await page.evaluate(() => localStorage.getItem('tapToPay.unsavedResponses'))).toBeNull();
});

test('a charged card counts by itself once the server is back, though nobody presses anything', async ({
  page,
  world,
}) => {
  await usePhone(page);
  await openNewSale(page, world);
  await add(page, 'Fringe trim');
  await continueToPayment(page);
  await setUpPhone(page);
  // Five refusals, one for each round of the loop below.
  await world.rule({ address: 'tap_to_pay_terminal_response', status: 503, times: 5 });
  await button(page, /^Tap to Pay/).click();
  await button(page, 'Pay now').last().click();
  const answers = async () => (await world.log('tap_to_pay_terminal_response')).length;
  // Each attempt is awaited before the page's clock moves on by eight seconds. Moving it sooner
  // could run the timers while a request is still under way.
  for (const count of [1, 2, 3, 4, 5]) {
    await expect.poll(answers).toBeGreaterThanOrEqual(count);
    await page.clock.runFor(8000);
  }
  await expect(heading(page, 'The card was read, but the connection failed')).toBeVisible();
  // Nothing is pressed here. A minute on the page's clock brings another attempt, and the rule has
  // no refusals left.
  await page.clock.runFor(60_000);
  await expect(saleTitle(page)).toBeVisible();
});

test('a payment without an answer is asked for again before it can be canceled, and the sale says so', async ({
  page,
  world,
}) => {
  // Two silences cover the first ask and the first "Check again".
  await usePhone(page, { silences: 2 });
  await openNewSale(page, world);
  await add(page, 'Fringe trim');
  await continueToPayment(page);
  await setUpPhone(page);
  await button(page, /^Tap to Pay/).click();
  await button(page, 'Pay now').last().click();
  await expect(heading(page, 'The phone didn’t respond')).toBeVisible();
  // Canceling is withheld until the phone has been asked a second time.
  await expect(button(page, 'Cancel payment')).toBeHidden();

  await button(page, 'Check again').click();
  await expect(heading(page, 'The phone still isn’t responding')).toBeVisible();
  const [first, second] = await askedIds(page);
  // The repeated ask must carry the same id, because a new one would stand for another payment.
  expect(second).toBe(first);
  await button(page, 'Cancel payment').click();
  // The page behind can have a button of the same name, so this one is looked for inside the
  // question.
  await button(
    page.getByRole('dialog', { name: 'Cancel without waiting for a response?' }),
    'Cancel payment',
  ).click();
  await expect(page.getByText('£12.00 may already have been charged')).toBeVisible();
});

test('every desk hears that a phone hasn’t answered, before it cancels the payment or its draft', async ({
  page,
  world,
  openAs,
}) => {
  await usePhone(page, { silences: 1 });
  await openNewSale(page, world);
  await add(page, 'Fringe trim');
  await continueToPayment(page);
  await setUpPhone(page);
  await button(page, /^Tap to Pay/).click();
  await button(page, 'Pay now').last().click();
  await expect(heading(page, 'The phone didn’t respond')).toBeVisible();

  const desk = await openAs('owner');
  await desk.setViewportSize({ width: 390, height: 780 });
  // The colleague opens the very payment for which the phone was asked, so both pages have to
  // agree on its state.
  const address = page.url();
  await desk.goto(address);
  await expect(heading(desk, 'Waiting for the phone')).toBeVisible({ timeout: SALON_IS_BUILT });
  await button(desk, 'Cancel payment').click();
  const question = desk.getByRole('dialog', { name: 'Cancel without waiting for a response?' });
  await expect(question).toContainText('The card may have been charged £12.00.');
  await button(question, 'Cancel payment').click();
  const warning = '£12.00 may already have been charged';
  await expect(desk.getByText(warning)).toBeVisible();
  // The first page is not reloaded, so it has to learn by itself that the payment was canceled
  // elsewhere.
  await expect(page.getByText(warning)).toBeVisible();

  // The match starts after "order-payment/" and stops at the next slash or question mark:
  // "order-payment/123?a=b" gives 123.
  const [orderId] = /(?<=order-payment\/)[^/?]+/.exec(address)!;
  await desk.goto(`/sales/orders/drawer/order/${orderId}`);
  await button(desk, 'Cancel draft sale').click();
  await expect(desk.getByRole('dialog', { name: 'Cancel draft sale?' })).toContainText(warning);
});

test('an answer that comes late completes the sale, also after a reload', async ({ page, world }) => {
  await usePhone(page, { silences: 1 });
  await openNewSale(page, world);
  await add(page, 'Fringe trim');
  await continueToPayment(page);
  await setUpPhone(page);
  await button(page, /^Tap to Pay/).click();
  await button(page, 'Pay now').last().click();
  await expect(heading(page, 'The phone didn’t respond')).toBeVisible();
  await page.reload();
  await expect(heading(page, 'The phone didn’t respond')).toBeVisible();
  await expect(button(page, 'Cancel payment')).toBeHidden();
  // The reload has restored the one silence, so the first press fails once more and the second
  // gets the answer.
  await button(page, 'Check again').click();
  await button(page, 'Check again').click();
  await expect(saleTitle(page)).toBeVisible();
});

test('the phone takes a deposit, and the rest by "Pay now"', async ({ page, world }) => {
  await usePhone(page);
  // The policy is set before the visit is planned, so that a deposit can be collected for it.
  await setPolicy(page, DEPOSIT_POLICY);
  await plan(page, world, 'LED therapy');
  await press(page, 'Collect deposit now');
  await press(page, 'Save');
  await setUpPhone(page);
  await button(page, /^Tap to Pay/).click();
  await button(page, 'Take deposit').click();
  await expect(heading(page, 'Deposit paid')).toBeVisible();
  expect(await charges(page)).toBe(1);

  await button(page, 'Done').click();
  await waitForDay(page, world, FREE_DAY);
  await bookings(page).click();
  await press(page, 'Pay now');
  await press(page, /^Tap to Pay/);
  // £30.00 is what remains; the deposit for the same treatment is £20.00, as the next test shows.
  await press(page, 'Pay £30.00');
  await expect(saleTitle(page)).toBeVisible();
  // The ask for the deposit still counts because the list has not been emptied by a reload, so
  // deposit and rest make two.
  expect(await charges(page)).toBe(2);
});

test('who checks out a visit hears that a phone may have charged its deposit', async ({
  page,
  world,
  openAs,
}) => {
  await usePhone(page, { silences: 1 });
  await setPolicy(page, DEPOSIT_POLICY);
  await plan(page, world, 'LED therapy');
  await press(page, 'Collect deposit now');
  await press(page, 'Save');
  await setUpPhone(page);
  await button(page, /^Tap to Pay/).click();
  await button(page, 'Take deposit').click();
  await expect(heading(page, 'The phone didn’t respond')).toBeVisible();

  const desk = await openAs('owner');
  await openFreeDay(desk, world);
  await scrollToHour(desk, 19);
  await bookings(desk).click();
  // The visit is found in the calendar at the usual size, and the window is narrowed once it is
  // open.
  await desk.setViewportSize({ width: 390, height: 780 });
  await expect(button(desk, 'Checkout')).toBeVisible();
  // With the deposit in doubt, the desk gets "Checkout" and not the "Pay now" that follows a paid
  // deposit in the test above.
  await expect(button(desk, 'Pay now')).toBeHidden();
  await button(desk, 'Checkout').click();
  await continueToPayment(desk);
  await expect(desk.getByText('£20.00 may already have been charged')).toBeVisible();
});

test('a browser offers no Tap to Pay', async ({ page, world }) => {
  // usePhone isn't called here, so the page runs as in an ordinary browser.
  await openNewSale(page, world);
  await add(page, 'Fringe trim');
  await continueToPayment(page);
  // Shows that the ways to pay are listed; without it, the absence below would also hold on an
  // unfinished page.
  await expect(button(page, /QR code/)).toBeVisible();
  await expect(button(page, /Tap to Pay/)).toBeHidden();
});
