import { CALENDAR_PATHS } from '#src/core/paths/calendarPaths.ts';
import { drawerUrl } from '#src/core/routing/drawerPath.ts';

export const BOOKING_DRAWER = '/appointments/:bookingId/:appointmentId?';

/** The drawer of a booking over the page that is open. */
export const bookingDrawerUrl = (bookingId: string) => drawerUrl(BOOKING_DRAWER, { bookingId });

/** The same for a window of its own: written hundreds of times, so it names no more than it must. */
export const bookingUrl = (bookingId: string) => `${CALENDAR_PATHS.ROOT}/drawer/appointments/${bookingId}`;
