/*
 * Saves the draft of the appointment drawer and tells the caller what came of it. The returned
 * function builds the input, sends it under an idempotency key and then reads the answer in a
 * fixed order: questions, taken dates, a changed appointment, a paid draft, any other failure,
 * success. It updates if the drawer has an appointment or if a save without an answer turns out to
 * have been stored, and creates otherwise. The keys already sent are kept, so that the server can
 * be asked about such a save.
 */
import { useRef, useState } from 'react';
import type { CombinedError } from 'urql';
import { scheduleConflictsStore } from '#src/appointments/availability/scheduleConflictsStore.ts';
import { useAppointmentPrices } from '#src/appointments/prices/AppointmentPrices.ts';
import {
  afterAppointmentChange,
  reloadAppointmentSummary,
} from '#src/appointments/shared/appointmentChanges.ts';
import { leadToPaidDraft, paidDraftIn } from '#src/appointments/shared/paidDraft.ts';
import { unassignedTexts } from '#src/appointments/shared/unassignedTexts.ts';
import {
  APPOINTMENT_UPDATE_ERROR_CODES,
  RECURRENCE_UPDATE_TYPE,
  type RescheduleAnswers,
  type ReturnedDeposit,
  type WhomToTell,
} from '#src/appointments/shared/rescheduleAnswers.ts';
import { __ } from '#src/appointments/texts.ts';
import type { TakenDate } from '#src/appointments/wire.ts';
import { getGraphqlErrorToastMessage } from '#src/core/graphql/getGraphqlErrorToastMessage.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { EarlierWriteArrivedError } from '#src/core/graphql/writeKeys.ts';
import { getApiErrorMetas } from '#src/core/json-api/formErrors.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { UNCONFIRMED } from '#src/shared-ui/wire.ts';
import { useAppointmentDrawer } from './AppointmentDrawerContext.ts';
import { readKnownConflicts, tellOfNewConflict } from './knownConflicts.ts';
import { findMadeBefore, type MadeBefore, toChangeOf } from './madeBefore.ts';
import { reportAppointmentCreationWarnings } from './reportAppointmentCreationWarnings.ts';
import { appointments_createAppointment, appointments_updateAppointment } from './saveAppointment.graphql.ts';
import { type AppointmentInput, toAppointmentInput } from './toAppointmentInput.ts';

/**
 * What the server wants to know before it saves. The answers come back as the argument of the next
 * call of the save function.
 */
export interface OpenQuestions {
  shouldAskToSendRescheduleNotification: boolean;
  shouldAskForRecurringAppointmentUpdateType: boolean;
  customerName: string | null | undefined;
  formerCustomerName: string | null | undefined;
  askedCustomerName: string | undefined;
  returnedDeposits: readonly ReturnedDeposit[] | undefined;
  moves: readonly string[] | undefined;
  hasChanged: boolean | undefined;
  canceledDates: readonly string[];
}

/**
 * A caller has to expect the empty object too: it is returned after a failure and after the person
 * was led to a paid draft.
 */
type Outcome = {
  appointmentId?: string;
  primaryBookingId?: string;
  questions?: OpenQuestions;
  /** The dates of the series on which something is in the way. Saving them takes a confirmation. */
  takenDates?: readonly TakenDate[];
  /** Somebody else has changed the appointment. The draft follows with the next drawing, and can be saved again. */
  isOutdated?: boolean;
  upfrontOrderId?: string | null;
};
type Save = RescheduleAnswers & { appointment: AppointmentInput; version?: number };

/**
 * An error may carry a list in codes or a single code. The list wins if there is one, and flatMap
 * makes one flat list of both forms.
 */
const codesOf = (error: CombinedError | undefined) =>
  error?.graphQLErrors.flatMap(({ extensions }) => extensions.codes ?? extensions.code) ?? [];

/**
 * Gives undefined unless one of the two codes is present, so an object means that there is
 * something to ask. Both questions can be open at once.
 */
function readQuestions(error: CombinedError | undefined): OpenQuestions | undefined {
  const codes = codesOf(error);
  const { RecurrenceUpdateTypeRequired, ShouldNotifyCustomerRequired } = APPOINTMENT_UPDATE_ERROR_CODES;
  const asksToNotify = codes.includes(ShouldNotifyCustomerRequired);
  const asksForReach = codes.includes(RecurrenceUpdateTypeRequired);
  if (!asksToNotify && !asksForReach) return undefined;
  // The names, deposits and moves shown with the questions are read from the first GraphQL error.
  const told = error?.graphQLErrors[0]?.extensions.told as WhomToTell | undefined;
  return {
    shouldAskToSendRescheduleNotification: asksToNotify,
    shouldAskForRecurringAppointmentUpdateType: asksForReach,
    customerName: told?.client,
    formerCustomerName: told?.former,
    askedCustomerName: told?.asked,
    returnedDeposits: told?.returned,
    moves: told?.moves,
    hasChanged: told?.hasChanged,
    canceledDates: told?.canceled ?? [],
  };
}

/**
 * Also called without an error, for exceptions that aren't an answer of the server.
 */
const failureText = (error?: CombinedError) =>
  getGraphqlErrorToastMessage({
    error,
    fallbackMessage: __('The appointment couldn’t be saved. Please try again.'),
    codeMessages: {
      FORBIDDEN: __('You don’t have permission to book this appointment.'),
      APPOINTMENT_CHANGED: __('Someone else has changed this appointment. Please open it again.'),
      APPOINTMENT_NOT_EDITABLE: __('This appointment can no longer be changed.'),
      BUNDLE_OUTDATED: __('This bundle has changed. Please remove it and add it again.'),
      CUSTOMER_DELETED: __('This client has been deleted. Choose another one.'),
      DEPOSIT_ACTIVE: __(
        'The deposit couldn’t be refunded to the client who paid it, so nothing was saved. Refund the deposit first.',
      ),
      DEPOSIT_IS_BEING_PAID: __(
        'A Tap to Pay payment for the deposit hasn’t finished. Cancel that payment first.',
      ),
      DISCOUNT_UNAVAILABLE: __(
        'One of the discounts is no longer available. Check the prices and save again.',
      ),
      EMPLOYEE_REQUIRED: __('Choose a team member for every service.'),
      ...unassignedTexts(),
      EMPLOYEE_NOT_AT_LOCATION: __('One of the team members doesn’t work at this location.'),
      SERVICE_NOT_OFFERED: __('One of the services isn’t offered at this location.'),
      WAITLIST_ENTRY_BOOKED: __('This waitlist entry has already been booked.'),
      SERIES_TOO_LONG: __('That would create too many appointments. Choose an earlier end date.'),
    },
  }).toastMessage;

/** Returns the function that saves. It shows the result, unless the server has questions first. */
export function useSaveAppointment() {
  const { appointmentDetails, locationId, appointmentId, version } = useAppointmentDrawer();
  const { getChanges } = useAppointmentPrices();
  // Made once per mounted component. Adding a key doesn't cause a new drawing.
  const [sentKeys] = useState(() => new Map<string, string>());
  // A ref, so that send reads the latest value even when it belongs to an earlier drawing.
  const madeBefore = useRef<MadeBefore>(undefined);
  // Only a new appointment has to be looked up after a lost answer. An existing one is updated by
  // its id in any case.
  const withKey = useIdempotencyKey(async (lost: Save) => {
    if (!appointmentId) {
      // This is the key that send noted. It is found only if the lost save gives the same JSON
      // again, with its properties in the same order.
      const key = sentKeys.get(JSON.stringify(lost))!;
      // Once the appointment has been found, passing the earlier result skips the search by key
      // and just reads the version and bookings anew.
      madeBefore.current = await findMadeBefore(key, lost.appointment, madeBefore.current);
    }
    // This save replaces the one whose answer was lost.
    return false;
  });

  function send(save: Save, idempotencyKey: string) {
    const {
      appointment,
      updateType: recurrenceUpdateType,
      sendRescheduleNotification: shouldNotifyCustomer,
      isConfirmed,
      seenMoves,
    } = save;
    // Noted before the request starts, because the key is needed exactly when no answer arrives.
    sentKeys.set(JSON.stringify(save), idempotencyKey);
    const made = madeBefore.current;
    // An appointment found after a lost answer comes first: its own id and version are used, and
    // its items get their booking ids. Next comes the appointment open in the drawer, with the
    // version the draft is based on. If there is neither, known is falsy and the appointment is
    // created.
    const known = made
      ? { appointmentId: made.id, version: made.version, appointment: toChangeOf(made, appointment) }
      : appointmentId && { appointmentId, version: save.version!, appointment };
    if (!known)
      return mainGraphqlClient.mutation(appointments_createAppointment, {
        input: { idempotencyKey, appointment, isConfirmed },
      });
    return mainGraphqlClient.mutation(appointments_updateAppointment, {
      input: {
        idempotencyKey,
        shouldNotifyCustomer,
        isConfirmed,
        seenMoves: seenMoves && [...seenMoves],
        ...known,
        // To the person, everything booked so far is one new series.
        recurrenceUpdateType: made ? RECURRENCE_UPDATE_TYPE.ALL : recurrenceUpdateType,
      },
    });
  }

  return async (answers: RescheduleAnswers = {}): Promise<Outcome> => {
    const input = toAppointmentInput(appointmentDetails, locationId);
    // The prices from toAppointmentInput are replaced with the changes made in the price section.
    // The whole object, answers included, is what the key is looked up by, so a save with new
    // answers is noted separately.
    const save = { ...answers, version, appointment: { ...input, prices: getChanges() } };
    // Read before the request, so that conflicts which turn up while it runs don't count as hints
    // the person had.
    const hints = Object.values(scheduleConflictsStore.getState().items).flatMap(
      (item) => item?.conflicts ?? [],
    );
    const known = readKnownConflicts();
    try {
      const { data, error } = await withKey(save, async (key) => send(save, key).toPromise());
      // Questions and taken dates arrive as errors, so they are read before the check for missing
      // data, which would show them as a failed save.
      const questions = readQuestions(error);
      if (questions) return { questions };
      const takenDates = getApiErrorMetas<TakenDate>(error, UNCONFIRMED);
      if (takenDates.length) return { takenDates };
      if (appointmentId && codesOf(error).includes('APPOINTMENT_CHANGED')) {
        const { appointment: stored } = await reloadAppointmentSummary(appointmentId);
        // If the draft was sent with version 4 and version 5 is stored, the caller learns that it
        // is outdated. If the stored version is still 4, the code goes on and shows the failure
        // text.
        if (stored && stored.version !== version) return { isOutdated: true };
      }
      const draftId = paidDraftIn(error);
      if (draftId) {
        leadToPaidDraft(draftId);
        return {};
      }
      if (!data) {
        reportAndToastError(error, failureText(error), { area: 'appointments' });
        return {};
      }
      const { appointment, warnings } = data.saved;
      // People who save in spite of a hint or a question know about the conflict, so it isn't reported.
      const isKnown = hints.length > 0 || answers.isConfirmed;
      // Reported only for a new appointment, and only if the person had neither a hint nor
      // confirmed the save.
      reportAppointmentCreationWarnings(warnings, !appointmentId && !isKnown);
      const caughtUp = afterAppointmentChange(appointment.id);
      // Waits, so that the drawer that opens next never shows the old version.
      if (appointmentId) await caughtUp;
      toastService.addSuccessToast(appointmentId ? __('Appointment updated') : __('Appointment created'));
      if (!answers.isConfirmed) tellOfNewConflict(warnings, appointmentDetails.bookingItems, known);
      // The order is handed on only if the protection is collected in store. In other cases the
      // caller gets null.
      const upfrontOrderId = save.appointment.protection?.isCollectedInStore
        ? appointment.purchaseOrderId
        : null;
      return {
        appointmentId: appointment.id,
        primaryBookingId: appointment.primaryBookingId,
        upfrontOrderId,
      };
    } catch (error) {
      // EarlierWriteArrivedError is left without a message here. The caller gets the empty outcome
      // either way and needs no catch of its own for a failed request.
      if (!(error instanceof EarlierWriteArrivedError))
        reportAndToastError(error, failureText(), { area: 'appointments' });
      return {};
    }
  };
}
