/*
 * Drives the sale screen in a browser, from editing a cart item through memberships, packages and
 * points to the quick sale tiles. A test opens a sale, works it through the imported helpers, and
 * compares prices, messages and tiles with fixed figures. Faults are set with `world.rule` before
 * the action whose request they should hit, and `world.log` shows which requests went out. Where
 * two people meet, `openAs` gives a second window on the same world. The sums rest on the seeded
 * prices, so a change there means reworking them here.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { tabTo } from '#journeys/keys.ts';
import {
  add,
  cart,
  cartRow,
  continueToPayment,
  openNewSale,
  openSaleFor,
  payNow,
  searchField,
  SHAMPOO,
  tile,
  toPay,
  total,
  addWorkOf,
} from './counter.ts';
import { choose, payInCash } from './sales.ts';
import { sendRefund, voidOpenSale } from './salesLists.ts';
import { button, pickEntry, qa } from '#journeys/locators.ts';

const PREVIEW = 'updateOrderItemsPreview';
const REGULAR = 'a membership, rewards and points';
/** Has neither a membership nor a package. */
const NEWCOMER = 'a Quorvel gift card';

/**
 * `exact` matters because Playwright otherwise matches part of a name and ignores case. The
 * locator is looked up anew at each use, so it still works after the editor is closed and
 * reopened.
 */
const price = (page: Page) => page.getByRole('textbox', { name: 'Price', exact: true });
const discount = (page: Page) => page.getByRole('combobox', { name: 'Discount', exact: true });
const chosenDiscount = (page: Page) => discount(page).locator('option:checked');

// Works on one item that costs £58.00 in the cart. Until the first successful save the cart must
// keep that price, whatever the editor shows.
test('the item editor only previews, recovers from a failure, and gives nothing away', async ({
  page,
  world,
}) => {
  await openNewSale(page, world);
  await add(page, 'Cut and finish');
  await button(page, 'Edit Cut and finish').click();
  await price(page).fill('50');
  await discount(page).selectOption({ label: 'Student (10% off)' });
  // £50.00 less 10%. This figure must be on screen before the next preview fails, because the
  // failure is expected to leave it standing.
  await expect(qa(page, 'item-total')).toContainText('£45.00');
  expect(await violations(page, '[aria-label="Edit Cut and finish"][role="dialog"]')).toEqual([]);

  // Hits the one preview that the next price sets off. It would have shown £63.00, so £45.00 below
  // means that the old total was kept.
  await world.rule({ operation: PREVIEW, status: 500, delay: 500 });
  await price(page).fill('70');
  await expect(page.getByText('The item total couldn’t be calculated. Save to try again.')).toBeVisible();
  await expect(price(page)).toHaveValue('70');
  await expect(chosenDiscount(page)).toHaveText(/Student/);
  await expect(qa(page, 'item-total')).toContainText('£45.00');
  await page.keyboard.press('Escape');
  await expect(price(page)).toBeHidden();
  await expect(total(page)).toContainText('£58.00');

  await button(page, 'Edit Cut and finish').click();
  await price(page).clear();
  await page.keyboard.press('Enter');
  await expect(page.getByText('Enter a price')).toBeVisible();
  await expect(qa(page, 'item-total')).toContainText('£0.00');
  await button(page, 'Save').click();
  await expect(price(page)).toBeFocused();

  // Save waits for the newest preview, and sends nothing when that fails.
  await world.rule({ operation: PREVIEW, status: 500, delay: 500 });
  await price(page).fill('1');
  await page.keyboard.press('Enter');
  // The log covers the whole test, so the failure at price 70 counts too, and price 1 makes it
  // two.
  const failures = async () => (await world.log(PREVIEW)).filter(({ status }) => status === 500);
  await expect.poll(failures).toHaveLength(2);
  await expect(price(page)).toHaveValue('1');
  // Has to stand before the save below, the first one meant to change the order.
  expect(await world.log('checkout_updateOrderItems')).toEqual([]);

  await price(page).fill('58');
  await discount(page).selectOption({ label: 'Student (10% off)' });
  await button(page, 'Save').click();
  await expect(total(page)).toContainText('£52.20');
  await button(page, 'Edit Cut and finish').click();
  await pickEntry(page, 'Team member', 'Priya Nair');
  await page.getByLabel('Sold by').selectOption({ index: 1 });
  await expect(chosenDiscount(page)).toHaveText(/Student/);
  await button(page, 'Save').click();
  await expect(cartRow(page, 'Cut and finish')).toContainText(/Priya Nair.*Student/);

  await add(page, SHAMPOO);
  await button(page, `Edit ${SHAMPOO}`).click();
  await page.getByLabel('Quantity', { exact: true }).fill('5000');
  await expect(page.getByText('Enter a whole number from 1 to 999')).toBeVisible();
  await page.getByLabel('Quantity', { exact: true }).fill('3');
  await discount(page).selectOption({ label: 'Manual discount' });
  await button(page, 'Save').click();
  await expect(page.getByText('Enter a discount')).toBeVisible();
  // The manual discount starts out as a percentage: three at £22.00 make £66.00, and 50% off
  // leaves £33.00. Taken as pounds, it would leave £16.00.
  await page.getByRole('textbox', { name: 'Discount amount' }).fill('50');
  await page.keyboard.press('Enter');
  await expect(cartRow(page, SHAMPOO)).toContainText(/3 items.*£33.00/);
});

// The membership holds two sessions. The first goes on a payment that arrives twice, which leaves
// the second for two windows to compete over.
test('a membership needs a client; of two sales with its last session, one is refused', async ({
  page,
  world,
  openAs,
}) => {
  test.slow();
  await openNewSale(page, world);
  await add(page, 'Barber monthly');
  await button(page, 'Continue to tips').click();
  await expect(page.getByText('Add a client to sell a membership or package.')).toBeVisible();
  await expect(page.getByRole('option', { name: 'Walk-In' })).toBeVisible();

  await openSaleFor(page, world, NEWCOMER);
  await button(page, 'Memberships').click();
  await expect(tile(page, 'Barber monthly')).toContainText(/2 sessions.*every month.*£55.00\s*monthly/);
  await button(page, 'Barber monthly').click();
  await payInCash(page, '55');
  await page.getByRole('button', { name: 'Barber monthly' }).click();
  await expect(page).toHaveURL(/\/sales\/paid-plans\/details\/\d+/);

  const other = await openAs('owner');
  // Brings a window to the payment step with the fade covered by the membership, but does not pay
  // yet.
  async function freeFade(window: Page) {
    await openSaleFor(window, world, NEWCOMER);
    await addWorkOf(window, 'Callum', 'Skin fade');
    await expect(cartRow(window, 'Skin fade')).toContainText(/Barber monthly.*£0.00/);
    await continueToPayment(window);
  }
  await freeFade(page);
  // If the repeated request used up a session of its own, none would be left and the next fade
  // could not be free.
  await world.rule({ operation: 'checkout_initializePayment', twice: true });
  await payNow(page);
  await freeFade(page);
  // Both windows must reach the payment step before either pays. Otherwise the second would not be
  // offered the session at all, and the refusal would go untested.
  await freeFade(other);
  await payNow(page);
  await button(other, 'Complete sale').click();
  await expect(other.getByText(/in this sale has been used up/)).toBeVisible();
});

test('a package is customized for one sale, and its sessions pay for the next', async ({ page, world }) => {
  test.slow();
  await openSaleFor(page, world, NEWCOMER);
  await searchField(page).fill('five cuts');
  await button(page, 'Five cuts').click();
  await expect(qa(page, 'package-details')).toContainText(
    /Valid at all locations.*£260.00.*5 sessions\s*Cut and finish/,
  );
  expect(await violations(page, '[data-qa="package-details"]')).toEqual([]);
  await button(page, 'Customize').click();
  await page.getByLabel('Package name').fill('Cuts for a friend');
  await page.getByRole('textbox', { name: /price/i }).fill('210');
  await button(page, 'Save').click();
  await expect(qa(page, 'package-details')).toContainText(/Cuts for a friend.*£210.00/);
  // The name is not typed again, so it has to survive this second change of price.
  await button(page, 'Customize').click();
  await page.getByRole('textbox', { name: /price/i }).fill('200');
  await button(page, 'Save').click();
  await expect(page).toHaveURL(/edit-custom-package/);
  await expect(qa(page, 'package-details')).toContainText(/Cuts for a friend.*£200.00/);
  await button(page, 'Add to cart').click();
  await expect(cartRow(page, 'Cuts for a friend')).toContainText('£200.00');
  await expect(tile(page, 'Five cuts')).toContainText('£260.00');
  await payInCash(page, '200');

  // The first sale is voided, which gives its session back.
  for (const [sale, left] of [5, 5, 4].entries()) {
    // The count is read before the sale is paid. Sale 0 sees 5 and is voided, sale 1 sees 5 again
    // and keeps its session used, and sale 2 sees 4.
    await openSaleFor(page, world, NEWCOMER);
    await button(page, 'Packages').click();
    // A list of patterns asks for exactly these four tiles in this order, so the customized
    // package must not turn up among those on offer.
    await expect(qa(page, 'item-tile')).toHaveText([/Custom Package/, /Five cuts.*£260.00/, /Ten/, /Glow/]);
    await button(page, 'Quick sale').click();
    await button(page, 'Cut and finish').click();
    await expect(cartRow(page, 'Cut and finish')).toContainText(/Cuts for a friend.*£0.00/);
    await button(page, 'Edit Cut and finish').click();
    await expect(chosenDiscount(page)).toContainText(`${left} of 5 sessions left`);
    await page.keyboard.press('Escape');
    await continueToPayment(page);
    await payNow(page);
    if (sale === 0) await voidOpenSale(page);
  }
  // The third sale is still open here. It cost £0.00, so there is no money to return and no method
  // to choose, just the session.
  await choose(page, 'Refund sale');
  await expect(page.getByText('The session will go back to Cuts for a friend.')).toBeVisible();
  await expect(page.getByLabel('Refund method')).toHaveCount(0);
  await sendRefund(page);
});

// Redeeming the points and putting the reward on the order are separate requests. The test breaks
// them in turn: the first loses its answer, the second fails.
test('200 of 250 points take £10.00 off, once, though the answer is lost', async ({ page, world }) => {
  await openSaleFor(page, world, REGULAR);
  await add(page, 'Fringe trim', SHAMPOO);
  await continueToPayment(page);
  await expect(page.getByText('250 points, enough for £10.00 off')).toBeVisible();
  await tabTo(button(page, 'Use reward'), 'Enter');
  await tabTo(button(page, /^£10.00 off/), 'Enter');
  await expect(page.getByText('Costs 200 points. The client will have 50 points left.')).toBeVisible();
  await world.rule({ operation: 'checkout_redeemCustomerReward', lost: true });
  await tabTo(button(page, 'Redeem'), 'Enter');

  const rewards = page.getByRole('dialog', { name: 'Rewards' });
  // The lookbehind keeps the old balance of 250 from passing as 50.
  await expect(rewards).toContainText(/(?<!2)50\s*Hannah’s points balance/);
  expect(await violations(page, '[aria-label="Rewards"]')).toEqual([]);
  await world.rule({ operation: 'checkout_updateOrderRewards', status: 500 });
  await rewards.getByLabel('Money off').click();
  await expect(page.getByText('Could not update order rewards')).toBeVisible();
  // The failed click must have left the box unticked, or this one would clear it.
  await rewards.getByLabel('Money off').click();
  await expect(rewards.getByLabel('Money off')).toBeChecked();
  await button(page, 'Done').click();
  await expect(cart(page)).toContainText(/Money off\s*−£10.00/);
  // The trim at £12.00 and the shampoo at £22.00 make £34.00, less £10.00.
  await expect(toPay(page)).toContainText('£24.00');
});

test('points are redeemed in steps, straight into the cart', async ({ page, world }) => {
  await openSaleFor(page, world, REGULAR);
  await add(page, SHAMPOO);
  await button(page, 'Rewards').click();
  await button(page, /^£10.00 off/).click();
  await page.getByLabel('Points to redeem').selectOption('100');
  // 100 points are worth £5.00, so £22.00 becomes £17.00. Neither the double click nor the
  // repeated request may take more: a second redemption would leave 50 points, not 150.
  await world.rule({ operation: 'checkout_redeemCustomerReward', twice: true });
  await button(page, 'Redeem').dblclick();
  await expect(total(page)).toContainText('£17.00');
  await button(page, 'Money off').click();
  await expect(page.getByRole('dialog', { name: 'Rewards' })).toContainText(/150\s*Hannah’s points balance/);
});

test('two people choose a reward each for one cart: both stay, and both can be taken back at once', async ({
  page,
  world,
  openAs,
}) => {
  const colleague = await openAs('manager');
  await openSaleFor(page, world, REGULAR);
  await add(page, 'Fringe trim', SHAMPOO);
  // The colleague opens the same sale by its address, with the rewards on screen before the other
  // one is redeemed. The later tick therefore acts on a cart that has changed since, and must keep
  // the £10.00 already taken off.
  await colleague.goto(page.url());
  await button(colleague, 'Rewards').click();
  const freeTrim = colleague.getByRole('checkbox', { name: 'Free fringe trim' });
  await expect(freeTrim).not.toBeChecked();

  await button(page, 'Rewards').click();
  await button(page, /^£10.00 off/).click();
  await button(page, 'Redeem').click();
  await expect(total(page)).toContainText('£24.00');
  await freeTrim.click();
  for (const window of [page, colleague]) await expect(total(window)).toContainText('£12.00');
  const moneyOff = colleague.getByRole('checkbox', { name: 'Money off' });
  await expect(moneyOff).toBeChecked();

  await world.rule({ operation: 'order', late: 500 });
  // Both boxes are clicked before either is checked. In a single loop the check would wait for the
  // first change to finish, and the two would no longer overlap.
  for (const reward of [moneyOff, freeTrim]) await reward.click();
  for (const reward of [moneyOff, freeTrim]) await expect(reward).not.toBeChecked();
});

test('quick sale tiles are added, removed and reordered by keyboard, and keep their order', async ({
  page,
  world,
}) => {
  await openNewSale(page, world);
  await expect(button(page, 'Quick sale')).toHaveAttribute('aria-pressed', 'true');
  const names = async () => (await qa(page, 'item-tile').allInnerTexts()).map((text) => text.split('\n')[0]!);
  // Taken before any editing, to compare with the order after the reload. The empty defaults
  // satisfy the type checker, as the list could be shorter.
  const [first = '', second = '', third = '', ...rest] = await names();

  await tabTo(button(page, 'Edit quick sale items'), 'Enter');
  // The price reads as on the item's tile.
  await expect(page.getByRole('dialog', { name: 'Quick sale items' })).toContainText('From £38.00');
  await tabTo(button(page, `Remove ${third}`), 'Enter');
  // With a change pending, Escape asks first. Keeping on must leave the removal in place, which
  // the final order confirms.
  await page.keyboard.press('Escape');
  await button(page, 'Keep editing').click();
  await page.getByRole('searchbox', { name: 'Search for an item to add' }).fill('gold');
  await tabTo(button(page, 'Add Gold year'), 'Enter');
  await tabTo(button(page, `Reorder ${first}`), 'Space');
  await expect(button(page, `Reorder ${first}`)).toHaveAttribute('aria-pressed', 'true');
  // A press may come too soon to move the item, so the key is pressed again until the status
  // message puts it second. Each try waits for that message before the next press.
  await expect(async () => {
    await page.keyboard.press('ArrowDown');
    await expect(page.getByRole('status').filter({ hasText: /2 of/ })).toBeAttached();
  }).toPass();
  await page.keyboard.press('Space');
  expect(await violations(page, '[aria-label="Quick sale items"]')).toEqual([]);
  await world.rule({ operation: 'setQuickSaleItems', status: 500 });
  await tabTo(button(page, 'Save'), 'Enter');
  await expect(page.getByText('The quick sale items couldn’t be saved. Please try again.')).toBeVisible();
  // Nothing is entered again, so the dialog must have kept the edits through the failure.
  await tabTo(button(page, 'Save'), 'Enter');
  await expect(page.getByRole('dialog', { name: 'Quick sale items' })).toBeHidden();

  await page.reload();
  // With tiles A, B, C and D, removing C, adding Gold year and moving A down one gives B, A, D,
  // Gold year.
  await expect.poll(names).toEqual([second, first, ...rest, 'Gold year']);
  await button(page, 'Edit quick sale items').click();
  await button(page, 'Remove Gold year').click();
  await page.keyboard.press('Escape');
  await button(page, 'Discard changes').click();
  await expect(page.getByRole('dialog', { name: 'Quick sale items' })).toBeHidden();
  // The tile can still be sold, so the discarded removal changed nothing.
  await button(page, 'Gold year').click();
  await expect(total(page)).toContainText('£1,900.00');
});

test('a salon without anything to sell says so on every tab, and a failed tab is read again', async ({
  page,
  world,
}) => {
  await world.seed({ salon: 'empty' });
  await world.rule({ operation: 'quickSaleItems', status: 500 });
  await page.goto('/calendar/drawer/new-sale');
  // The new sale is a change, after which whatever failed is read again.
  await button(page, 'quick sale items').click({ timeout: SALON_IS_BUILT });
  await expect(page.getByRole('dialog', { name: 'Quick sale items' })).toBeVisible();
  await page.keyboard.press('Escape');
  await button(page, 'Memberships').click();
  await expect(page.getByText('No memberships set up')).toBeVisible();
  await button(page, 'Gift cards').click();
  await expect(page.getByRole('link', { name: 'Enable gift cards' })).toBeVisible();
  await button(page, 'Packages').click();
  await button(page, 'Custom Package').click();
  await expect(page.getByRole('dialog', { name: 'New custom package' })).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog', { name: 'New custom package' })).toBeHidden();
  await searchField(page).fill('gift');
  await expect(page.getByText('No results for ‘gift’')).toBeVisible();
});

test.describe('as a stylist', () => {
  test.use({ person: 'stylist' });

  test('an empty menu leads nobody to the settings of services they may not see', async ({ page, world }) => {
    // Replaces the menu with an empty one. The answer is good for nine reads, because a later real
    // one would bring the services back.
    await world.rule({
      operation: 'catalog_catalogItems',
      body: { data: { catalogItems: { edges: [] } } },
      times: 9,
    });
    await openNewSale(page, world);
    await button(page, 'Services').click();
    // Waiting for this message comes first: a missing link also counts as hidden, so checking it
    // on a page still loading would prove nothing.
    await expect(page.getByText('No services set up')).toBeVisible();
    await expect(page.getByRole('link', { name: 'Manage services' })).toBeHidden();
  });
});
