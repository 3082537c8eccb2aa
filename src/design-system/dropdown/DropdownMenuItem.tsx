/*
 * Turns one node of the collection into a menu row. `useMenuItem` supplies the row's attributes
 * and handlers from the shared tree state, and the item's own properties decide its colour and
 * whether it is a link. The selection goes two ways: as a check mark at the end of the row, and
 * through a context to the content.
 */
import { type ElementType, useMemo, useRef } from 'react';
import { useMenuItem } from 'react-aria/useMenu';
import type { TreeState } from 'react-stately';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { AnchorBehaviour } from '#src/design-system/links/AnchorBehaviour.tsx';
import { kitAttributes } from '#src/design-system/menu/kitAttributes.ts';
import { MenuStructureItem, MenuStructureItemWrapper } from '#src/design-system/menu/MenuStructureItem.tsx';
import type { DropdownItemProps, DropdownNode } from './dropdownCollection.ts';
import { DropdownItemContext } from './DropdownItemContext.ts';

interface DropdownMenuItemProps {
  item: DropdownNode;
  state: TreeState<object>;
}

export function DropdownMenuItem({ item, state }: DropdownMenuItemProps) {
  const ref = useRef<HTMLElement>(null);
  const { color, linkTo, isExternal, qaType } = item.props as DropdownItemProps;
  const label = { 'aria-label': item['aria-label'] };
  const { menuItemProps, isSelected, isDisabled, isFocused } = useMenuItem(
    { key: item.key, ...label },
    state,
    ref,
  );
  // Memoized so that a render caused by focus alone keeps the same object and doesn't redraw the
  // context's readers.
  const context = useMemo(() => ({ isSelected, isBold: isSelected }), [isSelected]);
  const isLink = linkTo !== undefined;
  const link = { as: AnchorBehaviour as ElementType, linkTo, isExternal };

  // The link properties follow the menu's attributes, so they win where names clash. The ref must
  // reach the element itself, as `useMenuItem` uses it to move the focus.
  const row = (
    <MenuStructureItem
      {...kitAttributes(menuItemProps)}
      {...(isLink && link)}
      ref={ref}
      qaType={qaType}
      color={color}
      isDisabled={isDisabled}
      isFocused={isFocused}
    >
      {item.rendered}
      {isSelected && <CheckIcon color="accent" />}
    </MenuStructureItem>
  );
  // The wrapper's role "none" hides it from assistive technology, so the anchor still counts as an
  // item of the menu.
  return (
    <DropdownItemContext value={context}>
      {isLink ? <MenuStructureItemWrapper role="none">{row}</MenuStructureItemWrapper> : row}
    </DropdownItemContext>
  );
}
DropdownMenuItem.displayName = 'Quorvel.DesignSystem.Dropdown.MenuItem';
