/*
 * Lets a person pick team members from a list that can be searched, narrowed to a location and
 * loaded further by scrolling. The filters live in a provider, the visible rows come from
 * `useTeamMembersList`, and the choice is held by `useMultiSelection`. One selection object and
 * one bulk configuration feed the phone list, the table and the count, so these agree on who is
 * chosen. Changes reach the caller through the `onChange` in that configuration.
 */
import { useLayoutEffect } from 'react';
import type { Employee } from '#src/core/entities/Employee.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { __ } from '#src/settings/texts.ts';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { MobileBulkActionWrapper } from '#src/shared-ui/row-selection/MobileBulkActionWrapper.tsx';
import type { RowsConfig } from '#src/shared-ui/row-selection/rowsConfig.ts';
import { SelectedCount } from '#src/shared-ui/row-selection/SelectedCount.tsx';
import { useMultiSelection } from '#src/shared-ui/row-selection/useMultiSelection.ts';
import { InfiniteScrollList } from '#src/shared-ui/scrolling/InfiniteScrollList.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { LocationSelect } from '#src/shared-ui/pickers/LocationPicker.tsx';
import { TeamMembersMobileListItem } from './teamMemberCells.tsx';
import {
  getTeamMembersBulkSelectionProps,
  TeamMembersFiltersProvider,
  useTeamMembersFilters,
  useTeamMembersList,
} from './teamMembersList.tsx';
import { type TeamMemberColumn, TeamMembersTable } from './TeamMembersTable.tsx';
import { normalizeTeamMemberSelection } from './teamSelection.ts';

interface TeamMemberSelectionProps {
  /** Who can be chosen. */
  team: readonly Employee[];
  /** As the view opens. */
  selected: RowsConfig;
  onChange: (selected: RowsConfig) => void;
  columns?: readonly TeamMemberColumn[];
}

/**
 * Kept apart from `TeamMemberSelection` because it reads the filters, which works only below the
 * provider that the exported component puts around it.
 */
function FilteredSelection({ team, selected, onChange, columns }: TeamMemberSelectionProps) {
  const isMobile = useIsMobile();
  const { filterValues: filters, setFilterValue } = useTeamMembersFilters();
  const { employees, locations, totalCount, onLoadMore, shouldLoadMore } = useTeamMembersList(team);

  // The filters and the total go in along with `onChange`, as "select all" has to cover more than
  // the rows loaded so far.
  const bulkActionsConfig = getTeamMembersBulkSelectionProps({
    filters,
    totalCount,
    onChange,
  });
  const selection = useMultiSelection({
    ...bulkActionsConfig,
    initialState: selected,
    rowIds: employees.map(({ id }) => id),
    // Looks in the whole `team`, not in the rows on display. If a search leaves 2 of 5 people, the
    // other 3 are still in the team and don't count as gone; someone who was taken out of `team`
    // does.
    isGone: (id) => !team.some((person) => person.id === id),
  });
  const { rowsConfig, markAllItemsAsSelected } = selection;
  // The comparison is by identity: `normalizeTeamMemberSelection` has to return the very same
  // object when there is nothing to change, and any other object switches the selection to "all".
  // A copy with equal content would set this off again after each change. As a layout effect it
  // runs before the browser paints, so the state in between isn't seen.
  useLayoutEffect(() => {
    if (normalizeTeamMemberSelection(rowsConfig, team) !== rowsConfig) markAllItemsAsSelected();
  }, [rowsConfig, team, markAllItemsAsSelected]);

  // Both forms work on the selection made above, so crossing the phone width swaps the list and
  // keeps the choice. `columns` matters to the table alone; left undefined, it falls back to the
  // table's own default.
  const list = isMobile ? (
    <MobileBulkActionWrapper
      noSidePadding
      selection={selection}
      bulkActionsConfig={bulkActionsConfig}
      rows={employees.map((employee) => (
        <TeamMembersMobileListItem
          key={employee.id}
          selectionId={employee.id}
          employee={employee}
          onSelect={() => selection.toggleSingleItem(employee.id)}
        />
      ))}
    />
  ) : (
    <TeamMembersTable
      employees={employees}
      selection={selection}
      columns={columns}
      selectAllMode={bulkActionsConfig.selectAllMode}
    />
  );

  // The search and the location stay in place when no one matches, so that the person can change
  // them from there. The location is offered only when there are at least two, and the count
  // beside them is left to wider screens.
  return (
    <Flex direction="vertical" gap="150">
      <Flex alignItems="center" gap="100" wrap="wrap">
        <FilterSearch useFiltersContext={useTeamMembersFilters} placeholder={__('Search team members')} />
        {locations.length > 1 && (
          <LocationSelect
            label={__('Location')}
            isLabelHidden
            size={isMobile ? 'default' : 'small'}
            css={{ flex: isMobile ? '1 1 100%' : '0 1 200px' }}
            allLabel={__('All locations')}
            value={String(filters.locationId)}
            onChange={(id) => setFilterValue('locationId', id)}
          />
        )}
        {!isMobile && (
          <Flex css={{ marginInlineStart: 'auto' }}>
            <SelectedCount
              font="body-s-regular"
              bulkActionsConfig={bulkActionsConfig}
              rowsConfig={rowsConfig}
            />
          </Flex>
        )}
      </Flex>
      {employees.length ? (
        <div>
          <InfiniteScrollList hasMore={shouldLoadMore} loadMore={onLoadMore}>
            {list}
          </InfiniteScrollList>
        </div>
      ) : (
        <EmptyState
          about="notFound"
          isWhole
          header={__('No team members found')}
          description={__('Try another search or location.')}
        />
      )}
    </Flex>
  );
}

/** Chooses any number of people, with a search that keeps who was chosen before. */
export const TeamMemberSelection = (props: TeamMemberSelectionProps) => (
  <TeamMembersFiltersProvider>
    <FilteredSelection {...props} />
  </TeamMembersFiltersProvider>
);
