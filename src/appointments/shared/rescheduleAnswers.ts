import type { DropConflict } from '#src/appointments/wire.ts';
import type { ValueOf } from '#src/core/wire.ts';

/** Which appointments of a series a change applies to. */
export const RECURRENCE_UPDATE_TYPE = { ON_DATE: 'on_date', FUTURE: 'future', ALL: 'all' } as const;
export type RecurrenceUpdateType = ValueOf<typeof RECURRENCE_UPDATE_TYPE>;

/** The codes with which the server refuses a saved appointment until somebody has answered. */
export const APPOINTMENT_UPDATE_ERROR_CODES = {
  RecurrenceUpdateTypeRequired: 'RECURRENCE_UPDATE_TYPE_REQUIRED',
  ShouldNotifyCustomerRequired: 'SHOULD_NOTIFY_CUSTOMER_REQUIRED',
} as const;

export interface ReturnedDeposit {
  client: string;
  amount: string;
  method: string;
  /** Somebody at the desk has to do it. */
  isHandedBack: boolean;
}

/** The names of those whom a message about the change reaches. */
export interface WhomToTell {
  client: string | null;
  /** The client for whom the appointment was booked by mistake. */
  former: string | null;
  /** The new client, if they are asked to confirm the appointment whatever the team answers. */
  asked?: string;
  /** The deposits that go back to the former client. */
  returned?: readonly ReturnedDeposit[];
  /** The same money, for the request that follows. */
  moves?: readonly string[];
  /** Something else would go back than the last question has named. */
  hasChanged?: boolean;
  /** The days of the later visits that the save cancels. */
  canceled: string[];
}

/** Only the questions that were asked have an answer. */
export interface RescheduleAnswers {
  sendRescheduleNotification?: boolean;
  updateType?: RecurrenceUpdateType;
  notes?: string;
  /** The new price that the question has named. */
  seenPrice?: string;
  /** What is in the way, as the question has named it. */
  seenConflicts?: readonly DropConflict[];
  /** The money that the question has named. */
  seenMoves?: readonly string[];
  /** The person has seen on which dates of the series something is in the way. */
  isConfirmed?: boolean;
}
