import { useEffect } from 'react';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { GENERAL_PATHS } from '#src/core/paths/generalPaths.ts';
import { importWithRetry } from '#src/core/registry/importWithRetry.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { TypingAhead } from './TypingAhead.tsx';

/** If they fail to load, the search still finds all other pages. */
const orReport = (loadSearchPages: () => Promise<unknown>) =>
  importWithRetry(loadSearchPages).catch((error: unknown) => reportError(error, {}, { area: 'search' }));

async function loadSearch() {
  const pages = moduleRegistry
    .getFeatures()
    .map(({ loadSearchPages }) => loadSearchPages && orReport(loadSearchPages));
  const [search] = await Promise.all([import('./SearchPage.tsx'), ...pages]);
  return search;
}
export const SearchModuleEntry = loadableWithRetry(loadSearch, { fallback: <TypingAhead /> });

function openSearch(event: KeyboardEvent) {
  // With an Arabic or Greek layout, only the position of the key identifies "K".
  const isK = /^[a-z]$/i.test(event.key) ? event.key.toLowerCase() === 'k' : event.code === 'KeyK';
  if (!isK || !(event.ctrlKey || event.metaKey) || event.altKey || event.shiftKey) return;
  // An editor may use the shortcut for links.
  if (event.defaultPrevented) return;
  event.preventDefault();
  navigateTo(GENERAL_PATHS.SEARCH);
}

/** Ctrl+K, or Cmd+K. */
export function useSearchShortcut() {
  useEffect(() => {
    window.addEventListener('keydown', openSearch);
    return () => window.removeEventListener('keydown', openSearch);
  }, []);
}
