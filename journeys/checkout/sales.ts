// What every journey through a finished sale does.
import type { Page } from '@playwright/test';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, type World } from '#journeys/harness.ts';
import { continueToPayment, lineUpCash, saleTitle } from './counter.ts';
import { button } from '#journeys/locators.ts';

/**
 * An entry is found under either role. The exact name keeps a short one such as "Print" from
 * matching longer entries.
 */
export const option = (page: Page, name: string) =>
  page.getByRole('menuitem', { name, exact: true }).or(page.getByRole('option', { name, exact: true }));
export const refundTitle = (page: Page) => page.getByRole('heading', { name: /^Refund #/ });

export async function openSale(page: Page, world: World, name: string) {
  const { cases } = (await world.control('seed')) as { cases: Record<string, { saleId: string }> };
  // A name that the seed doesn't have ends the test here with a TypeError, before any page is
  // opened.
  const { saleId } = cases[name]!;
  await page.goto(`/calendar/drawer/sale/${saleId}`);
  await expect(button(page, 'Options')).toBeVisible({ timeout: SALON_IS_BUILT });
  return saleId;
}

export async function choose(page: Page, name: string) {
  await button(page, 'Options').click();
  await option(page, name).click();
}

/**
 * Needs a filled cart, and an amount that settles it. It ends with the finished sale open, so an
 * action can be chosen right away.
 */
export async function payInCash(page: Page, amount: string) {
  await continueToPayment(page);
  await lineUpCash(page, amount);
  await button(page, 'Pay now').click();
  await expect(saleTitle(page)).toBeVisible();
}
