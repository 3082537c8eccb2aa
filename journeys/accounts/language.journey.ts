/*
 * Checks how the language is chosen before the sign-in, from the account menu and from a
 * suggestion based on the browser's locale. The outcome is read in two places: the lang attribute
 * of the page, and the world's log of save requests. The two are checked apart because a page may
 * switch without a save, or in spite of one that failed.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '#journeys/harness.ts';
import { expectUsable, pressByKeys } from './signInSteps.ts';
import { button } from '#journeys/locators.ts';

const SAVE = 'language-update-requests';
/**
 * The assertion retries, so it can be awaited while the page is still reloading in the new
 * language.
 */
const speaks = (page: Page, locale: string) => expect(page.locator('html')).toHaveAttribute('lang', locale);

test.describe('before the sign-in', () => {
  test.use({ person: null, viewport: { width: 360, height: 700 } });

  test('Czech is chosen by keyboard, and nothing is saved', async ({ page, world, baseURL }) => {
    await page.context().addCookies([{ name: 'cc', value: '0', url: baseURL }]);
    // The page starts in German because of lang=de. After the choice that parameter must be gone,
    // or it would contradict the new language, while x=1 stays.
    await page.goto('/users/sign-in?lang=de&x=1');
    await pressByKeys(page.getByRole('button', { name: /Deutsch/ }));
    await expect(page.getByRole('combobox')).toBeFocused();
    await expectUsable(page);
    // The options are searched by their German names here, and the line break presses Enter.
    await page.keyboard.type('tschech\n');
    await speaks(page, 'cs-CZ');
    await expect(page).toHaveURL('/users/sign-in?x=1');
    await expect(page.getByRole('button', { name: /čeština/i })).toBeVisible();
    expect(await world.log(SAVE)).toEqual([]);
  });
});

test('a save that fails is told, and the page switches where it was', async ({ page, world }) => {
  // The menu item is found by its English name, so this works as long as the page is in English;
  // the choice of German has to come last.
  const choose = async (name: RegExp) => {
    await page.getByRole('banner').getByRole('button', { name: 'Priya Nair' }).click();
    await page.getByRole('menuitem', { name: 'Language' }).click();
    await page.getByRole('option', { name }).click();
  };
  await page.goto('/clients/list');
  await choose(/American English/);
  await expect(page).toHaveURL(/\/clients\/list/);
  // Choosing American English sends no save, which is why the failing rule below can wait for the
  // German choice.
  expect(await world.log(SAVE)).toEqual([]);

  await world.rule({ method: 'POST', address: SAVE, status: 500 });
  await choose(/Deutsch/);
  await expect(page.getByText('Failed to change language')).toBeVisible();
  await speaks(page, 'de-DE');
  await expect(page).toHaveURL(/\/clients\/list/);
});

test('signed in, the language is changed by keyboard', async ({ page, world }) => {
  const me = page.getByRole('banner').getByRole('button', { name: 'Priya Nair' });
  async function openDialog() {
    await pressByKeys(me);
    // Letters typed before the menu has the focus would be lost, so the helper waits for a focused
    // item.
    await expect(page.getByRole('menu').locator(':focus')).toBeVisible();
    await page.keyboard.type('Language');
    await page.keyboard.press('Enter');
    await expect(page.getByRole('dialog').getByRole('combobox')).toBeFocused();
  }
  await page.goto('/clients/list');
  await openDialog();
  await page.keyboard.press('Escape');
  // The focus has to return to the button that opened the menu, so that someone without a mouse
  // can go on from there.
  await expect(me).toBeFocused();
  await openDialog();
  await page.keyboard.type('deutsch\n');
  await speaks(page, 'de-DE');
  // The dialog was opened twice and left once with Escape, so a single POST shows that leaving it
  // saves nothing.
  expect((await world.log(SAVE)).filter(({ method }) => method === 'POST')).toHaveLength(1);
});

test.describe('in a Czech browser', () => {
  test.use({ contextOptions: { locale: 'cs-CZ' }, locale: 'cs-CZ' });

  test('the suggestion is saved and applied, and not made again', async ({ page, world }) => {
    await page.goto('/suggested-language');
    await page.getByRole('radio', { name: /Čeština/ }).check();
    await expectUsable(page);
    await button(page, 'Save').click();
    await speaks(page, 'cs-CZ');
    expect((await world.log(SAVE)).at(-1)!.body).toMatchObject({
      data: { attributes: { languageCode: 'cs', localeCode: 'cs-CZ' } },
    });
    // Once the suggestion is saved, the same address leads on to the calendar.
    await page.goto('/suggested-language');
    await expect(page).toHaveURL(/\/calendar/);
  });
});
