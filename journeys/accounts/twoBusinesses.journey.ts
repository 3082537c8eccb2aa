/*
 * Follows one person who has Fern & Fold and Studio Vltava open in separate windows of one browser
 * context. Opening the second business in one window makes the others ask whether to switch, and
 * the journeys answer by staying, by switching or by backing out halfway. The helpers first bring
 * a window to a known state, with an open sale, a half-typed client or another business, and the
 * tests then compare the banners to see which business each window holds.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { add, openNewSale, SHAMPOO, total } from '#journeys/checkout/counter.ts';
import { payInCash } from '#journeys/checkout/sales.ts';
import { expect, test } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';
import { keypad, lock, openShared, pinOf, switchPinsOn, unlock } from './pinSteps.ts';

const bar = (page: Page) => page.getByRole('banner').first();
const word = (page: Page) => page.getByRole('dialog', { name: 'Switch to Studio Vltava here, too?' });

/**
 * Waits for the banner to name the business, so the switch is complete before a caller turns to
 * the other window.
 */
async function switchTo(page: Page, business: string) {
  await page.goto('/user-account/workspaces');
  await page.getByRole('link', { name: `Open ${business}` }).click();
  await expect(bar(page)).toContainText(business);
}

/** Opens the second business in a window of its own. */
async function openVltava(page: Page) {
  // A page of the same context shares cookies with the first one but has its own sessionStorage,
  // as two tabs of one browser do.
  const other = await page.context().newPage();
  await switchTo(other, 'Studio Vltava');
  return other;
}

const firstRow = (page: Page) => page.locator('tbody').getByRole('row').first();
const firstName = (page: Page) => page.getByRole('textbox', { name: 'First name' });

/**
 * Leaves the form open and unsaved, with the searched name carried into the first name field.
 * Callers either save it or use it as work in progress.
 */
async function typeNewClient(page: Page, name: string) {
  await page.goto('/clients/list');
  await page.getByPlaceholder('Name, email or phone').fill(name);
  await button(page, 'Add as a new client').click();
  await expect(firstName(page)).toHaveValue(name);
}

test('a window stays with its business, and what is saved there lands there', async ({ page, world }) => {
  await openNewSale(page, world);
  await add(page, 'Cut and finish', SHAMPOO);
  await expect(total(page)).toContainText('£80.00');

  const other = await openVltava(page);
  await expect(word(page)).toContainText('This one still has Fern & Fold open');
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  await button(page, 'Stay here').click();
  await expect(word(page)).toBeHidden();
  // The same total as before the question shows that staying left the sale alone.
  await expect(total(page)).toContainText('£80.00');
  await payInCash(page, '80');

  await typeNewClient(page, 'Zelda');
  await button(page, 'Save').click();
  await expect(firstRow(page)).toContainText('Zelda');
  // Both windows reload, each after the other has been in use, so a window that merely took the
  // latest business would show the wrong banner here.
  await other.reload();
  await expect(bar(other)).toContainText('Studio Vltava');
  await page.reload();
  await expect(firstRow(page)).toContainText('Zelda');
  await expect(bar(page)).toContainText('Fern & Fold');
  await expect(word(page)).toBeHidden();
});

test('the answer holds, however often the other window comes and goes', async ({ page }) => {
  await page.goto('/clients/list');
  await expect(bar(page)).toContainText('Fern & Fold');
  const other = await openVltava(page);
  await expect(word(page)).toBeVisible();
  // The other window leaves and returns once before the answer and once after it. One click has to
  // settle the question, and the second round must not raise it again.
  await switchTo(other, 'Fern & Fold');
  await switchTo(other, 'Studio Vltava');
  await button(page, 'Stay here').click();
  await expect(word(page)).toBeHidden();
  await switchTo(other, 'Fern & Fold');
  await switchTo(other, 'Studio Vltava');
  await expect(word(page)).toBeHidden();
});

test.describe('with PINs in one of them', () => {
  test('a window that stays keeps its lock and its form, and the PIN opens both windows', async ({
    page,
    world,
  }) => {
    await switchPinsOn(world);
    await openShared(page, '/clients/list');
    await typeNewClient(page, 'Zelda');
    const other = await openVltava(page);
    await button(page, 'Stay here').click();
    const beats = async () => (await world.log('/heartbeat')).length;
    const before = await beats();
    // Moves the page's clock on by 60,000 ms, one minute, without waiting. Due timers fire at most
    // once in such a jump, so the check asks for more beats than before, not for a number.
    await page.clock.fastForward(60_000);
    const lastName = page.getByRole('textbox', { name: 'Last name' });
    await lastName.pressSequentially('Fitz');
    await expect.poll(beats).toBeGreaterThan(before);

    // Locked in one window and unlocked in the other: the keypad must go here too, with the typed
    // name still in place.
    await lock(page);
    await unlock(other, await pinOf(world, 'Priya'));
    await expect(bar(other)).toContainText('Studio Vltava');
    await expect(keypad(page)).toBeHidden();
    await expect(bar(page)).toContainText('Fern & Fold');
    await expect(lastName).toHaveValue('Fitz');
  });
});

test('whoever comes along is asked about an open sale and a half-typed form first', async ({
  page,
  world,
}) => {
  await openNewSale(page, world);
  await add(page, 'Cut and finish', SHAMPOO);
  const form = await page.context().newPage();
  await typeNewClient(form, 'Zelda');
  const lastName = form.getByRole('textbox', { name: 'Last name' });
  await lastName.fill('Fitz');

  await openVltava(page);
  // Agreeing to switch isn't enough while the form has unsaved input. Escape at the second
  // question keeps both the text and the business.
  await button(form, 'Switch').click();
  await form.getByRole('dialog', { name: 'Unsaved changes' }).press('Escape');
  await expect(lastName).toHaveValue('Fitz');
  await expect(bar(form)).toContainText('Fern & Fold');

  await button(page, 'Switch').click();
  await button(page, 'Keep as draft').click();
  await expect(bar(page)).toContainText('Studio Vltava');
});

test.describe('whoever has lost their place', () => {
  test('goes on where the session is', async ({ page, world }) => {
    world.expectFailure('403 GET /api/session');
    await page.goto('/clients/list');
    // The page must have loaded before the next step, because sessionStorage belongs to the origin
    // of the open page.
    await expect(bar(page)).toContainText('Fern & Fold');
    await page.evaluate(() => sessionStorage.setItem('quorvelPartners.ownWorkspace', '11'));
    await page.reload();
    await expect(bar(page)).toContainText('Fern & Fold');
  });
});
