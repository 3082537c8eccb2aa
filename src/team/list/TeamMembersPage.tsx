/*
 * Shows the team as a searchable, filterable list, with requests to join around it and bulk
 * actions on selected rows. The default export only wraps `List` in the filters provider, so that
 * `List`, `FilterBar` and `Nobody` share one filter state through `useStaffFilters`. `List` reads
 * the employees from the store, narrows them with `useStaffListPaging`, and hands the rows and one
 * selection object to cards or a table, depending on the viewport. Rows wait for the employees
 * and, for a limited time, for the requests to join. When that wait ends, the requests known by
 * then are fixed as the ones above the rows.
 */
import { use, useState } from 'react';
import { useSelector } from 'react-redux';
import { PermissionsContext } from '#src/accounts/access/PermissionsContext.tsx';
import { fetchEmployeeV2List } from '#src/core/entities/employeesApi.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { useDelayedFlag } from '#src/core/hooks/useDelayedFlag.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { ArrowDownUpIcon } from '#src/design-icons/ArrowDownUpIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { TEAM_STATUSES } from '#src/settings/shared/teamListFilterAndSort.ts';
import { useStaffListPaging } from '#src/settings/shared/useStaffListPaging.ts';
import { FiltersButton } from '#src/shared-ui/filters-drawer/FiltersButton.tsx';
import { FiltersDrawer } from '#src/shared-ui/filters-drawer/FiltersDrawer.tsx';
import { ActiveFilterChips } from '#src/shared-ui/filters/ActiveFilterChips.tsx';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { ExportOptionsDropdown } from '#src/shared-ui/list-toolbar/ExportOptionsDropdown.tsx';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { FilterSortDropdown } from '#src/shared-ui/list-toolbar/FilterSortDropdown.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { HeadButton, PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { BulkActionButton, type BulkActionsConfig } from '#src/shared-ui/row-selection/BulkActions.tsx';
import { BulkActionsBar } from '#src/shared-ui/row-selection/BulkActionsBar.tsx';
import { getSelectedIds, type RowsConfig } from '#src/shared-ui/row-selection/rowsConfig.ts';
import { useMultiSelection } from '#src/shared-ui/row-selection/useMultiSelection.ts';
import { InfiniteScrollList } from '#src/shared-ui/scrolling/InfiniteScrollList.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { buildEditPermissionRoleUrl, buildSetCommissionsUrl } from '#src/team/actions/teamModalUrls.ts';
import { getTeamMemberDrawerUrl, TEAM_PATHS } from '#src/team/paths.ts';
import { OpenRequestsToJoin } from '#src/team/requests-to-join/OpenRequestsToJoin.tsx';
import { type TeamRequestToJoin, useOpenRequestsToJoin } from '#src/team/requests-to-join/requestsToJoin.ts';
import { __, n__ } from '#src/team/texts.ts';
import { StaffCards, StaffOverviewListMobileItemSkeleton } from './StaffCards.tsx';
import {
  getSortOptions,
  STAFF_FILTER_KEYS as keys,
  type StaffFilters,
  StaffFiltersProvider,
  useStaffFilterLabel,
  useStaffFilters,
} from './staffListFilters.tsx';
import { StaffTable } from './StaffTable.tsx';

/**
 * The dynamic import keeps the drawer's code apart from this page's own code; `FilterBar` renders
 * it inside the drawer's route.
 */
const StaffFilterDrawer = loadableWithRetry(() => import('./StaffFilterDrawer.tsx'));

/**
 * Spread into the filter controls so that they all work on this page's filters. It carries the
 * hook itself, not a value read from it.
 */
const binding = { useFiltersContext: useStaffFilters };
/**
 * Only the cards receive this as `onOpen`; the table is rendered without it.
 */
const openPerson = (id: string) => navigateTo(getTeamMemberDrawerUrl(id));
const add = () => navigateTo(TEAM_PATHS.ADD, { keepQueryParams: true });

/** In milliseconds. After that the team is shown even if the connection is slow. */
const LONGEST_WAIT_FOR_REQUESTS = 500;

const waitingRows = css({ display: 'grid', gap: '200', paddingBlockStart: '200' });

/**
 * The button, the chips and the drawer take the same `keys`, so a new filter has to be in
 * `STAFF_FILTER_KEYS` to appear in them. `useStaffFilterLabel()` is a hook called within the JSX,
 * so this markup must not become conditional.
 */
function FilterBar() {
  return (
    <>
      <ListToolbar
        prefix={
          <>
            <FilterSearch {...binding} qaType="staff-search" placeholder={__('Name, email or phone')} />
            <FiltersButton {...binding} keys={keys} />
          </>
        }
        suffix={<FilterSortDropdown {...binding} filters={getSortOptions()} />}
      >
        <ActiveFilterChips {...binding} keys={keys} getLabel={useStaffFilterLabel()} />
      </ListToolbar>
      <FiltersDrawer.Route<StaffFilters> {...binding} keys={keys}>
        {(form) => <StaffFilterDrawer form={form} />}
      </FiltersDrawer.Route>
    </>
  );
}

/**
 * `keys` holds just the status and the locations, so the search text is named separately for the
 * reset. The sort order isn't among the reset fields.
 */
function Nobody() {
  const { resetFilters } = useStaffFilters();
  return (
    <EmptyState
      about="notFound"
      header={__('No team members found')}
      description={__('Try a different search or fewer filters.')}
      action={{ text: __('Show everyone'), onAction: () => resetFilters(['query', ...keys]) }}
    />
  );
}

/**
 * All hooks run here at the top, before any branching. `rows` further down is a plain function
 * called during render, not a component, so it must not call hooks inside its branches.
 */
function List() {
  const isMobile = useIsMobile();
  // Each right unlocks one bulk action: `seesPay` the commissions, `permissions` the roles. With
  // neither, the menu entry that starts a selection is left out too.
  const { permissions, view_compensation_settings: seesPay } = use(PermissionsContext);
  // A running load doesn't always hide the rows. With 12 people in the store and the status on
  // active, they show at once; with any other status, or an empty store, they wait for the load to
  // end.
  const { error, loading, retry } = useLoadOnMount(fetchEmployeeV2List);
  const everybody = useSelector(employeeSelectors.getEmployeeList);
  const { filterValues } = useStaffFilters();
  // Current team members are already known, but those who have left have to be loaded.
  const isLoading = loading && (!everybody.length || filterValues.status !== TEAM_STATUSES.ACTIVE);
  // `employeesList` supplies the rows to render, while `foundIds` feeds the bulk total and the
  // check for selected people who are gone.
  const { employeesList, foundIds, count, onLoadMore, shouldLoadMore } = useStaffListPaging(
    everybody,
    filterValues,
  );
  // On mobile this decides whether the cards get the bulk actions at all; the table receives the
  // flag itself.
  const [isSelecting, setSelecting] = useState(false);
  const requestsToJoin = useOpenRequestsToJoin();
  const isLate = useDelayedFlag(LONGEST_WAIT_FOR_REQUESTS);
  // Only the requests to join have a time limit. If the employees are there after 100 ms but the
  // requests are still loading at 500 ms, the rows appear without them. Employees that are still
  // loading keep the rows waiting however long it takes.
  const isWaiting = isLoading || (requestsToJoin.isLoading && !isLate);
  // Requests that arrive after the rows are shown below them, so that nothing moves under the pointer.
  const [idsAbove, setIdsAbove] = useState<readonly string[]>();
  // Setting state during render makes React render again at once, so the guard is needed to
  // prevent a loop. Even an empty array is truthy, so the ids are fixed exactly once. If requests
  // a and b are there when the wait ends, a later c isn't in the array and goes below the rows.
  if (!isWaiting && !idsAbove) setIdsAbove(requestsToJoin.requests.map(({ id }) => id));
  // Until the ids are fixed, each request counts as above, which leaves the lower list empty
  // during the wait.
  const isAbove = ({ id }: TeamRequestToJoin) => !idsAbove || idsAbove.includes(id);

  // Bulk actions leave out the owner, whose role can't be taken away.
  const ownerIds = new Set(everybody.filter(({ role }) => role === 'owner').map(({ id }) => id));
  // Built from everyone found, so the bulk total leaves out the owner too: 30 found with one owner
  // among them gives a total of 29.
  const selectableIds = foundIds.filter((id) => !ownerIds.has(id));
  // The outer call fixes the dialog's URL during render; the inner one runs with the action and
  // turns the selection into ids. With no ids it doesn't navigate, but it still rejects.
  const openFor = (buildUrl: (ids: readonly string[]) => string) => (rowsConfig: RowsConfig) => {
    const ids = getSelectedIds(rowsConfig, selectableIds);
    if (ids.length) navigateTo(buildUrl(ids));
    // Opening the dialog does nothing yet, so it rejects to keep the selection.
    return Promise.reject(new Error('Not confirmed yet'));
  };
  // Covers just the rows being rendered, whereas `selectableIds` covers all that were found.
  const rowIds = employeesList.map(({ id }) => id).filter((id) => !ownerIds.has(id));
  // A missing right leaves `false` in `actions`, and the filter at the end removes exactly that
  // value, so both rights have to be booleans.
  const config: BulkActionsConfig = {
    totalCount: selectableIds.length,
    filters: filterValues,
    selectAllMode: 'visible',
    // The phrase contains no number; `selected` only picks the singular or the plural.
    itemsSelectedLabel: (selected) => n__('team member selected', 'team members selected', selected),
    actions: [
      seesPay && (
        <BulkActionButton
          key="commissions"
          qaType="set-commissions"
          onAction={openFor(buildSetCommissionsUrl)}
        >
          {__('Set commissions')}
        </BulkActionButton>
      ),
      permissions && (
        <BulkActionButton
          key="roles"
          qaType="edit-permission-roles"
          onAction={openFor(buildEditPermissionRoleUrl)}
        >
          {__('Edit permission roles')}
        </BulkActionButton>
      ),
    ].filter((action) => action !== false),
  };
  // Somebody counts as gone once they drop out of `selectableIds`, which also happens when a
  // changed filter no longer finds them.
  const selection = useMultiSelection({ ...config, rowIds, isGone: (id) => !selectableIds.includes(id) });

  // Resets the selection on the way in as well as on the way out, so each round of selecting
  // starts empty.
  function toggleSelecting() {
    setSelecting(!isSelecting);
    selection.resetBulkSelections();
  }

  // The order of the checks matters: while employees are still loading, `count` can be 0, and
  // checking it first would briefly claim that nobody was found.
  function rows() {
    if (isWaiting)
      return (
        <div className={waitingRows} aria-busy>
          {Array.from({ length: 8 }, (_row, index) => (
            <StaffOverviewListMobileItemSkeleton key={index} />
          ))}
        </div>
      );
    if (!count) return <Nobody />;
    // Both layouts share the rows and the selection but not the bulk actions: the cards get the
    // config themselves, and only while selecting, whereas the table relies on the bar rendered
    // after it.
    const list = { employees: employeesList, selection };
    return (
      <div>
        <InfiniteScrollList hasMore={shouldLoadMore} loadMore={onLoadMore}>
          {isMobile ? (
            <StaffCards {...list} onOpen={openPerson} bulkActionsConfig={isSelecting ? config : undefined} />
          ) : (
            <StaffTable {...list} isSelecting={isSelecting} />
          )}
        </InfiniteScrollList>
        {!isMobile && <BulkActionsBar selection={selection} bulkActionsConfig={config} />}
      </div>
    );
  }

  // The total stays out while loading, so no partial count shows. A load error replaces the rows
  // only if the store has no employees; otherwise the rows stay, with the failure above them. Each
  // request lands in exactly one of the two lists. In the lower one, `requests` has to follow the
  // spread, or the unfiltered requests would win.
  return (
    <PageFrame>
      <PageHead title={__('Team members')} total={isLoading ? undefined : count}>
        <ExportOptionsDropdown
          actions={[
            ...(permissions || seesPay
              ? [
                  {
                    key: 'select',
                    qaType: 'select-team-members',
                    label: isSelecting ? __('Cancel selection') : __('Select team members'),
                    icon: UsersIcon,
                    onAction: toggleSelecting,
                  },
                ]
              : []),
            {
              key: 'order',
              qaType: 'change-order',
              label: __('Change order'),
              icon: ArrowDownUpIcon,
              onAction: () => navigateTo(TEAM_PATHS.REORDER, { keepQueryParams: true }),
            },
          ]}
        />
        <HeadButton qaType="add-staff-button" onAction={add}>
          {__('Add')}
        </HeadButton>
      </PageHead>
      <FilterBar />
      <OpenRequestsToJoin requests={requestsToJoin.requests.filter(isAbove)} />
      {error && !everybody.length ? (
        <LoadFailure error={error} onRetry={retry} />
      ) : (
        <>
          {Boolean(error) && <ReloadFailure onRetry={retry} />}
          {rows()}
        </>
      )}
      <OpenRequestsToJoin
        {...requestsToJoin}
        requests={requestsToJoin.requests.filter((one) => !isAbove(one))}
      />
    </PageFrame>
  );
}

/**
 * `List` reads the filters itself, so it has to be a separate component below the provider.
 */
export default function TeamMembersPage() {
  return (
    <StaffFiltersProvider>
      <List />
    </StaffFiltersProvider>
  );
}
