// What the journeys that act on an open appointment look at and do.
import type { Page } from '@playwright/test';
import { findCase, SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, type World } from '#journeys/harness.ts';
import { drawer } from './booking.ts';

export const dialog = (page: Page, name: string | RegExp) => page.getByRole('dialog', { name });
export const toast = (page: Page, text: string) => page.getByText(text, { exact: true }).first();
export const status = (page: Page) => drawer(page).getByRole('button', { name: /^Status:/ });

export async function openCase(page: Page, world: World, name: string, index = 0) {
  const found = await findCase(world, name);
  await page.goto(`/appointments/${found.bookingIds[index]}`);
  await expect(drawer(page).getByRole('heading', { name: 'Services' })).toBeVisible({
    timeout: SALON_IS_BUILT,
  });
  return found;
}

export async function chooseStatus(page: Page, name: string) {
  await status(page).click();
  await page.getByRole('menuitemradio', { name, exact: true }).click();
}

export async function chooseOption(page: Page, name: string, menu = 'Options') {
  await drawer(page).getByRole('button', { name: menu, exact: true }).click();
  await page.getByRole('menuitem', { name, exact: true }).click();
}
