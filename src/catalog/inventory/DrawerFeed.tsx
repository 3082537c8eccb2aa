/*
 * Turns one list of feed items into both the menu of a drawer and the view beside it. The drawer's
 * current path, taken from `DrawerContext`, decides which item is shown and which is highlighted,
 * so no selection is kept in state. Choosing an item in the menu changes that path, and the views
 * follow from it. Groups of items are flattened first and treated like single ones.
 */
import { use, type ComponentType, type ReactNode } from 'react';
import { __ } from '#src/catalog/texts.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { useDrawerNavigation } from '#src/core/routing/useDrawerNavigation.ts';
import { matchPattern, matchRoutePattern } from '#src/core/routing/patterns.ts';
import { HamburgerMenuIcon } from '#src/design-icons/HamburgerMenuIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Menu } from '#src/design-system/menu/Menu.tsx';
import { MenuItem } from '#src/design-system/menu/MenuItem.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

export interface DrawerFeedItem {
  /** The pattern that follows "/drawer", and below it the same with its values filled in. */
  path: string;
  navigationPath: string;
  Component?: ComponentType;
  render?: () => ReactNode;
  /**
   * The first item stands in if none has this.
   */
  desktopDefault?: boolean;
  /**
   * Unlike on a desktop, nothing stands in if no item has this, and a phone then shows no view at
   * the drawer's base address.
   */
  mobileDefault?: boolean;
  /**
   * Hides the item from the menu only. Its address still opens it.
   */
  hideMobile?: boolean;
  menuIcon?: DesignIconComponent;
  Icon?: DesignIconComponent;
  menuText: string;
  suffix?: ReactNode;
  qaType?: string;
}

type Feed = readonly (DrawerFeedItem | { items: readonly DrawerFeedItem[] })[];

const flatten = (feed: Feed) => feed.flatMap((entry) => ('items' in entry ? entry.items : [entry]));
const defaultOf = (items: readonly DrawerFeedItem[]) => items.find((item) => item.desktopDefault) ?? items[0];

/**
 * The first match wins, so the order of the items matters when one's `navigationPath` is contained
 * in another's. With no match the default item is returned, so the result is undefined only for an
 * empty list.
 */
export const activeFeedItem = (items: readonly DrawerFeedItem[], path: string) =>
  items.find((item) => path.includes(item.navigationPath) || matchRoutePattern(item.path, path)) ??
  defaultOf(items);

/** The view of a drawer that its address names. */
export function DrawerFeedRoutes({ feedItems, drawerBaseUrl }: { feedItems: Feed; drawerBaseUrl: string }) {
  const { drawerSuffixPath: path } = use(DrawerContext);
  const items = flatten(feedItems);
  const usual = useIsMobile() ? items.find((item) => item.mobileDefault) : defaultOf(items);
  // The default appears only at the drawer's base address. At another address that matches no
  // item, nothing is rendered, whereas `activeFeedItem` would still name the default.
  const shown =
    items.find((item) => matchRoutePattern(item.path, path)) ?? (matchPattern(drawerBaseUrl, path) && usual);
  // `Component` takes precedence if an item has both.
  return shown?.Component ? <shown.Component /> : shown?.render?.();
}

export function DrawerFeedMenu({ feedItems, forceRedirect }: { feedItems: Feed; forceRedirect?: boolean }) {
  const { drawerSuffixPath } = use(DrawerContext);
  const { navigateToInDrawer, redirectToInDrawer } = useDrawerNavigation();
  const isPhone = useIsMobile();
  const items = flatten(feedItems);
  // Compared by `path`, which is also the key of the entries, so each item needs a path of its
  // own. Phones highlight nothing.
  const active = activeFeedItem(items, drawerSuffixPath);
  // On a phone the menu is a screen of its own, to which Back returns.
  const open = isPhone && !forceRedirect ? navigateToInDrawer : redirectToInDrawer;
  return (
    <Menu>
      {items
        .filter(({ hideMobile }) => !(isPhone && hideMobile))
        .map(({ path, navigationPath, menuIcon, Icon, menuText, suffix, qaType }) => (
          <MenuItem
            key={path}
            suffix={suffix}
            qaType={qaType}
            label={menuText}
            prefixIcon={menuIcon ?? Icon}
            isHighlighted={!isPhone && path === active?.path}
            onAction={() => open(navigationPath)}
          />
        ))}
    </Menu>
  );
}

/**
 * Opens the menu's own address below the drawer's: "/orders/7" leads to "/orders/7/menu".
 */
export function DrawerMenuButton({ basePath }: { basePath: string }) {
  const { navigateToInDrawer } = useDrawerNavigation();
  return (
    <Button
      variant="secondary"
      qaType="drawer-menu"
      icon={HamburgerMenuIcon}
      isLabelHidden
      onAction={() => navigateToInDrawer(`${basePath}/menu`)}
    >
      {__('Menu')}
    </Button>
  );
}
