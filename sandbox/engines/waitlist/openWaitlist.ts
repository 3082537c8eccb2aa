/*
 * Takes a snapshot of one location's waitlist, with the status of its entries and a search for
 * free times. slotsOf turns the wanted items into plans and tries the starts of each wanted date
 * against the wish, the opening hours, the present moment and the calendar. The moment and the
 * hours of a day stay as first read, so a later pass needs a new snapshot.
 */
import { openDay, type Day } from '#sandbox/engines/calendar/conflicts.ts';
import { placeVisit, planWish, startsOfDay } from '#sandbox/engines/calendar/freeTimes.ts';
import { lengthOf } from '#sandbox/engines/menu/segments.ts';
import { openRangesOn } from '#sandbox/engines/work/workingDays.ts';
import type { PreferredTime, WaitlistEntry } from '#sandbox/model/waitlist.ts';
import { DAY, toSeconds, toTimeText } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import type { WaitlistEntryStatus } from '#src/appointments/wire.ts';
import { bookableItemsOf } from './wantedItems.ts';

const STARTS = startsOfDay(900);

/**
 * A missing fromTime means the start of the day and a missing toTime its end, so a wish with
 * neither covers the whole day.
 */
export const startOf = ({ fromTime }: PreferredTime) => (fromTime ? toSeconds(fromTime) : 0);

export const endOf = ({ toTime }: PreferredTime) => (toTime ? toSeconds(toTime) : DAY);

/** A location's waitlist at this moment. Each day is read once, for all entries. */
export function openWaitlist(world: World, locationId: string, mayBook = (_employeeId: string) => true) {
  const { tables } = world;
  const business = tables.businesses.need(tables.locations.need(locationId).businessId);
  const { waitlistsOutsideOpeningHoursAllowed: isAnyHour } = tables.waitlistSettingsOf(business.id);
  const now = world.clock.now().toZonedDateTimeISO(business.timeZone).toPlainDateTime().toString();
  // Both sides are local times of the business, written with the date first, so comparing the
  // texts compares the moments.
  const isToCome = (date: string, seconds: number) => `${date}T${toTimeText(seconds)}` >= now;

  const days = new Map<string, { day: Day; hours: number[][] }>();
  function dayOf(date: string) {
    if (!days.has(date)) {
      // A range that closes at midnight ends at 0 seconds, which is read as the end of the day.
      // When any hour is allowed, Infinity also lets a visit run past midnight.
      const hours = isAnyHour
        ? [[0, Infinity]]
        : openRangesOn(tables, locationId, date).map(({ start, end }) => [
            toSeconds(start),
            toSeconds(end) || DAY,
          ]);
      days.set(date, { day: openDay(tables, { locationId, date }), hours });
    }
    return days.get(date)!;
  }

  // A time counts until its end: 09:00 to 12:00 is still wanted at 11:00.
  const timesToCome = ({ preferredTimes }: WaitlistEntry) =>
    preferredTimes.filter((time) => isToCome(time.date, endOf(time)));

  function statusOf(entry: WaitlistEntry): WaitlistEntryStatus {
    if (entry.appointmentId) return 'BOOKED';
    return timesToCome(entry).length ? 'REQUESTED' : 'EXPIRED';
  }

  /** Free times, earliest first. They are found one by one, so that taking only the first is quick. */
  function* slotsOf(entry: WaitlistEntry) {
    if (entry.deletedAt || entry.appointmentId) return;
    const plans = bookableItemsOf(tables, entry).flatMap(({ bundle, lines }) =>
      lines.map(({ level, employeeId, addOns }, index) => {
        const addOnsInSeconds = addOns.reduce((sum, one) => sum + one.durationInSeconds * one.quantity, 0);
        // The first line has no previous one. In a parallel bundle each later line starts together
        // with the line before it.
        const startsWithPrevious = index > 0 && bundle?.type === 'PARALLEL';
        const wish = { level, employeeId, addOnsInSeconds, startsWithPrevious };
        return planWish(tables, locationId, wish, mayBook);
      }),
    );
    const people = plans.flatMap((plan) => plan.people.flatMap(({ employeeId }) => employeeId ?? []));
    // One person whom mayBook refuses ends the search for the whole entry.
    if (!plans.length || !people.every(mayBook)) return;

    // Grouping by date means that two overlapping wishes for one day don't yield the same start
    // twice.
    for (const [date, times] of Map.groupBy(timesToCome(entry), (time) => time.date)) {
      const { day, hours } = dayOf(date);
      for (const start of STARTS) {
        // Finds the end of the opening range that holds the start. It is undefined when the
        // location is closed then, which rules the start out.
        const closes = hours.find(([from, until]) => from! <= start && start < until!)?.[1];
        const isWished = times.some((time) => startOf(time) <= start && start < endOf(time));
        const placed = closes && isWished && isToCome(date, start) && placeVisit(day, plans, start);
        // Each item must end by closing time: 45 minutes from 17:30 end at 18:15 and don't fit a
        // range until 18:00. Nor can a visit run across a break between two ranges.
        if (placed && placed.every((item) => item.startInSeconds + lengthOf(item.segments) <= closes))
          yield { date, time: toTimeText(start), employeeIds: placed.map(({ employeeId }) => employeeId) };
      }
    }
  }

  // A deleted client waits for nothing.
  const entries = tables
    .waitlistEntriesAt(locationId)
    .filter(({ clientId }) => !tables.clients.get(clientId)?.deletedAt);
  return {
    business,
    entries,
    waiting: entries.filter((entry) => statusOf(entry) === 'REQUESTED'),
    statusOf,
    timesToCome,
    slotsOf,
    // Asks for one slot only, so the search stops at the first that fits.
    isAvailable: (entry: WaitlistEntry) => !slotsOf(entry).next().done,
  };
}

export type Waitlist = ReturnType<typeof openWaitlist>;
