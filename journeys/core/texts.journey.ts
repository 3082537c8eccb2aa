/*
 * Checks in a browser that texts and formats come out as the unit tests expect, that translatable
 * texts are marked as translated, and that the list of languages is not fetched on every visit.
 * The two translation tests open pages with `lang=ach`, where translated texts contain `crwdns`,
 * and run readUnmarked inside the page to collect the rest. What it finds is compared with a fixed
 * list of data, or with the keys of the catalogs on disk.
 */
import { globSync, readFileSync } from 'node:fs';
import { expect, test } from '#journeys/harness.ts';
import { pageTitle } from '#journeys/locators.ts';

test('texts, dates and numbers read in a browser as they do in the unit tests', async ({ page }) => {
  await page.goto('/dev/gallery/texts?bare=1');
  const rows = page.locator('tr[data-expected]');
  // evaluateAll does not wait, and two empty lists would be equal, so a first row has to be there
  // before the comparison.
  await expect(rows.first()).toBeVisible();
  const found = await rows.evaluateAll((all) =>
    all.map((row) => [row.getAttribute('data-expected'), row.querySelector('td')!.innerHTML]),
  );
  expect(found.map(([, html]) => html)).toEqual(found.map(([expected]) => expected));
  await expect(page.locator('img')).toHaveCount(0);

  await page.goto('/dev/gallery/date-formats?bare=1');
  await expect(page.getByRole('region', { name: 'This browser' })).toHaveText(/No difference$/);
});

/** The texts in sight that carry no marker: data, or words that nobody can translate. */
function readUnmarked() {
  // This runs in the browser, so it can use nothing from the module around it. The set drops
  // repeats but keeps document order, on which the exact list in the next test relies.
  const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  const found = new Set<string>();
  while (walker.nextNode()) {
    const { textContent, parentElement } = walker.currentNode;
    if (parentElement!.checkVisibility() && /\p{L}/u.test(textContent!)) found.add(textContent!.trim());
  }
  return [...found].filter((text) => !text.includes('crwdns'));
}

test('in the marker language only data stays readable', async ({ page }) => {
  await page.goto('/no-such-page?lang=ach');
  await expect(page.getByRole('heading')).toContainText('crwdns');
  await page.getByRole('banner').getByRole('button').last().click();
  await expect(page.getByRole('menuitem').first()).toContainText('crwdns');
  expect(await page.evaluate(readUnmarked)).toEqual(['Fern & Fold', 'PN', 'Priya Nair', 'Studio Vltava']);
});

interface Catalog {
  locale_data: Record<string, Record<string, unknown>>;
}

/** Our texts in English, as in the code. Any other readable text is data. */
const ourTexts = () =>
  new Set(
    globSync('locales/de_DE/*.json').flatMap((file) => {
      const { locale_data: domains } = JSON.parse(readFileSync(file, 'utf8')) as Catalog;
      // The outer keys are domains, the inner ones the texts themselves.
      return Object.values(domains).flatMap(Object.keys);
    }),
  );

for (const address of ['/setup/team/pin-switching', '/user-account/workspaces/drawer/new-sale']) {
  test(`${address} brings the texts of every area that it shows`, async ({ page }) => {
    await page.goto(`${address}?lang=ach`);
    await expect(
      page.getByRole('main').or(page.getByRole('dialog')).getByRole('button').last(),
    ).toBeVisible();
    await page.waitForLoadState('networkidle');
    const ours = ourTexts();
    // Names are not among the keys and drop out here, which leaves unmarked texts that a catalog
    // knows.
    expect((await page.evaluate(readUnmarked)).filter((text) => ours.has(text))).toEqual([]);
  });
}

test('the list of languages is asked for once in two hours', async ({ page, world }) => {
  // It is asked for when the page is idle, which may be after its title is there.
  const expectAsked = async (times: number) => {
    await page.goto('/user-account/workspaces');
    await expect(pageTitle(page)).toBeVisible();
    await expect.poll(async () => (await world.log('localization-languages')).length).toBe(times);
  };
  await expectAsked(1);
  await expectAsked(1);
  // The log keeps counting over all visits: 1, still 1 after a fresh load, then 2.
  await page.clock.fastForward('02:00:00');
  await expectAsked(2);
});
