// What the inventory's journeys share.
import type { Page } from '@playwright/test';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, SANDBOX } from '#journeys/harness.ts';
import { qa } from '#journeys/locators.ts';

export const SHAMPOO = { id: '5000001', name: 'Colour shampoo, 250 ml', barcode: '2000000000015' };

/**
 * Takes the last match, so a button in a dialog that comes later in the document wins over one
 * with the same name in the page below.
 */
export const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last();
/**
 * The name isn't exact here: a button that shows more text than the location's name is found too.
 */
export const menuItem = (page: Page, name: string) =>
  page.getByRole('dialog').last().getByRole('button', { name });

export async function openProducts(page: Page, rest = '') {
  await page.goto(`/catalogue/products${rest}`);
  await expect(qa(page, 'list-count')).toBeVisible({ timeout: SALON_IS_BUILT });
}

interface Answer {
  data: { id: string; attributes: { quantities: { location: string; quantity: number }[] } };
}

/** What a colleague does at the same time: a request that bypasses the page. */
export async function ask(
  page: Page,
  path: string,
  attributes?: object,
  method = attributes ? 'POST' : 'GET',
) {
  // Requests made through the page's context share its cookies, so they run in the same session as
  // the page.
  const response = await page.request.fetch(`${SANDBOX}/api/inventory/${path}`, {
    method,
    headers: { 'X-Requested-With': 'test', 'Content-Type': 'application/vnd.api+json' },
    data: attributes && JSON.stringify({ data: { attributes } }),
  });
  // The body serves as the failure message, so a refused setup step shows the server's reason.
  expect(response.ok(), await response.text()).toBe(true);
  return ((await response.json()) as Answer).data;
}

/** Stock at the product's first location. */
export const shelfOf = async (page: Page, id = SHAMPOO.id) =>
  (await ask(page, `products/${id}`)).attributes.quantities[0]!;

/**
 * Sets an absolute quantity, not a difference. The location is read first because the change has
 * to name it, and is returned for callers that need its id.
 */
export async function setShelf(page: Page, quantity: number, id = SHAMPOO.id) {
  const { location } = await shelfOf(page, id);
  await ask(page, `products/${id}`, { quantities: [{ location, quantity }] }, 'PATCH');
  return location;
}

/**
 * The keys go to whatever has the focus, as no field is chosen here.
 */
export async function scan(page: Page, barcode: string) {
  await page.keyboard.type(barcode);
  await page.keyboard.press('Enter');
}

const PIXEL = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);
export const png = (name: string) => ({ name, mimeType: 'image/png', buffer: PIXEL });

export async function act(page: Page, action: string, location?: string) {
  await button(page, 'Actions').click();
  await page.getByRole('menuitem', { name: action }).click();
  if (location) await menuItem(page, location).click();
}
