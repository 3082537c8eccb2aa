import { createContext } from 'react';
import type { MenuItemColor, MenuItemSize } from './menuItemStyle.ts';

/** What a whole menu tells its lists and items. */
export const MenuStructureContext = createContext({
  itemsColor: 'default' as MenuItemColor,
  size: 'm' as MenuItemSize,
  hasDivider: true,
});
MenuStructureContext.displayName = 'Quorvel.DesignSystem.MenuStructure.Context';

/** What a list tells its items. */
export const MenuStructureListContext = createContext<{ size?: MenuItemSize }>({});
MenuStructureListContext.displayName = 'Quorvel.DesignSystem.MenuStructure.ListContext';

/** What an item tells its label, its description and its icons. */
export const MenuStructureItemContext = createContext({
  color: 'default' as MenuItemColor,
  size: 'm' as MenuItemSize,
  /** Marked wherever it occurs in the label. */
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
