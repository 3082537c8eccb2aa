/*
 * Drives the order view on a gallery page of its own and checks its payments, tips, rewards and
 * summary. Requests are held in the browser, refused, repeated or robbed of their answer, so the
 * tests can compare what the page shows before an answer, after a failure and after a reload. The
 * draft starts with £10.00 and £5.50 lined up and £30.00 left to pay. Its total is therefore
 * £45.50, from which the amounts for cash, rewards and tips follow.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { followLoadedCode } from '#journeys/loadedCode.ts';

const open = (page: Page) => page.goto('/dev/gallery/order?bare=1');
const group = (page: Page, name: string) => page.getByRole('group', { name, exact: true });
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const left = (page: Page) => group(page, 'Summary').getByRole('status').last();
const linedUp = (page: Page) => page.locator('[data-qa=intended-transaction]');
/**
 * Labels and buttons share the prefix of the summary's lines, so they are excluded by hand to keep
 * the texts and the count to the lines alone.
 */
const lines = (page: Page) => page.locator('[data-qa^=order-summary-]:not([data-qa$=-label], button)');

const ADD = 'checkout_addOrderIntendedTransaction';
const BOTH = [/Card machine.*−£10.00/, /Bank transfer.*−£5.50/];
/**
 * The status is 200 and the error stands in the body, as is usual with GraphQL, so the page can't
 * tell the refusal from the status.
 */
const REFUSAL = { status: 200, body: { errors: [{ message: 'Not today.' }] } };

/** Holds the next write of this name in the browser until it is let go. */
async function hold(page: Page, operation: string) {
  const gate = Promise.withResolvers<void>();
  // Matching requests wait for one promise, and others continue at once. After the release the
  // promise stays resolved, so later writes of the same name pass without a wait. Call this before
  // the press that sends the write.
  await page.route(/graphql/, async (route) => {
    if (route.request().postData()?.includes(operation)) await gate.promise;
    await route.continue();
  });
  return gate.resolve;
}

test('cash for the whole shows before the answer, and a refusal brings the former payments back', async ({
  page,
  world,
}) => {
  await open(page);
  await expect(linedUp(page)).toHaveText(BOTH);
  await expect(left(page)).toHaveText('Left to pay £30.00');
  await expect(page.getByText('Hannah’s points balance')).toBeVisible();
  expect(await violations(page)).toEqual([]);

  await world.rule({ operation: ADD, ...REFUSAL });
  const letGo = await hold(page, ADD);
  await press(page, 'Cash');
  // Cash takes the place of both former payments and covers £30.00 + £10.00 + £5.50. The request
  // is still held here, so the page can't have this from the server.
  await expect(linedUp(page)).toHaveText([/Cash.*−£45.50/]);
  await expect(left(page)).toHaveText('Left to pay £0.00');
  letGo();
  await expect(page.getByText('Could not add the payment')).toBeVisible();
  await expect(linedUp(page)).toHaveText(BOTH);
  await expect(left(page)).toHaveText('Left to pay £30.00');
});

test('a removed payment is gone before the answer, and after a reload', async ({ page, world }) => {
  await open(page);
  const letGo = await hold(page, 'checkout_removeOrderIntendedTransaction');
  await press(page, 'Remove Bank transfer');
  await expect(left(page)).toHaveText('Left to pay £35.50');
  letGo();
  // The reload has to wait for the answer, or it could cut the write off. While the log is still
  // empty, `?.` yields undefined and the poll goes on.
  await expect
    .poll(async () => (await world.log('checkout_removeOrderIntendedTransaction'))[0]?.status)
    .toBe(200);
  await page.reload();
  await expect(linedUp(page)).toHaveText([BOTH[0]!]);
});

test.describe('over a bad line', () => {
  test('a write that arrives twice, or is sent again after a lost answer, takes effect once', async ({
    page,
    world,
  }) => {
    await open(page);
    await world.rule({ operation: 'checkout_redeemCustomerReward', twice: true });
    await press(page, 'Redeem £10.00 off');
    // £45.50 less the £10.00 reward, with nothing lined up any more. A reward applied twice would
    // leave £25.50. The points tell the same: 250 − 200 is 50.
    await expect(left(page)).toHaveText('Left to pay £35.50');
    await expect(group(page, 'Rewards')).toContainText('50Hannah’s points balance');
    await expect(page.getByRole('checkbox', { name: 'Money off' })).toHaveCount(1);

    // The browser repeats a request automatically when a kept-alive connection breaks.
    await world.rule({ operation: ADD, lost: true, times: 99 });
    await press(page, 'Cash');
    await expect(page.getByText('Could not add the payment')).toBeVisible();
    // The page reports a failure, yet the cash is there once: the server took the payment, and
    // only the answers were lost.
    await expect(linedUp(page)).toHaveText([/Cash.*−£35.50/]);
    await world.control('rules', undefined, 'DELETE');
    await press(page, 'Cash');
    const keys = async () =>
      (await world.log(ADD)).map(({ body }) => /"idempotencyKey":"(.*?)"/.exec(JSON.stringify(body))![1]);
    await expect.poll(async () => (await world.log(ADD)).at(-1)?.status).toBe(200);
    // The first press, its repeats and the second press must share one key, by which a repeat can
    // be told from a new payment.
    expect(new Set(await keys()).size).toBe(1);

    // The same payment once more, after it was taken away, is a new one.
    await press(page, 'Remove Cash');
    await expect(linedUp(page)).toHaveCount(0);
    await press(page, 'Cash');
    await expect.poll(async () => new Set(await keys()).size).toBe(2);
    await expect(linedUp(page)).toHaveText([/Cash/]);
  });
});

test('a tip is picked or typed, by keyboard at 360 px; the new total drops what was lined up', async ({
  page,
}) => {
  await page.setViewportSize({ width: 360, height: 740 });
  await open(page);
  await press(page, 'Tip');
  const dialog = page.getByRole('dialog', { name: 'Add a tip' });
  // Taken from £45.50: 10% is 4.55, 15% is 6.825 and shows as 6.83, and 20% is 9.10.
  for (const name of ['No tip', '10% £4.55', '15% £6.83', '20% £9.10'])
    await expect(dialog.getByRole('button', { name, exact: true })).toBeVisible();
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  await dialog.getByRole('button', { name: '15%' }).press('Enter');
  await expect(page.getByText('the payments you added were removed')).toBeVisible();
  await expect(left(page)).toHaveText('Left to pay £52.33');

  await press(page, 'Tip');
  await dialog.getByRole('button', { name: 'Custom tip' }).press('Enter');
  await expect(dialog.getByRole('textbox')).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(dialog.getByText('Enter a tip above 0')).toBeVisible();
  await page.keyboard.type('9.10');
  // Changing the unit converts what was typed: £9.10 is 20% of £45.50. The 15% tip that is already
  // on the order doesn't count towards the base.
  await dialog.getByText('%', { exact: true }).click();
  await expect(dialog.getByRole('textbox')).toHaveValue('20.00');
  await dialog.getByRole('textbox').fill('12,5');
  await page.keyboard.press('Enter');
  // The comma is read as a decimal mark. 12.5% of £45.50 is 5.6875, rounded to £5.69, and £45.50 +
  // £5.69 is £51.19, so the new tip replaces the former £6.83.
  await expect(left(page)).toHaveText('Left to pay £51.19');

  await press(page, 'Tip on 2.30');
  // Exactly 15% would be 34.5 pence, which is expected to go down here, while the 682.5 pence
  // above go up. A change to the rounding shows in one of the two.
  await expect(page.getByRole('button', { name: '15% £0.34' })).toBeVisible();
});

test('a refused reward takes no points', async ({ page, world }) => {
  await open(page);
  await expect(group(page, 'Rewards')).toContainText('£10.00 off200 points');
  await world.rule({ operation: 'checkout_redeemCustomerReward', ...REFUSAL });
  await press(page, 'Redeem £10.00 off');
  await expect(page.getByText('Reward could not be redeemed')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Redeem £10.00 off' })).toBeEnabled();
  await page.reload();
  // The reload reads the balance anew, so the full 250 points aren't just what the page had kept.
  await expect(group(page, 'Rewards')).toContainText('250Hannah’s points balance');
});

test('the summary adds up, in pounds and in forints, and folds by keyboard', async ({ page, world }) => {
  await open(page);
  await page.getByLabel('Draft sale', { exact: true }).selectOption({ index: 1 });
  // £30.00 − £10.00 is the total of £20.00, and the tax is contained in it: £16.67 + £3.33.
  await expect(lines(page)).toHaveText([
    /£30.00/,
    'Cart discount−£10.00',
    'Subtotal£16.67',
    'Tax£3.33',
    'Total£20.00',
  ]);
  await page.getByRole('button', { name: 'Collapse' }).press('Enter');
  await expect(lines(page)).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Left to pay £20.00', expanded: false })).toBeFocused();

  await world.seed({ salon: 'Budapest' });
  await page.reload();
  // 13,800 − 4,600 + 920 gives 10,120, and so does 7,244 + 920 + 1,956. The patterns look at the
  // digits and leave open how the currency is written.
  await expect(lines(page)).toHaveText([
    /13,800/,
    /−.*4,600/,
    /7,244/,
    /Out of hours.*\s920/,
    /1,956/,
    /10,120/,
  ]);
});

test('the calendar loads nothing of the checkout’s client', async ({ page }) => {
  // Has to start before the navigation, or code that loads first would be missed.
  const readCode = followLoadedCode(page);
  await page.goto('/calendar', { waitUntil: 'networkidle' });
  await expect(page.getByRole('button', { name: 'Today' })).toBeVisible();
  const hasClient = async () => (await readCode()).includes('Checkout_OrderReward');
  expect(await hasClient()).toBe(false);
  await open(page);
  await expect(linedUp(page)).toHaveCount(2);
  // This counterpart shows that the searched name does occur in the loaded code. Without it, a
  // renamed operation would let the check above pass for nothing.
  expect(await hasClient()).toBe(true);
});
