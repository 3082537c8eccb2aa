import type { Page } from '@playwright/test';
import type { World } from '#journeys/harness.ts';

export const emailField = (page: Page) => page.getByRole('textbox', { name: 'Email' });
export const passwordField = (page: Page) => page.getByLabel('Password', { exact: true });
export const codeField = (page: Page) => page.getByLabel('Verification code', { exact: true });
export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

export async function giveEmail(page: Page, name: string) {
  await emailField(page).fill(`${name}@fern-and-fold.example`);
  await emailField(page).press('Enter');
}

export async function signInAs(page: Page, name: string) {
  await giveEmail(page, name);
  await passwordField(page).fill(`${name}-demo`);
  await passwordField(page).press('Enter');
}

export async function signOut(page: Page, name: string) {
  await page.getByRole('banner').getByRole('button', { name }).click();
  await page.getByRole('menuitem', { name: 'Sign out' }).click();
}

export const latestCode = async (world: World) => (await world.outbox()).at(-1)!.text.slice(0, 6);
