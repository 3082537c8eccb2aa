import { type ElementType, use, useMemo } from 'react';
import { type AnyElementProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { MenuStructureContext, MenuStructureItemContext, MenuStructureListContext } from './MenuContexts.ts';
import type { MenuItemColor, MenuItemSize } from './menuItemStyle.ts';

interface ItemOptions {
  /** "li" by default. */
  as?: ElementType;
  size?: MenuItemSize;
  color?: MenuItemColor;
  /** Highlighted wherever it occurs in the label. */
  textHighlight?: string;
  isDisabled?: boolean;
  /** Whether the keyboard or the pointer is on it. */
  isFocused?: boolean;
  /** Whether it is open or selected. */
  isHighlighted?: boolean;
}

export type MenuStructureItemProps = AnyElementProps<ItemOptions>;

/** One row of a menu. */
export function MenuStructureItem({
  as: Element = 'li',
  size,
  color,
  textHighlight = '',
  isDisabled = false,
  isFocused = false,
  isHighlighted = false,
  ...rest
}: MenuStructureItemProps) {
  const menu = use(MenuStructureContext);
  const list = use(MenuStructureListContext);
  const itemSize = size ?? list.size ?? menu.size;
  const itemColor = color ?? menu.itemsColor;
  const context = useMemo(
    () => ({ size: itemSize, color: itemColor, textHighlight, isDisabled }),
    [itemSize, itemColor, textHighlight, isDisabled],
  );
  const attributes = getHtmlProps(
    rest,
    's-men__item',
    `--size-${itemSize}`,
    isFocused && '--is-focused',
    isHighlighted && '--is-highlighted',
    isDisabled && '--is-disabled',
  );

  return (
    <MenuStructureItemContext value={context}>
      <Element {...attributes} />
    </MenuStructureItemContext>
  );
}
MenuStructureItem.displayName = 'Quorvel.DesignSystem.MenuStructure.Item';

/** Classes for an action that fills its item, so that the whole row reacts to the pointer. */
MenuStructureItem.getInteractionStyles = () => 's-men__action';

const ItemDivider = () => <div aria-hidden className="s-men__item-divider" />;
ItemDivider.displayName = 'Quorvel.DesignSystem.MenuStructure.Item.Divider';
MenuStructureItem.Divider = ItemDivider;

/** A place in a menu's list for anything other than a row. */
export const MenuStructureItemWrapper = ({ as: Element = 'li', ...rest }: AnyElementProps) => (
  <Element {...getHtmlProps(rest)} />
);
MenuStructureItemWrapper.displayName = 'Quorvel.DesignSystem.MenuStructure.ItemWrapper';
