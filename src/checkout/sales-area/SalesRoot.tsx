import { use, useEffect } from 'react';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { hasPermissions } from '#src/accounts/access/permissionMap.ts';
import { PermissionsContext } from '#src/accounts/access/PermissionsContext.tsx';
import { getSalesPages, SALES_MODULE, type SalesPage } from '#src/checkout/shared/salesPages.ts';
import { deriveLocationRoutePath } from '#src/core/routing/drawerPath.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { MatchedRoute } from '#src/core/routing/MatchedRoute.tsx';
import { matchRoute } from '#src/core/routing/matchRoute.ts';
import { navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { SectionNavigation } from '#src/settings/shared/SectionNavigation.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

const frame = css({
  display: 'flex',
  flexDirection: 'column',
  flexGrow: 1,
  minHeight: '0',
  tablet: { flexDirection: 'row' },
});
const TABS = { flex: 'none', padding: '[12px 20px 0]' } as const;

const accessOf = ({ permissions }: SalesPage) => ({ keys: permissions, any: true });

/** The lists of the sales area: beside the open one on a desktop, above it on a phone. */
export default function SalesRoot() {
  const held = use(PermissionsContext);
  const isMobile = useIsMobile();
  const path = useLocationValue(({ pathname }) => deriveLocationRoutePath(pathname));
  const pages = getSalesPages();
  const offered = pages.filter((page) => hasPermissions(held, accessOf(page)));
  const match = matchRoute(pages, path);
  const isLost = !match;
  // Who may see none of them is told so on the first.
  const firstPath = (offered[0] ?? pages[0])?.path;

  useEffect(() => {
    const { pathname, search } = currentHistory().location;
    // A drawer over "/sales" stays open.
    if (isLost && firstPath && pathname.startsWith(SALES_MODULE.ROOT_URL))
      redirectTo(firstPath + pathname.slice(deriveLocationRoutePath(pathname).length) + search);
  }, [isLost, firstPath]);

  if (!match) return null;
  const title = SALES_MODULE.name();
  const entries = offered.map((page) => ({ path: page.path, name: page.name() }));
  return (
    <div className={frame}>
      {!isMobile && entries.length > 0 && (
        <SectionNavigation title={title} groups={[entries]} currentPath={match.route.path} shortcuts={[]} />
      )}
      {isMobile && entries.length > 1 && (
        <TabRail
          aria-label={title}
          variant="pill"
          renderPanel="none"
          css={TABS}
          selectedKey={match.route.path}
          onSelectionChange={(key) => navigateTo(String(key))}
        >
          {entries.map((entry) => (
            <TabRail.Tab key={entry.path} title={entry.name} />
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
