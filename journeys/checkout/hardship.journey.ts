/*
 * Puts the checkout under bad conditions (slow, repeated, lost and refused requests, a second
 * window, no network) and checks that what was pressed takes effect exactly once or not at all.
 * Several tests start from one shampoo covered by pending cash, register a rule with `world.rule`
 * for a chosen request, and then press the button that sends it. The rule has to be registered
 * before that press. Results are read from the page, through stock, totals and the number that
 * ends the sale title, and in one test also from the request log.
 */
import type { Page } from '@playwright/test';
import { expect, test, type World } from '#journeys/harness.ts';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import type { Rule } from '#sandbox/http/rules.ts';
import {
  continueToPayment,
  add,
  cart,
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
import { button } from '#journeys/locators.ts';

const PAY = 'checkout_initializePayment';

/** Puts a shampoo into the cart and its cash as a pending payment. Returns the stock before the sale. */
async function readyToPay(page: Page, world: World) {
  await openNewSale(page, world);
  // Read before the shampoo goes into the cart, so callers can compare it with the stock once a
  // sale is done.
  const stock = await stockOfShampoo(page);
  await add(page, SHAMPOO);
  await continueToPayment(page);
  await lineUpCash(page, '22');
  await expect(toPay(page)).toContainText('£0.00');
  return stock;
}

/**
 * Takes the digits that end the title, so “Sale #MAR-1” gives 1. Reading the text waits for the
 * title, which makes this a wait for the sale as well. A title without digits at its end throws.
 */
const receiptOf = async (page: Page) => Number(/\d+$/.exec(await saleTitle(page).innerText())![0]);

const HARDSHIPS: [string, Rule, (page: Page, world: World) => Promise<unknown>][] = [
  ['pressed twice on a slow server', { delay: 3000 }, (page) => button(page, 'Pay now').dblclick()],
  ['arriving twice', { twice: true }, (page) => button(page, 'Pay now').click()],
  ['with its answer lost', { lost: true }, (page) => button(page, 'Pay now').click()],
  [
    'reloaded while it runs',
    { delay: 3000 },
    async (page, world) => {
      await button(page, 'Pay now').click();
      // Once the rule list is empty, the rule has been applied, so the payment request is under
      // way when the page reloads. A reload right after the click could stop the request from
      // being sent at all.
      await expect.poll(() => world.control('rules')).toEqual([]);
      await page.reload();
    },
  ],
];

for (const [name, rule, pay] of HARDSHIPS) {
  test(`a payment ${name} makes one sale`, async ({ page, world }) => {
    const stock = await readyToPay(page, world);
    await world.rule({ operation: PAY, ...rule });
    await pay(page, world);
    await expect(page.locator('[data-qa="paid"]')).toContainText('£22.00');
    const receipt = await receiptOf(page);

    // Preparing the second sale also measures the first. The stock must be one lower, as a doubled
    // sale would take two, and the next receipt must follow directly, as an extra sale would have
    // used up a number.
    expect(await readyToPay(page, world)).toBe(stock - 1);
    await button(page, 'Pay now').click();
    expect(await receiptOf(page)).toBe(receipt + 1);
  });
}

test('a refused payment leaves cart and payments as they were', async ({ page, world }) => {
  await readyToPay(page, world);
  await world.rule({ operation: PAY, status: 500 });
  await button(page, 'Pay now').click();
  await expect(page.getByText('The sale couldn’t be completed.')).toBeVisible();
  await expect(cart(page)).toContainText(/shampoo.*Cash.£22.00/);
  // The rule was used up by the first press, so this one goes through with the cash that is still
  // lined up.
  await button(page, 'Pay now').click();
  await expect(saleTitle(page)).toBeVisible();
});

/** Opens the sale in a second window, which isn't told about changes in the first one. */
async function secondWindow(page: Page, other: Page) {
  // The handler never connects to the server, so the socket stays silent. It must be set before
  // `goto`, because only sockets opened afterwards are routed.
  await other.routeWebSocket(/./, () => {});
  await other.goto(page.url());
  await expect(toPay(other)).toContainText('£0.00', { timeout: SALON_IS_BUILT });
  return other;
}

test('two windows that pay one order end on one sale', async ({ page, world, openAs }) => {
  await readyToPay(page, world);
  const other = await secondWindow(page, await openAs('owner'));
  await button(page, 'Pay now').click();
  const receipt = await receiptOf(page);
  await button(other, 'Pay now').click();
  expect(await receiptOf(other)).toBe(receipt);
});

test('a window that pays an old total takes nothing, and shows the new one', async ({
  page,
  world,
  openAs,
}) => {
  await readyToPay(page, world);
  const other = await secondWindow(page, await openAs('owner'));
  // The second window was opened before this change. It still counts on £22.00, while the order
  // grows by the £12.00 trim to £34.00.
  await button(page, 'Cart').click();
  await add(page, 'Fringe trim');
  await button(other, 'Pay now').click();
  await expect(other.getByText('This sale has changed, so no payment was taken.')).toBeVisible();
  // The whole £34.00 is open, not just the £12.00 that was added, so the cash lined up for the old
  // total no longer counts.
  await expect(toPay(other)).toContainText('£34.00');
});

test('five quick presses on a slow server are five, and a reload keeps cart and step', async ({
  page,
  world,
}) => {
  await openNewSale(page, world);
  await searchField(page).fill(SHAMPOO);
  // The delay applies to each of the five requests, so presses come in while earlier ones are
  // unanswered. 5 × £22.00 is £110.00; a press that is dropped or merged would show as a lower
  // total.
  await world.rule({ operation: 'checkout_addItemToOrder', delay: 300, times: 5 });
  await button(page, SHAMPOO).click({ clickCount: 5 });
  await expect(total(page)).toContainText('£110.00');
  await continueToPayment(page);
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Payment' })).toBeVisible();
  await expect(cart(page)).toContainText('5 items');
});

test('a double click leads on by one step, and the next one asks for nothing', async ({ page, world }) => {
  await openNewSale(page, world);
  await add(page, 'Fringe trim');
  await button(page, 'Continue to tips').dblclick();
  await expect(page.getByRole('heading', { name: 'Select tip' })).toBeVisible();
  await button(page, 'Continue to payment').dblclick();
  await expect(page.getByRole('heading', { name: 'Payment', exact: true })).toBeVisible();
  await lineUpCash(page, '12');
  await expect(toPay(page)).toContainText('£0.00');
});

test('results, counts and marks belong to the text in the field', async ({ page, world }) => {
  await openNewSale(page, world);
  // The closing `&` keeps the rule to the search for “co”; “colour” doesn't match. That one answer
  // then arrives after the newer one.
  await world.rule({ method: 'GET', address: 'search=co&', late: 1500 });
  const asked = page.waitForRequest(/search=co&/);
  const late = page.waitForResponse(/search=co&/);
  await searchField(page).fill('co');
  // Typing goes on only once the request for “co” has left. Without this wait the field might ask
  // just for “colour”, and no outdated answer would ever arrive.
  await asked;
  await searchField(page).pressSequentially('lour');
  await expect(tile(page, 'Full head colour')).toBeVisible();
  const count = await button(page, /^Products \(\d/).innerText();
  await late;
  await expect(button(page, /^Products \(/)).toHaveText(count);

  // Each round checks the marks and then deletes a letter, so the second one finds “colou” in the
  // field. The set ignores how many marks there are but fails if one of them differs from the
  // text.
  for (const text of ['colour', 'colou', 'colo', 'col']) {
    await expect(button(page, /^All \(\d/)).toBeVisible();
    const marks = await page.locator('[data-qa="item-tile"] mark').allInnerTexts();
    expect(new Set(marks.map((mark) => mark.toLowerCase()))).toEqual(new Set([text]));
    await searchField(page).press('Backspace');
  }

  await world.rule({ method: 'GET', address: 'search=oil', status: 500 });
  await searchField(page).fill('oil');
  await expect(page.getByText('Something went wrong')).toBeVisible();
  await page.getByRole('button', { name: 'Clear search' }).last().click();
  await expect(tile(page, 'Fringe trim')).toBeVisible();
});

test.describe('while the network is down', () => {
  test.use({ isFirstVisit: true });

  test('what was pressed waits in the cart and is added later, and nothing is paid unseen', async ({
    page,
    world,
  }) => {
    await openNewSale(page, world);
    await add(page, 'Fringe trim');
    await searchField(page).fill(SHAMPOO);
    await expect(tile(page, SHAMPOO)).toBeVisible();
    await page.context().setOffline(true);
    await button(page, SHAMPOO).click({ clickCount: 2 });
    await expect(cart(page).getByText('Adding…')).toBeVisible();
    await page.context().setOffline(false);
    // £12.00 + 2 × £22.00 is £56.00, so both presses made offline have been sent.
    await expect(total(page)).toContainText('£56.00');

    await continueToPayment(page);
    await lineUpCash(page, '56');
    await expect(toPay(page)).toContainText('£0.00');
    await page.context().setOffline(true);
    await button(page, 'Pay now').click();
    await expect(page.getByText('You’re offline, so this didn’t go through.')).toBeVisible();
    await page.context().setOffline(false);
    // The page has to notice the connection before the log is read. The log must then be empty:
    // unlike the items, a payment isn't kept and sent later.
    await expect(page.getByText('This page will continue')).toBeHidden();
    expect(await world.log(PAY)).toEqual([]);
    await button(page, 'Pay now').click();
    await expect(page.locator('[data-qa="paid"]')).toContainText('£56.00');
  });

  test('behind a working Wi-Fi, an item whose answer was lost is added once, as soon as anything gets through', async ({
    page,
    world,
  }) => {
    await openNewSale(page, world);
    await add(page, 'Fringe trim');
    // Requests pass until one adds an item. `route.fetch` lets the server carry that one out, but
    // its answer is withheld, and from then on each request is aborted. The browser itself isn't
    // set offline, unlike in the test before.
    let isDown = false;
    await page.route(/./, async (route) => {
      if (!isDown && !route.request().postData()?.includes('checkout_addItemToOrder'))
        return route.continue();
      if (!isDown) await route.fetch();
      isDown = true;
      return route.abort('internetdisconnected');
    });
    await searchField(page).fill(SHAMPOO);
    await button(page, SHAMPOO).click();
    await expect(page.getByText('This page will continue')).toBeVisible();
    await expect(cart(page).getByText('Adding…')).toBeVisible();
    await expect(total(page)).toContainText('£12.00');
    const question = page.waitForEvent('dialog');
    // The timeout lets `evaluate` return before the reload opens its dialog. Dismissing the dialog
    // keeps the page, and with it the waiting item.
    await page.evaluate(() => setTimeout(() => location.reload()));
    await (await question).dismiss();
    await page.unroute(/./);
    await expect(cart(page).getByText('Adding…')).toBeHidden();
    // £12.00 + £22.00. With £56.00 the repeated request would have added a second shampoo.
    await expect(total(page)).toContainText('£34.00');
  });
});
