// How a person gets from one screen to the next, with a mouse or on a phone.
import type { Locator, Page } from '@playwright/test';
import { signOut } from '#journeys/accounts/signInSteps.ts';
import { bookings, boxOf, HOUR, update } from '#journeys/calendar/grid.ts';
import { fingerOf } from '#journeys/finger.ts';
import { expect as usualExpect } from '#journeys/harness.ts';

/** Among some hundred steps, one is bound to run while the machine hangs for seconds. */
export const expect = usualExpect.configure({ timeout: 30_000 });

export const isPhone = (page: Page) => page.viewportSize()!.width < 768;

export const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true }).first();
export const link = (page: Page, name: string) => page.getByRole('link', { name, exact: true });
/** Excludes the copy that shows while a move isn't saved yet. */
export const box = (page: Page, label: string) =>
  bookings(page).and(page.getByLabel(label)).and(page.locator(':not([id$="-dragging"])'));

const navigation = (page: Page) => page.getByRole('navigation', { name: 'Main navigation' });

export async function openPhoneMenu(page: Page) {
  const menu = navigation(page).getByRole('link', { name: 'Menu' });
  if ((await menu.getAttribute('aria-current')) === null) await menu.click();
}

type Area =
  | 'Add-ons'
  | 'Calendar'
  | 'Catalog'
  | 'Marketing'
  | 'Online booking'
  | 'Reports'
  | 'Sales'
  | 'Team';
/** The others are in a phone's menu. */
const IN_THE_BAR: readonly Area[] = ['Calendar', 'Sales'];

export async function goTo(page: Page, area: Area, subpage?: string) {
  if (isPhone(page) && !IN_THE_BAR.includes(area)) {
    await openPhoneMenu(page);
    await link(page, area).click();
  } else await navigation(page).getByRole('link', { name: area }).click();
  if (!subpage) return;
  const [list, entry] = isPhone(page) ? (['tablist', 'tab'] as const) : (['navigation', 'link'] as const);
  await page
    .getByRole(list, { name: area, exact: true })
    .getByRole(entry, { name: subpage, exact: true })
    .click();
}

/** Any page, by the name under which the search lists it. */
export async function find(page: Page, name: string) {
  if (isPhone(page)) {
    await openPhoneMenu(page);
    await link(page, 'Search').click();
  } else await page.keyboard.press('Control+k');
  const search = page.getByRole('combobox', { name: 'Search' });
  await search.fill(name);
  await page.getByRole('option', { name }).click();
  await expect(search).toHaveCount(0);
}

export async function leave(page: Page, name: string) {
  if (!isPhone(page)) return signOut(page, name);
  await openPhoneMenu(page);
  await page.getByText('Sign out').click();
}

/** "Today" or "In 4 weeks", and the day that the calendar then shows. */
export async function turnTo(page: Page, shortcut: string, day: RegExp) {
  const title = page.getByRole('heading', { level: 1 });
  await title.getByRole('button').click();
  await page.getByRole('dialog', { name: 'Date' }).getByRole('button', { name: shortcut }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(title).toContainText(day);
}

/** With a finger, the box has to be held first, and the move confirmed afterwards. */
export async function drag(page: Page, booking: Locator, hours: number) {
  const corner = await boxOf(booking);
  const [x, y] = [corner.x + 40, corner.y + 8];
  if (!isPhone(page)) {
    await page.mouse.move(x, y);
    await page.mouse.down();
    await page.mouse.move(x, y + hours * HOUR, { steps: 6 });
    return page.mouse.up();
  }
  const finger = await fingerOf(page);
  await finger.down({ x, y });
  await expect(page.locator('[id$="-dragging"]')).toBeVisible();
  for (const part of [0.25, 0.5, 0.75, 1]) await finger.move({ x, y: y + hours * HOUR * part });
  await finger.up();
  const question = page.getByRole('dialog', { name: 'Update appointment?' });
  await expect(question).toBeVisible();
  await update(page);
  await expect(question).toBeHidden();
}
