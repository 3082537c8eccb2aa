export interface DrawerTabItem {
  path: string;
  /** The part of the drawer's path that identifies the current tab. */
  navigationPath: string;
  /** The default tab on wider screens, if the address names none. */
  desktopDefault?: boolean;
  items?: readonly DrawerTabItem[];
}

export const withoutGroups = <Item extends { items?: readonly Item[] }>(items: readonly Item[]) =>
  items.flatMap((item) => item.items ?? [item]);

export const findNamedTab = (items: readonly DrawerTabItem[], suffixPath: string) =>
  withoutGroups(items).find(({ navigationPath }) => suffixPath.includes(navigationPath));

export const selectDrawerTabPath = (items: readonly DrawerTabItem[], suffixPath: string) =>
  (findNamedTab(items, suffixPath) ?? items.find(({ desktopDefault }) => desktopDefault) ?? items[0])?.path;
