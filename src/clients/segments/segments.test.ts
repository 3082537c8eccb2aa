/*
 * Tests the plain functions behind the segment editors, without rendering anything. They cover
 * predefined settings, names and badges, comparison of rules, metrics the program has no words
 * for, and badge colors. Table tests lay a few changes over valid values, so each row shows just
 * what matters to it. The metrics built in the middle are shared by the mismatch and range tests.
 */
import { expect, test } from 'vitest';
import {
  DEFAULT_SEGMENT_SETTINGS,
  type PredefinedSegmentType,
  type SegmentSettings,
} from '#src/clients/wire.ts';
import { readSettings, settingsToSend, validatePredefinedSegmentSettings } from './predefinedSettings.ts';
import {
  findMismatch,
  haveRulesChanged,
  offeredMetrics,
  type RuleCondition,
  validateCondition,
  withOperator,
} from './ruleGroups.ts';
import { segmentBadgeColor, segmentsWithBadges } from './segmentBadges.ts';
import { validateSegmentDetails } from './segmentDetails.ts';

const TOO_LONG = { noReturnError: 'Must be less than the period above' };

// Each row changes the defaults of its type. The period without a return must be shorter than the
// whole period, also across units: 60 days fit into 12 months, but 365 days count as too long, as
// do 2 months against 30 days. The last row leaves the item filter at its default, where an empty
// selection is no error.
test.each<[string, PredefinedSegmentType, Partial<SegmentSettings>, object]>([
  ['12 and 12 months', 'LAPSED_CLIENTS', { noReturnPeriodValue: 12 }, TOO_LONG],
  ['11 of 12 months', 'LAPSED_CLIENTS', { noReturnPeriodValue: 11 }, {}],
  ['60 days of 12 months', 'LAPSED_CLIENTS', { noReturnPeriodValue: 60, noReturnPeriodUnit: 'DAYS' }, {}],
  [
    '365 days of 12 months',
    'LAPSED_CLIENTS',
    { noReturnPeriodValue: 365, noReturnPeriodUnit: 'DAYS' },
    TOO_LONG,
  ],
  ['2 months of 30 days', 'LAPSED_CLIENTS', { periodValue: 30, periodUnit: 'DAYS' }, TOO_LONG],
  [
    'no product',
    'HIGH_SPENDERS',
    { itemFilterType: 'SELECTED_PRODUCTS', allItemsSelected: false },
    { itemsError: 'Select at least one item' },
  ],
  ['anything', 'HIGH_SPENDERS', { allItemsSelected: false }, {}],
])('settings: %s', (_, type, changes, errors) =>
  expect(validatePredefinedSegmentSettings({ ...DEFAULT_SEGMENT_SETTINGS[type], ...changes }, type)).toEqual(
    errors,
  ),
);

// The missing mode becomes IS_IN_THE_FUTURE and the missing unit DAYS. The 3 is kept in the values
// but left out of what is sent until the mode is IS_IN_THE_NEXT.
test('a first visit sends its period only when it has one, and missing values take the defaults', () => {
  const type = 'FIRST_VISIT_CLIENTS';
  const values = readSettings(type, {
    __typename: 'Customers_FirstVisitClientsSettings',
    scheduledDateMode: null,
    fvPeriodValue: 3,
    fvPeriodUnit: null,
  });
  expect(settingsToSend(values, type)).toEqual({ scheduledDateMode: 'IS_IN_THE_FUTURE' });
  expect(settingsToSend({ ...values, scheduledDateMode: 'IS_IN_THE_NEXT' }, type)).toEqual({
    scheduledDateMode: 'IS_IN_THE_NEXT',
    periodValue: 3,
    periodUnit: 'DAYS',
  });
});

// The base is a valid name with the badge off, so the empty badge name matters only in rows that
// switch the badge on. The second row has 201 characters because of its final space.
test.each([
  [{ name: '  ' }, { nameError: 'Enter a segment name' }],
  [{ name: `${'a'.repeat(200)} ` }, { nameError: 'Segment name must be 200 characters or less' }],
  [{ name: 'a'.repeat(200) }, {}],
  [{ badgeEnabled: true }, { badgeNameError: 'Enter a badge name' }],
  [
    { badgeEnabled: true, badgeName: 'a'.repeat(21) },
    { badgeNameError: 'Badge name must be 20 characters or less' },
  ],
])('details %#', (changes, errors) =>
  expect(validateSegmentDetails({ name: 'Mine', badgeEnabled: false, badgeName: '', ...changes })).toEqual(
    errors,
  ),
);

// The two groups have different ids, yet the first row expects no change, so ids don't count as a
// difference.
test.each<[string, RuleCondition[], RuleCondition[], boolean]>([
  ['a missing list is an empty one', [{ value: '1' }], [{ value: '1', values: [] }], false],
  ['the end of a range', [{ value2: '1' }], [{ value2: '2' }], true],
  ['the order of values', [{ values: ['a', 'b'] }], [{ values: ['b', 'a'] }], true],
  ['one more condition', [{}], [{}, {}], true],
])('changed rules: %s', (_, a, b, hasChanged) =>
  expect(haveRulesChanged([{ id: 'a', conditions: a }], [{ id: 'b', conditions: b }])).toBe(hasChanged),
);

const metric = (id: string, conditionIds: string[]) => ({
  id,
  conditionIds,
  type: 'NUMBER' as const,
  entityType: null,
  options: [],
});
/**
 * IS_PRIME and MOOD stand for things the service offers but the program can't word.
 * NUMBER_OF_SALES with IS_BETWEEN is the one usable pair.
 */
const metrics = offeredMetrics([
  {
    id: 'SALES',
    metrics: [metric('NUMBER_OF_SALES', ['IS_BETWEEN', 'IS_PRIME']), metric('MOOD', ['IS_BETWEEN'])],
  },
]);

test('what the service offers and this version has no words for is a mismatch', () => {
  const rule = (metricId: string, conditionId: string) => ({
    metricId,
    conditionId,
    value: null,
    value2: null,
    values: [],
  });
  const rules = [
    rule('NUMBER_OF_SALES', 'IS_BETWEEN'),
    rule('NUMBER_OF_SALES', 'IS_PRIME'),
    rule('MOOD', 'IS_BETWEEN'),
  ];
  // The MOOD rule reports its metric only, not its condition. With the first rule alone the result
  // is undefined, not an object with empty lists.
  expect(findMismatch([{ combinator: 'AND', rules }], metrics)).toEqual({
    type: 'metrics_mismatch',
    missingMetricIds: ['MOOD'],
    missingConditionIds: ['IS_PRIME'],
  });
  expect(findMismatch([{ combinator: 'AND', rules: rules.slice(0, 1) }], metrics)).toBeUndefined();
});

test('a range is compared as numbers, and a number of days is not kept as a date', () => {
  const between = (value: string, value2: string) =>
    validateCondition({ operatorId: 'IS_BETWEEN', value, value2 }, metrics[0]);
  // Compared as text, "9" would come after "10" and this range would be refused.
  expect(between('9', '10')).toEqual({});
  expect(between('10', '9')).toHaveProperty('value2');
  // Both IS_IN_THE_LAST operators take a number, so 30 survives the switch. IS_BEFORE takes a
  // date, so the value is dropped.
  const days = { operatorId: 'IS_IN_THE_LAST_DAYS', value: '30' };
  expect(withOperator(days, 'IS_IN_THE_LAST_MONTHS').value).toBe('30');
  expect(withOperator(days, 'IS_BEFORE').value).toBeUndefined();
});

// The second edge has a badge name but a null color, so it is left out. An unknown color such as
// "mud" becomes purple.
test('a badge needs a name and a color, and an unknown color gets the first', () => {
  const edges = ['teal', null].map((badgeColor) => ({
    node: { definition: { badgeName: 'Gold', badgeColor } },
  }));
  expect(segmentsWithBadges({ edges })).toEqual([edges[0]!.node]);
  expect(['teal', 'mud'].map(segmentBadgeColor)).toEqual(['teal', 'purple']);
});
