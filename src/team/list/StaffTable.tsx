/*
 * Shows team members as a table with optional selection, sorting and a link to each person's
 * drawer. The rows appear in the order in which they come in; a click on a header only changes the
 * filters, and whoever supplies `employees` has to sort by them. Since the columns are constants,
 * the cells get the roles through a context and not through props.
 */
import type { Employee } from '#src/core/entities/Employee.ts';
import { CellEventShield } from '#src/design-system/table/CellEventShield.tsx';
import { selectionColumn } from '#src/design-system/table/selectionColumn.tsx';
import { Table } from '#src/design-system/table/Table.tsx';
import { type TableColumnDef, useTableModel } from '#src/design-system/table/tableModel.tsx';
import { StaffOverviewListTableCellContact, TeamMemberName } from '#src/settings/shared/teamMemberCells.tsx';
import type { MultiSelection } from '#src/shared-ui/row-selection/useMultiSelection.ts';
import { useTableRowSelection } from '#src/shared-ui/row-selection/useTableRowSelection.ts';
import { TeamMemberActionsMenu } from '#src/team/actions/TeamMemberActionsMenu.tsx';
import { usePermissionRoles } from '#src/team/roles/permissionRoles.ts';
import { getTeamMemberDrawerUrl } from '#src/team/paths.ts';
import { __, p__ } from '#src/team/texts.ts';
import {
  RolesContext,
  StaffLocations,
  StaffMemberDescription,
  StaffRating,
  StaffRole,
} from './staffCells.tsx';
import { useStaffFilters } from './staffListFilters.tsx';

/** The only columns that can be sorted. */
export const STAFF_LIST_SORT_FIELDS: Readonly<Record<string, string>> = {
  name: 'firstName',
  rating: 'rating',
};

/**
 * Ties the selection to the person instead of the row's position, so it survives a new order.
 */
const getRowId = ({ id }: Employee) => id;
const nameOf = ({ name }: Employee) => name;

// Constant, because changed columns would mount their cells again and close an open menu.
const COLUMNS: TableColumnDef<Employee>[] = [
  {
    id: 'name',
    header: p__('person', 'Name'),
    size: 240,
    accessorFn: nameOf,
    cell: ({ row }) => (
      <TeamMemberName {...row.original} description={<StaffMemberDescription employee={row.original} />} />
    ),
  },
  {
    id: 'contact',
    header: __('Contact'),
    size: 220,
    importance: 3,
    cell: ({ row }) => <StaffOverviewListTableCellContact {...row.original} />,
  },
  {
    id: 'locations',
    header: __('Location'),
    size: 125,
    importance: 2,
    cell: ({ row }) => <StaffLocations employee={row.original} />,
  },
  {
    id: 'role',
    header: __('Permission role'),
    size: 165,
    importance: 4,
    cell: ({ row }) => <StaffRole employee={row.original} />,
  },
  {
    id: 'rating',
    header: __('Rating'),
    size: 120,
    importance: 1,
    accessorFn: ({ rating }) => rating,
    cell: ({ row }) => <StaffRating employee={row.original} />,
  },
  {
    id: 'actions',
    header: '',
    size: 140,
    maxSize: 140,
    alignment: 'end',
    // Keeps events in the menu from reaching the row, which is a link itself.
    cell: ({ row }) => (
      <CellEventShield>
        <TeamMemberActionsMenu employeeId={row.original.id} name={row.original.name} />
      </CellEventShield>
    ),
  },
];
/**
 * Also built only once, for the same reason as `COLUMNS`. Switching between the two arrays happens
 * only when selecting starts or ends.
 */
const SELECTABLE_COLUMNS = [selectionColumn<Employee>(nameOf), ...COLUMNS];

interface StaffTableProps {
  employees: readonly Employee[];
  selection: MultiSelection;
  isSelecting: boolean;
}

export function StaffTable({ employees, selection, isSelecting }: StaffTableProps) {
  // Read here once and handed down by `RolesContext` below, which must enclose the table.
  const { permissionRoles } = usePermissionRoles();
  const { filterValues, setFilters } = useStaffFilters();
  const { rowSelection, onRowSelectionChange } = useTableRowSelection(selection);
  // `manualSorting` tells the model to leave the order of the rows alone.
  const table = useTableModel({
    columns: isSelecting ? SELECTABLE_COLUMNS : COLUMNS,
    data: employees as Employee[],
    getRowId,
    manualSorting: true,
    // The owner can't be selected, so bulk actions don't include them.
    enableRowSelection: ({ original }) => original.role !== 'owner',
    state: { rowSelection },
    onRowSelectionChange,
  });
  // Goes from the field back to the column: "firstName" gives "name". If the list is sorted by a
  // field without a column here, the result is undefined and no header is marked as sorted.
  const sorted = Object.keys(STAFF_LIST_SORT_FIELDS).find(
    (id) => STAFF_LIST_SORT_FIELDS[id] === filterValues.sortBy,
  );
  return (
    <RolesContext value={permissionRoles}>
      <Table
        aria-label={__('Team members')}
        table={table}
        rowHeight="l"
        stickyHeader
        stickyHeaderMode="js"
        sorting={sorted ? [{ id: sorted, desc: filterValues.sortOrder === 'desc' }] : []}
        onSort={(id, sortOrder) => setFilters({ sortBy: STAFF_LIST_SORT_FIELDS[id], sortOrder })}
        rowLink={({ id }) => getTeamMemberDrawerUrl(id)}
      />
    </RolesContext>
  );
}
