/*
 * Checks money from calculation to display: exact decimal arithmetic, the decimals of each
 * country's currency, the wording of prices, and the split of an amount at its decimal separator.
 * The price rows share one formatter with GBP as its fallback, while the rows for parts bring
 * their own currency and locale.
 */
import { expect, test } from 'vitest';
import { countriesByValue } from '#src/localisation/places/countries.ts';
import { placesOf } from './currencyPlaces.ts';
import { getMoneyFormat } from './formatMoney.ts';
import { createPriceFormatter } from './formatPrice.ts';
import { addAmounts, compareAmounts, multiplyAmount, roundAmount, subtractAmounts } from './money.ts';
import { getCurrencyParts } from './useCurrencyParts.ts';

test('amounts are exact, and halves round away from zero', () => {
  // Binary numbers would give 0.6000000000000001 here. Text and numbers may be mixed, because Big
  // reads a number by its decimal text.
  expect(addAmounts('0.1', '0.2', 0.3)).toBe('0.6');
  // Without a number of places, `toFixed` writes no trailing zeros, so this is "-0.1" and not
  // "-0.10".
  expect(subtractAmounts('1', '1.10')).toBe('-0.1');
  expect(multiplyAmount('19.99', 3)).toBe('59.97');
  expect(['1.005', '-1.005', '2.5', 1.005].map((amount) => roundAmount(amount, 2))).toEqual([
    '1.01',
    '-1.01',
    '2.50',
    '1.01',
  ]);
  // Tells this rounding from rounding halves to even, which would give "2".
  expect(roundAmount('2.5', 0)).toBe('3');
  expect(compareAmounts('10', '9.99')).toBe(1);
});

test('amounts have as many decimals as people see, in every country', () => {
  const currencies = Object.values(countriesByValue).map((country) => country!.data.currency);
  // What the platform's own currency data says. `placesOf` keeps its lists by hand, and this
  // comparison shows where the two differ; the filter leaves the differing codes in the failure
  // message.
  const seen = (currencyCode: string) =>
    getMoneyFormat({ currencyCode }).resolvedOptions().maximumFractionDigits;
  expect(currencies.filter((currency) => placesOf(currency) !== seen(currency))).toEqual([]);
});

const formatPrice = createPriceFormatter('GBP');

// `as const` keeps texts such as 'starts_at' as literal types, which `priceType` needs. In the JPY
// row the currency has no decimals, so 1999 becomes "1999e-0" and stays 1,999, where GBP gives
// 19.99.
test.each([
  [{ price: '1234.5' }, '£1,234.50'],
  [{ price: 1.005 }, '£1.01'],
  [{ price: 0 }, '£0.00'],
  [{ price: 0, enableFromFree: true }, 'Free'],
  [{ price: 0, enableFromFree: true, priceType: 'starts_at' }, 'Free and up'],
  [{ price: 20, priceType: 'starts_at' }, 'From £20.00'],
  [{ price: 20, priceType: 'free' }, 'Free'],
  [{ price: 1999, subunit: true }, '£19.99'],
  [{ price: 1999, subunit: true, currencyCode: 'JPY' }, '¥1,999'],
  [{ price: 25, precision: 0, currencyCode: undefined }, '£25'],
  [{ price: 0.0525, minimumFractionDigits: 2, maximumFractionDigits: 4 }, '£0.0525'],
  [{ price: null }, ''],
] as const)('%j: %s', (price, text) => expect(formatPrice(price)).toBe(text));

// A row's own `locale` replaces the default, as it is spread later. In the French row the sign
// follows the decimals, so it belongs to the second part.
test.each([
  [{ amount: 1234.5, currencyCode: 'GBP' }, ['£1,234', '.50', '£1,234.50']],
  [{ amount: 1234, currencyCode: 'JPY' }, ['¥1,234', '', '¥1,234']],
  [{ amount: 1234 }, ['', '', '']],
  // No French amount breaks at a blank.
  [
    { amount: 1234.5, currencyCode: 'EUR', locale: 'fr-FR' },
    ['1\u00a0234', ',50\u00a0€', '1\u00a0234,50\u00a0€'],
  ],
])('the parts of %j', (money, parts) =>
  expect(getCurrencyParts({ locale: 'en-GB', ...money })).toEqual(parts),
);
