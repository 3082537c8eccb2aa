// Locators that every journey uses, by the exact name.
import type { Locator, Page } from '@playwright/test';

type Place = Page | Locator;

export const button = (place: Place, name: string | RegExp) =>
  place.getByRole('button', { name, exact: true });

export const field = (place: Place, name: string) => place.getByRole('textbox', { name, exact: true });

export const heading = (place: Place, name: string) => place.getByRole('heading', { name, exact: true });

/** The page's own title, not the heading that takes its place while the page is loading. */
export const pageTitle = (page: Page, name?: string) =>
  page.getByRole('heading', { level: 1, name }).and(page.locator(':not([data-title=""])'));

export const qa = (place: Place, id: string) => place.locator(`[data-qa="${id}"]`);

export const boxOf = async (element: Locator) => (await element.boundingBox())!;

export async function centerOf(element: Locator) {
  const { x, y, width, height } = await boxOf(element);
  return { x: x + width / 2, y: y + height / 2 };
}
