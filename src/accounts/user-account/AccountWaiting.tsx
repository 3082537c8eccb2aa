import { __ } from '#src/accounts/texts.ts';
import { WarningCircleIcon } from '#src/design-icons/WarningCircleIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';

interface AccountWaitingProps {
  hasFailed: boolean;
  reload: () => void;
  /** Of what will stand here, in px. */
  height?: number;
}

/** In the place of a card's content: its shape while it loads, then the failure with a way to try again. */
export const AccountWaiting = ({ hasFailed, reload, height = 64 }: AccountWaitingProps) =>
  hasFailed ? (
    <EmptyState
      role="alert"
      variant="small"
      icon={WarningCircleIcon}
      description={__("This couldn't be loaded.")}
      primaryAction={
        <Button variant="secondary" onAction={reload}>
          {__('Retry')}
        </Button>
      }
    />
  ) : (
    <Skeleton height={height} />
  );
