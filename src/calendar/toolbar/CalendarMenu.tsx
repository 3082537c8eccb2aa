import type { ReactNode, RefObject } from 'react';
import { DropdownMenu, type DropdownMenuProps } from '#src/design-system/dropdown/DropdownMenu.tsx';
import { Popover } from '#src/design-system/popover/Popover.tsx';
import type { PopoverPlacement } from '#src/design-system/popover/usePopoverPosition.ts';

/** Where a menu opens, and how it goes away. */
export interface MenuPlace {
  triggerRef: RefObject<HTMLElement | null>;
  onClose: () => void;
  placement?: PopoverPlacement;
}

type CalendarMenuProps = MenuPlace & Omit<DropdownMenuProps, 'ref' | 'onClose'> & { footer?: ReactNode };

/** A menu for a button that stays light until it is pressed. On a phone it is a sheet at the bottom. */
export const CalendarMenu = ({
  triggerRef,
  onClose,
  placement = 'bottom start',
  footer,
  ...menu
}: CalendarMenuProps) => (
  <Popover
    shape="sheetResponsive"
    state={{ isOpen: true, close: onClose }}
    minWidth={240}
    triggerRef={triggerRef}
    placement={placement}
    footer={footer}
  >
    <DropdownMenu autoFocus onClose={onClose} {...menu} />
  </Popover>
);
