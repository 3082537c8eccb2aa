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
}

/** The ids of team members by pricing level. */
export type FreeMembers = ReadonlyMap<string, ReadonlySet<string>>;

/**
 * Who is free for each service that day. People who are free at the chosen time come first. On a day without any free
 * time, these are the people who are free soonest after it.
 */
export async function readWhoIsFree({ items, locationId, date, startInSeconds }: Wish): Promise<FreeMembers> {
  async function readOffers(startDate: string, endDate: string) {
    const question = { bookingItems: items, locationId, startDate, endDate, stripResourceId: true };
    const days = await fetchAvailableSlotsForBookingItems(question);
    return days.flatMap(({ possibleOffers }) => possibleOffers);
  }
  async function readSoonest() {
    const offers = await readOffers(date, date);
    const isWanted = ({ startTime }: { startTime: string }) => hmsToSeconds(startTime) === startInSeconds;
    if (offers.length) return [...offers.filter(isWanted), ...offers];
    const day = Temporal.PlainDate.from(date);
    return readOffers(day.add({ days: 1 }).toString(), day.add({ days: DAYS_AHEAD }).toString());
  }
  // If this fails or takes too long, the service can be booked all the same.
  const offers = await withTimeout(readSoonest(), PATIENCE).catch(() => []);
  const free = new Map<string, Set<string>>();
  for (const { attendees } of offers) {
    for (const { offerItemPosition, itemDetails } of attendees?.[0]?.offerItems ?? []) {
      const levelId = items[offerItemPosition - 1]?.servicePricingLevelId;
      if (!levelId || !itemDetails.employeeId) continue;
      free.set(levelId, (free.get(levelId) ?? new Set()).add(itemDetails.employeeId));
    }
  }
  return free;
}
