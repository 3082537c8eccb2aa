/*
 * Puts the calendar through a lost connection, unusable stored values, forbidden storage and late
 * flags, and expects the day's bookings on the screen each time. openCalendar is the common start:
 * it waits for a first booking, so what follows meets a drawn day. The last test goes to the
 * address itself, because it has to hold back the very requests that openCalendar would wait for.
 * Faults that concern the start are set up before the page is opened, while the connection is cut
 * only once the day is there.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '#journeys/harness.ts';

const SALON_IS_BUILT = 60_000;

const bookings = (page: Page) => page.locator('[id^="calendar-event-booking-"]');

async function openCalendar(page: Page) {
  await page.goto('/calendar');
  await expect(bookings(page).first()).toBeVisible({ timeout: SALON_IS_BUILT });
}

test.describe('offline', () => {
  test.use({
    isFirstVisit: true,
  });

  test('no menu takes the day with it, and back online they all open', async ({ page }) => {
    await openCalendar(page);
    const banner = page.getByRole('banner');
    // Locators are looked up afresh at each use, so one list serves both the offline and the
    // online round. The first two are sought in the banner, the others in the whole page, and the
    // last is the head of the first column.
    const menus = [
      banner.getByRole('button', { name: /Fern & Fold/ }),
      banner.getByRole('button', { name: 'Priya Nair' }),
      ...[/March 19/, 'Marylebone', 'Scheduled team'].map((name) => page.getByRole('button', { name })),
      page.locator('[data-column="0"]'),
    ];
    const notice = page.getByText('You can’t open this while you’re offline.');
    const phoneNumber = page.getByText(/^\+44/);

    await page.context().setOffline(true);
    // Listening begins before the hover, or the failure could pass unnoticed. A failed request for
    // a script shows that the popover's code had not been loaded before the connection was cut.
    const failedPopover = page.waitForEvent('requestfailed', (request) => request.url().endsWith('.js'));
    await bookings(page).first().hover();
    await failedPopover;
    // A hover that fails stays silent; the notice is kept for a press.
    await expect(notice).toHaveCount(0);
    for (const menu of menus) {
      await menu.click();
      // Notices of earlier presses may still be there, and an expectation on several matches would
      // fail, hence the last one.
      await expect(notice.last()).toBeVisible();
      await expect(menu).not.toHaveAttribute('aria-expanded', 'true');
      await expect(bookings(page).first()).toBeVisible();
    }
    // Unlike the menus, the notifications do open a dialog offline, with a way to retry in it.
    await banner.getByRole('link', { name: 'Notifications' }).click();
    await expect(page.getByRole('dialog').getByRole('button', { name: 'Retry' })).toBeVisible();
    await expect(bookings(page).first()).toBeVisible();

    await page.context().setOffline(false);
    // Nothing presses "Retry" here: the dialog has to get its content, and with it its name, from
    // the connection's return.
    await expect(page.getByRole('dialog', { name: 'Notifications' })).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(page.getByRole('dialog')).toHaveCount(0);
    for (const menu of menus) {
      await menu.click();
      // What opens may be a menu or a grid, so either role counts.
      const opened = page.getByRole('menu').or(page.getByRole('grid'));
      await expect(opened.first()).toBeVisible();
      await page.keyboard.press('Escape');
      // The old one has to be gone first, or the next round could take it for its own.
      await expect(opened).toHaveCount(0);
    }
    // The same hover that failed offline must work now, so one failed load of the script may not
    // be remembered for good.
    await bookings(page).first().hover();
    await expect(phoneNumber).toBeVisible();
  });
});

test('nonsense in the storage and from the flag service is passed over', async ({ page, world }) => {
  await world.rule({ address: 'flags', status: 200, body: { toggles: null }, times: 100 });
  // Init scripts run before the page's own. The four values are valid JSON of an unfitting shape,
  // such as a bare null or a number for the selected resources, so parsing succeeds and only a
  // check of the content can turn them down.
  await page.addInitScript(() => {
    localStorage.setItem('featureFlags', 'null');
    localStorage.setItem('visibility-filters-p:5-e:1', '-1');
    localStorage.setItem('calendarParams:1', '{"date":{},"calendar_selected_resources":5}');
    sessionStorage.setItem('quorvelPartners.journal', '7');
  });
  await openCalendar(page);
});

test('with storage forbidden the live connection opens', async ({ page, world }) => {
  await page.addInitScript(() => {
    // The getter throws as soon as the property is read, before a method such as getItem can be
    // called, so a try around the method call alone would come too late if the storage was fetched
    // outside it.
    const get = () => {
      throw new DOMException('Denied', 'SecurityError');
    };
    for (const name of ['localStorage', 'sessionStorage']) Object.defineProperty(window, name, { get });
  });
  await openCalendar(page);
  // The connection may open after the bookings are drawn, so the push is repeated until it reports
  // one reached.
  await expect.poll(() => world.push({ topic: 'nobody' })).toMatchObject({ reached: 1 });
});

test('flags that arrive while the day is on its way have nothing asked twice', async ({ page, world }) => {
  // Two gates that the test opens by hand: one holds the flags, the other the requests for the
  // day.
  const [flags, day] = [Promise.withResolvers<void>(), Promise.withResolvers<void>()];
  const asked: string[] = [];
  await page.route(/appName=/, async (route) => {
    await flags.promise;
    await route.continue();
  });
  await page.route(/graphql|closed-dates/, async (route) => {
    // GraphQL questions can share an address, so the body is needed to tell them apart.
    const question = `${route.request().url()} ${route.request().postData()}`;
    asked.push(question);
    if (/closed-dates|calendarBookings|WorkingDays|CalendarProviderSettings/.test(question))
      await day.promise;
    await route.continue();
  });

  await world.control('seed');
  // The order makes the case: the day is being asked for, the flags arrive, and only after they
  // have taken effect is the day answered. Were the day released first, there would be no open
  // request left to repeat.
  const closedDates = page.waitForRequest(/closed-dates/, { timeout: SALON_IS_BUILT });
  await page.goto('/calendar');
  await closedDates;
  flags.resolve();
  // The choice of workspaces appears once the flags have loaded.
  await expect(page.getByRole('button', { name: /Fern & Fold/ })).toBeVisible();
  day.resolve();
  await expect(bookings(page).first()).toBeVisible();
  // Keeps the repeats only: of a, b, a the last stays, as its index is 2 while indexOf finds 0.
  // The list must be empty.
  expect(asked.filter((question, index) => asked.indexOf(question) !== index)).toEqual([]);
});
