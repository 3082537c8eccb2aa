/*
 * Checks that analytics sends nothing before a yes where visitors are asked, and that a choice is
 * kept, passed on and saved. The tests read three things: the digit in the cookie, the logged
 * events, and the saving requests in the same log. Signed-out visitors answer in a banner, while
 * signed-in people use a dialog from the user menu, through setCookies.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { findCase } from '#journeys/calendar/grid.ts';
import { expect, test, type World } from '#journeys/harness.ts';

const WORKSPACES = '/user-account/workspaces';
const SAVE = 'persistCookieConsent';

interface SentEvent {
  event_type: string;
  event_properties: Record<string, unknown>;
}

const banner = (page: Page) => page.getByRole('region', { name: 'Cookies' });
/**
 * The cookie holds one digit: "Necessary only" gives 0, Advertising alone 1 and both together 3.
 * Without the cookie the result is undefined.
 */
const cookie = (page: Page) => page.evaluate(() => /cc=(\d)/.exec(document.cookie)?.[1]);
const events = async (world: World) =>
  (await world.log('/analytics')).map(({ body }) => JSON.parse(body as string) as SentEvent);

async function setCookies(page: Page, choice: { Analytics: boolean; Advertising?: boolean }) {
  // A drawer covers the avatar, but the keyboard reaches it.
  await page.getByRole('banner').getByRole('button', { name: 'Priya Nair' }).press('Enter');
  await page.getByRole('menuitem', { name: 'Cookie settings' }).click();
  const modal = page.getByRole('dialog', { name: 'Cookie settings' });
  // A switch changes only if it differs from what is wanted, so this works whatever was chosen
  // before. A switch that the choice leaves out keeps its state.
  for (const [name, isOn] of Object.entries(choice))
    await modal.getByRole('switch', { name }).setChecked(isOn);
  await modal.getByRole('button', { name: 'Save' }).click();
  await expect(modal).toBeHidden();
}

test.describe('a visitor', () => {
  test.use({ person: null });

  for (const [country, subdivision, answer, bits] of [
    ['FR', '', 'Necessary only', '0'],
    ['US', 'CA', 'Accept all', '3'],
  ] as const) {
    test(`from ${country} is asked once, and nothing is sent before`, async ({ page, world }) => {
      world.expectFailure('400 POST /api/invitation-details-requests');
      await world.control('world', { country, subdivision });
      await page.goto('/users/sign-in?token=secret');
      await expect(banner(page)).toBeVisible();
      expect(await violations(page)).toEqual([]);
      expect(await events(world)).toEqual([]);
      await banner(page).getByRole('button', { name: answer }).click();
      await expect(banner(page)).toBeHidden();
      expect(await cookie(page)).toBe(bits);

      // A quiet network means that analytics has had time to send. Otherwise an empty log could
      // just have been read too early.
      await page.reload({ waitUntil: 'networkidle' });
      await expect(banner(page)).toBeHidden();
      const sent = await events(world);
      expect(sent.length > 0).toBe(bits === '3');
      // The token from the address must not turn up in an event, not even after a yes to
      // everything.
      expect(JSON.stringify(sent)).not.toContain('secret');
    });
  }

  test('who chooses gets what they chose', async ({ page }) => {
    await page.goto('/users/sign-in');
    await banner(page).getByRole('button', { name: 'Choose' }).click();
    // Analytics isn't touched, so the 1 expected below also shows that it stays off unless chosen.
    await page.getByRole('switch', { name: 'Advertising' }).check();
    await page.getByRole('button', { name: 'Save' }).click();
    await expect(banner(page)).toBeHidden();
    expect(await cookie(page)).toBe('1');
  });

  test.describe('on a phone', () => {
    test.use({ viewport: { width: 360, height: 740 } });

    test('can answer while a toast tells something', async ({ page, world }) => {
      // The answer is held back until the banner is there, so that the toast has to find its place
      // beside an open banner.
      const release = await world.hold({ method: 'POST', address: 'invitation-details', status: 500 });
      await page.goto('/users/accept-invitation?token=old');
      await expect(banner(page)).toBeVisible();
      await release();
      const toast = page.getByRole('region', { name: 'Notifications' }).getByText('Something went wrong');
      await expect(toast).toBeInViewport();
      // Polled, since both may still change their places. The toast must end where the banner
      // begins or above: at y 400 and 60 high, it fits over a banner at 460.
      await expect
        .poll(async () => {
          const [told, asked] = await Promise.all([toast.boundingBox(), banner(page).boundingBox()]);
          return told!.y + told!.height <= asked!.y;
        })
        .toBe(true);
    });
  });

  test('from Switzerland is not asked', async ({ page, world }) => {
    await world.control('world', { country: 'CH' });
    await page.goto('/users/sign-in');
    // The event is awaited first, because a banner that hasn't come yet is hidden, too. Here one
    // event is sent without an answer.
    await expect.poll(() => events(world)).toHaveLength(1);
    await expect(banner(page)).toBeHidden();
  });
});

test('the settings open over a drawer, and everybody hears of the choice', async ({ page, world }) => {
  const { bookingIds } = await findCase(world, 'add-ons, a note and forms');
  await page.goto(`/appointments/${bookingIds[0]}`);
  const services = page.getByRole('heading', { name: 'Services' });
  await expect(services).toBeVisible();
  await setCookies(page, { Analytics: true, Advertising: true });
  await expect(services).toBeVisible();
  await expect(page).toHaveURL(/\/drawer\/appointments\/\d+\?/);

  expect(await cookie(page)).toBe('3');
  // Both updates must come in this order with nothing before or after them, since toMatchObject
  // also compares the length of arrays.
  expect(await page.evaluate('dataLayer')).toMatchObject([
    ['consent', 'update', { ad_storage: 'granted' }],
    ['consent', 'update', { analytics_storage: 'granted' }],
  ]);
  await expect.poll(() => world.log(SAVE)).toHaveLength(1);
  expect(JSON.stringify((await world.log(SAVE))[0]!.body).match(/2026-03-19T/g)).toHaveLength(3);
});

test.describe('when the choice does not arrive', () => {
  test('it holds here, is sent at the next start, and can be taken back at once', async ({ page, world }) => {
    await world.rule({ operation: SAVE, status: 500 });
    await page.goto('/search');
    // The search takes the focus when it arrives, which closes a menu.
    await expect(page.getByRole('combobox')).toBeFocused();
    await setCookies(page, { Analytics: true });
    await expect.poll(() => world.log(SAVE)).toHaveLength(1);

    await page.goto(WORKSPACES);
    // The next load repeats the save that failed, which makes two in the log.
    await expect.poll(() => world.log(SAVE)).toHaveLength(2);
    const views = async () =>
      (await events(world)).filter(
        ({ event_properties: sent }) => sent?.page_path_segment_2 === 'workspaces',
      );
    await expect.poll(views).toHaveLength(1);

    await setCookies(page, { Analytics: false });
    // Noted after the no. Another page and two minutes on the clock must add no event, while the
    // third save does reach the log.
    const before = await events(world);
    await page.getByRole('link', { name: 'Search' }).click();
    await expect(page.getByRole('combobox')).toBeVisible();
    await page.clock.fastForward('02:00');
    await expect.poll(() => world.log(SAVE)).toHaveLength(3);
    expect(await events(world)).toEqual(before);
  });
});

test("a colleague's yes in this browser doesn't overrule a person's no", async ({ page, world, baseURL }) => {
  await page.context().addCookies([{ name: 'cc', value: '3', url: baseURL }]);
  await page.goto(WORKSPACES);
  // The cookie brings a 3 from somebody else. For this person it has to turn into 0, with no event
  // sent, and nothing is saved, since no choice was made here.
  await expect.poll(() => cookie(page)).toBe('0');
  expect([await events(world), await world.log(SAVE)]).toEqual([[], []]);
});

test.describe('without the code of analytics', () => {
  test('the page shows as ever', async ({ page }) => {
    let isRefused = false;
    await page.route('**/*.js', async (route) => {
      const response = await route.fetch();
      // The script is recognised by a text inside it, and the misspelling belongs to that text.
      // Other scripts are passed on as they came.
      if (!(await response.text()).includes('already intialized')) return route.fulfill({ response });
      isRefused = true;
      return route.abort('internetdisconnected');
    });
    await page.goto(WORKSPACES, { waitUntil: 'networkidle' });
    await expect(page.getByRole('heading', { name: 'Workspaces' })).toBeVisible();
    // Without this the test would pass even if no script had matched and nothing had been refused.
    expect(isRefused).toBe(true);
  });
});
