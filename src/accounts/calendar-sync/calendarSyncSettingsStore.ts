/*
 * Holds the calendar sync settings of one workspace together with its id, so that the service can
 * tell whom the list belongs to. A load replaces both at once; the other actions change only the
 * list and leave providerId alone.
 */
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import type { CalendarSyncSetting } from './CalendarSyncSetting.ts';

interface State {
  providerId: string | null;
  settings: readonly CalendarSyncSetting[];
}

/** The settings of one workspace at a time, which may not be the current one: so they aren't in the tables. */
export const calendarSyncSettingsStore = createResettableStore(
  (): State => ({ providerId: null, settings: [] }),
  ({ get, set }) => ({
    setForProvider: (providerId: string, settings: State['settings']) => set({ providerId, settings }),
    upsertMany(incoming: State['settings']) {
      // A Map keeps the place of a key it already has and takes the later value, so a changed
      // setting stays where it was and new ones go to the end.
      const byId = new Map([...get().settings, ...incoming].map((setting) => [setting.id, setting]));
      set({ settings: [...byId.values()] });
    },
    removeById: (id: string) => set({ settings: get().settings.filter((setting) => setting.id !== id) }),
    removeByAuthId: (authId: string) =>
      set({ settings: get().settings.filter((setting) => setting.authId !== authId) }),
  }),
);

export const useCalendarSyncSettingsStore = <Slice>(selector: (state: State) => Slice) =>
  calendarSyncSettingsStore(selector);
