/*
 * Nests the application's general contexts around the pages. The order matters: a provider can
 * read only the contexts above it. The Redux store is outermost, because `BusinessPriceProvider`
 * and `LiveSession` select from it, and `AnalyticsProvider` sits within `LiveSession`. The design
 * system gets its settings, animation, texts and navigation here, the last through `by`, which
 * turns its link targets into paths for the router.
 */
import type { ReactNode } from 'react';
import { Provider as StoreProvider } from 'react-redux';
import { UserAccountProvider } from '#src/accounts/access/UserAccountContext.tsx';
import { VisibilityObserverProvider } from '#src/core/components/VisibilityObserverProvider.tsx';
import { isPhoneApp } from '#src/core/phone/bridge.ts';
import { MissingPartContext } from '#src/core/registry/viewPlaces.ts';
import { navigateBack, navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { NavigationStackProvider } from '#src/core/routing/NavigationStackContext.tsx';
import { store } from '#src/core/store/store.ts';
import { DSAnimationProvider } from '#src/design-system/conventions/DSAnimationProvider.tsx';
import { DSConfigProvider } from '#src/design-system/conventions/DSConfigProvider.tsx';
import { buildAnchorHref, type LinkTarget } from '#src/design-system/navigation/buildAnchorHref.ts';
import { DSNavigationProvider } from '#src/design-system/navigation/DSNavigationProvider.tsx';
import { DSTextsProvider } from '#src/design-system/texts/DSTextsProvider.tsx';
import { ToastProvider } from '#src/design-system/toasts/ToastProvider.tsx';
import { drawMissingPart } from '#src/shared-ui/loading/MissingPart.tsx';
import { ServiceToasts } from '#src/shared-ui/toasts/ServiceToasts.tsx';
import { Consent } from '#src/shell/consent/Consent.tsx';
import { AnalyticsProvider } from './AnalyticsProvider.tsx';
import { BusinessPriceProvider } from './BusinessPriceProvider.tsx';
import { LiveSession } from './LiveSession.tsx';
import { Questions } from './Questions.tsx';

/**
 * Builds the address from the target first, then calls `go` with it, so the router's functions
 * need to know only paths.
 */
const by = (go: (path: string) => void) => (target: LinkTarget) => go(buildAnchorHref(target));

/**
 * Kept outside the component, so that a render doesn't hand the design system new functions.
 */
const navigation = {
  envPhoneShell: 'android',
  navigateTo: by(navigateTo),
  redirectTo: by(redirectTo),
  navigateBack: by(navigateBack),
};

/** Opens the design system's links inside the application. */
const NativeRouterProvider = ({ children }: { children: ReactNode }) => (
  <DSNavigationProvider {...navigation}>{children}</DSNavigationProvider>
);

// The person's preference for reduced motion is respected automatically.
const animation = { disableAnimation: () => false, disableModalAnimation: () => false };

/** The contexts that every page needs. */
export function Providers({ children }: { children: ReactNode }) {
  // `Consent`, `ServiceToasts` and `Questions` stand beside `LiveSession`, not in it. They can use
  // the store, prices, account and toasts, but not the contexts of the live connection, analytics
  // or navigation stack. Something they need from those has to move further out. `drawMissingPart`
  // likewise reaches only what is inside `MissingPartContext`.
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
