import { drawerUrl } from '#src/core/routing/drawerPath.ts';

export const BOOKING_DRAWER = '/appointments/:bookingId/:appointmentId?';

/** The drawer of a booking over the page that is open. */
export const bookingDrawerUrl = (bookingId: string) => drawerUrl(BOOKING_DRAWER, { bookingId });
