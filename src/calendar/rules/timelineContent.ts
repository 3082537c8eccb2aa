import type { CalendarEvent, TimeOffEvent } from '#src/calendar/state/CalendarEvent.ts';
import type { Timeline, TimeRange } from '#src/calendar/state/Timeline.ts';
import { BOOKABLE_ASSET_TYPE } from '#src/calendar/wire.ts';

type Content = Pick<Timeline, 'events' | 'highlights'>;

const isTimeOff = (event: CalendarEvent): event is TimeOffEvent => event.type === 'time-off';
const isBox = ({ type }: CalendarEvent) => type === 'booking' || type === 'blocked-time';

export const isCoveredByTimeOff = (
  { startSeconds, endSeconds }: TimeRange,
  timesOff: readonly Pick<TimeOffEvent, 'startSeconds' | 'endSeconds'>[],
) => timesOff.some((time) => time.startSeconds <= startSeconds && time.endSeconds >= endSeconds);

/** The timeline without leave, and without the shifts that leave covers. */
export function withoutTimeOff<Given extends Content>(timeline: Given): Given {
  const timesOff = timeline.events.filter(isTimeOff);
  return {
    ...timeline,
    events: timeline.events.filter(isBox),
    highlights: timeline.highlights.filter((shift) => !isCoveredByTimeOff(shift, timesOff)),
  };
}

/** False for people who have the day off or are on leave all day, and have nothing booked. */
export function timelineHasContent(timeline: Content): boolean {
  const { events, highlights } = withoutTimeOff(timeline);
  return events.length > 0 || highlights.length > 0;
}

/** Has hours or a booking on that day. A lunch that repeats every day doesn't bring anybody back from leave. */
export function isAtWork(timeline: Content): boolean {
  const { events, highlights } = withoutTimeOff(timeline);
  return highlights.length > 0 || events.some(({ type }) => type === 'booking');
}

export const getContentEmployeeIds = (timelines: readonly Timeline[]) =>
  timelines
    .filter((timeline) => timeline.type === BOOKABLE_ASSET_TYPE.EMPLOYEE && timelineHasContent(timeline))
    .map(({ id }) => id);
