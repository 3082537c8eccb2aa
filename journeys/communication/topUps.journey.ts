/*
 * Follows money into the messaging balance, by hand and automatically, from the choice of an
 * amount to the confirmation. Several journeys share reachPayment, which ends at the review step,
 * and then steer the payment from outside: world.control decides how the platform's card answers,
 * world.rule loses or fails an answer, and world.log shows what was asked of the server. A control
 * or rule has to be set before the press that it should affect.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { button, field, heading, qa } from '#journeys/locators.ts';

const OVERVIEW = '/marketing/automated-messages';
const ACTIVITY = '/setup/billing/communication-balance/activity';
const DECLINED = 'The payment was declined, and no money was added. Choose another way to pay.';

const balance = (page: Page) => qa(page, 'messaging-balance-amount');
const amount = (page: Page, name: string) => page.getByRole('radio', { name });
/**
 * Counts the top-ups that were asked for, not those that succeeded: a declined one is in the log
 * as well.
 */
const topUps = async (world: World) => (await world.log('automatedMessages_topUp')).length;

async function reachPayment(page: Page, name = '£50.00') {
  await qa(page, 'messaging-balance-top-up').click();
  // Choosing by keyboard needs no click to land on the radio input itself.
  await amount(page, name).press('Space');
  await button(page, 'Continue').click();
  await expect(heading(page, 'Review and pay')).toBeVisible();
}

test('the balance is topped up once, however often it is pressed and whatever gets lost', async ({
  page,
  world,
}) => {
  await world.seed({ salon: 'busy' });
  await page.goto(OVERVIEW);
  await expect(balance(page)).toHaveText('£4.00');
  await reachPayment(page);
  expect(await violations(page)).toEqual([]);
  await world.control('world', { platformCard: 'decline' });
  await button(page, /^Pay /).click();
  await expect(page.getByText(DECLINED)).toBeVisible();
  // Lifts the decline, so that from here on only the lost answer stands in the way.
  await world.control('world', { platformCard: null });
  await world.rule({ operation: 'automatedMessages_topUp', lost: true });
  // The second click of the pair and the lost answer are both occasions to pay twice. Neither may
  // do so: £4.00 and one £50.00 make £54.00, and the log holds 2 top-ups, the declined one and
  // this one.
  await button(page, /^Pay /).dblclick();
  await expect(heading(page, '£50.00 added')).toBeVisible();
  // The confirmation has to survive a reload, and the count below shows that the reload ordered
  // nothing.
  await page.reload();
  await expect(heading(page, '£50.00 added')).toBeVisible();
  await button(page, 'Done').click();
  await expect(page).toHaveURL(new RegExp(`${OVERVIEW}$`));
  await expect(balance(page)).toHaveText('£54.00');
  expect(await topUps(world)).toBe(2);

  await page.goto(ACTIVITY);
  const entries = page.getByRole('dialog').getByRole('listitem');
  // A list of patterns also fixes number and order: exactly two entries of £50.00, the successful
  // one above the declined one.
  await expect(entries.filter({ hasText: '£50.00' })).toHaveText([/Manual top-up.*4242/, /Failed/]);
  expect(await violations(page)).toEqual([]);
});

test('in Budapest, neither the balance nor a field has decimals', async ({ page, world }) => {
  await world.seed({ salon: 'Budapest' });
  await page.goto('/setup/billing/communication-balance');
  // The \s also accepts a non-breaking space after the sign, and the closing $ rules out decimals
  // behind the 0.
  await expect(qa(page, 'messaging-balance-value')).toHaveText(/^Ft\s0$/);
  await button(page, 'Top up').click();
  await amount(page, 'Custom amount').press('Space');
  await expect(field(page, 'Set custom amount')).toHaveValue('7200');
});

test('a bank that takes its time is no failure, and neither is a check without an answer', async ({
  page,
  world,
}) => {
  await page.goto(OVERVIEW);
  await reachPayment(page);
  await world.control('world', { platformCard: 'wait' });
  await world.rule({ operation: 'automatedMessages_topUpStatus', status: 500 });
  await button(page, /^Pay /).click();
  await expect(heading(page, 'Your payment is being processed')).toBeVisible({ timeout: 15_000 });
  // The page had asked five times by the time it showed the heading. A check that fails must not
  // be taken for a payment that failed.
  expect(await world.log('automatedMessages_topUpStatus')).toHaveLength(5);
  await qa(page, 'payment-in-process-modal-confirm').click();
  await expect(balance(page)).toHaveText('£50.00');
});

test('automatic top-ups are set within the account’s limits, and switched off again', async ({ page }) => {
  await page.goto(OVERVIEW);
  await button(page, 'Manage').click();
  await amount(page, 'Custom amount').press('Space');
  // 4 lies below the lower limit, so the form has to stay open and name both limits; 33 lies
  // between them and passes.
  await field(page, 'Set custom amount').fill('4');
  await button(page, 'Continue').click();
  await expect(page.getByText('Amount must be between £5.00 and £500.00')).toBeVisible();
  await field(page, 'Set custom amount').fill('33');
  await field(page, 'Top up when balance drops to').fill('12');
  await button(page, 'Continue').click();
  await button(page, 'Enable automatic top-ups').click();
  await expect(qa(page, 'description')).toContainText('£33.00 will be added automatically');
  await button(page, 'Done').click();
  await expect(page.getByText('£33.00 is added automatically')).toBeVisible();
  await button(page, 'Manage').click();
  await button(page, 'Disable').click();
  // Switching off takes a second press to confirm. Afterwards the page offers to set top-ups up
  // again.
  await button(page, 'Disable now').click();
  await expect(button(page, 'Set up')).toBeVisible();
});

test('in Amsterdam the way over the bank keeps what was chosen, and pays once', async ({ page, world }) => {
  await world.seed({ salon: 'Amsterdam' });
  await page.goto(`${OVERVIEW}?from=here`);
  await reachPayment(page, '€80.00');
  await page.getByRole('radio', { name: /iDEAL/ }).press('Space');
  await button(page, 'Continue to your bank').click();
  await button(page, 'Agree').click();
  await expect(page.getByRole('radio', { name: /ING Bank/ })).toBeChecked();
  // What the bank's page hands back must be gone from the address before paying, because the steps
  // below go through the history and reload.
  await expect(page).not.toHaveURL(/redirectResult/);
  await button(page, /^Pay /).click();
  await expect(heading(page, '€80.00 added')).toBeVisible();
  // Back, forward and reload each give the page a chance to send the payment again. The count of 1
  // at the end shows that none of them did.
  await page.goBack();
  await page.goForward();
  await page.reload();
  await expect(heading(page, '€80.00 added')).toBeVisible();
  expect(await topUps(world)).toBe(1);
});

test('whoever pays hears that a message stayed unsent, and comes back to where they were', async ({
  page,
  world,
}) => {
  // With no texts left, the reminder that is switched on for text messages below cannot be sent.
  await world.control('message-balance', { texts: 0 });
  await page.goto(`${OVERVIEW}/configure/reminder-1`);
  await page.getByRole('button', { name: 'Actions for Text message' }).click();
  await page.getByRole('menuitem', { name: 'Enable' }).click();
  await button(page, 'Save').click();
  await expect(heading(page, 'Automated messages')).toBeVisible();
  await page.goto('/clients/list?x=1');
  // Moves the world's clock on by a day without waiting for it, so that a message falls due and
  // stays unsent.
  await world.advance('PT24H');
  const warning = page.getByRole('dialog', { name: 'Your messages aren’t being sent' });
  await expect(warning).toBeVisible({ timeout: 15_000 });
  await button(warning, 'Top up').click();
  await expect(heading(page, 'How would you like to top up?')).toBeVisible();
  await button(page, 'Close').click();
  // The query belongs to the place that was left: closing the top-up has to bring back ?x=1 as
  // well as the path.
  await expect(page).toHaveURL(/\/clients\/list\?x=1$/);
  // Further messages that can't be sent cause no new warning.
  const asked = async () => (await world.log('automatedMessages_isZeroBalanceWarningDue')).length;
  const before = await asked();
  await world.advance('PT24H');
  // The hidden warning proves something only once the page has asked again; before that it would
  // be hidden in any case.
  await expect.poll(asked).toBeGreaterThan(before);
  await expect(page).toHaveURL(/\/clients\/list\?x=1$/);
  await expect(warning).toBeHidden();
});
