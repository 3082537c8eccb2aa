import type { ReactNode } from 'react';
import { Provider as StoreProvider } from 'react-redux';
import { UserAccountProvider } from '#src/accounts/access/UserAccountContext.tsx';
import { isPhoneApp } from '#src/core/phone/bridge.ts';
import { NavigationStackProvider } from '#src/core/routing/NavigationStackContext.tsx';
import { MissingPartContext } from '#src/core/registry/viewPlaces.ts';
import { store } from '#src/core/store/store.ts';
import { VisibilityObserverProvider } from '#src/core/components/VisibilityObserverProvider.tsx';
import { DSAnimationProvider } from '#src/design-system/conventions/DSAnimationProvider.tsx';
import { DSConfigProvider } from '#src/design-system/conventions/DSConfigProvider.tsx';
import { DSTextsProvider } from '#src/design-system/texts/DSTextsProvider.tsx';
import { ToastProvider } from '#src/design-system/toasts/ToastProvider.tsx';
import { drawMissingPart } from '#src/shared-ui/loading/MissingPart.tsx';
import { ServiceToasts } from '#src/shared-ui/toasts/ServiceToasts.tsx';
import { Consent } from '#src/shell/consent/Consent.tsx';
import { AnalyticsProvider } from './AnalyticsProvider.tsx';
import { BusinessPriceProvider } from './BusinessPriceProvider.tsx';
import { LiveSession } from './LiveSession.tsx';
import { NativeRouterProvider } from './NativeRouterProvider.tsx';
import { Questions } from './Questions.tsx';

// The person's preference for reduced motion is respected automatically.
const animation = { disableAnimation: () => false, disableModalAnimation: () => false };

/** The contexts that every page needs. */
export function Providers({ children }: { children: ReactNode }) {
  return (
    <StoreProvider store={store as never}>
      <DSConfigProvider mobile={isPhoneApp()}>
        <DSAnimationProvider value={animation}>
          <DSTextsProvider>
            <NativeRouterProvider>
              <BusinessPriceProvider>
                <UserAccountProvider>
                  <ToastProvider>
                    <LiveSession>
                      <AnalyticsProvider>
                        <VisibilityObserverProvider>
                          <MissingPartContext value={drawMissingPart}>
                            <NavigationStackProvider>{children}</NavigationStackProvider>
                          </MissingPartContext>
                        </VisibilityObserverProvider>
                      </AnalyticsProvider>
                    </LiveSession>
                    <Consent />
                    <ServiceToasts />
                    <Questions />
                  </ToastProvider>
                </UserAccountProvider>
              </BusinessPriceProvider>
            </NativeRouterProvider>
          </DSTextsProvider>
        </DSAnimationProvider>
      </DSConfigProvider>
    </StoreProvider>
  );
}
