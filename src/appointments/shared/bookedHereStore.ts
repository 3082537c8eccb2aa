import { create } from 'zustand';

/** The booking that was just made over the calendar, which scrolls to it once it appears. */
export const bookedHereStore = create(() => ({ bookingId: null as string | null }));
