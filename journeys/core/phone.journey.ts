import { standInForPhone } from '#src/core/phone/standInForPhone.ts';
import { expect, test } from '#journeys/harness.ts';

/**
 * Runs inside the page through evaluate, so it can use nothing from this module but its argument
 * and has to find the phone on window.
 */
const openOnPhone = (url: string) =>
  (window as unknown as { phone: ReturnType<typeof standInForPhone> }).phone.send('appUrlOpen', { url });

test('a link that the phone opens with the app leads to its page', async ({ page }) => {
  const plugins = { App: {}, Keyboard: {}, SplashScreen: { hide: null } };
  await page.addInitScript(standInForPhone, plugins);
  await page.goto('/dev/gallery/shell');
  await expect(page.getByText('Front desk')).toBeVisible();

  // A bank's page uses the first address to return to the application, so it opens nothing here.
  await page.evaluate(openOnPhone, 'com.quorvel.partners://dev/gallery/shell/calendars');
  await page.evaluate(openOnPhone, 'https://partners.quorvel.com/dev/gallery/shell/form?from=mail');
  await expect(page.getByText('Opening hours').first()).toBeVisible();
  await expect(page).toHaveURL(/\/form\?from=mail$/);
  // A single step back reaches the start, which also shows that the first address left nothing in
  // the history.
  await page.goBack();
  await expect(page.getByText('Front desk')).toBeVisible();
});

test('pages, drawers, tasks and dialogs leave the status bar of a phone free', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  const session = await page.context().newCDPSession(page);
  // Sent over the DevTools protocol, which Playwright offers for Chromium only.
  await session.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: 47, bottom: 34 } });
  const isFree = async (name: string | RegExp, role: 'button' | 'heading' = 'button') => {
    const part = page.getByRole(role, { name, exact: true }).first();
    await expect(part).toBeVisible();
    // The upper edge has to lie at 47 or further down. A part without a box counts as 0, so the
    // poll goes on until it is really placed.
    await expect.poll(async () => (await part.boundingBox())?.y ?? 0).toBeGreaterThanOrEqual(47);
  };
  await page.goto('/catalogue/products');
  await isFree('Products', 'heading');
  await page.goto('/catalogue/products/drawer/product/5000001');
  await isFree('Close');
  // The end of a drawer that has no footer keeps clear of the home bar below.
  await page.goto('/clients/list/drawer/info-hub');
  const last = page.getByRole('link', { name: 'Get the app' });
  await expect(last).toBeVisible();
  // Scrolls anew at each poll, because content that arrives late makes the drawer longer. Every
  // element is scrolled, so it does not matter which of them holds the scrollbar.
  const endOf = async () => {
    await page.locator('.root-container').evaluate((drawer) => {
      for (const part of [drawer, ...drawer.querySelectorAll('*')]) part.scrollTop = part.scrollHeight;
    });
    const box = (await last.boundingBox())!;
    return box.y + box.height;
  };
  // The link has to end at 810 or higher up, where the home bar begins.
  await expect.poll(endOf).toBeLessThanOrEqual(844 - 34);

  await page.goto('/catalogue/products/new');
  await isFree('Close');

  // Without a status bar above it, the page uses that space, too.
  await page.evaluate(() => document.documentElement.style.setProperty('--env-safe-area-inset-top', '0'));
  // Here a missing box counts as 99, since 0 would pass as less than 47 before the button is
  // there.
  await expect
    .poll(async () => (await page.getByRole('button', { name: 'Close' }).first().boundingBox())?.y ?? 99)
    .toBeLessThan(47);
});
