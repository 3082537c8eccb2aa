export interface DrawerTabItem {
  path: string;
  /** The part of the drawer's path that marks the tab as current. */
  navigationPath: string;
  /** Opens on wider screens when the address names no tab. */
  desktopDefault?: boolean;
  items?: readonly DrawerTabItem[];
}

export const withoutGroups = <Item extends { items?: readonly Item[] }>(items: readonly Item[]) =>
  items.flatMap((item) => item.items ?? [item]);

export const findNamedTab = (items: readonly DrawerTabItem[], suffixPath: string) =>
  withoutGroups(items).find(({ navigationPath }) => suffixPath.includes(navigationPath));

export const selectDrawerTabPath = (items: readonly DrawerTabItem[], suffixPath: string) =>
  (findNamedTab(items, suffixPath) ?? items.find(({ desktopDefault }) => desktopDefault) ?? items[0])?.path;
