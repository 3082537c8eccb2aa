import { useLayoutEffect } from 'react';
import { toastService } from '#src/core/notices/toastService.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { MobileBulkActionWrapper } from '#src/shared-ui/row-selection/MobileBulkActionWrapper.tsx';
import { SelectedCount } from '#src/shared-ui/row-selection/SelectedCount.tsx';
import { useMultiSelection } from '#src/shared-ui/row-selection/useMultiSelection.ts';
import { InfiniteScrollList } from '#src/shared-ui/scrolling/InfiniteScrollList.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { SetupStepFrame } from './SetupStepFrame.tsx';
import { useSetupWizard } from './setupSteps.ts';
import {
  chosenIdsOf,
  normalizeTeamMemberSelection,
  PIN_SWITCHING_FORM_FIELDS,
  type SetupValues,
} from './setupValues.ts';
import { TeamMembersMobileListItem } from './teamMemberCells.tsx';
import {
  getTeamMembersBulkSelectionProps,
  locationsToOptions,
  TeamMembersFiltersProvider,
  useTeamMembersFilters,
  useTeamMembersList,
  useWholeTeam,
} from './teamMembersList.tsx';
import { TeamMembersTable } from './TeamMembersTable.tsx';

function TeamMemberSelection() {
  const isMobile = useIsMobile();
  const { values, setFieldValue } = FormBinding.useFormContext<SetupValues>();
  const { filterValues: filters, setFilterValue } = useTeamMembersFilters();
  const { employees, allEmployees, locations, totalCount, onLoadMore, shouldLoadMore } = useTeamMembersList();

  const bulkActionsConfig = getTeamMembersBulkSelectionProps({
    filters,
    totalCount,
    onChange: (rowsConfig) => void setFieldValue(PIN_SWITCHING_FORM_FIELDS.SELECTED_TEAM_MEMBERS, rowsConfig),
  });
  const selection = useMultiSelection({
    ...bulkActionsConfig,
    initialState: values.teamMembers,
    rowIds: employees.map(({ id }) => id),
  });
  const { rowsConfig, markAllItemsAsSelected } = selection;
  useLayoutEffect(() => {
    if (normalizeTeamMemberSelection(rowsConfig, allEmployees) !== rowsConfig) markAllItemsAsSelected();
  }, [rowsConfig, allEmployees, markAllItemsAsSelected]);

  const list = isMobile ? (
    <MobileBulkActionWrapper
      noSidePadding
      {...{ selection, bulkActionsConfig }}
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
    <TeamMembersTable {...{ employees, selection }} selectAllMode={bulkActionsConfig.selectAllMode} />
  );

  return (
    <Flex direction="vertical" gap="150">
      <Flex alignItems="center" gap="100" wrap="wrap">
        <FilterSearch useFiltersContext={useTeamMembersFilters} placeholder={__('Search team members')} />
        {locations.length > 1 && (
          <Select
            label={__('Location')}
            isLabelHidden
            size={isMobile ? 'default' : 'small'}
            css={{ flex: isMobile ? '1 1 100%' : '0 1 200px' }}
            value={String(filters.locationId)}
            onChange={({ target }) => setFilterValue('locationId', target.value)}
          >
            {[{ name: __('All locations'), value: '' }, ...locationsToOptions(locations)].map(
              ({ name, value }) => (
                <Select.Option key={value} value={value}>
                  {name}
                </Select.Option>
              ),
            )}
          </Select>
        )}
        {!isMobile && (
          <Flex css={{ marginInlineStart: 'auto' }}>
            <SelectedCount font="body-s-regular" {...{ bulkActionsConfig, rowsConfig }} />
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

/** Gives a check of the form's choice, which tells the person when it is empty. */
export function useTeamMembersCheck() {
  const { values } = FormBinding.useFormContext<SetupValues>();
  const team = useWholeTeam();
  return () => {
    const hasSomebody = chosenIdsOf(values.teamMembers, team).length > 0;
    if (!hasSomebody) toastService.addErrorToast(__('Please select at least one team member'));
    return hasSomebody;
  };
}

export function SelectTeamMembersStep() {
  const { goToNext } = useSetupWizard();
  const hasSomebody = useTeamMembersCheck();
  return (
    <SetupStepFrame
      width="medium"
      title={__('Select team members')}
      subtitle={__('Choose team members to activate PIN code access to your workspace.')}
      onSubmit={() => hasSomebody() && goToNext()}
    >
      <TeamMembersFiltersProvider>
        <TeamMemberSelection />
      </TeamMembersFiltersProvider>
    </SetupStepFrame>
  );
}
