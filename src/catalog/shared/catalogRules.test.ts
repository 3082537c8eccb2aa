// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { getTimeRangeErrors, totalAvailabilityTime } from '#src/catalog/resources/resourceTimes.ts';
import { parseResourceTypeValue } from '#src/catalog/resources/resourceTypeChoices.ts';
import { isValidGtin } from '#src/catalog/inventory/barcodes.ts';
import type { BundleTerms, LevelTerms } from './catalogTerms.ts';
import {
  filterServiceOptionGroups,
  type ServiceOptionGroup,
} from '#src/catalog/service-picker/groupedServiceOptions.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import { getDataForPackageOfferItems, getPackageItemDurationInSeconds } from './offerTerms.ts';
import { formatMeasure } from '#src/catalog/inventory/productMeasures.ts';
import { retailPriceNotAboveValue } from '#src/catalog/vouchers/retailPriceNotAboveValue.ts';
import { formatSelectionLimitHint } from './selectionLimits.ts';

/**
 * The base is 30 minutes for 10.00. One team member has a length and price of their own, the other
 * a length of 0 and no price, and one location has only a length.
 */
const level: LevelTerms = {
  id: '1',
  name: 'Cut',
  price: '10.00',
  priceType: 'FIXED',
  duration: 30,
  timeSegments: [],
  employeeOverrides: [
    { employee: { id: 'quick' }, duration: 20, price: '20.00' },
    { employee: { id: 'usual' }, duration: 0 },
  ],
  locationOverrides: [{ location: { id: 'soho' }, duration: 45 }],
};

// The team member's 20 minutes win over the location's 45, giving 1200 seconds. A length of 0
// counts as no override, so "usual" falls back to the location's 45 minutes, or 2700 seconds.
// Without any match the base of 30 minutes applies.
test.each([
  ['quick', 'soho', 1200],
  ['usual', 'soho', 2700],
  [null, 'camden', 1800],
])('%s in %s takes %i seconds', (employeeId, locationId, seconds) => {
  const packageItem = { servicePricingLevel: level };
  expect(getPackageItemDurationInSeconds({ packageItem, employeeId, locationId })).toBe(seconds);
});

test("an item without a pricing level takes up its slot, and the shares add up to the bundle's price", () => {
  const items = [
    { id: 'gone' },
    { id: 'a', servicePricingLevel: level },
    { id: 'b', servicePricingLevel: level },
  ];
  const bundle = { customPrice: '25.00', items } as unknown as BundleTerms;
  // The callback gets the place in the full list: "gone" has place 0, so "a" at place 1 gets
  // "quick", and "b" at place 2 gets undefined. Their prices of 20 and 10 make 30, and scaled to
  // 25.00 they become 16.67 and 8.33.
  expect(getDataForPackageOfferItems(bundle, 2, (place) => [null, 'quick'][place])).toMatchObject([
    { id: 'a', employeeId: 'quick', nonDiscountedPrice: 20, retailPrice: 16.67 },
    { id: 'b', employeeId: undefined, nonDiscountedPrice: 10, retailPrice: 8.33 },
  ]);
});

// Three equal items must add up to the price as rounded to the given decimals. 45.375 splits
// evenly into 15.125 each, but 45.38 can't be split into three equal amounts of whole cents, so
// one share has to differ.
test.each([
  ['45.375', 3, 45.375],
  ['45.375', 2, 45.38],
  ['4500.00', 0, 4500],
])('a bundle for %s is offered with %i decimals', (customPrice, places, price) => {
  const items = ['a', 'b', 'c'].map((id) => ({ id, servicePricingLevel: level }));
  const shares = getDataForPackageOfferItems(
    { customPrice, items } as unknown as BundleTerms,
    places,
    () => null,
  );
  // `toBe` compares exactly, and a plain sum of floating-point numbers could miss the price by a
  // tiny fraction.
  expect(Number(addAmounts(...shares.map(({ retailPrice }) => retailPrice)))).toBe(price);
});

test('a search keeps a matching category whole, and of the others only what matches', () => {
  const group = (label: string, ...names: string[]) =>
    ({
      label,
      values: names.map((name) => ({ service: { data: { name } }, spls: [] })),
    }) as unknown as ServiceOptionGroup;
  // "Hair" matches by its label and keeps "Trim", which doesn't match itself. "Colour" keeps one
  // of its two services and is marked as not selectable as a group, and "Nails" disappears.
  expect(
    filterServiceOptionGroups('hair', [
      group('Hair', 'Trim'),
      group('Colour', 'Hair colour', 'Tint'),
      group('Nails', 'Gel'),
    ]),
  ).toEqual([group('Hair', 'Trim'), { ...group('Colour', 'Hair colour'), unselectableGroup: true }]);
});

// A maximum of 0 sets no upper limit, so 2 and 0 read "Select 2". Only 1 and 1 has a wording of
// its own for equal limits, and two zeros give no hint.
test.each([
  [1, 1, 'Select one'],
  [0, 3, 'Select up to 3'],
  [2, 0, 'Select 2'],
  [2, 2, 'Select between 2 and 2'],
  [0, 0, undefined],
])('at least %i and at most %i add-ons', (minimum, maximum, hint) =>
  expect(formatSelectionLimitHint(minimum, maximum)).toBe(hint),
);

// From the right, the digits weigh 1 and 3 in turn: the first code adds up to 90, a multiple of
// 10, and the third to 91. Eleven zeros would pass that sum and fail only by their length.
test.each([
  ['4006381333931', true],
  ['96385074', true],
  ['4006381333932', false],
  ['00000000000', false],
  ['400638 333931', false],
])('the barcode %s', (code, isValid) => expect(isValidGtin(code)).toBe(isValid));

// A price equal to the value is still accepted; the message starts at one cent more.
test.each([
  ['50', ''],
  ['', ''],
  ['50.01', 'The retail price is higher than the voucher value'],
])('a voucher of 50 at the price "%s"', (price, message) =>
  expect(retailPriceNotAboveValue({ value: '50' })(price)).toBe(message),
);

// "constructor" is a name that plain objects inherit, so looking up a unit must not mistake it for
// a known one.
test.each([
  ['whole', null, 'A whole product'],
  ['grams', null, '-'],
  ['grams', 250, '250 g'],
  ['constructor', 1, '-'],
])('the measure %s of %s', (unit, value, text) => expect(formatMeasure(unit, value)).toBe(text));

test("a day's ranges add up, and may touch but not overlap", () => {
  const range = (startTime: string, endTime: string) => ({ startTime, endTime });
  // 3.5 hours and 11 hours make 14.5, with the end of the day counted as 24:00.
  expect(totalAvailabilityTime([range('09:00', '12:30'), range('13:00', 'END_OF_DAY')])).toEqual({
    hours: 14,
    minutes: 30,
  });
  // The third range starts at 12:55, before the second ends at 13:00, and only the later of the
  // two gets the error. The last one has no length, which is an error too.
  const errors = getTimeRangeErrors([
    range('START_OF_DAY', '12:00'),
    range('12:00', '13:00'),
    range('12:55', '14:00'),
    range('15:00', '15:00'),
  ]);
  expect(errors.map(Boolean)).toEqual([false, false, true, true]);
});

// The value needs exactly one colon with a name after it: these have no colon, nothing after it,
// and a second colon.
test.each(['Room', 'bed:', 'bed:Room: large'])('"%s" is no icon and name', (value) =>
  expect(() => parseResourceTypeValue(value)).toThrow('Invalid resource type format'),
);
