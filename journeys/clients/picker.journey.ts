/*
 * Checks the customer picker on its gallery page: search by number or name, choice by keyboard,
 * and the return to a walk-in.
 */
import { expect, test } from '#journeys/harness.ts';

test('a client is found by a part of the number and chosen by keyboard', async ({ page }) => {
  await page.goto('/dev/gallery/customer-picker');
  const field = page.getByRole('combobox', { name: 'Search client or leave empty for walk-in' });
  await field.fill('07700 900 007');
  await expect(page.getByRole('option', { name: 'Ines Duarte' })).toBeVisible();
  await field.press('Enter');
  await expect(page.getByText('Chosen: Ines Duarte')).toBeVisible();

  await field.fill('aisha');
  await expect(page.getByRole('option', { name: 'Aisha Bello' })).toBeVisible();
  // Enter that only confirms a word of an input method chooses nobody.
  await field.dispatchEvent('keydown', { key: 'Enter', isComposing: true });
  await expect(page.getByText('Chosen: Ines Duarte')).toBeVisible();
  // The first option is marked already, as the lone Enter above showed, so one step down passes
  // over Aisha Bello.
  await field.press('ArrowDown');
  await field.press('Enter');
  await expect(page.getByText('Chosen: Aisha Cole')).toBeVisible();

  await page.getByRole('button', { name: 'Clear search' }).click();
  await page.getByRole('option', { name: 'Walk-In' }).click();
  await expect(page.getByText('Chosen: a walk-in')).toBeVisible();
});
