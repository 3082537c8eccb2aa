import type { Page } from '@playwright/test';
import { expect, test } from '#journeys/harness.ts';
import { button, field, qa } from '#journeys/locators.ts';

test.use({
  isFirstVisit: true,
  expectedError:
    /loadable-retry|Failed to (load|fetch)|ERR_(FAILED|INTERNET_DISCONNECTED)|ApiRequestError|CombinedError/,
});

const AMARA = '/team/5000003/edit';

test.describe('a file that is fetched ahead', () => {
  test.use({ savesData: false });

  test('takes nothing away when it stays away', async ({ page }) => {
    let asked = 0;
    await page.route(/\/DrawersAhead[^/]*$/, (route) => {
      asked++;
      return route.abort();
    });
    await page.goto('/team/add');
    await field(page, 'First name').fill('Ann');
    // All attempts, and the pauses between them.
    await expect.poll(() => page.clock.runFor(1000).then(() => asked)).toBeGreaterThanOrEqual(4);
    await page.clock.runFor(5000);
    await expect(field(page, 'First name')).toHaveValue('Ann');
    await expect(button(page, 'Retry')).toHaveCount(0);
  });
});

test('a section opened offline waits in its own place, and what was typed can be saved', async ({ page }) => {
  await page.goto(AMARA);
  await field(page, 'Last name').fill('Cole-Reid');
  await page.context().setOffline(true);
  await qa(page, 'commissions').click();
  await expect(page.getByRole('heading', { name: "You're offline" })).toBeVisible();
  await qa(page, 'personal').click();
  await expect(field(page, 'Last name')).toHaveValue('Cole-Reid');
  await button(page, 'Save').click();
  await expect(page.getByText("You're offline, so this didn't go through.")).toBeVisible();

  await qa(page, 'commissions').click();
  await page.context().setOffline(false);
  await expect(page.getByRole('heading', { name: "You're offline" })).toHaveCount(0);
  await expect(button(page, 'Retry')).toHaveCount(0);
  await button(page, 'Save').click();
  await expect(page.getByText('Team member updated')).toBeVisible();
});

/** The old files are gone until the page is loaded anew. */
async function release(page: Page) {
  let isOld = true;
  page.on('request', (request) => {
    if (request.isNavigationRequest()) isOld = false;
  });
  await page.route(/\/assets\/.*\.js$/, (route) =>
    isOld ? route.fulfill({ status: 404 }) : route.continue(),
  );
  await page.route('/', (route) =>
    route.request().isNavigationRequest() ? route.continue() : route.fulfill({ body: 'The new page' }),
  );
}

test('a release waits until what is being typed has been saved', async ({ page }) => {
  await page.goto(AMARA);
  await field(page, 'Last name').fill('Cole-Reid');
  await release(page);
  await qa(page, 'commissions').click();
  await expect(page.getByRole('heading', { name: "There's a new version of Quorvel" })).toBeVisible();
  await expect(button(page, 'Reload')).toBeVisible();
  await button(page, 'Save').click();
  await expect(page.getByText('Team member updated')).toBeVisible();

  // The new version may just be coming by itself.
  await expect(() => page.goto(AMARA)).toPass();
  await expect(field(page, 'Last name')).toHaveValue('Cole-Reid');
});
