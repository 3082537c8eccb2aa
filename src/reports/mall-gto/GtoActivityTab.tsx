/*
 * Lists the sales files sent to the malls, with a button on each row to download the file. The tab
 * queries the exports and starts a separate read of the locations, while the table takes the
 * location names from the store and matches them by id. The two reads don't wait for each other,
 * so rows can appear before their location names do.
 */
import { useEffect, useMemo } from 'react';
import { useSelector } from 'react-redux';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { readLocationList } from '#src/core/entities/locationsApi.ts';
import type { gtoExportsQuery } from '#src/core/graphql/types.ts';
import { DownloadIcon } from '#src/design-icons/DownloadIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Divider } from '#src/design-system/layout/Divider.tsx';
import { Table } from '#src/design-system/table/Table.tsx';
import { type TableColumnDef, useTableModel } from '#src/design-system/table/tableModel.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { useReportingQuery } from '#src/reports/shared/reportingClient.ts';
import { __ } from '#src/reports/texts.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { downloadGtoExport } from './gtoConnections.ts';
import { gtoExports } from './mallGto.graphql.ts';

type SentDay = gtoExportsQuery['gtoExports'][number];

/**
 * The day wouldn't do as a key, because several locations can each have a file for the same day.
 */
const getRowId = ({ id }: SentDay) => id;

function GtoActivityTable({ data, loading }: { data: readonly SentDay[]; loading: boolean }) {
  const { day: writeDay, dayCommaTime, money } = useBusinessFormats();
  const locations = useSelector(locationSelectors.getLocationList);
  // The cells close over the formatters and the locations, so all of these must stay in the
  // dependency list. Without `locations`, for instance, the names would stay missing when the list
  // arrives after the first render.
  const columns = useMemo(
    (): TableColumnDef<SentDay>[] => [
      { id: 'day', header: __('Day'), size: 130, cell: ({ row }) => writeDay(row.original.day) },
      {
        id: 'location',
        header: __('Location'),
        size: 160,
        importance: 2,
        // Gives `undefined` while the locations are still being read, and for a location that
        // isn't in the list.
        cell: ({ row }) => locations.find(({ id }) => id === row.original.locationId)?.name,
      },
      {
        id: 'sales',
        header: __('Sales'),
        size: 80,
        importance: 1,
        cell: ({ row }) => formatNumber(row.original.saleCount),
      },
      {
        id: 'total',
        header: __('Sales'),
        size: 120,
        alignment: 'end',
        cell: ({ row }) => money(row.original.total),
      },
      {
        id: 'sent',
        header: __('Sent'),
        size: 190,
        importance: 1,
        cell: ({ row }) => dayCommaTime(row.original.at),
      },
      {
        id: 'file',
        header: __('File'),
        size: 72,
        alignment: 'end',
        // The label names the day, which tells the buttons of different rows apart.
        cell: ({ row: { original } }) => (
          <Button
            variant="tertiary"
            isCompact
            isLabelHidden
            icon={DownloadIcon}
            onAction={() => downloadGtoExport(original.id)}
          >
            {__('Download %{day}', { day: writeDay(original.day) })}
          </Button>
        ),
      },
    ],
    [writeDay, dayCommaTime, money, locations],
  );
  const table = useTableModel({ columns, data, getRowId });
  // While loading, an empty list still goes to the table, so nobody is told that there is no
  // activity before the answer is in.
  if (!data.length && !loading)
    return (
      <EmptyState
        about="activity"
        pictureName={__('Mall GTO')}
        header={__('No activity')}
        description={__('No activity has been recorded yet')}
      />
    );
  return <Table aria-label={__('Activity')} table={table} loading={loading} />;
}

/**
 * One shared array keeps `data` the same object from render to render while there is no answer;
 * writing `[]` in place would hand the table a new list each time.
 */
const NOTHING: readonly SentDay[] = [];

/** The days that have reached the malls. */
export default function GtoActivityTab() {
  const { data, error, isLoading, retry } = useReportingQuery(gtoExports, {});
  // `void` keeps the promise from being returned to React, which expects a cleanup function or
  // nothing. A failed read is ignored, as it costs only the location names.
  useEffect(() => void readLocationList().catch(() => {}), []);
  // An error takes over the tab only when there is nothing to show; rows that have already been
  // read stay.
  if (error && !data) return <LoadFailure error={error} onRetry={retry} />;
  return (
    <>
      <Text color="neutralFaded">{__('The mall gets one file a day for each location.')}</Text>
      <Divider />
      <GtoActivityTable data={data?.gtoExports ?? NOTHING} loading={isLoading} />
    </>
  );
}
