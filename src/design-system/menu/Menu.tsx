import { MenuItem } from './MenuItem.tsx';
import { MenuItemAccordion } from './MenuItemAccordion.tsx';
import { MenuItemSlot } from './MenuItemSlot.tsx';
import { MenuList } from './MenuList.tsx';
import { MenuStructure, type MenuStructureProps } from './MenuStructure.tsx';

/** A list of rows to press, for a page, a dialog or a popover. */
export const Menu = (props: MenuStructureProps) => <MenuStructure {...props} />;
Menu.displayName = 'Quorvel.DesignSystem.Menu';
Menu.List = MenuList;
Menu.Item = MenuItem;
Menu.ItemSlot = MenuItemSlot;
Menu.ItemAccordion = MenuItemAccordion;
