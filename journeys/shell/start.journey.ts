/*
 * Opens the calendar with some of its scripts blocked or a browser feature denied, and checks
 * which message a person gets instead of a blank page.
 */
import { expect, test } from '#journeys/harness.ts';

const ENTRY_SCRIPT = /\/assets\/index-|\/src\/entry\.ts/;
const MAIN_SCRIPT = /\/assets\/start-|\/src\/start\.tsx/;

test('a page whose scripts stay away says so, and can be loaded again', async ({ page }) => {
  let asked = 0;
  await page.route(ENTRY_SCRIPT, (route) => {
    asked++;
    return route.abort('internetdisconnected');
  });
  await page.goto('/calendar');
  await expect(page.getByRole('heading', { name: 'Quorvel couldn’t start.' })).toBeVisible();
  // The count is exact, so giving up after five requests or trying a seventh time both fail here.
  expect(asked).toBe(6);

  await page.unroute(ENTRY_SCRIPT);
  await page.getByRole('button', { name: 'Reload' }).click();
  await expect(page.getByRole('banner')).toBeVisible();
});

test('a browser that is too old is told so, not to look for its connection', async ({ page }) => {
  // This has to come before goto, since init scripts run ahead of the page's own scripts.
  await page.addInitScript(() => (CSS.supports = () => false));
  // An old browser can't read the main code.
  await page.route(MAIN_SCRIPT, (route) => route.abort('internetdisconnected'));
  await page.goto('/calendar');
  await expect(page.getByRole('heading', { name: 'This browser is too old for Quorvel' })).toBeVisible();
  // The entry script did run, so the message comes from a page that started and not from a failed
  // load.
  await expect.poll(() => page.evaluate(() => globalThis.__QUORVEL_INDEX_SCRIPT_EXECUTED)).toBe(true);
  await expect(page.getByText('connection')).toHaveCount(0);
});
