/*
 * Shows one section of the settings: its navigation, the open page and the way back. The routes
 * are filtered twice, first to drop switched-off ones, then by permission for the navigation. The
 * path is matched against the first result, so a forbidden page gets an explanation and not "not
 * found". The open page learns its title and its way back through `SubpageContext`.
 */
import { type ComponentType, type ReactNode, use, useEffect, useMemo } from 'react';
import { hasPermissions, type PermissionKey } from '#src/accounts/access/permissionMap.ts';
import { PermissionsContext } from '#src/accounts/access/PermissionsContext.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { deriveLocationRoutePath } from '#src/core/routing/drawerPath.ts';
import { MatchedRoute } from '#src/core/routing/MatchedRoute.tsx';
import { matchRoute } from '#src/core/routing/matchRoute.ts';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { css, cx } from '#src/design-system/foundations/css.ts';
import {
  SettingsNoPermissionPlaceholder,
  SettingsPageNotFound,
  SettingsSubpagePermissionGate,
} from '#src/settings/shared/settingsPlaceholders.tsx';
import { __ } from '#src/settings/texts.ts';
import { WayBack } from '#src/shared-ui/page/PageFrame.tsx';
import { RoutePageContainer } from '#src/shared-ui/page/RoutePageContainer.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { SectionNavigation, type SettingsShortcut } from '#src/settings/shared/SectionNavigation.tsx';
import { SubpageContext } from './SubpageContext.ts';
import { useSettingsHome } from './useSettingsHome.ts';

export interface SettingsSubpageRoute {
  path: string;
  Component: ComponentType;
  name: string;
  /**
   * Holding any one of these is enough for the page to be listed.
   */
  permissions: readonly PermissionKey[];
}

interface SettingsSectionPageProps {
  title: string;
  pageRootUrl: string;
  /**
   * `false` and `undefined` let callers write conditions inline, for whole groups as well as
   * single routes.
   */
  navSections: readonly ({ routes: readonly (SettingsSubpageRoute | false)[] } | false | undefined)[];
  shortcuts?: readonly SettingsShortcut[];
}

/**
 * `minHeight: 0` lets the frame shrink below its content's height, so that the scroller inside
 * scrolls and not the whole window.
 */
const frame = css({ display: 'flex', flexGrow: 1, minHeight: '0' });
const scroller = css({ flexGrow: 1, minWidth: '0', overflowY: 'auto' });
const page = css({
  padding: '[8px 20px 32px]',
  tablet: { padding: '[24px 32px 48px]' },
});
const besideNavigation = css({ maxWidth: '[880px]' });

/** A section with its list of pages beside the open one. A phone shows first the list, then the page. */
export function SettingsSectionPage({
  title,
  pageRootUrl,
  navSections,
  shortcuts = [],
}: SettingsSectionPageProps) {
  const held = use(PermissionsContext);
  const home = useSettingsHome();
  const isMobile = useIsMobile();
  const path = useLocationValue(({ pathname }) => deriveLocationRoutePath(pathname).replace(/\/$/, ''));

  const groups = navSections.flatMap((group) =>
    group ? [group.routes.filter((route) => route !== false)] : [],
  );
  // Groups left without routes are removed, so the first route of the first group is the first
  // page the user may open.
  const offered = groups
    .map((routes) =>
      routes.filter(({ permissions }) => hasPermissions(held, { keys: permissions, any: true })),
    )
    .filter((routes) => routes.length > 0);
  const match = matchRoute(groups.flat(), path);
  // The final slash is already gone from `path`, so `pageRootUrl` must be given without one.
  const isAtRoot = !match && path === pageRootUrl;
  const firstPath = offered[0]?.[0]?.path;

  // On a wide screen the bare section address leads on to its first permitted page. A phone stays
  // there, because that is where it shows the list.
  useEffect(() => {
    if (isAtRoot && !isMobile && firstPath) redirectTo(firstPath);
  }, [isAtRoot, isMobile, firstPath]);

  const name = match?.route.name ?? title;
  // Memoised so that a render which changes none of these values doesn't also render the context's
  // readers again.
  const subpage = useMemo(
    () => ({
      title: name,
      onBack: () => navigateBack(pageRootUrl, { strict: true }),
      // The section leads to its first page, which therefore needs no link to it.
      section: { title, path: path === firstPath ? undefined : pageRootUrl },
    }),
    [name, title, pageRootUrl, path, firstPath],
  );

  // Empty when the user may open no page. The code below takes that as the sign of missing
  // permission.
  const navigation = firstPath && (
    <SectionNavigation
      title={title}
      groups={offered}
      currentPath={match?.route.path}
      shortcuts={shortcuts.filter(
        (shortcut) => shortcut.hasPermission && moduleRegistry.hasPage(shortcut.path),
      )}
    />
  );

  function content(): ReactNode {
    // At the root, a phone gets the list, and a wide screen gets nothing for the moment before the
    // effect redirects. Without any permitted page, both get the placeholder.
    if (isAtRoot) return navigation ? isMobile && navigation : <SettingsNoPermissionPlaceholder />;
    if (!match) return <SettingsPageNotFound />;
    return (
      <MatchedRoute match={match}>
        <SettingsSubpagePermissionGate permissions={match.route.permissions}>
          <RoutePageContainer withPlaceholder>
            <match.route.Component />
          </RoutePageContainer>
        </SettingsSubpagePermissionGate>
      </MatchedRoute>
    );
  }

  // A single page is often called the same as its section.
  const hasOnePage = offered.flat().length === 1;
  // From the list the way leads to the settings home, if there is one, and from a page to the
  // list. With a single page the link says "Back", as the section's title could repeat the heading
  // below it.
  const back = isAtRoot
    ? home && { children: __('Settings'), onAction: () => navigateBack(home, { strict: true }) }
    : { children: hasOnePage ? __('Back') : title, onAction: subpage.onBack };
  // The scroller is keyed by the matched route, so another page gets a fresh element and starts at
  // the top, not at the previous page's scroll position.
  return (
    <SubpageContext value={subpage}>
      <div className={frame}>
        {!isMobile && navigation}
        <div key={match?.route.path} className={scroller}>
          <div className={cx(page, Boolean(navigation) && besideNavigation)}>
            {isMobile && navigation && back && <WayBack {...back} />}
            {content()}
          </div>
        </div>
      </div>
    </SubpageContext>
  );
}
