import type { ReactNode } from 'react';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';

export interface StepWaiting {
  /** What went wrong; without it the content is on its way. */
  error?: unknown;
  retry: () => unknown;
  /** The shape of what comes, where that of a few fields doesn't fit. */
  outline?: ReactNode;
  /** In place of the usual message. */
  failure?: ReactNode;
}

const fields = css({ display: 'grid', gap: '300' });

/** In the place of a step's content. */
export const WizardWaiting = ({ error, retry, outline, failure }: StepWaiting) =>
  error ? (
    (failure ?? <LoadFailure isWhole error={error} onRetry={retry} />)
  ) : (
    <div className={fields} aria-busy>
      {outline ?? [48, 48, 120].map((height, row) => <Skeleton key={row} height={height} />)}
    </div>
  );
