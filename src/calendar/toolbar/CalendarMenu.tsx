import type { ReactNode, RefObject } from 'react';
import { DropdownMenu, type DropdownMenuProps } from '#src/design-system/dropdown/DropdownMenu.tsx';
import { Popover } from '#src/design-system/popover/Popover.tsx';
import type { PopoverPlacement } from '#src/design-system/popover/usePopoverPosition.ts';
import { PickerSearchFields } from '#src/shared-ui/pickers/PickerSearchFields.tsx';
import type { PickerSearch } from '#src/shared-ui/pickers/usePickerSearch.ts';

/** Where a menu opens, and how it closes. */
export interface MenuPlace {
  triggerRef: RefObject<HTMLElement | null>;
  onClose: () => void;
  placement?: PopoverPlacement;
}

interface CalendarMenuOptions {
  /** Shown above a long menu. */
  search?: PickerSearch;
  footer?: ReactNode;
}

type CalendarMenuProps = MenuPlace & Omit<DropdownMenuProps, 'ref' | 'onClose'> & CalendarMenuOptions;

/** The menu of a button, loaded only when the button needs it. On a phone it is a sheet at the bottom. */
export const CalendarMenu = ({
  triggerRef,
  onClose,
  placement = 'bottom start',
  search,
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
    {search?.isSearched && <PickerSearchFields search={search} />}
    <DropdownMenu autoFocus onClose={onClose} {...menu} />
  </Popover>
);
