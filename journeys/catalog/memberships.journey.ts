/*
 * Follows prepaid memberships through their list and editor: making, editing, deleting, searching,
 * filtering and ordering them, and the states of the list while it loads, fails or is empty. The
 * tests start from the seeded memberships or seed the salon anew, and read results from the rows,
 * mostly after a reload or a fresh visit so that saved data is seen. The `world` fixture delays,
 * fails or loses answers, and `openAs` adds a second person for edits that cross.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { missedByTab } from '#journeys/keys.ts';
import { choose, dragByKeys, field, press, row, save, select, titles } from './menuPage.ts';
import { expectNoSideScroll, expectTitles, pickServices } from './prepaidPages.ts';

const LIST = '/catalogue/memberships';
/**
 * The names in the order of the list. The ordering test below relies on the same first four.
 */
const SEEDED = ['Blow-dry club', 'Barber monthly', 'Six facials', 'Gold year'];

/** The editor has buttons of that name, too. */
const confirmEdit = (page: Page) =>
  page
    .getByRole('dialog')
    .filter({ hasText: 'Memberships that have been sold' })
    .last()
    .getByRole('button', { name: 'Edit' })
    .click();

test('a new membership is made once, also after a lost answer, and can be deleted', async ({
  page,
  world,
}) => {
  await page.goto(LIST);
  await expectTitles(page, SEEDED);
  expect(await violations(page, 'main')).toEqual([]);
  expect(await missedByTab(page.getByRole('main'))).toEqual([]);
  await press(page, 'Add');
  // Saved while still empty, to see that the missing services are reported.
  await press(page, 'Save');
  await expect(page.getByText('Select at least one service')).toBeVisible();
  await field(page, 'Membership name').fill('Fresh five');
  await pickServices(page, ['Restyle', 'Blow-dry']);
  await field(page, 'Number of sessions').fill('5');
  await field(page, 'Price').fill('199');
  await select(page, 'Valid for').selectOption('6 months');
  // The usual tax on services here.
  await expect(select(page, 'Tax rate').locator('option:checked')).toHaveText(/^VAT/);
  expect(await violations(page, '[role="dialog"]')).toEqual([]);

  await world.rule({ method: 'POST', address: '/paid-plans', lost: true });
  await press(page, 'Save');
  await expect(page.getByRole('alert')).toContainText('something went wrong');
  await save(page);
  await page.reload();
  // A second "Fresh five" would show here if saving again after the lost answer had made another
  // membership.
  await expectTitles(page, [...SEEDED, 'Fresh five']);
  await expect(row(page, 'Fresh five')).toContainText('5 sessions · 2 services · 6 months£199');

  await choose(page, 'Actions for Fresh five', 'Delete');
  await press(page, 'Delete');
  await expectTitles(page, SEEDED);
});

test('editing a membership that has been sold warns first', async ({ page }) => {
  await page.goto(LIST);
  await row(page, 'Six facials').getByRole('link').click();
  await field(page, 'Number of sessions').fill('9');
  await field(page, 'Price').fill('400');
  await press(page, 'Save');
  await expect(page.getByText('Memberships that have been sold will not be changed.')).toBeVisible();
  // Declining the warning leads back to the form with the typed values still in it.
  await press(page, 'Go back');
  await expect(field(page, 'Number of sessions')).toHaveValue('9');
  await press(page, 'Save');
  await confirmEdit(page);
  await expect(row(page, 'Six facials')).toContainText('9 sessions · 1 service · 6 months£400');

  await page.goto('/sales/paid-plans');
  // The sold membership keeps its terms: 6 sessions at £280, although new ones now have 9 at £400.
  await expect(page.getByRole('row', { name: /Six facials/ })).toContainText(/5 of 6 left.*£280.00/);
});

test('two who edit one membership at once both keep their change', async ({ page, openAs }) => {
  const colleague = await openAs('owner');
  // Both open the membership before either saves, so the second save is made from values that are
  // out of date by then.
  for (const window of [page, colleague]) {
    await window.goto(LIST);
    await row(window, 'Gold year').getByRole('link').click();
    await expect(field(window, 'Membership name')).toHaveValue('Gold year');
  }
  await field(colleague, 'Price').fill('777');
  await field(page, 'Membership name').fill('Golden year');
  // The colleague saves first. The page still holds the old price, and its save may send the new
  // name without undoing the £777.
  for (const window of [colleague, page]) {
    await press(window, 'Save');
    await confirmEdit(window);
    await expect(window.getByText('Membership updated')).toBeVisible();
  }
  await expect(row(page, 'Golden year')).toContainText('£777');
});

test('120 memberships: pages, filters, a slow search and the whole order', async ({ page, world }) => {
  await world.seed({ salon: 'main', counts: { memberships: 120 } });
  // The label alone can match other controls that speak of pages, so the match is narrowed to an
  // input.
  const pageField = page.getByRole('main').getByLabel(/page/i).and(page.locator('input'));
  const first = page.locator('[data-texts] > :first-child').first();
  await page.goto(LIST);
  await pageField.fill('3');
  await pageField.press('Enter');
  // With 25 to a page, the third page starts at 2 × 25 + 1 = 51, and 120 memberships fill 5 pages.
  await expect(first).toHaveText('Six facials no. 51');
  await page.reload();
  await expect(first).toHaveText('Six facials no. 51');
  await expect(pageField).toHaveValue('3');
  await expect(page.getByText('of 5')).toBeVisible();

  await press(page, 'Filters');
  await select(page, 'Payment').selectOption('Recurring');
  await press(page, 'Apply');
  await expect(first).toHaveText('Blow-dry club');
  // Filtering on page 3 has to go back to page 1, where the shorter result starts.
  await expect(pageField).toHaveValue('1');
  await expect(page.getByText('of 3')).toBeVisible();

  await world.rule({ method: 'GET', address: 'search=barber', late: 2500 });
  // Both waits are set up before the text is typed. The second search is typed only once the first
  // request is on its way, so the slow answer comes after the quick one.
  const slow = page.waitForResponse(/search=barber/);
  const asked = page.waitForRequest(/search=barber/);
  await page.getByRole('searchbox').fill('barber');
  await asked;
  await page.getByRole('searchbox').fill('club no. 117');
  await expectTitles(page, ['Blow-dry club no. 117']);
  await (await slow).finished();
  await press(page, 'Change order');
  // Ordering shows the 120 memberships at once, neither one page of them nor just the one that was
  // found.
  await expect(page.getByRole('button', { name: /^Reorder/ })).toHaveCount(120);
  // The list still shows what was searched last, so the late answer for "barber" hasn't replaced
  // it.
  await expect.poll(async () => (await titles(page))[0]).toBe('Blow-dry club no. 117');

  // Two steps down take the first entry to third place, behind "Barber monthly" and "Six facials".
  await dragByKeys(page, 'Blow-dry club', 'ArrowDown', 2);
  await save(page);
  await page.goto(LIST);
  await expect(first).toHaveText('Barber monthly');
  await expect
    .poll(async () => (await titles(page)).slice(0, 4))
    .toEqual(['Barber monthly', 'Six facials', 'Blow-dry club', 'Gold year']);
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 360, height: 740 } });

  test('the list loads, fails, finds nothing and is empty', async ({ page, world }) => {
    // One rule serves two states: the skeleton shows while the answer is held, and the failure
    // once it is released with status 500.
    const release = await world.hold({ method: 'GET', address: '/paid-plans', status: 500 });
    await page.goto(LIST);
    await expect(page.locator('[data-qa="paid-plan-list-skeleton-0"]')).toBeVisible();
    await release();
    await page.getByRole('button', { name: 'Retry' }).press('Enter');
    await expectTitles(page, SEEDED);
    await expectNoSideScroll(page);
    await page.getByRole('searchbox').fill('nothing like it');
    await expect(page.getByText('No results found')).toBeVisible();

    await world.seed({ salon: 'empty' });
    await page.goto(LIST);
    await expect(page.getByText('No memberships added yet')).toBeVisible();
    await page.getByRole('link', { name: 'Click here' }).press('Enter');
    await expect(field(page, 'Membership name')).toBeVisible();
    await expectNoSideScroll(page);
  });
});
