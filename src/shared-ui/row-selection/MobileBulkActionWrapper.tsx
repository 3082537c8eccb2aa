/*
 * Lists rows on phones with a checkbox column and puts the bulk action bars around them. The
 * selection comes either from the caller or from the component's own useMultiSelection, and the
 * header, rows and footer all follow that one selection. A tap on a checkbox goes to
 * toggleSingleItem with the row's id, and the memoised rows redraw only where their props differ.
 * The footer appears once there is both a selection and an action for it.
 */
import { memo, type MouseEvent, type ReactElement, type ReactNode, useId } from 'react';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { DIVIDING_LINE } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import { ListTable } from '#src/shared-ui/list-table/ListTable.tsx';
import { TableRow } from '#src/shared-ui/list-table/TableRow.tsx';
import type { BulkActionsConfig } from './BulkActions.tsx';
import { MobileBulkActionFooter, MobileBulkActionHeader } from './MobileBulkActionParts.tsx';
import { getSelectedCount } from './rowsConfig.ts';
import { type MultiSelection, useMultiSelection } from './useMultiSelection.ts';

/**
 * The selectionId is both the React key and the id kept in the selection, so it must be unique
 * within the list.
 */
type RowElement = ReactElement<{ selectionId: string; userSelectable?: boolean }>;

const rowBox = recipe({
  base: { display: 'flex', borderBlockStart: DIVIDING_LINE, '& tr': { '--row-ground': 'transparent' } },
  variants: {
    isSelected: {
      true: {
        ...tintedGround,
        background: 'background.accentFaded',
        // The tint also covers a checkbox at the row's very edge.
        boxShadow: '[-20px 0 {colors.background.accentFaded}, 20px 0 {colors.background.accentFaded}]',
      },
    },
  },
});
const column = recipe({
  base: {
    display: 'grid',
    placeItems: 'center',
    flex: 'none',
    paddingInline: '[20px 16px]',
    cursor: 'pointer',
  },
  variants: { noSidePadding: { true: { paddingInline: '[0 16px]' } } },
});
/**
 * A flex item doesn't shrink below its content's minimum width by default; minWidth 0 lets long
 * content give way instead of widening the row.
 */
const content = css({ flex: 1, minWidth: '0' });
/**
 * Holds space in the flow for the fixed footer, which would otherwise cover what comes last.
 */
const roomForFooter = css({ flex: 'none', height: '[72px]' });

interface SelectableRowProps {
  row: RowElement;
  isSelected: boolean;
  noSidePadding?: boolean;
  /** Without it the row has no checkbox. */
  onToggle?: (id: string) => void;
}

/**
 * Memoising pays off only while the caller keeps the row elements themselves: a new element for
 * the same row renders it again. The id is passed to onToggle as an argument, so one function
 * serves all rows.
 */
const SelectableRow = memo(function SelectableRow({
  row,
  isSelected,
  noSidePadding,
  onToggle,
}: SelectableRowProps) {
  const contentId = useId();
  const { selectionId, userSelectable = true } = row.props;

  // The space around the checkbox acts as part of it; a tap on the box itself is reported by its change event.
  function tap(event: MouseEvent) {
    // Keeps click handlers further out, such as one that opens the row, from reacting to a
    // selection.
    event.stopPropagation();
    // Without the input check, a tap on the box would toggle twice, here and in onChange, and
    // leave the row as it was.
    if (userSelectable && !(event.target instanceof HTMLInputElement)) onToggle?.(selectionId);
  }

  // A TableRow gets a table of its own, because table rows aren't valid directly inside a div.
  return (
    <div className={rowBox({ isSelected })}>
      {onToggle && (
        <div
          role="presentation"
          data-qa={`select-container-${selectionId}`}
          className={column({ noSidePadding })}
          onClick={tap}
        >
          <Checkbox
            name={`select-checkbox-${selectionId}`}
            aria-labelledby={contentId}
            isLabelHidden
            isChecked={isSelected}
            isDisabled={!userSelectable}
            onChange={() => onToggle(selectionId)}
          />
        </div>
      )}
      <div id={contentId} className={content}>
        {row.type === TableRow ? (
          <ListTable>
            <tbody>{row}</tbody>
          </ListTable>
        ) : (
          row
        )}
      </div>
    </div>
  );
});

interface MobileBulkActionWrapperProps {
  rows: readonly RowElement[];
  bulkActionsConfig?: BulkActionsConfig;
  /** The selection that the list also uses on wide screens, so that it survives turning the phone. */
  selection?: MultiSelection;
  skeleton?: ReactNode;
  showSkeleton?: boolean;
  withMobileFooter?: boolean;
  noSidePadding?: boolean;
  /** Shown below the rows, where the footer doesn't cover it: the pagination. */
  children?: ReactNode;
}

/** For phones: a checkbox for every row, "select all" above them and the bulk actions below. */
export function MobileBulkActionWrapper({
  rows,
  bulkActionsConfig,
  selection: givenSelection,
  skeleton,
  showSkeleton,
  withMobileFooter = true,
  noSidePadding,
  children,
}: MobileBulkActionWrapperProps) {
  const config = bulkActionsConfig ?? {};
  // Hooks can't be called conditionally, so this one also runs beside a given selection, with no
  // rows and with its result unused.
  const ownSelection = useMultiSelection(
    givenSelection ? { rowIds: [] } : { ...config, rowIds: rows.map(({ props }) => props.selectionId) },
  );
  const selection = givenSelection ?? ownSelection;
  const { rowsConfig } = selection;
  const hasSelection = getSelectedCount(rowsConfig, config.totalCount) > 0;
  const hasActions = Boolean(config.actions?.length || config.dropdownActions);
  const parts = {
    bulkActionsConfig: config,
    rowsConfig,
    // Drops any argument: resetBulkSelections takes a silent flag, and a stray true would skip
    // onReset.
    onResetBulkSelections: () => selection.resetBulkSelections(),
  };

  // Under "all", isItemSelected is true for each id that isn't excluded, so rows with
  // userSelectable false are ruled out here; otherwise their disabled boxes would appear ticked.
  // Without a bulkActionsConfig the rows get no checkbox, even when a selection is given. The
  // skeleton replaces the rows alone, not the bars.
  return (
    <div>
      <MobileBulkActionHeader
        {...parts}
        noSidePadding={noSidePadding}
        show={hasActions || hasSelection || Boolean(config.selectDisplayedLabelMobile)}
        onToggleAll={selection.toggleAllItemsSelection}
        onToggleAllVisible={selection.toggleVisibleSelection}
        onSelectEverything={selection.markAllItemsAsSelected}
      />
      {showSkeleton
        ? skeleton
        : rows.map((row) => (
            <SelectableRow
              key={row.props.selectionId}
              row={row}
              noSidePadding={noSidePadding}
              isSelected={
                row.props.userSelectable !== false && selection.isItemSelected(row.props.selectionId)
              }
              onToggle={bulkActionsConfig && selection.toggleSingleItem}
            />
          ))}
      {children}
      {hasSelection && hasActions && (
        <div className={roomForFooter}>
          <MobileBulkActionFooter {...parts} withMobileFooter={withMobileFooter} />
        </div>
      )}
    </div>
  );
}
MobileBulkActionWrapper.displayName = 'Quorvel.MobileBulkActionWrapper';
MobileBulkActionWrapper.Header = MobileBulkActionHeader;
MobileBulkActionWrapper.Footer = MobileBulkActionFooter;
