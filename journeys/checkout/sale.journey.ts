import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { findCase, SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import {
  add,
  button,
  cart,
  openNewSale,
  saleTitle,
  searchField,
  SHAMPOO,
  tile,
  toPay,
  total,
} from './counter.ts';

const DRAWER = '[role="dialog"].root-container';

async function openCutAndFinish(page: Page, world: World) {
  const { bookingIds } = await findCase(world, 'the clocks change on 2026-03-29');
  await page.goto(`/appointments/${bookingIds[0]}`);
  await expect(button(page, 'Checkout')).toBeVisible({ timeout: SALON_IS_BUILT });
}

async function stockOfShampoo(page: Page) {
  await searchField(page).fill(SHAMPOO);
  return Number(/(\d+) in stock/.exec(await tile(page, SHAMPOO).innerText())![1]);
}

test('an appointment, a service and a product are paid in cash and become a sale', async ({
  page,
  world,
}) => {
  await openCutAndFinish(page, world);
  await button(page, 'Checkout').click();
  await expect(total(page)).toContainText('£58.00');
  const stock = await stockOfShampoo(page);
  await add(page, 'Fringe trim', SHAMPOO);
  await expect(total(page)).toContainText('£92.00');
  await expect(cart(page)).toContainText('15 min with Priya Nair');
  await searchField(page).clear();
  expect(await violations(page, DRAWER)).toEqual([]);

  await button(page, 'Continue to payment').click();
  await button(page, 'Cash').click();
  await page.getByRole('textbox', { name: 'Amount given' }).fill('100');
  await expect(page.getByRole('dialog', { name: 'Add cash payment' })).toContainText('Change£8.00');
  await button(page, 'Add payment').click();
  await expect(toPay(page)).toHaveText('Change£8.00');
  await expect(page.getByRole('dialog', { name: 'Add cash payment' })).toBeHidden();
  expect(await violations(page, DRAWER)).toEqual([]);
  await button(page, 'Pay now').click();

  await expect(saleTitle(page)).toBeVisible();
  await expect(page.locator('[data-qa="paid"]')).toContainText('£92.00');
  await expect(page.locator('[data-qa="change"]')).toContainText('£8.00');
  expect(await violations(page, DRAWER)).toEqual([]);

  await page.goBack();
  await expect(page.getByText('Sale total')).toBeVisible();
  await expect(page.locator(DRAWER)).toContainText('Complete');
  await expect(button(page, 'Checkout')).toBeHidden();
  await openNewSale(page, world);
  expect(await stockOfShampoo(page)).toBe(stock - 1);
});
