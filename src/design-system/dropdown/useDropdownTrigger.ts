import { type KeyboardEvent, type MouseEvent, useId, useRef } from 'react';
import { useMenuTriggerState } from 'react-stately/useMenuTriggerState';
import type { TriggerRef } from '#src/design-system/popover/triggerRef.ts';

interface TriggerOptions {
  /** Keeps the menu open. */
  UNSAFE_isOpen?: boolean;
}

/** Connects a button to the menu that it opens. */
export function useDropdownTrigger({ UNSAFE_isOpen = false }: TriggerOptions) {
  const [triggerId, menuId] = [useId(), useId()];
  const triggerRef: TriggerRef = useRef(null!);
  const popoverRef = useRef<HTMLDivElement>(null);
  const menu = useMenuTriggerState({});
  const isOpen = menu.isOpen || UNSAFE_isOpen;

  function openWithArrow(event: KeyboardEvent) {
    if (event.key !== 'ArrowDown' && event.key !== 'ArrowUp') return;
    event.preventDefault();
    menu.open(event.key === 'ArrowDown' ? 'first' : 'last');
  }

  const menuTriggerProps = {
    id: triggerId,
    type: 'button' as const,
    'aria-haspopup': true,
    'aria-expanded': isOpen,
    'aria-controls': isOpen ? menuId : undefined,
    onKeyDown: openWithArrow,
    onAction: (event?: MouseEvent) => {
      // Not every browser focuses a pressed button, and closing the menu returns the focus to it.
      (triggerRef.current as HTMLElement | null)?.focus({ preventScroll: true });
      // Enter and Space cause a click with a count of 0; the first item then gets the focus.
      menu.toggle(event?.detail === 0 ? 'first' : null);
      return Promise.resolve();
    },
  };
  const menuProps = {
    id: menuId,
    'aria-labelledby': triggerId,
    autoFocus: menu.isOpen && (menu.focusStrategy ?? true),
    onClose: menu.close,
  };

  return { menuTriggerProps, menuProps, state: { ...menu, isOpen }, triggerRef, popoverRef };
}
