/*
 * Sells gift cards and vouchers at the counter and spends them again, following a card's balance
 * from one sale to the next. The cardOf50 helper fills in a card for sale, while lineUpCard puts
 * an existing one towards the open cart; expectBalance then leaves the counter to read what is
 * left. Several tests disturb the payment request with world.rule, set after the cart is ready and
 * right before paying, to show that a card is issued and charged once. Where two desks matter,
 * openAs supplies a second window on the same world, so the order of steps between the windows is
 * part of the test.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import {
  book,
  CARD_POLICY,
  chooseStatus,
  confirmByLink,
  dialog,
  setPolicy,
  waitUntil,
} from '#journeys/appointments/acting.ts';
import { FREE_DAY_EVENING } from '#journeys/appointments/booking.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { tabTo } from '#journeys/keys.ts';
import {
  add,
  cart,
  cartRow,
  continueToPayment,
  enterAmount,
  lineUpCash,
  openNewSale,
  openSaleFor,
  payNow,
  SHAMPOO,
  toPay,
  total,
} from './counter.ts';
import { payInCash } from './sales.ts';
import { button, field, qa } from '#journeys/locators.ts';

/**
 * The request that rules repeat, delay or rob of its answer, to test that paying happens once.
 */
const PAY = 'checkout_initializePayment';
/**
 * This case's client already holds GIFT-5050, worth £50, in the wallet.
 */
const REGULAR = 'a gift card of 50';

/**
 * Matches the bare name or the name followed by a balance, such as "Gift card £50.00 available",
 * but neither "Gift cards" nor "Quorvel gift card". The name goes into the pattern unescaped, so
 * it must not contain special characters.
 */
const method = (page: Page, name: string) =>
  page.getByRole('button', { name: new RegExp(`^${name}( ?£.*)?$`) });

/**
 * Enter goes to whatever has the focus, and fill has just put that on the code field.
 */
async function lookUp(page: Page, code: string, label = 'Gift card code') {
  await field(page, label).fill(code);
  await page.keyboard.press('Enter');
}

/**
 * Starts from a filled cart. Write the code in capitals, as the cart shows it, because the last
 * check is sensitive to case.
 */
async function lineUpCard(page: Page, code: string, amount: string) {
  await continueToPayment(page);
  await method(page, 'Gift card').click();
  await lookUp(page, code);
  await enterAmount(page, amount);
  await expect(cart(page)).toContainText(`Gift card ${code}`);
}

/**
 * Navigates away from the counter, so call it when the sale on this page is finished or no longer
 * needed.
 */
async function expectBalance(page: Page, code: string, balance: string) {
  await page.goto('/sales/gift-cards');
  await page.getByText(code).click();
  await expect(qa(page, 'gift-card-balance')).toHaveText(balance);
}

/**
 * Prepares a £50 card sold for £45 and stops with the edit dialog open and unsaved: callers add
 * what they need and press Save themselves.
 */
async function cardOf50(page: Page, world: World, code: string) {
  await openSaleFor(page, world, REGULAR);
  await button(page, 'Gift cards').click();
  await button(page, '£50 gift card').click();
  await button(page, 'Edit £50 gift card').click();
  await field(page, 'Price').fill('45');
  await page.getByLabel('Expiration').selectOption({ label: '3 months' });
  await page.getByLabel('Use a custom code').check();
  await field(page, 'Gift card code').fill(code);
}

test('a gift card is sold below its value, pays a part of a sale, and is then used up', async ({
  page,
  world,
  openAs,
}) => {
  // Triples the time limit for this long run through several sales.
  test.slow();
  await cardOf50(page, world, 'GIFT-5050');
  await button(page, 'Save').click();
  await expect(page.getByText('Another gift card already has this code.')).toBeVisible();
  // Typing at the end keeps the refused code and changes it key by key, as a seller would; fill
  // would replace it whole. The error has to go as soon as the code differs.
  await field(page, 'Gift card code').press('End');
  await field(page, 'Gift card code').pressSequentially('-2');
  await expect(page.getByText('Another gift card already has this code.')).toBeHidden();
  await expect(field(page, 'Gift card code')).toHaveValue('GIFT-5050-2');
  // Starts over with a new sale. The code is typed in small letters here and appears in capitals
  // from then on.
  await cardOf50(page, world, 'spring-45');
  await page.getByLabel('This is a gift').check();
  // Until the new price has come, the old total is faded.
  await expect(qa(page, 'item-total')).toContainText('£45.00');
  expect(await violations(page, '[aria-label="Edit gift card"]')).toEqual([]);
  await button(page, 'Save').click();
  await expect(cartRow(page, '£50 gift card')).toContainText(/Valid for 3 months.*£45.00/);

  const next = await openAs('owner');
  await openSaleFor(next, world, REGULAR);
  await add(next, 'Fringe trim');
  await continueToPayment(next);
  await method(next, 'Gift card').click();
  // The card is in the first window's cart but not paid for, so no other desk may find it yet.
  await lookUp(next, 'SPRING-45');
  await expect(
    next.getByText('We couldn’t find a gift card with this code. Check the code and try again.'),
  ).toBeVisible();

  // The payment request arrives twice, and the single message in the outbox below shows that just
  // one card was sent out.
  await world.rule({ operation: PAY, twice: true });
  await payInCash(page, '45');
  expect((await world.outbox()).filter(({ text }) => text.includes('SPRING-45'))).toHaveLength(1);
  await button(page, 'SPRING-45').click();
  // The balance is the card's value of £50, not the £45 it was sold for.
  await expect(qa(page, 'gift-card-balance')).toHaveText('£50.00');
  await expect(page.getByRole('dialog').last()).toContainText(/Jun 19, 2026/);
  // A gift card bought as a gift isn't in the buyer's wallet.
  await next.reload();
  // A one-entry array allows exactly one card, so SPRING-45 turning up beside GIFT-5050 would fail
  // the test. This window stays at the code lookup, which the end of the test uses again.
  await expect(qa(next, 'balance-card')).toHaveText([/GIFT-5050/]);

  await openNewSale(page, world);
  await add(page, 'Cut and finish', SHAMPOO);
  await expect(total(page)).toContainText('£80.00');
  await continueToPayment(page);
  await method(page, 'Gift card').click();
  // Small letters and a space in place of the hyphen still find SPRING-45.
  await lookUp(page, 'spring 45');
  // The offer is the smaller of balance and amount due: £50 of the £80, which leaves £30 for cash.
  await expect(field(page, 'Amount to redeem')).toHaveValue('50.00');
  await expect(dialog(page, 'Redeem gift card')).toContainText(/Left to pay\s*£30.00/);
  // One penny over the balance is refused and the dialog stays open, so the next line can enter a
  // valid amount in the same field.
  await enterAmount(page, '50.01');
  await expect(page.getByText('The amount can’t be more than £50.00')).toBeVisible();
  await enterAmount(page, '50');
  await expect(page.getByRole('heading', { name: 'Split payment' })).toBeVisible();
  await expect(toPay(page)).toContainText('£30.00');
  await button(page, 'Add payment method').click();
  await lineUpCash(page, '30');
  // The answer to the payment is lost, yet payNow still expects the finished sale to appear.
  await world.rule({ operation: PAY, lost: true });
  await payNow(page);

  // Each reason for refusal has its own message. SPRING-45, unknown to this window earlier, is now
  // found but empty, since the sale above took its £50.
  for (const [code, message] of [
    ['SPRING-45', 'This gift card has been fully redeemed.'],
    ['LATE-6R4V', 'This gift card has expired.'],
    ['VOID-7J5N', 'This gift card is no longer valid'],
    ['QRVL-3N8W', 'This is a Quorvel gift card.'],
    ['NONE-0000', 'We couldn’t find a gift card with this code. Check the code and try again.'],
  ] as const) {
    await lookUp(next, code);
    await expect(next.getByText(message)).toBeVisible();
  }
  // A failed check must not read like an unknown code: GIFT-5050 exists, and only the lookup went
  // wrong.
  await world.rule({ operation: 'giftCardByCode', status: 500 });
  await lookUp(next, 'GIFT-5050');
  await expect(next.getByText('The code couldn’t be checked.')).toBeVisible();
  expect(await violations(next, '[aria-label="Redeem gift card"]')).toEqual([]);
});

test('a card is issued once though the answer is lost, and spent once though the page is reloaded', async ({
  page,
  world,
}) => {
  await cardOf50(page, world, 'once-50');
  await button(page, 'Save').click();
  await world.rule({ operation: PAY, lost: true });
  await payInCash(page, '45');
  await expect(button(page, 'ONCE-50')).toBeVisible();

  await openNewSale(page, world);
  await add(page, SHAMPOO);
  await lineUpCard(page, 'ONCE-50', '22');
  await world.rule({ operation: PAY, delay: 2000 });
  await button(page, 'Pay now').click();
  // The list of rules is empty once the delayed request has used its rule. Reloading before that
  // could cut in before the payment was even sent; now it falls within the two seconds of waiting.
  await expect.poll(() => world.control('rules')).toEqual([]);
  await page.reload();
  await expect(page).toHaveURL(/drawer\/sale\//);
  // £50 less one payment of £22 is £28. A second charge would have left £6.
  await expectBalance(page, 'ONCE-50', '£28.00');
});

test('a custom gift card needs a value, and is issued once though the page is reloaded', async ({
  page,
  world,
}) => {
  await openSaleFor(page, world, REGULAR);
  await button(page, 'Gift cards').click();
  await button(page, 'Custom value').click();
  // Tried without a value first, to see that the card is kept out of the cart.
  await button(page, 'Add to cart').click();
  await expect(page.getByText('Enter an amount above 0')).toBeVisible();
  await field(page, 'Gift card value').fill('33.5');
  // The price follows the value typed above; both 33.5 and 33.50 are accepted.
  await expect(field(page, 'Price')).toHaveValue(/^33.50?$/);
  await page.getByLabel('Expiration').selectOption({ label: 'Never' });
  await field(page, 'Price').press('Enter');
  await expect(cartRow(page, '£33.50 gift card')).toContainText('No expiry date');
  await continueToPayment(page);
  await lineUpCash(page, '33.50');
  await world.rule({ operation: PAY, delay: 2000 });
  await button(page, 'Pay now').click();
  await expect.poll(() => world.control('rules')).toEqual([]);
  await page.reload();
  // Exactly one card may be listed after the reload, so a second issue would show up as an extra
  // entry.
  await expect(qa(page, 'balance-card')).toHaveText([/No expiry date.*£33.50/]);

  await openSaleFor(page, world, REGULAR);
  await add(page, 'Fringe trim');
  await continueToPayment(page);
  // The wallet adds up: £50 on GIFT-5050 and £33.50 on the new card.
  await expect(page.getByText('£83.50 available')).toBeVisible();
});

test('two windows line up one card: one is paid, the other refused with nothing taken', async ({
  page,
  world,
  openAs,
}) => {
  const other = await openAs('owner');
  // Both windows must line up the card before either one pays. Lining up reserves nothing, so each
  // shows £58 covered by £50 from the card and £8 in cash.
  for (const window of [page, other]) {
    await openNewSale(window, world);
    await add(window, 'Cut and finish');
    await lineUpCard(window, 'GIFT-5050', '50');
    await button(window, 'Add payment method').click();
    await lineUpCash(window, '8');
    await expect(toPay(window)).toContainText('£0.00');
  }
  await payNow(page);
  await button(other, 'Pay now').click();
  await expect(
    other.getByText('There isn’t enough left on the gift card or voucher. Nothing was charged.'),
  ).toBeVisible();

  // This desk's cart is still open, so no money has been taken; any change to it drops the payments that were added.
  await button(other, 'Edit Cut and finish').click();
  // Raising the price from £58 to £60 changes the total, so the full £60 is due again, not just
  // the £2 difference.
  await field(other, 'Price').fill('60');
  await button(other, 'Save').click();
  await expect(
    other.getByText('The total has changed, so the payments you added were removed.'),
  ).toBeVisible();
  await expect(toPay(other)).toContainText('£60.00');
  // Only the first window's £50 has left the card.
  await expectBalance(page, 'GIFT-5050', '£0.00');
});

test('a gift card pays a no-show fee, unless it is a penny short', async ({ page, world }) => {
  test.slow();
  await openNewSale(page, world);
  await add(page, 'Cut and finish');
  // Taking £41.51 leaves £8.49 on the card, and the cash covers the remaining £16.49 of £58.
  await lineUpCard(page, 'GIFT-5050', '41.51');
  await button(page, 'Add payment method').click();
  await lineUpCash(page, '16.49');
  await payNow(page);

  await setPolicy(page, CARD_POLICY);
  await book(page, world, 'Peel');
  await confirmByLink(page, world);
  await expect(page.getByText(/^Confirmed on/)).toBeVisible();
  await waitUntil(page, world, FREE_DAY_EVENING);
  await chooseStatus(page, 'No-show');
  // A locator is looked up anew at each use, so the same one serves while the card is disabled and
  // after the fee has changed.
  const card = page.getByRole('button', { name: /£8.49 gift card/ });
  await expect(dialog(page, 'Mark as no-show')).toContainText(/£8.49 gift card\s*Insufficient balance/);
  await expect(card).toBeDisabled();
  // Lowers the fee to exactly what the card holds, which is enough to enable it and brings the
  // balance to zero.
  await page.getByLabel('Fee amount').fill('8.49');
  await card.click();
  await button(page, 'Charge £8.49').click();
  await expect(dialog(page, 'Mark as no-show')).toBeHidden();
  await expect(page.getByText('Sale total £8.49').first()).toBeVisible();
  await expectBalance(page, 'GIFT-5050', '£0.00');
});

test('a Quorvel gift card pays as far as it goes', async ({ page, world }) => {
  // The second round depends on the first: £30 covers the £22 shampoo and leaves £8, which is then
  // all that can be offered.
  for (const [balance, offered] of [
    ['£30.00', '22.00'],
    ['£8.00', '8.00'],
  ] as const) {
    await openSaleFor(page, world, 'a Quorvel gift card');
    await add(page, SHAMPOO);
    await continueToPayment(page);
    await expect(page.getByText(`${balance} available`)).toBeVisible();
    await button(page, 'Got it').click();
    await method(page, 'Quorvel gift card').click();
    await expect(field(page, 'Amount to redeem')).toHaveValue(offered);
    await page.keyboard.press('Enter');
    // Only the first round is paid. The second stays open, so that £22 less £8 can be read as £14
    // still to pay.
    if (offered === '22.00') await payNow(page);
  }
  await expect(toPay(page)).toContainText('£14.00');
});

test.describe('where vouchers are sold', () => {
  test.use({ flags: { KRENDAL_VOUCHERS_ENABLED: true } });

  test('a voucher for chosen services pays only those', async ({ page, world }) => {
    await openSaleFor(page, world, 'a Quorvel gift card');
    // With this flag on, vouchers take the place of gift cards in the catalogue.
    await expect(button(page, 'Gift cards')).toBeHidden();
    await button(page, 'Vouchers').click();
    await button(page, /^A morning of skin care/).click();
    await payInCash(page, '100');

    await openSaleFor(page, world, 'a Quorvel gift card');
    await add(page, 'Fringe trim');
    await continueToPayment(page);
    await expect(button(page, 'Voucher')).toBeVisible();
    await method(page, 'Voucher').click();
    await expect(qa(page, 'balance-card')).toContainText(
      'This voucher can’t be used for any item in this sale.',
    );
    // Escape closes the voucher dialog, and the cart has to be reopened to add a service that the
    // voucher does cover.
    await page.keyboard.press('Escape');
    await button(page, 'Cart').click();
    await add(page, 'Blow-dry');
    await continueToPayment(page);
    await expect(button(page, /^Voucher ?£.* available$/)).toBeVisible();
    await method(page, 'Voucher').click();
    await button(page, 'A morning of skin care').click();
    // Of the £50 sale, the voucher pays just the £38 blow-dry; the £12 trim is left for cash.
    await expect(field(page, 'Amount to redeem')).toHaveValue('38.00');
    await page.keyboard.press('Enter');
    await expect(toPay(page)).toContainText('£12.00');
    await button(page, 'Add payment method').click();
    await lineUpCash(page, '12');
    await payNow(page);

    // This sale has no client and so no wallet to choose from, which leaves typing a code as the
    // way to a voucher.
    await openNewSale(page, world);
    await add(page, 'Fringe trim');
    await continueToPayment(page);
    await method(page, 'Voucher').click();
    await expect(page.getByText('No voucher selected')).toBeVisible();
    await lookUp(page, 'NONE', 'Voucher code');
    await expect(page.getByText('No voucher found')).toBeVisible();
    await lookUp(page, 'OVER-8Y3L', 'Voucher code');
    await expect(page.getByText('This voucher has expired.')).toBeVisible();
    await lookUp(page, 'FERN-7Q2K', 'Voucher code');
    await expect(field(page, 'Amount to redeem')).toHaveValue('12.00');
  });
});

test('on a small phone, an item is edited and a card redeemed by keyboard', async ({ page, world }) => {
  await page.setViewportSize({ width: 360, height: 740 });
  // Reaches the button by Tab and presses Enter, so a control that the keyboard can't reach fails
  // the test.
  const press = (name: string | RegExp) => tabTo(button(page, name).last(), 'Enter');
  // A panel whose content is wider than the 360-pixel screen would have to be scrolled sideways.
  const expectToFit = async (name: string) =>
    expect(await dialog(page, name).evaluate((panel) => panel.scrollWidth)).toBeLessThanOrEqual(360);
  await openSaleFor(page, world, REGULAR);
  await press('Fringe trim');
  await press('Cart (1)');
  await expect(button(page, 'Add items')).toBeFocused();
  await press('Edit Fringe trim');
  await expect(field(page, 'Price')).toBeFocused();
  // Selects the old price so that typing replaces it.
  await page.keyboard.press('Control+a');
  await page.keyboard.type('20');
  await tabTo(page.getByLabel('Discount', { exact: true }));
  // Typing the name chooses the discount without a pointer, and £20 becomes £18.
  await page.keyboard.type('Student');
  await expect(qa(page, 'item-total')).toContainText('£18.00');
  await expectToFit('Edit Fringe trim');
  await press('Save');
  // After saving, the focus must return to the button that opened the dialog, or a keyboard user
  // would lose their place.
  await expect(button(page, 'Edit Fringe trim')).toBeFocused();
  await press('Continue to tips');
  // Each new step puts the focus on its own title, so that tabbing goes on from there.
  await expect(page.locator(':focus')).toHaveText('Select tip');
  await press('Continue to payment');
  await expect(page.locator(':focus')).toHaveText('Payment');
  await tabTo(method(page, 'Gift card'), 'Enter');
  await press('GIFT-5050');
  await expect(field(page, 'Amount to redeem')).toBeFocused();
  await expectToFit('Redeem gift card');
  await page.keyboard.press('Enter');
  await expect(button(page, 'Pay now').last()).toBeEnabled();
  await press('Pay now');
  await expect(qa(page, 'paid')).toContainText('£18.00');
});
