import { type KeyboardEvent, type ReactNode, type Ref, useEffect, useRef, useState } from 'react';
import { mergeProps } from 'react-aria/mergeProps';
import { useMenu } from 'react-aria/useMenu';
import { useObjectRef } from 'react-aria/useObjectRef';
import type { Key } from 'react-stately';
import { type TreeProps, useTreeState } from 'react-stately/useTreeState';
import { requestDoubleAnimationFrame } from '#src/design-system/foundations/requestDoubleAnimationFrame.ts';
import { kitAttributes } from '#src/design-system/menu/kitAttributes.ts';
import { MenuStructure } from '#src/design-system/menu/MenuStructure.tsx';
import { MenuStructureList } from '#src/design-system/menu/MenuStructureList.tsx';
import { groupTopLevel } from './dropdownCollection.ts';
import { highestLayer } from '#src/design-system/overlay/layerStack.ts';
import { DropdownMenuItem } from './DropdownMenuItem.tsx';
import { DropdownSection } from './DropdownSection.tsx';

type Selection = Pick<
  TreeProps<object>,
  'selectionMode' | 'selectedKeys' | 'onSelectionChange' | 'disabledKeys'
>;

export interface DropdownMenuProps extends Selection {
  id?: string;
  'aria-label'?: string;
  'aria-labelledby'?: string;
  /**
   * Where the focus goes at first. With true it is the chosen item. If there is none, it is the first item for the
   * keyboard, and the menu as a whole for a pointer.
   */
  autoFocus?: boolean | 'first' | 'last';
  /** Starts at the top of the list, wherever the selected item is. */
  disableAutoScrollToSelection?: boolean;
  onAction?: (key: Key) => void;
  onClose?: () => void;
  children: ReactNode;
  ref?: Ref<HTMLUListElement>;
}

/** Entries to choose from by pointer, arrow keys or typing. */
export function DropdownMenu({ ref, disableAutoScrollToSelection = false, ...props }: DropdownMenuProps) {
  const menuRef = useObjectRef(ref);
  const scrollRef = useRef<HTMLElement>(null);
  const state = useTreeState({
    ...(props as TreeProps<object>),
    // Choosing the selected entry again changes nothing.
    disallowEmptySelection: props.selectionMode === 'single',
  });
  const [isByKeyboard] = useState(() => document.activeElement?.matches(':focus-visible') ?? false);
  const autoFocus = props.autoFocus === true && isByKeyboard ? 'first' : props.autoFocus;
  const { menuProps } = useMenu(
    { ...props, autoFocus, ...(disableAutoScrollToSelection && { scrollRef }) },
    state,
    menuRef,
  );

  // After the initial focus, the arrow keys may scroll again.
  useEffect(() => {
    requestDoubleAnimationFrame(() => {
      scrollRef.current = menuRef.current;
    });
  }, [menuRef]);

  // If the menu is alone in its layer, Tab has nowhere to go, so it returns to the trigger.
  function leaveByTab(key: KeyboardEvent) {
    const panel = highestLayer()?.panel;
    if (key.key !== 'Tab' || !props.onClose || !panel?.contains(key.currentTarget)) return;
    const stops = panel.querySelectorAll<HTMLElement>('a[href], button, input, select, textarea');
    if ([...stops].some((stop) => stop.tabIndex >= 0 && !key.currentTarget.contains(stop))) return;
    key.preventDefault();
    key.stopPropagation();
    props.onClose();
  }

  return (
    <MenuStructure {...kitAttributes(mergeProps(menuProps, { onKeyDownCapture: leaveByTab }))} ref={menuRef}>
      {groupTopLevel(state.collection).map((group) =>
        'section' in group ? (
          <DropdownSection key={group.section.key} section={group.section} state={state} />
        ) : (
          <MenuStructureList key={group.items[0]!.key} role="presentation">
            <MenuStructureList.Content role="presentation">
              {group.items.map((item) => (
                <DropdownMenuItem key={item.key} item={item} state={state} />
              ))}
            </MenuStructureList.Content>
          </MenuStructureList>
        ),
      )}
    </MenuStructure>
  );
}
DropdownMenu.displayName = 'Quorvel.DesignSystem.Dropdown.Menu';
