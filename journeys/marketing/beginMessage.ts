/*
 * Starts a blast campaign as a text message and stops at its Message field, where the calling
 * journey goes on.
 */
import type { Page } from '@playwright/test';
import { expect } from '#journeys/harness.ts';
import { button, field, heading } from '#journeys/locators.ts';

export async function next(page: Page) {
  // A key press, unlike a click, doesn't wait for the button to be enabled.
  await expect(button(page, 'Continue')).toBeEnabled();
  await button(page, 'Continue').press('Enter');
}

export async function beginMessage(page: Page) {
  await page.goto('/marketing/blast-campaigns');
  await button(page, 'New campaign').press('Enter');
  await page.getByRole('radio', { name: /^Text message/ }).press('Space');
  await next(page);
  await expect(heading(page, 'What do you want to tell your clients?')).toBeVisible();
  await next(page);
  await expect(field(page, 'Message')).toBeVisible();
}
