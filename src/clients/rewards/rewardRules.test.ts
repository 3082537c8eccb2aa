/*
 * Checks the rules for rewards and tiers that are easy to break unnoticed: wording, dropped
 * choices, error mapping and the start of a tier's window. The functions get plain values and a
 * fixed date, so no server or form is involved.
 */
import { expect, test } from 'vitest';
import { tierWindowStart } from '#src/clients/shared/tierWindow.ts';
import { mapLoyaltyFieldErrors } from './loyaltyFieldErrors.ts';
import { checkReward, toRewardValues, toTemplateInput } from './rewardForm.ts';
import { formatRewardUsage, getRewardTypeLabel } from './rewardWords.ts';

// The remaining uses matter: a single-use reward without them has no text, and neither has a
// quantity of 0.
test.each([
  [{ usageLimit: 'NO_LIMIT' }, 'Unlimited uses'],
  [{ usageLimit: 'SINGLE_USAGE' }, undefined],
  [{ usageLimit: 'SINGLE_USAGE', usageRemaining: 1 }, '1 of 1 use remaining'],
  [{ usageLimit: 'QUANTITY_LIMIT', usageQuantity: 5, usageRemaining: 2 }, '2 of 5 uses remaining'],
  [{ usageLimit: 'QUANTITY_LIMIT', usageQuantity: 0, usageRemaining: 0 }, undefined],
])('%o reads "%s"', (usage, text) => expect(formatRewardUsage(usage)).toBe(text));

// A missing amount counts as 0, and a kind without wording of its own is just a "Reward". The last
// argument stands in for the money formatter.
test.each([
  ['LOYALTY_POINTS', null, 'Reward'],
  ['AMOUNT_DISCOUNT', null, '£0 discount'],
  ['PERCENTAGE_DISCOUNT', '12.5', '12.5% discount'],
  ['FREE_SERVICE', null, 'Free service'],
])('a reward of the kind %s is called "%s"', (type, value, label) =>
  expect(getRewardTypeLabel(type, value, (amount) => `£${amount}`)).toBe(label),
);

test('what was chosen for another kind of reward is not sent', () => {
  // The defaults have all services selected, which a free product can't use, so the check has to
  // complain until a product is chosen.
  const values = {
    ...toRewardValues(undefined),
    name: ' Free shampoo ',
    type: 'FREE_PRODUCT' as const,
    value: '5',
  };
  expect(checkReward(values)).toHaveProperty('products');
  // With all products selected, the id 7 is an exception; it has to be sent as well.
  const chosen = { ...values, products: { allSelected: true, ids: ['7'] } };
  expect(checkReward(chosen)).toEqual({});
  expect(toTemplateInput(chosen, 'TIERS')).toMatchObject({
    name: 'Free shampoo',
    value: null,
    services: { all: false, ids: [] },
    products: { all: true, ids: ['7'] },
  });
});

test('the server’s limit stands at its field, any other failure at none', () => {
  const fields = [
    { path: ['input', 'earnLimit'], code: 'LESS_THAN_OR_EQUAL_TO', options: [{ value: '10' }] },
    { path: ['input', 'name'], code: 'TOO_ODD' },
  ];
  const failure = (extensions: object) => ({ graphQLErrors: [{ extensions }] });
  // Takes the last part of the path, so "input.earnLimit" belongs to "earnLimit".
  const last = (path: string) => path.split('.').at(-1);
  expect(mapLoyaltyFieldErrors(failure({ code: 'INVALID_INPUT', details: { fields } }), last)).toEqual({
    earnLimit: 'Enter a number up to 10',
    name: 'Unknown error with this field',
  });
  // Without a list of fields there is nothing to show at a field, even if the code is the same.
  expect(mapLoyaltyFieldErrors(failure({ code: 'INVALID_INPUT' }), last)).toBeUndefined();
});

test.each([
  ['LIFETIME', '2020-01-01', '2020-01-01'],
  ['TWELVE_MONTHS', '2025-01-19', '2025-03-19'],
  ['TWELVE_MONTHS', '2026-02-19', '2026-02-19'],
] as const)('%s: progress since %s counts from %s', (validityPeriod, startDate, from) => {
  // Seen from 19 March 2026, twelve months reach back to 19 March 2025. A start in January 2025 is
  // earlier, so the window begins in March; a start in February 2026 is later and stays. A
  // lifetime has no such limit.
  const start = tierWindowStart({
    validityPeriod,
    startDate: Temporal.PlainDate.from(startDate),
    now: Temporal.PlainDate.from('2026-03-19'),
  });
  expect(start.toString()).toBe(from);
});
