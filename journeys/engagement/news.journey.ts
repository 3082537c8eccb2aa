/*
 * Opens the news from the megaphone and follows the number on it, the cards in the drawer and the
 * requests that report a reading. The number and the reading are two things: the number goes while
 * the drawer is open, the reading is sent once it closes. Other tests publish news through
 * `world`, make the loading fail, or hold an announcement back behind the drawer. The last one
 * reaches the same cards by way of the info hub.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { missedByTab, tabTo } from '#journeys/keys.ts';
import { button, qa } from '#journeys/locators.ts';

const megaphone = (page: Page) => page.getByRole('button', { name: /^News/ });
const news = (page: Page) => qa(page, 'news-drawer');
const cards = (page: Page) => qa(page, 'news-row-button');
/**
 * Counts the requests logged so far and doesn't wait. Where one is still to come, the caller has
 * to poll.
 */
const readings = async (world: { log: (part: string) => Promise<unknown[]> }) =>
  (await world.log('/alerts/read')).length;

/**
 * Waits for the two unread news on the megaphone, the number from which the tests go on. The first
 * load gets a longer limit, since the salon may still be in the making.
 */
async function openPage(page: Page, address = '/clients/list') {
  await page.goto(address);
  await expect(megaphone(page)).toHaveAccessibleName(/2/, { timeout: SALON_IS_BUILT });
}

test('news are read once somebody has seen them, and what is published later stands first', async ({
  page,
  world,
}) => {
  await openPage(page);
  await tabTo(megaphone(page), 'Enter');
  await expect(cards(page)).toHaveCount(10);
  expect(await violations(page, '.root-container')).toEqual([]);
  // The drawer starts with ten cards, and reaching the last one brings the other two.
  await cards(page).last().scrollIntoViewIfNeeded();
  await expect(cards(page)).toHaveCount(12);
  await expect(megaphone(page)).not.toHaveAccessibleName(/\d/);
  // Still zero with the number already gone. The one reading comes after Escape.
  expect(await readings(world)).toBe(0);
  await page.keyboard.press('Escape');
  await expect(news(page)).toBeHidden();
  await expect(megaphone(page)).toBeFocused();
  await expect.poll(() => readings(world)).toBe(1);

  await world.control('news', { title: 'Late opening' });
  // Ten minutes and one second on the page's clock, after which the page has to know of the new
  // item without a reload.
  await page.clock.runFor('10:01');
  await expect(megaphone(page)).toHaveAccessibleName(/1/);
  await megaphone(page).click();
  // The `s` flag lets the dot run over line breaks between the parts of the card.
  await expect(cards(page).first()).toContainText(/Unread.*Late opening/s);
  await expect(cards(page).nth(1)).not.toContainText('Unread');
});

test('news lead on: inside the application without the drawer, and the calendar keeps its day', async ({
  page,
  world,
}) => {
  await world.control('news', { title: 'Elsewhere', link: 'https://help.example/a' });
  await world.control('news', { title: 'The calendar', link: '/calendar?x=1' });
  await page.goto('/calendar?date=2026-03-10');
  await megaphone(page).click({ timeout: SALON_IS_BUILT });
  const linkOf = (title: string) => cards(page).filter({ hasText: title }).first().getByRole('link');
  await expect(linkOf('Elsewhere')).toHaveAttribute('href', 'https://help.example/a');
  expect(await missedByTab(news(page))).toEqual([]);
  // On a 204 the browser stays on the page it has. The click is a real one, nothing leaves for the
  // network, and the drawer can still be looked at afterwards.
  await page.route('https://help.example/**', (route) => route.fulfill({ status: 204 }));
  await linkOf('Elsewhere').click();
  await expect(news(page)).toBeVisible();
  await linkOf('The calendar').click();
  await expect(news(page)).toBeHidden();
  // The link itself has just `x=1`. The date comes from the address that was open before.
  await expect(page).toHaveURL(/\/calendar\?x=1&date=2026-03-10/);
  expect((await world.log('/click')).length).toBe(2);
});

test('news that can’t be read stay unread, and can be tried again', async ({ page, world }) => {
  await openPage(page);
  // One failure for each time the drawer is opened, so that Retry is the first request to succeed.
  await world.rule({ address: '/api/alerts', method: 'GET', status: 500, times: 2 });
  await megaphone(page).click();
  await expect(news(page)).toContainText('Oops, something went wrong');
  await button(news(page), /^Close/).click();
  await expect(news(page)).toBeHidden();
  await expect(megaphone(page)).toHaveAccessibleName(/2/);
  await megaphone(page).click();
  await button(news(page), 'Retry').click();
  await expect(cards(page)).toHaveCount(10);
  // The drawer was closed once with nothing but the error in it, and that must not count as having
  // read the news.
  expect(await readings(world)).toBe(0);
});

test('nothing opens by itself over somebody who reads the news', async ({ page, world }) => {
  await world.control('announcements', { pending: ['demo_one'] });
  await openPage(page, '/dev/gallery/shell');
  await megaphone(page).click();
  await expect(cards(page)).toHaveCount(10);
  // The announcement is pending all along, but twenty seconds don't bring it while the drawer is
  // open. Once that is closed, five are enough.
  await page.clock.runFor(20_000);
  await expect(page).toHaveURL(/shell$/);
  await page.keyboard.press('Escape');
  await page.clock.runFor(5000);
  await expect(page).toHaveURL(/shell\/demo-one$/);
});

test('the info hub opens from the person’s menu, and leads to all news', async ({ page }) => {
  await openPage(page);
  await page.getByRole('button', { name: /Priya Nair/ }).click();
  await page.getByRole('menuitem', { name: 'Info hub' }).click();
  const hub = page.getByRole('dialog', { name: 'Info hub' });
  await expect(hub.getByRole('link', { name: 'Gift cards' })).toBeVisible();
  // The hub shows a selection of two, and "Show all" leads to the drawer with its first ten.
  await expect(cards(page)).toHaveCount(2);
  await expect(hub.getByRole('link', { name: 'Get the app' })).toBeVisible();
  expect(await violations(page, '.root-container')).toEqual([]);
  await button(hub, 'Quorvel for professionals').click();
  await expect(page.getByRole('dialog', { name: 'Quorvel for professionals' })).toBeVisible();
  // Escape closes the video on top and leaves the hub open, which the next click needs.
  await page.keyboard.press('Escape');
  await button(hub, 'Show all').click();
  await expect(news(page)).toBeVisible();
  await expect(hub).toBeHidden();
  await expect(cards(page)).toHaveCount(10);
});
