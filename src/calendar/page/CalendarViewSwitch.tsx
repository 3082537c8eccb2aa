/*
 * Chooses the view that fills the calendar: the month first, then the collapsed view, and
 * otherwise the timeline. The first two are loaded when they are first needed, while the timeline
 * is imported together with this module.
 */
import { useFlag } from '#src/core/flags/useFlag.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { shouldUseCollapsedView } from '#src/calendar/rules/openCalendar.ts';
import { useCalendar } from '#src/calendar/state/useCalendar.ts';
import { calendarClock } from '#src/calendar/timeline/calendarClock.ts';
import { TimelineView } from '#src/calendar/timeline/TimelineView.tsx';
import { CALENDAR_VIEW } from '#src/calendar/wire.ts';
import { RenderMeasurement } from './RenderMeasurement.tsx';

const CalendarCollapsedView = loadableWithRetry(
  () => import('#src/calendar/overview/CalendarCollapsedView.tsx'),
);
const MonthView = loadableWithRetry(() => import('#src/calendar/overview/MonthView.tsx'));

export function CalendarViewSwitch() {
  const view = useCalendar('params', ({ calendarView }) => calendarView ?? CALENDAR_VIEW.DAY);
  // Missing columns are judged as an empty list. For the month the answer has no effect, because
  // that view is checked first.
  const isCollapsed = useCalendar('params', ({ columns = [] }) => shouldUseCollapsedView(view, columns));
  const isMeasured = useFlag('DOLWEN_CALENDAR_MEASURE_TIMELINE_VIEW_PERFORMANCE');
  // Needed only as the key of the timeline, but as a hook it must stand above the returns. A
  // changed key makes React mount a fresh TimelineView without its old state.
  const today = calendarClock((clock) => clock.today);
  if (view === CALENDAR_VIEW.MONTH) return <MonthView />;
  if (isCollapsed) return <CalendarCollapsedView />;

  // On a new day the view starts again at the first shift, not where it was left the day before.
  const timeline = <TimelineView key={today} />;
  return isMeasured ? (
    <RenderMeasurement id="TimelineView" view={view}>
      {timeline}
    </RenderMeasurement>
  ) : (
    timeline
  );
}
