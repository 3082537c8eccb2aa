// What every journey through the lists of the sales area does.
import type { Locator, Page } from '@playwright/test';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect } from '#journeys/harness.ts';
import { option } from './sales.ts';
import { button, qa } from '#journeys/locators.ts';

export const rows = (page: Page) => qa(page, 'report-row');
export const row = (page: Page, text: string | RegExp) => rows(page).filter({ hasText: text });

export async function openList(page: Page, name: string) {
  await page.goto(`/sales/${name}`);
  await expect(rows(page).first()).toBeVisible({ timeout: SALON_IS_BUILT });
}

/** Chooses from the menu of a row or a drawer. */
export async function act(holder: Locator, name: string) {
  await holder.getByRole('button', { name: 'Actions' }).click();
  await option(holder.page(), name).click();
}

export async function closeDrawer(page: Page) {
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /^Close/ })
    .first()
    .click();
  await expect(page).not.toHaveURL(/drawer/);
}

/** Submits the refund form with the items that are ticked. */
export async function sendRefund(page: Page) {
  await button(page, /^Refund £/).click();
  await button(page, 'Confirm refund').click();
  await expect(page.getByRole('heading', { name: /^Refund #/ })).toBeVisible();
}

export async function voidOpenSale(page: Page) {
  await button(page, 'Options').click();
  await option(page, 'Void sale').click();
  await button(page, 'Void sale').click();
  await expect(qa(page, 'sale-status').first()).toHaveText('Voided');
}
