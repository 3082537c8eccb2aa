/*
 * Lists the memberships sold, with filters, paging and a menu of actions on each row. The filter
 * context is the one source for the query: the search field, the drawer, the chips and the paging
 * write to it, the page reads it, and useNewestRead fetches the rows for the result. Row actions
 * only navigate to the membership's page, where the path decides which modal opens.
 */
import type { SoldMembership } from '#src/catalog/shared/soldModels.ts';
import { membershipStatusLooks, StatusTag } from '#src/catalog/shared/soldStatuses.tsx';
import { PAID_PLAN_TYPE } from '#src/catalog/wire.ts';
import { membershipDetailsPath } from '#src/checkout/paths.ts';
import { SALES_MODULE } from '#src/checkout/sales-area/salesPages.ts';
import { ClientLink } from '#src/checkout/sold-items/soldLinks.tsx';
import { __ } from '#src/checkout/texts.ts';
import { canBePaused } from '#src/clients/shared/CustomerPaidPlanEntry.ts';
import { membershipsApi, type SoldMembershipsQuery } from '#src/clients/shared/membershipsApi.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { LegacyReportTable, type TableColumn } from '#src/reports/shared/LegacyReportTable.tsx';
import { ListEmptyState, useNewSaleAction } from '#src/reports/shared/listEmptyStates.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReportFrame, ReportPaging } from '#src/reports/shared/ReportFrame.tsx';
import { SalesFilterSelect, statusFilter } from '#src/reports/shared/salesListFilters.tsx';
import type { MenuAction } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import { FiltersButton } from '#src/shared-ui/filters-drawer/FiltersButton.tsx';
import { FiltersDrawer } from '#src/shared-ui/filters-drawer/FiltersDrawer.tsx';
import { ActiveFilterChips } from '#src/shared-ui/filters/ActiveFilterChips.tsx';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { describeSessions, describeType } from './membershipWords.ts';
import {
  SOLD_MEMBERSHIPS_FILTER_KEYS as KEYS,
  useSoldMembershipsFilters,
} from './soldMembershipsFilters.tsx';

/**
 * Spread into each filter component so that all of them read and write the same context; one
 * without it would not follow the others.
 */
const binding = { useFiltersContext: useSoldMembershipsFilters };

/**
 * A function and not a constant, because dates and money depend on the business formats and labels
 * have to be translated when drawn.
 */
const columnsWith = ({
  day,
  money,
}: ReturnType<typeof useBusinessFormats>): TableColumn<SoldMembership>[] => [
  {
    key: 'name',
    label: __('Membership'),
    size: 145,
    onPhone: 'title',
    draw: ({ id, name }) => <Link text={name} linkTo={membershipDetailsPath(id)} />,
  },
  {
    key: 'client',
    label: __('Client'),
    size: 130,
    onPhone: 'detail',
    draw: ({ client }) => <ClientLink {...client} />,
  },
  {
    key: 'status',
    label: __('Status'),
    size: 130,
    onPhone: 'status',
    draw: ({ status }) => <StatusTag looks={membershipStatusLooks()} status={status} />,
  },
  { key: 'type', label: __('Type'), size: 110, draw: ({ type }) => describeType(type) },
  { key: 'sessions', label: __('Sessions'), size: 120, onPhone: 'detail', draw: describeSessions },
  { key: 'start', label: __('Start date'), size: 130, draw: ({ startsOn }) => day(startsOn) },
  { key: 'end', label: __('End date'), size: 130, draw: ({ validUntil }) => validUntil && day(validUntil) },
  {
    key: 'price',
    label: __('Price'),
    size: 110,
    align: 'right',
    onPhone: 'amount',
    draw: ({ price }) => money(price),
  },
];

/**
 * Offers pause, resume and cancel under the same conditions as the buttons on the membership's own
 * page. Keep the two in step, or a row will lead to a modal that the page itself doesn't offer.
 */
function actionsOf(sold: SoldMembership): MenuAction[] {
  const { id, status, renewal } = sold;
  // The suffix serves as part of the key and of the address: '/pause' gives the key 'view/pause'
  // and opens the pause modal, while the empty default opens the plain page.
  const opening = (label: string, view = '') => ({
    key: `view${view}`,
    label,
    onAction: () => navigateTo(membershipDetailsPath(id) + view),
  });
  return [
    opening(__('View membership')),
    ...(canBePaused(sold) ? [opening(__('Pause membership'), '/pause')] : []),
    ...(status === 'paused' ? [opening(__('Resume membership'), '/resume')] : []),
    ...(renewal ? [opening(__('Cancel membership'), '/cancel')] : []),
  ];
}

/**
 * One table of labels and options feeds both the drawer's selects and the names on the chips. A
 * new filter needs an entry in selects as well as in KEYS, since the drawer looks up each key
 * there.
 */
function MembershipFilters() {
  const types = Object.values(PAID_PLAN_TYPE).map((key) => ({ key, name: describeType(key) }));
  // The empty key stands for no filter and equals the default value of the type filter.
  const selects = {
    status: statusFilter(membershipStatusLooks()),
    type: { label: __('Type'), options: [{ key: '', name: __('All types') }, ...types] },
  };
  // A value that is not among the options is shown as it is, so its chip still has a text and can
  // be recognised.
  const getLabel = (key: string, value: unknown) =>
    selects[key as keyof typeof selects].options.find((option) => option.key === value)?.name ??
    String(value);
  return (
    <>
      <ListToolbar
        prefix={
          <>
            <FilterSearch {...binding} searchKey="name" placeholder={__('Membership or client')} />
            <FiltersButton {...binding} keys={KEYS} />
          </>
        }
      >
        <ActiveFilterChips {...binding} keys={KEYS} getLabel={getLabel} />
      </ListToolbar>
      <FiltersDrawer.Route<SoldMembershipsQuery> {...binding} keys={KEYS}>
        {({ values, setFieldValue }) => (
          <FiltersDrawer.Section>
            {KEYS.map((key) => (
              <SalesFilterSelect
                key={key}
                label={selects[key].label}
                options={selects[key].options}
                value={values[key]}
                onSelectionChange={(chosen) => setFieldValue(key, chosen)}
              />
            ))}
          </FiltersDrawer.Section>
        )}
      </FiltersDrawer.Route>
    </>
  );
}

/**
 * Corrects the paging values before they reach the server, then leaves the choice between failure,
 * empty state and table to content().
 */
export function SoldMembershipsPage() {
  const formats = useBusinessFormats();
  const { filterValues, setFilters, resetFilters } = useSoldMembershipsFilters();
  // Zero, negative and NaN limits fail the comparison and fall back to the module's limit.
  const limit = filterValues.limit > 0 ? filterValues.limit : SALES_MODULE.LIMIT;
  // A NaN offset becomes 0 through the ||, and a negative one is raised to 0: -20 gives 0, 40
  // stays 40.
  const offset = Math.max(filterValues.offset || 0, 0);
  const query = { ...filterValues, limit, offset };
  // lastData can be there together with an error, and the checks below rely on that to keep old
  // rows on the screen when a reload fails.
  const { lastData: data, error, isLoading, reload, retry } = useNewestRead(query, membershipsApi.list);
  const newSale = useNewSaleAction();

  function content() {
    // Takes the place of the table only if there are no rows from an earlier read; otherwise the
    // notice above the table reports the error.
    if (error && !data) return <LoadFailure error={error} onRetry={retry} />;
    // Waits for loading to end, so an empty earlier result doesn't flash the empty state while new
    // rows are on their way.
    if (data && !data.rows.length && !isLoading)
      return (
        <ListEmptyState
          rowsCount={data.totalEntries}
          onClear={() => resetFilters()}
          about="prepaid"
          header={__('No memberships sold yet')}
          description={__(
            'Memberships your clients buy will appear here, along with the sessions they include.',
          )}
          action={newSale}
        />
      );
    // Also drawn before the first answer: rows is then undefined and isLoading tells the table to
    // wait. Paging needs the total, so it appears only with data.
    return (
      <div>
        <LegacyReportTable
          pinColumns
          label={__('Memberships')}
          columns={columnsWith(formats)}
          rows={data?.rows.length ? data.rows : undefined}
          keyOf={({ id }) => id}
          isLoading={isLoading}
          actions={actionsOf}
        />
        {data && (
          <ReportPaging
            totalCount={data.totalCount}
            limit={limit}
            offset={offset}
            onChange={(next) => setFilters({ offset: next })}
          />
        )}
      </div>
    );
  }

  // The filters stay outside content(), so they can still be changed when the list is empty or has
  // failed to load.
  return (
    <ReportFrame
      title={__('Memberships')}
      subtitle={__('View and filter memberships purchased by your clients.')}
    >
      <MembershipFilters />
      {Boolean(data && error) && <ReloadFailure onRetry={reload} />}
      {content()}
      <CutUnknownWords />
    </ReportFrame>
  );
}
