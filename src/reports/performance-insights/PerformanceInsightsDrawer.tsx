/*
 * Shows the performance insights in a drawer to people who may see reports. The permissions from
 * the context choose one of three outcomes: a waiting drawer, a redirect to the start page, or the
 * open drawer with its controls above the dashboard. Neither of those two children gets props
 * here.
 */
import { use } from 'react';
import { NO_PERMISSIONS } from '#src/accounts/access/permissionMap.ts';
import { PermissionsContext } from '#src/accounts/access/PermissionsContext.tsx';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { __ } from '#src/reports/texts.ts';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { InsightsControls } from './InsightsControls.tsx';
import { InsightsDashboard } from './InsightsDashboard.tsx';

/** How the business does at the moment, over whatever page is open. */
export default function PerformanceInsightsDrawer() {
  const permissions = use(PermissionsContext);
  const { closeDrawer } = use(DrawerContext);
  // Has to come before the access check. NO_PERMISSIONS is compared by identity and stands for
  // waiting, so testing access_reports first could redirect someone whose permissions are yet to
  // come.
  if (permissions === NO_PERMISSIONS) return <DrawerWaiting />;
  if (!permissions.access_reports) return <Redirect to="/" />;
  return (
    <Drawer
      isOpen
      layout="stack"
      onClose={closeDrawer}
      aria-label={__('Performance insights')}
      qaType="performance-insights-drawer"
    >
      <Drawer.View.Primary>
        <Drawer.HeaderFlow
          content={<Drawer.Title.Content title={__('Performance insights')} />}
          suffix={<Drawer.HeaderFlow.Close />}
        />
        <Drawer.Body isPadded css={{ paddingBlockStart: '0', gap: '300' }}>
          <InsightsControls />
          <InsightsDashboard />
        </Drawer.Body>
      </Drawer.View.Primary>
    </Drawer>
  );
}
