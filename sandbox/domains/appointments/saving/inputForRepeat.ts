/*
 * Turns bookings into the items of a save, and carries a save of one visit over to another visit
 * of its series. Both visits first take the same shape, so that three values can be compared: the
 * sent one, the one that the edited visit had before, and the other visit's own. Where sent and
 * before are equal, the other visit's value stays; otherwise the sent one wins. The result is a
 * complete input again, and the tables are only read.
 */
import { lengthenMain } from '#sandbox/engines/calendar/freeTimes.ts';
import { addOnTimeOf } from '#sandbox/engines/menu/segments.ts';
import { hasUsualLength, segmentsWith } from '#sandbox/engines/calendar/usualLength.ts';
import { twinsIn } from '#sandbox/engines/calendar/series.ts';
import { daysApart } from '#sandbox/engines/work/workingDays.ts';
import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { DAY } from '#sandbox/world/wallClock.ts';
import { changedFields } from '#src/core/values/changedFields.ts';
import { pick } from '#src/core/values/records.ts';
import type { AppointmentInput, ItemInput } from './readAppointment.ts';

/** A visit's bookings, as a save names them. Their starts count from the visit's day. */
export function toItems(bookings: readonly Booking[]): ItemInput[] {
  // The earliest date is the visit's day. A booking at 01:00 on the day after it gets 86,400 +
  // 3,600 = 90,000 seconds.
  const day = bookings.map(({ date }) => date).toSorted()[0]!;
  return bookings.map(({ id: bookingId, bundle, addOns = [], ...booking }) => ({
    key: bookingId,
    bookingId,
    servicePricingLevelId: booking.pricingLevelId,
    packageItem: bundle
      ? { packageInstanceId: bundle.id, packageVersionId: bundle.bundleId, packageItemId: bundle.itemId }
      : null,
    employeeId: booking.employeeId,
    employeeRequested: booking.employeeRequested,
    startInSeconds: daysApart(day, booking.date) * DAY + booking.startInSeconds,
    segments: lengthenMain(booking.segments, -addOnTimeOf(addOns)),
    serviceAddOns: addOns.map(({ id, quantity, durationInSeconds }) => ({ id, quantity, durationInSeconds })),
    resourceIds: booking.resourceIds,
    areResourcesChosen: booking.areResourcesChosen,
  }));
}

const PERSON = ['employeeId', 'employeeRequested'] as const;

/** A value that the save doesn't change keeps the other visit's own value. */
const follow = <Value>(sent: Value, before: Value, theirs: Value) => (sent === before ? theirs : sent);

/** The service without its add-ons, whose time a save names apart. */
const asBooked = (item: ItemInput, locationId: string) => ({
  pricingLevelId: item.servicePricingLevelId,
  employeeId: item.employeeId ?? null,
  segments: item.segments,
  locationId,
});

/** Applies a save to another visit of the same series: only what it changes is carried over. */
export function inputForRepeat(
  tables: Tables,
  input: AppointmentInput,
  appointment: Appointment,
  repeat: Appointment,
  date: string,
): AppointmentInput {
  const [bookings, others] = [tables.bookingsOf(appointment.id), tables.bookingsOf(repeat.id)];
  const before = toItems(bookings);
  // Looked up by the other visit's booking ids, this gives the edited visit's matching bookings.
  const twins = twinsIn(bookings, others);
  const services = toItems(others).map((theirs) => {
    const id = twins.get(theirs.key)?.id ?? '';
    const isTwin = ({ bookingId }: ItemInput) => bookingId === id;
    return { theirs, former: before.find(isTwin), sent: input.items.find(isTwin) };
  });

  // A visit moves as a whole: all its times count from the first service that both have.
  const first = services.find(({ sent }) => sent);
  const sentStart = first?.sent?.startInSeconds ?? 0;
  const formerStart = first?.former?.startInSeconds ?? 0;
  const theirStart = first?.theirs.startInSeconds ?? 0;
  // If the start goes from 32,400 to 36,000, a visit that began at 34,200 also moves to 36,000; if
  // it stays at 32,400, that visit stays at 34,200. Without a shared service all three are 0, so
  // each distance below is the service's own start.
  const start = follow(sentStart, formerStart, theirStart);

  // A visit that was moved alone to another location keeps the people, rooms and services there. One that moves with
  // its series can't.
  const isMoving = input.locationId !== appointment.locationId;
  const isElsewhere = !isMoving && repeat.locationId !== appointment.locationId;
  // Gives `false` while the location stays the same, and spreading that adds nothing.
  const staffThere = (like = input.items[0]!, resourceIds: string[] = []) =>
    isMoving && { ...pick(like, PERSON), resourceIds, assignMissingResources: true };

  const kept = services.flatMap(({ theirs, former, sent }): ItemInput[] => {
    const isSameService = former?.servicePricingLevelId === theirs.servicePricingLevelId;
    // The save has removed this service, so it goes here too. One that had already become another
    // service here stays.
    if (isSameService && !sent) return [];
    const distance = theirs.startInSeconds - theirStart;
    if (!former || !sent) return [{ ...theirs, ...staffThere(), startInSeconds: start + distance }];

    // Elsewhere, the former people and rooms replace the sent ones, so they never count as
    // changed.
    const changed = changedFields(former, {
      ...sent,
      ...(isElsewhere && pick(former, [...PERSON, 'resourceIds'])),
    });
    // Unassigning somebody counts as well, since `null` isn't `undefined`. A length that was set
    // by hand is not recalculated.
    const takesUsualTime =
      changed.employeeId !== undefined && hasUsualLength(tables, asBooked(sent, input.locationId));
    const changes = takesUsualTime
      ? {
          ...changed,
          segments: segmentsWith(
            tables,
            asBooked(theirs, repeat.locationId),
            asBooked(sent, input.locationId),
          ),
        }
      : changed;
    const { employeeId = theirs.employeeId, employeeRequested = theirs.employeeRequested } = changes;
    // Distances follow the same rule as the start: a service sent 5,400 seconds after the first
    // instead of 3,600 gets 5,400 here, and otherwise keeps its own distance.
    const own = {
      bookingId: theirs.bookingId,
      employeeId,
      employeeRequested,
      startInSeconds:
        start + follow(sent.startInSeconds - sentStart, former.startInSeconds - formerStart, distance),
    };
    const isReplaced = sent.servicePricingLevelId !== former.servicePricingLevelId;
    // Another service keeps its own length, add-ons and price.
    if (!isSameService || (isReplaced && isElsewhere)) return [{ ...theirs, ...own, ...staffThere(sent) }];
    const service = isReplaced ? sent : { ...theirs, ...changes };
    // The sent key must stay, because the price choices in the input refer to their lines by it.
    return [{ ...service, ...own, ...staffThere(sent, sent.resourceIds), key: sent.key }];
  });
  const added = input.items
    .filter(({ bookingId }) => !bookingId && !isElsewhere)
    .map((item) => ({ ...item, startInSeconds: start + item.startInSeconds - sentStart }));
  const items = [...kept, ...added];

  // `readAppointment` refuses a visit without items, so one that would end up empty keeps its
  // services.
  return {
    ...input,
    date,
    locationId: follow(input.locationId, appointment.locationId, repeat.locationId),
    customerId: follow(input.customerId || null, appointment.clientId, repeat.clientId),
    notes: follow(input.notes, appointment.note, repeat.note),
    items: items.length ? items : toItems(others),
  };
}
