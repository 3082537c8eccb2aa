/*
 * Turns a sent waitlist form into the checked fields of an entry, and stops at the first check
 * that fails. readEntry settles the location and the client first, since the later checks depend
 * on that location. readItem then compares each item with its bundle, the items are resolved into
 * lines that are held against the menu and the team, and the times are read last. Nothing is
 * stored here: the caller receives a plain object without an id.
 */
import { presentClient } from '#sandbox/engines/clients/presentClient.ts';
import { presentPlaceOf } from '#sandbox/engines/access/presentPlace.ts';
import { teamAt } from '#sandbox/engines/calendar/freeTimes.ts';
import { visibleLocation } from '#sandbox/engines/access/sight.ts';
import { endOf, startOf } from '#sandbox/engines/waitlist/openWaitlist.ts';
import { resolveItem } from '#sandbox/engines/waitlist/wantedItems.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { PreferredTime, WaitlistEntry, WantedItem } from '#sandbox/model/waitlist.ts';
import { readDay } from '#sandbox/world/wallClock.ts';
import { MOST_PREFERRED_TIMES, NOTE_MAX_LENGTH } from '#src/appointments/wire.ts';

const MOST_SERVICES = 40;

interface ItemInput {
  packageId?: string | null;
  services: {
    servicePricingLevelId: string;
    requestedEmployeeId?: string | null;
    serviceAddOns: { id: string; quantity: number }[];
  }[];
}

export interface EntryInput {
  idempotencyKey: string;
  id?: string | null;
  locationId: string;
  customerId: string;
  requestedOfferItems: ItemInput[];
  preferredTimes: (Partial<PreferredTime> & { date: string })[];
  note: string;
}

/**
 * Takes any value, not just a boolean, so a count can be passed as it is: a length of 0 is refused
 * like false.
 */
function demandThat(isSo: unknown, message: string, code = 'INVALID') {
  if (!isSo) throw new Refusal(422, message, { code });
}

function readItem({ tables, own }: Visit, { packageId, services }: ItemInput): WantedItem {
  const bundle = packageId ? own(tables.bundles, packageId) : undefined;
  const sent = services.map(({ servicePricingLevelId }) => servicePricingLevelId);
  // With a bundle, the sent levels must be the same ones in the same order. Without one, the list
  // is compared with its own first level, so exactly one service passes: "a" equals "a", but "a,b"
  // does not.
  const held = bundle?.items.map(({ pricingLevelId }) => pricingLevelId) ?? [sent[0]];
  demandThat(
    sent.length && sent.join() === held.join(),
    'These services don’t belong to this bundle.',
    'BUNDLE_OUTDATED',
  );
  return {
    bundleId: bundle?.id ?? null,
    services: services.map(({ servicePricingLevelId, requestedEmployeeId, serviceAddOns }) => {
      own(tables.services, tables.pricingLevels.need(servicePricingLevelId).serviceId);
      return {
        pricingLevelId: servicePricingLevelId,
        employeeId: requestedEmployeeId ?? null,
        addOns: serviceAddOns.map(({ id, quantity }) => {
          demandThat(quantity > 0 && quantity < 100, 'You can add each add-on 1 to 99 times.');
          return { id: own(tables.addOns, id).id, quantity };
        }),
      };
    }),
  };
}

function readTime({ date, fromTime = null, toTime = null }: EntryInput['preferredTimes'][number]) {
  const time = { date: readDay(date).toString(), fromTime, toTime };
  // A missing time is fine and leaves that side open. "09:30" and "09:30:00" pass, "9:30" does
  // not, and "24:00" is allowed so that a range can end with the day.
  const isTime = (text: string | null) =>
    text === null || /^(([01]\d|2[0-3])(:[0-5]\d){1,2}|24:00(:00)?)$/.test(text);
  // The format is tested first, so startOf and endOf never see a malformed text. A range that ends
  // when it starts is refused too.
  demandThat(
    isTime(fromTime) && isTime(toTime) && startOf(time) < endOf(time),
    'This time range isn’t valid.',
  );
  return time;
}

/** What an entry already has may stay, even if it could not be chosen today. */
export function readEntry(visit: Visit, input: EntryInput, before?: WaitlistEntry) {
  const { tables } = visit;
  // The form may have been open since before the location closed.
  const locationId = presentPlaceOf(tables, visibleLocation(visit, input.locationId).id);
  const client = presentClient(visit, input.customerId);
  demandThat(input.note.length <= NOTE_MAX_LENGTH, 'This note is too long.');

  const items = input.requestedOfferItems.map((item) => readItem(visit, item));
  const lines = items.flatMap((item) => resolveItem(tables, item, locationId).lines);
  demandThat(lines.length && lines.length <= MOST_SERVICES, `Choose 1 to ${MOST_SERVICES} services.`);
  // Empty for a new entry, which therefore gets no exceptions in the checks below.
  const had = before?.items.flatMap((item) => resolveItem(tables, item, locationId).lines) ?? [];
  // People whom the entry already names count as team, so an edit doesn't fail because one of them
  // has since moved. A null among them does no harm, as lines without an employee skip the check.
  const team = [...teamAt(tables, locationId).map(({ id }) => id), ...had.map((line) => line.employeeId)];
  for (const { level, employeeId, deletedAt } of lines) {
    const isOffered = !deletedAt || had.some((line) => line.level.id === level.id);
    demandThat(isOffered, 'This service isn’t offered here.', 'SERVICE_NOT_OFFERED');
    demandThat(
      !employeeId || team.includes(employeeId),
      'This team member works at another location.',
      'EMPLOYEE_NOT_AT_LOCATION',
    );
  }

  const { length } = input.preferredTimes;
  demandThat(length && length <= MOST_PREFERRED_TIMES, `Choose 1 to ${MOST_PREFERRED_TIMES} times.`);
  // Days in year-month-day form sort correctly as text; times on the same day are ordered by their
  // start.
  const preferredTimes = input.preferredTimes
    .map(readTime)
    .toSorted((a, b) => a.date.localeCompare(b.date) || startOf(a) - startOf(b));
  return { locationId, clientId: client.id, items, preferredTimes, note: input.note.trim() };
}
