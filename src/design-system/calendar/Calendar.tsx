/*
 * Draws one month as a table of days, with arrows to the neighbouring months. The central state is
 * `cursor`, the focused day, which also decides the month on show; clicks, arrows and focus
 * changes from react-aria all go through `moveTo`. The aria attributes of the grid come from
 * react-aria, while the weeks and the state of each day are worked out here. The selection belongs
 * to the caller: a click is only reported, and the marking changes when new `selectedDays` come
 * in.
 */
import { type CalendarDate, GregorianCalendar, parseDate } from '@internationalized/date';
import { useState } from 'react';
import { useCalendar, useCalendarGrid } from 'react-aria/useCalendar';
import { useCalendarState } from 'react-stately/useCalendarState';
import { ChevronLeftIcon } from '#src/design-icons/ChevronLeftIcon.tsx';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { type CommonProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { kitAttributes } from '#src/design-system/menu/kitAttributes.ts';
import { __ } from '#src/design-system/texts.ts';
import { writeFirstOfMonth } from '#src/localisation/dates/writeFirstOfMonth.ts';
import { getCurrentLocale } from '#src/localisation/languages/currentLanguage.ts';
import { keepFormatters } from '#src/localisation/locale/keepFormatters.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { CalendarDay } from './CalendarDay.tsx';
import { daySelection, type SelectedDays } from './daySelection.ts';
import type { ChosenEnd } from './getRangeModifiers.ts';

const look = recipe({ base: { display: 'grid', gap: '100', width: '[308px]', maxWidth: 'fullWidth' } });
const head = css({ display: 'flex', alignItems: 'center', justifyContent: 'space-between' });
const title = css({ textStyle: 'body.s.semibold' });
const table = css({ width: 'fullWidth', tableLayout: 'fixed' });
const weekday = css({ height: '400', textStyle: 'body.xs.regular', color: 'foreground.neutralFaded' });

/**
 * In the order of `getUTCDay`, so an index here means the same day as a number in
 * `firstDayOfWeek`.
 */
const WEEKDAYS = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'] as const;
const createCalendar = () => new GregorianCalendar();

/**
 * Formatters are asked for in UTC because `new Date` reads "YYYY-MM-DD" as midnight UTC: in a time
 * zone behind it, 2027-03-01 would be written as 28 February. The calendar is fixed as well, since
 * some locales default to another one, while the grid counts Gregorian months.
 */
const formatterFor = keepFormatters<Intl.DateTimeFormatOptions, Intl.DateTimeFormat>(Intl.DateTimeFormat);
const written = (options: Intl.DateTimeFormatOptions) => (day: string) =>
  writeFirstOfMonth(
    formatterFor({ ...options, calendar: 'gregory', timeZone: 'UTC' }).format(new Date(day)),
    getCurrentLocale().locale,
  );
const formatWholeDate = written({ dateStyle: 'full' });
const formatMonth = written({ month: 'long', year: 'numeric' });
const shortWeekday = written({ weekday: 'short' });
const narrowWeekday = written({ weekday: 'narrow' });

// Arabic has no short names, and the full ones don't fit above a column.
const formatWeekday = (day: string) =>
  shortWeekday(day).length > 4 ? narrowWeekday(day) : shortWeekday(day);

/**
 * Cuts "2026-03-24" to "2026-03", which is enough to compare months.
 */
const monthOf = (day: string) => day.slice(0, 7);

/** Days are passed in and out as "YYYY-MM-DD". */
interface CalendarProps extends CommonProps {
  /** Today by the business's calendar. */
  currentDate: string;
  /** Any day of the month to show; by default this month. */
  month?: string;
  /** Receives the first day of the new month. */
  onMonthChange?: (month: string) => void;
  /**
   * Takes a single day as well as a range with `from` and `to`.
   */
  selectedDays?: SelectedDays;
  choosing?: ChosenEnd;
  /**
   * Called for every day drawn, on each render, so it should be quick and free of side effects.
   */
  disabledDays?: (day: string) => boolean;
  /**
   * Called after the calendar has moved to the day, so `onMonthChange` comes first if the day lies
   * in another month.
   */
  onDayClick?: (day: string) => void;
  /** 0 is Sunday, 1 Monday. */
  firstDayOfWeek?: number;
  /** Always shows six weeks, including days of the neighbouring months, so that the height never changes. */
  fixedWeeks?: boolean;
  showTodayMark?: boolean;
  /** Focuses the day of `month`. */
  autoFocus?: boolean;
  formatMonthTitle?: (firstDay: string) => string;
  /**
   * Receives a date from the top row, which can belong to the previous month.
   */
  formatWeekdayShort?: (day: string) => string;
}

/** One month in which to choose days. */
export function Calendar({
  currentDate,
  month = currentDate,
  onMonthChange,
  selectedDays,
  choosing,
  disabledDays,
  onDayClick,
  firstDayOfWeek: weekStart = 0,
  fixedWeeks = false,
  showTodayMark = true,
  autoFocus,
  formatMonthTitle = formatMonth,
  formatWeekdayShort = formatWeekday,
  ...rest
}: CalendarProps) {
  // `askedFor` is the `month` that the cursor was last matched with. It tells a new value of the
  // prop from a move made inside the calendar.
  const [cursor, setCursor] = useState({ askedFor: month, date: parseDate(month) });
  // Setting state while rendering makes React start over before it draws the children, so the old
  // month is never shown for the new prop. If the new month is already on show, the cursor keeps
  // its day: after an arrow has moved it to 24 April, a caller that answers with 2026-04-01 leaves
  // it on the 24th.
  if (cursor.askedFor !== month) {
    const isShown = monthOf(month) === monthOf(cursor.date.toString());
    setCursor({ askedFor: month, date: isShown ? cursor.date : parseDate(month) });
  }

  function moveTo(date: CalendarDate) {
    // Stores the current prop, not the new date, so a caller that never changes `month` doesn't
    // pull the calendar back.
    setCursor({ askedFor: month, date });
    const itsMonth = monthOf(date.toString());
    // Compares with the cursor from before the move: going from 31 March to 1 April reports
    // "2026-04-01", and a move within March reports nothing.
    if (itsMonth !== monthOf(cursor.date.toString())) onMonthChange?.(`${itsMonth}-01`);
  }

  const firstDayOfWeek = WEEKDAYS[weekStart % 7];
  // The value stays null because the selection is drawn from `selectedDays`; the hooks only need
  // to know about focus.
  const options = {
    value: null,
    focusedValue: cursor.date,
    onFocusChange: moveTo,
    firstDayOfWeek,
    autoFocus,
  };
  const state = useCalendarState({ ...options, locale: getCurrentLocale().locale, createCalendar });
  const { calendarProps } = useCalendar(options, state);
  const { gridProps, headerProps } = useCalendarGrid({ firstDayOfWeek }, state);

  const first = cursor.date.set({ day: 1 });
  // Counts the cells before the 1st. March 2026 begins on a Sunday, so with weeks from Monday this
  // is (0 - 1 + 7) % 7 = 6. Adding 7 keeps the remainder from being negative.
  const daysBefore = (new Date(first.toString()).getUTCDay() - weekStart + 7) % 7;
  // With those 6 cells, March 2026 needs 37 / 7, rounded up to 6 rows; with weeks from Sunday it
  // needs only 5. No month needs more than 37 cells, so six rows are enough for all.
  const weekCount = fixedWeeks ? 6 : Math.ceil((daysBefore + first.calendar.getDaysInMonth(first)) / 7);
  // Offsets below zero reach into the previous month: in the same example the first cell is 1
  // March less 6 days, 23 February.
  const weeks = Array.from({ length: weekCount }, (_, week) =>
    WEEKDAYS.map((_name, column) => first.add({ days: week * 7 + column - daysBefore })),
  );
  const selectionOf = daySelection(selectedDays, choosing);

  function drawDay(date: CalendarDate, column: number) {
    const day = date.toString();
    const isOutside = date.month !== first.month;
    // The empty cell keeps the following days in their columns.
    if (isOutside && !fixedWeeks) return <td key={column} aria-hidden />;
    // The cursor is in the month on show, so exactly one day is the tab stop.
    const isTabStop = date.compare(cursor.date) === 0;
    return (
      <CalendarDay
        key={column}
        {...selectionOf(day)}
        isOutside={isOutside}
        isTabStop={isTabStop}
        number={formatNumber(date.day)}
        label={formatWholeDate(day)}
        isToday={showTodayMark && day === currentDate}
        isDisabled={disabledDays?.(day) ?? false}
        hasFocus={isTabStop && state.isFocused}
        onAction={() => {
          // Brings the neighbouring month into view if the day belongs to it.
          moveTo(date);
          onDayClick?.(day);
        }}
      />
    );
  }

  const arrow = { variant: 'tertiary', shape: 'circle', isLabelHidden: true } as const;
  return (
    <div {...kitAttributes(calendarProps)} {...getHtmlProps(rest, look())}>
      <div className={head}>
        <Button
          {...arrow}
          icon={ChevronLeftIcon}
          onAction={() => moveTo(cursor.date.subtract({ months: 1 }))}
        >
          {__('Previous month')}
        </Button>
        <div className={title}>{formatMonthTitle(first.toString())}</div>
        <Button {...arrow} icon={ChevronRightIcon} onAction={() => moveTo(cursor.date.add({ months: 1 }))}>
          {__('Next month')}
        </Button>
      </div>
      <table {...gridProps} className={table}>
        <thead {...headerProps}>
          <tr>
            {weeks[0]!.map((date, column) => (
              <th key={column} className={weekday}>
                {formatWeekdayShort(date.toString())}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {weeks.map((days, week) => (
            <tr key={week}>{days.map(drawDay)}</tr>
          ))}
        </tbody>
      </table>
    </div>
  );
}
Calendar.displayName = 'Quorvel.DesignSystem.Calendar';
