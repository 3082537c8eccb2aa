import type { ReactNode } from 'react';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';

export interface StepWaiting {
  /** The failure; without one, the content is still loading. */
  error?: unknown;
  retry: () => unknown;
  /** The shape of the expected content, if a few fields don't represent it. */
  outline?: ReactNode;
  /** Replaces the usual message. */
  failure?: ReactNode;
}

const fields = css({ display: 'grid', gap: '300' });

/** Shown while a step's content is loading or has failed. */
export const WizardWaiting = ({ error, retry, outline, failure }: StepWaiting) =>
  error ? (
    (failure ?? <LoadFailure isWhole error={error} onRetry={retry} />)
  ) : (
    <div className={fields} aria-busy>
      {outline ?? [48, 48, 120].map((height, row) => <Skeleton key={row} height={height} />)}
    </div>
  );
