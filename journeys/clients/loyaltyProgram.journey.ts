/*
 * Drives the loyalty pages in a browser: rules that earn points, rewards for points and for
 * referrals, tiers, left-out products and the first start of a business. The tests work mostly
 * through dialogs, found by role, and then look at the page behind them for what was saved. Where
 * a second dialog opens over the first, `.last()` picks the upper one, so the order of the dialogs
 * in the document matters. Failures are arranged with `world.rule` just before the click that is
 * to meet them, and `world.log` tells how many requests arrived.
 */
import type { Page } from '@playwright/test';
import { violations } from '../accessibility.ts';
import { SALON_IS_BUILT } from '../calendar/grid.ts';
import { expect, test } from '../harness.ts';
import { choose, openClient } from './clientDrawer.ts';
import { button, field, heading, qa } from '#journeys/locators.ts';

/**
 * Matches every open dialog at once. A name that two of them share, such as 'Save', is then
 * ambiguous and Playwright refuses the click, which is why some calls add `.last()`.
 */
const dialog = (page: Page) => page.getByRole('dialog');
/**
 * `exact` keeps 'Rewards' from also matching 'Rewards for points'.
 */
const list = (page: Page, name: string) => page.getByRole('list', { name, exact: true });

test('the program begins at the points; the tabs leave no way back through themselves', async ({ page }) => {
  await page.goto('/clients/list');
  await page.getByRole('link', { name: 'Client loyalty' }).click();
  await expect(page).toHaveURL(/\/clients\/loyalty\/points$/);
  await expect(list(page, 'Ways to earn points').getByRole('listitem')).toHaveCount(4);
  expect(await violations(page)).toEqual([]);
  // Visits two other tabs and ends where it began. If a change of tab added an entry to the
  // history, the single step back would land on a tab instead of the client list.
  for (const tab of ['Tiers', 'Referrals', 'Points']) await page.getByRole('tab', { name: tab }).click();
  await page.goBack();
  await expect(page).toHaveURL(/\/clients\/list$/);

  // An unknown tab in the address falls back to the points.
  await page.goto('/clients/loyalty/foo');
  await expect(page).toHaveURL(/\/clients\/loyalty\/points$/);
});

test.describe('a rule', () => {
  test('that the server limits says so at its field, and keeps the rest', async ({ page }) => {
    await page.goto('/clients/loyalty/points');
    await qa(page, 'points-campaign-book-online')
      .getByRole('button', { name: /Book online/ })
      .first()
      .click();
    await field(dialog(page), 'Points').fill('20');
    // 11 is the smallest whole number over the limit, and it is refused only after Save. The 20
    // typed before must survive the refusal, so that only the wrong field has to be corrected.
    await field(dialog(page), 'How often a client can earn these points').fill('11');
    await button(dialog(page), 'Save').click();
    await expect(dialog(page).getByText('Enter a number up to 10')).toBeVisible();
    await expect(field(dialog(page), 'Points')).toHaveValue('20');
    // The limit itself has to pass; together with the 11 above this pins the border.
    await field(dialog(page), 'How often a client can earn these points').fill('10');
    await button(dialog(page), 'Save').click();
    await expect(dialog(page)).toHaveCount(0);
    await expect(qa(page, 'points-campaign-book-online')).toContainText('20 loyalty points each time');
  });
});

test('a reward for points is made in two steps, and edited in one', async ({ page, world }) => {
  await page.goto('/clients/loyalty/points');
  await button(page, 'Add reward').click();
  await page.getByRole('radio', { name: /Percentage off/ }).check();
  await button(dialog(page), 'Continue').click();
  await field(dialog(page), 'Reward name').fill('10% off');
  await field(dialog(page), 'Percentage').fill('10');
  // The price is tried just outside both ends: 0 counts as not filled in, 1000001 is one more than
  // the highest value. The dialog stays open after each refusal, so name and percentage are typed
  // only once.
  for (const [price, message] of [
    ['0', 'This field is required'],
    ['1000001', 'Points value must be at most 1,000,000'],
  ] as const) {
    await field(dialog(page), 'Points value').fill(price);
    await button(dialog(page), 'Add').click();
    await expect(dialog(page).getByText(message)).toBeVisible();
  }
  await field(dialog(page), 'Points value').fill('50');
  expect(await violations(page, '[role="dialog"]')).toEqual([]);
  // Placed after the refused prices, so that the rule stands when the valid reward is sent.
  await world.rule({ operation: 'saveRewardTemplate', twice: true });
  await button(dialog(page), 'Add').click();
  await expect(dialog(page)).toHaveCount(0);
  const rewards = list(page, 'Rewards for points').getByRole('listitem');
  // Exactly one: a saving that took effect twice would show two rewards of the same name here.
  await expect(rewards.filter({ hasText: '10% off' })).toHaveCount(1);

  // Editing opens straight at the stored values, without the choice of a kind and the Continue
  // that making a reward needs.
  await choose(page, button(page, 'Actions for 10% off'), 'Edit');
  await expect(field(dialog(page), 'Points value')).toHaveValue('50');
  await field(dialog(page), 'Points value').fill('60');
  await button(dialog(page), 'Save').click();
  // `rewards` is a locator and is looked up afresh at each use, so it sees the new price without
  // being built again.
  await expect(rewards.filter({ hasText: '10% off' })).toContainText('60 loyalty points');
});

test('a reward for referrals is there once, however often the program couldn’t take it', async ({
  page,
  world,
}) => {
  await page.goto('/clients/loyalty/referrals');
  // The last of these buttons adds to the list for the client who referred, which is read at the
  // end.
  await button(page, 'Add reward').last().click();
  await page.getByRole('radio', { name: /Percentage off/ }).check();
  await button(dialog(page), 'Continue').click();
  await field(dialog(page), 'Reward name').fill('A third off');
  await field(dialog(page), 'Percentage').fill('33');
  const operation = 'updateLoyaltyReferralsSetting';
  // `entries()` gives the index 0 and 1, so the log must hold one request after the first failure
  // and two after the second.
  for (const [index, failure] of [{ status: 500 }, { lost: true }].entries()) {
    await world.rule({ operation, ...failure });
    await button(dialog(page), 'Add').click();
    // Waiting for the new request comes first, because the error of the round before may still be
    // on the page and would satisfy the next check too early.
    await expect.poll(async () => (await world.log(operation)).length).toBe(index + 1);
    await expect(qa(dialog(page), 'form-error')).toBeVisible();
  }
  await button(dialog(page), 'Add').click();
  await expect(dialog(page)).toHaveCount(0);
  const rewards = list(page, 'For the client who referred them').getByRole('listitem');
  // Three tries and one reward: if a failed try has stored it after all, the last one must not add
  // another.
  await expect(rewards.filter({ hasText: 'A third off' })).toHaveCount(1);
});

test('a tier brings a reward, which shows in the drawer until somebody takes it away', async ({ page }) => {
  await page.goto('/clients/loyalty/tiers');
  await choose(page, button(page, 'Actions for Diamond'), 'Edit');
  await button(dialog(page), 'Add reward').click();
  await page.getByRole('radio', { name: /Percentage off/ }).check();
  // The dialog of the tier stays open beneath, so from here `.last()` means the one for the
  // reward.
  await button(dialog(page).last(), 'Continue').click();
  await field(dialog(page).last(), 'Reward name').fill('A free visit');
  await field(dialog(page).last(), 'Percentage').fill('100');
  // The buttons edit services, products and memberships, in this order.
  await button(dialog(page).last(), 'Edit').nth(1).click();
  const products = qa(page, 'product-row');
  // The name is read from the row instead of being written here, so the test works with whatever
  // product comes second. The drawer is asked for the same name later.
  const product = (await products.nth(1).getByRole('checkbox').getAttribute('aria-label')) ?? '';
  await products.nth(1).click();
  await button(dialog(page).last(), 'Apply').click();
  await button(dialog(page).last(), 'Edit').nth(2).click();
  await page.getByRole('checkbox', { name: 'Gold year' }).check();
  await button(dialog(page).last(), 'Apply').click();
  // Puts the reward into the tier's dialog, where it is listed before the tier itself is saved.
  await button(dialog(page).last(), 'Add').click();
  await expect(heading(list(page, 'Rewards'), 'A free visit')).toBeVisible();
  await button(dialog(page), 'Save').click();
  await expect(qa(page, 'loyalty-tier').filter({ hasText: 'Diamond' })).toContainText('1 reward');

  await openClient(page, '/loyalty');
  // The reward hangs on the tier, so the client's points are adjusted first; the drawer opened
  // afterwards must show the reward exactly once.
  await button(page, 'Adjust points').click();
  await qa(page, 'adjust-loyalty-points-modal-amount-field').getByRole('textbox').fill('800');
  await button(dialog(page).last(), 'Save').click();
  await expect(page.getByText('Points adjusted')).toBeVisible();
  await openClient(page);
  const reward = qa(page, 'reward-list-item').filter({ hasText: 'A free visit' });
  await expect(reward).toHaveCount(1);
  // Bound to the start of the name, so that 'Actions for A free visit' in the same item doesn't
  // match.
  await button(reward, /^A free visit/).click();
  await expect(dialog(page).last().getByRole('region', { name: 'Products' })).toContainText(product);
  await expect(dialog(page).last().getByRole('region', { name: 'Memberships' })).toContainText('Gold year');
  await button(dialog(page).last(), 'Close').click();
  await choose(page, button(reward, 'Actions for A free visit'), 'Remove');
  // The entry in the menu only raises a question; this second 'Remove' confirms it.
  await button(page, 'Remove').click();
  await expect(reward).toHaveCount(0);
});

test('a tier that is easier to reach says how many clients that lifts, and saves after that', async ({
  page,
}) => {
  await page.goto('/clients/loyalty/tiers');
  await choose(page, button(page, 'Actions for Gold'), 'Edit');
  await field(dialog(page), 'Points needed').fill('150');
  await button(dialog(page), 'Save').click();
  // Not a fixed element but "the last dialog", looked up at each use. Once Cancel has closed the
  // question, the same locator finds the dialog of the tier.
  const question = dialog(page).last();
  await expect(question).toContainText(/\d+ clients move up to a new tier/);
  await button(question, 'Cancel').click();
  // Cancel goes back one step only: the tier stays open with the 150 that isn't saved yet.
  await expect(dialog(page)).toHaveCount(1);
  await expect(field(dialog(page), 'Points needed')).toHaveValue('150');
  await button(dialog(page), 'Save').click();
  // Without the filter this could press Save in the tier's own dialog, before the question has
  // opened over it.
  await button(question.filter({ hasText: 'Save this tier?' }), 'Save').click();
  await expect(qa(page, 'loyalty-tier').filter({ hasText: 'Gold' })).toContainText('From 150');
});

test('tiers are switched off after a question, and watched until they run again', async ({ page }) => {
  await page.goto('/clients/loyalty/tiers');
  await button(page, 'Disable').click();
  await button(dialog(page), 'Cancel').click();
  await expect(dialog(page)).toHaveCount(0);
  // Names match as a part and without regard to case, so 'Active' alone would also be found in
  // 'Inactive'. With the word in front, 'Tiers Active' is no part of 'Tiers Inactive'.
  const status = (text: string) => page.getByRole('heading', { name: `Tiers ${text}` });
  await expect(status('Active')).toBeVisible();
  await button(page, 'Disable').click();
  await button(dialog(page), 'Disable').click();
  await expect(status('Inactive')).toBeVisible();
  // Begun before the click, since `waitForRequest` sees only requests that start after the call,
  // and awaited further down. A request without a body has null as its `postData`, hence the `?.`.
  const asked = page.waitForRequest((request) => Boolean(request.postData()?.includes('StatusForPolling')));
  await button(page, 'Enable').click();
  await expect(status('Enabling…')).toBeVisible();
  await asked;
  // Nothing reloads the page here, so it has to learn of the new state by itself.
  await expect(status('Active')).toBeVisible();
});

test('products that are left out of the program are counted off', async ({ page }) => {
  await page.goto('/setup/loyalty');
  await qa(page, 'loyalty-settings-sale-items-section-edit').click();
  // The buttons edit services, products and memberships, in this order.
  await button(dialog(page), 'Edit').nth(1).click();
  const products = dialog(page).last();
  for (const index of [0, 1, 2]) await qa(products, 'product-row').nth(index).click();
  await button(products, 'Apply').click();
  await button(dialog(page), 'Save').click();
  // The label is checked from end to end, but the number is left open, as it depends on the
  // products in the data.
  await expect(page.getByText(/^Selected products \(\d+\)$/)).toBeVisible();
});

test('a new business begins its program with nothing switched on, and is told once what referrals are for', async ({
  page,
  world,
}) => {
  // The other business has to be in place before the first page loads.
  await world.seed({ salon: 'new business' });
  await page.goto('/clients/loyalty');
  // This first click after the seed waits up to a limit of its own instead of the ordinary one.
  await button(page, 'Start now').click({ timeout: SALON_IS_BUILT });
  // The `s` flag lets `.*` run across line breaks between the two texts.
  await expect(qa(page, 'points-campaign-make-purchase')).toContainText(/Not set up yet.*Inactive/s);
  await page.goto('/clients/loyalty/referrals');
  // Bound to its text, so that its absence can be checked later even if another dialog is open.
  const tip = dialog(page).filter({ hasText: 'Once you’re ready' });
  await expect(tip).toContainText('Enable program');
  expect(await violations(page)).toEqual([]);
  await button(tip, 'Ok, got it').click();
  await expect(tip).toHaveCount(0);
  await button(page, 'Enable').click();
  // Waits until the switch has taken effect; a reload straight after the click could cut the
  // request off.
  await expect(button(page, 'Disable')).toBeVisible();
  await page.reload();
  // Checked before the tip: a count of 0 would pass at once on a page that is still loading, and
  // prove nothing.
  await expect(button(page, 'Disable')).toBeVisible();
  await expect(tip).toHaveCount(0);
});
