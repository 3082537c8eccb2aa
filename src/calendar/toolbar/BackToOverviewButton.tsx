/*
 * Shows a button on the day view while the timelines store holds a link back to the view the day
 * was opened from. Pressing it turns the link's query into page params and redirects the calendar
 * to them. The link is dropped when the view stops being a day or the button unmounts, so it can't
 * show up on a later, unrelated day.
 */
import { useEffect } from 'react';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { calendarTimelinesStore } from '#src/calendar/data/calendarTimelinesStore.ts';
import { readPageParams } from '#src/calendar/state/calendarAddress.ts';
import { useCalendar, useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { __ } from '#src/calendar/texts.ts';
import { CALENDAR_VIEW } from '#src/calendar/wire.ts';

/** On a day that was opened from a week or a month, leads back there. */
export function BackToOverviewButton() {
  const { redirect } = useCalendarState();
  const link = calendarTimelinesStore(({ backToCollapsedViewLink }) => backToCollapsedViewLink);
  const isDay = useCalendar('params', ({ calendarView }) => calendarView === CALENDAR_VIEW.DAY);
  // Leaving the day view removes the way back.
  useEffect(
    () => (isDay ? () => calendarTimelinesStore.setState({ backToCollapsedViewLink: undefined }) : undefined),
    [isDay],
  );
  // This return has to stay below the hooks, which must run in the same order on each render.
  if (!link || !isDay) return null;
  // Only the query matters here: "/a?b=1" is read as "?b=1".
  const params = readPageParams(link.slice(link.indexOf('?')));
  return (
    <Button variant="tertiary" icon={ArrowLeftIcon} isLabelHidden onAction={() => redirect(params)}>
      {params.calendarView === CALENDAR_VIEW.MONTH ? __('Back to the month') : __('Back to the overview')}
    </Button>
  );
}
