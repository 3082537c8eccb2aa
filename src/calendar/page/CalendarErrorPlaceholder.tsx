import { __ } from '#src/calendar/texts.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { useCatchUp } from './useCatchUp.ts';

/** Shown in place of the calendar when it can't be loaded. */
export function CalendarErrorPlaceholder({ error, onRetry }: { error?: unknown; onRetry: () => unknown }) {
  useCatchUp(true, onRetry);
  return (
    <LoadFailure
      isWhole
      error={error}
      headers={{ failed: __('Unable to load data') }}
      action={{ text: __('Retry'), qaType: 'empty-state-button', onAction: onRetry }}
    />
  );
}
