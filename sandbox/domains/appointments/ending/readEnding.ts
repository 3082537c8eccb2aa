/*
 * Turns the options sent with a cancellation or a no-show into the ending that the engine applies,
 * looking up the name of the cancellation reason on the way.
 */
import type { Ending } from '#sandbox/engines/protection/endAppointment.ts';
import type { Visit } from '#sandbox/http/Visit.ts';

export interface EndingInput {
  sendNotification: boolean;
  cancelFutureBookings?: boolean | null;
  cancelCompanions?: boolean | null;
  cancellationReasonId?: string | null;
}

export function readEnding({ tables, own }: Visit, status: Ending['status'], input: EndingInput): Ending {
  const { sendNotification, cancellationReasonId: reasonId } = input;
  // For a no-show, the reason and both wider cancel options are dropped, even when they were sent.
  if (status === 'NO_SHOW') return { status, sendNotification };
  const reason = reasonId ? own(tables.cancellationReasons, reasonId).name : null;
  const { cancelFutureBookings: withLaterRepeats, cancelCompanions: withCompanions } = input;
  return { status, sendNotification, reason, withLaterRepeats, withCompanions };
}
