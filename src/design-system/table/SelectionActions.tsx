/*
 * Shows a bar for acting on the selected rows of a table, with a checkbox for all rows, the count,
 * the caller's buttons and a button that clears the selection. The count is read from the table
 * model at each render and decides whether the bar is visible. The bar and its wrapper know
 * nothing of the model, so they can also be used with other content.
 */
import type { RowData } from '@tanstack/react-table';
import type { ReactNode } from 'react';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { getHtmlProps, getQaId, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { __, n__ } from '#src/design-system/texts.ts';
import { useTheme } from '#src/design-system/tokens/useTheme.ts';
import { allRowsCheckbox, SelectionCheckbox } from './selectionColumn.tsx';
import type { TableModel } from './tableModel.tsx';

export interface SelectionSlots {
  /** Replaces the count. */
  prefixSlot?: ReactNode;
  /** The buttons that act on the selected rows. */
  suffixSlot?: ReactNode;
}

/**
 * Returns two siblings without an element around them, so their layout depends on the parent. The
 * checkbox element is drawn even without a checkbox, whereas an empty prefix or suffix leaves no
 * element behind.
 */
export const SelectionActionsBar = ({
  checkboxSlot,
  prefixSlot,
  suffixSlot,
  ...rest
}: HtmlProps<'div', SelectionSlots & { checkboxSlot?: ReactNode }>) => (
  <>
    <div className="--checkbox">{checkboxSlot}</div>
    <div {...getHtmlProps(rest, 'selection-actions')}>
      {prefixSlot && <div className="selection-actions__slot --prefix">{prefixSlot}</div>}
      {suffixSlot && <div className="selection-actions__slot --suffix">{suffixSlot}</div>}
    </div>
  </>
);

/**
 * The data-qa comes after the spread props, so it wins over one among them. Without
 * isSelectionActionsVisible the element stays in the page and only lacks the class "--visible".
 */
export const SelectionActionsWrapper = ({
  isSelectionActionsVisible,
  qaType,
  ...rest
}: HtmlProps<'div', { isSelectionActionsVisible: boolean }>) => (
  <div
    {...getHtmlProps(rest, 'selection-actions__wrapper', isSelectionActionsVisible && '--visible')}
    data-qa={getQaId(`${qaType}-selection-actions-wrapper`, qaType)}
  />
);

/** Floats at the bottom of the window while rows are selected, in the colours of the other theme. */
export function SelectionActions<Data extends RowData>({
  table,
  qaType,
  prefixSlot,
  suffixSlot,
}: SelectionSlots & { table: TableModel<Data>; qaType?: string }) {
  const { theme } = useTheme();
  const count = table.getSelectedRowIds().length;
  // An output element has the role "status", so screen readers can announce a new count without a
  // move of the focus.
  const counted = (
    <Text as="output" font="body-s-semibold" noWrap>
      {n__('%{count} selected', '%{count} selected', count)}
    </Text>
  );
  // A prefixSlot of null or undefined falls back to the count, but false leaves the prefix out
  // altogether. Clearing passes true, which empties the selection instead of restoring the model's
  // initial one.
  return (
    <SelectionActionsWrapper
      isSelectionActionsVisible={count > 0}
      qaType={qaType}
      data-theme={theme === 'dark' ? 'light' : 'dark'}
    >
      <SelectionActionsBar
        checkboxSlot={
          <SelectionCheckbox {...allRowsCheckbox(table)} className="selection-actions__selection-checkbox" />
        }
        prefixSlot={prefixSlot ?? counted}
        suffixSlot={suffixSlot}
      />
      <Button
        variant="tertiary"
        isCompact
        isLabelHidden
        icon={CloseIcon}
        onAction={() => table.resetRowSelection(true)}
      >
        {__('Clear selection')}
      </Button>
    </SelectionActionsWrapper>
  );
}
