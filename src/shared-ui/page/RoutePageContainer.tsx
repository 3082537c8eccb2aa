import { type ReactNode, Suspense } from 'react';
import { PageSpinner } from './PageSpinner.tsx';
import { RetryBoundary } from './RetryBoundary.tsx';

interface RoutePageContainerProps {
  /** Shows a spinner while the page's code and data are on their way. */
  withPlaceholder?: boolean;
  children: ReactNode;
}

/** Stands round a page that an area mounts itself: its failure and its waiting concern nothing else. */
export const RoutePageContainer = ({ withPlaceholder = false, children }: RoutePageContainerProps) => (
  <RetryBoundary>
    <Suspense fallback={withPlaceholder && <PageSpinner />}>{children}</Suspense>
  </RetryBoundary>
);
