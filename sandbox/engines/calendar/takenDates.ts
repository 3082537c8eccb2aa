// Before a series is saved, one question names every date on which something is in its way.
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Booking } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { todayAt } from '#sandbox/world/wallClock.ts';
import type { TakenDate } from '#src/appointments/wire.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { pick } from '#src/core/values/records.ts';
import { UNCONFIRMED } from '#src/shared-ui/wire.ts';
import { serviceOf } from './calendarDay.ts';
import { type Day, openDay, type Placed } from './conflicts.ts';

type Line = Placed & Pick<Booking, 'pricingLevelId'>;

/** A visit of the series, as it is about to be saved. */
export interface PlannedVisit {
  locationId: string;
  date: string;
  /** The services that are new on this date or at this time. */
  lines: readonly Line[];
  /** All services of the visit. */
  all: readonly Placed[];
}

const TIME = ['date', 'startInSeconds', 'segments', 'employeeId', 'locationId'] as const;

/** Whether a booking gets another time, place or person. Otherwise nobody has to be asked about it again. */
export const isMoved = (before: Booking | undefined, after: Pick<Booking, (typeof TIME)[number]>) =>
  !before || !deepEqual(pick(before, TIME), pick(after, TIME));

const OFF: readonly string[] = ['OUTSIDE_SHIFT', 'TIME_OFF'];

const BUSY: readonly string[] = ['EMPLOYEE_BOOKED', 'BLOCKED_TIME'];

/** What needs nobody of the team can be done while the location is open. */
const UNOFFERED: readonly string[] = ['OUTSIDE_SERVICE_SCHEDULE', 'LOCATION_CLOSED'];

function whyNot(tables: Tables, day: Day, line: Line, all: readonly Placed[]) {
  const { service } = serviceOf(tables, line.pricingLevelId);
  const others = all.filter((other) => other !== line);
  const conflicts: readonly string[] = day.conflictsOf(service, line, others);
  const member = tables.employees.get(line.employeeId);
  const isOff = conflicts.some((type) => OFF.includes(type));
  const person =
    member && (isOff || conflicts.some((type) => BUSY.includes(type)))
      ? [{ id: member.id, name: fullNameOf(member), reason: isOff ? ('OFF' as const) : ('BUSY' as const) }]
      : [];
  const resources = line.resourceIds
    .filter((id) => !day.isResourceFree(id, line, others))
    .map((id) => ({ id: `resource ${id}`, name: tables.resources.need(id).name, reason: 'TAKEN' as const }));
  const offer = conflicts.some((type) => UNOFFERED.includes(type))
    ? [{ id: `service ${service.id}`, name: service.name, reason: 'UNOFFERED' as const }]
    : [];
  return [...offer, ...person, ...resources];
}

/** What is in the way of a visit. */
export function takenBy(
  tables: Tables,
  { locationId, date, lines, all }: PlannedVisit,
  freed: readonly string[] = [],
): TakenDate[] {
  const day = openDay(tables, { locationId, date, freed });
  if (day.closed) return lines.length ? [{ date, reason: 'CLOSED', name: '' }] : [];
  const found = new Map<string, TakenDate>();
  for (const line of lines)
    for (const { id, ...why } of whyNot(tables, day, line, all)) found.set(id, { date, ...why });
  return [...found.values()];
}

/**
 * Refuses a series until somebody has confirmed the dates on which its team members are booked or off, no suitable room
 * is free, or the location is closed. `freed` are the appointments that move with it, or go.
 */
export function refuseTakenDates(visit: Visit, visits: readonly PlannedVisit[], freed: readonly string[]) {
  if (visits.length < 2) return;
  const today = todayAt(visit);
  const taken = visits
    .filter(({ date }) => date >= today)
    .flatMap((planned) => takenBy(visit.tables, planned, freed))
    .toSorted((a, b) => a.date.localeCompare(b.date));
  if (taken.length) throw refusedForm(taken.map((meta) => ({ code: UNCONFIRMED, meta: { ...meta } })));
}
