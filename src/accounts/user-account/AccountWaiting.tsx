import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';

interface AccountWaitingProps {
  hasFailed: boolean;
  reload: () => void;
  /** The height of the expected content, in px. */
  height?: number;
}

/** Replaces a card's content: a placeholder while it loads, then the failure with a button to try again. */
export const AccountWaiting = ({ hasFailed, reload, height = 64 }: AccountWaitingProps) =>
  hasFailed ? <LoadFailure isWhole onRetry={reload} /> : <Skeleton height={height} />;
