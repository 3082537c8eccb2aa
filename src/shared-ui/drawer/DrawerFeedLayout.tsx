/*
 * Builds the flex frame of a drawer and hangs the parts that go inside it on the same function, so
 * callers import one name and reach the rest as its properties. The menu parts are thin adapters
 * over `CompactMenu` that pass on what they do not set themselves.
 */
import type { ReactNode } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { CompactMenu } from '#src/design-system/drawer/DrawerMenu.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { FeedHeader, FeedItem } from '#src/shared-ui/feeds/FeedItem.tsx';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';

const sideBySide = classOf({ display: 'flex', flex: '1', minWidth: '0', height: 'fullHeight' });

/** Arranges the sections of a `Drawer` with the layout "menu". A phone shows one of them at a time. */
export const DrawerFeedLayout = (props: HtmlProps<'div'>) => <div {...getHtmlProps(props, sideBySide)} />;

/**
 * A caller's `css` replaces this one whole instead of merging with it, because the props are
 * spread after it.
 */
const Menu = (props: HtmlProps<'ul'>) => (
  <CompactMenu css={{ flexDirection: 'column', overflow: 'visible' }} {...props} />
);

interface MenuItemProps {
  icon?: DesignIconComponent;
  onAction?: () => unknown;
  active?: boolean;
  suffix?: ReactNode;
  qaType?: string;
  children: ReactNode;
}

const MenuItem = ({ active, children, ...rest }: MenuItemProps) => (
  <CompactMenu.Item text={children} isSelected={active} {...rest} />
);

DrawerFeedLayout.FeedItem = FeedItem;
DrawerFeedLayout.FeedHeader = FeedHeader;
DrawerFeedLayout.Menu = Menu;
DrawerFeedLayout.MenuItem = MenuItem;
