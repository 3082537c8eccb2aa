/*
 * Holds the settings form of each predefined segment type and a table to find it by type. The
 * forms keep no values themselves: they show `values` and report changed settings through
 * `onChange`, so the parent has to merge them and pass the result back. Larger forms are put
 * together from smaller ones. The high spenders form also lets people pick items, and there the
 * selection depends on the kind of item chosen first.
 */
import type { ComponentType } from 'react';
import { __ } from '#src/clients/texts.ts';
import type { PredefinedSegmentType } from '#src/clients/wire.ts';
import { TextFieldSkeleton } from '#src/design-system/fields/FieldSkeleton.tsx';
import { ItemsField } from './ItemsField.tsx';
import {
  HIGH_SPENDERS_ITEM_FILTER_OPTIONS,
  PERIOD_OPTIONS,
  type SettingsErrors,
  type SettingsValues,
} from './predefinedSettings.ts';
import { countLabel } from './ruleWords.ts';
import { FigureField, OneOf, PeriodField } from './settingsFields.tsx';
import { useHighSpendersSelectedItemCount } from './useHighSpendersSelectedItemCount.ts';

interface SettingsFormProps {
  values: SettingsValues;
  errors: SettingsErrors;
  /**
   * Gets only the settings that changed. Those that belong together, such as a period and its
   * unit, come in one call.
   */
  onChange: (changes: Partial<SettingsValues>) => void;
}

const Period = ({ label, values, onChange }: SettingsFormProps & { label: string }) => (
  <PeriodField
    label={label}
    value={values.periodValue}
    unit={values.periodUnit}
    onChange={(periodValue, periodUnit) => onChange({ periodValue, periodUnit })}
  />
);

/**
 * Number and unit are stored apart but chosen as one option. A stored pair that matches no option
 * leaves `current` undefined, and the select shows its placeholder.
 */
function LastDays({ label, values, onChange }: SettingsFormProps & { label: string }) {
  const current = PERIOD_OPTIONS.find(
    (option) => option.periodValue === values.periodValue && option.periodUnit === values.periodUnit,
  );
  function choose(chosen: string) {
    // The search can't come back empty, because `chosen` is the value of one of these same
    // options.
    const { periodValue, periodUnit } = PERIOD_OPTIONS.find(({ value }) => value === chosen)!;
    onChange({ periodValue, periodUnit });
  }
  return <OneOf label={label} options={PERIOD_OPTIONS} value={current?.value} onChange={choose} />;
}

const NewClientsForm = (form: SettingsFormProps) => <LastDays {...form} label={__('Date added')} />;
const RecentClientsForm = (form: SettingsFormProps) => <LastDays {...form} label={__('Appointment date')} />;

const BirthdayForm = ({ values, onChange }: SettingsFormProps) => (
  <FigureField
    label={__('Days before the birthday')}
    value={values.periodValue}
    onChange={(periodValue) => onChange({ periodValue })}
  />
);

/**
 * `as const` keeps the values as literal types, so `onChange` in FirstVisitForm gets a mode and
 * not just a string.
 */
const DATE_MODES = [
  { value: 'IS_IN_THE_FUTURE', label: () => __('Today or later') },
  { value: 'IS_IN_THE_NEXT', label: () => __('Within a specific period') },
] as const;

/**
 * Switching back to "Today or later" only hides the period. It stays in the values and is there
 * again if the person returns to the other mode.
 */
const FirstVisitForm = (form: SettingsFormProps) => (
  <>
    <OneOf
      label={__('First visit')}
      options={DATE_MODES}
      value={form.values.scheduledDateMode}
      onChange={(scheduledDateMode) => form.onChange({ scheduledDateMode })}
    />
    {form.values.scheduledDateMode === 'IS_IN_THE_NEXT' && <Period {...form} label={__('In the next')} />}
  </>
);

const LoyalClientsForm = (form: SettingsFormProps) => (
  <>
    <FigureField
      label={__('Minimum number of sales')}
      value={form.values.minSalesCount}
      onChange={(minSalesCount) => form.onChange({ minSalesCount })}
    />
    <Period {...form} label={__('In the last')} />
  </>
);

/**
 * The error belongs to the comparison of both periods. It is shown at the second one, even if a
 * change to the first caused it.
 */
const LapsedClientsForm = (form: SettingsFormProps) => (
  <>
    <LoyalClientsForm {...form} />
    <PeriodField
      label={__('Hasn’t returned in the last')}
      value={form.values.noReturnPeriodValue}
      unit={form.values.noReturnPeriodUnit}
      error={form.errors.noReturnError}
      onChange={(noReturnPeriodValue, noReturnPeriodUnit) =>
        form.onChange({ noReturnPeriodValue, noReturnPeriodUnit })
      }
    />
  </>
);

/**
 * The two undefined kinds have no list to choose from, so ChosenItems shows nothing for them.
 */
const ITEM_KINDS = {
  ANY: undefined,
  GIFT_CARDS: undefined,
  SELECTED_SERVICES: { kind: 'service', label: () => __('Services'), all: () => __('All services') },
  SELECTED_PRODUCTS: { kind: 'product', label: () => __('Products'), all: () => __('All products') },
  SELECTED_MEMBERSHIPS: {
    kind: 'membership',
    label: () => __('Memberships'),
    all: () => __('All memberships'),
  },
} as const;

/**
 * The selection to start from after a change of item kind. Ids chosen for services would mean
 * nothing among products, so both lists are emptied along with the old count.
 */
const EVERY_ITEM = {
  allItemsSelected: true,
  selectedItemIds: [],
  excludedItemIds: [],
  selectedItemCount: undefined,
};

function ChosenItems({ values: given, errors, onChange }: SettingsFormProps) {
  // The calculated count is used for display here and isn't reported to the parent. The hook must
  // stay above the early returns so that it runs on each render.
  const { values, isLoading } = useHighSpendersSelectedItemCount(given);
  const { allItemsSelected: allSelected, selectedItemIds, excludedItemIds, selectedItemCount } = values;
  const items = ITEM_KINDS[values.itemFilterType];
  if (!items) return null;
  if (isLoading) return <TextFieldSkeleton />;

  // Without "all", the chosen ids are counted. With "all" and no exclusions, the text is the
  // general one. With 3 of 50 excluded the count is 47 if known; otherwise it reads "All except
  // 3", as for services saved without a count, since the hook finds no total for them.
  function summary(all: string) {
    if (!allSelected) return countLabel(selectedItemIds.length);
    if (!excludedItemIds.length) return all;
    return selectedItemCount === undefined
      ? __('All except %{count}', { count: excludedItemIds.length })
      : countLabel(selectedItemCount);
  }
  // The picker has one list of ids, whose meaning depends on `allSelected`: exclusions if it is
  // true, chosen items if not. Applying puts the ids into the matching setting and empties the
  // other, so the two lists are never both filled from here.
  return (
    <ItemsField
      kind={items.kind}
      label={items.label()}
      offersAll
      summary={summary(items.all())}
      error={errors.itemsError}
      selection={{ allSelected, ids: allSelected ? excludedItemIds : selectedItemIds }}
      onApply={({ allSelected: isAll, ids, selectedProductsCount }) =>
        onChange({
          allItemsSelected: isAll,
          selectedItemIds: isAll ? [] : [...ids],
          excludedItemIds: isAll ? [...ids] : [],
          selectedItemCount: selectedProductsCount,
        })
      }
    />
  );
}

const HighSpendersForm = (form: SettingsFormProps) => (
  <>
    <FigureField
      isMoney
      label={__('Minimum amount spent')}
      value={form.values.minSpentAmount}
      onChange={(minSpentAmount) => form.onChange({ minSpentAmount })}
    />
    <Period {...form} label={__('In the last')} />
    <OneOf
      label={__('Spent on')}
      options={HIGH_SPENDERS_ITEM_FILTER_OPTIONS}
      value={form.values.itemFilterType}
      onChange={(itemFilterType) => form.onChange({ itemFilterType, ...EVERY_ITEM })}
    />
    <ChosenItems {...form} />
  </>
);

/**
 * The Record type makes this complete: a new segment type won't compile until it has a form.
 */
export const SETTINGS_FORMS: Record<PredefinedSegmentType, ComponentType<SettingsFormProps>> = {
  BIRTHDAY_CLIENTS: BirthdayForm,
  FIRST_VISIT_CLIENTS: FirstVisitForm,
  HIGH_SPENDERS: HighSpendersForm,
  LAPSED_CLIENTS: LapsedClientsForm,
  LOYAL_CLIENTS: LoyalClientsForm,
  NEW_CLIENTS: NewClientsForm,
  RECENT_CLIENTS: RecentClientsForm,
};
