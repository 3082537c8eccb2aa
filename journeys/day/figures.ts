// Where the owner reads the same figure twice.
import type { Page } from '@playwright/test';
import { find, goTo, isPhone } from './gettingAround.ts';
import { button, qa } from '#journeys/locators.ts';

/** Changes the days of a list or report that opens with the month to date. */
export async function showDays(page: Page, days: 'Today' | 'Yesterday' | 'Week to date') {
  // Lists and reports keep the period that was chosen last.
  await button(page, /^(Today|Yesterday|(Week|Month) to date|.* - .* 2026)$/).click();
  await page.getByRole('combobox', { name: 'Date range' }).selectOption({ label: days });
  await button(page, 'Apply').click();
}

export const listTotal = (page: Page) => qa(page, 'totals-row');

/** By the name that the list of reports gives it. */
export async function openReport(page: Page, name: string) {
  await goTo(page, 'Reports');
  await qa(page, 'reports-home')
    .getByRole('listitem')
    .getByRole('link', { name: new RegExp(`^${name}`) })
    .click();
}

export const openSalesSummary = (page: Page) => openReport(page, 'Sales summary');

/** Of the report's only part, or of the one with this title. */
export function reportTotal(page: Page, part?: string) {
  const table = page.getByRole('table', { name: part, exact: true });
  const cells = table.getByRole('row', { name: /^Total/ }).getByRole('cell');
  // On a phone, the total is next to the names.
  return isPhone(page) ? cells.nth(1) : cells.last();
}

export const widget = (page: Page, name: string) => page.getByRole('region', { name, exact: true });

export async function openWallet(page: Page) {
  await find(page, 'Card payments');
  await page.getByRole('link', { name: 'Wallet', exact: true }).click();
}
export const walletEntries = (page: Page, kind: string) => qa(page, 'wallet-entry').filter({ hasText: kind });

export const timesheet = (page: Page, name: string, day: string) =>
  page
    .getByRole('table', { name: 'Timesheets' })
    .getByRole('row')
    .filter({ hasText: name })
    .filter({ hasText: day });

/** What somebody is paid for on a day, in the pay of the running period. */
export async function openPay(page: Page, name: string) {
  await goTo(page, 'Team', 'Pay runs');
  await page.getByRole('row').filter({ hasText: name }).click();
}
export const paidHours = (page: Page, name: string, day: string) =>
  page.getByRole('dialog', { name }).getByRole('listitem').filter({ hasText: day });
