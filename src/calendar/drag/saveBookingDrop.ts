import { buildBookingTimeSegmentsData } from '#src/appointments/shared/buildBookingTimeSegmentsData.ts';
import { confirmTakenDates } from '#src/appointments/shared/confirmTakenDates.tsx';
import type { RescheduleAnswers } from '#src/appointments/shared/rescheduleAnswers.ts';
import { unassignedTexts } from '#src/appointments/shared/unassignedTexts.ts';
import { type TakenDate, UNSEEN_EFFECTS } from '#src/appointments/wire.ts';
import { getApiErrorMetas } from '#src/core/json-api/formErrors.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';
import { isOffline } from '#src/core/rest/offline.ts';
import type { BookingRecord } from '#src/calendar/data/bookingsQuery.ts';
import { patchBooking } from '#src/calendar/data/calendarApi.ts';
import { calendarBookingsStore } from '#src/calendar/data/calendarBookingsStore.ts';
import { getLengthWith } from '#src/calendar/data/catalogDurationsStore.ts';
import { refreshBookings } from '#src/calendar/data/loadCalendar.ts';
import { getDropChanges, type Drop } from '#src/calendar/rules/dragRules.ts';
import {
  parseRescheduleErrors,
  RESCHEDULE_ERROR_KIND,
  type RescheduleErrors,
} from '#src/calendar/rules/rescheduleErrors.ts';
import { buildDraggingEvent } from '#src/calendar/state/dragStateActions.ts';
import { __ } from '#src/calendar/texts.ts';
import { BOOKABLE_ASSET_TYPE } from '#src/calendar/wire.ts';
import { UNCONFIRMED } from '#src/shared-ui/wire.ts';
import { getDroppedRecord, placeDrop } from './placeDrop.ts';
import { vibrateLong } from './vibration.ts';

interface Surroundings {
  /** The calendar's location: a booking dragged from another location moves there. */
  locationId: string;
  /** Gets the booking's appointment, which is a new one if the booking has left the others of its visit. */
  onSaved: (appointmentId: string) => void;
}

/**
 * Everything below data is optional, so the appointment's id can be missing; saveBookingDrop then
 * uses the one in the record.
 */
interface DropAnswer {
  data: { relationships?: { appointment?: { data?: { id: string } } } };
}

// If this fails, the live connection brings the changes later.
const reloadBookingsQuietly = () => void refreshBookings().catch(() => {});

/** The bookings beside which this one is dropped. Whoever sees them needs no question about them. */
function getIdsInView({ to: { timeline, start, end } }: Drop, locationId: string): string[] {
  // The timeline serves as the store's column key here. A day that isn't in the store counts as
  // having no bookings in view.
  const events =
    calendarBookingsStore.get({ locationId, date: timeline.date, bookableAsset: timeline }) ?? [];
  // Touching isn't overlapping: for a drop at 10:00 to 11:00, a booking at 10:30 to 11:30 counts,
  // but one that ends at 10:00 or starts at 11:00 doesn't.
  return events
    .filter(
      ({ type, startSeconds, endSeconds }) => type === 'booking' && startSeconds < end && start < endSeconds,
    )
    .map(({ id }) => id);
}

/** Sends only what the drop has changed, so that a colleague's changes aren't undone. */
function toDocument(record: BookingRecord, drop: Drop, answers: RescheduleAnswers, locationId: string) {
  const changes = getDropChanges(drop);
  const { from, to } = drop;
  // Otherwise it takes as long as the new colleague usually needs, which the server knows, too.
  const isLengthSet = changes.length || to.end - to.start !== getLengthWith(from, to.timeline, locationId);
  const { id, start, bookingTimeSegments, details } = getDroppedRecord(record, drop);
  const isNewPerson = details.employeeId !== record.details.employeeId;
  // Anywhere else, the server looks for a room that is free.
  const isInRoom = to.timeline.type === BOOKABLE_ASSET_TYPE.RESOURCE;
  // Spreading false adds no key, so unchanged parts are absent from the document, while the
  // location is always included. The split cuts the zone name off the start:
  // 09:00:00+01:00[Europe/Berlin] becomes 09:00:00+01:00.
  return {
    data: {
      type: 'bookings',
      id,
      attributes: {
        ...((changes.day || changes.time) && { start: start.split('[')[0] }),
        ...answers,
        bookingIdsInView: getIdsInView(drop, locationId),
      },
      relationships: {
        location: { data: { type: 'locations', id: locationId } },
        ...(isNewPerson && { employee: { data: { type: 'employees', id: details.employeeId } } }),
        ...(isInRoom && {
          rooms: { data: details.resourceIds.map((room) => ({ type: 'rooms', id: room })) },
        }),
        ...(isLengthSet && {
          // The server adds the add-ons' time itself.
          bookingTimeSegments: buildBookingTimeSegmentsData(
            { bookingTimeSegments, useTotalDurationAsBaseDuration: false },
            { loggingInfo: { id } },
          ),
        }),
      },
    },
  };
}

/** Whether the server has the booking where it was dropped. */
async function hasArrived({ to }: Drop, locationId: string): Promise<boolean> {
  const { timeline } = to;
  const days = { locationId, dates: [timeline.date], columns: [{ type: timeline.type, id: timeline.id }] };
  // A failed read is ignored, and the comparison uses what the store already holds. It must run
  // before placeDrop, which would put the booking at the new place and make the check succeed by
  // itself.
  await calendarBookingsStore.fetch(days, { silent: true, force: true }).catch(() => {});
  const events = calendarBookingsStore.get({ locationId, date: timeline.date, bookableAsset: timeline });
  const event = events?.find(({ key }) => key === to.event.key);
  if (event?.type !== 'booking') return false;
  // Brings the stored event into the same form as the dropped one, so that start and end can be
  // compared directly.
  const found = buildDraggingEvent({ event, timeline, isInitial: true });
  return found.start === to.start && found.end === to.end;
}

/**
 * Specific causes come first, each with its own toast. Only an error that matches none of them
 * reaches reportAndToastError.
 */
function tellFailure(error: unknown, { rawErrors }: RescheduleErrors) {
  vibrateLong();
  if (error instanceof ApiRequestError && error.status === 403) return toastService.addPermissionToast();
  if (rawErrors.some(({ code }) => code === 'not-reschedulable'))
    return toastService.addErrorToast(__('This appointment can no longer be rescheduled.'));
  // An error without a response, such as a lost connection, falls back to an empty object here
  // instead of throwing.
  const { code = '' } = (error as { response?: { body?: { code?: string } } }).response?.body ?? {};
  const unassigned = unassignedTexts()[code];
  if (unassigned) return toastService.addErrorToast(unassigned);
  reportAndToastError(error, __('The appointment couldn’t be rescheduled. Please try again.'), {
    area: 'calendar',
  });
}

/**
 * Resolves with errors only if the caller has to deal with them. Undefined doesn't mean success:
 * it also follows a declined confirmation or a failure that the user has already been told about.
 * Only onSaved marks a saved drop.
 */
export async function saveBookingDrop(
  record: BookingRecord,
  drop: Drop,
  answers: RescheduleAnswers,
  { locationId, onSaved }: Surroundings,
): Promise<RescheduleErrors | void> {
  // Read before the request, because the connection may change while it runs. A request begun
  // offline is treated as failed, without asking the server whether the booking has moved.
  const wasOffline = isOffline();
  let answer: DropAnswer | undefined;
  try {
    const { body } = await patchBooking(record.id, toDocument(record, drop, answers, locationId));
    answer = body as DropAnswer;
  } catch (error) {
    // Confirming sends the same drop again with isConfirmed added to the earlier answers.
    // Declining ends here: the store hasn't been changed yet, so nothing has to be undone.
    const takenDates = getApiErrorMetas<TakenDate>(error, UNCONFIRMED);
    if (takenDates.length) {
      const isConfirmed = await confirmTakenDates(takenDates);
      return isConfirmed
        ? saveBookingDrop(record, drop, { ...answers, isConfirmed }, { locationId, onSaved })
        : undefined;
    }
    const refusal = parseRescheduleErrors(error);
    // The caller gets this refusal without a toast, and the store stays as it is.
    if (refusal.type) return refusal;
    // parseRescheduleErrors has given this refusal no type, so it gets one here. Otherwise it
    // would end as a plain failure in tellFailure.
    if (refusal.rawErrors.some(({ code }) => code === UNSEEN_EFFECTS))
      return { ...refusal, type: RESCHEDULE_ERROR_KIND.RESCHEDULE };
    // The booking may have moved although no answer came. Sending the change again could notify the client twice.
    const isUnanswered = error instanceof ApiRequestError && error.status === undefined && !wasOffline;
    // The server is only asked if the request went unanswered. If the booking is found at its new
    // place, the code carries on below as after a success, with answer still undefined.
    if (!isUnanswered || !(await hasArrived(drop, locationId))) {
      tellFailure(error, refusal);
      return reloadBookingsQuietly();
    }
  }
  placeDrop(drop, locationId);
  // A drop that changes only the column or the length counts as an update, not as a reschedule.
  const { day, time } = getDropChanges(drop);
  toastService.addSuccessToast(day || time ? __('Appointment rescheduled') : __('Appointment updated'));
  onSaved(answer?.data.relationships?.appointment?.data?.id ?? record.details.appointmentId);
}
