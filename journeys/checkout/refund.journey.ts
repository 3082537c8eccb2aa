/*
 * Takes refunds from the form to the finished refund, and checks that money, stock, package
 * sessions and appointments end up right. A test makes or opens a paid sale, opens the form
 * through `choose`, picks items or an amount, and confirms in a further step; the sale's linked
 * entries then show how many refunds it has. A refund reduces what the next one can offer. Slow,
 * repeated and lost requests are set up before confirming, and a second window shares the same
 * world.
 */
import type { Locator, Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { booking, findCase, openDay, SALON_IS_BUILT, waitForDay } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import {
  add,
  amountField,
  continueToPayment,
  enterAmount,
  openNewSale,
  openSaleFor,
  payNow,
  searchField,
  tile,
  total,
} from './counter.ts';
import { choose, openSale, option, payInCash, refundTitle } from './sales.ts';
import { button, qa } from '#journeys/locators.ts';

const TRAVEL = 'Colour travel shampoo, 75 ml';
const BY_CARD = 'split tips, by card';

const form = (page: Page) => page.getByRole('dialog', { name: 'Refund sale' });
/**
 * The pound sign keeps this apart from the buttons Refund amount and Refund payment.
 */
const submit = (page: Page) => button(page, /^Refund £/);

/**
 * Clears the whole selection first, so that exactly one row is ticked however the form started
 * out.
 */
async function tickFirst(page: Page) {
  await form(page).getByRole('checkbox', { name: 'All items' }).uncheck();
  await qa(page, 'refund-row').first().getByRole('checkbox').check();
}

async function send(page: Page) {
  await submit(page).click();
  await button(page, 'Confirm refund').click();
}

test('three pieces go back one by one, for exactly what was paid', async ({ page, world }) => {
  test.slow();
  // Reads the stock from the item's tile in a new sale. That sale stays open, and the first call's
  // is the one the three pieces are added to.
  const stock = async () => {
    await openNewSale(page, world);
    await searchField(page).fill(TRAVEL);
    return /\d+ in stock/.exec(await tile(page, TRAVEL).innerText())![0];
  };
  const before = await stock();
  for (const sum of ['£10.00', '£20.00', '£30.00']) {
    await add(page, TRAVEL);
    await expect(total(page)).toContainText(sum);
  }
  await button(page, 'Discount').click();
  await button(page, '£').click();
  await page.getByRole('textbox', { name: 'Discount' }).fill('10');
  await button(page, 'Apply').click();
  await expect(total(page)).toContainText('£20.00');
  await payInCash(page, '20');

  // £20.00 over three pieces is £6.67, £6.67 and £6.66. Rounding each piece alone would pay back
  // £20.01, so the last one gets what remains.
  for (const [rows, amount] of [
    [3, '£6.67'],
    [2, '£6.67'],
    [1, '£6.66'],
  ] as const) {
    await choose(page, 'Refund sale');
    await expect(qa(page, 'refund-row')).toHaveCount(rows);
    await tickFirst(page);
    await send(page);
    await expect(refundTitle(page)).toBeVisible();
    await expect(qa(page, 'paid')).toContainText(amount);
    await button(page, /^Sale #/).click();
    // With 3, 2 and 1 rows offered, the sale ends up with 1, 2 and 3 linked refunds.
    await expect(qa(page, 'linked-sale')).toHaveCount(4 - rows);
  }
  await button(page, 'Options').click();
  await expect(option(page, 'Print')).toBeVisible();
  await expect(option(page, 'Refund sale')).toBeHidden();
  await page.keyboard.press('Escape');
  await page.getByRole('tab', { name: 'Activity' }).click();
  await expect(page.getByText('Items returned')).toHaveCount(3);
  await qa(page, 'original-invoice-link').last().click();
  await expect(refundTitle(page)).toHaveText('Refund #MAR-2');
  expect(await stock()).toBe(before);
});

test('a package that is refunded with the cut it has paid for gives back its whole price at once', async ({
  page,
  world,
}) => {
  await openSaleFor(page, world, 'a Quorvel gift card');
  await add(page, 'Cut and finish');
  await searchField(page).fill('Five cuts');
  await button(page, 'Five cuts').click();
  await button(page, 'Add to cart').click();
  // The cut adds nothing to the total, because a session of the package in the same cart pays for
  // it.
  await expect(total(page)).toContainText('£260.00');
  await payInCash(page, '260');
  await choose(page, 'Refund sale');
  await expect(submit(page)).toHaveText('Refund £260.00');
  const cut = qa(page, 'refund-row').filter({ hasText: 'Cut and finish' }).getByRole('checkbox');
  await cut.uncheck();
  await expect(form(page)).toContainText('1 of 5 used. The refund will cancel the rest.');
  // One of five sessions is worth £52.00. If the cut is not returned, that much is kept back:
  // £260.00 less £52.00.
  await expect(submit(page)).toHaveText('Refund £208.00');
  await cut.check();
  await submit(page).click();
  await expect(page.getByRole('dialog', { name: 'Refund £260.00?' })).toContainText(
    /Refund to Cash£260.00.*Five cuts: This item will be canceled when it’s refunded\./,
  );
  await button(page, 'Confirm refund').click();
  await expect(refundTitle(page)).toBeVisible();
  await expect(qa(page, 'paid')).toContainText('£260.00');
});

test('a refunded visit says so at every desk, and can be checked out again, or reopened and moved', async ({
  page,
  world,
  openAs,
}) => {
  const visit = await findCase(world, 'the clocks change on 2026-03-29');
  const [bookingId] = visit.bookingIds;
  await waitForDay(page, world, visit.date);
  // Loads the visit afresh, so that it shows what has been stored. Checkout has to be on offer
  // after a refund too.
  const open = async () => {
    await page.goto(`/appointments/${bookingId}`);
    await expect(button(page, 'Checkout')).toBeVisible({ timeout: SALON_IS_BUILT });
  };
  const payIt = async () => {
    await button(page, 'Checkout').click();
    await continueToPayment(page);
    await button(page, 'Cash').click();
    await amountField(page).press('Enter');
    await payNow(page);
  };
  await open();
  await expect(button(page, 'Pay now')).toBeVisible();
  await payIt();
  const phone = await openAs('owner');
  await phone.setViewportSize({ width: 390, height: 780 });
  await openDay(phone, visit);
  // The phone stays on this day and is not reloaded, so each change of the mark has to reach it by
  // itself.
  const box = booking(phone, bookingId!);
  await expect(box.getByTitle('Fully paid')).toBeVisible();

  await choose(page, 'Refund sale');
  await send(page);
  await expect(refundTitle(page)).toBeVisible();
  await expect(box.getByTitle('Refunded')).toBeVisible();
  // Looked up when used, so one name serves both refunds. The first time the question is cancelled
  // and the visit stays refunded; the second time it is reopened.
  const question = page.getByRole('dialog', { name: 'Reopen appointment?' });
  await question.getByRole('button', { name: 'Cancel' }).click();
  await open();
  await expect(page.getByRole('dialog')).toContainText(/Refunded.*Sale total/s);
  await expect(button(page, 'Pay now')).toBeHidden();
  await payIt();
  await expect(box.getByTitle('Fully paid')).toBeVisible();

  await choose(page, 'Refund sale');
  await send(page);
  await question.getByRole('button', { name: 'Reopen' }).click();
  await expect(page.getByText('Appointment reopened')).toBeVisible();
  await expect(box.getByTitle('Refunded')).toBeHidden();
  await open();
  await expect(button(page, 'Status: Completed')).toBeHidden();
  await button(page, 'Options').click();
  await expect(option(page, 'Reschedule')).toBeVisible();
  await page.keyboard.press('Escape');
  await payIt();
});

test.describe('under hardship', () => {
  // Each entry becomes a test of its own. All three press the confirmation twice, and each adds
  // its own fault on top.
  for (const [name, rule] of Object.entries({
    'is pressed twice': { delay: 500 },
    'arrives twice': { twice: true },
    'loses its answer': { lost: true },
  })) {
    test(`a refund that ${name} is one refund`, async ({ page, world }) => {
      await openSale(page, world, BY_CARD);
      await choose(page, 'Refund sale');
      await button(page, 'Refund amount').click();
      await world.rule({ operation: 'refundAmount', ...rule });
      await enterAmount(page, '5');
      await button(page, 'Confirm refund').dblclick();
      await expect(refundTitle(page)).toBeVisible();
      await button(page, /^Sale #/).click();
      // A list with one pattern demands exactly one linked refund, so a second £5.00 would fail
      // here.
      await expect(qa(page, 'linked-sale')).toHaveText([/^Refund.*£5.00/]);
    });
  }

  test('a refund that is reloaded while it runs is not made again', async ({ page, world }) => {
    const saleId = await openSale(page, world, BY_CARD);
    await choose(page, 'Refund sale');
    await tickFirst(page);
    await world.rule({ operation: 'refundItems', late: 3000 });
    await send(page);
    // The reload has to wait until the request has arrived. Sooner, the browser could drop it, and
    // there would be no running refund to test.
    await expect.poll(() => world.log('refundItems')).toHaveLength(1);
    await page.reload();
    await expect(qa(page, 'refund-row')).toHaveText([/Skin fade/, /Tips/]);
    await page.goto(`/calendar/drawer/sale/${saleId}`);
    await expect(qa(page, 'linked-sale')).toHaveCount(1);
  });

  test('of two windows that refund one piece, the second is refused and shown what is left', async ({
    page,
    world,
    openAs,
  }) => {
    const other = await openAs('owner');
    // Both forms are filled in before either is sent, so the second window still offers the piece
    // that the first has refunded by then.
    for (const window of [page, other]) {
      await openSale(window, world, BY_CARD);
      await choose(window, 'Refund sale');
      await tickFirst(window);
    }
    await send(page);
    await expect(refundTitle(page)).toBeVisible();
    // The refusal comes at the form's own button, before any confirmation, so `send` would not fit
    // here.
    await submit(other).click();
    await expect(form(other).getByRole('alert').first()).toContainText('we didn’t refund anything');
    await expect(qa(other, 'refund-row')).toHaveText([/Skin fade/, /Tips/]);
  });

  test('a sale that is voided while its refund is filled in gives nothing back, and says why', async ({
    page,
    world,
  }) => {
    const saleId = await openSale(page, world, 'a voucher and a package');
    await choose(page, 'Refund sale');
    await expect(submit(page)).toBeVisible();
    // Voids the sale while the form stays open. The request shares the page's cookies, and
    // `failOnStatusCode` stops the test if the voiding itself fails.
    await page.request.delete(`${world.origin}/api/sales/${saleId}`, {
      headers: { 'X-Requested-With': 'XMLHttpRequest' },
      failOnStatusCode: true,
    });
    await submit(page).click();
    await expect(form(page)).toContainText('Nothing left to refund');
    await expect(form(page)).toContainText('This sale has been voided');
  });

  test('a tip that the bank refused goes back on the second try, and a payment by itself', async ({
    page,
    world,
  }) => {
    world.expectFailure('Console error: CombinedError: [GraphQL] The bank declined the refund.');
    await world.control('world', { cardRefundsFail: true });
    await openSale(page, world, BY_CARD);
    await choose(page, 'Refund tip');
    await send(page);
    // The bank still refuses here, so this retry fails too and must leave the button for another,
    // which goes through once the switch is turned back.
    await button(page, 'Try again').click();
    await expect(page.getByText('The refund didn’t go through.')).toBeVisible();
    await world.control('world', { cardRefundsFail: false });
    await button(page, 'Try again').click();
    await expect(page.getByText('The refund failed')).toBeHidden();
    await expect(qa(page, 'paid')).toContainText('£9.00');

    await button(page, /^Sale #/).click();
    await button(page, 'Refund payment').click();
    await send(page);
    await expect(refundTitle(page)).toBeVisible();
    await button(page, /^Sale #/).click();
    // One refund for the tip and one for the payment: the refused tries add none.
    await expect(qa(page, 'linked-sale')).toHaveCount(2);
    await expect(button(page, 'Refund payment')).toBeHidden();
  });
});

test.describe('on a small phone', () => {
  test.use({ viewport: { width: 360, height: 700 } });

  test('an amount is checked at its field, and refunded by keyboard', async ({ page, world }) => {
    // Moves by Tab, at most 30 times, and looks at the page's focus before each step so as not to
    // run past the target.
    async function press(target: Locator) {
      await expect(target).toBeVisible();
      const isFocused = () => target.evaluate((element) => element === document.activeElement);
      for (let presses = 0; presses < 30 && !(await isFocused()); presses++) await page.keyboard.press('Tab');
      await page.keyboard.press('Enter');
    }
    await openSale(page, world, 'a refunded sale');
    await press(button(page, 'Options'));
    await expect(option(page, 'Refund sale')).toBeFocused();
    await page.keyboard.press('Enter');
    await expect(submit(page)).toBeInViewport({ ratio: 1 });
    expect(await violations(page, '[role="dialog"]')).toEqual([]);
    // Takes the open amount from the button's text, so the limits below follow the sale. The
    // pattern stops at a comma, so less than £1,000.00 must be left.
    const left = Number(/[\d.]+/.exec(await submit(page).innerText())![0]);
    await press(button(page, 'Refund amount'));
    await enterAmount(page, '0');
    await expect(form(page)).toContainText('Enter an amount above 0');
    // One penny too much: with £12.30 left, 12.31 is entered. `toFixed` trims the stray digits
    // that adding decimals can bring.
    await enterAmount(page, (left + 0.01).toFixed(2));
    await expect(form(page)).toContainText(`The amount can’t be more than £${left.toFixed(2)}`);
    // Both wrong amounts have to be stopped in the form, before a request goes out.
    expect(await world.log('refundAmount')).toEqual([]);
    await enterAmount(page, String(left));
    await press(button(page, 'Confirm refund'));
    await expect(refundTitle(page)).toBeVisible();
  });
});
