import { type ReactNode, Suspense } from 'react';
import { deriveLocationRoutePath } from '#src/core/routing/drawerPath.ts';
import { usePathWithoutModals } from '#src/core/routing/modalPlaces.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { PageSpinner } from './PageSpinner.tsx';
import { RetryBoundary } from './RetryBoundary.tsx';

interface RoutePageContainerProps {
  /** Shows a spinner while the page's code and data are loading. */
  withPlaceholder?: boolean;
  children: ReactNode;
}

/** Wraps a page that an area mounts itself, so that its failure or loading doesn't affect anything else. */
export function RoutePageContainer({ withPlaceholder = false, children }: RoutePageContainerProps) {
  const path = usePathWithoutModals(deriveLocationRoutePath);
  const query = useLocationValue(({ search }) => search);
  return (
    <RetryBoundary address={path + query}>
      <Suspense fallback={withPlaceholder && <PageSpinner />}>{children}</Suspense>
    </RetryBoundary>
  );
}
