// @vitest-environment jsdom
import { expect, test, vi } from 'vitest';
import { calendarTimelinesStore } from '#src/calendar/data/calendarTimelinesStore.ts';
import type { BlockedTimeEvent } from '#src/calendar/state/CalendarEvent.ts';
import { hookStoreState } from '#src/calendar/state/hookStoreState.ts';
import type { Timeline, TimelinePage } from '#src/calendar/state/Timeline.ts';
import { createDragEngine } from './createDragEngine.ts';

/**
 * From 12:00 to 12:30, in seconds of the day.
 */
const lunch = { type: 'blocked-time', key: 'blocked-time-1', startSeconds: 43_200, endSeconds: 45_000 };
const saturday = { id: '7', type: 'employee', name: 'Priya', date: '2026-03-21' } as Timeline;

const show = (timelines: TimelinePage) =>
  calendarTimelinesStore.setState({ calendarExtendedTimelines: [[], timelines, []] });

test.each([
  ['on the day where it was picked up', [saturday], 1],
  ['on a day without columns, to which the calendar has turned', [], 0],
])('a drop %s', async (_, shown, saves) => {
  // Resolves without questions, which the engine takes as a finished save, so it ends the drag.
  const save = vi.fn(async () => {});
  const { startDrag, updateTimelineFromPosition, finishDrag } = createDragEngine(hookStoreState, save);
  show([saturday]);
  // With a mouse, one `finishDrag` can reach the save; a touch drop would stop to be confirmed
  // first.
  startDrag({ event: lunch as BlockedTimeEvent, timeline: saturday, isMouse: true });
  // 0.6 of a day is 14:24, well away from noon. Without a change of time, the engine would end the
  // drag before saving, and the first case would fail.
  updateTimelineFromPosition(0.6);
  show(shown);
  await finishDrag();
  expect(save).toHaveBeenCalledTimes(saves);
  expect(hookStoreState.drag.getState().draggingEvent).toBeNull();
});
