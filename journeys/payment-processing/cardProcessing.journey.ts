/*
 * Checks that the card processing page shows the true state of a business's card payments, and who
 * may see or change it. The journeys push the backend into a state or a failure through world,
 * then read the header and the sections of the page, in places without reloading. Where the page
 * should not ask for the legal entities at all, the request log is compared with an empty list.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test, type World } from '#journeys/harness.ts';

const PAGE = '/quorvel/card-processing';
/**
 * One name for two uses: making this read fail, and proving from the log that it was not sent.
 */
const READ = 'settings_legalEntities';

/**
 * Picks the header that contains the top-level heading, so headers elsewhere on the page cannot
 * satisfy the status checks.
 */
const head = (page: Page) => page.locator('header').filter({ has: page.getByRole('heading', { level: 1 }) });
const bring = (world: World, state: string) => world.control('card-payments', { state });

// The page is opened once, through the search, and not reloaded afterwards. Every later status has
// to reach it while it stays open.
test('the open page follows what becomes of the card payments', async ({ page, world }) => {
  await page.goto('/search');
  await page.getByRole('combobox', { name: 'Search' }).fill('payouts');
  await page.getByRole('option', { name: 'Card payments' }).click();
  await expect(head(page)).toContainText('Active');
  await expect(page.getByRole('region', { name: 'Fern & Fold Ltd' })).toContainText('Verified');
  // The four digits and 20-47-11 touch in the pattern because text from neighbouring elements is
  // joined without a space.
  await expect(page.getByRole('list', { name: 'Bank accounts for Fern & Fold Academy Ltd' })).toContainText(
    /Account ending in \d{4}20-47-11/,
  );

  await bring(world, 'ActionRequired');
  await expect(head(page)).toContainText('Action required');
  await expect(page.getByText('Review your application')).toBeVisible();
  await expect(page.getByRole('list', { name: /^Bank accounts/ })).toContainText(
    'This account belongs to someone else.',
  );
  await bring(world, 'IncompleteSetUp');
  await expect(head(page)).toContainText('Incomplete setup');
  await expect(page.getByText('No bank account yet')).toBeVisible();
  await bring(world, 'Disabled');
  await expect(head(page)).toContainText('Disabled');

  // Verification ends with time: three simulated hours later it has an outcome, which by default
  // is approval.
  await bring(world, 'Verifying');
  await expect(head(page)).toContainText('Being verified');
  await world.advance('PT3H');
  await expect(head(page)).toContainText('Active');

  // The outcome is chosen before a new verification begins. Waiting for 'Being verified' before
  // moving the time makes sure the page has left the previous status, so the next one is a real
  // change.
  await world.control('world', { verification: 'ask' });
  await bring(world, 'Verifying');
  await expect(head(page)).toContainText('Being verified');
  await world.advance('PT3H');
  await expect(head(page)).toContainText('Action required');
  await expect(page.getByText('We couldn’t read the identity document.')).toBeVisible();
  await expect(page.getByText('Your business can take cards once this issue is resolved.')).toBeVisible();

  // The third outcome, a rejection, leaves the owner with support as the way on.
  await world.control('world', { verification: 'reject' });
  await bring(world, 'Verifying');
  await expect(head(page)).toContainText('Being verified');
  await world.advance('PT3H');
  await page.getByRole('link', { name: 'Contact support' }).click();
  await expect(page.getByRole('dialog', { name: 'Help and support' })).toBeVisible();
});

test('once a year the owner says that her details still hold', async ({ page }) => {
  await page.goto(PAGE);
  const academy = page.getByRole('region', { name: 'Fern & Fold Academy Ltd' });
  await academy.getByRole('button', { name: 'Check details' }).click();
  const dialog = page.getByRole('dialog', { name: 'Fern & Fold Academy Ltd' });
  await expect(dialog).toContainText('Priya Nair');
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  await dialog.getByRole('button', { name: 'Everything is correct' }).click();
  await expect(dialog).toBeHidden();
  // The question must go at once, without a reload; the same check after the reload shows that the
  // answer was stored.
  await expect(academy).not.toContainText('Are these details still correct?');
  await page.reload();
  // Waiting for 'Verified' first matters: while the region is still loading, the missing question
  // would prove nothing.
  await expect(academy).toContainText('Verified');
  await expect(academy).not.toContainText('Are these details still correct?');
});

test('the tipping page leads a new business here', async ({ page, world }) => {
  await world.seed({ salon: 'new business' });
  await page.goto('/setup/sales/tipping');
  await page.getByRole('link', { name: 'Learn more' }).click();
  await expect(page).toHaveURL(PAGE);
  await expect(page.getByText('Card payments aren’t set up yet')).toBeVisible();
});

test('with Checkout.com the business itself says how its payments stand', async ({ page, world }) => {
  await world.control('world', { paymentsProvider: 'CHECKOUT' });
  await page.goto(PAGE);
  await expect(page.getByRole('heading', { name: 'Take card payments' })).toBeVisible();
  // Asked after the heading is visible, when the page has settled on its content. An empty log
  // shows that this provider's page does without the read.
  expect(await world.log(READ)).toEqual([]);
});

test.describe('when the answer fails', () => {
  test('a working business never reads as one to set up', async ({ page, world }) => {
    // Fails the first read. The retry below succeeds with no line lifting the rule, so the test
    // counts on it not reaching that second request.
    await world.rule({ operation: READ, status: 500 });
    await page.goto(PAGE);
    const retry = page.getByRole('button', { name: 'Retry' });
    await expect(retry).toBeVisible();
    // Matches part of the sentence a new business sees. A failed read must not be taken for an
    // absence of card payments.
    await expect(page.getByText('set up yet')).toBeHidden();
    await retry.click();
    await expect(head(page)).toContainText('Active');
  });
});

test.describe('as somebody who may not change the billing', () => {
  test.use({ person: 'stylist' });

  test('the page is closed, and nothing is asked', async ({ page, world }) => {
    await page.goto(PAGE);
    await expect(page.getByText('Ask the owner')).toBeVisible();
    // Hiding the content would not be enough: the data must not be requested for this person
    // either.
    expect(await world.log(READ)).toEqual([]);
  });
});

test.describe('where support may refuse', () => {
  test('cards can be switched off and on, unless support has switched them off', async ({ page, world }) => {
    // The refusal at the end of the test also reaches the console, so it is announced here before
    // anything runs.
    world.expectFailure('Console error: CombinedError: [GraphQL] Support has turned off card payments.');
    await page.goto(PAGE);
    await page.getByRole('button', { name: 'Disable' }).click();
    await expect(page).toHaveURL(`${PAGE}/payment-processing/disable-payments`);
    await page.getByRole('dialog').getByRole('button', { name: 'Disable' }).click();
    // The owner switched the payments off here, so the owner can switch them on again.
    await expect(head(page)).toContainText('Disabled');
    await page.getByRole('button', { name: 'Enable' }).click();
    await expect(head(page)).toContainText('Active');

    // The page shows the same status as before, but this time it was set from outside, and
    // 'Enable' must be answered with the refusal.
    await bring(world, 'Disabled');
    await page.getByRole('button', { name: 'Enable' }).click();
    await expect(page.getByText('Our team has disabled your card payments.')).toBeVisible();
  });
});

test('only an owner in the States is asked about tax forms', async ({ page, world }) => {
  await page.goto(PAGE);
  // Waits for a section that is shown here, so that the missing tax forms are judged on a loaded
  // page.
  await expect(page.getByRole('heading', { name: 'Tips' })).toBeVisible();
  await expect(page.getByText('1099-K tax forms')).toBeHidden();
  // The salon changes in the middle of the test, so the page is opened anew to read the New York
  // data.
  await world.seed({ salon: 'New York' });
  await page.goto(PAGE);
  const consent = page.getByRole('switch', { name: /^Electronic tax forms/ });
  await consent.check();
  // The switch must still be on after a reload, which tells a stored consent from one held by the
  // page.
  await page.reload();
  await expect(consent).toBeChecked();
});
