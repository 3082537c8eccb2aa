import { fetchAvailableSlotsForBookingItems } from '#src/appointments/availability/availableSlots.ts';
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { withTimeout } from '#src/core/browser/timers.ts';
import { hmsToSeconds } from '#src/core/dates/secondsOfDay.ts';
import { Temporal } from '#src/core/dates/temporal.ts';

const PATIENCE = 2000;
const DAYS_AHEAD = 14;

interface Wish {
  items: readonly BookingItem[];
  locationId: string;
  date: string;
  startInSeconds: number;
  /** Nobody chose the time, so the next free one of that day takes its place. */
  isProposed?: boolean;
  /** Earlier times have passed. On other days, the first free one follows the last. */
  isToday?: boolean;
}

export interface WhoIsFree {
  startInSeconds: number;
  /** The ids of team members by pricing level. */
  members: ReadonlyMap<string, ReadonlySet<string>>;
}

/**
 * Who is free for each service that day, and from when. People who are free at that time come first. On a day without
 * any free time, these are the people who are free soonest after it.
 */
export async function readWhoIsFree({ items, locationId, date, ...wish }: Wish): Promise<WhoIsFree> {
  async function readOffers(startDate: string, endDate: string) {
    const question = { bookingItems: items, locationId, startDate, endDate, stripResourceId: true };
    const days = await fetchAvailableSlotsForBookingItems(question);
    return days.flatMap(({ possibleOffers }) => possibleOffers);
  }
  async function readSoonest() {
    const offers = await readOffers(date, date);
    if (offers.length) {
      const starts = offers.map(({ startTime }) => hmsToSeconds(startTime));
      const nextFree = starts.find((start) => start >= wish.startInSeconds);
      const soonest = nextFree ?? (wish.isToday ? wish.startInSeconds : starts[0]!);
      const startInSeconds = wish.isProposed ? soonest : wish.startInSeconds;
      const isThen = ({ startTime }: { startTime: string }) => hmsToSeconds(startTime) === startInSeconds;
      return { startInSeconds, offers: [...offers.filter(isThen), ...offers] };
    }
    const day = Temporal.PlainDate.from(date);
    const later = await readOffers(day.add({ days: 1 }).toString(), day.add({ days: DAYS_AHEAD }).toString());
    return { startInSeconds: wish.startInSeconds, offers: later };
  }
  // If this fails or takes too long, the service can be booked all the same.
  const { startInSeconds, offers } = await withTimeout(readSoonest(), PATIENCE).catch(() => ({
    startInSeconds: wish.startInSeconds,
    offers: [],
  }));
  const members = new Map<string, Set<string>>();
  for (const { attendees } of offers) {
    for (const { offerItemPosition, itemDetails } of attendees?.[0]?.offerItems ?? []) {
      const levelId = items[offerItemPosition - 1]?.servicePricingLevelId;
      if (!levelId || !itemDetails.employeeId) continue;
      members.set(levelId, (members.get(levelId) ?? new Set()).add(itemDetails.employeeId));
    }
  }
  return { startInSeconds, members };
}
