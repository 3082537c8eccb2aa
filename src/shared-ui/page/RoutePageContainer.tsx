import { type ReactNode, Suspense } from 'react';
import { PageSpinner } from './PageSpinner.tsx';
import { RetryBoundary } from './RetryBoundary.tsx';

interface RoutePageContainerProps {
  /** Shows a spinner while the page's code and data are loading. */
  withPlaceholder?: boolean;
  children: ReactNode;
}

/** Wraps a page that an area mounts itself, so that its failure or loading doesn't affect anything else. */
export const RoutePageContainer = ({ withPlaceholder = false, children }: RoutePageContainerProps) => (
  <RetryBoundary>
    <Suspense fallback={withPlaceholder && <PageSpinner />}>{children}</Suspense>
  </RetryBoundary>
);
