/*
 * Opens a popover with a calendar and a row of shortcuts that count whole weeks from today. Both
 * lead through one function, which turns the calendar to the chosen day and then closes the
 * popover. The date and view shown come from the calendar's params, while today comes from its
 * clock.
 */
import { Button } from '#src/design-system/actions/Button.tsx';
import { Calendar } from '#src/design-system/calendar/Calendar.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Popover } from '#src/design-system/popover/Popover.tsx';
import { addDays, getCalendarDateRange } from '#src/calendar/rules/calendarDays.ts';
import { calendarSettingsStore } from '#src/calendar/state/calendarSettingsStore.ts';
import { useCalendarParams, useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { __, n__ } from '#src/calendar/texts.ts';
import { calendarClock } from '#src/calendar/timeline/calendarClock.ts';
import { navigateToDay, navigateToToday } from '#src/calendar/timeline/navigateCalendar.ts';
import { CALENDAR_VIEW } from '#src/calendar/wire.ts';
import type { MenuPlace } from './CalendarMenu.tsx';

/**
 * Zero is put in front of these when they are rendered and becomes the "Today" button. The others
 * are multiplied by seven: 4 leads to the day 28 days from today.
 */
const WEEKS_AHEAD = [1, 2, 3, 4, 5, 6, 8];

const body = css({
  display: 'grid',
  justifyItems: 'center',
  gap: '150',
  padding: '100',
  smalltablet: { gridAutoFlow: 'column', alignItems: 'start' },
});
/**
 * A wrapping row under the calendar on small screens, a column beside it from the small tablet
 * size up.
 */
const shortcuts = css({
  display: 'flex',
  flexWrap: 'wrap',
  justifyContent: 'center',
  gap: '100',
  smalltablet: { display: 'grid' },
});

/**
 * The count is passed twice: once to choose between singular and plural, once to fill the
 * placeholder.
 */
const weekCountLabel = (count: number) =>
  n__('In %{weekCount} week', 'In %{weekCount} weeks', count, { weekCount: count });

/** A calendar of the month, and the dates that a front desk needs most: "come back in four weeks". */
export default function DateMenu({ triggerRef, onClose }: MenuPlace) {
  const state = useCalendarState();
  const today = calendarClock((clock) => clock.today);
  const weekStart = calendarSettingsStore((settings) => settings.weekStart);
  // Without a date in the params, the calendar opens at today.
  const { date = today, view } = useCalendarParams();
  // In these views the selection covers all the days on screen. In the others, the month included,
  // only the one date is marked.
  const isRange = view === CALENDAR_VIEW.DAY_3 || view === CALENDAR_VIEW.WEEK;

  function turnTo(calendarDate: string) {
    // Today has its own way of navigating, whether it was picked in the calendar or with the
    // shortcut. The comparison is between strings, so both dates need the same format.
    if (calendarDate === today) navigateToToday(state);
    else navigateToDay(state, { calendarDate });
    onClose();
  }

  return (
    <Popover
      shape="sheetResponsive"
      aria-label={__('Date')}
      state={{ isOpen: true, close: onClose }}
      triggerRef={triggerRef}
      placement="bottom start"
    >
      <div className={body}>
        <Calendar
          autoFocus
          fixedWeeks
          showTodayMark
          currentDate={today}
          month={date}
          firstDayOfWeek={weekStart}
          selectedDays={isRange ? getCalendarDateRange(date, view, weekStart) : date}
          onDayClick={turnTo}
        />
        <div className={shortcuts}>
          {[0, ...WEEKS_AHEAD].map((weeks) => (
            <Button
              key={weeks}
              variant="secondary"
              size="s"
              onAction={() => turnTo(addDays(today, weeks * 7))}
            >
              {weeks ? weekCountLabel(weeks) : __('Today')}
            </Button>
          ))}
        </div>
      </div>
    </Popover>
  );
}
