/*
 * Each drawer is opened twice over, so to speak: first as an outline while its code is held back,
 * then with its content. The places of the sheet, the close button and the title are measured in
 * both states and must agree. The page's clock is stopped in between, and each path starts from a
 * freshly loaded page with its own hold on the scripts.
 */
import type { Page } from '@playwright/test';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';

const PAGE = '/dev/gallery/shell';

/** Goes to the drawer as a link does. */
const press = (page: Page, address: string) =>
  page.evaluate((to) => {
    // `pushState` fires no `popstate` of its own, so the event is sent by hand with the new state.
    // The index goes up by one, from 0 to 1 if there was no state.
    const { idx = 0 } = (history.state ?? {}) as { idx?: number };
    history.pushState({ idx: idx + 1 }, '', to);
    dispatchEvent(new PopStateEvent('popstate', { state: history.state }));
  }, address);

/** What the eye rests on: the sheet, the way out and the title. */
const placesOf = (page: Page, sheet: string) =>
  page
    .locator(sheet)
    .first()
    .evaluate((drawer) => {
      const close = [...drawer.querySelectorAll('button')].find((button) =>
        /^Close/.test(button.textContent),
      );
      const title = [...drawer.querySelectorAll('.drawer-title__content')].at(-1);
      // A part that is missing counts as `0, 0`. A title that only comes with the content, say at
      // `24, 16`, thus shows up as a difference.
      return [drawer, close, title].map((part) => {
        const { left = 0, top = 0 } = part?.getBoundingClientRect() ?? {};
        return `${Math.round(left)}, ${Math.round(top)}`;
      });
    });

test('a drawer shows the outline of its content at once, and nothing moves when that comes', async ({
  page,
  world,
}) => {
  const { cases } = (await world.control('seed')) as { cases: Record<string, Record<string, string>> };
  // Takes the id from the first case that has one by this name, and throws if none has.
  const idOf = (name: string) => Object.values(cases).find((ids) => ids[name])![name];
  const drawers = [
    '/appointments/5000001',
    '/new-appointment',
    '/new-sale',
    '/clients/5000001',
    `/sale/${idOf('saleId')}`,
    '/product/5000001',
    '/stock-order/5000001',
    '/product-supplier/5000001',
    '/waitlist',
    `/gift-card/${idOf('giftCardId')}/details`,
    `/package/${idOf('packageId')}`,
    '/time-off/new',
    '/support',
  ].map((path) => `/drawer${path}`);
  // A sheet that is still sliding in would be measured on its way.
  await page.emulateMedia({ reducedMotion: 'reduce' });

  for (const path of ['/alerts', ...drawers])
    await test.step(path, async () => {
      await page.goto(PAGE, { waitUntil: 'networkidle' });
      const code = Promise.withResolvers<void>();
      // Set only after the page has come to rest, so that its own scripts get through and just
      // those of the drawer wait.
      await page.route('**/*.js', (route) => code.promise.then(() => route.continue()));
      // The clock is stopped, so the result doesn't depend on how busy the machine is.
      await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));

      await press(page, PAGE + path);
      await page.clock.runFor(100);
      await expect(page.locator('[role=dialog][aria-busy=true]')).toBeVisible();
      const outline = await placesOf(page, '[role=dialog]');
      await page.clock.runFor(3000);
      // Three more seconds on the page's clock must not shift the outline, while the code is still
      // held back.
      expect(await placesOf(page, '[role=dialog]')).toEqual(outline);

      code.resolve();
      // Without this, timers that the content relies on would stand still.
      await page.clock.resume();
      const content = '[role=dialog]:not([aria-busy=true])';
      await expect(page.locator(content).first()).toBeVisible({ timeout: SALON_IS_BUILT });
      // A soft check lets the remaining paths run after a difference, and `path` tells in the
      // report which drawer it was.
      expect.soft(await placesOf(page, content), path).toEqual(outline);
      // Waits for handlers that are still at work, so that none reaches into the next round.
      await page.unrouteAll({ behavior: 'wait' });
    });
});
