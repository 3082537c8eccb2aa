import { fetchAvailableSlotsForBookingItems } from '#src/appointments/availability/availableSlots.ts';
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { withTimeout } from '#src/core/browser/timers.ts';
import { hmsToSeconds } from '#src/core/dates/secondsOfDay.ts';

const PATIENCE = 2000;

interface Wish {
  items: readonly BookingItem[];
  locationId: string;
  date: string;
  startInSeconds: number;
}

/** The ids of team members by pricing level. */
export type FreeMembers = ReadonlyMap<string, ReadonlySet<string>>;

/** Who is free for each service that day. People who are free at the chosen time come first. */
export async function readWhoIsFree({ items, locationId, date, startInSeconds }: Wish): Promise<FreeMembers> {
  const question = { bookingItems: items, locationId, startDate: date, endDate: date, stripResourceId: true };
  // If this fails or takes too long, the service can be booked all the same.
  const days = await withTimeout(fetchAvailableSlotsForBookingItems(question), PATIENCE).catch(() => []);
  const isWanted = ({ startTime }: { startTime: string }) => hmsToSeconds(startTime) === startInSeconds;
  const offers = days.flatMap(({ possibleOffers }) => possibleOffers);
  const free = new Map<string, Set<string>>();
  for (const { attendees } of [...offers.filter(isWanted), ...offers]) {
    for (const { offerItemPosition, itemDetails } of attendees?.[0]?.offerItems ?? []) {
      const levelId = items[offerItemPosition - 1]?.servicePricingLevelId;
      if (!levelId || !itemDetails.employeeId) continue;
      free.set(levelId, (free.get(levelId) ?? new Set()).add(itemDetails.employeeId));
    }
  }
  return free;
}
