/*
 * Drives the browser through viewing, copying, replacing and mailing a PIN, and compares what the
 * page shows with the PIN that the test world reports. PINs are switched on before each test,
 * since every test here reads or uses one. The tests act through the settings menu with choose,
 * and take the expected value from pinOf or listPins. Faults are set with world.rule right before
 * the action that should meet them, and the same action is then repeated to show that it recovers.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { filledDots, listPins, lock, openShared, pinOf, switchPinsOn, unlock } from './pinSteps.ts';
import { codeField, latestCode, passwordField } from './signInSteps.ts';
import { button } from '#journeys/locators.ts';

/**
 * Workspace 5 is also the default business of switchPinsOn, so this page belongs to the workspace
 * that the beforeEach has prepared.
 */
const SETTINGS = '/user-account/workspaces/5/settings';
const shownPin = (page: Page) => page.locator('[data-qa=pin-area]');

async function choose(page: Page, name: string) {
  await page.locator('[data-qa=pin-switching-actions-button]').click();
  await page.getByRole('menuitem', { name }).click();
}

test.use({ person: 'stylist' });
test.beforeEach(({ world }) => switchPinsOn(world));

test('Amara sees and copies her PIN behind a code', async ({ page, world }) => {
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.goto(SETTINGS);
  await choose(page, 'View PIN code');
  await page.getByRole('button', { name: /email/i }).click();
  // The code is read only once its field is showing, so that the request for it has gone out
  // before latestCode looks.
  await expect(codeField(page)).toBeVisible();
  await codeField(page).fill(await latestCode(world));
  await codeField(page).press('Enter');
  const pin = await pinOf(world, 'Amara');
  await expect(shownPin(page)).toHaveText(pin);
  await button(page, 'Copy').click();
  await expect(page.getByText('PIN code copied')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(pin);
  expect(await violations(page)).toEqual([]);
  await button(page, 'Done').click();
  await expect(shownPin(page)).toBeHidden();
});

test.describe('without one-time codes', () => {
  test.use({ flags: { HESMAR_USE_OTP_FOR_STEP_UP_AUTHENTICATION: false } });

  test('she sees it behind her password', async ({ page, world }) => {
    await page.goto(SETTINGS);
    await choose(page, 'View PIN code');
    // The wrong guess must leave the form usable: fill replaces the old text, and the second try
    // goes through the button instead of Enter, so both ways of submitting are used.
    await passwordField(page).fill('guess');
    await passwordField(page).press('Enter');
    await expect(page.locator('[data-qa=error-message]')).toHaveText('This password is incorrect');
    await passwordField(page).fill('amara-demo');
    await button(page, 'Continue').click();
    await expect(shownPin(page)).toHaveText(await pinOf(world, 'Amara'));
  });

  test("another workspace's card shows that workspace's PIN", async ({ world, openAs }) => {
    await world.seed({ salon: 'big team' });
    // The beforeEach covers business 5 alone, so 13 has to be named here.
    await switchPinsOn(world, {}, '13');
    await world.seed({ salon: 'main' });
    const page = await openAs('owner');
    // Keeps the order of listPins. The test relies on Priya's second entry being the one for
    // workspace 13, and on the order being the same in both calls.
    const own = async () =>
      (await listPins(world)).filter(({ name }) => name === 'Priya Nair').map(({ pin }) => pin);
    const [here, there] = await own();
    await page.goto('/user-account/workspaces/13/settings');
    await choose(page, 'View PIN code');
    await passwordField(page).fill('priya-demo');
    await passwordField(page).press('Enter');
    await expect(shownPin(page)).toHaveText(there!);
    await button(page, 'Done').click();
    await choose(page, 'Get a new PIN code');
    await button(page, 'Get a new PIN code').click();
    await expect(page.getByText('You have a new PIN code')).toBeVisible();
    // Exactly two entries must remain: the first PIN unchanged, the second no longer matching the
    // one shown before. A new PIN in one workspace must not touch the other.
    expect(await own()).toEqual([here, expect.not.stringMatching(there!)]);
  });
});

test('a failed change keeps the old PIN; after a new one it is refused', async ({ page, world }) => {
  world.expectFailure('422 POST /api/pin-switching-session/unlock');
  // Read before any change, because it serves twice: to show that the failed attempt altered
  // nothing, and later as the PIN that the keypad must refuse.
  const old = await pinOf(world, 'Amara');
  await openShared(page, SETTINGS);
  await world.rule({ operation: 'PinSwitchingEmployeeBulkRegeneratePin', status: 500 });
  await choose(page, 'Get a new PIN code');
  await button(page, 'Get a new PIN code').click();
  await expect(page.getByText('Your PIN code couldn’t be changed. Please try again.')).toBeVisible();
  expect(await pinOf(world, 'Amara')).toBe(old);
  await choose(page, 'Get a new PIN code');
  await button(page, 'Get a new PIN code').click();
  await expect(page.getByText('You have a new PIN code')).toBeVisible();

  await lock(page);
  await page.keyboard.type(old);
  await expect(page.getByText('That PIN isn’t right. Only your own PIN works here')).toBeVisible();
  // The keypad has to be empty again, or the digits that unlock types next would be added to the
  // refused ones.
  await expect(filledDots(page)).toHaveCount(0);
  await unlock(page, await pinOf(world, 'Amara'));
});

test("the mail's link shows the PIN, also on a locked device, until it expires", async ({ page, world }) => {
  await openShared(page, SETTINGS);
  await world.rule({ operation: 'PinSwitchingEmployeeBulkSendPinEmail', status: 500 });
  await choose(page, 'Send by email');
  await expect(page.getByText('Send PIN code by email failed')).toBeVisible();
  await choose(page, 'Send by email');
  await expect(page.getByText('The link to view your PIN code has been sent by email')).toBeVisible();
  // Takes the newest mail and cuts out the address, from "http" up to the next white space.
  const link = /http\S+/.exec((await world.outbox()).at(-1)!.text)![0];

  await lock(page);
  await page.goto(link);
  await expect(shownPin(page)).toHaveText(await pinOf(world, 'Amara'));
  // The address is compared as a whole, so a token left behind in the query would fail here.
  await expect(page).toHaveURL('/users/view-pin');
  expect(await violations(page)).toEqual([]);
  // The part after the first "=" is the link's token, and it must not turn up anywhere in the
  // request log.
  expect(JSON.stringify(await world.log())).not.toContain(link.split('=')[1]!);

  // Moves the world's clock on by 25 hours. The same link that worked a moment ago is then
  // refused.
  await world.advance('PT25H');
  await page.goto(link);
  await expect(
    page.getByText(
      'Cannot show your PIN. Please log in using your account, or get a new link and try again.',
    ),
  ).toBeVisible();
});
