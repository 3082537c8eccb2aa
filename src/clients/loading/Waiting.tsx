import { fieldColumn } from '#src/clients/shared/clientLayout.ts';
import { ClientLineSkeleton } from '#src/clients/shared/ClientLine.tsx';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { RetryErrorPlaceholder } from './RetryErrorPlaceholder.tsx';

interface WaitingProps {
  error?: unknown;
  retry: () => unknown;
  /** Shown instead of an error if the record doesn't exist. */
  goneText?: string;
}

/** A placeholder for a list of people that is loading or couldn't be loaded. */
export function Waiting({ error, retry, goneText }: WaitingProps) {
  if (goneText && refusalOf(error) === 'gone')
    return <EmptyState about="notFound" isWhole header={goneText} />;
  return (
    <RetryErrorPlaceholder hasError={Boolean(error)} onRetry={retry}>
      <div className={fieldColumn} aria-busy>
        {[1, 2, 3, 4].map((row) => (
          <ClientLineSkeleton key={row} />
        ))}
      </div>
    </RetryErrorPlaceholder>
  );
}
