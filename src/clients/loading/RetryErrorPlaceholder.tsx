import type { ReactNode } from 'react';
import { __ } from '#src/clients/texts.ts';
import { ErrorPlaceholder } from '#src/shared-ui/loading/ErrorPlaceholder.tsx';

interface RetryErrorPlaceholderProps {
  hasError: boolean;
  onRetry: () => unknown;
  children?: ReactNode;
}

/** Its children, or what stands for them when they could not be loaded. */
export const RetryErrorPlaceholder = ({ hasError, onRetry, children }: RetryErrorPlaceholderProps) =>
  hasError ? <ErrorPlaceholder noBackground btnText={__('Retry')} btnAction={onRetry} /> : children;
