import { type ComponentType, use, useEffect } from 'react';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { hasPermissions, type PermissionKey } from '#src/accounts/access/permissionMap.ts';
import { PermissionsContext } from '#src/accounts/access/PermissionsContext.tsx';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { deriveLocationRoutePath } from '#src/core/routing/drawerPath.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { MatchedRoute } from '#src/core/routing/MatchedRoute.tsx';
import { matchRoute } from '#src/core/routing/matchRoute.ts';
import { navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { useMediaQuery } from '#src/design-system/hooks/useMediaQuery.ts';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { NewBadge, SectionNavigation } from './SectionNavigation.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

const frame = recipe({
  base: { display: 'flex', flexGrow: 1, minHeight: '0' },
  variants: { isFolded: { true: { flexDirection: 'column' } } },
});
const TABS = { flex: 'none', paddingBlockStart: '50' } as const;

export interface AreaPage {
  path: string;
  name: () => string;
  view: ComponentType;
  /** Any one of them will do. */
  permissions: readonly PermissionKey[];
  /** The navigation marks the area as new as long as the server names this announcement. */
  announcement?: string;
  /** Other words by which the search finds the page. */
  keywords?: () => readonly string[];
}

const accessOf = ({ permissions }: AreaPage) => ({ keys: permissions, any: true });

/** The pages of an area: their list is beside the open one, or above it if that needs the room. */
export function AreaFrame({
  title,
  rootUrl,
  pages,
  keepsAddress = false,
}: {
  title: string;
  rootUrl: string;
  pages: readonly AreaPage[];
  /** Shows the first page at the area's root without leading to it yet. */
  keepsAddress?: boolean;
}) {
  const held = use(PermissionsContext);
  const announcements = useSelector(providerSelectors.getGenericFeatureAnnouncements);
  const isMobile = useIsMobile();
  const isFolded = useMediaQuery('(width < 1280px)');
  const path = useLocationValue(({ pathname }) => deriveLocationRoutePath(pathname));
  const offered = pages.filter((page) => hasPermissions(held, accessOf(page)));
  const found = matchRoute(pages, path);
  // A root that is a page itself may be closed to somebody who may see the others.
  const isClosedRoot = path === rootUrl && offered.length > 0 && !offered.some((page) => page.path === path);
  const isLost = !found || isClosedRoot;
  // Somebody who may see none of the pages is told so on the first.
  const firstPath = (offered[0] ?? pages[0])?.path;
  const match = !isLost ? found : keepsAddress && firstPath ? matchRoute(pages, firstPath) : null;

  useEffect(() => {
    const { pathname, search } = currentHistory().location;
    // A drawer over the area's root stays open.
    if (isLost && !keepsAddress && firstPath && pathname.startsWith(rootUrl))
      redirectTo(firstPath + pathname.slice(deriveLocationRoutePath(pathname).length) + search);
  }, [isLost, keepsAddress, firstPath, rootUrl]);

  if (!match) return null;
  const entries = offered.map(({ path: own, name, announcement }) => ({
    path: own,
    name: name(),
    isNew: Boolean(announcement && announcements?.includes(announcement)),
  }));
  return (
    <div className={frame({ isFolded })}>
      {!isFolded && entries.length > 0 && (
        <SectionNavigation title={title} groups={[entries]} currentPath={match.route.path} shortcuts={[]} />
      )}
      {isFolded && entries.length > 1 && (
        <TabRail
          aria-label={title}
          overflow={isMobile ? 'none' : 'chevron'}
          padding="responsive"
          renderPanel="none"
          css={TABS}
          selectedKey={match.route.path}
          onSelectionChange={(key) => navigateTo(String(key))}
        >
          {entries.map((entry) => (
            <TabRail.Tab key={entry.path} title={entry.name} suffix={entry.isNew && <NewBadge />} />
          ))}
        </TabRail>
      )}
      <MatchedRoute key={match.route.path} match={match}>
        <PermissionGate {...accessOf(match.route)} withPlaceholder>
          <match.route.view />
        </PermissionGate>
      </MatchedRoute>
    </div>
  );
}
