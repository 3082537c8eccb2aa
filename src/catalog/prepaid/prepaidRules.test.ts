/*
 * Checks the rules behind voucher labels, voucher discounts and gift card availability with tables
 * of inputs and expected results.
 */
import { expect, test } from 'vitest';
import { getGiftCardsAvailability } from '#src/catalog/gift-cards/useGiftCardsAvailability.ts';
import { getRedeemOnServicesLabel, getVoucherDiscountPercent } from '#src/catalog/vouchers/voucherTerms.ts';
import { QUORVEL_SETTING } from '#src/payment-processing/wire.ts';

// Each row is evaluated twice, first with `isShort` false and then true, so the long label comes
// before the short one. The last row shows that a given service name and duration replace the
// count.
test.each([
  [0, undefined, undefined, 'Redeem on all services', 'all services'],
  [1, undefined, undefined, 'Redeem on 1 service', '1 service'],
  [3, undefined, undefined, 'Redeem on 3 services', '3 services'],
  [1, 'Haircut', 30, 'Redeem on Haircut 30 min', 'Haircut 30 min'],
])('%s services, named %s', (count, name, minutes, long, short) => {
  expect([false, true].map((isShort) => getRedeemOnServicesLabel(count, name, minutes, isShort))).toEqual([
    long,
    short,
  ]);
});

// The last row fixes the rounding: (120 - 100) / 120 is 16.67 percent, which becomes 17.
test.each([
  ['50', '50', 0],
  ['50', '40', 20],
  ['120', '100', 17],
])('worth %s and sold for %s is %s percent off', (value, retailPrice, percent) =>
  expect(getVoucherDiscountPercent({ value, retailPrice })).toBe(percent),
);

const { PAYMENTS_ENABLED, PAYMENTS_COMING_SOON } = QUORVEL_SETTING;

test.each([
  [PAYMENTS_ENABLED, true, true, ['giftCardsAvailableOnline']],
  [PAYMENTS_ENABLED, true, false, ['showOnlineProfileUpsellingBanner']],
  [PAYMENTS_ENABLED, false, true, ['giftCardsAvailableInStoreOnly', 'showPaymentsUpsellingBanner']],
  [PAYMENTS_COMING_SOON, true, true, ['giftCardsAvailableInStoreOnly', 'giftCardsAvailableOnline']],
])('gift cards at level %s, taking cards: %s, published: %s', (level, takesCards, isPublished, holding) => {
  // Reduces the result to the names of the flags that hold, so a flag that wrongly turns on fails
  // the test too. The names keep the property order of the returned object, and the expected lists
  // must follow it.
  const flags = Object.entries(getGiftCardsAvailability(level, takesCards, isPublished));
  expect(flags.flatMap(([name, holds]) => (holds ? name : []))).toEqual(holding);
});
