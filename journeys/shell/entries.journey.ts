import type { Locator, Page, Request } from '@playwright/test';
import { expect, test } from '#journeys/harness.ts';

const DEAD_END =
  /This page doesn't exist|Page not found|You can't see this|You don't have permission|nothing for you to set up|omething went wrong|Unable to load|couldn't be loaded/;
const WAITING = '[role=progressbar]:not([aria-valuenow]), [aria-busy=true]';
/** Their tiles are entries too. */
const HUBS = ['/setup', '/user-account/personal-settings'];
const START = '/user-account/workspaces';

/** Presses entries, sees that each leads to a page that works, and notes the entries on that page. */
function createWalker(page: Page) {
  const asked = new Set<Request>();
  page.on('request', (request) => request.resourceType() !== 'ping' && asked.add(request));
  page.on('requestfinished', (request) => asked.delete(request));
  page.on('requestfailed', (request) => asked.delete(request));
  /** By address, the page on which each was offered. */
  const offered = new Map<string, string>();
  const opened = new Set<string>();

  async function arrive(name: string) {
    await expect(async () => {
      expect(await page.getByRole('heading').count(), 'headings').toBeGreaterThan(0);
      expect(await page.locator(WAITING).filter({ visible: true }).count(), 'spinners').toBe(0);
      expect([...asked].map((request) => request.url())).toEqual([]);
    }, name).toPass({ intervals: [50], timeout: 20_000 });
    await expect.soft(page.getByText(DEAD_END), name).toHaveCount(0, { timeout: 1 });

    const { pathname } = new URL(page.url());
    opened.add(pathname);
    const links = page.locator(HUBS.includes(pathname) ? 'nav a, main a' : 'nav a');
    for (const href of await links.evaluateAll((all) => all.map((link) => link.getAttribute('href')!)))
      if (/^\/[^#]*$/.test(href) && !offered.has(href)) offered.set(href, pathname);
  }

  async function visit(path: string) {
    asked.clear();
    await page.goto(path);
    await arrive(path);
  }

  async function press(entry: Locator, name: string) {
    await entry.click();
    await arrive(name);
  }

  async function followLinks() {
    const next = () => [...offered].findLast(([href]) => !opened.has(href));
    for (let entry = next(); entry; entry = next()) {
      const [href, from] = entry;
      const link = page.locator(`a[href="${href}"]`).first();
      if (!(await link.isVisible())) await visit(from);
      await press(link, `${href} on ${from}`);
      opened.add(href);
    }
  }

  return { arrive, visit, press, followLinks, opened };
}

for (const [person, least] of [
  ['owner', ['/calendar', '/sales/list', '/catalogue/suppliers', '/setup/sales/taxes']],
  ['stylist', ['/calendar', '/user-account/security']],
  ['receptionist', ['/user-account/security']],
] as const) {
  test(`all that is offered to the ${person} opens a page that works`, async ({ openAs, world }) => {
    test.slow();
    const page = await openAs(person);
    const { arrive, visit, press, followLinks, opened } = createWalker(page);
    await visit(START);

    await test.step('the search', async () => {
      const field = page.getByRole('combobox', { name: 'Search' });
      const options = page.getByRole('group', { name: 'Pages' }).getByRole('option');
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

    await test.step('the user menu', async () => {
      const items = page.locator(
        '[data-qa^=user-dropdown-navigation-]:not([data-qa*=-workspace-], [data-qa$=sign-out])',
      );
      for (let index = 0, count = 1; index < count; index += 1) {
        await visit(START);
        await page.getByRole('banner').getByRole('button').last().click();
        await expect(items.first()).toBeVisible();
        count = await items.count();
        await press(items.nth(index), `${await items.nth(index).innerText()} in the user menu`);
      }
    });

    await test.step('the navigation, and what its pages offer', followLinks);

    expect([...opened]).toEqual(expect.arrayContaining([...least]));
    const failed = (await world.log()).filter(({ status = 200 }) => status >= 400);
    expect(failed.map(({ address, operation }) => operation ?? address)).toEqual([]);
  });
}
