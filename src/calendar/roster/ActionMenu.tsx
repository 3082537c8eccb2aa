/*
 * Joins a caller's own button to a dropdown of actions. The caller draws the button through a
 * render function, which gets the ref, the open state and a function to open the menu. A chosen
 * entry is looked up by its key in the list that was passed in.
 */
import { type ReactNode, type RefObject, useRef, useState } from 'react';
import { DropdownItem } from '#src/design-system/dropdown/dropdownCollection.ts';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { CalendarMenu } from '#src/calendar/toolbar/CalendarMenu.tsx';

export interface RosterAction {
  /** Also used as the test id. */
  key: string;
  label: string;
  icon?: DesignIconComponent;
  isDangerous?: boolean;
  onAction: () => unknown;
}

/**
 * The caller has to put triggerRef on its button and call open itself; nothing else here opens the
 * menu.
 */
interface Trigger {
  triggerRef: RefObject<HTMLButtonElement | null>;
  menuOpen: boolean;
  open: () => void;
}

interface ActionMenuProps {
  label: string;
  /**
   * Keys must be unique within a menu: the first action with the chosen key is the one that runs.
   */
  actions: readonly RosterAction[];
  /** For a menu in which one of several entries is selected. */
  selectedKey?: string;
  children: (trigger: Trigger) => ReactNode;
}

/** A roster has hundreds of these menus, so only the button is rendered until a menu is opened. */
export function ActionMenu({ label, actions, selectedKey, children }: ActionMenuProps) {
  const triggerRef = useRef<HTMLButtonElement>(null);
  const [menuOpen, setMenuOpen] = useState(false);
  // Without a selectedKey no selection props are passed, so the menu is a plain list of actions.
  // What an action returns is dropped, so a promise isn't waited for.
  return (
    <>
      {children({ triggerRef, menuOpen, open: () => setMenuOpen(true) })}
      {menuOpen && (
        <CalendarMenu
          aria-label={label}
          triggerRef={triggerRef}
          {...(selectedKey && { selectionMode: 'single', selectedKeys: [selectedKey] })}
          onClose={() => setMenuOpen(false)}
          onAction={(chosen) => void actions.find(({ key }) => key === chosen)?.onAction()}
        >
          {actions.map(({ key, label: title, icon, isDangerous }) => (
            <DropdownItem key={key} qaType={key} textValue={title} color={isDangerous ? 'danger' : undefined}>
              <DropdownItems.Inline title={title} prefixIcon={icon} />
            </DropdownItem>
          ))}
        </CalendarMenu>
      )}
    </>
  );
}
