/*
 * Holds the fields, steps and readers that the sign-in, sign-up and session tests share. The steps
 * act on the page and mostly leave it to the caller to wait for what follows, since the same
 * sign-in may end in the app, in a second factor or in an error. The readers look into the
 * sandbox's outbox once, without retrying.
 */
import type { Locator, Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, type World } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';
import { tabTo } from '#journeys/keys.ts';

export const emailField = (page: Page) => page.getByRole('textbox', { name: 'Email' });
export const passwordField = (page: Page) => page.getByLabel('Password', { exact: true });
export const codeField = (page: Page) => page.getByLabel('Verification code', { exact: true });

export async function giveEmail(page: Page, name: string) {
  await emailField(page).fill(`${name}@fern-and-fold.example`);
  await emailField(page).press('Enter');
}

/**
 * The password follows from the name: 'amara' signs in with 'amara-demo'.
 */
export async function signInAs(page: Page, name: string) {
  await giveEmail(page, name);
  await passwordField(page).fill(`${name}-demo`);
  await passwordField(page).press('Enter');
}

export async function signOut(page: Page, name: string) {
  await page.getByRole('banner').getByRole('button', { name }).click();
  await page.getByRole('menuitem', { name: 'Sign out' }).click();
}

/**
 * The code is the first six characters of the newest message that holds one; without such a
 * message this throws.
 */
export const latestCode = async (world: World) =>
  (await world.outbox()).findLast(({ kind }) => kind === 'code')!.text.slice(0, 6);

/**
 * The link reaches from http to the next white space in the newest message that has one.
 */
export const latestLink = async (world: World) =>
  /http\S+/.exec((await world.outbox()).findLast(({ kind }) => kind === 'link')!.text)![0];

export const isIn = (page: Page, name: string) =>
  expect(page.getByRole('banner').getByRole('button', { name })).toBeVisible();

export async function openGoogle(page: Page) {
  // The wait and the click start together, because a window that opened before the wait began
  // would be missed.
  const [popup] = await Promise.all([
    page.waitForEvent('popup'),
    button(page, 'Continue with Google').click(),
  ]);
  await expect(popup.getByRole('heading', { name: 'Choose an account' })).toBeVisible();
  return popup;
}

export const pressByKeys = (target: Locator) => tabTo(target, 'Enter');

export async function typeByKeys(target: Locator, text: string) {
  await tabTo(target);
  await target.page().keyboard.type(text);
}

/** Nothing sticks out of the window, and nothing keeps a screen reader out. */
export async function expectUsable(page: Page) {
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(page.viewportSize()!.width);
  expect(await violations(page)).toEqual([]);
}

/** It takes a press, because mail scanners open links as well. */
export async function openMagicLink(page: Page, link: string) {
  await page.goto(link);
  await button(page, 'Continue').click();
}
