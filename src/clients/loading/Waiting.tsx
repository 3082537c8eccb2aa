import { fieldColumn } from '#src/clients/shared/clientLayout.ts';
import { ClientLineSkeleton } from '#src/clients/shared/ClientLine.tsx';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { RetryErrorPlaceholder } from './RetryErrorPlaceholder.tsx';

interface WaitingProps {
  error?: unknown;
  retry: () => unknown;
  /** Said in place of a failure when the thing doesn't exist. */
  goneText?: string;
}

/** Stands for rows of people that are on their way, or could not be had. */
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
