import type { Page } from '@playwright/test';
import { standInForPhone } from '#src/core/phone/standInForPhone.ts';
import { expect, test } from '#journeys/harness.ts';
import { pageTitle } from '#journeys/locators.ts';

type Phone = { phone: ReturnType<typeof standInForPhone> };

const TOKENS = 'staff-notifications-fcm-tokens';

/**
 * The script runs at every load from the next one on, reloads included, but doesn't touch the page
 * that is open. Permission starts as `prompt`, and `receive` is the answer to the request for it.
 */
const havePhone = (page: Page, receive: string) =>
  page.addInitScript(standInForPhone, {
    App: {},
    Keyboard: {},
    SplashScreen: { hide: null },
    PushNotifications: {
      checkPermissions: { receive: 'prompt' },
      requestPermissions: { receive },
      register: null,
    },
  });

/**
 * `evaluate` passes on a single argument, so name and event travel in one object.
 */
const send = (page: Page, name: string, event: unknown) =>
  page.evaluate((sent) => (window as unknown as Phone).phone.send(sent.name, sent.event), { name, event });

async function start(page: Page) {
  await page.goto('/user-account/workspaces');
  await page.waitForFunction(() =>
    (window as unknown as Phone).phone.calls.some(([method]) => method === 'PushNotifications.register'),
  );
}

test('a tapped notification opens its page, and a foreign one nothing', async ({ page, world }) => {
  await havePhone(page, 'granted');
  await start(page);
  const tap = (deepLink: string) =>
    send(page, 'pushNotificationActionPerformed', { notification: { data: { deepLink } } });

  await tap('//evil.example');
  // The report is awaited first. Only then does the unchanged address show that the link was
  // refused, and not merely that nothing had happened yet. The two leading slashes would name
  // another host.
  await expect.poll(async () => JSON.stringify(await world.log('/monitoring'))).toContain('deepLink invalid');
  await expect(page).toHaveURL('/user-account/workspaces');
  await tap('/calendar?x=1');
  await expect(page).toHaveURL(/\/calendar\?.*x=1/);
  await expect(page.getByText('Never miss an update')).toBeHidden();
});

test('a refused permission is pointed out until that is closed, and again when it has changed', async ({
  page,
}) => {
  const notice = page.getByText('Never miss an update');
  await havePhone(page, 'denied');
  await page.goto('/user-account/workspaces');
  await page.locator('#pushNotificationsPermissions').getByRole('button', { name: 'Close' }).click();
  await expect(notice).toBeHidden();
  await page.reload();
  // The notice is absent from a page that isn't drawn yet as well, so the title has to be there
  // before its absence means anything.
  await expect(pageTitle(page)).toBeVisible();
  await expect(notice).toBeHidden();

  await havePhone(page, 'granted');
  // A visit with the permission granted lies between the two refusals. The notice closed before
  // comes back because of it.
  await start(page);
  await havePhone(page, 'denied');
  await page.reload();
  await expect(notice).toBeVisible();
});

test('the token is registered once, and deleted before signing out', async ({ page, world }) => {
  await havePhone(page, 'granted');
  for (const _start of [1, 2]) {
    await start(page);
    await send(page, 'registration', { value: 'phone-1' });
    await send(page, 'registration', { value: 'phone-1' });
    // The next round starts only when the token is stored, since that is what can tell the second
    // start that it is known. Four events in two starts lead to one POST.
    await page.waitForFunction(() => localStorage.getItem('staffNotificationsFcmToken'));
  }
  await page.getByRole('button', { name: 'Priya Nair' }).click();
  await page.getByRole('menuitem', { name: 'Sign out' }).click();
  // Only somebody who is still signed in gets a 204.
  await expect
    .poll(async () => (await world.log(TOKENS)).map(({ method, status }) => `${method} ${status}`))
    .toEqual(['POST 200', 'DELETE 204']);
});
