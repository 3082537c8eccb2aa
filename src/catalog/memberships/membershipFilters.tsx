/*
 * Holds the filters of the memberships list, the bar and drawer that change them, and their
 * translation into a query. `DEFAULTS` sets both the starting values and the type of the shared
 * context. The bar and the drawer work on that context through the same hook, and the page passes
 * its values to `toMembershipsQuery` for each read. An empty string stands for a filter that isn't
 * set.
 */
import type { ComponentProps, ReactNode } from 'react';
import { CATALOG_PAGE_SIZE } from '#src/catalog/prepaid/catalogListParts.tsx';
import type { MembershipTemplatesQuery } from '#src/catalog/shared/membershipTemplatesApi.ts';
import { describeValidity, toPeriodOptions } from '#src/catalog/shared/validityPeriods.ts';
import { __, p__ } from '#src/catalog/texts.ts';
import { PAID_PLAN_VALIDITY_PERIOD } from '#src/catalog/wire.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { FiltersButton } from '#src/shared-ui/filters-drawer/FiltersButton.tsx';
import { FiltersDrawer } from '#src/shared-ui/filters-drawer/FiltersDrawer.tsx';
import { ActiveFilterChips, type ChipValue } from '#src/shared-ui/filters/ActiveFilterChips.tsx';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersWrapper } from '#src/shared-ui/filters/filterFrames.tsx';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

/**
 * Each value is the name of a property in `DEFAULTS`, and `toMembershipsQuery` passes it on under
 * that same name, so renaming one also changes the request. Search, page and offset are left out
 * on purpose: `KEYS` feeds the chips, the filters button and the drawer, and the search has its
 * own box.
 */
export const MEMBERSHIP_FILTER_KEYS = {
  SESSIONS_LIMIT: 'sessionsLimit',
  RECURRENCE: 'recurrence',
  EXPIRATION_PERIOD: 'expirationPeriod',
  ONLY_ALL_SERVICES_PAID_PLANS: 'onlyAllServicesPaidPlans',
} as const;
const KEYS = Object.values(MEMBERSHIP_FILTER_KEYS);

/**
 * One position written in two ways: page 1 starts at offset 0. Whoever changes one has to change
 * the other.
 */
const FIRST_PAGE = { offset: 0, page: 1 };
const DEFAULTS = {
  search: '',
  sessionsLimit: '',
  recurrence: '',
  expirationPeriod: '',
  onlyAllServicesPaidPlans: false,
  ...FIRST_PAGE,
};
type MembershipFilters = typeof DEFAULTS;

const { Context, useContext } = createFiltersContext<MembershipFilters>();
export const useMembershipFilters = useContext;

export const MembershipFiltersProvider = ({ children }: { children: ReactNode }) => (
  <FiltersProvider
    ContextInstance={Context}
    prefix="paid-plans"
    defaultValues={DEFAULTS}
    persistentFilters={FIRST_PAGE}
  >
    {children}
  </FiltersProvider>
);

/**
 * Makes the query from the filter values. The page is dropped because the offset already says
 * where to start. An unticked box becomes undefined, so it doesn't ask for memberships that cover
 * only some services. The offset is forced to a whole number of at least 0: 20.7 becomes 20, while
 * -20 and NaN both become 0.
 */
export const toMembershipsQuery = ({
  page: _page,
  offset,
  onlyAllServicesPaidPlans,
  ...filters
}: MembershipFilters) =>
  ({
    ...filters,
    onlyAllServicesPaidPlans: onlyAllServicesPaidPlans || undefined,
    offset: Math.max(0, Math.trunc(offset) || 0),
    limit: CATALOG_PAGE_SIZE,
  }) as MembershipTemplatesQuery & { offset: number };

/**
 * The keys are the values that go into the query, the texts are only for display. Both option sets
 * are functions so that they are translated at the time of use.
 */
const sessionsOptions = () => ({ unlimited: p__('sessions', 'Unlimited'), limited: __('Limited') });
const paymentOptions = () => ({ recurring: __('Recurring'), one_off: __('One-off') });

/**
 * Gives a chip its text. Sessions and payment options share one lookup, which works because no
 * value occurs in both; a new option must not reuse one of the four. A value that isn't known,
 * perhaps from an old address, is shown as it is.
 */
function getMembershipFilterLabel(key: string, value: ChipValue) {
  if (key === MEMBERSHIP_FILTER_KEYS.ONLY_ALL_SERVICES_PAID_PLANS) return __('All services');
  if (key === MEMBERSHIP_FILTER_KEYS.EXPIRATION_PERIOD) return describeValidity(String(value));
  const labels: Record<string, string> = { ...sessionsOptions(), ...paymentOptions() };
  return labels[String(value)] ?? String(value);
}

export const MembershipsFiltersBar = () => (
  <FiltersWrapper
    background="page-faded"
    paddingAllowed={!useIsMobile()}
    marginAllowed={false}
    prefix={
      <>
        <FilterSearch
          useFiltersContext={useMembershipFilters}
          searchKey="search"
          placeholder={__('Search by membership name')}
          qaType="paid-plan-search-field"
        />
        <FiltersButton useFiltersContext={useMembershipFilters} keys={KEYS} />
      </>
    }
  >
    <ActiveFilterChips
      useFiltersContext={useMembershipFilters}
      qaType="pill"
      keys={KEYS}
      getLabel={getMembershipFilterLabel}
    />
  </FiltersWrapper>
);

const Fields = FormBinding.of<MembershipFilters>();
const { Select } = Fields;

interface FilterSelectFieldProps extends Pick<
  ComponentProps<typeof Select>,
  'name' | 'onChange' | 'disabled'
> {
  /**
   * Labels the field itself, not one of its options.
   */
  dropDownLabel: string;
  /** The label of the option that filters nothing. */
  defaultValueLabel?: string;
  values: readonly (readonly [value: string | number, label: string])[];
}

/**
 * A select for one filter, which needs the filters form around it. With a `defaultValueLabel`, the
 * first option has the value '', the same as the filter's default, so it is the one selected until
 * the user picks another.
 */
export function FilterSelectField({
  dropDownLabel,
  defaultValueLabel,
  values,
  ...field
}: FilterSelectFieldProps) {
  const { value } = Fields.useFormContext().getFieldMeta<string>(field.name);
  const options = [...(defaultValueLabel ? [['', defaultValueLabel] as const] : []), ...values];
  // Compared as text, because an option may be the number 3 while the form holds '3'. If the
  // current value matches no option, it gets one of its own in front, labelled ‘Select an option’;
  // otherwise the select would have nothing to show for it.
  const isKnown = options.some(([option]) => String(option) === String(value));
  return (
    <Select {...field} label={dropDownLabel} qaType={`${field.name}-filter`}>
      {[...(isKnown ? [] : [[value, __('Select an option')] as const]), ...options].map(([option, label]) => (
        <Select.Option key={option} value={String(option)}>
          {label}
        </Select.Option>
      ))}
    </Select>
  );
}

/**
 * Unlike the form, the drawer offers the full set of validity periods, whichever kind of payment
 * is chosen.
 */
export const MembershipsFiltersDrawer = () => (
  <FiltersDrawer.Route useFiltersContext={useMembershipFilters} keys={KEYS}>
    <FiltersDrawer.Section>
      <Flex direction="vertical" gap="300">
        <FilterSelectField
          name={MEMBERSHIP_FILTER_KEYS.SESSIONS_LIMIT}
          dropDownLabel={__('Sessions')}
          defaultValueLabel={__('Any number of sessions')}
          values={Object.entries(sessionsOptions())}
        />
        <FilterSelectField
          name={MEMBERSHIP_FILTER_KEYS.RECURRENCE}
          dropDownLabel={__('Payment')}
          defaultValueLabel={__('All')}
          values={Object.entries(paymentOptions())}
        />
        <FilterSelectField
          name={MEMBERSHIP_FILTER_KEYS.EXPIRATION_PERIOD}
          dropDownLabel={__('Valid for')}
          defaultValueLabel={__('Any period')}
          values={toPeriodOptions(Object.values(PAID_PLAN_VALIDITY_PERIOD))}
        />
        <Fields.SingleCheckboxField
          name={MEMBERSHIP_FILTER_KEYS.ONLY_ALL_SERVICES_PAID_PLANS}
          label={__('Display only memberships which cover all services')}
        />
      </Flex>
    </FiltersDrawer.Section>
  </FiltersDrawer.Route>
);
