/*
 * Shared steps for the account journeys: acting on a list entry through its menu, confirming a
 * person by code, and reading back which commands were sent. The confirmation has a fixed order,
 * as the code field appears only after a channel is chosen.
 */
import type { Page } from '@playwright/test';
import { expect, type World } from '#journeys/harness.ts';
import { codeField, latestCode } from './signInSteps.ts';
import { button } from '#journeys/locators.ts';

/**
 * Matches part of the text, so a short name can find several entries.
 */
export const row = (page: Page, name: string) =>
  page.getByRole('main').getByRole('listitem').filter({ hasText: name });

export async function choose(page: Page, rowName: string, action: string) {
  await button(page, `Actions for ${rowName}`).click();
  await page.getByRole('menuitem', { name: action }).click();
}

export async function askForCode(page: Page, channel = /Email/) {
  await page.getByRole('dialog', { name: 'Confirm it’s you' }).getByRole('button', { name: channel }).click();
  await expect(codeField(page)).toBeVisible();
}

export async function enterCode(page: Page, world: World) {
  await codeField(page).fill(await latestCode(world));
  await codeField(page).press('Enter');
}

/**
 * Without a channel, undefined is passed on and the default of askForCode applies, which is email.
 */
export async function passSecondFactor(page: Page, world: World, channel?: RegExp) {
  await askForCode(page, channel);
  await enterCode(page, world);
}

/** The attributes of every command of that type, oldest first. */
export const sentCommands = async (world: World, type: string) =>
  (await world.log(type))
    .filter(({ method }) => method === 'POST')
    .map(({ body }) => (body as { data: { attributes: Record<string, unknown> } }).data.attributes);
