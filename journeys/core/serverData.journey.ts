/*
 * Checks how the application reads, keeps and renews data from the server, on a gallery page with
 * one region for each case. The journeys look at both ends: part finds what a region shows, and
 * world.log tells which requests it took. The number after __pid in an address is the workspace
 * that a request was made for.
 */
import type { Page } from '@playwright/test';
import { expect, test, type World } from '#journeys/harness.ts';

/**
 * An added query has to begin with &, as it follows bare=1.
 */
const open = (page: Page, query = '') => page.goto(`/dev/gallery/server-data?bare=1${query}`);
const part = (page: Page, name: string) => page.getByRole('region', { name });

/** How often the server was asked for the business, at any address. */
const countReadings = async (world: World) => (await world.log('ServerDataBusiness')).length;

test('the same query for another workspace has an answer of its own', async ({ page, world }) => {
  await open(page);
  await expect(part(page, 'one query').locator('dd')).toHaveText(['Fern & Fold', 'Studio Vltava']);
  const addresses = (await world.log('ServerDataBusiness')).map(({ address }) => address);
  // Sorted, because the two requests may arrive in either order.
  expect(addresses.toSorted()).toEqual(['/graphql?__pid=5', '/graphql?__pid=7']);
});

test('a list grows page by page and keeps out what belongs to another workspace', async ({ page, world }) => {
  const news = part(page, 'a list in pages');
  const press = async (name: string) => {
    // Set up before the click so that the answer cannot be missed. Each press waits for it, as the
    // next offset depends on the page before.
    const answer = page.waitForResponse(/api\/alerts/);
    await news.getByRole('button', { name }).click();
    await answer;
  };
  await open(page);
  await press('Two more');
  await expect(news.getByRole('listitem')).toHaveCount(2);
  await press('Two more');
  await expect(news.getByRole('listitem')).toHaveCount(4);
  // This answer must not join the list. The next press therefore asks for offset 4 once more, now
  // for workspace 5, and the list ends with 6 entries instead of 8.
  await press('Two of workspace 7');
  await press('Two more');
  await expect(news.getByRole('listitem')).toHaveCount(6);
  expect((await world.log('/api/alerts')).map(({ address }) => address)).toEqual([
    '/api/alerts?offset=0&limit=2&__pid=5',
    '/api/alerts?offset=2&limit=2&__pid=5',
    '/api/alerts?offset=4&limit=2&__pid=7',
    '/api/alerts?offset=4&limit=2&__pid=5',
  ]);
});

test('a good answer can announce maintenance', async ({ page, world }) => {
  await open(page);
  // Set only after the page has opened, so the notice can come from nothing but the answer to the
  // press below.
  await world.rule({ address: '/api/alerts', headers: { 'Maintenance-Mode': 'on' } });
  await page.getByRole('button', { name: 'Two more' }).click();
  await expect(page.getByRole('heading', { name: 'We’ll be right back' })).toBeVisible();
});

test('a lost connection asks for its subscriptions again and reads once what it missed', async ({
  page,
  world,
}) => {
  const views = part(page, 'two views of one subscription').getByRole('paragraph');
  const countSubscriptions = async () => (await world.log('doc')).length;
  await open(page);
  await expect(views).toHaveText(['Fern & Fold (open)', 'Fern & Fold (open)']);
  // Two views share one subscription, so the log holds one and not two.
  await expect.poll(countSubscriptions).toBe(1);
  const readings = await countReadings(world);

  // The new name is not pushed to the page. It can appear only if the page reads again after the
  // connection drops.
  await world.rule({
    operation: 'ServerDataBusiness',
    address: '__pid=5',
    body: { data: { provider: { __typename: 'Provider', id: '5', name: 'Fern & Sons' } } },
  });
  await world.push({ drop: true });
  await expect(views).toHaveText(['Fern & Sons (open)', 'Fern & Sons (open)']);
  // Once for each of the two businesses on the page, however many views show them.
  await expect.poll(() => countReadings(world)).toBe(readings + 2);
  // One subscription from the start and one after the drop, again for both views together.
  expect(await countSubscriptions()).toBe(2);
});

test('the flags are those of the workspace entered last', async ({ page, world }) => {
  const flags = part(page, 'feature flags');
  const flagsFor = (providerId: string, name: string, rule: { delay?: number; times?: number }) =>
    world.rule({
      address: `providerId%5D=${providerId}`,
      body: {
        toggles: [name, 'VESKAR_FE_MULTIPLE_WORKSPACES'].map((flag) => ({ name: flag, enabled: true })),
      },
      ...rule,
    });
  // Held back for three seconds, so that the flags of workspace 5 arrive after the change to
  // workspace 7.
  await flagsFor('5', 'OF_LONDON', { delay: 3000 });
  await flagsFor('7', 'OF_PRAGUE', { times: 9 });
  const late = page.waitForResponse(/providerId%5D=5/);
  await open(page);

  const other = await page.context().newPage();
  // Entering workspace 7 in a second window of the same context makes the first one offer to
  // switch.
  await other.goto('/?ws_id_d=7');
  await page.getByRole('button', { name: 'Switch' }).click();
  await expect(page.getByRole('banner').first()).toContainText('Studio Vltava');
  await page.goBack();
  await expect(flags).toContainText('OF_PRAGUE');
  // Waits for the whole late answer. Only then does the second look show that it did not replace
  // the flags of workspace 7.
  await (await late).finished();
  await expect(flags).toContainText('OF_PRAGUE');
});

test.describe('without a line', () => {
  test.use({ isFirstVisit: true });

  test('a read waits for it with one notice, and a poll says nothing', async ({ page }) => {
    const notice = page.getByText('You’re offline.');
    await open(page);
    await expect(part(page, 'one query')).toContainText('Fern & Fold');
    await page.context().setOffline(true);
    await page.getByRole('button', { name: 'Count in the background' }).click();
    await expect(notice).toHaveCount(0);
    await page.getByRole('button', { name: 'Two more' }).click();
    // The second press comes while the first is still waiting. Both share one notice, and later a
    // single page of two entries arrives, not two pages.
    await page.getByRole('button', { name: 'Two more' }).click();
    await expect(notice).toHaveCount(1);

    await page.context().setOffline(false);
    await expect(page.getByRole('listitem')).toHaveCount(2);
    await expect(notice).toHaveCount(0);
  });
});
