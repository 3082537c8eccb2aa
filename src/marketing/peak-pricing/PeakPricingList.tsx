/*
 * Shows the start page of peak pricing, which first reads the locations' settings to decide
 * between an invitation to set prices up and a list of appointments. When there are settings, a
 * toolbar and a table are rendered inside one filter provider: the toolbar writes filter values,
 * and the table turns them into a query for one page of appointments. Choosing another page writes
 * an offset into the same filter values, which leads to the next read.
 */
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { formatSecondsOfDay } from '#src/core/dates/secondsOfDay.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { Table } from '#src/design-system/table/Table.tsx';
import { type TableColumnDef, useTableModel } from '#src/design-system/table/tableModel.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { DEAL_ROUTES, peakPricingConfigurationPath } from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import { DateRangeFilter } from '#src/shared-ui/date-range-filter/DateRangeFilter.tsx';
import { useDateRange } from '#src/shared-ui/date-range-filter/useDateRange.ts';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { FILTER_LOOK } from '#src/shared-ui/list-toolbar/filterLook.ts';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { FilterSelect } from '#src/shared-ui/list-toolbar/FilterSelect.tsx';
import { ListPaging } from '#src/shared-ui/list-table/ListPaging.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { HeadButton, PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { LocationSelect } from '#src/shared-ui/pickers/LocationPicker.tsx';
import { type PeakPricedAppointment, readPeakPricedAppointments, readPeakPricing } from './peakPricingApi.ts';
import { ALL, PeakPricingListFilters, usePeakPricingFilters } from './peakPricingFilters.tsx';

/**
 * Serves as the query's limit and for turning an offset into a page number and back, so the three
 * stay in step.
 */
const PAGE_SIZE = 25;
const PRESETS = ['last_week', 'last_7_days', 'week_to_date', 'last_month', 'month_to_date'];
const binding = { useFiltersContext: usePeakPricingFilters };
const getRowId = ({ id }: PeakPricedAppointment) => id;

function useColumns(): TableColumnDef<PeakPricedAppointment>[] {
  const { money } = useBusinessFormats();
  const timeFormat24H = useSelector(providerSelectors.isProviderTimeFormat24h);
  // Rebuilt when the money or clock format changes; otherwise the table gets the same array of
  // columns.
  return useMemo(() => {
    const columns: TableColumnDef<PeakPricedAppointment>[] = [
      {
        id: 'client',
        header: __('Client'),
        size: 200,
        cell: ({ row: { original } }) => (
          <div>
            <Text font="body-s-semibold" overflow="ellipsis">
              {original.clientName ?? __('Walk-In')}
            </Text>
            <Text font="body-xs-regular" color="neutralFaded" overflow="ellipsis">
              {original.serviceNames.join(comma())}
            </Text>
          </div>
        ),
      },
      {
        id: 'date',
        header: __('Appointment'),
        size: 150,
        importance: 2,
        // The start is counted in seconds from midnight, apart from the date: 34200 is 9:30.
        cell: ({ row: { original } }) =>
          `${formatDate(original.date)}, ${formatSecondsOfDay({ slotInSeconds: original.startInSeconds, timeFormat24H })}`,
      },
      {
        id: 'usual',
        header: __('Regular price'),
        size: 110,
        importance: 1,
        alignment: 'end',
        cell: ({ row: { original } }) => money(original.usualPrice),
      },
      {
        id: 'price',
        header: __('Price'),
        size: 100,
        alignment: 'end',
        cell: ({ row: { original } }) => money(original.price),
      },
    ];
    // Always the newest first.
    return columns.map((column) => ({ ...column, enableSorting: false }));
  }, [money, timeFormat24H]);
}

function Toolbar() {
  // The location filter holds ALL where the picker holds an empty value, so the two are translated
  // in both directions. With a single location the picker is left out, as there is nothing to
  // choose.
  const { filterValues, setFilterValue } = usePeakPricingFilters();
  const locations = useSelector(locationSelectors.getExistingLocationList);
  return (
    <ListToolbar
      prefix={
        <>
          <FilterSearch {...binding} searchKey="search" placeholder={__('Search by client or service')} />
          <DateRangeFilter {...binding} dateShortcuts={PRESETS} />
          {locations.length > 1 && (
            <LocationSelect
              {...FILTER_LOOK}
              label={__('Location')}
              allLabel={__('All locations')}
              value={filterValues.locationId === ALL ? '' : filterValues.locationId}
              onChange={(id) => setFilterValue('locationId', id || ALL)}
            />
          )}
          <FilterSelect
            label={__('Status')}
            value={filterValues.active}
            onChange={({ target }) => setFilterValue('active', target.value)}
          >
            <Select.Option value={ALL}>{__('All appointments')}</Select.Option>
            <Select.Option value="active">{__('Not canceled')}</Select.Option>
            <Select.Option value="inactive">{__('Canceled appointments')}</Select.Option>
          </FilterSelect>
        </>
      }
    />
  );
}

/**
 * The states are tested in order: a failure with no answer to the current question, nothing to
 * show yet, an empty result, then the table. The order matters, because past the second test
 * `shown` is known to be set.
 */
function Appointments() {
  const { filterValues, setFilterValue, resetFilters, hasEffectiveFilters } = usePeakPricingFilters();
  // Turns the filter's date choice into the two dates the query needs; the shortcut itself isn't
  // sent.
  const { dateFrom, dateTo } = useDateRange(filterValues);
  const { search, active, locationId, type } = filterValues;
  // A missing, fractional or negative offset becomes a whole number from 0 up: NaN and -25 both
  // give 0, and 37.8 gives 37, which at 25 to a page is page floor(37 / 25) + 1 = 2.
  const offset = Math.max(Math.trunc(filterValues.offset) || 0, 0);
  const question = { search, active, locationId, type, dateFrom, dateTo, offset, limit: PAGE_SIZE };
  const { data, lastData, error, isLoading, reload, retry } = useNewestRead(
    question,
    readPeakPricedAppointments,
  );
  // Keeps earlier rows on screen, marked as loading, while the answer to a changed question is
  // awaited.
  const shown = data ?? lastData;
  const table = useTableModel({ columns: useColumns(), data: shown?.appointments ?? [], getRowId });

  // Without an answer to the current question the failure takes the place of the table, even if
  // `lastData` has rows. When there is data as well as an error, the failure is reported above the
  // table instead.
  if (error && !data) return <LoadFailure error={error} onRetry={retry} />;
  if (!shown) return <Skeleton height={480} css={{ borderRadius: 'l' }} />;
  // Looks at the total, not at the rows of this page, so an offset past the end still shows the
  // paging and a way back. While loading, a total of 0 may belong to the former filters and proves
  // nothing.
  if (!shown.total && !isLoading)
    return (
      <EmptyState
        about="calendar"
        header={__('No appointments found')}
        description={__('Appointments with peak or off-peak prices appear here.')}
        action={hasEffectiveFilters() && { text: __('Reset filters'), onAction: () => resetFilters() }}
      />
    );
  // Pages count from 1 and offsets from 0: choosing page 3 stores (3 - 1) * 25 = 50.
  return (
    <div>
      {Boolean(error) && <ReloadFailure onRetry={reload} />}
      <Table aria-label={__('Appointments')} table={table} loading={isLoading} />
      <ListPaging
        page={Math.floor(offset / PAGE_SIZE) + 1}
        pageSize={PAGE_SIZE}
        total={shown.total}
        onPageChange={(page) => setFilterValue('offset', (page - 1) * PAGE_SIZE)}
      />
    </div>
  );
}

/** The appointments whose price the hour has changed. */
export function PeakPricingList() {
  const { data: settings, error, retry } = useNewestRead({}, readPeakPricing);
  // Has three outcomes: undefined until the settings are read, true for an empty record, false
  // otherwise. That is why the head button and the list test `settings` as well as `!hasNone`.
  const hasNone = settings && !Object.keys(settings).length;
  return (
    <PageFrame qaType="peak-pricing-list">
      <PageHead
        title={__('Peak pricing')}
        description={__(
          'Prices that change with the time of day: lower when it’s quiet, higher when it’s busy.',
        )}
        wordedButton={
          settings &&
          !hasNone && (
            <HeadButton icon={StorefrontIcon} onAction={() => navigateTo(DEAL_ROUTES.PEAK_PRICING_DETAILS)}>
              {__('Prices by location')}
            </HeadButton>
          )
        }
      />
      {Boolean(error) && !settings && <LoadFailure error={error} onRetry={retry} />}
      {hasNone && (
        <EmptyState
          about="money"
          header={__('Fill your quiet hours')}
          description={__(
            'Choose when prices change and by how much. New bookings get the new prices automatically.',
          )}
          action={{
            text: __('Set up peak pricing'),
            // 'new' is no location's id; the wizard then preselects the locations without
            // settings, or edits the sole one.
            onAction: () => navigateTo(peakPricingConfigurationPath('new')),
          }}
        />
      )}
      {settings && !hasNone && (
        <PeakPricingListFilters>
          <Toolbar />
          <Appointments />
        </PeakPricingListFilters>
      )}
      {!settings && !error && <Skeleton height={480} css={{ borderRadius: 'l' }} />}
      <CutUnknownWords />
    </PageFrame>
  );
}
