/*
 * Renders activity rows as a table, with a compact two-column layout on mobile and five columns
 * otherwise. The column definitions are built from the business's date format and the viewport,
 * then passed with the rows to the table model. Rows that belong to a sale link to its invoice,
 * and an empty result gets its own message.
 */
import { useMemo } from 'react';
import { invoiceUrlBuilder } from '#src/checkout/paths.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Table } from '#src/design-system/table/Table.tsx';
import { type TableColumnDef, useTableModel } from '#src/design-system/table/tableModel.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/settings/texts.ts';
import type { EInvoicingActivityStatus } from '#src/settings/wire.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { ACTIVITY_STATUSES, ACTIVITY_TYPE_LABELS, type EInvoicingActivityRow } from './activityRows.ts';

type Column = TableColumnDef<EInvoicingActivityRow>;

const lines = css({ display: 'grid', minWidth: '0' });
/**
 * Identifies a row by its record id instead of its position, so a row keeps its identity when more
 * pages are added.
 */
const getRowId = ({ id }: EInvoicingActivityRow) => id;
export const EmptyCell = () => (
  <Text as="span" color="neutralFaded">
    -
  </Text>
);

function StatusTag({ status }: Pick<EInvoicingActivityRow, 'status'>) {
  // The status may be a value that this table has no entry for; it then shows a dash, where
  // destructuring undefined would throw. Object.hasOwn also keeps out inherited names such as
  // 'toString'.
  if (!Object.hasOwn(ACTIVITY_STATUSES, status)) return <EmptyCell />;
  const { variant, label } = ACTIVITY_STATUSES[status as EInvoicingActivityStatus];
  return <Tag variant={variant}>{label()}</Tag>;
}

/**
 * Drops an absent receipt number before joining, so no trailing space remains: a label 'Sale' with
 * number '1042' gives 'Sale 1042', and without a number just 'Sale'.
 */
const typeAndReceipt = ({ type, receiptNumber }: EInvoicingActivityRow) =>
  [ACTIVITY_TYPE_LABELS[type](), receiptNumber].filter(Boolean).join(' ');

function columnsWith(writeDate: (date: string) => string, isMobile: boolean): Column[] {
  // Shared by both layouts as their last column; only its alignment depends on the viewport.
  const status: Column = {
    id: 'status',
    header: __('Status'),
    size: 120,
    alignment: isMobile ? 'end' : undefined,
    cell: ({ row }) => <StatusTag status={row.original.status} />,
  };
  // Mobile folds type, receipt number and date into one cell and leaves out the billing address.
  if (isMobile)
    return [
      {
        id: 'type',
        header: __('Activity'),
        size: 180,
        cell: ({ row: { original } }) => (
          <div className={lines}>
            <Text font="body-s-semibold" overflow="ellipsis">
              {typeAndReceipt(original)}
            </Text>
            <Text font="body-xs-regular" color="neutralFaded" overflow="ellipsis">
              {writeDate(original.date)}
            </Text>
          </div>
        ),
      },
      status,
    ];
  return [
    { id: 'date', header: __('Date'), size: 190, cell: ({ row }) => writeDate(row.original.date) },
    {
      id: 'type',
      header: __('Type'),
      size: 120,
      cell: ({ row }) => ACTIVITY_TYPE_LABELS[row.original.type](),
    },
    {
      id: 'receipt',
      header: __('Receipt'),
      size: 130,
      // Only null and undefined turn into a dash here; the address cell below tests for
      // truthiness, so an empty address gets one too.
      cell: ({ row }) => row.original.receiptNumber ?? <EmptyCell />,
    },
    {
      id: 'address',
      header: __('Billing address'),
      size: 220,
      importance: 1,
      cell: ({ row }) =>
        row.original.billingAddress ? (
          <Text overflow="ellipsis">{row.original.billingAddress}</Text>
        ) : (
          <EmptyCell />
        ),
    },
    status,
  ];
}

interface EInvoicingActivityTableProps {
  data: EInvoicingActivityRow[];
  /** Dims the rows while new ones are loading. */
  loading: boolean;
}

export function EInvoicingActivityTable({ data, loading }: EInvoicingActivityTableProps) {
  const isMobile = useIsMobile();
  const { dayCommaTime } = useBusinessFormats();
  // Keeps the same column array between renders until the date formatter or the layout changes.
  const columns = useMemo(() => columnsWith(dayCommaTime, isMobile), [dayCommaTime, isMobile]);
  const table = useTableModel({ columns, data, getRowId });
  // Waits for loading to end, because an empty list during the first read doesn't yet mean that
  // there is no activity. The return has to stay below the hooks, which must run in the same order
  // on every render.
  if (!data.length && !loading)
    return (
      <EmptyState
        about="activity"
        pictureName="EInvoicing"
        header={__('No activity')}
        description={__('No activity has been recorded yet')}
      />
    );
  return (
    <Table
      aria-label={__('Activity')}
      table={table}
      rowHeight={isMobile ? 'l' : undefined}
      loading={loading}
      rowLink={({ original: { saleId } }) => (saleId ? invoiceUrlBuilder(saleId) : undefined)}
    />
  );
}
