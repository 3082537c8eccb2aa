import { use, useEffect, useEffectEvent } from 'react';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { readLayers } from './drawerPath.ts';
import { currentHistory } from './history.ts';
import { CoveredPathContext } from './MatchedRoute.tsx';
import { withoutModals } from './modalPlaces.ts';

/**
 * Removes words from the end of the address that open nothing on this page. Only the page knows when all its modals are
 * mounted, so it mounts this beside them. `except` lists longer paths that belong to the page itself.
 */
export function CutUnknownWords({ except = [] }: { except?: readonly string[] }) {
  const covered = use(CoveredPathContext);
  const cut = useEffectEvent(() => {
    const history = currentHistory();
    const { pathname, search, hash, state } = history.location;
    const page = readLayers(withoutModals(pathname))[0].path.replace(/\/$/, '');
    if (!covered || !page.startsWith(`${covered}/`) || except.some((own) => page.startsWith(own))) return;
    // The components that contain them may still be loading.
    const first = page.slice(covered.length).split('/')[1]!;
    if (moduleRegistry.getFeatures().some(({ modalWords }) => modalWords?.includes(first))) return;
    history.replace({ pathname: covered + pathname.slice(page.length), search, hash }, state);
  });
  useEffect(() => cut(), []);
  return null;
}
