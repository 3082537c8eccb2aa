/*
 * Renders the actions for the selected rows: a dropdown, if it has any items, and then the
 * caller's own buttons. Both kinds go through run, which hands the current selection to the
 * action, waits for it and then calls onDone. The config also carries labels and options that
 * aren't read here but are meant for the components around it.
 */
import { cloneElement, type ReactElement, type ReactNode } from 'react';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { ChevronUpIcon } from '#src/design-icons/ChevronUpIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import type { RowsConfig } from './rowsConfig.ts';
import type { MultiSelectionOptions } from './useMultiSelection.ts';

/** When it resolves, the selection is cleared; a rejection keeps it. The action itself has to explain a failure. */
type BulkActionHandler = (rowsConfig: RowsConfig) => unknown;

interface BulkDropdownAction {
  label: string;
  qaType?: string;
  isDisabled?: boolean;
  onAction: BulkActionHandler;
}

export interface BulkActionsConfig extends Omit<MultiSelectionOptions, 'rowIds'> {
  /** The state of the header's checkbox. */
  selectAllMode?: 'all' | 'visible';
  /** `BulkActionButton`s. */
  actions?: readonly ReactElement<BulkActionButtonProps>[];
  /**
   * A function gets the current selection, so that the items or their disabled state can depend on
   * it. It is called on each render and should be quick and free of side effects.
   */
  dropdownActions?:
    | readonly BulkDropdownAction[]
    | ((rowsConfig: RowsConfig) => readonly BulkDropdownAction[]);
  dropdownActionsLabel?: string;
  /** Shown after the count: "clients selected". */
  itemsSelectedLabel?: (count: number) => string;
  allItemsSelectedLabel?: (count: number) => ReactNode;
  selectDisplayedLabelMobile?: string;
  resetLabelMobile?: string;
}

/**
 * At run time a BulkActionButton is a plain Button, so its action only receives the selection
 * through the clone that BulkActions makes of it.
 */
type BulkActionButtonProps = Omit<ButtonProps, 'onAction'> & { onAction: BulkActionHandler };

/** A button whose action receives the selection. The surrounding bar or footer sets its look. */
export const BulkActionButton = Button as unknown as (props: BulkActionButtonProps) => ReactElement;

interface BulkActionsProps {
  bulkActionsConfig: BulkActionsConfig;
  rowsConfig: RowsConfig;
  /**
   * Called after an action has finished, but not after one that threw or rejected.
   */
  onDone: () => void;
  buttonLook: Pick<ButtonProps, 'variant' | 'size' | 'isFull'>;
}

export function BulkActions({ bulkActionsConfig, rowsConfig, onDone, buttonLook }: BulkActionsProps) {
  const { actions = [], dropdownActions = [], dropdownActionsLabel } = bulkActionsConfig;
  // The items are drawn from this array and choose looks them up in it, so a position means the
  // same action in both.
  const menuActions = typeof dropdownActions === 'function' ? dropdownActions(rowsConfig) : dropdownActions;

  async function run(action: BulkActionHandler) {
    // A rejection leaves the function here, before onDone, and goes on to whoever called run.
    // Actions that return nothing work too, as await takes any value.
    await action(rowsConfig);
    onDone();
  }
  // The key is the item's position: "0" or 0 runs the first action. A key that matches no item
  // throws before anything has run.
  function choose(key: string | number) {
    const action = menuActions[Number(key)];
    if (!action) throw new Error(`No action found for key "${key}"`);
    return run(action.onAction);
  }

  return (
    <>
      {menuActions.length > 0 && (
        <Dropdown
          placement="top start"
          onAction={choose}
          triggerComponent={(ref, props, isOpen) => (
            <Button
              variant="secondary"
              {...buttonLook}
              {...props}
              ref={ref}
              qaType="table-bulk-actions-dropdown"
              icon={isOpen ? ChevronUpIcon : ChevronDownIcon}
              iconPosition="right"
            >
              {dropdownActionsLabel ?? __('Actions')}
            </Button>
          )}
        >
          {menuActions.map(({ label, qaType, isDisabled }, position) => (
            <Dropdown.Item key={position} textValue={label} qaType={qaType} isDisabled={isDisabled}>
              <DropdownItems.Inline title={label} />
            </Dropdown.Item>
          ))}
        </Dropdown>
      )}
      {actions.map((button, position) =>
        cloneElement(button, {
          ...buttonLook,
          key: button.key ?? position,
          // Wraps the caller's handler, read from the original button, so that it gets the
          // selection. Props given to the clone replace the button's own, so buttonLook wins over
          // a variant or size set by the caller.
          onAction: () => run(button.props.onAction),
        }),
      )}
    </>
  );
}
