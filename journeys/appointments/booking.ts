// What the journeys through the booking drawer look at and do.
import type { Page } from '@playwright/test';
import { findCase, heads, pointAt, SALON_IS_BUILT, scrollToHour } from '#journeys/calendar/grid.ts';
import { expect, type World } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';

/** A Thursday four weeks ahead, on which nobody is booked yet. */
export const FREE_DAY = '2026-04-16';
/** When the visits on it that begin at 7 PM have begun. */
export const FREE_DAY_EVENING = '2026-04-16T18:30:00Z';
export const CREATE = 'appointments_createAppointment';
export const UPDATE = 'appointments_updateAppointment';
export const FREE_TIMES = 'availableTimeSlots';

export const drawer = (page: Page) => page.locator('[role="dialog"].root-container');
export const items = (page: Page) => page.locator('[data-qa="booking-item"]');
export const offers = (page: Page) => page.locator('[data-qa="service-item"]');
export const times = (page: Page) => page.locator('[data-qa="time-slot"]');
export const select = (page: Page, name: string | RegExp) => drawer(page).getByLabel(name).last();
export const press = (page: Page, name: string | RegExp) => button(page, name).last().click();

export async function openFreeDay(page: Page, world: World, date = FREE_DAY) {
  const { locationId } = await findCase(world, 'over midnight');
  await page.goto(
    `/calendar?view=day&date=${date}&location_id=${locationId}&calendar_selected_resources=e-all`,
  );
  await expect(heads(page).first()).toBeVisible({ timeout: SALON_IS_BUILT });
}

export async function pressSlot(page: Page, member: string, hour: number) {
  const column = await heads(page).filter({ hasText: member }).getAttribute('data-column');
  await scrollToHour(page, hour);
  const { x, y } = await pointAt(page, Number(column), hour);
  const isPicking = await page.locator('.timeline-view.--picking').isVisible();
  await page.mouse.click(x, y + 4);
  // A menu comes first, because time can be blocked, too. It doesn't on a phone, or while a task asks for a time.
  if (!isPicking && page.viewportSize()!.width > 767)
    await page.getByText('Add appointment', { exact: true }).click();
}

export async function pickClient(page: Page, name = 'Hannah Weiss') {
  await page.getByRole('combobox', { name: 'Search client or leave empty for walk-in' }).fill(name);
  await page.getByRole('option', { name }).first().click();
}

export async function pickService(page: Page, name: string) {
  await page.getByLabel('Search by service name').fill(name);
  await offers(page).getByRole('button', { name, exact: true }).click();
}

export async function choose(page: Page, field: string | RegExp, option: string | RegExp) {
  await select(page, field).click();
  await page.getByRole('option', { name: option }).click();
}

export async function save(page: Page) {
  await press(page, 'Save');
  await expect(drawer(page)).toBeHidden();
}
