/*
 * Turns the settings of ready-made segments into ordinary rules and into a sentence that describes
 * them. The rules that an entry of PREDEFINED gives have the shape of one group, so a client has
 * to meet them all. They name metrics and conditions by text, and members.ts refuses a pair that
 * metrics.ts doesn't allow. `rules` and `describe` read the same settings separately, so a change
 * to one usually needs the other.
 */
import type { MoneyPlace, Words } from '#sandbox/engines/messages/words.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { SegmentRule } from '#sandbox/model/clientSegments.ts';
import { periodLength, type PredefinedSegmentType, type SegmentSettings } from '#src/clients/wire.ts';

/**
 * Rules carry numbers as text. A 0 becomes "0", while a missing value stays undefined.
 */
const rule = (metricId: string, conditionId: string, value?: number): SegmentRule => ({
  metricId,
  conditionId,
  value: value?.toString(),
});
/**
 * The condition id is put together from its parts: "NEXT" with 2 and "MONTHS" gives
 * IS_IN_THE_NEXT_MONTHS with the value "2".
 */
const inPeriod = (metricId: string, way: 'LAST' | 'NEXT', { periodValue, periodUnit }: SegmentSettings) =>
  rule(metricId, `IS_IN_THE_${way}_${periodUnit}`, periodValue);
/**
 * The date rule chooses the sales that the total counts. With a minimum of 3, a client with five
 * purchases, two of them in the period, doesn't fit.
 */
const regularSales = (settings: SegmentSettings) => [
  rule('NUMBER_OF_SALES', 'IS_AT_LEAST', settings.minSalesCount),
  inPeriod('SALE_DATE', 'LAST', settings),
];

/**
 * `kind` has to be one of the values of ITEM_KINDS in metrics.ts, or no item would match.
 */
const ITEMS = {
  SELECTED_SERVICES: { kind: 'service', metricId: 'PURCHASED_SERVICE' },
  SELECTED_PRODUCTS: { kind: 'product', metricId: 'PURCHASED_PRODUCT' },
  SELECTED_MEMBERSHIPS: { kind: 'membership', metricId: 'PURCHASED_MEMBERSHIP' },
};

/**
 * Gives one rule at most. Beside a total it chooses which items count towards the amount, and
 * "ANY" leaves whole sales to count.
 */
function itemRules({
  itemFilterType,
  allItemsSelected,
  selectedItemIds,
  excludedItemIds,
}: SegmentSettings): SegmentRule[] {
  const ofKind = (kind: string) => [{ metricId: 'ITEM_TYPE', conditionId: 'IS_ANY_OF', values: [kind] }];
  if (itemFilterType === 'ANY') return [];
  if (itemFilterType === 'GIFT_CARDS') return ofKind('gift_card');
  const { kind, metricId } = ITEMS[itemFilterType];
  if (!allItemsSelected) return [{ metricId, conditionId: 'IS_ANY_OF', values: selectedItemIds }];
  // Everything of the kind except these. The metric already rules out items of other kinds, so no
  // ITEM_TYPE rule is needed beside it.
  return excludedItemIds.length
    ? [{ metricId, conditionId: 'IS_NONE_OF', values: excludedItemIds }]
    : ofKind(kind);
}

function lapsedRules(settings: SegmentSettings) {
  const { noReturnPeriodValue: value, noReturnPeriodUnit: unit } = settings;
  // Equal lengths are refused too: nobody can have bought in the last 3 months and also not have
  // bought in them.
  if (periodLength(value, unit) >= periodLength(settings.periodValue, settings.periodUnit))
    throw new Refusal(422, 'The time since the last visit has to be shorter than the whole period.');
  // LAST_SALE looks at all purchases of the client, so it stands beside the count without changing
  // it. For "2 purchases in 6 months, none in 2", both have to be more than 2 months old.
  return [...regularSales(settings), rule('LAST_SALE', `IS_NOT_IN_THE_LAST_${unit}`, value)];
}

const periodOf = ({ periodValue, periodUnit }: SegmentSettings, words: Words) =>
  words.period(periodValue, periodUnit);
const pastOf = ({ periodValue, periodUnit }: SegmentSettings, words: Words) =>
  words.past(periodValue, periodUnit);
/**
 * For segments whose description needs nothing but the period.
 */
const withPast = (text: string) => (settings: SegmentSettings, words: Words) =>
  words.say(text, pastOf(settings, words));
const salesIn = (settings: SegmentSettings, words: Words) =>
  words.say('$1 or more purchases $2', settings.minSalesCount, pastOf(settings, words));

interface Predefined {
  name: string;
  typename: string;
  /**
   * May throw a Refusal if the settings contradict each other, as those of lapsed clients can.
   */
  rules: (settings: SegmentSettings) => SegmentRule[];
  describe: (settings: SegmentSettings, words: Words, business: MoneyPlace) => string;
}

export const PREDEFINED: Record<PredefinedSegmentType, Predefined> = {
  NEW_CLIENTS: {
    name: 'New clients',
    typename: 'Customers_NewClientsSettings',
    rules: (settings) => [inPeriod('DATE_ADDED', 'LAST', settings)],
    describe: withPast('Added $1'),
  },
  RECENT_CLIENTS: {
    name: 'Recent clients',
    typename: 'Customers_RecentClientsSettings',
    // There is no total here, so a single kept booking in the period is enough.
    rules: (settings) => [inPeriod('APPOINTMENT_DATE', 'LAST', settings)],
    describe: withPast('Had an appointment $1'),
  },
  FIRST_VISIT_CLIENTS: {
    name: 'First visit',
    typename: 'Customers_FirstVisitClientsSettings',
    // FIRST_VISIT is the earliest kept booking or purchase, so a client who has been here before
    // doesn't fit, however much they have booked ahead.
    rules: (settings) => [
      settings.scheduledDateMode === 'IS_IN_THE_NEXT'
        ? inPeriod('FIRST_VISIT', 'NEXT', settings)
        : rule('FIRST_VISIT', 'IS_IN_THE_FUTURE'),
    ],
    describe: (settings, words) =>
      settings.scheduledDateMode === 'IS_IN_THE_NEXT'
        ? words.say('First appointment in the next $1', periodOf(settings, words))
        : words.say('First appointment booked'),
  },
  LOYAL_CLIENTS: {
    name: 'Loyal clients',
    typename: 'Customers_LoyalClientsSettings',
    rules: regularSales,
    describe: salesIn,
  },
  LAPSED_CLIENTS: {
    name: 'Lapsed clients',
    typename: 'Customers_LapsedClientsSettings',
    rules: lapsedRules,
    describe: (settings, words) =>
      words.say(
        '$1, but none $2',
        salesIn(settings, words),
        words.past(settings.noReturnPeriodValue, settings.noReturnPeriodUnit),
      ),
  },
  HIGH_SPENDERS: {
    name: 'High spenders',
    typename: 'Customers_HighSpendersSettings',
    // The date rule picks the sales, the item rule picks items within them, and the total adds up
    // what is left. With an item rule, tips and service charges don't count.
    rules: (settings) => [
      rule('TOTAL_SPENT', 'IS_AT_LEAST', settings.minSpentAmount),
      inPeriod('SALE_DATE', 'LAST', settings),
      ...itemRules(settings),
    ],
    // The placeholders are numbered, so $3 can come before $2, and the text for "ANY" leaves $3
    // out. SELECTED_SERVICES becomes "selected services"; only the first underscore is replaced.
    describe: (settings, words, business) =>
      words.say(
        settings.itemFilterType === 'ANY' ? 'Spent $1 or more $2' : 'Spent $1 or more on $3 $2',
        words.money(settings.minSpentAmount, business),
        pastOf(settings, words),
        words.say(settings.itemFilterType.toLowerCase().replace('_', ' ')),
      ),
  },
  BIRTHDAY_CLIENTS: {
    name: 'Upcoming birthdays',
    typename: 'Customers_BirthdaySettings',
    // BIRTHDAY allows only days and months, so any other unit would be refused when the rules are
    // checked.
    rules: (settings) => [inPeriod('BIRTHDAY', 'NEXT', settings)],
    describe: (settings, words) => words.say('Birthday today or in the next $1', periodOf(settings, words)),
  },
};
