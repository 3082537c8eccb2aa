// What the calendar's journeys look at and do.
import type { Locator, Page } from '@playwright/test';
import { expect, type World } from '#journeys/harness.ts';

/** The first page that opens a new salon waits until the salon is built. */
export const SALON_IS_BUILT = 60_000;

export interface Case {
  date: string;
  locationId: string;
  appointmentId: string;
  bookingIds: string[];
  employeeIds: string[];
  resourceIds: string[];
}

/** Finds one of the salon's special cases: its place, date and ids. */
export async function findCase(world: World, name: string) {
  const { cases } = (await world.control('seed')) as { cases: Record<string, Case> };
  return cases[name]!;
}

/** Lets time pass until the day of a visit: before that, it can be paid ahead, but not sold. */
export async function waitForDay(page: Page, world: World, date: string) {
  const at = `${date}T08:00:00Z`;
  await world.control('clock', { at });
  await page.clock.setSystemTime(at);
}

export const bookings = (page: Page) => page.locator('[id^="calendar-event-booking-"]');
export const booking = (page: Page, id: string) => page.locator(`#calendar-event-booking-${id}`);
export const heads = (page: Page) => page.locator('[data-column]');
export const heading = (page: Page) => page.getByRole('heading', { level: 1 });
export const drawer = (page: Page) => page.getByRole('dialog');

export async function boxOf(locator: Locator) {
  const box = (await locator.boundingBox())!;
  return { ...box, right: box.x + box.width };
}

/** After this, everything that has arrived is on the screen. */
export const nextFrame = (page: Page) =>
  page.evaluate(() => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve))));

/** The calendar of a day, with its bookings. */
export async function openDay(page: Page, { date, locationId }: Case, columns = 'e-working') {
  await page.goto(
    `/calendar?view=day&date=${date}&location_id=${locationId}&calendar_selected_resources=${columns}`,
  );
  await expect(bookings(page).first()).toBeVisible({ timeout: SALON_IS_BUILT });
}

/** An hour of the grid in pixels, with slots of 15 minutes. */
export const HOUR = 96;

export const outcome = (page: Page, text: string) =>
  expect(page.getByText(text, { exact: true }).first()).toBeVisible();

/** The drops that have reached the server. */
export const drops = async (world: World) =>
  (await world.log('/bookings/')).filter(({ method }) => method === 'PATCH');

/** Brings a time of day to the middle of the grid. */
export async function scrollToHour(page: Page, hour: number) {
  await page
    .locator('.timeline-view')
    .evaluate((grid, top) => grid.scrollTo({ top: top - grid.clientHeight / 2 }), hour * HOUR);
  await nextFrame(page);
}

/** The position of a time on the screen, in the middle of a column. */
export async function pointAt(page: Page, column: number, hour: number) {
  // The grid ignores presses until a task such as choosing a time has loaded.
  await expect(page.locator('.timeline-view')).not.toHaveCSS('pointer-events', 'none');
  const head = await boxOf(page.locator(`[data-column="${column}"]`));
  const day = await boxOf(page.locator('.timeline-days'));
  return { x: head.x + head.width / 2, y: day.y + hour * HOUR };
}

export const update = (page: Page) => page.getByRole('button', { name: 'Update', exact: true }).click();
export const standsAt = (page: Page, id: string, ...parts: string[]) =>
  Promise.all(parts.map((part) => expect(booking(page, id)).toHaveAccessibleName(new RegExp(part))));

/** Opens the day of a case with one of its bookings in the middle of the screen. */
export async function openCase(page: Page, world: World, name: string, hour: number, index = 0) {
  const found = await findCase(world, name);
  await openDay(page, found);
  await scrollToHour(page, hour);
  return { ...found, id: found.bookingIds[index]! };
}
