/*
 * Checks what people with narrower rights meet at the checkout, running as the stylist throughout.
 * Each test pairs what is still possible or explained with what is disabled or absent.
 */
import { findCase, SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, field } from '#journeys/locators.ts';
import { cartRow, openNewSale } from './counter.ts';

test.use({ person: 'stylist' });

test('who may not change prices sells a gift card at its value', async ({ page, world }) => {
  await openNewSale(page, world);
  await button(page, 'Gift cards').click();
  await button(page, 'Custom value').click();
  await expect(field(page, 'Price')).toBeDisabled();
  await field(page, 'Gift card value').fill('500');
  // The price follows the gift card's value although its own field is disabled; the pattern leaves
  // room for decimals after 500.
  await expect(field(page, 'Price')).toHaveValue(/^500/);
  await button(page, 'Add to cart').click();
  await expect(cartRow(page, '£500 gift card')).toContainText('£500.00');
});

test('who may not give money back reads whom to ask', async ({ page, world }) => {
  const { orderId } = (await findCase(world, 'a part-paid draft')) as unknown as { orderId: string };
  await page.goto(`/sales/orders/drawer/order/${orderId}`);
  await expect(button(page, 'Pay now')).toBeVisible({ timeout: SALON_IS_BUILT });
  await expect(button(page, 'Cancel draft sale')).toBeHidden();
  await expect(page.getByText('ask someone who can refund sales')).toBeVisible();
});

test('a gift card that somebody else sold opens for who sees them all', async ({ page, world }) => {
  const { giftCardId, code } = (await findCase(world, 'a gift card of 50')) as unknown as Record<
    string,
    string
  >;
  // Announced before the visit, because the refused request is the expected outcome here.
  world.expectFailure('403 GET /services/gift-cards/gift-cards/:id');
  await page.goto(`/sales/orders/drawer/gift-card/${giftCardId}`);
  await expect(page.getByText('You can’t see this')).toBeVisible({ timeout: SALON_IS_BUILT });
  // Comes after the refusal is visible, since a hidden check would also pass on a page that has
  // not loaded yet.
  await expect(page.getByText(code!)).toBeHidden();
});
