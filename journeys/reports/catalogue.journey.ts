import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { tabTo } from '#journeys/keys.ts';
import { button, heading, qa } from '#journeys/locators.ts';

const HOME = '/analytics/list';
const rows = (page: Page) => qa(page, 'reports-home').getByRole('listitem');
const group = (page: Page, name: string) =>
  page.getByRole('navigation', { name: 'Reports' }).getByRole('link', { name });

async function open(page: Page, address = HOME) {
  await page.goto(address);
  await expect(rows(page).first()).toBeVisible({ timeout: SALON_IS_BUILT });
}

test('reports are found by name, kept in order by the address, and starred without a mouse', async ({
  page,
}) => {
  await open(page);
  await expect(heading(page, 'Custom')).toBeVisible();
  await page.getByRole('searchbox', { name: 'Search' }).last().fill('sales');
  const ofAll = ['Online sales', 'Performance', 'Sales summary', 'Finance summary', 'Team sales'];
  await expect(rows(page)).toContainText(ofAll);
  await button(page, 'By category').click();
  await page.getByRole('menuitemradio', { name: 'Name (Z-A)' }).click();
  const backwards = ofAll.toSorted().toReversed();
  await expect(rows(page)).toContainText(backwards);
  await page.reload();
  await expect(rows(page)).toContainText(backwards);

  await expect(group(page, 'Favorites')).toBeHidden();
  await tabTo(button(rows(page).filter({ hasText: 'Sales summary' }), 'Add to favorites'), 'Enter');
  await group(page, 'Favorites').click();
  await expect(rows(page)).toHaveText([/Sales summary/]);
  await rows(page)
    .getByRole('link', { name: /^Sales summary/ })
    .click();
  await expect(button(page, 'Add to favorites')).toHaveAttribute('aria-pressed', 'true');
  await button(page, 'All reports').click();
  await group(page, 'Month end').click();
  await expect(qa(page, 'reports-folder').getByRole('listitem')).toHaveCount(3);
});

test('a star that is taken back at once stays off, however slow the line is', async ({ page, world }) => {
  await open(page);
  const star = button(rows(page).filter({ hasText: 'Sales summary' }), 'Add to favorites');
  const release = await world.hold({ operation: 'addToFavourites' });
  await star.click();
  await expect(star).toHaveAttribute('aria-pressed', 'true');
  await star.click();
  const isBack = page.waitForResponse((response) =>
    Boolean(response.request().postData()?.includes('deleteFromFavourites')),
  );
  await release();
  await isBack;
  await page.reload();
  await expect(star).toHaveAttribute('aria-pressed', 'false');
});

test.describe('with a line that fails', () => {
  test('a list that can’t be read says so, and can be asked again', async ({ page, world }) => {
    await world.rule({ operation: 'getReportGroups', status: 500 });
    await page.goto(HOME);
    await button(page, 'Retry').click({ timeout: SALON_IS_BUILT });
    await expect(rows(page).first()).toBeVisible();
  });
});

test('who is blocked from a report is led away from it, and who may see one finds it', async ({
  page,
  openAs,
}) => {
  test.slow();
  const share = async (address: string, level: string) => {
    await page.goto(address);
    await button(page, 'Share').click({ timeout: SALON_IS_BUILT });
    const dialog = page.getByRole('dialog', { name: 'Share report' });
    await dialog.getByRole('combobox', { name: 'Access for Amara Osei' }).selectOption({ label: level });
    expect(await violations(page)).toEqual([]);
    await button(dialog, 'Save').click();
    await expect(page.getByText('Sharing settings saved.')).toBeVisible();
    await expect(dialog).toBeHidden();
  };
  const amara = await openAs('stylist');
  await amara.goto('/analytics/reports/payments_summary');
  await expect(heading(amara, 'Payments summary')).toBeVisible({ timeout: SALON_IS_BUILT });
  await expect(button(amara, 'Share')).toBeHidden();
  await share('/analytics/reports/payments_summary', 'No access');
  await expect(heading(amara, 'You don’t have permissions to view this report')).toBeVisible();

  await share('/analytics/reports/5000001', 'Can view');
  await expect(page.getByText('Shared with 1 person')).toBeVisible();
  await button(amara, 'Go to all reports').click();
  await group(amara, 'Shared with me').click();
  await rows(amara)
    .getByRole('link', { name: /^Team sales/ })
    .click();
  await expect(heading(amara, 'Team sales')).toBeVisible();
  await expect(button(amara, 'Export')).toBeHidden();
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 360, height: 740 }, hasTouch: true, isMobile: true });

  test('groups and folders stand above the list', async ({ page }) => {
    await open(page);
    await page.getByRole('tab', { name: 'Custom' }).click();
    await expect(rows(page)).toHaveCount(1);
    expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBeLessThanOrEqual(360);
    expect(await violations(page)).toEqual([]);
  });
});
