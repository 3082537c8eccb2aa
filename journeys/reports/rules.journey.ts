/*
 * Follows the advanced filters of a report from the column header or the panel to the table. The
 * first test makes two rules, reorders them, lets applying fail once, and then finds them again
 * after a reload. The second looks at a rule on a length of time. Both compare the rows of the
 * table, which change only after Apply has succeeded.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { tabTo } from '#journeys/keys.ts';
import { button } from '#journeys/locators.ts';

const panel = (page: Page) => page.getByRole('dialog', { name: 'Advanced filters' });
const chip = (page: Page, name: string) => button(page, `Advanced filters: ${name}`);
/**
 * Cells that are hidden are left out, so the texts can be compared as what a person sees in the
 * table.
 */
const values = (page: Page) => page.getByRole('cell').filter({ visible: true });

test('rules are made, moved and kept by the address; those that can’t be applied stay typed', async ({
  page,
  world,
}) => {
  test.slow();
  await page.goto('/analytics/reports/sales_summary?groupBy=type');
  await expect(values(page).first()).toBeVisible({ timeout: SALON_IS_BUILT });
  // Kept to prove later that a failed Apply leaves the table as it was.
  const before = await values(page).allInnerTexts();

  await page.getByRole('columnheader', { name: /Total sales/ }).hover();
  await button(page, 'Filter by Total sales').click();
  await button(panel(page), 'Add rule').click();
  await page.getByRole('menuitem', { name: 'Type' }).click();
  await button(panel(page), 'Apply').click();
  // One message for each rule, as neither has a value yet. Apply keeps the panel open.
  await expect(panel(page).getByText('Enter a value')).toHaveCount(2);
  await panel(page).getByRole('combobox', { name: 'Condition for Total sales' }).selectOption('is_more_than');
  await panel(page).getByRole('textbox', { name: 'Total sales' }).fill('20');
  await button(panel(page), /^Type/).click();
  await button(page, 'Products').click();
  // Closes the list of types alone; the steps that follow still need the panel.
  await page.keyboard.press('Escape');
  expect(await violations(page)).toEqual([]);

  await tabTo(button(panel(page), 'Reorder Type'), 'Space');
  await expect(page.getByText('Type is at position 2 of 2.')).toBeAttached();
  // Lets one timer turn pass, so that the arrow key isn't pressed before the drag listens for it.
  await page.evaluate(() => new Promise((resolve) => setTimeout(resolve)));
  await page.keyboard.press('ArrowUp');
  await expect(page.getByText('Type is at position 1 of 2.')).toBeAttached();
  await page.keyboard.press('Space');

  await world.rule({ operation: 'applyFilters', status: 500 });
  await button(panel(page), 'Apply').click();
  await expect(page.getByText('Failed to apply filters')).toBeVisible();
  // The 20 that was typed is shown as an amount, 20.00, and is still there after the failure. The
  // next Apply can therefore send the same rules without any typing.
  await expect(panel(page).getByRole('textbox', { name: 'Total sales' })).toHaveValue('20.00');
  expect(await values(page).allInnerTexts()).toEqual(before);

  await button(panel(page), 'Apply').click();
  await expect(chip(page, '2 rules')).toBeVisible();
  await expect(page.getByRole('row')).toHaveCount(3);
  await page.reload();
  await chip(page, '2 rules').click();
  await expect(panel(page).getByRole('button', { name: /^Reorder/ })).toHaveCount(2);
  // Type was made second and moved up, so finding it first after a reload means that the order is
  // kept as well as the rules.
  await expect(
    panel(page)
      .getByRole('button', { name: /^Reorder/ })
      .first(),
  ).toHaveAccessibleName('Reorder Type');
  await button(panel(page), 'Cancel').click();
  await button(page, 'Clear advanced filters').click();
  await expect(page.getByRole('row')).not.toHaveCount(3);
});

test('time is compared in minutes, as the rows show it, and numbers are whole', async ({ page }) => {
  await page.goto('/analytics/reports/appointments');
  await expect(values(page).first()).toBeVisible({ timeout: SALON_IS_BUILT });
  // Exact, because '30 min' would otherwise also be found inside a longer time.
  const lasting = (time: string) => page.getByRole('cell', { name: time, exact: true });
  await expect(lasting('30 min')).not.toHaveCount(0);

  await page.getByRole('columnheader', { name: /Booked time/ }).hover();
  await button(page, 'Filter by Booked time').click();
  const field = panel(page).getByRole('textbox', { name: 'Booked time' });
  await field.fill('45');
  await field.blur();
  // Leaving the field is what formats it: an amount would become 45.00 here, while minutes stay
  // 45.
  await expect(field).toHaveValue('45');
  await expect(panel(page).getByText('min', { exact: true })).toBeVisible();
  await button(panel(page), 'Apply').click();
  await expect(chip(page, '1 rule')).toBeVisible();
  // The condition is left as the panel offers it: 30 drops out and 45 itself still passes. The
  // check for 45 also shows that the table isn't merely empty while it loads.
  await expect(lasting('30 min')).toHaveCount(0);
  await expect(lasting('45 min')).not.toHaveCount(0);
});
