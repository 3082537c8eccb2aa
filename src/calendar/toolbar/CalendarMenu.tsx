import type { ReactNode, RefObject } from 'react';
import { DropdownMenu, type DropdownMenuProps } from '#src/design-system/dropdown/DropdownMenu.tsx';
import { Popover } from '#src/design-system/popover/Popover.tsx';
import type { PopoverPlacement } from '#src/design-system/popover/usePopoverPosition.ts';

/** Where a menu opens, and how it closes. */
export interface MenuPlace {
  triggerRef: RefObject<HTMLElement | null>;
  onClose: () => void;
  placement?: PopoverPlacement;
}

type CalendarMenuProps = MenuPlace & Omit<DropdownMenuProps, 'ref' | 'onClose'> & { footer?: ReactNode };

/** The menu of a button, loaded only when the button needs it. On a phone it is a sheet at the bottom. */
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
