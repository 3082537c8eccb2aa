/*
 * Shows how many rows are selected, next to the bulk actions, a button that selects everything and
 * one that clears the selection. The bar keeps no state of its own: what it shows follows from the
 * rowsConfig of the given selection, and its buttons call that selection's methods. The close
 * button and a finished action clear it through the same reset.
 */
import '#src/design-system/table/table.css';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { SelectionActionsWrapper } from '#src/design-system/table/SelectionActions.tsx';
import { useTheme } from '#src/design-system/tokens/useTheme.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { __ } from '#src/shared-ui/texts.ts';
import { BulkActions, type BulkActionsConfig } from './BulkActions.tsx';
import { getSelectedCount, isEverythingSelected } from './rowsConfig.ts';
import { SelectedCount } from './SelectedCount.tsx';
import type { MultiSelection } from './useMultiSelection.ts';

/**
 * The constant type keeps the exact words, such as 'tertiary', which Button's props ask for.
 */
const BUTTON_LOOK = { variant: 'tertiary', size: 's' } as const;

interface BulkActionsBarProps {
  selection: MultiSelection;
  bulkActionsConfig: BulkActionsConfig;
}

/** For wide screens: floats at the bottom centre while rows are selected, in the colours of the other theme. */
export function BulkActionsBar({ selection, bulkActionsConfig }: BulkActionsBarProps) {
  // This hook has to stay above the early return, as React needs the same hooks on each render.
  const { theme } = useTheme();
  const { rowsConfig } = selection;
  // A missing total counts as 0, which also hides the "Select all" button.
  const { totalCount = 0, hideSelectAll } = bulkActionsConfig;
  const reset = () => selection.resetBulkSelections();
  // Past this line something is selected, so the wrapper can be told that it is visible without
  // another check.
  if (!getSelectedCount(rowsConfig, totalCount)) return null;

  return (
    <SelectionActionsWrapper
      isSelectionActionsVisible
      qaType="bulk"
      data-theme={theme === 'dark' ? 'light' : 'dark'}
    >
      <div className="selection-actions">
        <SelectedCount font="body-s-semibold" bulkActionsConfig={bulkActionsConfig} rowsConfig={rowsConfig} />
        <div className="selection-actions__slot --suffix">
          {!hideSelectAll && totalCount > 0 && !isEverythingSelected(rowsConfig) && (
            <Button
              {...BUTTON_LOOK}
              qaType="select-all-items"
              css={{ color: 'foreground.accent' }}
              onAction={selection.markAllItemsAsSelected}
            >
              {__('Select all %{count}', { count: formatNumber(totalCount) })}
            </Button>
          )}
          <BulkActions
            bulkActionsConfig={bulkActionsConfig}
            rowsConfig={rowsConfig}
            buttonLook={BUTTON_LOOK}
            onDone={reset}
          />
        </div>
      </div>
      <Button {...BUTTON_LOOK} isLabelHidden icon={CloseIcon} qaType="reset-bulk-selections" onAction={reset}>
        {__('Clear selection')}
      </Button>
    </SelectionActionsWrapper>
  );
}
