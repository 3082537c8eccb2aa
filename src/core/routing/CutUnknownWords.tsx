import { use, useEffect, useEffectEvent } from 'react';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { readLayers } from './drawerPath.ts';
import { currentHistory } from './history.ts';
import { CoveredPathContext } from './MatchedRoute.tsx';
import { withoutModals } from './modalPlaces.ts';

/**
 * Takes words out of the address that stand behind the page and open nothing. Only the page knows when all its modals
 * have their places, so it mounts this beside them. `except` names longer paths that are the page's own.
 */
export function CutUnknownWords({ except = [] }: { except?: readonly string[] }) {
  const covered = use(CoveredPathContext);
  const cut = useEffectEvent(() => {
    const history = currentHistory();
    const { pathname, search, hash, state } = history.location;
    const page = readLayers(withoutModals(pathname))[0].path.replace(/\/$/, '');
    if (!covered || !page.startsWith(`${covered}/`) || except.some((own) => page.startsWith(own))) return;
    // Their hosts may still be on their way.
    const first = page.slice(covered.length).split('/')[1]!;
    if (moduleRegistry.getFeatures().some(({ modalWords }) => modalWords?.includes(first))) return;
    history.replace({ pathname: covered + pathname.slice(page.length), search, hash }, state);
  });
  useEffect(() => cut(), []);
  return null;
}
