/*
 * Visits the add-ons as a list and then e-invoicing in two countries. London finds, opens and
 * searches for add-ons; Riyadh connects with a password from the tax portal; Madrid starts from a
 * refusal and mends it as a company or as a person. Connecting isn't finished by the last button:
 * the state changes only when the world's clock is moved on. Each country's test therefore seeds
 * its salon first and advances the time after Done.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { pageTitle } from '#journeys/locators.ts';
import { followLoadedCode } from '#journeys/loadedCode.ts';
import { button } from './settingsPage.ts';

const PAGE = '/add-ons/integrations/e-invoicing';
const tab = (page: Page, name: string) => page.getByRole('tab', { name });

test('the owner finds the add-ons, opens one and comes back', async ({ page }) => {
  // Has to start before the first page is opened, or the code loaded with that page would go
  // unseen.
  const readCode = followLoadedCode(page);
  await page.goto('/setup');
  await page.getByRole('link', { name: 'Add-ons' }).first().click();
  await expect(pageTitle(page, 'Add-ons')).toBeVisible();
  // Both texts belong to single add-ons: the first to Bookable resources, the second to
  // e-invoicing. Finding either here would mean that the list already loads the pages behind it.
  expect(await readCode(), 'no add-on’s page yet').not.toMatch(/Your resources|Open the ZATCA portal/);
  expect(await violations(page, 'main')).toEqual([]);
  await page.getByRole('link', { name: 'View Bookable resources' }).click();
  await expect(pageTitle(page, 'Bookable resources')).toBeVisible();
  await expect(page.getByText('Active', { exact: true })).toBeVisible();
  await expect(page.getByRole('list', { name: 'Your resources' })).toBeVisible();
  await button(page, 'Add-ons').click();
  await expect(pageTitle(page, 'Add-ons')).toBeVisible();

  // Search knows them before anybody has opened them.
  await page.goto('/search');
  await page.getByRole('combobox', { name: 'Search' }).fill('google anal');
  await page.getByRole('option', { name: /Google Analytics/ }).click();
  await expect(pageTitle(page, 'Google Analytics')).toBeVisible();

  // E-invoicing isn't available in London, and the other add-ons don't exist.
  for (const slug of ['integrations/e-invoicing', 'integrations/none', 'none']) {
    await page.goto(`/add-ons/${slug}`);
    await expect(page).toHaveURL(/\/add-ons$/);
  }
});

test('Riyadh connects with a one-time password', async ({ page, world }) => {
  await world.seed({ salon: 'Riyadh' });
  // Puts the connection back to not connected, so that the page offers Connect.
  await world.control('e-invoicing', { status: 'DISABLED' });
  // E-invoicing is required by law, so it can't be switched off.
  await page.goto(`${PAGE}/disable`);
  await expect(page).toHaveURL(/\/add-ons$/);
  await page.goto(PAGE);
  await page.getByRole('link', { name: 'Connect', exact: true }).click();

  await expect(pageTitle(page, 'Check your billing details')).toBeVisible();
  await page.getByLabel('District').fill('Al Olaya');
  await page.getByLabel('VAT number').fill('300000000000003');
  await button(page, 'Continue').click();

  await expect(pageTitle(page, 'Get a one-time password')).toBeVisible();
  // Listening starts before the click, as the portal opens in a window of its own and could
  // otherwise be missed.
  const opening = page.waitForEvent('popup');
  await page.getByRole('link', { name: 'Open the ZATCA portal' }).click();
  const portal = await opening;
  const password = await portal.getByRole('status').innerText();
  await portal.close();
  await button(page, 'Continue').click();

  const field = page.getByLabel('One-time password');
  // Any fixed wrong password could happen to be the right one. If the portal gave 123456 this
  // types 654321, and otherwise 123456, so the two always differ.
  await field.fill(password === '123456' ? '654321' : '123456');
  await button(page, 'Connect').click();
  // The message has to be tied to the field as its description, so that a screen reader reads it
  // there, and not merely stand nearby.
  await expect(field).toHaveAccessibleDescription(/This password is incorrect/);
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  await field.fill(password);
  await button(page, 'Connect').click();

  await expect(pageTitle(page, 'Connecting to the tax office')).toBeVisible();
  await button(page, 'Done').click();
  await expect(page.getByText('Pending', { exact: true })).toBeVisible();
  // PT1M is one minute. The page isn't reloaded, so it has to notice by itself that Pending has
  // become Active.
  await world.advance('PT1M');
  await expect(page.getByText('Active', { exact: true })).toBeVisible();
  await tab(page, 'Activity').click();
  await expect(page.getByRole('row', { name: /Connection.*Active/ })).toBeVisible();
  await expect(page).toHaveURL(/e-invoicing\/activity/);
});

test('Madrid is told why it was refused, mends the name and tries again', async ({ page, world }) => {
  await world.seed({ salon: 'Madrid' });
  await page.goto(PAGE);
  const notice = page.getByRole('alert');
  await expect(notice).toContainText('Connection failed');
  // The wording is matched as it is shown, 'Missmatch' included; correcting the spelling here
  // alone would break the test.
  await expect(notice).toContainText('Missmatch between NIF and Company name');
  await button(page, 'Try again').click();

  // Trying again leads back to the details and not straight to Connect, as the name has to be
  // changed first.
  await expect(page.getByRole('progressbar', { name: 'Step 1 of 2' })).toBeVisible();
  await page.getByLabel('Company name').fill('La Tijera S.L.');
  // A company's NIF begins with a letter and here ends in a check digit: 4 is the one that belongs
  // to B1234567.
  await page.getByLabel('NIF').fill('B12345674');
  await button(page, 'Continue').click();
  await button(page, 'Connect').click();
  await button(page, 'Done').click();
  await world.advance('PT1M');
  await expect(page.getByText('Active', { exact: true })).toBeVisible();
  // The refusal has to go once the connection works. The locator is the one from the start, looked
  // up again.
  await expect(notice).toHaveCount(0);
});

test('Madrid’s owner works for herself, and connects with her own name and NIF', async ({ page, world }) => {
  await world.seed({ salon: 'Madrid' });
  await page.goto(PAGE);
  await button(page, 'Try again').click();
  // A person's NIF is eight digits and a letter that follows from them: 12345678 divided by 23
  // leaves 14, which stands for Z. The form recognises a person by it and closes the company name,
  // so none is filled in.
  await page.getByLabel('NIF').fill('12345678Z');
  await expect(page.getByLabel('Company name')).toBeDisabled();
  await button(page, 'Continue').click();
  await button(page, 'Connect').click();
  await button(page, 'Done').click();
  await world.advance('PT1M');
  await expect(page.getByText('Active', { exact: true })).toBeVisible();
});
