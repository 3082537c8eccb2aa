import {
  type GroupAction,
  type PickedBooking,
  useGroupPickHandler,
} from '#src/appointments/shared/calendarPicks.ts';
import { useAsyncAction } from '#src/design-system/hooks/useAsyncAction.ts';

/** Takes one pick at a time. After a failure, which the request has told, another can be made. */
export function useGroupPick(action: GroupAction, onPick: (picked: PickedBooking) => unknown) {
  const { onAction } = useAsyncAction({ onAction: onPick });
  useGroupPickHandler(action, (picked) => onAction?.(picked));
}
