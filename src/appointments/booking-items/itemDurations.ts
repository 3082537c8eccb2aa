/*
 * Adds up the time segments of an item in seconds and words the result for display. The other
 * functions build on `summarizeSegments`, which knows nothing of add-ons, and put the add-on time
 * on top themselves. The item's total covers all segments, while the servicing text covers only
 * those of the servicing type.
 */
import { BOOKING_TIME_SEGMENT_TYPE } from '#src/appointments/wire.ts';
import { formatDuration, formatDurationRangeText } from '#src/core/dates/formatDuration.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import type { BookingItem, BookingTimeSegment } from './BookingItem.ts';
import { type ServiceAddOns, sumServiceAddOnDurations } from './serviceAddOns.ts';

type Segments = readonly BookingTimeSegment[];

const sum = (segments: Segments) => segments.reduce((total, segment) => total + segment.durationInSeconds, 0);

/** The lengths of an item's time, in seconds and without its add-ons. */
export function summarizeSegments(segments: Segments = []) {
  const servicing = segments.filter(({ type }) => type === BOOKING_TIME_SEGMENT_TYPE.SERVICING_TIME);
  const shortest = sum(servicing);
  // A segment without a maximum counts with its normal length, so a range appears only if some
  // maximum exceeds it. One segment of 2400 with a maximum of 3300 gives [2400, 3300].
  const longest = servicing.reduce(
    (total, segment) => total + (segment.maxDurationInSeconds ?? segment.durationInSeconds),
    0,
  );
  return {
    totalDuration: sum(segments),
    mainServicingTimeDuration: sum(segments.filter(({ isMainServicingTime }) => isMainServicingTime)),
    servicingTimeSegmentsDuration: shortest,
    servicingDurationTimeRange: longest > shortest ? ([shortest, longest] as const) : undefined,
  };
}

interface ItemLength {
  bookingItem: BookingItem;
  /**
   * Without this, add-ons are left out of the length, and so out of the label too.
   */
  shouldAddServiceAddOnDuration?: boolean;
}

export const getBookingItemTotalDuration = ({ bookingItem, shouldAddServiceAddOnDuration }: ItemLength) =>
  summarizeSegments(bookingItem.bookingTimeSegments).totalDuration +
  (shouldAddServiceAddOnDuration ? sumServiceAddOnDurations(bookingItem.serviceAddOns) : 0);

/** "Fresh start: Cut and finish, Long hair, 1 hr" */
export function getBookingItemLabel(item: ItemLength): string {
  const { packageInstanceName, serviceName, servicePricingLevelName } = item.bookingItem;
  // Missing parts are dropped before joining, so a single service gets no stray colon.
  const name = [packageInstanceName, serviceName].filter(Boolean).join(': ');
  const duration = formatDuration({ seconds: getBookingItemTotalDuration(item) });
  return [name, servicePricingLevelName, duration].filter(Boolean).join(comma());
}

/** "40 min - 55 min" for a service whose length varies, else one length. */
export function formatServicingDurationWithAddOns({
  serviceAddOns,
  timeSegments,
}: {
  serviceAddOns: ServiceAddOns;
  timeSegments: Segments | undefined;
}): string {
  const added = sumServiceAddOnDurations(serviceAddOns);
  const { servicingTimeSegmentsDuration: plain, servicingDurationTimeRange } =
    summarizeSegments(timeSegments);
  // Add-ons lengthen both ends alike: 40 to 55 minutes with a 10 minute add-on becomes 50 to 65.
  const [shortest, longest] = servicingDurationTimeRange ?? [plain, plain];
  return formatDurationRangeText(shortest + added, longest + added);
}
