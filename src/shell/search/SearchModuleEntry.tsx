import { useEffect } from 'react';
import { GENERAL_PATHS } from '#src/core/paths/generalPaths.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { TypingAhead } from './TypingAhead.tsx';

export const SearchModuleEntry = loadableWithRetry(() => import('./SearchPage.tsx'), {
  fallback: <TypingAhead />,
});

function openSearch(event: KeyboardEvent) {
  // With an Arabic or Greek layout only the key's place says "K".
  const isK = /^[a-z]$/i.test(event.key) ? event.key.toLowerCase() === 'k' : event.code === 'KeyK';
  if (!isK || !(event.ctrlKey || event.metaKey) || event.altKey || event.shiftKey) return;
  // An editor may have taken it for its links.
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
