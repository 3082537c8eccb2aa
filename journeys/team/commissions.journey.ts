/*
 * Sets commissions and wages on the team member form and checks what becomes of them, up to the
 * amount in a pay run. Commissions go through a wizard that lies over the form and saves by
 * itself, while wages are stored by the form's own button. Most checks read the list of commission
 * cards, where the newest comes first and the text gives rates and state. The last test joins it
 * all: a commission, a sale and the pay that results.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { add, openNewSale, SHAMPOO } from '#journeys/checkout/counter.ts';
import { payInCash } from '#journeys/checkout/sales.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, field, heading, pickEntry, qa } from '#journeys/locators.ts';

const AMARA = '/team/5000003/edit?section=commissions';

const cards = (page: Page) => qa(page, 'commission-card');
/** What is on top: the wizard covers the form. */
const top = (page: Page) => page.getByRole('dialog').last();
/**
 * The press is looked for inside the top dialog, because the form underneath can have buttons of
 * the same name, such as "Save".
 */
const next = (page: Page) => button(top(page), 'Continue').click();
const save = (page: Page) => button(top(page), 'Save').click();

/**
 * The card is found by its rates, so the text must match what it shows at that moment, such as "8%
 * to 12%".
 */
async function choose(page: Page, card: string, action: string) {
  await button(page, `Actions for ${card}`).click();
  await page.getByRole('menuitem', { name: action, exact: true }).click();
}

test('a commission is changed from today on, and deleting the change brings the former one back', async ({
  page,
}) => {
  await page.goto(AMARA);
  await choose(page, '8% to 12%', 'Change');
  await page.getByRole('radio', { name: 'Retroactive' }).check();
  // The first and last "Commission" fields hold the lowest and highest tier; 10 and 20 make the
  // card read "10% to 20%".
  await field(page, 'Commission').first().fill('10');
  await field(page, 'Minimum sales').last().fill('1000');
  await field(page, 'Commission').last().fill('20');
  // Just above the limit of 100, so the wizard has to stay on this step and say why. The value is
  // put right below before going on.
  await field(page, 'Late cancellation fees').fill('100.5');
  await next(page);
  await expect(page.getByText('Late cancellation percentage value cannot be higher than 100')).toBeVisible();
  await field(page, 'Late cancellation fees').fill('50');

  await button(top(page), /^Services/).click();
  // Zero is a rate of its own and not an empty field, so the service is counted as having a custom
  // rate.
  await field(page, 'Commission on Silk press').fill('0');
  expect(await violations(page, '[role=dialog]:last-of-type')).toEqual([]);
  await button(page, 'Apply').click();
  await expect(button(page, 'Services 1 with a custom rate')).toBeVisible();
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  await next(page);
  await next(page);
  await expect(
    page.getByText('50% of late cancellation fees and 100% of no-show fees passed on'),
  ).toBeVisible();
  await save(page);

  // The former commission isn't overwritten but kept as ended, which is what lets the deletion
  // below make it active again.
  await expect(cards(page)).toHaveText([/^10% to 20%Active/, /^8% to 12%Ended/]);
  await choose(page, '10% to 20%', 'Delete');
  await expect(heading(page, 'Delete this commission?')).toBeVisible();
  await button(top(page), 'Delete').click();
  await expect(cards(page)).toHaveText([/^8% to 12%Active/]);
});

test('a planned commission waits for its day, and asks by other words before it goes', async ({ page }) => {
  await page.goto(AMARA);
  await button(page, 'Add commission').click();
  await next(page);
  await field(page, 'Commission for each sale').fill('15');
  await next(page);
  await page.getByRole('radio', { name: 'On another day' }).check();
  await page.getByRole('combobox', { name: 'Start date' }).click();
  // With a start on March 31 the running commission gets March 30 as its last day, so the two
  // neither overlap nor leave a gap.
  await page.getByRole('button', { name: /March 31/ }).click();
  await next(page);
  await save(page);
  await expect(cards(page)).toHaveText([/^8% to 12%Active.*to Mar 30, 2026/, /^15%Scheduled/]);

  await choose(page, '15%', 'Delete');
  // A commission that hasn't begun is deleted under another heading than the active one in the
  // test above.
  await expect(heading(page, 'Delete scheduled change?')).toBeVisible();
  await button(top(page), 'Delete').click();
  await expect(cards(page)).toHaveCount(1);
});

test('a colleague’s commission is copied, and several people get one at once', async ({ page }) => {
  await page.goto(AMARA);
  await button(top(page), 'Options').click();
  await page.getByRole('menuitem', { name: 'Copy commission' }).click();
  await page.getByRole('searchbox', { name: 'Name, email or phone' }).fill('callum');
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  await button(top(page), /Callum Reid/).click();
  await button(top(page), 'Copy').click();
  // Callum's 10% now heads Amara's list, and her own tiers have ended as they would after a change
  // by hand.
  await expect(cards(page)).toHaveText([/^10%Active/, /^8% to 12%Ended/]);

  await page.goto('/team');
  await button(page, 'Options').click();
  await page.getByRole('menuitem', { name: 'Select team members' }).click();
  await page.getByRole('checkbox', { name: /Amara Osei/ }).check();
  await page.getByRole('checkbox', { name: /Jun Takeda/ }).check();
  await button(page, 'Set commissions').click();
  await next(page);
  await field(page, 'Commission for each sale').fill('25');
  // Two steps of the wizard are passed with what they already hold, to reach the one with "Save".
  for (let step = 0; step < 2; step++) await next(page);
  await save(page);
  await expect(page.getByText('Commission saved')).toBeVisible();
  await page.goto(AMARA);
  // This is the third commission in a row for Amara, so the check looks at the first card alone.
  await expect(cards(page).first()).toHaveText(/^25%Active/);
});

test('a commission that was added is shown while the wage beside it isn’t saved yet', async ({ page }) => {
  await page.goto('/team/5000003/edit?section=wages-and-timesheets');
  await page.getByRole('combobox', { name: 'Wage', exact: true }).selectOption('Hourly pay');
  // This wage stays unsaved on purpose: the new commission has to show up although the form beside
  // it has open changes.
  await field(page, 'Pay per hour').fill('21');
  await button(page, 'Commissions').click();
  await choose(page, '8% to 12%', 'Change');
  // The last tier alone is changed, so the lower rate stays and the card reads "8% to 20%".
  await field(page, 'Commission').last().fill('20');
  await next(page);
  await next(page);
  await save(page);
  await expect(cards(page)).toHaveText([/^8% to 20%Active/, /^8% to 12%Ended/]);
});

test('copied wages stand in the form, and only its "Save" stores them', async ({ page, world }) => {
  // Counts the PATCH requests to employees so far. Being a function, it can be polled until a save
  // has arrived.
  const writes = async () => (await world.log('v2/employees')).filter(({ method }) => method === 'PATCH');
  await page.goto('/team/5000006/edit?section=wages-and-timesheets');
  await page.getByRole('combobox', { name: 'Wage', exact: true }).selectOption('Hourly pay');
  await field(page, 'Pay per hour').fill('21');
  await page.getByRole('switch', { name: 'Overtime pay' }).check();
  await page.getByRole('combobox', { name: 'Overtime rate' }).selectOption('Multiplier');
  await field(page, 'Multiplier').fill('1.5');
  await button(page, 'Save').click();
  // Sofia's wages must be stored before the next page opens, because they are what Callum's form
  // copies.
  await expect.poll(writes).toHaveLength(1);

  await page.goto('/team/5000007/edit?section=wages-and-timesheets');
  await button(page, 'Copy wages').click();
  await button(top(page), /Sofia Reis/).click();
  await expect(page.getByText('Copy wages and timesheets to Callum')).toBeVisible();
  await button(top(page), 'Copy').click();
  // The copied amounts come back with two decimals: 21 was typed for Sofia and 21.00 stands here.
  await expect(field(page, 'Pay per hour')).toHaveValue('21.00');
  await expect(field(page, 'Multiplier')).toHaveValue('1.50');
  // Still the one request from Sofia's save, so copying has filled the fields and sent nothing.
  expect(await writes()).toHaveLength(1);
  await button(page, 'Save').click();
  await expect.poll(writes).toHaveLength(2);
});

test('what somebody sells stands in the pay run by the tiers of the day, also when these change', async ({
  page,
  world,
}) => {
  const NELL = '/team/5000013/edit?section=commissions';
  await page.goto(NELL);
  await button(page, 'Add commission').click();
  await page.getByRole('radio', { name: 'Tiered rates' }).check();
  await next(page);
  // The lower tier keeps the 10% that the wizard offers, which gives "10% to 20%".
  await field(page, 'Commission').last().fill('20');
  for (let step = 0; step < 2; step++) await next(page);
  await save(page);
  await expect(cards(page)).toHaveText(/^10% to 20%Active/);

  await openNewSale(page, world);
  await add(page, SHAMPOO);
  await button(page, `Edit ${SHAMPOO}`).click();
  // The price is raised so that a single sale passes the threshold between the tiers.
  await field(page, 'Price').fill('1500');
  // The sale has to be credited to Nell, or it wouldn't count towards her tiers.
  await pickEntry(page, 'Team member', 'Nell Whitaker');
  await button(page, 'Save').click();
  await payInCash(page, '1500');

  // Locators are looked up at each use, so this one serves both visits to the pay run.
  const pay = page.getByRole('row').filter({ hasText: 'Nell Whitaker' });
  await page.goto('/team/pay-runs/overview');
  // Each part of the sale earns the rate of its own tier: 10% of the first £1,000 is £100, 20% of
  // the other £500 is £100, together £200.
  await expect(pay).toContainText('£200.00');
  await page.goto(NELL);
  await choose(page, '10% to 20%', 'Change');
  await page.getByRole('radio', { name: 'Retroactive' }).check();
  for (let step = 0; step < 2; step++) await next(page);
  await save(page);
  await expect(cards(page)).toContainText('Retroactive tiers');
  await page.goto('/team/pay-runs/overview');
  // With retroactive tiers the rate that was reached applies to the whole sale: 20% of £1,500 is
  // £300. The sale was made before the change, so the pay run has worked it out anew.
  await expect(pay).toContainText('£300.00');
});
