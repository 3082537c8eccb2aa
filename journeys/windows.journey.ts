/*
 * Checks that a window which is used again shows nothing of the journey before it. The first pair
 * of tests takes a snapshot of a fresh page, leaves marks in storage, cookies, permissions, routes
 * and the clock, and compares the snapshot in the next test. The second pair puts the clock far
 * forward and checks that timers still go off afterwards. Both pairs depend on their order, so
 * they run serially.
 */
import type { Page } from '@playwright/test';
import { expect, SANDBOX, test } from './harness.ts';

/** What a page can find of those who were here before. */
const traces = (page: Page) =>
  page.evaluate(async () => ({
    texts: [
      document.cookie.replace(/=journey-.*/, ''),
      window.name,
      ...Object.keys({ ...localStorage, ...sessionStorage }),
    ],
    history: history.length,
    databases: (await indexedDB.databases()).map(({ name }) => name),
    caches: await caches.keys(),
    workers: (await navigator.serviceWorker.getRegistrations()).length,
    clipboard: (await navigator.permissions.query({ name: 'clipboard-read' as PermissionName })).state,
    isDark: matchMedia('(prefers-color-scheme: dark)').matches,
    width: innerWidth,
    time: Math.floor(Date.now() / 600_000),
  }));

test.describe('the next journey in a window', () => {
  test.describe.configure({ mode: 'serial' });
  let untouched: Awaited<ReturnType<typeof traces>>;

  test('finds it like new: one leaves all that it can', async ({ page, baseURL }) => {
    const context = page.context();
    // A plain image from the application's address: its storage can be read there without the
    // application starting and writing to it.
    await page.goto('/favicon.svg');
    untouched = await traces(page);
    for (const address of [SANDBOX, baseURL!])
      await context.addCookies([{ name: 'left', value: 'behind', url: address }]);
    await context.grantPermissions(['clipboard-read']);
    // The changed status shows whether the route is still there: the next test expects 200.
    await context.route('**/favicon.svg', (route) => route.fulfill({ status: 203 }));
    await page.emulateMedia({ colorScheme: 'dark' });
    await page.setViewportSize({ width: 400, height: 700 });
    await page.goto('/gradients/');
    await page.evaluate(async () => {
      window.name = 'left';
      localStorage.setItem('left', 'behind');
      sessionStorage.setItem('left', 'behind');
      await caches.open('left');
      await new Promise((resolve) => (indexedDB.open('left').onsuccess = resolve));
      // Written while the page is being left, so clearing the window before that moment would miss
      // it.
      addEventListener('pagehide', () => localStorage.setItem('left last', 'behind'));
    });
    await page.clock.pauseAt('2027-01-01T00:00:00Z');
    // Makes sure that the marks can be seen at all. Otherwise the next test would pass without
    // anything having been cleared.
    expect(await traces(page)).not.toEqual(untouched);
  });

  test('finds it like new: the other sees none of it', async ({ page }) => {
    // A new window would be clean anyway. A second page proves that this one was used before.
    expect(page.context().pages().length, 'pages of the same window').toBeGreaterThan(1);
    expect((await page.goto('/favicon.svg'))!.status()).toBe(200);
    expect(await traces(page)).toEqual(untouched);
    const time = await page.evaluate(() => Date.now());
    // The earlier journey stopped the clock, so it must be seen to move again.
    await expect.poll(() => page.evaluate(() => Date.now())).toBeGreaterThan(time);
  });
});

test.describe('after a journey that takes a month', () => {
  test.describe.configure({ mode: 'serial' });
  const wait = (page: Page) =>
    page.evaluate(() => new Promise<string>((resolve) => setTimeout(resolve, 10, 'over')));

  test('the clock is put forward', async ({ page }) => {
    await page.goto('/favicon.svg');
    // 27 days are 2,332,800,000 milliseconds, more than the 2,147,483,647 that a browser's timer
    // can hold.
    await page.clock.fastForward(27 * 24 * 3_600_000);
    expect(await wait(page)).toBe('over');
  });

  test('the next one has a clock that goes', async ({ page }) => {
    await page.goto('/favicon.svg');
    expect(await wait(page)).toBe('over');
  });
});
