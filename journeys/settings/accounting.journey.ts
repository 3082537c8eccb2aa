/*
 * Connects a salon to Xero through the set-up and checks what comes of it in the add-on's page, in
 * the books and in the log of operations. openSetup goes through the authorisation to the first
 * step, pickFirstDay completes that step, and next moves on from there. The later tests put the
 * set-up off, race two windows against each other, and break, mend and end a connection. The rules
 * and controls of the world cause the failures, so they must be set just before the step that is
 * to fail.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { pageTitle } from '#journeys/locators.ts';
import { button } from './settingsPage.ts';

const XERO = '/add-ons/xero';
const select = (page: Page, name: string) => page.getByRole('combobox', { name, exact: true });
/**
 * Only clicks, without waiting for the step that follows. Callers that look at the next step have
 * to await something on it.
 */
const next = (page: Page) => button(page, 'Continue').click();

/**
 * The options appear only once the combobox has been opened, so it takes two clicks. Both names
 * are exact, so an option isn't mistaken for another that merely contains its name.
 */
async function choose(page: Page, name: string, option: string) {
  await select(page, name).click();
  await page.getByRole('option', { name: option, exact: true }).click();
}

/**
 * Chooses the organisation whose books are to be connected and waits to be back at the add-ons, so
 * that the caller doesn't go on while the browser is still leaving.
 */
async function authorise(page: Page, organisation: string) {
  await button(page, organisation).click();
  await expect(page).toHaveURL(/add-ons/);
}

/**
 * Ends at the question about the first day, so it suits only a return that is accepted. The tests
 * of a refused return press the buttons themselves.
 */
async function openSetup(page: Page, organisation: string) {
  await page.goto(XERO);
  await page.getByRole('link', { name: 'Connect', exact: true }).click();
  await expect(pageTitle(page, 'Connect to Xero')).toBeVisible();
  await button(page, 'Connect').click();
  await authorise(page, organisation);
  await expect(pageTitle(page, 'Which day should we start from?')).toBeVisible();
}

async function pickFirstDay(page: Page) {
  await page.getByLabel('Sync start date').click();
  await page
    .getByRole('gridcell')
    .getByRole('button', { name: /March 12/ })
    .click();
  await next(page);
}

/**
 * What the log holds for this one operation. An empty list means that no code from an address was
 * ever handed on.
 */
const authentications = (world: World) => world.log('completeXeroAuthentication');

test('the owner connects Xero, and each day reaches the accounts that were chosen', async ({
  page,
  world,
}) => {
  await openSetup(page, 'Fern & Fold');
  await expect(page.getByText('Xero · Fern & Fold')).toBeVisible();
  await pickFirstDay(page);

  // Codes 1 and 3 are taken.
  await choose(page, 'Products', 'New account…');
  await page.getByLabel('Account name').fill('Retail');
  await button(page, 'Add').click();
  await expect(select(page, 'Products')).toHaveText('Retail');

  await button(page, 'Advanced mapping for Services').click();
  const details = page.getByRole('dialog', { name: 'Services' });
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  const item = details.getByRole('checkbox', { name: 'Kids’ cut' });
  await button(page, 'Expand all').click();
  await expect(item).toBeVisible();
  await button(page, 'Collapse all').click();
  await expect(item).toBeHidden();
  // One item comes from this checkbox and two from the second group below, which makes the 3 that
  // the account is chosen for and the 3 exceptions reported afterwards.
  await details.getByRole('checkbox').first().check();
  await details
    .getByRole('button', { name: /^Show items in/ })
    .nth(1)
    .click();
  await details.getByRole('region').nth(1).getByRole('checkbox').nth(1).check();
  await details.getByRole('region').nth(1).getByRole('checkbox').nth(2).check();
  // What is chosen outlasts a search.
  await details.getByRole('searchbox').fill('zzz');
  await expect(details.getByText('Nothing found')).toBeVisible();
  await choose(page, 'Account for 3 selected items', 'New account…');
  await page.getByLabel('Account name').fill('Barbering');
  await button(page, 'Add').click();
  await expect(page.getByText('Updated 3 items')).toBeVisible();
  await button(page, 'Done').click();
  await expect(page.getByText('3 exceptions')).toBeVisible();

  for (const step of [
    'Where do your fees go?',
    'Which tax rates belong together?',
    'Where do your payouts go?',
  ]) {
    // Each step has a button with the same name, so the title is awaited before the next click.
    // Without that, a quick second click could still land on the step before.
    await next(page);
    await expect(pageTitle(page, step)).toBeVisible();
  }
  await next(page);
  await expect(pageTitle(page, 'Does everything look right?')).toBeVisible();
  await button(page, 'Finish').click();
  await expect(pageTitle(page, 'Xero is connected')).toBeVisible();
  await button(page, 'Done').click();

  await expect(page.getByText('Sales (3 exceptions)')).toBeVisible();
  await expect(page.getByText('Retail')).toBeVisible();
  await page.getByRole('tab', { name: 'Activity' }).click();
  await expect(page.getByRole('table').getByRole('row')).toHaveCount(8);
  // Reads the books themselves and not the add-on's page, to show that the accounts were really
  // made there.
  const books = await page.request.get(`${world.origin}/accounting/xero/GeneralLedger/ChartOfAccounts.aspx`);
  // Each match holds the whole text, then the code and the name; slice(1) leaves pairs such as
  // QV-0002 and Retail.
  const codes = [...(await books.text()).matchAll(/(QV-\d+)<\/td><td>([^<]+)/g)].map((match) =>
    match.slice(1),
  );
  // New accounts take the lowest free code. With 1 and 3 taken, Retail gets 2, and Barbering, made
  // after it, has to pass over 3 and gets 4.
  expect(codes).toEqual(
    expect.arrayContaining([
      ['QV-0002', 'Retail'],
      ['QV-0004', 'Barbering'],
    ]),
  );
});

test('a set-up that was put off waits with every row', async ({ page }) => {
  await openSetup(page, 'Fern & Fold');
  await pickFirstDay(page);
  await choose(page, 'Tips', 'New account “Tips”');
  await button(page, 'Close').click();
  // A locator is looked up anew at each use, so the same one serves when the question is asked a
  // second time below.
  const question = page.getByRole('dialog', { name: 'Leave setup?' });
  await question.getByRole('button', { name: 'Save and close' }).click();
  await page.getByRole('link', { name: 'Continue setup' }).click();
  await expect(page.getByLabel('Sync start date')).toHaveValue(/12/);
  await next(page);
  // The account chosen before closing is still there, under its plain name instead of the wording
  // of the option that made it.
  await expect(select(page, 'Tips')).toHaveText('Tips');

  await button(page, 'Close').click();
  await question.getByRole('button', { name: 'Discard and exit' }).click();
  // After discarding, the page offers to connect from the start, not to continue.
  await expect(page.getByRole('link', { name: 'Connect', exact: true })).toBeVisible();
});

test.describe('what goes wrong', () => {
  test('a second window that chooses other books hears whose are connected', async ({ page }) => {
    // Both windows belong to one context and so share one sign-in. This one stops at the choice of
    // organisation until the first has connected, and so comes back second.
    const other = await page.context().newPage();
    await other.goto(`${XERO}/setup`);
    await button(other, 'Connect').click();
    await expect(button(other, 'Fern & Fold Academy')).toBeVisible();
    await openSetup(page, 'Fern & Fold');
    await authorise(other, 'Fern & Fold Academy');
    await expect(pageTitle(other, 'Xero is already connected')).toBeVisible();
    await expect(other.getByText('It’s connected to Fern & Fold’s accounts.')).toBeVisible();
  });

  test('a return counts only where it was started, once, and for the same organisation', async ({
    page,
    world,
  }) => {
    // This window has started no connection, so the page has to refuse the code and state in the
    // address. The empty log shows that it did so before completing anything.
    await page.goto(`${XERO}/setup?code=planted&state=guessed`);
    await expect(page.getByText('This link is no longer valid')).toBeVisible();
    expect(await authentications(world)).toEqual([]);

    await openSetup(page, 'Fern & Fold');
    await pickFirstDay(page);
    // Four times Continue: from the accounts over fees, tax rates and payouts to the summary with
    // Finish.
    for (let step = 0; step < 4; step++) await next(page);
    await button(page, 'Finish').click();
    await button(page, 'Done').click();
    // From here on the page offers Reconnect, which the next step needs.
    await world.control('accounting', { service: 'xero' });
    await button(page, 'Reconnect').click();
    // Other books than those connected before are refused, and the message names the ones
    // expected. Trying again with Fern & Fold is what succeeds.
    await authorise(page, 'Fern & Fold Academy');
    await expect(
      page.getByText('You authorized a different Xero organization. Please reconnect to Fern & Fold.'),
    ).toBeVisible();
    await button(page, 'Try again').click();
    await authorise(page, 'Fern & Fold');
    await expect(page.getByText('Xero is connected again')).toBeVisible();

    // Makes the first attempt fail. The question has to stay open, since the same dialog is used
    // for the second.
    await world.rule({ operation: 'disconnectAccountingIntegration', status: 500 });
    await button(page, 'Disconnect').click();
    const question = page.getByRole('dialog', { name: 'Disconnect Xero?' });
    await question.getByRole('button', { name: 'Disconnect' }).click();
    await expect(page.getByText('Something went wrong with Xero')).toBeVisible();
    // After disconnecting, the new state can't be read for a while.
    await world.rule({ operation: 'integrationProfile', status: 500, times: 1000 });
    // A double click must send the operation once: with the failed attempt before it, the log
    // holds 2 entries, not 3.
    await question.getByRole('button', { name: 'Disconnect' }).dblclick();
    await expect(button(page, 'Retry')).toBeVisible();
    // While the new state is unknown, the page must not go on showing the old one.
    await expect(page.getByText('Active', { exact: true })).toHaveCount(0);
    await world.control('rules', undefined, 'DELETE');
    // The page may have tried again by itself.
    await button(page, 'Retry')
      .click({ timeout: 5000 })
      .catch(() => {});
    // Decides the matter whichever way the page recovered. If Retry went away by itself, the click
    // above fails and is ignored, and this link has to be there all the same.
    await expect(page.getByRole('link', { name: 'Connect', exact: true })).toBeVisible();
    expect(await world.log('disconnectAccountingIntegration')).toHaveLength(2);
  });
});
