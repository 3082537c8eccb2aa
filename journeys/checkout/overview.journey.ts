/*
 * Checks when `/sales` shows an introduction and when it leads on to the list of sales. That
 * depends on the answer to `hasSalesOrders` and on a dismissal kept in the browser's local
 * storage. Each test starts in an empty salon, which the last one replaces with a salon that has
 * sales.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { add } from './counter.ts';
import { payInCash } from './sales.ts';
import { button } from '#journeys/locators.ts';

const overview = (page: Page) => page.getByRole('heading', { name: 'Ready for your first sale' });
/**
 * Needs something after `/sales/`, so the bare address, where the introduction appears, doesn't
 * match.
 */
const expectLists = (page: Page) => expect(page).toHaveURL(/\/sales\/[\w-]+/);

test.beforeEach(({ world }) => world.seed({ salon: 'empty' }));

test('a business sees the overview until its first sale', async ({ page }) => {
  await page.goto('/catalogue/products/new');
  await page.getByLabel('Product name').fill('Wax');
  await page.getByLabel('Retail price').fill('9');
  await button(page, 'Save').click();
  await expect(page.getByLabel('Product name')).toBeHidden();

  await page.goto('/sales');
  await button(page, 'Go to sales').click();
  await expectLists(page);
  // Going on to the list is not a dismissal, so the introduction has to be back on the next visit.
  await page.goto('/sales');
  await expect(overview(page)).toBeVisible();
  expect(await violations(page, 'main')).toEqual([]);
  await button(page, 'Start a sale').click();
  await add(page, 'Wax');
  await payInCash(page, '9');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expectLists(page);
  await page.goto('/sales');
  await expectLists(page);
});

test('it is left out without an answer, and not asked for once it is dismissed', async ({ page, world }) => {
  await world.rule({ operation: 'hasSalesOrders', status: 400 });
  await page.goto('/sales');
  await expectLists(page);
  await page.goto('/sales');
  await button(page, 'Don’t show this again').click();
  await expectLists(page);
  expect(await page.evaluate(() => localStorage.getItem('showNewPosOverviewPage'))).toBe('false');
  await page.goto('/sales');
  await expectLists(page);
  // The refused visit and the one with the dismissal each asked once. The third visit found the
  // stored “false” and didn't ask.
  expect(await world.log('hasSalesOrders')).toHaveLength(2);
});

test('a salon that sells sees its list before the answer', async ({ page, world }) => {
  await world.seed({ salon: 'main' });
  const answer = await world.hold({ operation: 'hasSalesOrders' });
  await page.goto('/sales');
  await page.getByRole('table', { name: 'Sales' }).getByRole('link').first().click();
  await expect(page.getByRole('dialog')).toBeVisible();
  // The answer comes only after a sale has been opened from the list. It must not lead the user
  // away, so address and dialog are checked again.
  await answer();
  await expect(page).toHaveURL(/\/sales\/list\/drawer\/sale\//);
  await expect(page.getByRole('dialog')).toBeVisible();
});
