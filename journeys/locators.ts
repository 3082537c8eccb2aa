// Locators that every journey uses, by the exact name.
import type { Locator, Page } from '@playwright/test';

type Place = Page | Locator;

export const button = (place: Place, name: string | RegExp) =>
  place.getByRole('button', { name, exact: true });

export const field = (place: Place, name: string) => place.getByRole('textbox', { name, exact: true });

/** Without the heading that takes the place of the page's own while that is loading. */
export const headings = (place: Place, options?: Parameters<Page['getByRole']>[1]) =>
  place.getByRole('heading', options).and(place.locator(':not([data-title=""])'));

export const heading = (place: Place, name: string) => headings(place, { name, exact: true });
export const pageTitle = (page: Page, name?: string) => headings(page, { level: 1, name });

export const qa = (place: Place, id: string) => place.locator(`[data-qa="${id}"]`);

export const boxOf = async (element: Locator) => (await element.boundingBox())!;

export async function centerOf(element: Locator) {
  const { x, y, width, height } = await boxOf(element);
  return { x: x + width / 2, y: y + height / 2 };
}

/** One of the locations that a dialog offers, each with its address. */
export const offeredLocation = (page: Page, name: string) =>
  page
    .getByRole('dialog')
    .last()
    .getByRole('button', { name: new RegExp(`^${name}`) });

/** Chooses a person or a location from the list that opens below a field. A dialog's field wins over the page's. */
export async function pickEntry(place: Place, label: string | RegExp, name: string) {
  await place.getByRole('combobox', { name: label, exact: true }).last().click();
  const page = 'page' in place ? place.page() : place;
  await page.getByRole('option', { name }).first().click();
}
