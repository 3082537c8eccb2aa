// What every journey at the counter does.
import type { Locator, Page } from '@playwright/test';
import { findCase, SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, type World } from '#journeys/harness.ts';
import { button, pickEntry } from '#journeys/locators.ts';

export const SHAMPOO = 'Colour shampoo, 250 ml';

export const checkout = (page: Page) => page.getByRole('dialog', { name: 'Checkout' });
export const cart = (page: Page) => page.getByRole('region', { name: 'Cart' });
/**
 * Returns the whole tile, found by the button inside it, not the button alone: stockOfShampoo
 * reads the stock from the tile's text.
 */
export const tile = (page: Page, name: string) =>
  page.locator('[data-qa="item-tile"]').filter({ has: button(page, name) });
export const searchField = (page: Page) => page.getByRole('searchbox', { name: /^Search services/ });
export const total = (page: Page) => page.locator('[data-qa="cart-total"]');
export const toPay = (page: Page) => page.locator('[data-qa="to-pay"]');
/**
 * Anchored at both ends and ending in digits: "Sale 12" or "Sale #12" matches, while the heading
 * "Draft sale" doesn't. That makes it the sign that a sale has gone through.
 */
export const saleTitle = (page: Page) => page.getByRole('heading', { name: /^Sale \S*\d+$/ });

/**
 * Opens a sale without a client. The wait for one known tile gets the long timeout, so that later
 * steps can search at normal speed.
 */
export async function openNewSale(page: Page, world: World) {
  const { locationId } = await findCase(world, 'a deposit');
  await page.goto(`/calendar/drawer/new-sale?location_id=${locationId}`);
  await expect(tile(page, 'Fringe trim')).toBeVisible({ timeout: SALON_IS_BUILT });
}

/**
 * Each item must show its Remove button in the cart before the next search replaces the text in
 * the one search field.
 */
export async function add(page: Page, ...names: string[]) {
  for (const name of names) {
    await searchField(page).fill(name);
    await button(page, name).click();
    await expect(cart(page).getByRole('button', { name: `Remove ${name}` })).toBeVisible();
  }
}

/** A service that the seller doesn't do: the desk is asked who did. */
export async function addWorkOf(page: Page, who: string, name: string) {
  await searchField(page).fill(name);
  await button(page, name).click();
  // The dialog is named after the service itself. It has to be answered before the item reaches
  // the cart, which is why add isn't enough here.
  const question = page.getByRole('dialog', { name });
  await pickEntry(question, 'Who did it?', who);
  await button(question, 'Add to cart').click();
  await expect(cart(page).getByRole('button', { name: `Remove ${name}` })).toBeVisible();
}

/** The one field of a payment: what is charged, or the cash that was received. */
export const amountField = (page: Page | Locator) =>
  page.getByRole('textbox', { name: /^(Amount|Cash received)/ });

/**
 * Submits with Enter and checks nothing, because callers also use it for amounts that must be
 * refused.
 */
export async function enterAmount(page: Page, amount: string) {
  const field = amountField(page);
  await field.fill(amount);
  await field.press('Enter');
}

/**
 * Needs the payment methods on screen, so continueToPayment comes first. The dialog closing shows
 * that the amount was accepted.
 */
export async function lineUpCash(page: Page, amount: string) {
  await button(page, 'Cash').click();
  await enterAmount(page, amount);
  await expect(page.getByRole('dialog', { name: 'Add cash payment' })).toBeHidden();
}

/**
 * Leaves the search filled with the shampoo. A tile without "in stock" in its text makes this
 * throw, not return zero.
 */
export async function stockOfShampoo(page: Page) {
  await searchField(page).fill(SHAMPOO);
  return Number(/(\d+) in stock/.exec(await tile(page, SHAMPOO).innerText())![1]);
}

/** Goes from the cart to the payment, skipping the tips where the salon asks for them. */
export async function continueToPayment(page: Page) {
  const next = page.getByRole('button', { name: /^Continue to (tips|payment)$/ }).last();
  await expect(next).toBeEnabled();
  // The label is read once, without retrying, hence the wait for an enabled button above.
  if ((await next.innerText()).includes('tips')) await next.click();
  await button(page, 'Continue to payment').last().click();
}

/**
 * The location is taken from the deposit case whichever client is asked for; caseName decides only
 * the client.
 */
export async function openSaleFor(page: Page, world: World, caseName: string) {
  const { cases } = (await world.control('seed')) as { cases: Record<string, Record<string, string>> };
  const query = `location_id=${cases['a deposit']!.locationId}&checkout-client-id=${cases[caseName]!.clientId}`;
  await page.goto(`/calendar/drawer/new-sale?${query}`);
  await expect(tile(page, 'Fringe trim')).toBeVisible({ timeout: SALON_IS_BUILT });
}

export const cartRow = (page: Page, name: string) =>
  page.locator('[data-qa="cart-row"]').filter({ hasText: name });

export async function payNow(page: Page) {
  // Until everything is covered, the same button asks how the client pays.
  await expect(button(page, /^Save as (unpaid|part-paid)$/)).toHaveCount(0);
  await button(page, /^(Pay now|Complete sale)$/)
    .last()
    .click();
  await expect(saleTitle(page)).toBeVisible();
}
