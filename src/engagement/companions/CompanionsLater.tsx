import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { useIsPageDone } from '#src/core/registry/openedNext.ts';

const Companions = loadableWithRetry(() => import('./Companions.tsx'));

/** Nothing that comes by itself is fetched with the page. */
export const CompanionsLater = () =>
  useIsPageDone() && (
    <AsideBoundary>
      <Companions />
    </AsideBoundary>
  );
