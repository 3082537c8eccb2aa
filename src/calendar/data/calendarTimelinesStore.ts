import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import type { TimelinePage } from '#src/calendar/state/Timeline.ts';

/** The page before, the one on the screen, and the one after it. */
export type TimelinePages = readonly [TimelinePage, TimelinePage, TimelinePage];

interface State {
  calendarExtendedTimelines: TimelinePages;
  backToCollapsedViewLink: string | undefined;
}

/** What the grid draws. */
export const calendarTimelinesStore = createResettableStore(
  (): State => ({ calendarExtendedTimelines: [[], [], []], backToCollapsedViewLink: undefined }),
  () => ({}),
);

/** The columns on the screen. */
export const getShownTimelines = () => calendarTimelinesStore.getState().calendarExtendedTimelines[1];
