/*
 * Moves money out of and into wallets by transfer, payout and top-up, and checks that each
 * movement happens once or not at all. The pages are worked as a user would, but balances are read
 * from the server and requests are counted in the world's log, so a wrong display can't hide a
 * wrong booking. Double clicks, lost answers, reloads and steps back are the occasions on which
 * money might move twice. Balances are read before the action and compared by their difference.
 */
import type { Page } from '@playwright/test';
import { askForCode, enterCode } from '#journeys/accounts/accountSteps.ts';
import { codeField } from '#journeys/accounts/signInSteps.ts';
import { violations } from '#journeys/accessibility.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { button, field, heading, qa } from '#journeys/locators.ts';

const MARYLEBONE = 'location-5000001';
const SHOREDITCH = 'location-5000002';
const walletOf = (id: string, rest = '') => `/quorvel/card-processing/drawer/wallet/${id}${rest}`;

const next = (page: Page) => button(page, 'Continue').click();
const password = (page: Page) => page.getByLabel('Your password');

/**
 * Asks the server for the balance, in the world named by the address. The amount comes as text and
 * is made a number. An id that isn't among the wallets makes it throw.
 */
async function settledIn(world: World, walletId: string) {
  const query = '{ wallets: Payments_wallets { id settledBalance } }';
  const response = await fetch(`${world.origin}/graphql?__pid=5&sandbox-world=${world.name}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', 'X-Requested-With': 'test' },
    body: JSON.stringify({ query }),
  });
  const { data } = (await response.json()) as { data: { wallets: { id: string; settledBalance: string }[] } };
  return Number(data.wallets.find(({ id }) => id === walletId)!.settledBalance);
}

/**
 * Other methods are left out, because asking how a transfer went would otherwise count as sending
 * one.
 */
const sentTo = async (world: World, address: string) =>
  (await world.log(address)).filter(({ method }) => method === 'POST');

/** Fills in a transfer up to the review. */
async function fillTransfer(page: Page) {
  await page.goto(walletOf(MARYLEBONE));
  await button(page, 'Transfer').click();
  // The source is already chosen, so the first screen only needs Continue.
  await expect(page.getByRole('radio', { name: 'Marylebone' })).toBeChecked();
  await next(page);
  await button(page, 'Another location').click();
  await button(page, 'Shoreditch').click();
  await field(page, 'Amount').fill('100');
  await next(page);
  await expect(heading(page, 'Review your transfer')).toBeVisible();
}

test('money goes to another location once, with password and code', async ({ page, world }) => {
  world.expectFailure('422 POST /services/wallet-transfers/transfers');
  // After a failure, the application checks whether the money has left all the same.
  world.expectFailure('404 GET /services/wallet-transfers/transfers/:id');
  // Taken in the order source, target. The checks below use differences of 100 and so hold for any
  // seeded balance.
  const before = [await settledIn(world, MARYLEBONE), await settledIn(world, SHOREDITCH)] as const;
  await fillTransfer(page);
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  // Without a password the press must stop at the empty field.
  await button(page, 'Send £100.00').click();
  await expect(page.getByText('This field is required')).toBeVisible();

  await password(page).fill('not-hers');
  await button(page, 'Send £100.00').click();
  await askForCode(page);
  // A wrong code marks the field and leaves it open, so the right one can follow in the same
  // dialog.
  await codeField(page).fill('000000');
  await codeField(page).press('Enter');
  await expect(codeField(page)).toHaveAttribute('aria-invalid', 'true');
  await enterCode(page, world);
  // The wrong password comes to light only after the right code, and the balance must not have
  // changed by then.
  await expect(page.getByRole('alert')).toContainText('The password is incorrect. Nothing was sent.');
  expect(await settledIn(world, MARYLEBONE)).toBe(before[0]);

  await password(page).fill('priya-demo');
  // Set before the press, so that it is the answer to this transfer that gets lost. The page must
  // still come to say that the money was sent.
  await world.rule({ method: 'POST', address: '/transfers', lost: true });
  await button(page, 'Send £100.00').dblclick();
  await askForCode(page);
  await enterCode(page, world);
  await expect(heading(page, '£100.00 sent')).toBeVisible();
  // Going back must not bring up the filled form again, from which the money could be sent twice.
  await page.goBack();
  await expect(heading(page, '£100.00 sent')).toBeVisible();

  expect(await settledIn(world, MARYLEBONE)).toBe(before[0] - 100);
  expect(await settledIn(world, SHOREDITCH)).toBe(before[1] + 100);
  // One for the wrong password and one for the double click. The press without a password, the
  // wrong code and the second click must add none.
  expect(await sentTo(world, '/transfers')).toHaveLength(2);
  // Each side must show the transfer as a single entry under its own wording.
  for (const [wallet, entry] of [
    [MARYLEBONE, 'Transfer sent'],
    [SHOREDITCH, 'Transfer received'],
  ] as const) {
    await page.goto(walletOf(wallet));
    await expect(page.getByText(entry)).toHaveCount(1);
  }
  // Neither the browser's storage nor the address may keep the password.
  const kept = await page.evaluate(() =>
    JSON.stringify([{ ...localStorage }, { ...sessionStorage }, location.href]),
  );
  expect(kept).not.toContain('priya-demo');
});

test('a team member gets money, and what is sent to whom stays in sight beside the code', async ({
  page,
  world,
}) => {
  await page.goto(walletOf(MARYLEBONE));
  await button(page, 'Transfer').click();
  await next(page);
  await button(page, 'Team member').click();
  await button(page, 'Tomasz Lis').click();
  await field(page, 'Amount').fill('40');
  await next(page);
  await password(page).fill('priya-demo');
  await button(page, 'Send £40.00').click();
  // Looked for twice, after the press and again once the code is asked for, so the summary may not
  // vanish behind that question.
  await expect(page.getByText('£40.00 to Tomasz Lis')).toBeVisible();
  await askForCode(page);
  await expect(page.getByText('£40.00 to Tomasz Lis')).toBeVisible();
  await enterCode(page, world);
  await expect(heading(page, '£40.00 sent')).toBeVisible();
});

test('a reload in the middle begins anew and sends nothing', async ({ page, world }) => {
  await fillTransfer(page);
  await page.reload();
  await expect(heading(page, 'Where should the money go?')).toBeVisible();
  // The recipient chosen before the reload must be forgotten, too.
  await expect(button(page, 'Another location')).toHaveAttribute('aria-pressed', 'false');
  expect(await sentTo(world, '/transfers')).toEqual([]);
});

test('who knows the password can do without it from then on', async ({ page, world }) => {
  world.expectFailure('422 PUT /services/wallet-transfers/transfer-settings');
  await page.goto(walletOf(MARYLEBONE, '/set-transfer-authorisation'));
  await page.getByRole('radio', { name: 'Verification code only' }).press('Space');
  // Only the start of the label is matched, as more may follow it.
  const asked = page.getByLabel(/^Password for priya/);
  await asked.fill('not-hers');
  await button(page, 'Save').click();
  await expect(page.getByText('This password is incorrect')).toBeVisible();
  // Only the password is typed again; the choice made above has to survive the refusal.
  await asked.fill('priya-demo');
  await button(page, 'Save').click();
  await expect(page.getByText('Transfer authorization saved')).toBeVisible();
  await fillTransfer(page);
  // The button is awaited first, since a password field also counts as hidden before the review is
  // there.
  await expect(button(page, 'Send £100.00')).toBeEnabled();
  await expect(password(page)).toBeHidden();
});

test('everything is paid out once, a cent more is refused, and without a verified account nothing', async ({
  page,
  world,
}) => {
  // Two decimals, as the field writes them: 512.5 becomes 512.50. The same text is compared with
  // the filled-in amount below.
  const settled = (await settledIn(world, MARYLEBONE)).toFixed(2);
  await page.goto(walletOf(MARYLEBONE));
  await button(page, 'Pay out').click();
  const dialog = page.getByRole('dialog', { name: 'Pay out' });
  await field(dialog, 'Amount').fill(String(Number(settled) + 0.01));
  await button(dialog, 'Pay out').click();
  await expect(dialog.getByText(/There’s only .* in this wallet/)).toBeVisible();
  // Replaces the refused amount by the whole balance, without closing the dialog.
  await button(dialog, 'Pay out available balance').click();
  await expect(field(dialog, 'Amount')).toHaveValue(settled);
  await button(dialog, 'Pay out').dblclick();
  await expect(page.getByText('The money is on its way to your bank account.')).toBeVisible();
  await expect(qa(page, 'settled-balance')).toContainText('-');
  expect(await settledIn(world, MARYLEBONE)).toBe(0);
  // Neither the refused cent nor the second click may have sent a payout of its own.
  expect(await sentTo(world, '/payouts')).toHaveLength(1);

  await world.control('card-payments', { state: 'ActionRequired' });
  // Opened by its address, so the refusal has to come from the page itself and not from a missing
  // button.
  await page.goto(walletOf(SHOREDITCH, '/payouts'));
  await expect(page.getByText('You can’t pay out money yet')).toBeVisible();
});

test('a top-up that the bank wants to see is credited once, and a declined one not at all', async ({
  page,
  world,
}) => {
  const before = await settledIn(world, MARYLEBONE);
  await page.goto(walletOf(MARYLEBONE));
  await button(page, 'Top up').click();
  await field(page, 'Amount').fill('50');
  await next(page);
  await expect(page.getByRole('radio', { name: /Visa •••• 4242/ })).toBeChecked();
  // Set on the open form just before paying. The same form is used again after the refusal, with
  // the card set to ask.
  await world.control('world', { platformCard: 'decline' });
  await button(page, 'Pay £50.00').click();
  await expect(page.getByRole('alert')).toContainText('declined, and no money was added');
  // A declined card must leave the balance exactly as it was.
  expect(await settledIn(world, MARYLEBONE)).toBe(before);

  await world.control('world', { platformCard: 'ask' });
  await button(page, 'Pay £50.00').click();
  await button(page, 'Confirm').click();
  await expect(heading(page, '£50.00 added')).toBeVisible();
  // Loading the result again and then stepping back are both done before the balance is read, so a
  // second credit from either would show as 100 instead of 50.
  await page.reload();
  await expect(heading(page, '£50.00 added')).toBeVisible();
  await page.goBack();
  expect(await settledIn(world, MARYLEBONE)).toBe(before + 50);
});

test('Tomasz has nothing to send from, and is refused', async ({ openAs, world }) => {
  const page = await openAs('manager');
  await page.goto('/calendar/drawer/wallet/all');
  await expect(qa(page, 'wallet')).toBeVisible();
  await expect(button(page, 'Transfer')).toBeHidden();
  // A hidden button proves nothing about the server, so the transfer is also sent directly. Node's
  // fetch keeps no cookies, so the world and the session are written into the header by hand.
  const { name, value } = await world.signIn('manager');
  const response = await fetch(`${world.origin}/services/wallet-transfers/transfers?__pid=5`, {
    method: 'POST',
    headers: {
      'Content-Type': 'application/vnd.api+json',
      'X-Requested-With': 'test',
      Cookie: `sandbox-world=${world.name}; ${name}=${value}`,
    },
    body: JSON.stringify({
      data: {
        attributes: {
          fromWalletId: MARYLEBONE,
          toWalletId: SHOREDITCH,
          amount: '1',
          fee: '0',
          idempotencyKey: 'his',
        },
      },
    }),
  });
  // fetch doesn't reject on an error status, so the refusal has to be read from the answer.
  expect(response.status).toBe(404);
});

test.describe('who sells as a merchant', () => {
  test.use({ person: 'self-employed' });

  test('sends what has settled on to their own wallet', async ({ page, world }) => {
    // The clock moves before the wallet opens, so that there is settled money to send.
    await world.advance('P2D');
    await page.goto('/calendar/drawer/wallet/merchant');
    await button(page, 'Ok, got it').click();
    await button(page, 'Transfer').click();
    await next(page);
    // There is only one wallet to which it can go.
    await expect(page.getByText('From Merchant wallet to Personal wallet')).toBeVisible();
    // The amount depends on the seed, so the button and the heading below are matched by pattern.
    await button(page, 'Use full available balance').click();
    await next(page);
    await password(page).fill('jun-demo');
    await button(page, /^Send £/).click();
    await askForCode(page);
    await enterCode(page, world);
    await expect(page.getByRole('heading', { name: /^£[\d.,]+ sent$/ })).toBeVisible();
    await button(page, 'Done').click();
    // A dash stands in place of an empty balance, so nothing may be left behind.
    await expect(qa(page, 'settled-balance')).toContainText('-');
  });

  test('names their bank account, and has their money paid out to it', async ({ page, world }) => {
    world.expectFailure('422 PUT /services/wallets/own-bank-account');
    await world.advance('P2D');
    await page.goto('/calendar/drawer/wallet/merchant');
    await button(page, 'Ok, got it').click();
    await button(page, 'Pay out').click();
    const dialog = page.getByRole('dialog', { name: 'Your bank account' });
    await expect(field(dialog, 'Account holder')).toHaveValue('Jun Takeda');
    // Written in small letters and with spaces, which must be accepted. It differs from the number
    // below in its last digit, and one changed digit is enough to fail the IBAN's mod 97 check.
    await field(dialog, 'Account number or IBAN').fill('gb33 bukb 2020 1555 5555 56');
    await button(dialog, 'Continue').click();
    await expect(dialog.getByText('This account number contains a mistake.')).toBeVisible();
    await field(dialog, 'Account number or IBAN').fill('gb33 bukb 2020 1555 5555 55');
    await button(dialog, 'Continue').click();
    await askForCode(page);
    await enterCode(page, world);
    // Shows the last four digits of the accepted number.
    await expect(page.getByText('to your bank account •••• 5555')).toBeVisible();
    await button(page, 'Pay out available balance').click();
    // Searched within the new dialog, because the wallet has a Pay out button too, and `dialog`
    // looks for the title of the bank account's dialog.
    await button(page.getByRole('dialog', { name: 'Pay out' }), 'Pay out').click();
    await expect(page.getByText('The money is on its way to your bank account.')).toBeVisible();
    await expect(qa(page, 'settled-balance')).toContainText('-');
  });
});
