/*
 * Shows the activity of one connection as two tables behind a pair of tabs. A single query fetches
 * both lists, so changing tabs only swaps the table and requests nothing. Each table builds its
 * columns, hands them with the rows to the shared table model, and shows the same empty state when
 * its list has no rows.
 */
import { useMemo, useState } from 'react';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import type { databaseUsageQuery } from '#src/core/graphql/types.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { Table } from '#src/design-system/table/Table.tsx';
import { type TableColumnDef, useTableModel } from '#src/design-system/table/tableModel.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { useReportingQuery } from '#src/reports/shared/reportingClient.ts';
import { __ } from '#src/reports/texts.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { databaseUsage } from './dataConnector.graphql.ts';

/**
 * The row types are taken from the query's result type, so a change to the selected fields shows
 * up here as a type error.
 */
type Usage = databaseUsageQuery['databaseUsage'];
type UserActivity = Usage['userActivity'][number];
type QueryActivity = Usage['queryActivity'][number];

const NoActivityEmptyState = () => (
  <EmptyState
    about="activity"
    header={__('No activity')}
    description={__('Activity updates may be delayed by up to 2 hours')}
  />
);

/**
 * Declared outside the components, so that both tables pass the same function on every render.
 */
const getRowId = ({ id }: { id: string }) => id;

function UserActivityTable({ activity }: { activity: readonly UserActivity[] }) {
  const { day } = useBusinessFormats();
  // The columns are rebuilt only when `day` changes, since the date cells call it. A formatter
  // left out of the dependencies would keep printing dates in the old format.
  const columns = useMemo(
    (): TableColumnDef<UserActivity>[] => [
      { id: 'date', header: __('Date'), size: 140, cell: ({ row }) => day(row.original.startDate) },
      { id: 'time', header: __('Time'), size: 100, cell: ({ row }) => row.original.startTime },
      {
        id: 'user',
        header: __('User'),
        size: 160,
        importance: 1,
        cell: ({ row }) => row.original.connectionName,
      },
      { id: 'ip', header: __('IP Address'), size: 140, cell: ({ row }) => row.original.clientIp },
    ],
    [day],
  );
  // The model is made before the check for an empty list because hooks must run in the same order
  // on every render. Returning earlier would break that once rows arrive.
  const table = useTableModel({ columns, data: activity, getRowId });
  if (!activity.length) return <NoActivityEmptyState />;
  return <Table aria-label={__('User activity')} table={table} />;
}

function QueryActivityTable({ activity }: { activity: readonly QueryActivity[] }) {
  const { day } = useBusinessFormats();
  const columns = useMemo(
    (): TableColumnDef<QueryActivity>[] => [
      { id: 'date', header: __('Date'), size: 140, cell: ({ row }) => day(row.original.date) },
      { id: 'time', header: __('Time'), size: 100, cell: ({ row }) => row.original.time },
      {
        id: 'connection',
        header: __('Connection'),
        size: 160,
        importance: 1,
        cell: ({ row }) => row.original.connectionName,
      },
      {
        id: 'duration',
        header: __('Query duration'),
        size: 140,
        // The duration is divided by 1000 to give seconds: 1500 becomes 1.5 before it is
        // formatted.
        cell: ({ row }) => __('%{seconds} s', { seconds: formatNumber(row.original.duration / 1000) }),
      },
    ],
    [day],
  );
  const table = useTableModel({ columns, data: activity, getRowId });
  if (!activity.length) return <NoActivityEmptyState />;
  return <Table aria-label={__('Query activity')} table={table} />;
}

/** Who has used a connection, and what they asked. */
export function ConnectionActivity({ connectionId }: { connectionId: string }) {
  // Holds the key of the selected tab. Any value other than 'users' shows the queries, so a third
  // tab would need a branch of its own below.
  const [shown, setShown] = useState('users');
  const { data, error, retry } = useReportingQuery(databaseUsage, { connectionId });
  // Data wins over an error: the failure notice appears only when there is nothing to show, and
  // the spinner only when there is neither.
  if (!data) return error ? <LoadFailure error={error} onRetry={retry} /> : <PageSpinner />;
  const { userActivity, queryActivity } = data.databaseUsage;
  return (
    <Flex direction="vertical" gap="200">
      <TabRail
        variant="pill"
        aria-label={__('Activity')}
        renderPanel="none"
        selectedKey={shown}
        onSelectionChange={(key) => setShown(String(key))}
      >
        <TabRail.Tab key="users" title={__('User activity')} />
        <TabRail.Tab key="queries" title={__('Query activity')} />
      </TabRail>
      {shown === 'users' ? (
        <UserActivityTable activity={userActivity} />
      ) : (
        <QueryActivityTable activity={queryActivity} />
      )}
    </Flex>
  );
}
