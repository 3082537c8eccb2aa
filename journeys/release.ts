import type { Page } from '@playwright/test';
import { ORDERED } from '#sandbox/http/rules.ts';

/** Brings out a new version: the files of the old one are gone until the page is reloaded. */
export async function release(page: Page) {
  let isOld = true;
  page.on('request', (request) => {
    if (request.isNavigationRequest()) isOld = false;
  });
  await page.route(/\/assets\/.*\.js$/, (route) =>
    isOld ? route.fulfill({ status: 404, headers: { [ORDERED]: 'answered' } }) : route.continue(),
  );
  await page.route('/', (route) =>
    route.request().isNavigationRequest() ? route.continue() : route.fulfill({ body: 'The new page' }),
  );
}
