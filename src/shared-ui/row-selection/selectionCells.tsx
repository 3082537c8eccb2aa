/*
 * Supplies the header and row checkboxes for selecting in a ListTable, both controlled by what the
 * caller passes in. The header works out its tick from the selection's current rowIds and
 * isItemSelected, and a click goes back to one of the selection's toggles. A row's cell knows only
 * its own state and reports its id.
 */
import { HeaderSelectionCheckbox, SelectionCheckbox } from '#src/design-system/table/selectionColumn.tsx';
import { TableCell } from '#src/shared-ui/list-table/TableCell.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import type { BulkActionsConfig } from './BulkActions.tsx';
import type { MultiSelection } from './useMultiSelection.ts';

// The checkbox column of a `ListTable`. It is 44 px wide and sticky.

export function SelectionHeaderCell({
  selection,
  selectAllMode = 'visible',
}: { selection: MultiSelection } & Pick<BulkActionsConfig, 'selectAllMode'>) {
  const { rowsConfig, rowIds, isItemSelected } = selection;
  const isForAll = selectAllMode === 'all';
  // The length check keeps the box unticked when there are no rows, since every() holds for an
  // empty array.
  const isChecked = rowIds.length > 0 && (isForAll ? rowsConfig.allSelected : rowIds.every(isItemSelected));
  // A ticked box is partial only in "all" mode with exclusions. An unticked one is partial as soon
  // as one displayed row is selected, so 2 of 20 is enough.
  const isPartial = isChecked ? isForAll && rowsConfig.excluded.length > 0 : rowIds.some(isItemSelected);
  return (
    <th scope="col" className="l-tab__cell list-table__cell --selection --pinned">
      <HeaderSelectionCheckbox
        name="allDisplayedSelected"
        label={__('Select all rows')}
        isLabelHidden
        isChecked={isChecked}
        isIndeterminate={isPartial}
        isDisabled={!rowIds.length}
        onChange={() => (isForAll ? selection.toggleAllItemsSelection() : selection.toggleVisibleSelection())}
      />
    </th>
  );
}

interface SelectionCellProps {
  selectionId: string;
  /** The row's name. */
  name: string;
  isSelected: boolean;
  /** `toggleSingleItem`. */
  onToggle: (id: string) => void;
}

export const SelectionCell = ({ selectionId, name, isSelected, onToggle }: SelectionCellProps) => (
  <TableCell sticky className="--selection" data-event-shield>
    <SelectionCheckbox
      name={`select-checkbox-${selectionId}`}
      label={__('Select %{name}', { name })}
      isLabelHidden
      isChecked={isSelected}
      onChange={() => onToggle(selectionId)}
    />
  </TableCell>
);
