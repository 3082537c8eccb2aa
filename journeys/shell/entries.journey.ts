/*
 * Presses what the application offers to each kind of person and checks that it leads to working
 * pages. A walker belongs to one browser page and remembers the requests under way, the links
 * offered and the addresses opened. Whatever it opens goes through arrive, which waits for calm,
 * looks for complaints and collects further links. Then followLinks works through that collection,
 * so it comes after the steps that fill it. At the end, the opened addresses are compared with a
 * minimum, and the log is searched for failures.
 */
import type { Locator, Page, Request } from '@playwright/test';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { headings, qa } from '#journeys/locators.ts';

const DEAD_END =
  /This page doesn’t exist|Page not found|You can’t see|You don’t have permission|have access to any settings|omething went wrong|Unable to load|couldn’t be loaded/;
/**
 * A progress bar with aria-valuenow shows a known amount, so it doesn't count as waiting.
 */
const WAITING = '[role=progressbar]:not([aria-valuenow]), [aria-busy=true]';
/** Their tiles are entries too. */
const HUBS = ['/setup', '/add-ons', '/user-account/personal-settings'];
/** A page that everybody may open and that no menu offers. */
const START = '/user-account/security';
/** Leaves out a phone's "Add", "Menu" and notifications and the help button: their address differs on every page. */
const NAVIGATION =
  'nav a:not([aria-label=Add], [aria-label=Menu], [aria-label^="Show notifications"], [data-qa=navigation-help])';
const USER_MENU = '[data-qa^=user-dropdown-navigation-]';
/** This entry appears together with all others, once the server has said which ones there are. */
const HELP = 'user-dropdown-navigation-help';
const LEAVES_THE_SALON = '[data-qa*=-workspace-], [data-qa$=sign-out]';
/** More than a hundred pages. A page that never loads ends the walk sooner. */
const WHOLE_WALK = 900_000;

interface Way {
  /** Shows the entries. */
  opener?: Locator;
  /**
   * The entry to wait for before the entries are counted, by default the first. Those that come
   * after it could be missed.
   */
  lastToCome?: Locator;
  from?: string;
}

/** Presses entries, sees that each leads to a page that works, and notes the entries on that page. */
function createWalker(page: Page) {
  const asked = new Set<Request>();
  // Pings are left out, so arrive doesn't wait for them.
  page.on('request', (request) => request.resourceType() !== 'ping' && asked.add(request));
  page.on('requestfinished', (request) => asked.delete(request));
  page.on('requestfailed', (request) => asked.delete(request));
  /** By address, the page on which each was offered. */
  const offered = new Map<string, string>();
  const opened = new Set<string>();

  async function arrive(name: string) {
    // All three conditions must hold in the same attempt: a page can have its heading before its
    // data, or no open request while a spinner still turns.
    await expect(async () => {
      expect(await headings(page).count(), 'headings').toBeGreaterThan(0);
      expect(await page.locator(WAITING).filter({ visible: true }).count(), 'spinners').toBe(0);
      expect([...asked].map((request) => request.url())).toEqual([]);
    }, name).toPass({ intervals: [50], timeout: 60_000 });
    // A failed read shows an alert, or a toast that says what went wrong.
    const complaints = page.getByText(DEAD_END).or(page.getByRole('alert')).filter({ visible: true });
    // Soft, so that the walk goes on and one run reports all pages that complain.
    expect.soft(await complaints.allInnerTexts(), name).toEqual([]);

    const { pathname } = new URL(page.url());
    opened.add(pathname);
    const links = page.locator(HUBS.includes(pathname) ? `${NAVIGATION}, main a` : NAVIGATION);
    // Only links that begin with a slash and have no "#" are kept, each with the first page that
    // offered it. A link without an address gives null, which is tested as "null" and drops out.
    for (const href of await links.evaluateAll((all) => all.map((link) => link.getAttribute('href')!)))
      if (/^\/[^#]*$/.test(href) && !offered.has(href)) offered.set(href, pathname);
  }

  async function visit(path: string) {
    // Requests left over from the old page could otherwise keep arrive waiting.
    asked.clear();
    await page.goto(path);
    await arrive(path);
  }

  /** Back is cheaper than loading the application again. */
  async function returnTo(path: string) {
    const steps = await page.evaluate((path) => {
      const entry = navigation
        .entries()
        .findLast(({ url, sameDocument }) => sameDocument && new URL(url!).pathname === path);
      // From index 5 to a page at index 2 this is -3, so history goes back by three. Zero means
      // that the page is already there and nothing moves. Undefined means that no entry of this
      // document has the path, and the page is loaded anew.
      const by = entry && entry.index - navigation.currentEntry!.index;
      if (by) history.go(by);
      return by;
    }, path);
    if (steps === undefined) return visit(path);
    await expect(page).toHaveURL(({ pathname }) => pathname === path);
    await expect(page.getByRole('dialog')).toHaveCount(0);
  }

  async function press(entry: Locator, name: string) {
    await entry.click();
    await arrive(name);
  }

  /** Presses each entry, always from the same page, then the tabs of the page it leads to. */
  async function pressEach(
    entries: Locator,
    { opener, lastToCome = entries.first(), from = START }: Way = {},
  ) {
    const tabs = page.getByRole('main').getByRole('tablist').first().getByRole('tab');
    // The number of entries is known only once they show. Starting with 1 lets the first round
    // run, and each round then counts again.
    for (let index = 0, count = 1; index < count; index += 1) {
      await returnTo(from);
      await opener?.click();
      await expect(lastToCome).toBeVisible();
      count = await entries.count();
      // Read after the opener was pressed, because an opener can be a link that changes the
      // address itself.
      const address = page.url();
      await entries.nth(index).click();
      await expect(page).not.toHaveURL(address);
      await arrive(page.url());
      // An entry that opened a dialog is done, since the tabs behind it can't be pressed. Of the
      // tabs below, the first is left out, being taken as the open one.
      if (await page.getByRole('dialog').count()) continue;
      for (const tab of (await tabs.all()).slice(1)) await press(tab, await tab.innerText());
    }
  }

  async function followLinks() {
    await returnTo(START);
    // The link found last goes first, as it may still be visible on the current page and save a
    // way back. Each page can offer more, so the search starts again every time.
    const next = () => [...offered].findLast(([href]) => !opened.has(href));
    for (let entry = next(); entry; entry = next()) {
      const [href, from] = entry;
      const link = page.locator(`a[href="${href}"]`).first();
      if (!(await link.isVisible())) await returnTo(from);
      await press(link, `${href} on ${from}`);
      // Only the path is noted on arrival. A link with a query, such as /a?b=c, or one that
      // redirects would never count as opened, and the loop wouldn't end.
      opened.add(href);
    }
  }

  return { arrive, visit, pressEach, followLinks, opened };
}

/**
 * Log entries without a status count as 200, so only those marked 400 or higher are reported.
 */
async function failedRequests(world: World) {
  const failed = (await world.log()).filter(({ status = 200 }) => status >= 400);
  return failed.map(({ address, operation }) => operation ?? address);
}

/** Some of what each is offered at least. */
const PEOPLE = {
  owner: [
    '/calendar',
    '/sales/list',
    '/catalogue/suppliers',
    '/setup/sales/taxes',
    '/add-ons/data-connector',
  ],
  manager: ['/calendar', '/sales/list', '/catalogue/suppliers', '/setup/scheduling'],
  stylist: ['/calendar', '/user-account/appearance'],
  receptionist: ['/calendar', '/sales/list', '/user-account/appearance'],
  'self-employed': ['/calendar', '/user-account/appearance'],
  trainee: ['/user-account/appearance'],
};

/** Its menu offers what the desktop does, by the same rights. */
const ON_A_PHONE = ['owner', 'stylist', 'trainee'];

for (const [person, least] of Object.entries(PEOPLE)) {
  test(`all that is offered to the ${person} opens a page that works`, async ({ openAs, world }) => {
    test.setTimeout(WHOLE_WALK);
    const page = await openAs(person);
    const { arrive, visit, pressEach, followLinks, opened } = createWalker(page);
    await visit(START);

    await test.step('the search', async () => {
      const field = page.getByRole('combobox', { name: 'Search' });
      const options = page.getByRole('group', { name: 'Pages' }).getByRole('option');
      // Each vowel replaces the one noted before, so a page found by both "a" and "e" is opened
      // once, by "e".
      const letterOf = new Map<string, string>();
      await page.keyboard.press('Control+k');
      for (const vowel of 'aeiou') {
        await field.fill(vowel);
        for (const name of await options.evaluateAll((all) => all.map(({ dataset }) => dataset.value!)))
          letterOf.set(name, vowel);
      }
      for (const [name, vowel] of letterOf) {
        await page.keyboard.press('Control+k');
        await field.fill(vowel);
        await page.locator(`[data-value="${name}"]`).click();
        await expect(field).toBeHidden();
        await arrive(`${name} in the search`);
      }
    });

    const header = page.getByRole('banner');
    await test.step('the header', () => pressEach(header.getByRole('link')));
    await test.step('the user menu', () =>
      pressEach(page.locator(`${USER_MENU}:not(${LEAVES_THE_SALON})`), {
        opener: header.getByRole('button').last(),
        lastToCome: qa(page, HELP),
      }));
    await test.step('the navigation, and what its pages offer', followLinks);

    await test.step('what can be added', async () => {
      const items = page.getByRole('menu', { name: 'Add' }).getByRole('menuitem');
      const opener = page.getByRole('button', { name: 'Add', exact: true });
      // The walk so far decides: whoever wasn't led to the calendar skips this, so the step has to
      // come after the others.
      if (opened.has('/calendar')) await pressEach(items, { opener, from: '/calendar' });
    });

    // Order and further addresses don't matter, but a walk that found too few entries can't pass.
    expect([...opened]).toEqual(expect.arrayContaining([...least]));
    expect(await failedRequests(world)).toEqual([]);
  });

  if (!ON_A_PHONE.includes(person)) continue;
  test.describe('on a phone', () => {
    test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });

    test(`the bar and the menu of the ${person} open pages that work`, async ({ openAs, world }) => {
      test.setTimeout(WHOLE_WALK);
      const page = await openAs(person);
      const { visit, pressEach, followLinks, opened } = createWalker(page);
      const bar = page.getByRole('navigation', { name: 'Main navigation' });
      const menu = page.getByRole('region', { name: 'Menu' });
      await visit(START);

      await test.step('the bar', () => pressEach(page.locator(NAVIGATION)));
      await test.step('the menu', () =>
        pressEach(menu.locator(`:is(a, ${USER_MENU}):not(${LEAVES_THE_SALON})`), {
          opener: bar.getByRole('link', { name: 'Menu' }),
          lastToCome: qa(page, HELP),
        }));
      await test.step('what their pages offer', followLinks);
      await test.step('what can be added', async () => {
        const opener = bar.getByRole('link', { name: 'Add' });
        // The trainee is offered nothing to add, so here the missing button is what gets checked.
        if (person === 'trainee') await expect(opener).toBeHidden();
        else await pressEach(qa(page, 'add-modal').getByRole('list').getByRole('button'), { opener });
      });

      expect([...opened]).toEqual(expect.arrayContaining([...least]));
      expect(await failedRequests(world)).toEqual([]);
    });
  });
}

test('"Learn more" opens an article of the help center', async ({ page }) => {
  await page.goto('/catalogue/services');
  const link = page.getByRole('link', { name: 'Learn more' });
  await expect(link).toBeVisible({ timeout: SALON_IS_BUILT });
  // The wait for the new tab begins before the click, or the tab could be missed.
  const opening = page.context().waitForEvent('page');
  await link.click();
  await expect((await opening).getByRole('heading', { name: 'Help center' })).toBeVisible();
});
