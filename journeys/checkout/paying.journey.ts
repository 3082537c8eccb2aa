/*
 * Takes payments by cash, stored card, QR code, payment link and terminal, and follows them to a
 * sale, a refund, a failure or a draft. Many tests begin with `reachPayment`, which leaves a
 * £12.00 trim at the payment step, and go on with `pay`, which ends at the address of the running
 * payment. The other side is then played by `answerAsClient`, which opens the link in a second
 * page, or by the world's own time. `page.clock` moves the page's timers, while `world.advance`
 * moves the world behind it.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { findCase, SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { typeAtCaret } from '#journeys/keys.ts';
import {
  add,
  amountField,
  continueToPayment,
  enterAmount,
  openNewSale,
  saleTitle,
  tile,
  toPay,
  total,
  addWorkOf,
} from './counter.ts';
import { choose } from './sales.ts';
import { button, heading, qa } from '#journeys/locators.ts';
import { sendRefund } from './salesLists.ts';

const DRAWER = '[role="dialog"].root-container';
/**
 * An `output` element has the role of a status, so the texts expected here are also what a screen
 * reader announces.
 */
const announced = (page: Page) => page.locator('output[data-qa="payment-state"]');
const codeField = (page: Page) => page.getByRole('textbox', { name: 'Text message code' });

/** A fringe trim, £12.00, for the client with the test cards. */
async function reachPayment(page: Page, world: World) {
  const { locationId } = await findCase(world, 'a deposit');
  // The cast only satisfies the compiler. If the case had no `clientId`, the address below would
  // silently carry “undefined”.
  const { clientId } = (await findCase(world, 'test cards')) as unknown as { clientId: string };
  await page.goto(`/calendar/drawer/new-sale?location_id=${locationId}&checkout-client-id=${clientId}`);
  await expect(tile(page, 'Fringe trim')).toBeVisible({ timeout: SALON_IS_BUILT });
  await add(page, 'Fringe trim');
  await continueToPayment(page);
}

/**
 * Chooses a payment method and confirms it. It returns once the address names the running payment,
 * so callers can read the order's number from the address afterwards.
 */
async function pay(page: Page, method: RegExp, finalButton: string) {
  await button(page, method).click();
  await button(page, finalButton).click();
  await expect(page).toHaveURL(/\/drawer\/order-payment\//);
}

async function openPendingCode(page: Page, world: World) {
  const { orderId } = (await findCase(world, 'a pending code')) as unknown as { orderId: string };
  await page.goto(`/sales/orders/drawer/order-payment/${orderId}/card-on-file`);
  await expect(codeField(page)).toBeFocused({ timeout: SALON_IS_BUILT });
}

async function linkOfQrCode(page: Page) {
  const code = page.locator('[data-qa="qr-code"]');
  // The link is read from an attribute, which spares the tests from decoding the picture. It is
  // waited for, as the element may be there before its link.
  await expect(code).toHaveAttribute('data-link', /\/pay\//);
  return (await code.getAttribute('data-link'))!;
}

async function answerAsClient(page: Page, link: string, answer: 'Pay' | 'Decline') {
  const phone = await page.context().newPage();
  await phone.goto(link);
  await button(phone, answer).click();
  // The page may close only after the result shows; closing it right after the click could cut the
  // answer off.
  await expect(phone.getByRole('heading')).toHaveText(answer === 'Pay' ? 'Paid' : 'Declined');
  await phone.close();
}

test('a slow double click on “Cash” leaves the focus where the amount is typed', async ({ page, world }) => {
  await reachPayment(page, world);
  await button(page, 'Cash').hover();
  // Sends the two halves of a double click one by one, with click counts 1 and 2, so the focus can
  // be checked in between. `dblclick` would leave no room for that.
  for (const clickCount of [1, 2]) {
    await page.mouse.down({ clickCount });
    await page.mouse.up({ clickCount });
    await expect(amountField(page)).toBeFocused();
  }
});

test('a card asks for a code: wrong, expired, sent again, after a reload, and right with the socket cut', async ({
  page,
  world,
}) => {
  // The socket is silent from before the first page load, so news of the payment has to reach the
  // page another way.
  await page.routeWebSocket(/socket/, () => {});
  await reachPayment(page, world);
  await pay(page, /Card ending in 3220/, 'Charge card');
  await expect(announced(page)).toContainText('Enter the code');
  // Accepts 50 to 59 seconds, which leaves a slow run some room and still shows that the countdown
  // has just begun.
  await expect(button(page, /^Resend in 5\d seconds$/)).toBeDisabled();
  for (const [code, refusal] of [
    ['0000', 'invalid'],
    ['9999', 'expired'],
  ] as const) {
    await codeField(page).fill(code);
    await codeField(page).press('Enter');
    await expect(page.getByText(`Text message code you entered is ${refusal}.`)).toBeVisible();
  }
  expect(await violations(page, DRAWER)).toEqual([]);

  // `runFor` fires the page's timers along the way, so the countdown runs down without a real
  // wait.
  await page.clock.runFor(59_000);
  await button(page, 'Resend text message').click();
  await expect(button(page, /^Resend in 5\d seconds$/)).toBeDisabled();
  const codes = (await world.outbox()).filter(({ kind }) => kind === 'code');
  // One code from the charge and one from the resend; the two refused entries must not have sent
  // any.
  expect(codes).toHaveLength(2);

  await page.reload();
  await expect(page.getByText(`Sent to the number ending in ${codes[0]!.to.slice(-4)}`)).toBeVisible();
  // The page notes when the check shows and when the address becomes the sale's.
  const pause = page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        // Zero stands for “not seen yet”. `||=` then keeps the first time the text is there,
        // however often the document changes later.
        let doneAt = 0;
        new MutationObserver(() => {
          if (document.body.textContent.includes('Sale completed')) doneAt ||= performance.now();
        }).observe(document.body, { subtree: true, childList: true, characterData: true });
        // The address changes without a page load, so the call itself is wrapped. The real method
        // has to run first, or `location` would still hold the old address.
        const replace = history.replaceState.bind(history);
        history.replaceState = (...given) => {
          replace(...given);
          if (location.pathname.includes('/sale/')) resolve(performance.now() - doneAt);
        };
      }),
  );
  // The measurement is already running in the page. Awaiting it before this point would hang,
  // because it ends only when the sale has its address.
  await codeField(page).fill('1234');
  await codeField(page).press('Enter');
  await expect(saleTitle(page)).toBeVisible();
  // The check has to stay long enough to be seen, at least 740 ms, but not hold the user up for 2
  // s. Both lines await the same promise and so compare the same number.
  expect(await pause).toBeGreaterThanOrEqual(740);
  expect(await pause).toBeLessThan(2000);
  await expect(page).not.toHaveURL(/checkout-/);
});

test('the code is entered by keyboard at 360 px', async ({ page, world }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await openPendingCode(page, world);
  await typeAtCaret(page, '0000\n');
  await expect(page.getByText('Text message code you entered is invalid.')).toBeVisible();
  // A ratio of 1 asks for the whole button, not just an edge of it, to be in view next to the
  // error.
  await expect(button(page, 'Confirm payment')).toBeInViewport({ ratio: 1 });
  expect(await page.locator(DRAWER).evaluate((drawer) => drawer.scrollWidth)).toBeLessThanOrEqual(360);
  // The refused code is selected, so the next one takes its place.
  await page.keyboard.type('1234\n');
  await expect(announced(page)).toContainText('Processing payment');
  await expect(saleTitle(page)).toBeVisible();
});

test('cash and a QR code make one sale, and what the code paid goes back by itself, once', async ({
  page,
  world,
}) => {
  // Triples the time limit for this long chain of steps.
  test.slow();
  const { locationId } = await findCase(world, 'a deposit');
  await page.goto(`/calendar/drawer/new-sale?location_id=${locationId}`);
  await expect(tile(page, 'Fringe trim')).toBeVisible({ timeout: SALON_IS_BUILT });
  await addWorkOf(page, 'Callum', 'Skin fade');
  await button(page, 'Discount').click();
  await button(page, '£').click();
  await page.getByRole('textbox', { name: 'Discount' }).fill('8.90');
  await button(page, 'Apply').click();
  // The work costs £34.00, less £8.90. The rest is split into £5.20 and £19.90, so both parts have
  // pence that must add up again.
  await expect(total(page)).toContainText('£25.10');
  await continueToPayment(page);
  await button(page, 'Split payment').click();
  const choice = page.getByRole('dialog', { name: 'Select payment method' });
  await choice.getByRole('button', { name: /^Cash/ }).click();
  await enterAmount(page, '5.20');
  await expect(toPay(page)).toContainText('£19.90');
  await button(page, 'Add payment method').click();
  await choice.getByRole('button', { name: /^QR code/ }).click();
  await enterAmount(page, '19.90');
  await button(page, 'Show QR code').click();

  const link = await linkOfQrCode(page);
  await expect(announced(page)).toContainText('£19.90');
  expect(await violations(page, DRAWER)).toEqual([]);
  await answerAsClient(page, link, 'Pay');
  await expect(saleTitle(page)).toHaveText('Sale #MAR-1');
  for (const amount of ['£25.10', '£5.20', '£19.90'])
    await expect(page.locator(DRAWER)).toContainText(amount);

  await button(page, 'Refund payment').click();
  await sendRefund(page);
  await button(page, /^Sale #/).click();
  // Only the part paid by code is on the linked sale, not the full £25.10. With the button gone,
  // that part can't be sent back a second time.
  await expect(qa(page, 'linked-sale')).toContainText('−£19.90');
  await expect(button(page, 'Refund payment')).toBeHidden();
});

test('a QR code that can’t be drawn offers Retry; a cancel that comes too late ends in the sale', async ({
  page,
  world,
}) => {
  await page.addInitScript(() => {
    // The first request for a canvas context puts the real method back and then throws. Drawing
    // fails once in this way, and Retry finds a working canvas.
    const getContext = HTMLCanvasElement.prototype.getContext;
    HTMLCanvasElement.prototype.getContext = function (this: HTMLCanvasElement) {
      HTMLCanvasElement.prototype.getContext = getContext;
      throw new Error('Failed to load resource');
    };
  });
  await reachPayment(page, world);
  await pay(page, /QR code/, 'Show QR code');
  await expect(page.getByText('The QR code couldn’t be shown')).toBeVisible();
  await expect(page.getByText('Scan to pay')).toBeHidden();
  await button(page, 'Retry').click();
  const link = await linkOfQrCode(page);

  // The promise's callback runs at once, so `release` is the real resolver by the time the route
  // is set up; the empty function is just its first value.
  let release = () => {};
  const isPaid = new Promise<void>((resolve) => (release = resolve));
  await page.route(/graphql/, async (route) => {
    // Holds the cancellation until the client has paid, which forces the order that this test
    // needs. The client's page isn't affected, as the route belongs to the checkout's page alone.
    if (route.request().postData()?.includes('checkout_cancelPayment')) await isPaid;
    await route.continue();
  });
  await button(page, 'Cancel payment').click();
  await answerAsClient(page, link, 'Pay');
  release();
  await expect(page.getByText('The client had already paid.')).toBeVisible();
  await expect(saleTitle(page)).toBeVisible();
});

test('a link by text message is canceled, sent anew and declined', async ({ page, world }) => {
  await reachPayment(page, world);
  await pay(page, /Self checkout/, 'Send payment link');
  await expect(heading(page, 'Payment link sent')).toBeVisible();
  await button(page, 'Cancel payment').click();
  await pay(page, /Self checkout/, 'Send payment link');
  await expect(heading(page, 'Payment link sent')).toBeVisible();
  const links = (await world.outbox()).filter(({ kind }) => kind === 'link');
  // Takes the second of the two messages, as the first link belongs to the canceled payment. This
  // relies on the outbox listing messages in the order they were sent.
  await answerAsClient(page, /http\S+/.exec(links[1]!.text)![0], 'Decline');
  await expect(announced(page)).toContainText('The client declined to pay £12.00');
});

test('a walk-in is added to the clients once, although the sale only took them on the second try', async ({
  page,
  world,
}) => {
  await openNewSale(page, world);
  await add(page, 'Fringe trim');
  await continueToPayment(page);
  await button(page, /^Self checkout/).click();
  const who = page.getByRole('dialog', { name: 'Self checkout' });
  await who.getByRole('textbox', { name: 'First name' }).fill('Wilma');
  await who.getByRole('textbox', { name: 'Mobile number' }).fill('7911123456');
  // Refuses the write to the order, not the creation of the client, so the second “Continue” meets
  // a client who already exists.
  await world.rule({ operation: 'checkout_updateOrder', status: 500 });
  await button(who, 'Continue').click();
  await expect(page.getByText('The client couldn’t be changed. Please try again.')).toBeVisible();
  await button(who, 'Continue').click();
  await expect(page.locator('[data-qa="customer-card"]')).toContainText('Wilma');
  // The list is asked instead of the sale, since a second Wilma made by the retry would show only
  // there, as a count of 2.
  await page.goto('/clients/list?client-list-query=wilma');
  await expect(qa(page, 'list-count')).toHaveText('1');
});

test('a walk-in leaves name and number, pays a part by phone, and gets all back the ways it was paid', async ({
  page,
  world,
}) => {
  test.slow();
  await openNewSale(page, world);
  await add(page, 'Fringe trim');
  await continueToPayment(page);
  await button(page, 'Split payment').click();
  const choice = page.getByRole('dialog', { name: 'Select payment method' });
  await choice.getByRole('button', { name: /^Cash/ }).click();
  await enterAmount(page, '5');
  await button(page, 'Add payment method').click();
  await choice.getByRole('button', { name: /^Self checkout/ }).click();

  const who = page.getByRole('dialog', { name: 'Self checkout' });
  await who.getByRole('textbox', { name: 'First name' }).fill('Wilma');
  await who.getByRole('textbox', { name: 'Mobile number' }).fill('7911123456');
  await button(page, 'Continue').click();
  // Together with the £5 in cash this covers the £12.00 trim.
  await enterAmount(page, '7');
  await expect(page.locator('[data-qa="customer-card"]')).toContainText('Wilma');

  await button(page, 'Referred by').click();
  const referrer = page.getByRole('dialog', { name: 'Who referred this client?' });
  await referrer.getByRole('option').first().click();
  await expect(page.getByText(/^Referred by ./)).toBeVisible();
  await expect(button(page, 'Referred by')).toBeHidden();

  await button(page, 'Send payment link').click();
  await expect(heading(page, 'Payment link sent')).toBeVisible();
  const message = (await world.outbox()).find(({ kind }) => kind === 'link')!;
  await answerAsClient(page, /http\S+/.exec(message.text)![0], 'Pay');
  await expect(saleTitle(page)).toBeVisible();

  await choose(page, 'Refund sale');
  // The refund starts at the full £12.00 and is divided the way it was paid, £7.00 by phone and
  // £5.00 in cash.
  const split = page.getByText('£7.00 to Self checkout, £5.00 to Cash');
  await expect(split).toBeVisible();
  await button(page, 'Refund amount').click();
  await amountField(page).fill('13');
  await expect(page.getByText(/to Self checkout/), 'more than is left is not split').toBeHidden();
  await amountField(page).fill('12');
  await expect(split).toBeVisible();
  await sendRefund(page);
  for (const amount of ['£7.00', '£5.00']) await expect(page.locator(DRAWER)).toContainText(amount);
});

test('a declining terminal offers back, cancel and save as unpaid', async ({ page, world }) => {
  await world.control('world', { terminal: 'decline' });
  // Makes one failed attempt: choose the terminal, move the world on by three seconds (`PT3S` is
  // an ISO 8601 duration) and wait for the failure. It has to start at the payment step, which is
  // why `continueToPayment` comes before the third call.
  const beDeclined = async () => {
    await pay(page, /Terminal/, 'Pay on terminal');
    await world.advance('PT3S');
    await expect(announced(page)).toContainText('Payment failed');
  };
  await reachPayment(page, world);
  await beDeclined();
  expect(await violations(page, DRAWER)).toEqual([]);
  await button(page, 'Back to payment methods').click();
  await beDeclined();
  await button(page, 'Cancel payment').click();
  // Canceling leads back to the cart, where items can be removed, while “Back to payment methods”
  // stays at the payment step.
  await expect(button(page, 'Remove Fringe trim')).toBeVisible();
  await continueToPayment(page);
  await beDeclined();
  await button(page, 'Save as unpaid').click();
  await expect(heading(page, 'Draft sale')).toBeVisible();
  await expect(page.locator('[data-qa="order-status"]')).toHaveText('Unpaid');
  await page.getByRole('tab', { name: 'Activity' }).click();
  // One entry for each call of `beDeclined`, so neither going back nor canceling wipes out a
  // failed attempt.
  await expect(page.getByText('£12.00 by Card terminal failed')).toHaveCount(3);
});

test('a declined card is named on its draft, whichever of the client’s cards it is', async ({
  page,
  world,
}) => {
  await reachPayment(page, world);
  await pay(page, /Card ending in 0002/, 'Charge card');
  await button(page, 'Save as unpaid').click();
  await expect(page.getByText('£12.00 by Mastercard *0002 failed')).toBeVisible();
});

test('the slow card is marked after 15 s, and outlasts a broken connection', async ({ page, world }) => {
  await reachPayment(page, world);
  await pay(page, /Card ending in 2020/, 'Charge card');
  await expect(heading(page, 'Processing payment')).toBeVisible();
  // Checked at 10 s and, with the next 5 s, at 15 s, so a notice that comes too early fails as
  // well. Only the page's clock moves; the payment itself goes on when the world is advanced
  // below.
  await page.clock.fastForward(10_000);
  await expect(announced(page)).not.toContainText('longer than usual');
  await page.clock.fastForward(5000);
  await expect(announced(page)).toContainText('longer than usual');

  // Four refusals in a row bring up the error. Later requests are answered again, so the page has
  // to recover without a reload.
  await world.rule({ operation: 'orderTransactions', status: 500, times: 4 });
  await expect(page.getByText('Data can’t be fetched')).toBeVisible();
  await world.advance('PT20S');
  await expect(saleTitle(page)).toBeVisible();
});

test('when the sale fails after the payment, only the sale is repeated', async ({ page, world }) => {
  await reachPayment(page, world);
  await pay(page, /Card ending in 5000/, 'Charge card');
  await expect(announced(page)).toContainText(
    'Paid, but the sale couldn’t be completed. £12.00 was charged.',
  );
  // The checkout doesn't offer to pay again, either.
  const orderId = /order-payment\/(\d+)/.exec(page.url())![1];
  // Goes to the payment step by its address, as if to pay anew. The page must offer to create the
  // sale instead, and the double click must still make just one.
  await page.goto(`/calendar/drawer/new-sale/payment-method?checkout-order-id=${orderId}`);
  await button(page, 'Create the sale').dblclick();
  await expect(saleTitle(page)).toHaveText('Sale #MAR-1');
  await expect(page.locator(DRAWER).getByText(/5000/)).toHaveCount(1);
  // A single payment request in the log proves that repeating the sale didn't charge the card
  // again.
  expect(await world.log('checkout_initializePayment')).toHaveLength(1);
});

test('a payment that is left running stays a draft, and is found again', async ({ page, world }) => {
  await reachPayment(page, world);
  await pay(page, /QR code/, 'Show QR code');
  const link = await linkOfQrCode(page);
  const orderId = /order-payment\/(\d+)/.exec(page.url())![1];
  // Browsers give the second click of a double click a `detail` of 2. Sent alone, it must not
  // cancel the payment, which is still in progress below.
  await button(page, 'Cancel payment').dispatchEvent('click', { detail: 2 });
  await page.keyboard.press('Escape');
  await expect(page.getByText('The payment is still in progress.')).toBeVisible();
  await page.goto(`/sales/orders/drawer/order/${orderId}`);
  await button(page, 'View payment').click();
  // The draft has to lead back to the same payment; a different link would mean that a new one had
  // been started.
  expect(await linkOfQrCode(page)).toBe(link);
  await answerAsClient(page, link, 'Decline');
  await expect(heading(page, 'Payment failed')).toBeVisible();
  await page.goto('/sales/orders');
  await expect(page.locator('[data-qa="list-count"]')).toHaveText('321');
});

test('a card that pays a part leaves a part-paid draft', async ({ page, world }) => {
  await reachPayment(page, world);
  await button(page, 'Split payment').click();
  await page
    .getByRole('dialog', { name: 'Select payment method' })
    .getByRole('button', { name: /4242/ })
    .click();
  await enterAmount(page, '5');
  await button(page, 'Save as part-paid').click();
  await button(page, 'Continue').click();
  await expect(heading(page, 'Draft sale')).toBeVisible();
  await expect(page.locator('[data-qa="payment-card-on-file"]')).toContainText('Visa *4242');
  // £12.00 less the £5.00 that the card has paid.
  await expect(toPay(page)).toContainText('£7.00');
});
