/*
 * Locators and steps that the journeys through roster and calendar share. The locators are looked
 * up anew at each use, and the two open functions load a page by its address and wait for its
 * first row or column, so that a caller can act at once.
 */
import type { Locator, Page } from '@playwright/test';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect } from '#journeys/harness.ts';

export const rowOf = (page: Page, name: string) =>
  page.getByRole('row').filter({ has: page.getByRole('rowheader', { name }) });

/** Monday is 0. */
export const cellOf = (page: Page, name: string, day: number) => rowOf(page, name).locator('td').nth(day);

/** The working hours that these headings show, as minutes. */
export async function minutesIn(headings: Locator) {
  // Reads once without waiting, so the headings must already be up to date. '35 hr 30 min' gives
  // 35 * 60 + 30 = 2130, and no headings give 0.
  const texts = await headings.allInnerTexts();
  const parts = texts.flatMap((text) => [...text.matchAll(/(\d+)\s(hr|min)\b/g)]);
  return parts.reduce((sum, [, count, unit]) => sum + Number(count) * (unit === 'hr' ? 60 : 1), 0);
}

export const choose = (page: Page, name: string) => page.getByRole('menuitem', { name, exact: true }).click();

export const headOf = (page: Page, name: string) => page.locator('[data-column]').filter({ hasText: name });

export const blocked = (page: Page, title: string) =>
  page.locator('[id^="calendar-event-blocked-time"]').filter({ hasText: title });

export async function openRoster(page: Page, date = '2026-03-19') {
  await page.goto(`/team/scheduled-shifts?date=${date}`);
  await expect(page.getByRole('rowheader').first()).toBeVisible({ timeout: SALON_IS_BUILT });
}

export async function openCalendar(page: Page, date: string, columns = 'e-all') {
  await page.goto(
    `/calendar?view=day&date=${date}&location_id=5000001&calendar_selected_resources=${columns}`,
  );
  await expect(page.locator('[data-column]').first()).toBeVisible({ timeout: SALON_IS_BUILT });
}

/**
 * The day is a pattern that may match anywhere in a button's name, so it has to be complete:
 * 'April 2' would also fit April 21.
 */
export async function pickDay(page: Page, label: string, day: string) {
  await page.getByRole('combobox', { name: label, exact: true }).click();
  await page
    .getByRole('dialog', { name: 'Choose a day' })
    .getByRole('button', { name: new RegExp(day) })
    .click();
}
