import './menu.css';
import { useMemo } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { MenuStructureContext } from './MenuContexts.ts';
import type { MenuItemColor, MenuItemSize } from './menuItemStyle.ts';

interface MenuStructureOptions {
  itemsColor?: MenuItemColor;
  size?: MenuItemSize;
  /** Whether a line separates the lists. */
  hasDivider?: boolean;
}

export type MenuStructureProps = HtmlProps<'ul', MenuStructureOptions>;

/** The frame of every list of rows to choose from: menus, list boxes, suggestions. */
export function MenuStructure({
  itemsColor = 'default',
  size = 'm',
  hasDivider = true,
  ...rest
}: MenuStructureProps) {
  const context = useMemo(() => ({ itemsColor, size, hasDivider }), [itemsColor, size, hasDivider]);
  return (
    <MenuStructureContext value={context}>
      <ul {...getHtmlProps(rest, 's-men__menu')} />
    </MenuStructureContext>
  );
}
MenuStructure.displayName = 'Quorvel.DesignSystem.MenuStructure';
