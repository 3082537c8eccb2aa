/*
 * Checks the parts of the gallery that give a page its structure, such as tabs, carousels,
 * wizards, banners and drawers, in a real browser. Most tests open one state of one part through
 * `open`, act on it by mouse or keyboard and compare boxes, computed styles or the page's own
 * output. Geometry that may still be in motion is polled, and values read just once come after a
 * check that waits. The last loop scans each listed part for accessibility violations.
 */
import type { Locator, Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { boxOf, button } from '#journeys/locators.ts';

/**
 * `more` is added to the address as it is, so it has to begin with `&`.
 */
const open = (page: Page, part: string, state: string, more = '') =>
  page.goto(`/dev/gallery/${part}?bare=1&state=${state}${more}`);
/**
 * Zero at the start of the row; in a right-to-left row the value goes below zero as it scrolls on.
 */
const scrolledBy = (element: Locator) => element.evaluate(({ scrollLeft }) => scrollLeft);

test('the tab that does not fit is selected through "More"', async ({ page }) => {
  await open(page, 'tab-rail', 'More');
  await expect(page.getByRole('tab')).toHaveText(['Day', 'Week', 'Month']);
  // From the first tab ArrowLeft wraps round to the last one in the rail, Month, and selects it at
  // once.
  await page.getByRole('tab', { name: 'Day' }).press('ArrowLeft');
  await expect(page.getByRole('tabpanel')).toHaveText('Sales of the month');
  await page.keyboard.press('Tab');
  await expect(button(page, 'More')).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(page.getByRole('menuitemradio', { name: 'Year' })).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(page.getByRole('tabpanel')).toHaveText('Sales of the year');
  await expect(button(page, 'More')).toBeFocused();
  // After Year was chosen in the menu, the way back into the rail leads to its first tab and not
  // to Month, which was selected before.
  await page.keyboard.press('Shift+Tab');
  await expect(page.getByRole('tab', { name: 'Day' })).toBeFocused();
});

for (const dir of ['ltr', 'rtl']) {
  test(`a long rail scrolls by its chevrons and to the selected tab, ${dir}`, async ({ page }) => {
    await open(page, 'tab-rail', 'Chevrons', `&dir=${dir}`);
    const rail = page.locator('.s-tab__rail');
    await expect(button(page, 'Previous tabs')).toBeDisabled();
    await button(page, 'Next tabs').click();
    // One click scrolls by half the rail: a rail 600 px wide ends at 300, or at -300 from right to
    // left.
    const half = ((await boxOf(rail)).width / 2) * (dir === 'rtl' ? -1 : 1);
    // Browsers scroll to whole pixels, and round differently.
    await expect.poll(async () => Math.abs((await scrolledBy(rail)) - half)).toBeLessThanOrEqual(1);

    await page.getByRole('tab', { name: 'Overview' }).press('End');
    const last = page.getByRole('tab', { name: 'Reviews', selected: true });
    // A little less than the whole tab is enough, as fractions of a pixel may be cut off at the
    // rail's edge.
    await expect(last).toBeInViewport({ ratio: 0.95 });
    await expect(button(page, 'Next tabs')).toBeDisabled();
    const indicator = page.locator('.s-tab__selection-indicator');
    // The indicator may still be sliding to the tab, so the distance of their left edges is read
    // again until it is below one pixel.
    await expect
      .poll(async () => Math.abs((await boxOf(indicator)).x - (await boxOf(last)).x))
      .toBeLessThan(1);
    await page.keyboard.press('Enter');
    await page.getByRole('tab', { name: 'Loyalty' }).click();
    // Reviews is listed once, although the tab was both reached with End and pressed with Enter.
    await expect(page.getByRole('status').filter({ hasText: 'Reviews' })).toHaveText('Reviews, Loyalty');
  });

  test(`a carousel's buttons hide at its ends, ${dir}`, async ({ page }) => {
    await open(page, 'carousel', 'Cards', `&dir=${dir}`);
    await expect(button(page, 'Scroll forward')).toBeVisible();
    await expect(button(page, 'Scroll back')).toBeHidden();
    await button(page, 'Scroll forward').click();
    await expect(button(page, 'Scroll forward')).toBeHidden();
    await expect(button(page, 'Scroll back')).toBeVisible();

    await open(page, 'carousel', 'Only what is in view', `&dir=${dir}`);
    // Without `exact` the text would also match Design 50 or Design 500.
    await expect(page.getByText('Design 5', { exact: true })).toBeVisible();
    // The browser stops at the end of the row, so any distance beyond its length will do. From
    // right to left the end lies at negative values.
    await page
      .getByLabel('All designs')
      .evaluate((row, left) => row.scrollTo({ left }), dir === 'rtl' ? -1e6 : 1e6);
    await expect(page.getByText('Design 500')).toBeInViewport();
    // The row runs to Design 500, yet fewer than 20 may be in the document. The count is read
    // once, so it has to follow the wait for the last design.
    expect(await page.getByText('Design').count()).toBeLessThan(20);
  });
}

test('wizards and sidebars have their widths', async ({ page }) => {
  await page.setViewportSize({ width: 1440, height: 900 });
  for (const [state, width] of [
    ['Wide', 1184],
    ['Medium', 960],
    ['Narrow', 600],
  ] as const) {
    await open(page, 'wizard', state);
    await expect(page.locator('.mal-wiz__container')).toHaveCSS('width', `${width}px`);
  }
  await page.goto('/dev/gallery/layout?bare=1&dir=rtl');
  const sidebars = page.locator('.s-layV2__sidebar');
  for (const [index, width] of [296, 360, 444].entries())
    await expect(sidebars.nth(index)).toHaveCSS('width', `${width}px`);
  // Computed styles name physical sides. On this right-to-left page left is where a line ends and
  // right is where it starts.
  await expect(sidebars.first()).toHaveCSS('border-left-width', '1px');
  await expect(sidebars.nth(1)).toHaveCSS('border-right-width', '1px');
});

test("a wizard's header shrinks without moving the page", async ({ page }) => {
  await open(page, 'wizard', 'Narrow');
  const wizard = page.locator('.mal-wiz__wrapper');
  const measure = () => wizard.evaluate(({ scrollTop, scrollHeight }) => ({ scrollTop, scrollHeight }));
  // Both values have to be taken before the scroll, while the header still has its full height.
  const [{ height }, { scrollHeight }] = [await boxOf(button(page, 'Continue')), await measure()];
  await wizard.evaluate((element) => element.scrollTo(0, 4));
  await expect.poll(async () => (await boxOf(button(page, 'Continue'))).height).toBeLessThan(height);
  // This waits until the margin has arrived at 16px, so that the measurement below isn't taken
  // while it is still changing.
  await expect(page.locator('.mal-wiz__header > *')).toHaveCSS('margin-bottom', '16px');
  // If the height the header loses weren't made up for, `scrollHeight` would drop and the scroll
  // position could jump. After a scroll of only 4 px both must be unchanged.
  expect(await measure()).toEqual({ scrollTop: 4, scrollHeight });
});

test('at full height the panes scroll alone', async ({ page }) => {
  await open(page, 'wizard', 'Full height');
  for (const pane of ['.s-layV2__sidebar', '.s-layV2__content']) {
    // The panes get all but 72 px of the viewport: 648 px when it is 720 px high.
    await expect(page.locator(pane)).toHaveCSS('height', `${page.viewportSize()!.height - 72}px`);
  }
  // Bringing this paragraph into view must scroll its own pane only: Paragraph 1 leaves the view
  // while Block 1 stays.
  await page.getByText('Paragraph 24').scrollIntoViewIfNeeded();
  await expect(page.getByText('Paragraph 1', { exact: true })).not.toBeInViewport();
  await expect(page.getByText('Block 1', { exact: true })).toBeInViewport();
});

test("on a phone a wizard's bottom bar covers no content", async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await open(page, 'wizard', 'Narrow');
  await expect(button(page, 'Continue')).toBeInViewport();
  // Goes as far down as the wrapper allows, since the browser limits the value to the end. Only
  // there can the last choice be expected to clear the bar.
  await page.locator('.mal-wiz__wrapper').evaluate((element) => element.scrollTo(0, 1e5));
  const [last, bar] = [await boxOf(button(page, 'Choice 20')), await boxOf(page.locator('.mi-bot__wrapper'))];
  expect(last.y + last.height).toBeLessThanOrEqual(bar.y);
});

test("a banner's link, button and dismiss each do their own thing", async ({ page }) => {
  await open(page, 'upsell-banner', 'Link, button and dismiss');
  const link = page.getByRole('link', { name: 'Get paid online' });
  await expect(link).toHaveAccessibleDescription('Take deposits when clients book.');
  for (const stop of [link, button(page, 'Learn more'), button(page, 'Dismiss')]) {
    await page.keyboard.press('Tab');
    await expect(stop).toBeFocused();
  }
  await button(page, 'Learn more').click();
  await button(page, 'Dismiss').click();
  // Each button has reported once and the page is still the same, so neither click was also taken
  // as a click on the link.
  await expect(page.locator('main output')).toHaveText('learned, dismissed');
  // Dismiss only reports here, so the banner is still there to be clicked. This has to come last
  // because it leaves the page.
  await link.click({ position: { x: 60, y: 70 } });
  await expect(page).toHaveURL(/gallery\/card/);
});

test('a card with an action holds a working button', async ({ page }) => {
  await open(page, 'card-sections', 'With an action');
  await button(page, 'Book').click();
  await button(page, 'Balayage').click();
  // Book adds only its own word: a click on the action must not open the card as well.
  await expect(page.locator('main output')).toHaveText('booked, opened');
});

test('the ring fills a quarter at 25', async ({ page }) => {
  await open(page, 'circular-progress', 'Steps');
  await expect(page.getByText('25%', { exact: true })).toBeVisible();
  // The offset hides three quarters of the stroke: 0.75 · 2π · 32 = 150.796, which fits a circle
  // with a radius of 32.
  await expect(page.locator('main svg').nth(1).locator('path').last()).toHaveCSS(
    'stroke-dashoffset',
    '150.796px',
  );
});

test('the minimized drawer goes and comes', async ({ page }) => {
  // The transition checked at the end is expected for users who haven't asked for less motion, so
  // the preference is set before the page loads.
  await page.emulateMedia({ reducedMotion: 'no-preference' });
  await open(page, 'drawer-minimized', 'Put aside');
  const drawer = page.locator('.ml-drmin__layout');
  await page.getByRole('button', { name: /Aisha/ }).click();
  // The drawer has to leave the document, not just become invisible.
  await expect(drawer).toHaveCount(0);
  await button(page, 'Minimize').click();
  await expect(drawer).toHaveCSS('opacity', '1');
  await expect(drawer).toHaveCSS('transition-duration', '0.2s');
});

const PARTS = [
  'bottom-bar',
  'card-sections',
  'carousel',
  'circular-progress',
  'drawer-minimized',
  'header-flow',
  'layout',
  'pagination',
  'tab-rail',
  'table',
  'timeline',
  'toolbar',
  'upsell-banner',
  'wizard',
];

for (const part of PARTS) {
  test(`nothing in ${part} hinders assistive technology`, async ({ page }) => {
    await page.goto(`/dev/gallery/${part}?bare=1`);
    // A scan of a page that hasn't drawn its sections yet would find nothing and pass.
    await expect(page.locator('main > section').first()).toBeVisible();
    expect(await violations(page)).toEqual([]);
  });
}
