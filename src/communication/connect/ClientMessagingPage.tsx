/*
 * Puts the client and team chats into one page frame. ClientMessagingPage reads the chat statuses
 * once and passes them to the Connect context and to the data providers of both chats. Content
 * sits inside those providers and works out from the path which of the two is open, then picks the
 * switcher, sidebar, background and phone navigation to match. What fills the main panel is left
 * to ConnectRouter.
 */
import { use, useEffect } from 'react';
import { useDefaultRoute } from '#src/accounts/access/PermissionsContext.tsx';
import { ContactDetailsModal } from '#src/communication/conversations/ContactDetailsModal.tsx';
import { ClientConnectProviders } from '#src/communication/data/ClientConnectProviders.tsx';
import { useChatStatuses } from '#src/communication/shared/chatStatuses.ts';
import { TeamChatProviders } from '#src/communication/team-chat-data/TeamChatProviders.tsx';
import { TeamChatActionsProvider } from '#src/communication/team-chat/TeamChatActionsProvider.tsx';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { MobileNavigationVisibilityContext } from '#src/shared-ui/navigation/MobileNavigationVisibility.tsx';
import { ConnectProvider, useConnectContext } from './ConnectContext.tsx';
import {
  CONNECT_FEATURES,
  getEnabledConnectFeatures,
  isConnectRootPath,
  statusOf,
} from './connectFeatures.ts';
import { ConnectFeatureSidebar, ConnectFeatureSwitcher } from './ConnectFeatureSwitcher.tsx';
import { CONNECT_GRADIENTS } from './connectGradients.ts';
import { ConnectHeader } from './ConnectHeader.tsx';
import { ConnectPageFrame } from './ConnectPageFrame.tsx';
import { ConnectRouter } from './ConnectRouter.tsx';
import { ConnectMobileSearch } from './ConnectSearch.tsx';
import { ConnectSearchProvider } from './ConnectSearchContext.tsx';
import { CONNECT_SEARCH_PROVIDERS } from './connectSearchProviders.ts';
import { ConnectEntrance } from './ConnectSurface.tsx';
import { useConnectClose } from './useConnectClose.ts';

/** A panel that needs a phone's whole height goes without the navigation at the bottom. It has its own way back. */
function useHiddenPhoneBar(isHidden = true) {
  // Missing when no navigation provider surrounds the page; the effect then does nothing.
  const setIsVisible = use(MobileNavigationVisibilityContext)?.setIsVisible;
  useEffect(() => {
    if (!isHidden || !setIsVisible) return undefined;
    setIsVisible(false);
    // Brings the bar back when the page is left or isHidden turns false. Without it the rest of
    // the app would stay without navigation.
    return () => setIsVisible(true);
  }, [isHidden, setIsVisible]);
}

const column = css({ flexGrow: 1, display: 'flex', flexDirection: 'column', minWidth: '0' });
const switcher = css({ flex: 'none', padding: '[8px 16px]' });
// Light glass on a dark ground, in every theme: what is chosen stands out.
const darkGround = css({ borderRadius: 'rounded', background: 'background.pageFaded' });

/**
 * Separate from the page component because useConnectContext throws unless a ConnectProvider is
 * above it.
 */
function Content() {
  const context = useConnectContext();
  const isPhone = !useIsAboveBreakpoint('tablet');
  // The selector returns a boolean, which is all that is needed from the path here.
  const isAtRoot = useLocationValue(({ pathname }) => isConnectRootPath(pathname));
  // Any path outside the team's root counts as 'customer', including one that belongs to neither.
  const feature = useLocationValue(({ pathname }) =>
    pathname.startsWith(CONNECT_FEATURES.team.rootPath) ? 'team' : 'customer',
  );
  const features = getEnabledConnectFeatures(context);
  // Asks whether there is somewhere else to go, not whether two are enabled. With just 'team'
  // enabled on a client path it is true, so the person can still get across; with just 'customer'
  // there it is false and no switch appears.
  const hasOther = features.some((other) => other !== feature);
  // A phone's first panel leads out of the page. Without access there is only a notice, so the navigation stays.
  useHiddenPhoneBar(!isPhone || statusOf(feature, context) === 'enabled');
  // On a phone the switcher shows at a root path only, so an open conversation keeps the full
  // height. The two nested themes give it a dark ground with light controls on top.
  return (
    <ConnectPageFrame
      header={<ConnectHeader />}
      sidebar={hasOther && <ConnectFeatureSidebar features={features} />}
      content={
        <div className={column}>
          {isPhone && isAtRoot && hasOther && (
            <div className={switcher}>
              <div data-theme="dark" className={darkGround}>
                <div data-theme="light">
                  <ConnectFeatureSwitcher features={features} />
                </div>
              </div>
            </div>
          )}
          <ConnectRouter />
          <ConnectMobileSearch providers={context.searchProviders} />
          <ConnectEntrance backgroundImageSrc={CONNECT_GRADIENTS[feature]} />
        </div>
      }
    />
  );
}

/** Everything that people write to each other, over the whole window. */
export default function ClientMessagingPage() {
  const { connectClose } = useConnectClose(useDefaultRoute().defaultRoute);
  const statuses = useChatStatuses();
  // The same statuses feed all three providers, so the switcher and the chat data agree on what is
  // enabled. ContactDetailsModal sits within the client providers but outside the team ones.
  return (
    <ConnectProvider {...statuses} close={connectClose} searchProviders={CONNECT_SEARCH_PROVIDERS}>
      <ConnectSearchProvider>
        <ClientConnectProviders customerChatStatus={statuses.customerChatStatus}>
          <TeamChatProviders teamChatStatus={statuses.teamChatStatus}>
            <TeamChatActionsProvider>
              <Content />
            </TeamChatActionsProvider>
          </TeamChatProviders>
          <ContactDetailsModal.Route />
        </ClientConnectProviders>
      </ConnectSearchProvider>
    </ConnectProvider>
  );
}
