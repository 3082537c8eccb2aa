import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';

interface AccountWaitingProps {
  hasFailed: boolean;
  reload: () => void;
  /** Of what will stand here, in px. */
  height?: number;
}

/** In the place of a card's content: its shape while it loads, then the failure with a way to try again. */
export const AccountWaiting = ({ hasFailed, reload, height = 64 }: AccountWaitingProps) =>
  hasFailed ? <LoadFailure isWhole onRetry={reload} /> : <Skeleton height={height} />;
