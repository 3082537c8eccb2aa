// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { getBookingItemAddOnRef } from '#src/appointments/booking-items/serviceAddOns.ts';
import { buildProtectionFeeItems } from './protectionFees.ts';

// Items a and b share pricing level 7, yet their positions 0 and 1 keep them apart. Item c costs
// nothing and yields no service line, but its add-on of 2 × 4.00 does, under 2-7.
test('the same service twice gives two lines, and a free one keeps its add-on', () => {
  const addOn = { id: '3', name: 'Oil', quantity: 2, durationInSeconds: 0, price: '4.00' };
  // The cast lets a line carry just the fields this test needs.
  const line = (price: string) => ({ price, priceType: 'fixed' }) as never;
  const { items } = buildProtectionFeeItems({
    customerId: '1',
    bookedItems: ['a', 'b', 'c'].map((key) => ({
      key,
      servicePricingLevelId: '7',
      serviceAddOns: key === 'c' ? [addOn] : [],
    })),
    prices: {
      a: line('85.00'),
      b: line('85.00'),
      c: line('0.00'),
      [getBookingItemAddOnRef('c', '3')]: line('8.00'),
    },
  });
  expect(
    items.map(({ type, serviceAddOnCorrelationId, totalGross }) => [
      type,
      serviceAddOnCorrelationId,
      totalGross,
    ]),
  ).toEqual([
    ['SERVICE_PRICING_LEVEL', '0-7', '85.00'],
    ['SERVICE_PRICING_LEVEL', '1-7', '85.00'],
    ['SERVICE_ADD_ON', '2-7', '8.00'],
  ]);
});
