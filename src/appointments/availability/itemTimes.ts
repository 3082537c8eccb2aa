/*
 * Reduces a booking item to the durations that matter for scheduling: its segments, cut down to
 * three fields and empty when the item has none, plus the summed length of its service add-ons.
 */
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { sumServiceAddOnDurations } from '#src/appointments/booking-items/serviceAddOns.ts';

export const toSegmentInputs = ({ bookingTimeSegments = [] }: BookingItem) =>
  bookingTimeSegments.map(({ type, durationInSeconds, isMainServicingTime }) => ({
    type,
    durationInSeconds,
    isMainServicingTime,
  }));

/** How long an item takes, as the scheduling service is told. */
export const toTimeInputs = (item: BookingItem) => ({
  segments: toSegmentInputs(item),
  addOnsInSeconds: sumServiceAddOnDurations(item.serviceAddOns),
});
