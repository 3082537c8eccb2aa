import { create } from 'zustand';

/** The booking that has just been made over the calendar, which scrolls to it once it stands there. */
export const bookedHereStore = create(() => ({ bookingId: null as string | null }));
