import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { tabTo } from '#journeys/keys.ts';
import { button } from '#journeys/locators.ts';

const chart = (page: Page, name: string) => page.getByRole('slider', { name, exact: true });
const gallery = (state: string, more = '') =>
  `/dev/gallery/rich-widget-card?bare=1&state=${encodeURIComponent(state)}${more}`;

test('a report’s chart tells what the table has, and the person decides what is drawn', async ({ page }) => {
  await page.goto('/analytics/reports/sales_summary?shortcut=last_30_days');
  const sales = chart(page, 'Total sales');
  await expect(sales).toBeVisible({ timeout: SALON_IS_BUILT });
  await tabTo(sales);
  const best = page.getByRole('row').nth(1);
  const name = await best.getByRole('rowheader').innerText();
  const total = await best.getByRole('cell').last().innerText();
  await expect(sales).toHaveAttribute('aria-valuetext', `${name}, Total sales ${total}`);

  await button(page, 'Customize').click();
  const panel = page.getByRole('dialog', { name: 'Customize report' });
  await panel.getByRole('button', { name: 'Columns', exact: true }).click();
  await panel.getByRole('button', { name: 'Chart', exact: true }).click();
  // The columns have the same names, and take a moment to fold.
  await expect(panel.getByRole('checkbox', { checked: true })).toHaveCount(1);
  await panel.getByRole('checkbox', { name: 'Total sales' }).uncheck();
  await panel.getByRole('checkbox', { name: 'Items sold' }).check();
  await button(panel, 'Apply').click();
  await expect(chart(page, 'Items sold')).toBeVisible();
  await expect(sales).toBeHidden();
});

test('a chart is one stop for Tab; arrows follow the direction of reading', async ({ page }) => {
  for (const [more, forwards] of [
    ['', 'ArrowRight'],
    ['&lang=ar-SA&dir=rtl', 'ArrowLeft'],
  ] as const) {
    await page.goto(gallery('Bars', more));
    const sales = chart(page, 'Total sales');
    await tabTo(sales);
    await expect(sales).toHaveAttribute('aria-valuetext', /^Mon/);
    await page.keyboard.press(forwards);
    await expect(sales).toHaveAttribute('aria-valuetext', /^Tue.*3,710/);
    await expect(page.getByText('Tue').last()).toBeVisible();
  }
});

test.describe('on a narrow phone', () => {
  test.use({ viewport: { width: 360, height: 740 } });

  test('no two labels of a chart touch', async ({ page }) => {
    for (const state of ['Bars', 'Line', 'Stacked, breakdown beside', 'Bars below zero']) {
      await page.goto(gallery(state));
      await expect(page.getByRole('slider')).toBeVisible();
      const touching = await page.locator('svg foreignObject > div').evaluateAll((labels) => {
        const boxes = labels.map((label) => {
          const range = document.createRange();
          range.selectNodeContents(label);
          return range.getBoundingClientRect();
        });
        return boxes.filter((box, index) => {
          const next = boxes[index + 1];
          return next && box.right + 2 > next.left;
        }).length;
      });
      expect(touching, state).toBe(0);
    }
    expect(await violations(page)).toEqual([]);
  });
});

test('the calendar loads no code of charts', async ({ page }) => {
  const scripts: Promise<string>[] = [];
  page.on('response', (response) => {
    if (response.request().resourceType() === 'script') scripts.push(response.text().catch(() => ''));
  });
  const withCharts = async () =>
    (await Promise.all(scripts)).filter((code) => code.includes('data-chart-axis')).length;
  await page.goto('/calendar');
  await expect(page.getByRole('button', { name: 'Today' }).first()).toBeVisible({ timeout: SALON_IS_BUILT });
  expect(await withCharts()).toBe(0);
  await page.goto('/analytics/reports/sales_summary');
  await expect(chart(page, 'Total sales')).toBeVisible();
  expect(await withCharts()).toBeGreaterThan(0);
});
