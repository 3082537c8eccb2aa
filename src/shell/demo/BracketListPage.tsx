/*
 * Shows the demo clients in the design system's table, as the Table component that DemoList
 * renders on wide screens. DemoList finds and pages the clients; ClientTable draws the rows it
 * gets and sends header clicks back to the shared filters, so a new order arrives as new rows.
 */
import { formatDate } from '#src/core/dates/formatDate.ts';
import { selectionColumn } from '#src/design-system/table/selectionColumn.tsx';
import { Table } from '#src/design-system/table/Table.tsx';
import { type TableColumnDef, useTableModel } from '#src/design-system/table/tableModel.tsx';
import { useTableRowSelection } from '#src/shared-ui/row-selection/useTableRowSelection.ts';
import { ClientName } from './ClientName.tsx';
import { type DemoClient, openClient, pounds, useDemoFilters } from './demoClients.ts';
import { DemoList, type DemoTableProps } from './DemoList.tsx';

/**
 * Kept outside the component so that the table model gets the same array on every render.
 */
const COLUMNS: TableColumnDef<DemoClient>[] = [
  selectionColumn<DemoClient>(({ name }) => name),
  {
    accessorKey: 'name',
    header: 'Client',
    size: 280,
    cell: ({ row }) => <ClientName client={row.original} />,
  },
  { accessorKey: 'tag', header: 'Tag', importance: 1, enableSorting: false },
  { accessorKey: 'sales', header: 'Sales', alignment: 'end', cell: ({ row }) => pounds(row.original.sales) },
  {
    accessorKey: 'created',
    header: 'Created',
    importance: 2,
    alignment: 'end',
    cell: ({ row }) => formatDate(row.original.created),
  },
];
/**
 * DemoList passes the same client ids to useMultiSelection as rowIds, so the table and the shared
 * selection mean the same rows.
 */
const getRowId = ({ id }: DemoClient) => id;

function ClientTable({ clients, selection }: DemoTableProps) {
  const { filterValues, setFilters } = useDemoFilters();
  const { rowSelection, onRowSelectionChange } = useTableRowSelection(selection);
  // The rows are one page of a longer list, so sorting them here would only shuffle that page;
  // manualSorting leaves the order to the caller.
  const table = useTableModel({
    columns: COLUMNS,
    data: clients,
    getRowId,
    manualSorting: true,
    state: { rowSelection },
    onRowSelectionChange,
  });
  // Any sortOrder other than 'asc' counts as descending: sortBy 'created' with 'desc' gives id
  // 'created' and desc true.
  return (
    <Table
      aria-label="Clients"
      table={table}
      sorting={[{ id: filterValues.sortBy, desc: filterValues.sortOrder !== 'asc' }]}
      onSort={(sortBy, sortOrder) => setFilters({ sortBy, sortOrder })}
      onRowAction={(row) => openClient(row.original)}
    />
  );
}

/** Lists as indexed parameters in the address, shown in the design system's table. */
export default function BracketListPage() {
  return <DemoList Table={ClientTable} useQsImplementation minLength={3} />;
}
