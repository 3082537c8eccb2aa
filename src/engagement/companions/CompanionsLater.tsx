import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { useIsPageDone } from '#src/core/registry/openedNext.ts';

const Companions = loadableWithRetry(() => import('./Companions.tsx'));

/** Features that appear automatically aren't loaded with the page. */
export const CompanionsLater = () =>
  useIsPageDone() && (
    <AsideBoundary>
      <Companions />
    </AsideBoundary>
  );
