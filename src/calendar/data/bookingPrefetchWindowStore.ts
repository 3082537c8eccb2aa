import { create } from 'zustand';

const WEEKS = 2;
const store = create(() => ({ bookingRangeWeeks: WEEKS }));

/** How many weeks before and after the day on the screen are loaded in advance while the browser is idle. */
export const bookingPrefetchWindowStore = Object.assign(store, {
  setBookingRangeWeeks: (bookingRangeWeeks: number) => store.setState({ bookingRangeWeeks }),
  reset: () => store.setState({ bookingRangeWeeks: WEEKS }),
});
