/*
 * Holds the state behind the team list's filters and the words for it. `DEFAULTS` is the source of
 * both the `StaffFilters` type and the provider's starting values, so a new filter begins there.
 * Components read and change the values through `useStaffFilters`, which needs
 * `StaffFiltersProvider` above it.
 */
import { type ReactNode, useMemo } from 'react';
import { useSelector } from 'react-redux';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { TEAM_MEMBERS_SORT_FIELDS, TEAM_STATUSES } from '#src/settings/shared/teamListFilterAndSort.ts';
import type { ChipValue } from '#src/shared-ui/filters/ActiveFilterChips.tsx';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { __ } from '#src/team/texts.ts';

/**
 * The casts widen the types: without them `locationIds` would be inferred as an array that accepts
 * no ids, and `status` could be tied to the active one.
 */
const DEFAULTS = {
  query: '',
  status: TEAM_STATUSES.ACTIVE as string,
  locationIds: [] as string[],
  /** Empty means the order that the business has chosen for its team. */
  sortBy: '',
  sortOrder: 'asc',
};
export type StaffFilters = typeof DEFAULTS;

/**
 * The search text and the sorting are left out because they have controls of their own in the
 * toolbar.
 */
export const STAFF_FILTER_KEYS = ['status', 'locationIds'] as const;

const { Context, useContext } = createFiltersContext<StaffFilters>();
export const useStaffFilters = useContext;

export const StaffFiltersProvider = ({ children }: { children: ReactNode }) => (
  <FiltersProvider ContextInstance={Context} prefix="team" defaultValues={DEFAULTS} useQsImplementation>
    {children}
  </FiltersProvider>
);

/**
 * A function, so the labels are translated when asked for and not on import. The status chip takes
 * its words from here too.
 */
export const getStatusOptions = () => [
  { value: TEAM_STATUSES.ACTIVE, label: __('Active') },
  { value: TEAM_STATUSES.ARCHIVED, label: __('Archived') },
  { value: TEAM_STATUSES.ALL, label: __('All team members') },
];

/**
 * An empty `sortBy` gets the word “custom” in its `qaType`, giving `sort-custom-asc`. Each option
 * sets field and direction together, so no direction lingers from the previous choice.
 */
const sorting = (label: string, sortBy: string, sortOrder = 'asc') => ({
  label,
  qaType: `sort-${sortBy || 'custom'}-${sortOrder}`,
  values: { sortBy, sortOrder },
});

export const getSortOptions = () => [
  sorting(__('Custom order'), ''),
  sorting(__('First name (A-Z)'), TEAM_MEMBERS_SORT_FIELDS.name),
  sorting(__('First name (Z-A)'), TEAM_MEMBERS_SORT_FIELDS.name, 'desc'),
  sorting(__('Highest rated'), TEAM_MEMBERS_SORT_FIELDS.rating, 'desc'),
  sorting(__('Lowest rated'), TEAM_MEMBERS_SORT_FIELDS.rating),
];

/** The words on a filter's chip. */
export function useStaffFilterLabel() {
  const locations = useSelector(locationSelectors.getLocationList);
  // The returned function keeps its identity until the locations change.
  return useMemo(
    () => (key: string, value: ChipValue) => {
      if (key === 'status') return getStatusOptions().find((option) => option.value === value)?.label ?? '';
      // Any key other than the status is treated as a location. Ids are compared as strings, so
      // the number 12 finds the id '12'; an unknown id is shown as it is.
      const location = locations.find(({ id }) => id === String(value));
      return location ? teamNameOf(location) : String(value);
    },
    [locations],
  );
}
