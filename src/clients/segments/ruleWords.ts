/*
 * Maps the ids of metrics, conditions and options to translated labels, and tells which kind of
 * value an operator takes. The lookups return undefined for unknown ids, and the rule code uses
 * that to filter what it offers. An entry here therefore affects behaviour as well as wording:
 * `takes` decides how a condition is validated and whether its value survives a change of
 * operator.
 */
import { __, n__ } from '#src/clients/texts.ts';

// Labels for the service's metrics and conditions, by id. Those without a label here aren't offered.

type Words = Partial<Record<string, () => string>>;

/**
 * A category without an entry is hidden together with all its metrics.
 */
const CATEGORIES: Words = {
  CLIENT: () => __('Client'),
  APPOINTMENTS: () => __('Appointments'),
  SALES: () => __('Sales'),
};

/**
 * Removing an entry does more than hide the attribute. Saved segments that use it then fail
 * `findMismatch`, as their metric is no longer offered.
 */
const ATTRIBUTES: Words = {
  DATE_ADDED: () => __('Date added'),
  BIRTHDAY: () => __('Birthday'),
  GENDER: () => __('Gender'),
  TAG: () => __('Client tag'),
  SOURCE: () => __('Client source'),
  REFERRER: () => __('Referred by'),
  OCCUPATION: () => __('Occupation'),
  NUMBER_OF_APPOINTMENTS: () => __('Number of appointments'),
  APPOINTMENT_DATE: () => __('Appointment date'),
  BOOKED_SERVICE: () => __('Booked service'),
  TEAM_MEMBER: () => __('Team member'),
  LOCATION: () => __('Location'),
  FIRST_VISIT: () => __('First visit'),
  NUMBER_OF_NO_SHOWS: () => __('Number of no-shows'),
  TOTAL_SPENT: () => __('Total spent'),
  NUMBER_OF_SALES: () => __('Number of sales'),
  SALE_DATE: () => __('Sale date'),
  ITEM_TYPE: () => __('Item type'),
  PURCHASED_SERVICE: () => __('Purchased service'),
  PURCHASED_PRODUCT: () => __('Purchased product'),
  PURCHASED_MEMBERSHIP: () => __('Purchased membership'),
  LAST_SALE: () => __('Last sale'),
};

/** Options that are the platform's; the others bear the names that the business gave them. */
const OPTIONS: Partial<Record<string, Words>> = {
  GENDER: {
    // The keys are option ids. An id that isn't listed shows the name that came with the option.
    female: () => __('Female'),
    male: () => __('Male'),
    other: () => __('Non-binary'),
    no_share: () => __('Prefer not to say'),
  },
  ITEM_TYPE: {
    service: () => __('Services'),
    product: () => __('Products'),
    membership: () => __('Memberships'),
    package: () => __('Packages'),
    gift_card: () => __('Gift cards'),
  },
};

interface Operator {
  label: () => string;
  /**
   * `nothing` needs no input, `range` needs `value` and `value2`, and `list` needs `values`. The
   * others need just `value`, but `days` and `months` are kept apart from it because their number
   * is a length of time.
   */
  takes: 'nothing' | 'value' | 'range' | 'list' | 'days' | 'months';
  /** The label of a period with its length. */
  sentence?: (count: number) => string;
}

/**
 * A new operator needs a fitting `takes` as well as a label, because `validateCondition` picks its
 * checks by it.
 */
const OPERATORS: Partial<Record<string, Operator>> = {
  IS_AT_LEAST: { takes: 'value', label: () => __('Is at least') },
  IS_AT_MOST: { takes: 'value', label: () => __('Is at most') },
  IS_EXACTLY: { takes: 'value', label: () => __('Is exactly') },
  IS_BETWEEN: { takes: 'range', label: () => __('Is between') },
  CONTAINS: { takes: 'value', label: () => __('Contains') },
  DOES_NOT_CONTAIN: { takes: 'value', label: () => __('Does not contain') },
  IS_ANY_OF: { takes: 'list', label: () => __('Is any of') },
  IS_NONE_OF: { takes: 'list', label: () => __('Is none of') },
  IS_IN_THE_LAST_DAYS: {
    takes: 'days',
    // The ellipsis stands where the number goes, for places that show the operator without a
    // length.
    label: () => __('In the last … days'),
    // In English, 1 gives "In the last day" and 7 gives "In the last 7 days".
    sentence: (count) => n__('In the last day', 'In the last %{count} days', count),
  },
  IS_IN_THE_LAST_MONTHS: {
    takes: 'months',
    label: () => __('In the last … months'),
    sentence: (count) => n__('In the last month', 'In the last %{count} months', count),
  },
  IS_NOT_IN_THE_LAST_DAYS: {
    takes: 'days',
    label: () => __('Not in the last … days'),
    sentence: (count) => n__('Not in the last day', 'Not in the last %{count} days', count),
  },
  IS_NOT_IN_THE_LAST_MONTHS: {
    takes: 'months',
    label: () => __('Not in the last … months'),
    sentence: (count) => n__('Not in the last month', 'Not in the last %{count} months', count),
  },
  IS_IN_THE_NEXT_DAYS: {
    takes: 'days',
    label: () => __('In the next … days'),
    sentence: (count) => n__('In the next day', 'In the next %{count} days', count),
  },
  IS_IN_THE_NEXT_MONTHS: {
    takes: 'months',
    label: () => __('In the next … months'),
    sentence: (count) => n__('In the next month', 'In the next %{count} months', count),
  },
  IS_IN_THE_FUTURE: { takes: 'nothing', label: () => __('Today or later') },
  IS_BEFORE: { takes: 'value', label: () => __('Is before') },
  IS_AFTER: { takes: 'value', label: () => __('Is after') },
};

/**
 * Calls the function at each lookup, so the label follows the language in use at that time.
 */
export const categoryLabel = (id: string) => CATEGORIES[id]?.();
export const attributeLabel = (id: string) => ATTRIBUTES[id]?.();
/**
 * The id may be missing, so the operator of an unfinished condition can be passed as it is. The
 * result is then undefined.
 */
export const operatorOf = (id = '') => OPERATORS[id];
/**
 * For `GENDER`, the id `female` gives the translated label. A `TAG` option has no entry and keeps
 * its own `name`.
 */
export const optionLabel = (attributeId: string, { id, name }: { id: string; name: string }) =>
  OPTIONS[attributeId]?.[id]?.() ?? name;
/**
 * Both English forms are the same, but other languages may need different ones for one and for
 * several.
 */
export const countLabel = (count: number) => n__('%{count} selected', '%{count} selected', count);
