import type { ReactNode } from 'react';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';

interface RetryErrorPlaceholderProps {
  hasError: boolean;
  onRetry: () => unknown;
  children?: ReactNode;
}

/** Its children, or what stands for them when they could not be loaded. */
export const RetryErrorPlaceholder = ({ hasError, onRetry, children }: RetryErrorPlaceholderProps) =>
  hasError ? <LoadFailure isWhole onRetry={onRetry} /> : children;
