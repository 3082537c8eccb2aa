import { create } from 'zustand';

const WEEKS = 2;
const store = create(() => ({ bookingRangeWeeks: WEEKS }));

/** How many weeks round the day on the screen are read ahead while nothing else is going on. */
export const bookingPrefetchWindowStore = Object.assign(store, {
  setBookingRangeWeeks: (bookingRangeWeeks: number) => store.setState({ bookingRangeWeeks }),
  reset: () => store.setState({ bookingRangeWeeks: WEEKS }),
});
