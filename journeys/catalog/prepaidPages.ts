/*
 * Checks the listed titles and the width of the page, and ticks services in a picker, for journeys
 * about packages.
 */
import type { Page } from '@playwright/test';
import { expect } from '#journeys/harness.ts';
import { press } from './menuPage.ts';

export const expectTitles = (page: Page, names: string[]) =>
  expect(page.locator('[data-texts] > :first-child')).toHaveText(names);

/**
 * Looks once and doesn't retry, so the page has to have settled before. One pixel of difference is
 * tolerated, as `scrollWidth` is a rounded number.
 */
export const expectNoSideScroll = async (page: Page) =>
  expect(
    await page.evaluate(() =>
      [...document.querySelectorAll('html, main, main [data-qa="record-row"], [role="dialog"]')].every(
        (box) =>
          box.scrollWidth <= box.clientWidth + 1 && box.getBoundingClientRect().right <= innerWidth + 1,
      ),
    ),
  ).toBe(true);

/** Ticks these services in the picker behind the field "Included services". */
export async function pickServices(page: Page, names: string[]) {
  await page
    .getByText('Included services', { exact: true })
    .last()
    .locator('xpath=following::button[1]')
    .click();
  for (const name of names) await page.getByRole('checkbox', { name, exact: true }).check();
  await press(page, 'Apply');
}
