/*
 * Keeps two persisted switches, one for the snow and one for its button; until something is stored
 * the snow is off and the button on.
 */
import { create } from 'zustand';
import { persist } from 'zustand/middleware';

const store = create(
  persist(() => ({ isCalendarSnowEnabled: false, isCalendarSnowButtonEnabled: true }), {
    name: 'calendarSnow',
    version: 1,
  }),
);

/** Snow over the calendar in winter, for those who like it. */
export const calendarSnow = Object.assign(store, {
  setCalendarSnow: (isCalendarSnowEnabled: boolean) => store.setState({ isCalendarSnowEnabled }),
  toggleCalendarSnow: () => calendarSnow.setCalendarSnow(!store.getState().isCalendarSnowEnabled),
  // Turning the button off also turns the snow off in the same write; turning it on leaves the
  // snow as it was.
  setCalendarSnowButtonEnabled: (isOn: boolean) =>
    store.setState({
      isCalendarSnowButtonEnabled: isOn,
      ...(!isOn && { isCalendarSnowEnabled: false }),
    }),
});
