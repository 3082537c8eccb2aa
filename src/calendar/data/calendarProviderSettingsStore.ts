/*
 * Holds the settings for drawing the calendar, starting from defaults so that they can be used
 * before the server answers. A fetch replaces them and marks them as read; a change to the
 * followed table only clears that mark, and nothing here fetches again by itself.
 */
import type { calendar_getCalendarProviderSettingsQuery as Answer } from '#src/core/graphql/types.ts';
import { followTables } from '#src/core/graphql/followTables.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { calendar_getCalendarProviderSettings } from './calendarBookings.graphql.ts';
import { askServer } from './calendarGraphqlClient.ts';

/** How the business wants its calendar drawn. */
export type CalendarProviderSettings = Omit<Answer['calendarProviderSettings'], 'providerId'>;

export const calendarProviderSettingsStore = createResettableStore(
  (): CalendarProviderSettings & { isFetched: boolean } => ({
    appointmentColorSource: 'SERVICE_GROUP',
    displayProcessingTimeSegments: true,
    highlightBlockedTimeSegments: false,
    showCrossLocationBookings: true,
    isFetched: false,
  }),
  ({ set }) => ({
    /** The old settings stay in use until the next fetch has answered. */
    invalidateCache: () => set({ isFetched: false }),

    async fetch() {
      const { calendarProviderSettings } = await askServer(calendar_getCalendarProviderSettings, {});
      // A failed request throws before this line, so the settings in use and `isFetched` stay as
      // they were.
      set({ ...calendarProviderSettings, isFetched: true });
    },
  }),
);

followTables(['businesses'], calendarProviderSettingsStore.invalidateCache);
