/*
 * Builds the table's checkbox column and the checkboxes in it. The checkboxes hold no state: they
 * read the selection from the table model and write changes back to it, which renders them again.
 * The column's `size` equals its `maxSize`, so it takes no share of the remaining width.
 */
import type { RowData } from '@tanstack/react-table';
import { __ } from '#src/design-system/texts.ts';
import { Checkbox, type CheckboxProps } from '#src/design-system/toggles/Checkbox.tsx';
import { CellEventShield } from './CellEventShield.tsx';
import type { TableColumnDef, TableModel } from './tableModel.tsx';

export const SelectionCheckbox = (props: CheckboxProps) => (
  <CellEventShield>
    <Checkbox {...props} />
  </CellEventShield>
);
SelectionCheckbox.displayName = 'Quorvel.DesignSystem.Table.SelectionCheckbox';

export const HeaderSelectionCheckbox = (props: CheckboxProps) => (
  <CellEventShield className="l-tab__header-checkbox">
    <Checkbox {...props} />
  </CellEventShield>
);
HeaderSelectionCheckbox.displayName = 'Quorvel.DesignSystem.Table.HeaderSelectionCheckbox';

/**
 * Only the three methods that are needed, so a caller doesn't have to pass a whole table model.
 */
type PageSelection = Pick<
  TableModel<RowData>,
  'getIsAllPageRowsSelected' | 'getIsSomePageRowsSelected' | 'toggleAllPageRowsSelected'
>;

/** The properties of a checkbox that selects all rows of the page. */
export function allRowsCheckbox(table: PageSelection): CheckboxProps {
  const isChecked = table.getIsAllPageRowsSelected();
  return {
    label: __('Select all rows'),
    isLabelHidden: true,
    isChecked,
    isIndeterminate: !isChecked && table.getIsSomePageRowsSelected(),
    // Goes by the model, not by the event: a partly selected page becomes fully selected, and only
    // a fully selected one is cleared.
    onChange: () => table.toggleAllPageRowsSelected(!isChecked),
  };
}

/** The column of checkboxes, with the id "selection". Each checkbox is named after its row. */
export const selectionColumn = <Data extends RowData>(
  nameOf: (data: Data) => string,
): TableColumnDef<Data> => ({
  id: 'selection',
  type: 'selection',
  size: 44,
  maxSize: 44,
  // Without rows there is nothing to select, so the checkbox is disabled.
  header: ({ table }) => (
    <HeaderSelectionCheckbox {...allRowsCheckbox(table)} isDisabled={!table.getRowModel().rows.length} />
  ),
  // A row is indeterminate while only some of its nested rows are selected.
  cell: ({ row }) => (
    <SelectionCheckbox
      label={__('Select %{name}', { name: nameOf(row.original) })}
      isLabelHidden
      isChecked={row.getIsSelected()}
      isIndeterminate={row.getIsSomeSelected()}
      isDisabled={!row.getCanSelect()}
      onChange={({ target }) => row.toggleSelected(target.checked)}
    />
  ),
});
