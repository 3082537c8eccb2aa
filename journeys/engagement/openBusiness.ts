import type { Page } from '@playwright/test';
import { expect, type World } from '#journeys/harness.ts';
import { button, heading } from '#journeys/locators.ts';

/** A business that has just got its first location; its owner has answered all that matters. */
export async function openBusiness(page: Page, world: World) {
  await world.seed({ salon: 'new business' });
  await page.goto('/onboarding');
  await page.getByRole('radio', { name: 'It’s just me' }).check();
  await button(page, 'Continue').click();
  await page.getByLabel('Where’s your business located?').fill('5 camden');
  await page.getByRole('option', { name: /Camden High Street/ }).click();
  await expect(page.getByText('NW1 7JE', { exact: true })).toBeVisible();
  await button(page, 'Continue').click();
  await expect(heading(page, 'What software do you use today?')).toBeVisible();
}
