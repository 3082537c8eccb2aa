/*
 * Follows a business loan from the offer to the running contract, and checks how an existing loan
 * is shown in Sydney. The first journey goes through the offer, the signature and a refused
 * acceptance before the loan is granted, then opens the loan list to read the result. The second
 * starts from a seeded salon whose first read fails, so it also covers the retry.
 */
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, heading } from '#journeys/locators.ts';

const LOANS = '/quorvel/card-processing/drawer/wallet/all/adyen-capital';

test.describe('on the first of March', () => {
  // Fixes the starting time, on which the due date further down depends.
  test.use({ at: '2026-03-01T10:00:00Z' });

  test('an offer is signed and taken, and the money is in the wallet', async ({ page, world }) => {
    await page.goto('/quorvel/card-processing');
    await expect(heading(page, 'Get up to a £12,000.00 loan to support your business')).toBeVisible();
    await button(page, 'See offer').click();
    // The only offer is chosen already, and so is the only person who may sign.
    await expect(button(page, '£12,000.00')).toHaveAttribute('aria-pressed', 'true');
    await button(page, 'Continue').click();
    await page.getByRole('checkbox', { name: 'Equipment' }).press('Space');
    await button(page, 'Continue').click();
    await expect(page.getByText('Priya Nair is the only authorized person')).toBeVisible();
    expect(await violations(page, '[role=dialog]')).toEqual([]);
    await button(page, 'Confirm').click();
    await button(page, 'Marylebone').click();
    await button(page, 'Continue').click();

    await expect(heading(page, 'Terms of your business loan')).toBeVisible();
    // Acceptance stays locked until the terms are signed.
    await expect(button(page, 'Accept loan')).toBeDisabled();
    await button(page, 'Sign the terms').click();
    await expect(page.getByLabel('Full name')).toHaveValue('Priya Nair');
    await button(page, 'Sign').click();
    await expect(button(page, 'Sign again')).toBeVisible();

    // Lending fails after the signature is given. The next attempt goes straight to 'Accept loan',
    // so the signature has to survive the refusal.
    await world.control('world', { capital: 'fail' });
    await button(page, 'Accept loan').click();
    await expect(page.getByRole('alert')).toContainText('can’t lend to this business right now');
    await expect(page.getByText(/approved/)).toBeHidden();
    await world.control('world', { capital: 'ready' });
    await button(page, 'Accept loan').dblclick();
    await expect(heading(page, 'Your £12,000.00 loan has been approved!')).toBeVisible();
    // Going back after approval must not lead to the terms again, where the loan could be accepted
    // a second time.
    await page.goBack();
    await expect(heading(page, 'Your £12,000.00 loan has been approved!')).toBeVisible();

    await page.goto(LOANS);
    const loan = page.getByRole('listitem').filter({ hasText: '£12,000.00' });
    await expect(loan).toContainText('Active');
    // August 28 is 180 days after the March 1 start set above; another start would move it.
    await expect(loan).toContainText('Aug 28, 2026');
    await loan.getByRole('button').click();
    await button(page, 'Repay').click();
    // Dialogs stack here, and the one opened last comes last in the document.
    await expect(page.getByRole('dialog').last()).toContainText('Repay by bank transfer');
    await button(page, 'Close').last().click();
    await button(page, 'View terms and conditions').click();
    await expect(page.getByRole('dialog').last()).toContainText('Priya Nair signs on behalf of');
  });
});

test('a loan in Sydney is read with its repayments, and none by hand is offered', async ({ page, world }) => {
  await world.seed({ salon: 'Sydney' });
  // Nothing lifts this rule before the retry, so the test relies on it failing the first read and
  // letting the next one through.
  await world.rule({ operation: 'payments_grants', status: 500 });
  await page.goto(LOANS);
  await button(page, /Retry|Try again/).click();
  await page.getByRole('listitem').filter({ hasText: '$20,000.00' }).getByRole('button').click();
  await expect(page.getByText(/You will need to repay a minimum of/)).toBeVisible();
  await expect(page.getByRole('list', { name: 'Transactions' }).getByRole('listitem').first()).toContainText(
    'Repayment',
  );
  // Checked after the repayments are on screen, because a button that has not been rendered yet
  // would count as hidden too.
  await expect(button(page, 'Repay')).toBeHidden();
});
