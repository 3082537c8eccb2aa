/*
 * Starts the app in the browser. Loading the module registers the public pages, connects the
 * services and follows the theme; the exported function then starts the session, renders into the
 * page and clears away the start screen. The services must be connected first, because the session
 * and the pages make requests through them. Work that can wait is loaded after the first screen.
 */
import '#src/design-system/tokens/global.css';
import '#src/accounts/publicPages.ts';
import '#src/clients/publicPages.ts';
import '#src/shell/publicPages.ts';
import { StrictMode } from 'react';
import { followThemeChanges } from '#src/core/browser/colorTheme.ts';
import { whenIdle } from '#src/core/browser/timers.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { loadAreas, setAreas } from '#src/core/registry/areas.ts';
import { importWithRetry } from '#src/core/registry/importWithRetry.ts';
import { renderIntoSelector } from '#src/core/startup/renderIntoSelector.ts';
import { settings } from '#src/core/startup/settings.ts';
import { RetryBoundary } from '#src/shared-ui/page/RetryBoundary.tsx';
import { App } from '#src/shell/App.tsx';
import { CrashedPage } from '#src/shell/pages/CrashedPage.tsx';
import { Providers } from '#src/shell/start/Providers.tsx';
import { startServices } from '#src/shell/start/startServices.ts';
import { startShell, whenFirstPageIsRead } from '#src/shell/start/startShell.ts';

// Passes a function, so the main bundle isn't fetched until somebody asks for the areas.
setAreas(() => import('./main.tsx'));
startServices();
followThemeChanges();
// Reached only if the imports and the setup above didn't throw.
globalThis.__QUORVEL_MAIN_SCRIPT_EXECUTED = true;

export default async function bootstrap() {
  // The gallery costs nothing to whoever doesn't begin there.
  if (settings.DEBUG_MODE && location.pathname.startsWith('/dev/')) {
    // Has to finish before startShell, which looks up the page for the current address.
    await Promise.all([loadAreas(), import('#src/shell/demo/module.ts')]);
  }
  await startShell();
  document.querySelector('#app')?.classList.add('selectTextDisabled');
  const view = document.querySelector('#react');
  // Must come after startShell, during which reading the first page may begin. The result is
  // undefined if nothing is being read, and then the view is visible from the start and the await
  // below hardly delays anything.
  const answers = whenFirstPageIsRead();
  // The frame is drawn while they travel, and seen together with them. Nothing can take the focus before.
  view?.toggleAttribute('data-unseen', Boolean(answers));
  renderIntoSelector(
    '#react',
    <StrictMode>
      <Providers>
        <RetryBoundary renderFailure={() => <CrashedPage />}>
          <App />
        </RetryBoundary>
      </Providers>
    </StrictMode>,
  );
  await answers;
  view?.removeAttribute('data-unseen');
  document.querySelector('#start')?.remove();
  finishStart().catch(reportError);
}

/**
 * Not awaited by bootstrap, so a failure here is reported without affecting the screen already
 * shown.
 */
async function finishStart() {
  await whenIdle();
  const { afterStart } = await importWithRetry(() => import('#src/shell/start/afterStart.ts'));
  afterStart();
}
