/*
 * Answers reads and moves of a single booking. A PATCH is read into a complete move, checked
 * against what the person may see and change, and then rehearsed to learn its effects. If the
 * request does not show that the person knows these effects, it is refused with the open
 * questions; otherwise the same `drop` closure runs for real. Publishing, the new note and the
 * message to the client come after that, as they need the appointment that the booking ends up in.
 */
import { reviseAppointment } from '#sandbox/engines/calendar/appointmentActivity.ts';
import { moveBooking, planMoves, readStart, type UpdateType } from '#sandbox/engines/visits/reschedule.ts';
import {
  seesBooking,
  seesCalendarOf,
  visibleAppointment,
  visibleLocation,
} from '#sandbox/engines/access/sight.ts';
import { isMoved, refuseTakenDates } from '#sandbox/engines/calendar/takenDates.ts';
import { requestForms, splitForms } from '#sandbox/engines/forms/requestForms.ts';
import { protect } from '#sandbox/engines/protection/protect.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { withAddOnTime } from '#sandbox/engines/menu/segments.ts';
import { segmentsWith } from '#sandbox/engines/calendar/usualLength.ts';
import { attributesOf, jsonApi, refusedForm, relatedIds, relatedRecords } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { leaveUntold } from '#sandbox/world/footprint.ts';
import type { Booking } from '#sandbox/model/appointments.ts';
import type { Segment } from '#sandbox/model/catalog.ts';
import { type DropConflict, type DropEffects, UNSEEN_EFFECTS } from '#src/appointments/wire.ts';
import { bookingResource } from './resources.ts';
import { type Dropped, placesAfter, settleDrop } from '#sandbox/domains/appointments/saving/drops.ts';
import { rejoinVisit, rememberVisits } from '#sandbox/domains/appointments/saving/lastDrops.ts';
import { rehearseDrop } from '#sandbox/domains/appointments/saving/rehearseDrop.ts';
import { tellOfMove } from '#sandbox/engines/visits/tellOfMove.ts';
import { refuseUnassigned } from '#sandbox/domains/appointments/saving/refuseUnassigned.ts';
import { canMove } from '#sandbox/engines/calendar/canMove.ts';
import { authorOf } from '#sandbox/world/author.ts';

/**
 * The handler reads these as `Partial`: a field that was left out is `undefined`, which
 * `refuseUnanswered` takes as a question that is still open.
 */
interface Changes {
  /** "2026-03-19T14:00", as the salon's clock shows it, or a moment with its offset. */
  start: string;
  /** Whether the client is told about it. */
  sendRescheduleNotification: boolean;
  /**
   * Which dates of a series move along. Without it, the handler takes 'on_date'.
   */
  updateType: UpdateType;
  /**
   * Stored after the move; an empty text leaves the present note alone.
   */
  notes: string;
  /** The new price that the person was asked about. */
  seenPrice: string;
  /** What is in the way, as the person was asked about it. */
  seenConflicts: readonly DropConflict[];
  /** What the person sees beside the booking where they drop it. */
  bookingIdsInView: readonly string[];
  /** The person knows what is in the way, on whichever dates of a series. */
  isConfirmed: boolean;
}

/**
 * `readMove` turns this into a stored segment, with the base length as `durationInSeconds`, and
 * passes it on together with the booking's add-ons.
 */
interface SentSegment {
  attributes: { type: Segment['type']; baseDurationInSeconds: number; isMainServicingTime: boolean };
}

/**
 * Before a booking moves, one question names all that the drop does besides. If that has changed since, it is asked anew.
 */
function refuseUnanswered(
  { tables }: Visit,
  booking: Booking,
  effects: DropEffects,
  changes: Partial<Changes>,
) {
  const { seriesId } = tables.appointments.need(booking.appointmentId);
  const { told, price, conflicts } = effects;
  // A visit of a series whose client would be told needs both answers. A single visit with nobody
  // to tell needs neither, and then only the price or a conflict can hold it up.
  const fields: (keyof Changes)[] = [
    ...(told ? (['sendRescheduleNotification'] as const) : []),
    ...(seriesId ? (['updateType'] as const) : []),
  ];
  // Type and name must both match, so a conflict that has turned up since the question is still
  // unseen. `isConfirmed` covers every conflict, but not a changed price.
  const isSeen = (conflict: DropConflict) =>
    changes.isConfirmed ||
    changes.seenConflicts?.some(({ type, name }) => type === conflict.type && name === conflict.name);
  // `false` is an answer too; only `undefined` leaves a question open.
  const isAnswered = fields.every((field) => changes[field] !== undefined);
  // The price is compared as text: "80" does not answer for "80.00".
  if (isAnswered && (!price || price.to === changes.seenPrice) && conflicts.every(isSeen)) return;
  const meta = { ...effects };
  // If any field applies, each gets its error, even one that was answered, and each error carries
  // all the effects. Without fields, one error stands for an unseen price or conflict.
  throw refusedForm(
    fields.length
      ? fields.map((field) => ({ code: 'required', field, meta }))
      : [{ code: UNSEEN_EFFECTS, meta }],
  );
}

function refuseTakenMoves(visit: Visit, booking: Booking, dropped: Dropped, updateType: UpdateType) {
  // `isInChosenRoom` tells how the booking was dropped and is no part of the move, so it is kept
  // from the plan and handed to each twin below.
  const { isInChosenRoom, ...move } = dropped;
  const plan = planMoves(authorOf(visit), booking, move, updateType);
  // With fewer than two dates there is no other date to check, and `refuseUnanswered` has dealt
  // with this one.
  if (plan.length < 2) return;
  const visits = plan.map(({ twin, changes, rest }) => {
    const { line, ...places } = placesAfter(visit, twin, { ...twin, ...changes, isInChosenRoom });
    const lines = [line, ...rest];
    // A date that keeps its place gives no `lines`, though `all` still tells what stands there.
    // Where the twin takes a `rest` along, `all` is the twin with that rest instead of what
    // `placesAfter` found.
    return {
      ...places,
      lines: isMoved(twin, { ...twin, ...changes }) ? lines : [],
      all: rest.length ? lines : places.all,
    };
  });
  refuseTakenDates(
    visit,
    visits,
    plan.map(({ twin }) => twin.appointmentId),
  );
}

/** Forms, and what the client was asked for, as after a save in the drawer. */
function followUp(
  visit: Visit,
  twins: readonly Booking[],
  moved: readonly Booking[],
  repriced: Iterable<string>,
) {
  const { tables } = visit;
  const find = (id: string) => tables.appointments.need(id);
  // Both lists must run in the same order, since one index stands for the same booking before and
  // after. Where the two appointment ids differ, the booking has left its visit, and the forms are
  // split between the old one and the new one.
  for (const [index, { appointmentId }] of moved.entries())
    if (twins[index]!.appointmentId !== appointmentId)
      splitForms(tables, find(twins[index]!.appointmentId), find(appointmentId));
  // Holds the visits that were left as well as those that were joined, each once, even if several
  // bookings share one.
  const ids = new Set([...twins, ...moved].map(({ appointmentId }) => appointmentId));
  requestForms(visit, [...ids].map(find));
  for (const id of repriced) protect(visit.world, id, null, false);
}

export default restDomain({
  'GET /bookings/:id': (visit) => jsonApi(bookingResource(visit, bookingOf(visit, visit.params.id))),

  /** What a drop on the calendar sends: another start, place, person, room or length. */
  'PATCH /bookings/:id': (visit) => {
    const { world, tables, workspace, body } = visit;
    const booking = bookingOf(visit, visit.params.id);
    const appointment = tables.appointments.need(booking.appointmentId);
    const changes = attributesOf<Changes>(body);
    visit.demand('CAN_BOOK_APPOINTMENTS');
    // `bookingOf` has only checked the appointment; moving also takes sight of this very booking.
    if (!seesBooking(visit, booking)) throw new Refusal(403, 'You can’t change this appointment.');
    if (!canMove(appointment)) throw refusedForm([{ code: 'not-reschedulable' }]);

    const move = readMove(visit, booking, changes);
    // Asked of the request itself, because `readMove` fills in the booking's own rooms where none
    // were sent.
    const dropped = { ...move, isInChosenRoom: relatedIds(body, 'rooms') !== undefined };
    if (!seesCalendarOf(visit, move.employeeId))
      throw new Refusal(403, 'You can’t book appointments on this calendar.');
    refuseUnassigned(visit, { ...booking, ...move }, booking);
    // A drop from 10:00 to 10:30 counts, and so does another location at the same hour. Another
    // employee, room or length alone does not.
    const isElsewhen = (['date', 'startInSeconds', 'locationId'] as const).some(
      (key) => move[key] !== booking[key],
    );
    const isWithOthers = (id: string) => tables.bookingsOf(id).length > 1;
    // Counted before the drop: once the booking has left for another appointment, the old company
    // no longer shows.
    const wasPart = isWithOthers(appointment.id);
    // Runs inside the rehearsal with 'on_date' first, and again with the chosen reach once nothing
    // is left to ask.
    const drop = (updateType: UpdateType) => {
      const author = authorOf(visit);
      // A visit that is put back together needs no plan and no new price. Passed as both twin and
      // moved booking, it splits no forms.
      const rejoined = rejoinVisit(author, booking, dropped);
      if (rejoined) {
        followUp(visit, [rejoined], [rejoined], []);
        return [rejoined];
      }
      // The plan and the visits to remember are read while the bookings still stand in their old
      // places, so both lines have to stay ahead of `moveBooking`.
      const plan = planMoves(author, booking, move, updateType);
      const rememberDrop = rememberVisits(author, plan, dropped);
      // `repricedIds` starts empty and fills up as `moveBooking` calls `settle`, so it may only be
      // read after the move.
      const { settle, repricedIds } = settleDrop(visit, author, booking, dropped);
      const moved = moveBooking(author, booking, move, updateType, settle);
      const twins = plan.map(({ twin }) => twin);
      followUp(visit, twins, moved, repricedIds);
      rememberDrop();
      return moved;
    };
    // All questions are about this visit. `refuseTakenMoves` names the other dates of a series.
    const effects = rehearseDrop(visit, booking, () => void drop('on_date'), changes.bookingIdsInView ?? []);
    refuseUnanswered(visit, booking, effects, changes);
    const { updateType = 'on_date' } = changes;
    if (!changes.isConfirmed) refuseTakenMoves(visit, booking, dropped, updateType);

    const moved = drop(updateType);
    // Takes in the neighbours in each visit too, as a drop can change their prices.
    const touched = moved.flatMap(({ appointmentId }) => tables.bookingsOf(appointmentId));
    world.publish({ table: 'bookings', businessId: workspace.id, ids: touched.map(({ id }) => id) });
    // Read anew, because the move may have put the booking into another appointment. The note and
    // the message below go to that one.
    const changed = tables.bookings.need(booking.id);
    if (changes.notes) reviseAppointment(authorOf(visit), changed.appointmentId, { note: changes.notes });
    // A browser may send a request again if its answer was lost. By then nothing moves any more, and nobody is told
    // again.
    const isChanged = isElsewhen || move.employeeId !== booking.employeeId;
    // An explicit `false` leaves clients untold, while a missing answer does nothing at all. The
    // booking is named to `tellOfMove` only if it changed its time or location and had company
    // before or has it now.
    if (changes.sendRescheduleNotification === false) leaveUntold('clients');
    else if (isChanged && changes.sendRescheduleNotification)
      tellOfMove(
        world,
        changed.appointmentId,
        updateType,
        isElsewhen && (wasPart || isWithOthers(changed.appointmentId)) ? [changed] : [],
        effects.price,
      );
    return jsonApi(bookingResource(visit, changed), {
      included: touched.filter(({ id }) => id !== booking.id).map((other) => bookingResource(visit, other)),
    });
  },
});

/**
 * Gives a complete move: whatever the request leaves out is filled in from the booking, so callers
 * can compare and store it without looking for gaps.
 */
function readMove(visit: Visit & { body: unknown }, booking: Booking, { start }: Partial<Changes>) {
  const { tables, workspace, body, own } = visit;
  const locationId = relatedIds(body, 'location')?.[0] ?? booking.locationId;
  // Sight of the location is asked for only when it changes, so a move within the present one does
  // not depend on it.
  if (locationId !== booking.locationId) visibleLocation(visit, locationId);
  const employeeId = relatedIds(body, 'employee')?.[0] ?? booking.employeeId;
  const resourceIds = (relatedIds(body, 'rooms') ?? booking.resourceIds).filter(
    // An appointment that moves to another location loses its rooms.
    (id) => own(tables.resources, id).locationId === locationId,
  );
  if (employeeId) own(tables.employees, employeeId);
  const segments = relatedRecords<SentSegment>(body, 'bookingTimeSegments')?.map(({ attributes }) => ({
    type: attributes.type,
    durationInSeconds: attributes.baseDurationInSeconds,
    isMainServicingTime: attributes.isMainServicingTime,
  }));
  // An empty list is refused instead of being read as no change, and so is one with any length of
  // zero or less.
  if (segments && !(segments.length && segments.every(({ durationInSeconds }) => durationInSeconds > 0)))
    throw refusedForm([{ code: 'invalid', field: 'bookingTimeSegments' }]);
  // Without a start, the booking lends its own date and time, as when only the room changes.
  const time = start ? readStart(start, workspace.timeZone) : booking;
  if (!time) throw refusedForm([{ code: 'invalid', field: 'start' }]);
  const { date, startInSeconds } = time;
  return {
    date,
    startInSeconds,
    locationId,
    employeeId,
    resourceIds,
    segments: segments
      ? withAddOnTime(segments, booking.addOns)
      : segmentsWith(tables, booking, { employeeId, locationId }),
  };
}

/**
 * Both routes find their booking here, so neither can skip the check that the person may see its
 * appointment.
 */
function bookingOf(visit: Visit, id: string | undefined): Booking {
  const booking = visit.own(visit.tables.bookings, id);
  visibleAppointment(visit, booking.appointmentId);
  return booking;
}
