/*
 * Holds the filters of the team members' list and turns them into a page of employees. The
 * provider keeps the filter values, the list hook converts them for the paging hook, and the bulk
 * selection settings depend on the same values. The list hook therefore has to run under the
 * provider.
 */
import { type ReactNode, useMemo } from 'react';
import { useSelector } from 'react-redux';
import type { Employee } from '#src/core/entities/Employee.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { SETTINGS_RICH_TEXT_TAGS } from '#src/settings/shared/richTextTags.tsx';
import { __, html__, n__, p__ } from '#src/settings/texts.ts';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import type { BulkActionsConfig } from '#src/shared-ui/row-selection/BulkActions.tsx';
import { TEAM_MEMBERS_SORT_FIELDS, TEAM_STATUSES, type TeamListFilters } from './teamListFilterAndSort.ts';
import { useStaffListPaging } from './useStaffListPaging.ts';

/**
 * The cast widens `sortBy` to string; otherwise the derived filter type would accept nothing but
 * 'firstName'. An empty location means all of them.
 */
const DEFAULT_TEAM_FILTERS = {
  query: '',
  locationId: '',
  sortBy: TEAM_MEMBERS_SORT_FIELDS.name as string,
  sortOrder: 'asc',
};
type TeamFilters = typeof DEFAULT_TEAM_FILTERS;

const { Context, useContext } = createFiltersContext<TeamFilters>();
export const useTeamMembersFilters = useContext;

export const TeamMembersFiltersProvider = ({ children }: { children: ReactNode }) => (
  <FiltersProvider ContextInstance={Context} prefix="team-members" defaultValues={DEFAULT_TEAM_FILTERS}>
    {children}
  </FiltersProvider>
);

/** Everybody who works here. */
export const useWholeTeam = () => useSelector(employeeSelectors.getPresentEmployeeList);

/**
 * The caller supplies the team, and the paging hook gets it together with the filters. Besides the
 * employees, the result carries the existing locations and whatever else the paging hook returns.
 */
export function useTeamMembersList(team: readonly Employee[]) {
  const locations = useSelector(locationSelectors.getExistingLocationList);
  const { filterValues } = useTeamMembersFilters();
  // Memoized so that the paging hook gets the same object until a filter value changes. The status
  // is fixed, so archived people don't appear here whatever the filters say.
  const filters = useMemo((): TeamListFilters => {
    const { locationId, query, sortBy, sortOrder } = filterValues;
    // The filter holds one location and the list function takes several: '7' becomes ['7'], and ''
    // becomes [], which stands for everywhere.
    const locationIds = locationId ? [String(locationId)] : [];
    return { query: String(query), locationIds, status: TEAM_STATUSES.ACTIVE, sortBy, sortOrder };
  }, [filterValues]);
  const { employeesList, ...paging } = useStaffListPaging(team, filters);
  return { employees: employeesList, locations, ...paging };
}

export const getTeamMembersBulkSelectionProps = ({
  filters,
  totalCount,
  onChange,
}: { filters: TeamFilters } & Pick<BulkActionsConfig, 'totalCount' | 'onChange'>): BulkActionsConfig => ({
  filters,
  totalCount,
  onChange,
  // During a search, the checkbox selects only the people found, so that nobody out of sight gets a PIN.
  selectAllMode: filters.query || filters.locationId ? 'visible' : 'all',
  alwaysPreserveSelectionState: true,
  resetLabelMobile: p__('Cancel and reset selection', 'Cancel'),
  selectDisplayedLabelMobile: __('Select all'),
  // The count only chooses between singular and plural here; the text itself has no number.
  itemsSelectedLabel: (count) => n__('team member selected', 'team members selected', count),
  // With a single person selected, the number is left out, as "All 1 team members" would read
  // badly.
  allItemsSelectedLabel: (selectedItemsCount) =>
    selectedItemsCount === 1
      ? __('All team members selected')
      : html__(
          'All <strong>%{selectedItemsCount}</strong> team members selected',
          { selectedItemsCount },
          SETTINGS_RICH_TEXT_TAGS,
        ),
});
