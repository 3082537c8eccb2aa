import '#src/design-system/tokens/global.css';
import '#src/accounts/module.ts';
import '#src/appointments/module.ts';
import '#src/calendar/module.ts';
import '#src/catalog/module.ts';
import '#src/checkout/module.ts';
import '#src/clients/module.ts';
import '#src/communication/module.ts';
import '#src/payment-processing/module.ts';
import '#src/settings/module.ts';
import '#src/shell/module.ts';
import { StrictMode } from 'react';
import { BlockedTimeDrawerProvider } from '#src/calendar/shared/BlockedTimeDrawerContext.tsx';
import { CalendarActionsContextProvider } from '#src/appointments/shared/CalendarActionsContext.tsx';
import { followThemeChanges } from '#src/core/browser/colorTheme.ts';
import { renderIntoSelector } from '#src/core/startup/renderIntoSelector.ts';
import { settings } from '#src/core/startup/settings.ts';
import { RetryBoundary } from '#src/shared-ui/page/RetryBoundary.tsx';
import { App } from '#src/shell/App.tsx';
import { CrashedPage } from '#src/shell/pages/CrashedPage.tsx';
import { Providers } from '#src/shell/start/Providers.tsx';
import { startServices } from '#src/shell/start/startServices.ts';
import { startShell } from '#src/shell/start/startShell.ts';

startServices();
followThemeChanges();
globalThis.__QUORVEL_MAIN_SCRIPT_EXECUTED = true;

export default async function bootstrap() {
  // The gallery costs nothing to whoever doesn't begin there.
  if (settings.DEBUG_MODE && location.pathname.startsWith('/dev/')) await import('#src/shell/demo/module.ts');
  await startShell();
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
}
