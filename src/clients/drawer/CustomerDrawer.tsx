/*
 * Opens the drawer of one client and decides what is visible in it. Control passes through three
 * layers: the default export checks permissions, OneClient loads the record and watches it for
 * changes, and Sections derives the open tab from the route and lays out panel and tab. The
 * client, the summary query and openTab are then shared through ClientDrawerContext, which the
 * panel, the tabs and their views read. The route is the source of truth for the open tab, so
 * switching tabs means navigating, not setting state.
 */
import { use, useRef, useState } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useClientChanges } from '#src/clients/data/customerContext.ts';
import { EditClientModal } from '#src/clients/form/clientFormModals.tsx';
import { useClientQuery } from '#src/clients/loading/useClientQuery.ts';
import { LoyaltyModals } from '#src/clients/loyalty/LoyaltyModals.tsx';
import { AttachmentDropProvider } from '#src/clients/notes/AttachmentDropContext.tsx';
import { clientName } from '#src/clients/shared/clientWords.ts';
import { readCustomerV2 } from '#src/clients/shared/customersApi.ts';
import { CustomerV2 } from '#src/clients/shared/CustomerV2.ts';
import { __ } from '#src/clients/texts.ts';
import { GONE, refusalOf } from '#src/core/rest/refusalOf.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { useDrawerNavigation } from '#src/core/routing/useDrawerNavigation.ts';
import { DRAWER_SEGMENT } from '#src/core/routing/drawerPath.ts';
import { returnTo } from '#src/core/routing/navigation.ts';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { DrawerFeedLayout } from '#src/shared-ui/drawer/DrawerFeedLayout.tsx';
import { DrawerLeftSection, DrawerMiddleSection } from '#src/shared-ui/drawer/drawerSections.tsx';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { withoutFeedFilters } from './activityFilters.tsx';
import { BlockClientModal } from './clientBlocking.tsx';
import { ClientDrawerContext, type OpenClient, type PanelData } from './ClientDrawerContext.ts';
import { ClientPanel } from './ClientPanel.tsx';
import { OpenTab, TabMenu } from './ClientTabs.tsx';
import { CustomerLeftDrawer, CustomerLeftDrawerWithPackages } from './customerLeftDrawer.graphql.ts';
import {
  findNamedTab,
  selectDrawerTabPath,
  withoutGroups,
} from '#src/shared-ui/drawer/selectDrawerTabPath.ts';
import { useClientTabs } from './useClientTabs.ts';

/** The key resets everything for another client, so that no data of the previous one remains. */
export default function CustomerDrawer({ customerId }: { customerId: string }) {
  // Either permission is enough to get in. Without both, OneClient isn't mounted, so nothing about
  // the client is requested.
  const { customers, canSeeCustomerDetails } = usePermissions();
  if (!customers && !canSeeCustomerDetails) return <DrawerWaiting error={{ status: 403 }} />;
  return <OneClient key={customerId} customerId={customerId} />;
}

function OneClient({ customerId }: { customerId: string }) {
  const { closeDrawer } = use(DrawerContext);
  const { data: client, error, retry } = useRecord(CustomerV2, customerId, readCustomerV2);
  const { canSeeCustomerDetails } = usePermissions();
  // The permission picks which of two queries runs, and both results are read as PanelData. The
  // drawer doesn't wait for this query: it opens as soon as the client record is there, and
  // readers of summary have to cope with missing data.
  const summary = useClientQuery<PanelData, { customerId: string }>(
    canSeeCustomerDetails ? CustomerLeftDrawerWithPackages : CustomerLeftDrawer,
    { customerId },
  );
  // Set when a reread after a change is refused as 'gone'. Any other failure of that reread sets
  // it to false, so a passing network error doesn't close the client through this flag.
  const [isGone, setGone] = useState(false);
  useClientChanges(
    () => void readCustomerV2(customerId).catch((failure) => setGone(refusalOf(failure) === 'gone')),
    customerId,
  );

  const failure = isGone ? GONE : error;
  // A failure wins over a record that is already loaded, so a client found to be gone is replaced
  // by the message instead of staying on screen with old data.
  if (!client || failure)
    return (
      <DrawerWaiting error={failure} onRetry={retry} headers={{ gone: __('This client no longer exists') }} />
    );
  return (
    <Drawer isOpen layout="menu" aria-label={clientName(client)} onClose={closeDrawer}>
      <Sections client={client} summary={summary} />
    </Drawer>
  );
}

/**
 * openTab is left out because Sections makes it itself, from the route and the screen width.
 */
type SectionsProps = Omit<OpenClient, 'openTab'>;

function Sections({ client, summary }: SectionsProps) {
  const { drawerPrefixPath, drawerSuffixPath, registerDrawerBackText } = use(DrawerContext);
  const { navigateToInDrawer, redirectToInDrawer } = useDrawerNavigation();
  const { state, search } = useRouterLocation();
  // State keeps the value from the first render, since later navigation can replace the location
  // state. openTab passes it on again with each tab change.
  const [openedFrom] = useState((state as { openedFrom?: string } | null)?.openedFrom);
  const isMobile = useIsMobile();
  const area = useRef<HTMLDivElement>(null);
  registerDrawerBackText(clientName(client));

  // Encoding keeps an id in one path segment: "a/b" becomes "a%2Fb" and can't be taken for a tab
  // path.
  const clientPath = `/clients/${encodeURIComponent(client.id)}`;
  // Counts as true until the summary has loaded, and also if it fails. Once there is data, a
  // missing setting is read as 'INACTIVE' and gives false.
  const hasLoyalty =
    !summary.data || (summary.data.loyaltyWorkspaceSetting?.status ?? 'INACTIVE') !== 'INACTIVE';
  const tabs = useClientTabs(clientPath, hasLoyalty);
  const currentPath = selectDrawerTabPath(tabs, drawerSuffixPath);
  // The assertion holds as long as selectDrawerTabPath returns the path of an ungrouped tab in
  // this list, even when the route names none. isTabNamed keeps those two situations apart, which
  // matters on a phone.
  const tab = withoutGroups(tabs).find(({ path }) => path === currentPath)!;
  const isTabNamed = Boolean(findNamedTab(tabs, drawerSuffixPath));
  const [lastSeen, setLastSeen] = useState<string>();
  // Setting state during render is allowed here because the comparison stops it after one extra
  // pass; without it the component would render endlessly. Only a named tab is recorded, so the
  // value survives the return to the panel, where TabMenu uses it to place the focus.
  if (isTabNamed && lastSeen !== tab.path) setLastSeen(tab.path);

  // On a phone each tab is a screen of its own, with a way back.
  const openTab = (subpath: string) =>
    (isMobile ? navigateToInDrawer : redirectToInDrawer)(clientPath + subpath, { openedFrom });
  // Leads to the client's path without a tab, which makes isTabNamed false and so brings the panel
  // back on a phone. The rest of the search string is kept when the feed filters are removed.
  const showPanel = () =>
    returnTo(drawerPrefixPath + DRAWER_SEGMENT + clientPath + withoutFeedFilters(search));

  // Wide screens show panel and tab side by side. A phone shows one of them: the tab if the route
  // names one, otherwise the panel with the menu in it. The modals stand outside the layout but
  // inside the context, so they stay mounted whichever section is visible.
  return (
    <ClientDrawerContext value={{ client, summary, openTab }}>
      <AttachmentDropProvider area={area}>
        <DrawerFeedLayout ref={area}>
          {!(isMobile && isTabNamed) && (
            <DrawerLeftSection maxWidth="320" background="page-faded" qaType="client-panel">
              <ClientPanel openedFrom={openedFrom}>
                {isMobile && <TabMenu tabs={tabs} lastSeen={lastSeen} />}
              </ClientPanel>
            </DrawerLeftSection>
          )}
          {(!isMobile || isTabNamed) && (
            <DrawerMiddleSection maxWidth="none" qaType="client-tab">
              <OpenTab tabs={tabs} tab={tab} onBack={isMobile ? showPanel : undefined} />
            </DrawerMiddleSection>
          )}
        </DrawerFeedLayout>
      </AttachmentDropProvider>
      <EditClientModal.Route />
      <BlockClientModal.Route client={client} />
      <LoyaltyModals />
    </ClientDrawerContext>
  );
}
