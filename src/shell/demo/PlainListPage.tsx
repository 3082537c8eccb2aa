/*
 * Renders the demo's clients as a table with row selection and sortable columns. PlainListPage
 * hands ClientTable to DemoList, which supplies the clients and the selection, while the current
 * sort comes from useDemoFilters. Clicking a sortable header writes a new sort back through
 * setFilters, and clicking a row opens that client's drawer. Rows are memoised so that selecting
 * one needn't redraw the others.
 */
import { memo, useEffect } from 'react';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { HorizontalScrollTable } from '#src/shared-ui/list-table/HorizontalScrollTable.tsx';
import { ListTable } from '#src/shared-ui/list-table/ListTable.tsx';
import { TableCell } from '#src/shared-ui/list-table/TableCell.tsx';
import {
  DEFAULT_SORT_ORDER,
  SORT_ORDER,
  SORT_ORDER_TOGGLE,
} from '#src/shared-ui/list-table/tableConstants.ts';
import { TableHeaderCell } from '#src/shared-ui/list-table/TableHeaderCell.tsx';
import { TableRow } from '#src/shared-ui/list-table/TableRow.tsx';
import { SelectionCell, SelectionHeaderCell } from '#src/shared-ui/row-selection/selectionCells.tsx';
import { ClientName } from './ClientName.tsx';
import { type DemoClient, openClient, pounds, useDemoFilters } from './demoClients.ts';
import { DemoList, type DemoTableProps } from './DemoList.tsx';

interface ClientRowProps {
  client: DemoClient;
  isSelected: boolean;
  onToggle: (id: string) => void;
}

/**
 * Renders again only when one of its three props changes. That is why a row gets its own
 * isSelected flag and the selection's toggle function as it stands: passing the whole selection or
 * an inline arrow function could redraw rows that look the same as before.
 */
const ClientRow = memo(function ClientRow({ client, isSelected, onToggle }: ClientRowProps) {
  // Lets the bench count how often rows render.
  useEffect(() => void dispatchEvent(new Event('row-drawn')));
  return (
    <TableRow highlighted={isSelected} onClick={() => openClient(client)}>
      <SelectionCell selectionId={client.id} name={client.name} isSelected={isSelected} onToggle={onToggle} />
      <TableCell sticky>
        <ClientName client={client} />
      </TableCell>
      <TableCell>
        <bdi>{client.mobile}</bdi>
      </TableCell>
      <TableCell>{client.tag && <Tag variant="info">{client.tag}</Tag>}</TableCell>
      <TableCell>{client.source.label}</TableCell>
      <TableCell align="right">{pounds(client.sales)}</TableCell>
      <TableCell align="right">{formatDate(client.created)}</TableCell>
    </TableRow>
  );
});

function ClientTable({ clients, selection }: DemoTableProps) {
  const { filterValues, setFilters } = useDemoFilters();

  // Builds the sort props of one header. The name must be one that findClients knows, as it sorts
  // by the created date for others. While the list is sorted by sales, the Sales header gets the
  // current order and a click asks for its counterpart in SORT_ORDER_TOGGLE. The Client header
  // meanwhile gets undefined, and a click on it starts from DEFAULT_SORT_ORDER.
  function sorting(sortBy: string) {
    // Values other than ascending count as descending, so the toggle below is looked up with one
    // of two known keys.
    const order = filterValues.sortOrder === SORT_ORDER.ASC ? SORT_ORDER.ASC : SORT_ORDER.DESC;
    const sortOrder = filterValues.sortBy === sortBy ? order : undefined;
    const next = sortOrder ? SORT_ORDER_TOGGLE[sortOrder] : DEFAULT_SORT_ORDER;
    return { sortOrder, onAction: () => setFilters({ sortBy, sortOrder: next }) };
  }

  return (
    <HorizontalScrollTable stickyColumnWidth="324px" qaType="clients">
      <ListTable aria-label="Clients">
        <thead>
          <TableRow>
            <SelectionHeaderCell selection={selection} />
            <TableHeaderCell sticky label="Client" width={280} {...sorting('name')} />
            <TableHeaderCell label="Mobile" width={160} />
            <TableHeaderCell label="Tag" width={140} />
            <TableHeaderCell label="Source" width={140} />
            <TableHeaderCell label="Sales" align="right" width={140} {...sorting('sales')} />
            <TableHeaderCell label="Created" align="right" width={160} {...sorting('created')} />
          </TableRow>
        </thead>
        <tbody>
          {clients.map((client) => (
            <ClientRow
              key={client.id}
              client={client}
              isSelected={selection.isItemSelected(client.id)}
              onToggle={selection.toggleSingleItem}
            />
          ))}
        </tbody>
      </ListTable>
    </HorizontalScrollTable>
  );
}

/** Lists as comma-separated values in the address, shown in a table of `TableRow`s. */
export default function PlainListPage() {
  // ClientTable is defined at module level, so its identity holds between renders. A component
  // created here would be remounted each time, losing its state.
  return <DemoList Table={ClientTable} />;
}
