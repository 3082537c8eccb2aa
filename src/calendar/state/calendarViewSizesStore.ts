/*
 * Holds the calendar's measurements and the length of a timeline slot in seconds. The slot length
 * is worked out when the module loads and again when the employee or the slot length in the
 * settings store changes. A person's own stored choice wins over the settings, and the settings
 * win over the default. A new choice is written to both the storage and the state, because the
 * subscription reacts only to the settings store.
 */
import * as v from 'valibot';
import { create } from 'zustand';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import { readStoredJson } from '#src/core/startup/storedJson.ts';
import type { CalendarSizesState } from './CalendarState.ts';
import { calendarSettingsStore } from './calendarSettingsStore.ts';

const DEFAULT_SLOT_MINUTES = 10;
const OWN_SLOT_MINUTES = v.record(
  v.string(),
  v.pipe(v.number(), v.integer(), v.minValue(0), v.maxValue(1440)),
);

/** Slot lengths that people chose for themselves on this device, by team member. */
function readOwnSlotMinutes(): Record<string, number> {
  const key = STORAGE_KEYS.calendarTimeSlotMinutes;
  const minutes = readStoredJson(key, OWN_SLOT_MINUTES);
  const localStorageData = STORAGE_KEYS.get(key);
  // An absent entry is normal; only a text that is there but yields no record is reported.
  if (!minutes && localStorageData !== null)
    reportError(new Error('Error parsing cached time slot minutes'), { localStorageData });
  return minutes ?? {};
}

function readTimelineInterval(): number {
  const { currentEmployeeId, timeSlotMinutes } = calendarSettingsStore.getState();
  const own = currentEmployeeId ? readOwnSlotMinutes()[currentEmployeeId] : undefined;
  // With `||` a 0, which the schema accepts, falls through to the next choice. An own choice of 15
  // beats 30 in the settings and gives 15 * 60 = 900 seconds.
  return (own || timeSlotMinutes || DEFAULT_SLOT_MINUTES) * 60;
}

const store = create<CalendarSizesState>(() => ({
  sizes: undefined,
  timelineInterval: readTimelineInterval(),
  timeSelectionFract: null,
  intervalHeight: 0,
  translateLeft: 0,
  scrollToToday: () => {},
}));

calendarSettingsStore.subscribe((settings, before) => {
  const isSame =
    settings.currentEmployeeId === before.currentEmployeeId &&
    settings.timeSlotMinutes === before.timeSlotMinutes;
  if (!isSame) store.setState({ timelineInterval: readTimelineInterval() });
});

export const calendarViewSizesStore = Object.assign(store, {
  /** The signed-in person's own choice, kept on this device. */
  setTimeSlotMinutes(minutes: number) {
    const { currentEmployeeId } = calendarSettingsStore.getState();
    // The entries of other team members are kept. Without a current employee none is added, and
    // the choice lives only in the state.
    const chosen = { ...readOwnSlotMinutes(), ...(currentEmployeeId && { [currentEmployeeId]: minutes }) };
    STORAGE_KEYS.set(STORAGE_KEYS.calendarTimeSlotMinutes, JSON.stringify(chosen));
    store.setState({ timelineInterval: minutes * 60 });
  },
  setTimeSelectionFract: (timeSelectionFract: number | null) => store.setState({ timeSelectionFract }),
  setTranslateLeft: (translateLeft: number) => store.setState({ translateLeft }),
});
