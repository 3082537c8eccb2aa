/*
 * Tests the item editor's pure rules without rendering anything. They cover converting gift card
 * validities, turning typed amounts into the figures that are sent, refusing bad input, and
 * disabling the price field. The tables run one test per row, and each row is a boundary that a
 * change could easily move.
 */
import { expect, test } from 'vitest';
import { GIFT_CARD_VALIDITY_PERIODS } from '#src/catalog/wire.ts';
import { parseValidityOption, toGiftCardExpirationPeriod, toGiftCardValidity } from './giftCardValidity.ts';
import {
  findItemErrors,
  isPriceFieldDisabled,
  type Overrides,
  toOverridesWithPrices,
} from './itemOverrides.ts';

test('every validity survives the way to the service and back', () => {
  expect(toGiftCardValidity('days_14')).toEqual({
    validForType: 'LIMITED',
    validForUnit: 'DAYS',
    validForValue: 14,
  });
  // Goes through the whole list, so a period added to it must convert both ways.
  expect(GIFT_CARD_VALIDITY_PERIODS.map(toGiftCardValidity).map(toGiftCardExpirationPeriod)).toEqual(
    GIFT_CARD_VALIDITY_PERIODS,
  );
  expect(toGiftCardExpirationPeriod({ validForType: 'never_ending' })).toBe('never');
  // A parsed option keeps its value as text, '6', whereas `toGiftCardValidity` gives a number.
  expect(parseValidityOption('LIMITED--6--MONTHS')).toEqual({
    validForType: 'LIMITED',
    validForValue: '6',
    validForUnit: 'MONTHS',
  });
});

// The columns are the overrides, whether the list price counts, and what is sent. The first row
// also shows that `isBasePriceDirty` is left out.
test.each<[Overrides, boolean, object]>([
  [{ salePrice: '', basePrice: '', isBasePriceDirty: true }, false, { salePrice: '0', basePrice: '0' }],
  [{ listPrice: '' }, true, { listPrice: '0' }],
  [{ listPrice: '' }, false, { listPrice: '' }],
  [{ basePrice: '12.' }, false, { basePrice: '12.00' }],
  [{ basePrice: '.' }, false, { basePrice: '0.00' }],
])('%j is previewed as a number', (overrides, doesListPriceCount, sent) =>
  expect(toOverridesWithPrices(overrides, doesListPriceCount)).toEqual(sent),
);

const percent = (value: string): Overrides => ({
  discounts: [{ id: 'manual', type: 'MANUAL', value: { type: 'PERCENTAGE', value } }],
});

test.each<[Overrides, string[]]>([
  [{ basePrice: '0' }, []],
  [{ basePrice: '' }, ['price']],
  [{ basePrice: '.' }, ['price']],
  [percent('100'), []],
  [percent('100.01'), ['discount']],
  [percent(''), ['discount']],
  [{ quantity: 999 }, []],
  [{ quantity: 5000 }, ['quantity']],
])('%j is refused at %j', (overrides, fields) => {
  const errors = findItemErrors(overrides, { maxQuantity: 999 });
  // The result has a key for every field, with undefined where nothing is wrong, so only keys with
  // a message are compared.
  expect(Object.entries(errors).flatMap(([field, error]) => (error ? field : []))).toEqual(fields);
});

test('only a custom gift card is priced without the right to', () => {
  const field = { canEditPrice: false, isChangingItem: true };
  expect(isPriceFieldDisabled({ ...field, isCustomGiftCard: true })).toBe(false);
  expect(isPriceFieldDisabled({ ...field, isCustomGiftCard: false })).toBe(true);
});
