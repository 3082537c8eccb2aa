// What a save sends, checked against the catalog and the person's rights, and priced.
import { presentClient } from '#sandbox/engines/clients/presentClient.ts';
import {
  readPrices,
  type LineChoices,
  type SentLine,
  type WholeChoices,
} from '#sandbox/domains/appointments/prices/readPrices.ts';
import { openDay } from '#sandbox/engines/calendar/conflicts.ts';
import { assignResources } from '#sandbox/engines/calendar/freeTimes.ts';
import { isOfferedAt, offerOf, offersOfBundle } from '#sandbox/engines/menu/offers.ts';
import type { WantedProtection } from '#sandbox/engines/protection/protect.ts';
import { withAddOnTime } from '#sandbox/engines/menu/segments.ts';
import type { Rule } from '#sandbox/engines/calendar/series.ts';
import { seesCalendarOf, visibleLocation } from '#sandbox/engines/access/sight.ts';
import { isMoved } from '#sandbox/engines/calendar/takenDates.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { BookedAddOn, Booking } from '#sandbox/model/appointments.ts';
import type { Segment, Service } from '#sandbox/model/catalog.ts';
import { DAY, nextDay, readDay } from '#sandbox/world/wallClock.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { getBookingItemAddOnRef } from '#src/appointments/booking-items/serviceAddOns.ts';
import { refuseUnassigned } from './refuseUnassigned.ts';

/**
 * One service of a save. Its segments leave out the time of the add-ons, which `readItem` adds
 * again; a caller that sends them included would count that time twice.
 */
export interface ItemInput {
  key: string;
  bookingId?: string | null;
  servicePricingLevelId: string;
  packageItem?: { packageInstanceId: string; packageVersionId: string; packageItemId: string } | null;
  employeeId?: string | null;
  employeeRequested: boolean;
  /**
   * Counts from midnight of the visit's date and may reach into the following day: 90,000 is 01:00
   * on the day after.
   */
  startInSeconds: number;
  segments: Segment[];
  serviceAddOns: Pick<BookedAddOn, 'id' | 'quantity' | 'durationInSeconds'>[];
  resourceIds: string[];
  assignMissingResources?: boolean | null;
  /** Only known of a booking that is read from the tables. */
  areResourcesChosen?: boolean;
}

export interface AppointmentInput {
  waitlistEntryId?: string | null;
  locationId: string;
  customerId?: string | null;
  date: string;
  items: ItemInput[];
  recurrence?: (Pick<Rule, 'intervalBase' | 'intervalMultiplier'> & Partial<Rule>) | null;
  notes: string;
  protection?: WantedProtection | null;
  /**
   * Each of the lines names its service or add-on by `ref`, which `linesOf` builds from the item's
   * key.
   */
  prices?: (WholeChoices & { lines: LineChoices[] }) | null;
}

/** A booking without its appointment and day. */
export type Line = Omit<Booking, 'id' | 'appointmentId' | 'businessId' | 'locationId' | 'date'>;

export interface Item {
  key: string;
  service: Service;
  /** The place, among the appointment's bookings, of the one that it changes; -1 for a new one. */
  place: number;
  /**
   * The start still counts from the visit's date here. `bookedOn` splits it into a day and a time.
   */
  line: Line;
}

const MOST_ITEMS = 20;

/**
 * The return type `never` tells the compiler that nothing after a call runs, so callers need no
 * `return`.
 */
function refuse(code: string, message: string): never {
  throw new Refusal(422, message, { code });
}

function checkTime({ startInSeconds, segments }: ItemInput) {
  // A start of 172,800 is already too late, as the limit itself is excluded. A list without
  // segments fails too, because it has no main one.
  const isSound =
    startInSeconds >= 0 &&
    startInSeconds < 2 * DAY &&
    segments.filter(({ isMainServicingTime }) => isMainServicingTime).length === 1 &&
    segments.every(({ durationInSeconds }) => durationInSeconds > 0 && durationInSeconds <= DAY);
  if (!isSound) refuse('INVALID_TIME', 'Each service needs a start time and exactly one main service time.');
}

/**
 * `former` is missing once the service has changed, so every add-on is then read from the catalog
 * again.
 */
function readAddOns({ tables, own }: Visit, item: ItemInput, service: Service, former?: Booking) {
  return item.serviceAddOns.map(({ id, quantity, durationInSeconds }): BookedAddOn => {
    if (quantity < 1 || durationInSeconds < 0) refuse('INVALID_ADD_ON', 'Choose a valid number of add-ons.');
    // An agreed add-on keeps its name and price, whatever the catalog says now.
    const agreed = former?.addOns?.find((addOn) => addOn.id === id);
    // Returns before the group check, so an agreed add-on stays even if the service no longer
    // offers its group.
    if (agreed) return { ...agreed, quantity, durationInSeconds };
    const { name, price, groupId } = own(tables.addOns, id);
    if (!service.addOnGroupIds.includes(groupId))
      refuse('INVALID_ADD_ON', `${name} can’t be added to this service.`);
    return { id, name, price, quantity, durationInSeconds };
  });
}

/** The bundle that an item is part of, and its share of the price. */
function readBundle(visit: Visit, input: AppointmentInput, item: ItemInput, formerOf: Formers) {
  const { packageInstanceId: id, packageVersionId, packageItemId: itemId } = item.packageItem!;
  const parts = input.items.filter(({ packageItem }) => packageItem?.packageInstanceId === id);
  const former = formerOf(item);
  // `formerOf` gives nothing for a part whose service has changed, so such a part fails here as
  // well. A single part with another service or team member makes the whole bundle be priced
  // again.
  const isAsBooked = (part: ItemInput) =>
    formerOf(part)?.bundle?.id === id && formerOf(part)!.employeeId === (part.employeeId ?? null);
  if (former && parts.every(isAsBooked)) return { bundle: former.bundle, price: former.price };

  const bundle = visit.own(visit.tables.bundles, packageVersionId);
  // Follows the order of the bundle's own items, with `undefined` where no part fits. If a bundle
  // of A and B is sent as A and A, the lengths agree, but B's place is `undefined` and the save is
  // refused.
  const inOrder = bundle.items.map((wanted) =>
    parts.find(
      (part) =>
        part.packageItem!.packageItemId === wanted.id && part.servicePricingLevelId === wanted.pricingLevelId,
    ),
  );
  if (bundle.archived || parts.length !== inOrder.length || inOrder.includes(undefined))
    refuse('BUNDLE_OUTDATED', `This version of ${bundle.name} can no longer be booked.`);
  const offers = offersOfBundle(visit.tables, bundle, {
    employeeIds: inOrder.map((part) => part!.employeeId),
    locationId: input.locationId,
  });
  // The offers are read in the order of the bundle's items, so the item's place there finds its
  // share. `indexOf` compares by identity: `item` must be the very object from `input.items`, not
  // a copy.
  return {
    bundle: { id, name: bundle.name, bundleId: bundle.id, itemId },
    price: offers[inOrder.indexOf(item)]!.price,
  };
}

type Formers = (item: ItemInput) => Booking | undefined;

function readItem(visit: Visit, input: AppointmentInput, item: ItemInput, formerOf: Formers) {
  const { tables, own } = visit;
  const { locationId } = input;
  const former = formerOf(item);
  const level = tables.pricingLevels.need(item.servicePricingLevelId);
  const service = own(tables.services, level.serviceId);
  const employeeId = item.employeeId ?? null;
  checkTime(item);
  // A booking that keeps its service can be saved again even after that service was deleted or
  // withdrawn from the location.
  if (!former && (level.deletedAt || !isOfferedAt(service, locationId)))
    refuse('SERVICE_NOT_OFFERED', `${service.name} isn’t offered at this location.`);

  const isSamePerson = former?.employeeId === employeeId;
  // The team member of an existing booking can stay, even when it becomes another service.
  const booked = tables.bookings.get(item.bookingId);
  // Uses `booked` rather than `former`, which is missing after a change of service. For a new item
  // `booked` is `undefined`, which also differs from `null`, so the calendar is checked even when
  // nobody is assigned.
  if (booked?.employeeId !== employeeId || booked.locationId !== locationId) {
    if (!seesCalendarOf(visit, employeeId))
      throw new Refusal(403, 'You can’t book appointments on this calendar.');
    const member = employeeId && own(tables.employees, employeeId);
    if (member && (member.deletedAt || !member.locationIds.includes(locationId)))
      refuse('EMPLOYEE_NOT_AT_LOCATION', `${member.firstName} doesn’t work at this location.`);
  }
  const resourceIds = [...new Set(item.resourceIds)];
  if (resourceIds.some((id) => own(tables.resources, id).locationId !== locationId))
    refuse('RESOURCE_NOT_AT_LOCATION', 'This resource is at another location.');
  refuseUnassigned(visit, { pricingLevelId: level.id, locationId, employeeId, resourceIds }, booked);
  // A resource is enough here: the save is refused only if both the team member and the resources
  // are missing.
  if (service.employeeRequired && !employeeId && !resourceIds.length)
    refuse('EMPLOYEE_REQUIRED', `${service.name} needs a team member.`);

  const addOns = readAddOns(visit, item, service, former);
  const hasSameResources = former && deepEqual(resourceIds, former.resourceIds);
  // The price of a bundled booking is only its share of the bundle. If it leaves the bundle, it
  // therefore gets the current offer, as it does with another team member.
  const keepsPrice = former && isSamePerson && !former.bundle;
  const priced = item.packageItem
    ? readBundle(visit, input, item, formerOf)
    : {
        bundle: undefined,
        price: keepsPrice ? former.price : offerOf(level, { employeeId, locationId }).price,
      };
  // A wish for a team member is dropped when nobody is assigned. Resources count as chosen if the
  // save doesn't ask for assignment and they differ from the former ones, or if they were chosen
  // before; a flag that came from the tables goes first.
  const line: Line = {
    ...priced,
    employeeId,
    employeeRequested: item.employeeRequested && employeeId !== null,
    resourceIds,
    areResourcesChosen:
      item.areResourcesChosen ??
      (!item.assignMissingResources && (!hasSameResources || former.areResourcesChosen)),
    pricingLevelId: level.id,
    startInSeconds: item.startInSeconds,
    segments: withAddOnTime(item.segments, addOns),
    addOns,
  };
  return { key: item.key, service, line };
}

/** The day and time of an item, which may begin after midnight. */
export const bookedOn = (locationId: string, date: string, { line }: Pick<Item, 'line'>) => ({
  ...line,
  locationId,
  date: nextDay(date, Math.floor(line.startInSeconds / DAY)),
  startInSeconds: line.startInSeconds % DAY,
});

/**
 * One line for each service, followed by one for each of its add-ons, which points back to it by
 * `parentRef`. The choices are spread last, so they win over the item's own fields.
 */
const linesOf = ({ items, prices }: AppointmentInput): SentLine[] =>
  items
    .flatMap(({ key, ...item }) => [
      { ...item, ref: key, catalogId: item.servicePricingLevelId },
      ...item.serviceAddOns.map(({ id, quantity }) => ({
        ref: getBookingItemAddOnRef(key, id),
        parentRef: key,
        catalogId: id,
        quantity,
      })),
    ])
    .map((line) => ({ ...line, ...prices?.lines.find(({ ref }) => ref === line.ref) }));

export const readRule = (recurrence: AppointmentInput['recurrence']): Rule | null =>
  recurrence
    ? { ...recurrence, endsAt: recurrence.endsAt ?? null, occurrences: recurrence.occurrences ?? null }
    : null;

/** `bookings` are those that the appointment has so far. Nothing is written here. */
export function readAppointment(
  visit: Visit,
  input: AppointmentInput,
  bookings: readonly Booking[] = [],
  { isRepeat = false } = {},
) {
  const { tables } = visit;
  const { locationId, customerId, recurrence } = input;
  // A visit that stays at its location skips this check; without bookings it always runs.
  if (bookings[0]?.locationId !== locationId) visibleLocation(visit, locationId);
  if (!input.items.length || input.items.length > MOST_ITEMS)
    refuse('INVALID_ITEMS', `An appointment can have 1 to ${MOST_ITEMS} services.`);
  const formerClientId = tables.appointments.get(bookings[0]?.appointmentId)?.clientId;
  if (customerId && customerId !== formerClientId) presentClient(visit, customerId);
  const placeOf = ({ bookingId }: ItemInput) => bookings.findIndex(({ id }) => id === bookingId);
  const named = input.items.filter(({ bookingId }) => bookingId).map(placeOf);
  // -1 stands for a booking that the appointment doesn't have. A booking that is named twice gives
  // places such as 0 and 0, and the smaller set reveals it.
  if (named.includes(-1) || new Set(named).size < named.length)
    refuse('APPOINTMENT_CHANGED', 'Someone else has changed this appointment.');
  // If the service changes, its agreed terms no longer apply.
  const formerOf: Formers = (item) => {
    // A new item has place -1, where an array holds nothing, so it has no former booking.
    const booking = bookings[placeOf(item)];
    return booking?.pricingLevelId === item.servicePricingLevelId ? booking : undefined;
  };
  const rule = readRule(recurrence);
  const date = readDay(input.date).toString();
  // Checks and prices don't depend on the day's free rooms, so the items are read once and reused
  // by `itemsOn` for each date.
  const read = input.items.map((item) => readItem(visit, input, item, formerOf));
  // Leaves the visit out of the day's bookings, as it would otherwise stand in its own way.
  const excludeAppointmentId = bookings[0]?.appointmentId;
  const itemsOn = (wantedDate: string) => {
    const day = openDay(tables, { locationId, date: wantedDate, excludeAppointmentId });
    // Each date gets its own items and lines, so that a room assigned on one date doesn't replace
    // the one on another.
    const items = read.map((item, index): Item => ({
      ...item,
      line: { ...item.line },
      place: placeOf(input.items[index]!),
    }));
    /** A booking that gets another time looks for another room, unless it has none or somebody has chosen it. */
    const losesResources = (item: Item) =>
      item.line.resourceIds.length > 0 &&
      !item.line.areResourcesChosen &&
      isMoved(bookings[item.place], bookedOn(locationId, wantedDate, item));
    // Runs only after all items are copied, since each assignment is given the whole list.
    for (const [index, item] of items.entries()) {
      if (input.items[index]!.assignMissingResources || losesResources(item))
        assignResources(tables, day, item, items);
    }
    return items;
  };
  return {
    input,
    locationId,
    clientId: customerId || null,
    date,
    note: input.notes,
    rule,
    items: itemsOn(date),
    /** A room that is free on one day of a series may be taken on the next. */
    itemsOn,
    cartOn: readPrices(
      visit,
      {
        ...input.prices,
        locationId,
        customerId: customerId || null,
        date,
        items: linesOf(input),
      },
      tables.appointments.get(bookings[0]?.appointmentId),
      { isRepeat },
    ),
  };
}

export type Wanted = ReturnType<typeof readAppointment>;
