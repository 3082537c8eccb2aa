import type { ReactNode } from 'react';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';

interface RetryErrorPlaceholderProps {
  hasError: boolean;
  onRetry: () => unknown;
  children?: ReactNode;
}

/** Renders its children, or an error with a retry button if they couldn't be loaded. */
export const RetryErrorPlaceholder = ({ hasError, onRetry, children }: RetryErrorPlaceholderProps) =>
  hasError ? <LoadFailure isWhole onRetry={onRetry} /> : children;
