import type { Page } from '@playwright/test';
import { expect, type World } from '#journeys/harness.ts';

export const dialog = (page: Page) => page.getByRole('dialog').last();
export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
export const field = (page: Page, label: string) => dialog(page).getByLabel(label, { exact: true });
export const rows = (page: Page, list: string) =>
  page.getByRole('list', { name: list }).getByRole('listitem');

export async function save(page: Page) {
  await button(page, 'Save').click();
  // A dialog that fades out has lost its role already, but its texts would still be found.
  await expect(page.locator('[role=dialog]')).toHaveCount(0);
}

export async function chooseAction(page: Page, name: string, action: string) {
  await button(page, `Actions for ${name}`).click();
  await page.getByRole('menuitem', { name: action }).click();
}

/** The requests that change something at addresses that contain this text. */
export const writes = async (world: World, part: string) =>
  (await world.log(part)).filter(({ method }) => ['POST', 'PUT', 'PATCH', 'DELETE'].includes(method));
