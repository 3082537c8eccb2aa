import '#src/design-system/tokens/global.css';
import '#src/accounts/module.ts';
import '#src/appointments/module.ts';
import '#src/calendar/module.ts';
import '#src/catalog/module.ts';
import '#src/checkout/module.ts';
import '#src/clients/module.ts';
import '#src/payment-processing/module.ts';
import '#src/settings/module.ts';
import '#src/shell/demo/module.ts';
import '#src/shell/module.ts';
import { lazy, StrictMode } from 'react';
import { BlockedTimeDrawerProvider } from '#src/calendar/shared/BlockedTimeDrawerContext.tsx';
import { CalendarActionsContextProvider } from '#src/calendar/shared/CalendarActionsContext.tsx';
import { followThemeChanges } from '#src/core/browser/colorTheme.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { renderIntoSelector } from '#src/core/startup/renderIntoSelector.ts';
import { settings } from '#src/core/startup/settings.ts';
import { RetryBoundary } from '#src/shared-ui/page/RetryBoundary.tsx';
import { App } from '#src/shell/App.tsx';
import { CrashedPage } from '#src/shell/pages/CrashedPage.tsx';
import { Providers } from '#src/shell/start/Providers.tsx';
import { startServices } from '#src/shell/start/startServices.ts';
import { startShell } from '#src/shell/start/startShell.ts';

if (settings.DEBUG_MODE) {
  moduleRegistry.registerFeature({
    ROOT_URL: '/dev/gallery/:component?',
    isPublic: true,
    RootView: lazy(() => import('#src/shell/gallery/GalleryPage.tsx')),
  });
}

startServices();
followThemeChanges();
globalThis.__QUORVEL_MAIN_SCRIPT_EXECUTED = true;

export default function bootstrap() {
  document.querySelector('#app')?.classList.add('selectTextDisabled');
  renderIntoSelector(
    '#react',
    <StrictMode>
      <Providers>
        <RetryBoundary renderFailure={() => <CrashedPage />}>
          <CalendarActionsContextProvider>
            <BlockedTimeDrawerProvider>
              <App />
            </BlockedTimeDrawerProvider>
          </CalendarActionsContextProvider>
        </RetryBoundary>
      </Providers>
    </StrictMode>,
  );
  startShell();
}
