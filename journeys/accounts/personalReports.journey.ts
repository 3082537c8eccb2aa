/*
 * Checks the personal reports: who is offered them, which fees and invoices they list, what can be
 * downloaded, and how a merchant agreement ends. The owner's test shows the empty case, while the
 * others sign in as a self-employed person. Failures are set up with `world.rule` for one request,
 * so the same button is used twice, first for the error message and then for the result.
 */
import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { missedByTab, tabTo } from '#journeys/keys.ts';
import { row } from './accountSteps.ts';
import { button, heading } from '#journeys/locators.ts';

const FEES = '/user-account/reports/fees';
const statements = (page: Page) => page.locator('[data-qa=statement]');

test('the owner is offered no reports and has no agreement', async ({ page, world }) => {
  await page.goto('/user-account');
  await expect(page.getByRole('main').getByRole('link', { name: 'Workspaces' })).toBeVisible();
  await expect(page.getByRole('main').getByRole('link', { name: 'Reports' })).toBeHidden();
  for (const address of ['/user-account/reports', FEES]) {
    await page.goto(address);
    await expect(page.getByText('You have no personal reports')).toBeVisible();
  }
  await page.goto('/user-account/workspaces/5/settings');
  await expect(page.getByText('You haven’t synced any calendars yet.')).toBeVisible();
  await expect(heading(page, 'Merchant agreement')).toBeHidden();
  // Not one of the pages above may even have asked for statements.
  expect(await world.log('monthly-statements')).toEqual([]);
});

test.describe('a merchant’s payments', () => {
  test.use({ person: 'self-employed' });

  test('are those for what they sold, without anything to share or customize', async ({ page }) => {
    await page.goto('/user-account/reports');
    await page.getByRole('link', { name: 'Payments' }).click();
    await page.getByRole('combobox', { name: 'Group by' }).selectOption({ label: 'Month' });
    // Anchored at the start of the row's name and wanting a pound sign after the month, so a row
    // without an amount doesn't pass.
    await expect(page.getByRole('row', { name: /^Mar 2026.*£/ })).toBeVisible({ timeout: SALON_IS_BUILT });
    await expect(button(page, 'Customize')).toBeHidden();
    expect(await violations(page)).toEqual([]);
  });
});

test.describe('a merchant', () => {
  // Starts late on 3 January, with December's invoice still pending. The test later moves to 00:10
  // UTC on the 4th, 100 minutes on, when it no longer is.
  test.use({
    person: 'self-employed',
    at: '2026-01-03T22:30:00Z',
  });

  test("December's invoice is pending until 3 January; a year is chosen, an invoice saved", async ({
    page,
    world,
  }) => {
    await page.goto('/user-account');
    await page.getByRole('main').getByRole('link', { name: 'Reports' }).click();
    await expect(row(page, 'Listing of all your fees')).toBeVisible();
    await expect(page.getByRole('main').getByRole('link', { name: 'Payments' })).toBeVisible();
    await page.getByRole('link', { name: 'Fees' }).click();
    await expect(row(page, 'December 2025')).toContainText(
      /Your next invoice will be available on Jan 3, 2026.*Pending/,
    );
    // Fourteen months, and one credit note.
    await expect(statements(page)).toHaveCount(15);
    expect(await violations(page)).toEqual([]);
    // Wants at least two digits at the end of the address, so a missing or one-digit value fails.
    expect((await world.log('monthly-statements')).at(-1)?.address).toMatch(/__pid=\d{2,}$/);

    // Changes the time the page reads without firing its timers, so the reload is needed to have
    // the row drawn for the new day.
    await page.clock.setSystemTime(new Date('2026-01-04T00:10:00Z'));
    await page.reload();
    // `toHaveText` compares the whole row, so nothing of the pending notice may remain.
    await expect(row(page, 'December 2025')).toHaveText(
      'December 2025No invoice created due to no Quorvel Payments activity',
    );

    await page.getByLabel('Year').selectOption('2024');
    await expect(page).toHaveURL(`${FEES}?fees-year=2024`);
    // The chosen year is kept in the address and must survive a reload.
    await page.reload();
    // The fourteen months ending in December 2025 reach back to November 2024, which leaves two
    // for this year. The array also fixes their order, newest first.
    await expect(statements(page)).toHaveText([/December 2024/, /November 2024/]);

    const download = row(page, 'November 2024').getByRole('button', { name: 'Download' });
    await world.rule({ address: 'quorvel-invoice', status: 500 });
    await download.click();
    await expect(
      page.getByText('We couldn’t generate this invoice at the moment. Try again later.'),
    ).toBeVisible();
    // The wait for the download begins before the click, so that a quick one isn't missed.
    const saving = page.waitForEvent('download');
    await download.click();
    const file = await saving;
    expect(file.suggestedFilename()).toBe('quorvel-invoice-11-2024.pdf');
    // `latin1` turns every byte into one character, so a binary file can be searched as text.
    // `[^]*` also runs across line breaks, which `.` would not.
    expect(await readFile(await file.path(), 'latin1')).toMatch(/^%PDF-[^]*November 2024/);

    // Without `exact`, the text would match any element containing the word, in either case.
    await page.getByText('Statements', { exact: true }).click();
    await expect(page).toHaveURL(`${FEES}/statements?fees-year=2024`);
    await expect(page.getByRole('main').getByRole('heading', { level: 2 })).toHaveText([
      'December 2024',
      'November 2024',
    ]);
    await expect(statements(page).first()).toContainText('Payment fees: £');

    const exportFees = button(page, 'Export fees: December 2024');
    await world.rule({ address: 'exports/report', status: 500 });
    await exportFees.click();
    await expect(
      page.getByText('We couldn’t generate this report at the moment. Try again later.'),
    ).toBeVisible();
    const exporting = page.waitForEvent('download');
    await exportFees.click();
    expect((await exporting).suggestedFilename()).toBe('quorvel_fee_activity_2024_12.xlsx');
    expect(await violations(page)).toEqual([]);
  });

  test.describe('at 360 px', () => {
    test.use({ viewport: { width: 360, height: 740 } });

    test('a failed read says so, and the fees work by keyboard', async ({ page, world }) => {
      // Only the first read fails, so Retry brings up the full list.
      await world.rule({ address: 'monthly-statements', status: 500 });
      await page.goto(FEES);
      await expect(page.getByText('Invoices and fees could not be fetched')).toBeVisible();
      await tabTo(button(page, 'Retry'), 'Enter');
      await expect(statements(page)).toHaveCount(15);
      expect(await missedByTab(page.getByRole('main'))).toEqual([]);
      const saving = page.waitForEvent('download');
      // A credit note is saved from its own row and gets a file name of its own kind.
      await tabTo(row(page, 'Credit note').getByRole('button'), 'Enter');
      expect((await saving).suggestedFilename()).toBe('quorvel-credit-note-9-2025.pdf');
    });

    test('the agreement shows its terms and is terminated; the fees stay', async ({ page, world }) => {
      await page.goto('/user-account/workspaces/5/settings');
      await expect(page.getByText('You pay 50%')).toBeVisible();
      expect(await violations(page)).toEqual([]);
      // Set before the confirmation is opened, but met only by the first Terminate. The
      // confirmation stays open after the error, so the same button can be pressed again.
      await world.rule({ operation: 'TerminateMerchantAgreement', status: 500 });
      await tabTo(button(page, 'Terminate agreement'), 'Enter');
      await tabTo(button(page, 'Terminate'), 'Enter');
      await expect(page.getByText('The agreement couldn’t be terminated. Please try again.')).toBeVisible();
      await tabTo(button(page, 'Terminate'), 'Enter');
      await expect(page.getByText('This agreement isn’t active.')).toBeVisible();
      await expect(button(page, 'Terminate agreement')).toBeHidden();
      // Ending the agreement must not remove past statements: the count is the same 15 as before.
      await page.goto(FEES);
      await expect(statements(page)).toHaveCount(15);
    });
  });
});
