/*
 * Turns a booking's time segments into typed resources with attributes, choosing which of two
 * lengths is sent as the base duration.
 */
import { reportError, type ErrorExtra } from '#src/core/monitoring/reportError.ts';

interface BookingTimeSegment {
  type: string;
  totalDurationInSeconds: number;
  baseDurationInSeconds: number;
  sortingId: number;
  isMainServicingTime: boolean;
}

/**
 * With a total of 3600 and a base of 2700 seconds, 3600 is sent as the base duration by default;
 * 2700 is sent only if `useTotalDurationAsBaseDuration` is false.
 */
interface Segments {
  bookingTimeSegments: readonly BookingTimeSegment[] | null | undefined;
  useTotalDurationAsBaseDuration?: boolean;
}

/** The segments in the format for saving a changed booking. */
export function buildBookingTimeSegmentsData(
  { bookingTimeSegments, useTotalDurationAsBaseDuration: isTotal = true }: Segments,
  { loggingInfo }: { loggingInfo?: ErrorExtra } = {},
) {
  const segments: readonly BookingTimeSegment[] = Array.isArray(bookingTimeSegments)
    ? bookingTimeSegments
    : [];
  // Missing, malformed and empty segments are all reported but not thrown, so the caller still
  // gets `{ data: [] }` and must expect it.
  if (!segments.length) {
    const error = new Error('buildBookingTimeSegmentsData: bookingTimeSegments is empty or not an array');
    reportError(error, loggingInfo, { area: 'appointments' });
  }
  return {
    data: segments.map(({ type, sortingId, isMainServicingTime, ...lengths }) => ({
      type: 'booking-time-segments',
      attributes: {
        baseDurationInSeconds: isTotal ? lengths.totalDurationInSeconds : lengths.baseDurationInSeconds,
        type,
        sortingId,
        isMainServicingTime,
      },
    })),
  };
}
