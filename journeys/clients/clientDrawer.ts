/*
 * Helpers for tests that work in a client's drawer: opening it, moving between its tabs, choosing
 * from menus and handing over pictures. openClient comes before showTab, which looks for the tabs
 * of an open drawer. The two picture helpers share one tiny PNG, for a file input and for a drop.
 */
import type { Locator, Page } from '@playwright/test';
import { expect } from '../harness.ts';
import { button, qa } from '#journeys/locators.ts';

/** She has a membership, one of everything prepaid, and 250 points. */
export const HANNAH = '5000001';

export const panel = (page: Page) => qa(page, 'client-panel');
export const content = (page: Page) => qa(page, 'client-tab');

export async function openClient(page: Page, tab = '', id = HANNAH) {
  await page.goto(`/clients/list/drawer/clients/${id}${tab}`);
  await expect(page.locator('[data-qa^=client-] h2').first()).toBeVisible();
}

export async function showTab(page: Page, name: string) {
  await expect(page.getByRole('tablist', { name: 'Client sections' })).toBeVisible();
  const tab = page.getByRole('tab', { name, exact: true });
  // isVisible doesn't wait, which is why the tab list is awaited first. A tab that isn't visible
  // is looked for under More.
  if (await tab.isVisible()) return tab.click();
  await button(content(page), /^More/).click();
  await page.getByRole('menu').getByText(name, { exact: true }).click();
}

export async function choose(page: Page, menu: Locator, action: string) {
  await menu.click();
  await page.getByRole('menuitem', { name: action, exact: true }).click();
}

const PIXEL =
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8DwHwAFBQIAX8jx0gAAAABJRU5ErkJggg==';

export const picture = (name: string) => ({
  name,
  mimeType: 'image/png',
  buffer: Buffer.from(PIXEL, 'base64'),
});

export async function dropPicture(target: Locator, name: string) {
  // The DataTransfer has to be made in the page and is passed on as a handle. Code run there can't
  // see this module's constants, so the picture goes in as an argument.
  const dataTransfer = await target.page().evaluateHandle(
    ([pixel, fileName]) => {
      const data = new DataTransfer();
      const bytes = Uint8Array.from(atob(pixel), (letter) => letter.charCodeAt(0));
      data.items.add(new File([bytes], fileName, { type: 'image/png' }));
      return data;
    },
    [PIXEL, name] as const,
  );
  await target.dispatchEvent('drop', { dataTransfer });
}
