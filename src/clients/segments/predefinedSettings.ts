/*
 * Translates the settings of predefined segments between the saved answer, the form and the
 * mutation's input, and validates them. Reading starts from the defaults of the segment's type and
 * lays the saved fields over them, so the form works with one flat shape. Sending goes the other
 * way and picks the fields that belong to the type. Validation looks at the form's values and
 * returns at most one error.
 */
import { __ } from '#src/clients/texts.ts';
import {
  DEFAULT_SEGMENT_SETTINGS,
  type PeriodUnit,
  periodLength,
  type PredefinedSegmentType,
  type SegmentSettings,
} from '#src/clients/wire.ts';
import type {
  Customers_SegmentSettingsInput,
  PredefinedSegmentDefaultsQueryQuery,
} from '#src/core/graphql/types.ts';

export interface SettingsValues extends SegmentSettings {
  /** Only shown, never sent. */
  selectedItemCount?: number;
}

export interface SettingsErrors {
  itemsError?: string;
  noReturnError?: string;
}

/**
 * For 7 this gives the value `last_7_days` with a period of 7 `DAYS`. The label stays a function,
 * so the text is looked up when shown and not when the module loads.
 */
const lastDays = (periodValue: number, label: () => string) => ({
  value: `last_${periodValue}_days`,
  label,
  periodValue,
  periodUnit: 'DAYS' as const,
});

/** The periods for new and recent clients. */
export const PERIOD_OPTIONS = [
  lastDays(7, () => __('Last 7 days')),
  lastDays(14, () => __('Last 14 days')),
  lastDays(30, () => __('Last 30 days')),
  lastDays(60, () => __('Last 60 days')),
  lastDays(90, () => __('Last 90 days')),
];

export const HIGH_SPENDERS_ITEM_FILTER_OPTIONS = [
  { value: 'ANY', label: () => __('Any service, product, gift card or membership') },
  { value: 'SELECTED_SERVICES', label: () => __('Selected services') },
  { value: 'SELECTED_PRODUCTS', label: () => __('Selected products') },
  { value: 'SELECTED_MEMBERSHIPS', label: () => __('Selected memberships') },
  { value: 'GIFT_CARDS', label: () => __('Gift cards') },
] as const;

/**
 * Goes by the prefix: `SELECTED_SERVICES` needs chosen items, whereas `ANY` and `GIFT_CARDS`
 * don't. A new filter that needs items must keep the prefix to be validated.
 */
const choosesItems = ({ itemFilterType }: SegmentSettings) => itemFilterType.startsWith('SELECTED_');

export function readSettings(
  type: PredefinedSegmentType,
  saved: PredefinedSegmentDefaultsQueryQuery['settings'],
): SettingsValues {
  const start = DEFAULT_SEGMENT_SETTINGS[type];
  // Value and unit fall back to the default separately, and only for null, so a saved 0 would stay
  // 0.
  const withPeriod = (value: number | null, unit: PeriodUnit | null) => ({
    ...start,
    periodValue: value ?? start.periodValue,
    periodUnit: unit ?? start.periodUnit,
  });
  switch (saved.__typename) {
    case 'Customers_FirstVisitClientsSettings':
      return {
        ...withPeriod(saved.fvPeriodValue, saved.fvPeriodUnit),
        scheduledDateMode: saved.scheduledDateMode ?? start.scheduledDateMode,
      };
    case 'Customers_NewClientsSettings':
      return withPeriod(saved.ncPeriodValue, saved.ncPeriodUnit);
    case 'Customers_RecentClientsSettings':
      return withPeriod(saved.rcPeriodValue, saved.rcPeriodUnit);
    default: {
      // Drops `__typename`, which would otherwise end up among the form's values.
      const { __typename: _, ...fields } = saved;
      return { ...start, ...fields };
    }
  }
}

/**
 * Each case names its fields, so values that the form holds for other types, or only for display,
 * don't get into the request.
 */
export function settingsToSend(
  values: SegmentSettings,
  type: PredefinedSegmentType,
): Customers_SegmentSettingsInput {
  const {
    periodValue,
    periodUnit,
    scheduledDateMode,
    minSalesCount,
    noReturnPeriodValue,
    noReturnPeriodUnit,
  } = values;
  const period = { periodValue, periodUnit };
  switch (type) {
    case 'BIRTHDAY_CLIENTS':
      // The unit is fixed to days, whatever `periodUnit` the values hold.
      return { periodValue, periodUnit: 'DAYS' };
    case 'FIRST_VISIT_CLIENTS':
      // Only this mode has a period. Any other mode is sent as `IS_IN_THE_FUTURE`, and the period
      // is left out.
      return scheduledDateMode === 'IS_IN_THE_NEXT'
        ? { scheduledDateMode, ...period }
        : { scheduledDateMode: 'IS_IN_THE_FUTURE' };
    case 'HIGH_SPENDERS': {
      const { minSpentAmount, itemFilterType, allItemsSelected, selectedItemIds, excludedItemIds } = values;
      return {
        minSpentAmount,
        ...period,
        itemFilterType,
        allItemsSelected,
        selectedItemIds,
        excludedItemIds,
      };
    }
    case 'LAPSED_CLIENTS':
      return { minSalesCount, ...period, noReturnPeriodValue, noReturnPeriodUnit };
    case 'LOYAL_CLIENTS':
      return { minSalesCount, ...period };
    default:
      return { dateMode: 'IS_IN_THE_LAST', ...period };
  }
}

export function validatePredefinedSegmentSettings(
  values: SegmentSettings,
  type: PredefinedSegmentType,
): SettingsErrors {
  // With `allItemsSelected` an empty list of ids is valid, because the choice doesn't rest on the
  // list.
  if (
    type === 'HIGH_SPENDERS' &&
    choosesItems(values) &&
    !values.allItemsSelected &&
    !values.selectedItemIds.length
  )
    return { itemsError: __('Select at least one item') };
  const away = periodLength(values.noReturnPeriodValue, values.noReturnPeriodUnit);
  // Both lengths come from `periodLength`, so periods in different units can be compared. Equal
  // ones are refused too: 30 days without a return within a period of 30 days is an error.
  if (type === 'LAPSED_CLIENTS' && away >= periodLength(values.periodValue, values.periodUnit))
    return { noReturnError: __('Must be less than the period above') };
  return {};
}

/**
 * Looks at the values and not the keys, so an error key holding undefined doesn't count.
 */
export const hasSettingsErrors = (errors: SettingsErrors) => Object.values(errors).some(Boolean);
