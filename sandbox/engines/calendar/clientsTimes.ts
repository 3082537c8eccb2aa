// When clients can come without asking the team: online, with the receptionist, or by the link to their visit.
import { openDaysBetween } from '#sandbox/engines/work/workingDays.ts';
import { toTimeText } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import { openDay, type Placed } from './conflicts.ts';
import { placeTogether, planWish, startsOfDay, type Wish } from './freeTimes.ts';
import { onlineBookingOf } from './onlineBooking.ts';
import { shownTeamAt } from './shownTeam.ts';

const STEP = 900;

/** Seconds after midnight. */
export const CLIENTS_STARTS = startsOfDay(STEP);

/** The first and last moment that can be booked, on the business's clock. */
export function bookingWindow({ tables, clock }: World, businessId: string) {
  const { timeZone } = tables.businesses.need(businessId);
  const { advanceNoticeTimeInSeconds, widgetMaxAdvanceTimeInMonths } = onlineBookingOf(tables, businessId);
  const now = clock.now().toZonedDateTimeISO(timeZone);
  return {
    first: now.add({ seconds: advanceNoticeTimeInSeconds }).toPlainDateTime().toString(),
    last: now.add({ months: widgetMaxAdvanceTimeInMonths }).toPlainDate().toString(),
  };
}

/** The next days on which the location is open and can be booked. */
export function daysToBook(world: World, locationId: string, count: number, from = ''): string[] {
  const { tables } = world;
  const { first, last } = bookingWindow(world, tables.locations.need(locationId).businessId);
  const today = first.slice(0, 10);
  const days: string[] = [];
  for (const date of openDaysBetween(tables, locationId, from > today ? from : today, last)) {
    days.push(date);
    if (days.length === count) break;
  }
  return days;
}

export interface Search {
  locationId: string;
  /** What each person who comes would like, in this order. They all begin at the same time. */
  visits: readonly (readonly Wish[])[];
  /** The appointment that moves. */
  excludeAppointmentId?: string;
}

/** Reads the day once, for as many times as are asked for. */
export function openForClients(
  world: World,
  { locationId, visits, excludeAppointmentId }: Search,
  date: string,
) {
  const { tables } = world;
  const location = tables.locations.need(locationId);
  const { first, last } = bookingWindow(world, location.businessId);
  const shownIds = new Set(shownTeamAt(tables, location).map(({ id }) => id));
  const day = openDay(tables, { locationId, date, excludeAppointmentId, isOnline: true });
  const plans = visits.map((wishes) =>
    wishes.map((wish) => planWish(tables, locationId, wish, (id) => shownIds.has(id))),
  );
  const isPossible = !day.closed && date <= last;
  /** Whether clients can ask for that time at all. */
  const isOffered = (start: number) =>
    isPossible && start % STEP === 0 && `${date}T${toTimeText(start)}` >= first;
  /** For each person, who serves them and where. Nothing if that time has been taken. */
  const at = (start: number): Placed[][] | undefined =>
    isOffered(start) ? placeTogether(day, plans, start) : undefined;
  return { plans, isOffered, at, starts: () => CLIENTS_STARTS.filter((start) => at(start)) };
}
