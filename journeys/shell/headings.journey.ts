/*
 * Watches the main headings from inside the page while code is held back, and checks that at each
 * change there is exactly one, with a text. After the first load the test changes addresses within
 * the same document, because another load would empty the list of offences.
 */
import type { Page } from '@playwright/test';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { pageTitle } from '#journeys/locators.ts';

declare global {
  /** The moments at which the page had no heading, an empty one or several. */
  var offHeadings: string[];
}

const FRAME_SCRIPT = /\/assets\/frame-|\/src\/main\.tsx/;

/** The heading of each page until its code has come. */
const PAGES = {
  '/sales/list': 'Sales',
  '/clients/list': 'Clients',
  '/analytics/reports/performance': 'Reports',
  '/calendar': 'Calendar',
  '/catalogue/services': 'Catalog',
  '/team/list': 'Team',
  '/marketing/deals': 'Marketing',
  '/quorvel/online-booking': 'Online booking',
  '/setup/sales/taxes': 'Settings',
  '/messages/clients': 'Quorvel',
  '/user-account/security': 'Quorvel',
  '/analytics/list': 'Reports',
  '/dashboard': 'Quorvel',
};

const heading = (page: Page) => page.getByRole('heading', { level: 1 });

function noteOffHeadings() {
  globalThis.offHeadings = [];
  const note = () => {
    if (!document.querySelector('main')) return;
    const shown = [...document.getElementsByTagName('h1')].filter((element) => element.checkVisibility());
    const names = shown.map(({ textContent }) => textContent);
    // Two visible headings are noted as "/calendar: Calendar and Team", none as "/calendar: ".
    // Before a main element exists, nothing is noted.
    if (names.length !== 1 || !names[0]) offHeadings.push(`${location.pathname}: ${names.join(' and ')}`);
  };
  new MutationObserver(note).observe(document, { childList: true, subtree: true });
}

/** Holds back the code that the page asks for from now on. */
async function holdCode(page: Page, files: string | RegExp) {
  const code = Promise.withResolvers<void>();
  // All matching requests wait for the same promise, so one call lets them all through.
  await page.route(files, (route) => code.promise.then(() => route.continue()));
  return async () => {
    // This has to come first: unrouteAll waits for the running handlers, and they wait for this
    // promise. The other way round, neither would end.
    code.resolve();
    await page.unrouteAll({ behavior: 'wait' });
  };
}

test('a page has one heading from the first moment on', async ({ page }) => {
  test.slow();
  await page.addInitScript(noteOffHeadings);
  const bringFrame = await holdCode(page, FRAME_SCRIPT);
  await page.goto('/not-found');
  await expect(heading(page)).toHaveText('Quorvel', { timeout: SALON_IS_BUILT });
  await bringFrame();
  await expect(pageTitle(page)).toHaveText('This page doesn’t exist');

  for (const [address, area] of Object.entries(PAGES))
    await test.step(address, async () => {
      const bringPage = await holdCode(page, '**/*.js');
      await page.evaluate((to) => {
        // pushState alone raises no event, so the one below tells the router to read the new
        // address.
        history.pushState({ idx: 1 }, '', to);
        dispatchEvent(new PopStateEvent('popstate', { state: history.state }));
      }, address);
      await expect(heading(page)).toHaveText(area);
      await bringPage();
      await expect(pageTitle(page)).toHaveCount(1);
    });
  expect(await page.evaluate(() => offHeadings)).toEqual([]);
});
