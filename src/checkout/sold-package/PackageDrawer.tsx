/*
 * Shows a sold package in a drawer with three tabs. The query answers from the cache first and
 * refreshes from the network, and the last package read is kept in state so that a failed refresh
 * doesn't empty the drawer. The selected tab is not kept in state: it comes from the tabId prop,
 * and choosing another tab redirects to that tab's URL.
 */
import { use, useState } from 'react';
import { packageDrawerUrl } from '#src/catalog/paths.ts';
import { PackageStateBadge } from '#src/catalog/shared/PackageStateBadge.tsx';
import { __ } from '#src/checkout/texts.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { ActivityIcon } from '#src/design-icons/ActivityIcon.tsx';
import { CalendarCheckIcon } from '#src/design-icons/CalendarCheckIcon.tsx';
import { ListBulletIcon } from '#src/design-icons/ListBulletIcon.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { PackageActivity, PackageBenefits, PackageSummary } from './packageTabs.tsx';
import { soldPackage } from './soldPackage.graphql.ts';

/**
 * Each value is also the tab's id in the URL, so changing one breaks existing links. Labels are
 * functions so that they are translated when drawn, not when the module loads.
 */
export const PACKAGE_DRAWER_TABS = {
  SUMMARY: { value: 'summary', label: () => __('Summary'), icon: ListBulletIcon, View: PackageSummary },
  REWARDS: { value: 'rewards', label: () => __('Benefits'), icon: CalendarCheckIcon, View: PackageBenefits },
  ACTIVITY: { value: 'activity', label: () => __('Activity'), icon: ActivityIcon, View: PackageActivity },
};
const TABS = Object.values(PACKAGE_DRAWER_TABS);

const tabTitle = css({ display: 'inline-flex', alignItems: 'center', gap: '75' });

export function PackageDrawer({ packageId, tabId }: { packageId: string; tabId?: string }) {
  const { closeDrawer } = use(DrawerContext);
  const [{ data, error, fetching }, read] = useGatewayQuery({
    query: soldPackage,
    variables: { id: packageId },
    requestPolicy: 'cache-and-network',
  });
  // Skips the cache, because a retry after a failure needs a fresh answer from the server.
  const readAgain = () => read({ requestPolicy: 'network-only' });

  // An error is held back while a request is running, so a retry hides the old failure until the
  // new answer is in.
  const failure = fetching ? undefined : error;
  // The package stays on the screen if a refresh fails, unless the server refuses access.
  const [lastRead, setLastRead] = useState(data?.soldPackage);
  // Sets state during render, which makes React render again at once with the new value. The
  // comparison is what stops this from looping, and the check on data keeps the last package when
  // an answer brings none.
  if (data && data.soldPackage !== lastRead) setLastRead(data.soldPackage);
  // The id check matters when the drawer moves to another package: after a switch from 7 to 8,
  // package 7 is still in state but must not appear under the id of 8. A refusal hides the package
  // even if it was read before.
  const sold = lastRead?.id === packageId && !refusalOf(failure) ? lastRead : undefined;
  // A missing or unknown tab id falls back to the summary.
  const tab = TABS.find(({ value }) => value === tabId) ?? PACKAGE_DRAWER_TABS.SUMMARY;
  // Handles loading and refusals. After this line there is either a package to show, perhaps with
  // a failed refresh, or a failure that a retry may solve.
  if (!sold && (!failure || refusalOf(failure))) return <DrawerWaiting error={failure} />;

  return (
    <Drawer isOpen onClose={closeDrawer}>
      <Drawer.View.Primary>
        <Drawer.HeaderFlow
          content={<Drawer.Title.Content title={sold?.name ?? __('Package')} />}
          suffix={
            <>
              {sold && <PackageStateBadge state={sold.state} />}
              <Drawer.HeaderFlow.Close />
            </>
          }
        />
        <Drawer.Body isPadded>
          {sold ? (
            <>
              <TabRail
                aria-label={__('Package')}
                renderPanel="none"
                css={{ marginBlockStart: '[-16px]' }}
                selectedKey={tab.value}
                onSelectionChange={(key) =>
                  key !== tab.value && redirectTo(packageDrawerUrl(packageId, String(key)))
                }
              >
                {TABS.map(({ value, label, icon: ItsIcon }) => (
                  <TabRail.Tab
                    key={value}
                    textValue={label()}
                    title={
                      <span className={tabTitle}>
                        <ItsIcon size="s" />
                        {label()}
                      </span>
                    }
                  />
                ))}
              </TabRail>
              {failure && <ReloadFailure onRetry={readAgain} />}
              <tab.View sold={sold} />
            </>
          ) : (
            <PackageDrawerError onRetry={readAgain} />
          )}
        </Drawer.Body>
      </Drawer.View.Primary>
    </Drawer>
  );
}

/**
 * Fills the drawer's body when the first read fails, with a retry in place of the tabs.
 */
export const PackageDrawerError = ({ onRetry }: { onRetry: () => unknown }) => (
  <LoadFailure isWhole onRetry={onRetry} />
);
