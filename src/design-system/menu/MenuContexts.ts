import { createContext } from 'react';
import type { MenuItemColor, MenuItemSize } from './menuItemStyle.ts';

/** Values that a menu passes to its lists and items. */
export const MenuStructureContext = createContext({
  itemsColor: 'default' as MenuItemColor,
  size: 'm' as MenuItemSize,
  hasDivider: true,
});
MenuStructureContext.displayName = 'Quorvel.DesignSystem.MenuStructure.Context';

/** Values that a list passes to its items. */
export const MenuStructureListContext = createContext<{ size?: MenuItemSize }>({});
MenuStructureListContext.displayName = 'Quorvel.DesignSystem.MenuStructure.ListContext';

/** Values that an item passes to its label, description and icons. */
export const MenuStructureItemContext = createContext({
  color: 'default' as MenuItemColor,
  size: 'm' as MenuItemSize,
  /** Highlighted wherever it occurs in the label. */
  textHighlight: '',
  isDisabled: false,
});
MenuStructureItemContext.displayName = 'Quorvel.DesignSystem.MenuStructure.ItemContext';

export const MenuListItemsContext = createContext<{ hasItemDivider: boolean; itemSize?: MenuItemSize }>({
  hasItemDivider: false,
});
MenuListItemsContext.displayName = 'Quorvel.DesignSystem.MenuStructure.ItemContext';

export const MenuItemAccordionContext = createContext({ isExpanded: false, hasChildSelected: false });
MenuItemAccordionContext.displayName = 'Quorvel.DesignSystem.Menu.MenuItemAccordion.Context';
