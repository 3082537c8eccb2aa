/*
 * Plays the checkout in a browser from cart to finished sale: cash, card, split and part payments,
 * drafts, carts that were left and found again, keyboard use, a small screen, and people or places
 * that may not sell. Tests start from a prepared case or an empty new sale, go through the cart
 * and tips to payment, and compare the totals on the page. Where timing matters, requests are
 * held, failed or looked up in the world's log. Prices recur, so most sums build on £58.00 for the
 * cut, £12.00 for the fringe trim and £22.00 for the shampoo.
 */
import type { Locator, Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { lock, openShared, pinOf, switchPinsOn, unlock } from '#journeys/accounts/pinSteps.ts';
import { signInAs } from '#journeys/accounts/signInSteps.ts';
import { findCase, openDay, SALON_IS_BUILT, nextFrame, waitForDay } from '#journeys/calendar/grid.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { tabTo, typeAtCaret } from '#journeys/keys.ts';
import {
  continueToPayment,
  add,
  cart,
  checkout,
  enterAmount,
  lineUpCash,
  openNewSale,
  saleTitle,
  searchField,
  SHAMPOO,
  stockOfShampoo,
  tile,
  toPay,
  total,
} from './counter.ts';
import { button, pickEntry, qa } from '#journeys/locators.ts';

const DRAWER = '[role="dialog"].root-container';

/**
 * Shared start of the tests that check out an existing appointment. It ends once the Checkout
 * button is visible, with the long timeout, so callers can press it straight away.
 */
async function openCutAndFinish(page: Page, world: World) {
  const { bookingIds, date } = await findCase(world, 'the clocks change on 2026-03-29');
  await waitForDay(page, world, date);
  await page.goto(`/appointments/${bookingIds[0]}`);
  await expect(button(page, 'Checkout')).toBeVisible({ timeout: SALON_IS_BUILT });
}

test('an appointment, a service and a product are paid in cash and become a sale', async ({
  page,
  world,
}) => {
  await openCutAndFinish(page, world);
  await button(page, 'Checkout').click();
  await expect(total(page)).toContainText('£58.00');
  // Read before the shampoo enters the cart, so the end of the test can compare against it
  // whatever the starting stock is.
  const stock = await stockOfShampoo(page);
  await add(page, 'Fringe trim', SHAMPOO);
  // £58.00 for the appointment plus £12.00 for the trim and £22.00 for the shampoo.
  await expect(total(page)).toContainText('£92.00');
  await expect(cart(page)).toContainText('15 min with Priya Nair');
  await searchField(page).clear();
  expect(await violations(page, DRAWER)).toEqual([]);

  await continueToPayment(page);
  // Pressed with no method chosen: this has to ask for one instead of finishing the sale.
  await button(page, 'Pay now').click();
  await expect(page.getByText('Choose how the client pays.')).toBeVisible();
  await button(page, 'Cash').click();
  await page.getByRole('textbox', { name: 'Cash received' }).fill('100');
  await expect(page.getByRole('dialog', { name: 'Add cash payment' })).toContainText('Change£8.00');
  await button(page, 'Add payment').click();
  // £100 received against £92.00 leaves £8.00. The summary turns from an amount to pay into change
  // before the sale is paid, and the finished sale must repeat the same figure.
  await expect(toPay(page)).toHaveText('Change£8.00');
  await expect(page.getByRole('dialog', { name: 'Add cash payment' })).toBeHidden();
  expect(await violations(page, DRAWER)).toEqual([]);
  await button(page, 'Pay now').click();

  await expect(saleTitle(page)).toBeVisible();
  await expect(page.locator('[data-qa="paid"]')).toContainText('£92.00');
  await expect(page.locator('[data-qa="change"]')).toContainText('£8.00');
  await expect(qa(page, 'said-polite')).toHaveText('The sale has been paid.');
  expect(await violations(page, DRAWER)).toEqual([]);

  // Back from the finished sale leads to the appointment, which must now count as complete and
  // offer no second checkout.
  await page.goBack();
  await expect(page.getByText('Sale total')).toBeVisible();
  await expect(page.locator(DRAWER)).toContainText('Complete');
  await expect(button(page, 'Checkout')).toBeHidden();
  await openNewSale(page, world);
  await expect(button(page, 'Fringe trim')).toHaveAccessibleDescription('15 min £12.00');
  // One bottle was sold, so exactly one is missing from the earlier reading.
  expect(await stockOfShampoo(page)).toBe(stock - 1);
});

test('a quantity, a price and a discount are what was typed last', async ({ page, world }) => {
  await openNewSale(page, world);
  await add(page, SHAMPOO);
  await button(page, `Edit ${SHAMPOO}`).click();
  // Clicks and then types key by key, unlike fill, which would clear the field itself. The test
  // thereby proves that a click into a filled field lets the typing replace the old value.
  const typeInto = async (name: string, text: string) => {
    await page.getByRole('textbox', { name }).click();
    await page.keyboard.type(text);
  };
  // The dialog has put the focus into the price already.
  await expect(page.getByRole('textbox', { name: 'Price' })).toBeFocused();
  await typeInto('Price', '30');
  await typeInto('Quantity', '2');
  await button(page, 'Save').click();
  // Two at £30 each; a digit left over from the old price or quantity would give another total.
  await expect(total(page)).toContainText('£60.00');

  // Both discounts are percentages of £60.00: 5% leaves £57.00, then 20% leaves £48.00. Had the
  // second been taken from the already reduced sum, £45.60 would remain.
  for (const [typed, left] of [
    ['5', '£57.00'],
    ['20', '£48.00'],
  ] as const) {
    // The button's name may begin either way, so one pattern finds it both before and after a
    // discount is set.
    await button(page, /^(Discount|Cart discount)/)
      .first()
      .click();
    await typeInto('Discount', typed);
    await button(page, 'Apply').click();
    await expect(total(page)).toContainText(left);
  }
});

test('a press on a product closes the list of clients, and the product is seen in the cart', async ({
  page,
  world,
}) => {
  await openNewSale(page, world);
  await button(page, /^Add client/).click();
  const clients = page.getByText('Select a client', { exact: true });
  await clients.click();
  await expect(page.getByRole('option', { name: 'Walk-In' })).toBeVisible();
  // One press has to do both: close the open list and put the trim into the cart. A press spent on
  // closing alone would fail two lines below.
  await button(page, 'Fringe trim').click();
  await expect(clients).toBeHidden();
  await expect(button(page, 'Remove Fringe trim')).toBeVisible();

  await add(page, 'Cut and finish', SHAMPOO);
  await tabTo(button(page, 'Remove Cut and finish'), 'Enter');
  // The focused button vanishes with its line, so focus must move on to a remaining line;
  // otherwise a keyboard user would lose their place.
  await expect(button(page, `Edit ${SHAMPOO}`)).toBeFocused();
  // Without the cut, £12.00 and £22.00 are left, and the spoken message has to give that new
  // total.
  await expect(qa(page, 'said-polite')).toHaveText('Cut and finish removed. The total is now £34.00.');
});

test('the amount to pay stays until it is paid', async ({ page, world }) => {
  await openNewSale(page, world);
  await add(page, 'Fringe trim');
  await continueToPayment(page);
  await button(page, 'Card machine').click();
  await expect(button(page, 'Card machine')).toHaveAttribute('aria-pressed', 'true');
  await expect(toPay(page)).toHaveText('To pay£12.00');
  // Choosing the card machine marks the method but takes nothing yet, so no deduction may appear
  // in the cart while £12.00 is still to pay.
  await expect(cart(page)).not.toContainText('−£12.00');
});

test('a till that goes on at once shows the next sale, unless there is change to give', async ({
  page,
  world,
}) => {
  await page.goto('/setup/sales/pay-now');
  await page.getByLabel('When a sale is fully paid').selectOption('Start the next sale');
  // Waiting for the confirmation keeps the next navigation from overtaking the save.
  await expect(page.getByText('Settings saved')).toBeVisible();
  await openNewSale(page, world);
  await add(page, 'Fringe trim');
  await continueToPayment(page);
  // Exactly the price, so there is no change and the till may move straight on to an empty cart.
  await lineUpCash(page, '12');
  await button(page, 'Pay now').click();
  await expect(page.getByText('The sale has been paid.')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Your cart is empty' })).toBeVisible();

  // Continues in the sale that the till opened by itself, without opening a new one. This time £20
  // against £12.00 leaves £8.00 to hand back, so the finished sale has to stay on screen.
  await add(page, 'Fringe trim');
  await continueToPayment(page);
  await button(page, 'Cash').click();
  await page.getByRole('textbox', { name: 'Cash received' }).fill('20');
  await button(page, 'Add payment').click();
  await button(page, 'Pay now').click();
  await expect(page.locator('[data-qa="change"]')).toContainText('£8.00');
});

test('a payment that is taken back before the server has answered stays away', async ({ page, world }) => {
  await openNewSale(page, world);
  await add(page, 'Cut and finish');
  await continueToPayment(page);
  // Holds the request that adds the payment, so the removal is pressed while the server has not
  // answered yet.
  const release = await world.hold({ operation: 'checkout_addOrderIntendedTransaction' });
  await lineUpCash(page, '20');
  await button(page, 'Remove payment').click();

  // Listening starts before the held request is released; otherwise the removal's answer could
  // pass unnoticed and the wait would time out.
  const removed = page.waitForResponse((answer) =>
    /_removeOrderIntended/.test(answer.request().postData() ?? ''),
  );
  await release();
  // Looks at the server's order as well as the page: a payment that is gone on screen but kept by
  // the server would come back later.
  expect((await (await removed).json()).data.result.order.intendedTransactions).toEqual([]);
  await expect(toPay(page)).toContainText('£58.00');
});

test.describe('split', () => {
  test('a method holds one share, to the cent, and a new total drops it', async ({ page, world }) => {
    await openNewSale(page, world);
    await add(page, 'Cut and finish');
    await button(page, 'Discount').click();
    // Switches the discount to an amount in pounds; £58.00 less £32.90 gives the £25.10 that is
    // split below.
    await button(page, '£').click();
    await page.getByRole('textbox', { name: 'Discount' }).fill('32.90');
    await button(page, 'Apply').click();
    await expect(total(page)).toContainText('£25.10');
    await continueToPayment(page);
    await button(page, 'Split payment').click();

    const choice = page.getByRole('dialog', { name: 'Select payment method' });
    const chooseTransfer = () => choice.getByRole('button', { name: /^Bank transfer/ }).click();
    await chooseTransfer();
    // Makes the server fail when the share is added, so the page has to name the lost payment and
    // offer another try. The retry then gets through and leaves £25.10 − £5.20 = £19.90.
    await world.rule({ operation: 'checkout_addOrderIntendedTransaction', status: 500 });
    await enterAmount(page, '5.20');
    await expect(page.getByText('£5.20 by Bank transfer wasn’t added')).toBeVisible();
    await button(page, 'Try again').click();
    await expect(toPay(page)).toContainText('£19.90');
    await expect(button(page, 'Go back')).not.toBeFocused();

    // What is left needs another method, so the button leads to them.
    await button(page, 'Pay now').click();
    await expect(choice).toContainText('£19.90 left to pay');
    await chooseTransfer();
    const entry = page.getByRole('dialog', { name: 'Add Bank transfer payment' });
    const field = entry.getByRole('textbox');
    // Choosing the same method again opens its existing share for editing and does not begin a
    // second one.
    await expect(field).toHaveValue('5.20');
    await expect(field, 'typing replaces the amount').toBeFocused();
    // One penny above the limit. The limit is the whole £25.10 and not the £19.90 left, because
    // the new amount replaces the £5.20 already entered for this method.
    await enterAmount(page, '25.11');
    await expect(entry).toContainText('The amount can’t be more than £25.10');
    for (const typed of ['0', 'abc']) {
      await field.clear();
      await field.pressSequentially(typed);
      await field.press('Enter');
      await expect(entry).toContainText('Enter an amount above 0');
    }
    // A comma is accepted as the decimal mark, so this is £25.10 and covers the total exactly.
    await enterAmount(page, '25,10');
    const shares = page.locator('[data-qa="split-payment"]');
    // A list with one pattern also demands exactly one share, which proves that the first amount
    // was replaced and not added to.
    await expect(shares).toHaveText([/Bank transfer£25.10/]);
    await expect(toPay(page)).toContainText('£0.00');

    await button(page, 'Cart').click();
    // The share was worked out for £25.10. Another service changes the total, so the share is
    // dropped and the person is told.
    await add(page, 'Fringe trim');
    await expect(
      page.getByText('The total has changed, so the payments you added were removed.'),
    ).toBeVisible();
    await expect(cart(page)).not.toContainText('Bank transfer');
  });
});

test('cash for a part of the sum stays when another way pays the rest', async ({ page, world }) => {
  await openNewSale(page, world);
  await add(page, 'Cut and finish');
  await continueToPayment(page);
  await lineUpCash(page, '20.01');
  await button(page, 'Add payment method').click();
  await button(page, 'Card machine').click();
  await button(page, 'Add payment').click();
  // The cash stays at £20.01 and the card machine takes the remaining £37.99, together £58.00.
  await expect(cart(page)).toContainText(/Cash\s*−£20.01\s*Card machine\s*−£37.99/);
  await button(page, 'Pay now').click();
  await expect(page.locator('[data-qa="paid"]')).toContainText('£58.00');
});

test('a part-paid sale is saved, and reopens with nothing but its payment', async ({ page, world }) => {
  await openNewSale(page, world);
  await add(page, 'Cut and finish', 'Fringe trim', SHAMPOO);
  await continueToPayment(page);
  // Read from the address while the checkout is open; the id is needed to recognise the saved sale
  // and to reopen it later.
  const orderId = new URL(page.url()).searchParams.get('checkout-order-id');
  // The cash shows at once, but the server's answer arrives only while the dialog is open.
  const operation = 'checkout_addOrderIntendedTransaction';
  const release = await world.hold({ operation });
  // Set up before the cash is entered, so the request cannot slip by. Requests without a body
  // count as no match.
  const asked = page.waitForRequest((request) => request.postData()?.includes(operation) ?? false);
  await lineUpCash(page, '20');
  await button(page, 'Save as part-paid').click();
  await release();
  // Waits until the answer has fully arrived and the page has had a frame to react, and only then
  // presses Continue in the dialog that is still open. A late answer must not disturb it.
  await (await (await asked).response())!.finished();
  await nextFrame(page);
  await button(page, 'Continue').click();
  await expect(page).toHaveURL(new RegExp(`/drawer/order/${orderId}`));
  await expect(page.locator('[data-qa="order-status"]')).toHaveText('Part-paid');

  await page.goto(`/calendar/drawer/new-sale?checkout-order-id=${orderId}`);
  await expect(page.getByRole('heading', { name: 'Payment' })).toBeVisible();
  // £92.00 less the £20 already paid. The controls for changing the cart must be gone too, since
  // money has been taken on this sale.
  await expect(toPay(page)).toContainText('£72.00');
  await expect(
    checkout(page).getByRole('button', { name: /^(Cart|Discount|Note|Remove|Location)/ }),
  ).toHaveCount(0);
  await button(page, 'Card machine').click();
  await button(page, 'Pay now').click();
  // The paid sum covers both visits: £20 in cash and £72.00 by card machine.
  await expect(page.locator('[data-qa="paid"]')).toContainText('£92.00');
  await button(page, 'Done').click();
  await expect(page).not.toHaveURL(/checkout-|drawer/);
});

test('leaving a filled cart asks, also by Back; a draft that is kept takes no money', async ({
  page,
  world,
}) => {
  await openCutAndFinish(page, world);
  await button(page, 'Checkout').click();
  await expect(total(page)).toContainText('£58.00');
  // The cart has not been altered by hand here, yet Escape still asks before it closes.
  await page.keyboard.press('Escape');
  await button(page, 'Discard').click();
  await expect(checkout(page)).toBeHidden();

  await openCutAndFinish(page, world);
  await button(page, 'Checkout').click();
  await continueToPayment(page);
  await lineUpCash(page, '58');
  // Back walks through the steps one at a time, from payment to tips to cart. The third one would
  // leave the checkout, and that is where the question must appear.
  await page.evaluate(() => history.back());
  await expect(page.getByRole('heading', { name: 'Select tip' })).toBeVisible();
  await page.evaluate(() => history.back());
  await expect(page.getByRole('heading', { name: 'Add to cart' })).toBeVisible();
  await page.evaluate(() => history.back());
  // The appointment shows the cart's total until the draft's own prices have loaded, then the sale's.
  const releasePrices = await world.hold({ operation: 'orderPreviewV2', times: 9 });
  await expect(page.getByText(/^Keep the sale as a draft to finish later/)).toBeVisible();
  await button(page, 'Keep as draft').click();
  await expect(checkout(page)).toBeHidden();
  await expect(page.getByText('Cart total')).toBeVisible();
  await releasePrices();
  await expect(button(page, 'Sale total £58.00')).toBeVisible();
  // Cash of £58 was lined up before leaving, so the log is checked to show that keeping the draft
  // started no payment.
  expect(await world.log('checkout_initializePayment')).toEqual([]);
});

test('another address asks, too; a service of the visit that was removed comes back', async ({
  page,
  world,
}) => {
  const { appointmentId, date } = await findCase(world, 'a bundle');
  await waitForDay(page, world, date);
  await page.goto(`/calendar/drawer/new-sale/appointments?checkout-appointment-ids=${appointmentId}`);
  const removals = cart(page).getByRole('button', { name: /^Remove / });
  await expect(removals.nth(1)).toBeVisible({ timeout: SALON_IS_BUILT });
  // Taken before anything is removed, as the state that each round trip has to restore.
  const [count, price] = [await removals.count(), await total(page).innerText()];
  const visit = qa(page, 'item-tile').filter({ hasText: '6:00 PM' });
  // Removes the first line and presses the visit's tile to bring it back. Waiting for the line
  // count comes before reading the price, which is read once and would otherwise still show the
  // reduced total.
  const removeAndPressAgain = async () => {
    await expect(visit).toContainText('In cart');
    await removals.first().click();
    await expect(visit).not.toContainText('In cart');
    await visit.getByRole('button').click();
    await expect(removals).toHaveCount(count);
    expect(await total(page).innerText()).toBe(price);
  };
  await removeAndPressAgain();

  // The shortcut leads to the search, which has its own address, so it counts as leaving and has
  // to ask first.
  await page.keyboard.press('ControlOrMeta+k');
  await expect(page.getByRole('dialog', { name: 'Keep this sale?' })).toBeVisible();
  await button(page, 'Keep as draft').click();
  await expect(page).toHaveURL(/search/);
  await page.goto(`/calendar/drawer/new-sale/appointments?checkout-appointment-ids=${appointmentId}`);
  // Repeated on the kept draft, because a service must come back there just as it does in a fresh
  // checkout.
  await removeAndPressAgain();
});

/**
 * Each entry pairs the end of a test title with the steps that leave the cart. An entry has to
 * finish with Priya able to work again, since the shared test goes on to open the same
 * appointment.
 */
const WAYS_TO_LEAVE: [way: string, leave: (page: Page, world: World) => Promise<void>][] = [
  [
    'for a typed address',
    async (page) => {
      await page.goto('/clients');
      await expect(page.getByRole('heading', { name: 'Clients', level: 1 })).toBeVisible();
    },
  ],
  [
    'to a colleague’s PIN',
    async (page, world) => {
      // Hands the screen to a colleague and then back to Priya. Each turn waits until the latest
      // heartbeat in the log was answered with 200 before the next lock.
      for (const name of ['Amara', 'Priya']) {
        await lock(page);
        await unlock(page, await pinOf(world, name));
        await expect(page.getByRole('banner').getByRole('button', { name })).toBeVisible();
        await expect.poll(async () => (await world.log('/heartbeat')).at(-1)?.status).toBe(200);
      }
    },
  ],
  [
    'when the session ended',
    async (page, world) => {
      // The server refuses the next item as if nobody were signed in. Pressing the trim sets that
      // off, and signing in again follows.
      await world.rule({ operation: 'checkout_addItemToOrder', status: 401 });
      await searchField(page).fill('Fringe trim');
      await button(page, 'Fringe trim').click();
      await signInAs(page, 'priya');
    },
  ],
];

for (const [way, leave] of WAYS_TO_LEAVE) {
  test(`a cart that was left ${way} is there again at the visit’s checkout`, async ({ page, world }) => {
    await switchPinsOn(world);
    await openCutAndFinish(page, world);
    await openShared(page, page.url());
    await button(page, 'Checkout').click();
    await add(page, SHAMPOO);
    // Waits until the shampoo has moved the total off £58.00; the single read below might
    // otherwise remember the old price.
    await expect(total(page)).not.toContainText('£58.00');
    const price = await total(page).innerText();
    await leave(page, world);
    await openCutAndFinish(page, world);
    await button(page, 'Checkout').click();
    await expect(cart(page)).toContainText(SHAMPOO);
    // The remembered price came from innerText, so the comparison uses it too; textContent can
    // differ in line breaks and hidden text.
    await expect(total(page)).toHaveText(price, { useInnerText: true });
  });
}

test('friends who pay together find each other first, and every line says whose it is', async ({
  page,
  world,
}) => {
  const { bookingIds } = await findCase(world, 'a group of three');
  await page.goto(`/appointments/${bookingIds[1]}`);
  await expect(button(page, 'Checkout')).toBeVisible({ timeout: SALON_IS_BUILT });
  await button(page, 'Checkout').click();
  await expect(cart(page)).toContainText('Express facial');
  await button(page, 'Appointments').click();
  await expect(page.getByRole('heading', { level: 3 }).first()).toHaveText('Rest of the group');
  const friend = page.locator('[data-qa="item-tile"]').first();
  // Prefers the tile's label and falls back to its visible text, which may span several lines.
  // Later checks therefore use just the first line.
  const name = (await friend.getByRole('button').getAttribute('aria-label')) ?? (await friend.innerText());
  await friend.click();
  await expect(friend).toContainText('In cart');
  // The first row belongs to the appointment that was opened, so the friend's service is the
  // second. The same position is checked again in the finished sale.
  await expect(cart(page).locator('[data-qa="cart-row"]').nth(1)).toContainText(name.split('\n')[0]!);

  await continueToPayment(page);
  await button(page, 'Card machine').click();
  await button(page, 'Pay now').click();
  await expect(saleTitle(page)).toBeVisible();
  await expect(page.locator('[data-qa="sale-item"]').nth(1)).toContainText(name.split('\n')[0]!);
});

test('a deposit is taken off, and a note and a service charge reach the sale', async ({ page, world }) => {
  const { appointmentId, date } = await findCase(world, 'a deposit');
  await waitForDay(page, world, date);
  await page.goto(`/calendar/drawer/new-sale?checkout-appointment-ids=${appointmentId}`);
  await expect(cart(page)).toContainText(/−£20.00/, { timeout: SALON_IS_BUILT });
  await button(page, 'Appointments').click();
  // Picking a person must put their id into the address. The filter is then lifted again, so the
  // tile chosen next can come from the whole team.
  await pickEntry(page, 'Team member', 'Leila Haddad');
  await expect(page).toHaveURL(/appointments-employee-id=\d/);
  await pickEntry(page, 'Team member', 'All team members');
  // Narrows the tiles to those not in the cart yet that show a time of day.
  await page
    .locator('[data-qa="item-tile"]')
    .filter({ hasNotText: 'In cart' })
    .filter({ hasText: /[AP]M/ })
    .first()
    .click();
  await expect(page.locator('[data-qa="cart-row"]').nth(1)).toBeVisible();
  await button(page, 'Note').click();
  await typeAtCaret(page, 'Paid for a friend');
  await button(page, 'Save').click();
  await button(page, 'Charge').click();
  const first = page.getByRole('dialog', { name: 'Add a service charge' }).locator('[aria-pressed]').first();
  await first.click();
  await expect(first).toBeHidden();
  // Read after the service charge was added, so the finished sale has to include the charge in
  // what was paid.
  const paid = await total(page).locator('.c-pri').innerText();
  await continueToPayment(page);
  await button(page, 'Card machine').click();
  await button(page, 'Pay now').click();
  await expect(page.locator('[data-qa="paid"]')).toContainText(paid);
  await expect(page.getByText('Paid for a friend')).toBeVisible();
});

test('the last service stays on the payment step, and a member sees what is covered', async ({
  page,
  world,
}) => {
  await openNewSale(page, world);
  await button(page, 'Services').click();
  await button(page, 'Restyle').click();
  // The service comes with a choice to tick, and the two together fill two rows in the cart.
  await page.getByRole('dialog', { name: 'Restyle' }).getByRole('checkbox').first().check();
  await button(page, 'Add to cart').click();
  await continueToPayment(page);
  await expect(page.locator('[data-qa="cart-row"]')).toHaveCount(2);
  // With no other item in the cart, the payment step offers no way to remove the service, which
  // would leave nothing to pay for. Once the shampoo is there, removal is possible and takes the
  // ticked choice along.
  await expect(button(page, 'Remove Restyle')).toBeHidden();
  await button(page, 'Cart').click();
  await add(page, SHAMPOO);
  await continueToPayment(page);
  await button(page, 'Remove Restyle').click();
  await expect(page.locator('[data-qa="cart-row"]')).toHaveText([/shampoo/]);

  await button(page, 'Cart').click();
  await searchField(page).clear();
  await button(page, /^Add client/).click();
  await typeAtCaret(page, 'Hannah Weiss');
  await page
    .getByRole('option', { name: /Hannah Weiss/ })
    .first()
    .click();
  await expect(tile(page, 'Blow-dry')).toContainText('With membership');
  // A service outside the membership must not carry the mark, or the check above would prove
  // little.
  await expect(tile(page, 'Fringe trim')).not.toContainText('With membership');
  // The client has to survive a reload. Switching to a walk-in afterwards must clear the
  // membership marks from the tiles.
  await page.reload();
  await button(page, /Hannah Weiss/).click();
  await page.getByRole('option', { name: 'Walk-In' }).click();
  await expect(button(page, /^Add client/)).toBeVisible();
  await expect(page.getByText('With membership')).toHaveCount(0);
});

test('a sale is made by keyboard alone', async ({ page, world }) => {
  // Presses a key until the target has focus, at most 40 times, and looks before each press, so a
  // target already in focus needs none. If it is never reached, the last check fails.
  async function reach(target: Locator, key = 'Tab') {
    await expect(target).toBeVisible();
    const isFocused = () => target.evaluate((element) => element === document.activeElement);
    for (let presses = 0; presses < 40 && !(await isFocused()); presses++) await page.keyboard.press(key);
    await expect(target).toBeFocused();
  }
  const press = (name: string, key?: string) =>
    reach(button(page, name), key).then(() => page.keyboard.press('Enter'));

  await openCutAndFinish(page, world);
  await press('Checkout');
  await expect(total(page)).toContainText('£58.00');
  await press('Fringe trim');
  // The search field lies before the tiles in the focus order, so the way to it is backwards.
  await reach(searchField(page), 'Shift+Tab');
  await page.keyboard.type(SHAMPOO);
  await press(SHAMPOO);
  await expect(total(page)).toContainText('£92.00');
  await press('Continue to tips');
  await press('Continue to payment');
  await press('Cash');
  // The dialog must put focus into the amount by itself, because the next keys are typed without
  // any Tab.
  await expect(page.getByRole('textbox', { name: 'Cash received' })).toBeFocused();
  await page.keyboard.type('100');
  await page.keyboard.press('Enter');
  // Once the dialog closes, focus has to return to the button that opened it, so the keyboard path
  // continues from there.
  await expect(button(page, 'Cash')).toBeFocused();
  await press('Pay now');
  await expect(page.locator('[data-qa="change"]')).toContainText('£8.00');
});

test.describe('on a small phone', () => {
  test.use({ viewport: { width: 360, height: 700 } });

  test('the amount and the next step stay in reach', async ({ page, world }) => {
    await openCutAndFinish(page, world);
    await button(page, 'Checkout').click();
    await button(page, 'Fringe trim').click();
    await searchField(page).fill(SHAMPOO);
    await button(page, SHAMPOO).click();
    await searchField(page).clear();
    // A ratio of 1 demands that the whole element is on screen; a partly cut-off amount would
    // fail.
    await expect(page.getByText('To pay · £92.00')).toBeInViewport({ ratio: 1 });
    await expect(button(page, 'Continue to tips')).toBeInViewport({ ratio: 1 });
    // The number counts the cut, the trim and the shampoo.
    await button(page, 'Cart (3)').click();
    await expect(total(page)).toBeInViewport({ ratio: 1 });
    await continueToPayment(page);
    await button(page, 'Cash').click();
    await enterAmount(page, '100');
    await expect(page.getByText('Change · £8.00')).toBeInViewport({ ratio: 1 });
    await button(page, 'Pay now').click();
    await expect(page.locator('[data-qa="change"]')).toBeInViewport({ ratio: 1 });
  });
});

test.describe('at the front desk', () => {
  test.use({ person: 'receptionist' });

  test('a walk-in’s service counts for whoever did it, and so does the next one', async ({ page, world }) => {
    await openNewSale(page, world);
    await searchField(page).fill('Fringe trim');
    await button(page, 'Fringe trim').click();
    const question = page.getByRole('dialog', { name: 'Fringe trim' });
    // Pressed without naming anybody: the dialog has to stay open and ask for a team member.
    await button(question, 'Add to cart').click();
    await expect(question.getByText('Select a team member', { exact: true }).last()).toBeVisible();
    await pickEntry(question, 'Who did it?', 'Tomasz');
    await button(question, 'Add to cart').click();
    await expect(cart(page).getByText(/Tomasz/)).toHaveCount(1);
    // The second trim goes in without the question and takes over Tomasz from the first, so his
    // name now appears twice.
    await button(page, 'Fringe trim').click();
    await expect(cart(page).getByText(/Tomasz/)).toHaveCount(2);
  });
});

test.describe('without the right', () => {
  test.use({ person: 'trainee' });

  test('the drawer says who can change that, and begins no order', async ({ page, world }) => {
    await page.goto('/user-account/workspaces/drawer/new-sale');
    await expect(page.getByText('Ask the owner to change your permissions.')).toBeVisible({
      timeout: SALON_IS_BUILT,
    });
    // Checked after the message is visible, when the drawer has already decided. Merely opening it
    // must not leave an empty order behind.
    expect(await world.log('checkout_initializeOrder')).toEqual([]);
  });
});

test.describe('in Paris after the fiscal deadline', () => {
  test.use({ at: '2026-09-02T10:00:00Z' });

  test('a location that is not certified sells nothing, and its owner gets to what is missing', async ({
    page,
    world,
  }) => {
    await world.seed({ salon: 'Paris' });
    await page.goto('/calendar/drawer/new-sale');
    await button(page, 'Later').click({ timeout: SALON_IS_BUILT });
    // Putting the details off closes the drawer and does not let the sale go ahead, so it is
    // opened again to follow the link.
    await expect(page).not.toHaveURL(/drawer/);
    await page.goto('/calendar/drawer/new-sale');
    await page.getByRole('link', { name: 'Complete details' }).click();
    await expect(page.getByLabel('SIREN or SIRET number')).toBeVisible();
  });
});

test('the calendar adds a sale, which moves to another location and takes a product of a category', async ({
  page,
  world,
}) => {
  await openDay(page, await findCase(world, 'a deposit'));
  await button(page, 'Add').click();
  await page.getByRole('menuitem', { name: 'Sale' }).click();
  await button(page, 'Location: Marylebone').click();
  await page.getByRole('option', { name: 'Shoreditch' }).click();
  await expect(button(page, 'Location: Shoreditch')).toBeVisible();

  await button(page, 'Products').click();
  const tiles = page.locator('[data-qa="item-tile"]');
  // Waits for a tile that states its number of products; the line below reads that number and
  // would throw without it.
  await expect(tiles.first()).toContainText(/\d+ products/);
  const count = Number(/(\d+) products/.exec(await tiles.first().innerText())![1]);
  await tiles.first().click();
  // Opening the category has to show as many tiles as it promised, whatever the number is.
  await expect(tiles).toHaveCount(count);
  await tiles.first().click();
  await continueToPayment(page);
  await button(page, 'Save as unpaid').click();
  await button(page, 'Continue').click();
  // The saved draft must carry the location chosen in the cart, not the one the calendar was
  // opened with.
  await expect(page.locator(DRAWER)).toContainText(/Draft sale.*Shoreditch.*Unpaid/);
});

test('a new client is added from the cart', async ({ page, world }) => {
  await openNewSale(page, world);
  await button(page, /^Add client/).click();
  await page.getByText('Add new client').click();
  await page.getByRole('textbox', { name: 'First name' }).click();
  await page.keyboard.type('Odile');
  await button(page, 'Save').click();
  await expect(cart(page).getByRole('button', { name: /Odile/ })).toBeVisible();
  // Saving also has to take the client picker out of the address, or it would still count as open.
  await expect(page).not.toHaveURL(/select-client/);
});
