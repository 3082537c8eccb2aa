import { WarningCircleIcon } from '#src/design-icons/WarningCircleIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { onlyInReach } from '#src/design-system/foundations/onlyInReach.ts';
import { __ } from '#src/calendar/texts.ts';
import { useCatchUp } from './useCatchUp.ts';

/** Stands where the calendar would. */
export function CalendarErrorPlaceholder({ onRetry }: { onRetry: () => unknown }) {
  useCatchUp(true, onRetry);
  return (
    <EmptyState
      css={{ flex: '1', ...onlyInReach }}
      qaType="error-placeholder"
      icon={WarningCircleIcon}
      header={__('Unable to load data')}
      description={__(
        "Your request couldn't be processed at this point. Please try again later or contact our support.",
      )}
      primaryAction={
        <Button size="l" qaType="empty-state-button" onAction={onRetry}>
          {__('Retry')}
        </Button>
      }
    />
  );
}
