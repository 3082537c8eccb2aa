import type { CSSProperties, ReactNode, Ref } from 'react';
import type { Key } from 'react-stately';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { useAsyncAction } from '#src/design-system/hooks/useAsyncAction.ts';
import { Popover } from '#src/design-system/popover/Popover.tsx';
import type { TriggerRef } from '#src/design-system/popover/triggerRef.ts';
import type { PopoverPlacement } from '#src/design-system/popover/usePopoverPosition.ts';
import { DropdownItem, DropdownList } from './dropdownCollection.ts';
import { DropdownMenu, type DropdownMenuProps } from './DropdownMenu.tsx';
import { useDropdownTrigger } from './useDropdownTrigger.ts';

type MenuOptions = Pick<
  DropdownMenuProps,
  | 'selectionMode'
  | 'selectedKeys'
  | 'onSelectionChange'
  | 'disabledKeys'
  | 'disableAutoScrollToSelection'
  | 'children'
>;

export type DropdownTriggerProps = ReturnType<typeof useDropdownTrigger>['menuTriggerProps'] & {
  isPending?: boolean;
};

interface DropdownOptions extends MenuOptions {
  /** Renders the button that opens the menu. Pass it the given ref and properties. */
  triggerComponent: (ref: TriggerRef, props: DropdownTriggerProps, isOpen: boolean) => ReactNode;
  /** Receives the key of the chosen item. While the returned promise is pending, the trigger is busy. */
  onAction?: (key: Key) => unknown;
  placement?: PopoverPlacement;
  /** The distance between menu and trigger, in px. */
  offset?: number;
  minWidth?: number;
  maxHeight?: number;
  popoverHeader?: ReactNode;
  hidePopoverHeader?: boolean;
  /** Shown above the menu. It may contain buttons, which Tab reaches. */
  top?: (close: () => void) => ReactNode;
  /** Keeps the menu open. */
  UNSAFE_isOpen?: boolean;
  /** The CSS display of the wrapper around the trigger. */
  display?: CSSProperties['display'];
  wrapperRef?: Ref<HTMLDivElement>;
  wrapperProps?: HtmlProps<'div'>;
}

/** A button with a menu. On a phone, the menu is a sheet at the bottom. */
export function Dropdown({
  triggerComponent,
  onAction,
  placement = 'bottom start',
  offset = 8,
  minWidth = 200,
  maxHeight,
  popoverHeader,
  hidePopoverHeader = false,
  top,
  UNSAFE_isOpen,
  display = 'inline-flex',
  wrapperRef,
  wrapperProps,
  selectionMode,
  selectedKeys,
  onSelectionChange,
  disabledKeys,
  disableAutoScrollToSelection,
  children,
  ...rest
}: HtmlProps<'div', DropdownOptions>) {
  const { menuTriggerProps, menuProps, state, triggerRef, popoverRef } = useDropdownTrigger({
    UNSAFE_isOpen,
  });
  const action = useAsyncAction({ onAction });
  const { style, ...wrapper } = getHtmlProps({ ...rest, ...wrapperProps });
  const triggerProps = { ...menuTriggerProps, isPending: action.isPending || undefined };
  const selection = {
    selectionMode,
    selectedKeys,
    onSelectionChange,
    disabledKeys,
    disableAutoScrollToSelection,
  };

  return (
    <div {...wrapper} ref={wrapperRef} style={{ display, ...style }}>
      {triggerComponent(triggerRef, triggerProps, state.isOpen)}
      <Popover
        shape="sheetResponsive"
        isNonModal={UNSAFE_isOpen}
        header={hidePopoverHeader ? undefined : popoverHeader}
        state={state}
        triggerRef={triggerRef}
        popoverRef={popoverRef}
        placement={placement}
        offset={offset}
        minWidth={minWidth}
        maxHeight={maxHeight}
      >
        {top?.(state.close)}
        <DropdownMenu {...menuProps} {...selection} onAction={action.onAction}>
          {children}
        </DropdownMenu>
      </Popover>
    </div>
  );
}
Dropdown.displayName = 'Quorvel.DesignSystem.Dropdown';
Dropdown.List = DropdownList;
Dropdown.Item = DropdownItem;
