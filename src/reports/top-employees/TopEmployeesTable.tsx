/*
 * Lists team members with their sales, occupancy, retention and rating, each row linked to the
 * member's page. COLUMNS holds what differs between the figures, and the component turns it into
 * column definitions behind a first column of names. Every cell finds its figure by type in the
 * row and hands it to StatValueCell with that column's format. The rows keep the order in which
 * they come, so the caller has to rank them.
 */
import { useMemo } from 'react';
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Table } from '#src/design-system/table/Table.tsx';
import { type TableColumnDef, useTableModel } from '#src/design-system/table/tableModel.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { ifOffered } from '#src/reports/shared/getSalesInterlinkUrl.ts';
import { __ } from '#src/reports/texts.ts';
import { EmployeeAvatar } from '#src/shared-ui/employee-avatar/EmployeeAvatar.tsx';
import { StatValueCell } from './StatValueCell.tsx';
import type { TopEmployeeColumn, TopEmployeeRow } from './topEmployeeRows.ts';

/**
 * With a minimum width of zero a long name can shrink and end in an ellipsis instead of widening
 * the column.
 */
const person = css({ display: 'flex', alignItems: 'center', gap: '150', minWidth: '0' });

interface EmployeeNameCellProps {
  employeeId: string;
  employeeName: string;
}

const EmployeeNameCell = ({ employeeId, employeeName }: EmployeeNameCellProps) => (
  <span className={person}>
    <EmployeeAvatar employeeId={employeeId} size="l" withOutline={false} />
    <Text as="span" font="body-s-semibold" overflow="ellipsis" qaType="text-qa">
      {employeeName}
    </Text>
  </span>
);

/**
 * The address passes through ifOffered first, so that helper has the last word on what the row
 * links to.
 */
const teamMemberAddress = (employeeId: string) =>
  ifOffered(drawerUrl('/team-member/:employeeId', { employeeId }));

/**
 * In the order of display. The types match the cells that toTopEmployeeRow makes, and the formats
 * are passed to StatValueCell as they are.
 */
const COLUMNS: readonly {
  type: TopEmployeeColumn;
  /**
   * Called when the columns are built, so the module can load before the texts are needed.
   */
  title: () => string;
  format?: Pick<
    Parameters<typeof StatValueCell>[0],
    'addStar' | 'formatValueAsPrice' | 'formatValueAsPercentage'
  >;
  /**
   * Ranks the columns for the table independently of their order: sales has the highest number and
   * retention the lowest, although rating comes last.
   */
  importance: number;
}[] = [
  { type: 'SALES_VALUE', title: () => __('Sales'), format: { formatValueAsPrice: true }, importance: 4 },
  {
    type: 'OCCUPANCY',
    title: () => __('Occupancy'),
    format: { formatValueAsPercentage: true },
    importance: 3,
  },
  {
    type: 'RETENTION',
    title: () => __('Retention'),
    format: { formatValueAsPercentage: true },
    importance: 1,
  },
  { type: 'RATING', title: () => __('Rating'), format: { addStar: true }, importance: 2 },
];

interface TopEmployeesTableProps {
  rows: readonly TopEmployeeRow[];
  /** Changes need room that a small card doesn't have. */
  hasChanges?: boolean;
}

/** Who sold most, with a line for each. */
export function TopEmployeesTable({ rows, hasChanges = false }: TopEmployeesTableProps) {
  // Only hasChanges affects the columns, so new rows don't rebuild them.
  const columns = useMemo(
    (): TableColumnDef<TopEmployeeRow>[] => [
      {
        id: 'name',
        header: __('Team member'),
        size: 180,
        cell: ({ row: { original } }) => <EmployeeNameCell {...original.meta} />,
      },
      ...COLUMNS.map(({ type, title, format, importance }): TableColumnDef<TopEmployeeRow> => ({
        id: type,
        header: title(),
        size: hasChanges ? 170 : 100,
        alignment: 'end',
        importance,
        cell({ row: { original } }) {
          // Looked up by type and not by position, so the order of the cells doesn't matter. Each
          // row must have a cell for every type in COLUMNS, or reading it throws.
          const { value, compareValue } = original.cells.find((cell) => cell.type === type)!;
          // Without room for changes, null takes the place of the change and the value stands
          // alone. The narrower width of 100 instead of 170 relies on this.
          return <StatValueCell {...format} value={value} compareValue={hasChanges ? compareValue : null} />;
        },
      })),
    ],
    [hasChanges],
  );
  // Sorting is off, because the order of the rows is itself the ranking.
  const table = useTableModel<TopEmployeeRow>({
    columns,
    data: rows as TopEmployeeRow[],
    // The row's id is the employee's id, which the row link below uses as well.
    getRowId: ({ id }) => id,
    enableSorting: false,
  });
  return (
    <Table
      aria-label={__('Top team members')}
      table={table}
      variant="plain"
      rowHeight="s"
      rowLink={({ id }) => teamMemberAddress(id)}
    />
  );
}
