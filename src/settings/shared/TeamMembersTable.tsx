/*
 * Shows team members as a table whose rows can be selected and whose columns can be sorted. A list
 * of column descriptions drives both the header and the cells, so the two line up. Sorting isn't
 * done here: a header writes the field and the order to the shared filters, and the parent passes
 * in the `employees` to show. The table therefore needs the team members' filter context around
 * it. The selection is also owned by the parent.
 */
import { type ComponentType, memo } from 'react';
import type { Employee } from '#src/core/entities/Employee.ts';
import { __, p__ } from '#src/settings/texts.ts';
import { ListTable } from '#src/shared-ui/list-table/ListTable.tsx';
import { TableCell } from '#src/shared-ui/list-table/TableCell.tsx';
import {
  DEFAULT_SORT_ORDER,
  SORT_ORDER,
  SORT_ORDER_TOGGLE,
} from '#src/shared-ui/list-table/tableConstants.ts';
import { TableHeaderCell } from '#src/shared-ui/list-table/TableHeaderCell.tsx';
import { TableRow } from '#src/shared-ui/list-table/TableRow.tsx';
import type { BulkActionsConfig } from '#src/shared-ui/row-selection/BulkActions.tsx';
import { SelectionCell, SelectionHeaderCell } from '#src/shared-ui/row-selection/selectionCells.tsx';
import type { MultiSelection } from '#src/shared-ui/row-selection/useMultiSelection.ts';
import { TEAM_MEMBERS_SORT_FIELDS } from './teamListFilterAndSort.ts';
import {
  StaffOverviewListTableCellContact,
  TeamMemberName,
  TeamMembersTableCellCreated,
} from './teamMemberCells.tsx';
import { useTeamMembersFilters } from './teamMembersList.tsx';

/**
 * `id` is the React key of both the header and the cell, so it must be unique within a table. A
 * column without `sortBy` has a header that can't be pressed.
 */
export interface TeamMemberColumn {
  id: string;
  /**
   * A function, so that the text is translated when the header is drawn and not when this module
   * loads.
   */
  text: () => string;
  width: string;
  sortBy?: string;
  /**
   * Gets the fields of the employee as its props, not an `employee` object.
   */
  Cell: ComponentType<Employee>;
}

export const TEAM_MEMBER_NAME_COLUMN: TeamMemberColumn = {
  id: 'name',
  text: () => p__('person', 'Name'),
  width: '40%',
  sortBy: TEAM_MEMBERS_SORT_FIELDS.name,
  Cell: TeamMemberName,
};
/**
 * The widths add up to the full table: 40% + 40% + 20%. A list with other columns has to share
 * them out anew.
 */
export const TEAM_MEMBERS_TABLE_COLUMNS: readonly TeamMemberColumn[] = [
  TEAM_MEMBER_NAME_COLUMN,
  {
    id: 'contact',
    text: () => __('Contact'),
    width: '40%',
    Cell: StaffOverviewListTableCellContact,
  },
  {
    id: 'createdAt',
    text: () => __('Created'),
    width: '20%',
    sortBy: TEAM_MEMBERS_SORT_FIELDS.createdAt,
    Cell: TeamMembersTableCellCreated,
  },
];

function TeamMembersTableColumnHeader({ text, width, sortBy }: TeamMemberColumn) {
  const { filterValues, setFilters } = useTeamMembersFilters();
  // Anything but descending counts as ascending, an order that isn't set included.
  const order = filterValues.sortOrder === SORT_ORDER.DESC ? SORT_ORDER.DESC : SORT_ORDER.ASC;
  const sortOrder = filterValues.sortBy === sortBy ? order : undefined;
  // A press on the column that sorts already turns its order round; a press on another one starts
  // with the default order. If "name" is ascending, pressing it gives descending, and pressing
  // "createdAt" then begins at `DEFAULT_SORT_ORDER`.
  const sort = () =>
    setFilters({ sortBy, sortOrder: sortOrder ? SORT_ORDER_TOGGLE[sortOrder] : DEFAULT_SORT_ORDER });
  return (
    <TableHeaderCell
      label={text()}
      width={width}
      sortOrder={sortOrder}
      onAction={sortBy ? sort : undefined}
    />
  );
}

interface RowProps {
  employee: Employee;
  columns: readonly TeamMemberColumn[];
  isSelected: boolean;
  /**
   * Takes the id, so one function can serve all rows.
   */
  onSelect: (id: string) => void;
}

/**
 * With `memo`, a click redraws only the rows whose props changed. That depends on `isSelected`
 * being a plain boolean and on `onSelect`, `columns` and `employee` keeping their identity; an
 * inline function or array passed from the table would make every row draw again.
 */
const TeamMembersTableRow = memo(function TeamMembersTableRow({
  employee,
  columns,
  isSelected,
  onSelect,
}: RowProps) {
  // The first column is marked as the one that names the row, so the order of `columns` carries
  // meaning: the name belongs at the start.
  return (
    <TableRow highlighted={isSelected} onClick={() => onSelect(employee.id)}>
      <SelectionCell
        selectionId={employee.id}
        name={employee.name}
        isSelected={isSelected}
        onToggle={onSelect}
      />
      {columns.map(({ id, Cell }, index) => (
        <TableCell key={id} namesRow={index === 0}>
          <Cell {...employee} />
        </TableCell>
      ))}
    </TableRow>
  );
});

interface TeamMembersTableProps extends Pick<BulkActionsConfig, 'selectAllMode'> {
  employees: readonly Employee[];
  selection: MultiSelection;
  columns?: readonly TeamMemberColumn[];
}

/**
 * The default columns are a constant of the module, which keeps their identity the same between
 * renders for the memoised rows.
 */
export const TeamMembersTable = ({
  employees,
  selection,
  selectAllMode,
  columns = TEAM_MEMBERS_TABLE_COLUMNS,
}: TeamMembersTableProps) => (
  <ListTable aria-label={__('Team members')}>
    <thead>
      <TableRow>
        <SelectionHeaderCell selection={selection} selectAllMode={selectAllMode} />
        {columns.map((column) => (
          <TeamMembersTableColumnHeader key={column.id} {...column} />
        ))}
      </TableRow>
    </thead>
    <tbody>
      {employees.map((employee) => (
        <TeamMembersTableRow
          key={employee.id}
          employee={employee}
          columns={columns}
          isSelected={selection.isItemSelected(employee.id)}
          onSelect={selection.toggleSingleItem}
        />
      ))}
    </tbody>
  </ListTable>
);
