import { type ReactNode, useMemo } from 'react';
import type { HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { MenuListItemsContext } from './MenuContexts.ts';
import type { MenuItemSize } from './menuItemStyle.ts';
import { MenuStructureList } from './MenuStructureList.tsx';

interface MenuListOptions {
  header?: ReactNode;
  /** Shown at the end of the header's line. */
  headerSlot?: ReactNode;
  itemSize?: MenuItemSize;
  /** Adds a line below each item. */
  hasItemDivider?: boolean;
  /** Adds a line before the next list. */
  hasDivider?: boolean;
}

/** A group of items, optionally with a heading. */
export function MenuList({
  header,
  headerSlot,
  itemSize,
  hasItemDivider = false,
  hasDivider = true,
  children,
  ...rest
}: HtmlProps<'li', MenuListOptions>) {
  const context = useMemo(() => ({ hasItemDivider, itemSize }), [hasItemDivider, itemSize]);
  return (
    <MenuListItemsContext value={context}>
      <MenuStructureList size={itemSize} {...rest}>
        {header && <MenuStructureList.Header slot={headerSlot}>{header}</MenuStructureList.Header>}
        <MenuStructureList.Content>{children}</MenuStructureList.Content>
        <MenuStructureList.Divider withoutLine={!hasDivider} />
      </MenuStructureList>
    </MenuListItemsContext>
  );
}
MenuList.displayName = 'Quorvel.DesignSystem.Menu.MenuList';
