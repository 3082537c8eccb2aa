/*
 * Supplies the team list with its data: who belongs to it, who matches the filters and how many to
 * show so far. Employees and locations come from the Redux store, and nothing here loads them.
 * Archived members are dropped first, then the filters and the sort apply, and the result is cut
 * to the pages reached. The filters come from a context, so `useTeamMembersList` belongs below
 * `TeamMembersFiltersProvider`.
 */
import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { rateLimit } from '#src/core/browser/rateLimit.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { type Location, teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { SETTINGS_RICH_TEXT_TAGS } from '#src/settings/shared/richTextTags.tsx';
import { __, html__, n__, p__ } from '#src/settings/texts.ts';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import type { BulkActionsConfig } from '#src/shared-ui/row-selection/BulkActions.tsx';
import { DEFAULT_TEAM_FILTERS, type TeamFilters, teamListFilterAndSort } from './teamListFilterAndSort.ts';

const PAGE_SIZE = 50;

const { Context, useContext } = createFiltersContext<TeamFilters>();
export const useTeamMembersFilters = useContext;

export const TeamMembersFiltersProvider = ({ children }: { children: ReactNode }) => (
  <FiltersProvider ContextInstance={Context} prefix="team-members" defaultValues={DEFAULT_TEAM_FILTERS}>
    {children}
  </FiltersProvider>
);

/** Everybody who can be given a PIN. Other pages may have left archived members in the tables. */
export function useWholeTeam() {
  const everybody = useSelector(employeeSelectors.getEmployeeList);
  // The memo returns the same array until the store's list changes. The filtered list depends on
  // that array and would otherwise be computed anew on each render.
  return useMemo(() => everybody.filter(({ deletedAt }) => !deletedAt), [everybody]);
}

export function useTeamMembersList() {
  const allEmployees = useWholeTeam();
  const locations = useSelector(locationSelectors.getExistingLocationList);
  const { filterValues } = useTeamMembersFilters();
  const found = useMemo(
    () => teamListFilterAndSort(allEmployees, filterValues),
    [allEmployees, filterValues],
  );

  const [shown, setShown] = useState({ filterValues, page: 0 });
  // New filters start from the first page again. Doing this while rendering avoids showing the new
  // hits with the old page first. It relies on `filterValues` staying the same object while the
  // filters don't change; otherwise it would loop.
  if (shown.filterValues !== filterValues) setShown({ filterValues, page: 0 });
  // Made once, since a new limiter on each render would lose track of earlier calls. Its closure
  // dates from the first render, so the page is raised from the state passed in and not from
  // `shown`.
  const [onLoadMore] = useState(() =>
    rateLimit<[]>(() => setShown((before) => ({ ...before, page: before.page + 1 })), {
      interval: 100,
      eager: true,
      debounce: true,
    }),
  );
  // On unmount, the cleanup aborts the limiter.
  useEffect(() => onLoadMore.abort, [onLoadMore]);

  // Pages count from 0 and add up: 120 hits show 50, then 100, then 120 employees, at which point
  // `shouldLoadMore` turns false.
  const employees = useMemo(() => found.slice(0, (shown.page + 1) * PAGE_SIZE), [found, shown.page]);
  // `count` covers the hits on all pages, and `totalCount` the team without any filter.
  return {
    employees,
    allEmployees,
    locations,
    count: found.length,
    totalCount: allEmployees.length,
    onLoadMore,
    shouldLoadMore: employees.length < found.length,
  };
}

export const locationsToOptions = (locations: readonly Location[]) =>
  locations.map((place) => ({ name: teamNameOf(place), value: place.id }));

export const getTeamMembersBulkSelectionProps = ({
  filters,
  totalCount,
  onChange,
}: { filters: TeamFilters } & Pick<BulkActionsConfig, 'totalCount' | 'onChange'>): BulkActionsConfig => ({
  filters,
  totalCount,
  onChange,
  // Above a search's hits the checkbox stands for those, and hands no PIN to somebody out of sight.
  selectAllMode: filters.query || filters.locationId ? 'visible' : 'all',
  alwaysPreserveSelectionState: true,
  resetLabelMobile: p__('Cancel and reset selection', 'Cancel'),
  selectDisplayedLabelMobile: __('Select all'),
  itemsSelectedLabel: (count) => n__('team member selected', 'team members selected', count),
  allItemsSelectedLabel: (selectedItemsCount) =>
    selectedItemsCount === 1
      ? __('All team members selected')
      : html__(
          'All <strong>%{selectedItemsCount}</strong> team members selected',
          { selectedItemsCount },
          SETTINGS_RICH_TEXT_TAGS,
        ),
});
