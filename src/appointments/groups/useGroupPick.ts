import {
  type GroupAction,
  type PickedBooking,
  useGroupPickHandler,
} from '#src/appointments/shared/calendarPicks.ts';
import { useAsyncAction } from '#src/design-system/hooks/useAsyncAction.ts';

/** Handles one pick at a time. After a failure, for which the request has shown an error, the person can pick again. */
export function useGroupPick(action: GroupAction, onPick: (picked: PickedBooking) => unknown) {
  const { onAction } = useAsyncAction({ onAction: onPick });
  useGroupPickHandler(action, (picked) => onAction?.(picked));
}
