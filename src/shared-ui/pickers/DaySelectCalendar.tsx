/*
 * Shows one month of days, with a list of years above it on request, and reports a picked day
 * without keeping it. The only state is the month in view, which the year list and the calendar
 * both read and change. What the caller passes for today and the start of the week wins over the
 * business's settings from the store. Days are "YYYY-MM-DD" strings, so comparing them as text
 * puts them in date order.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { Calendar } from '#src/design-system/calendar/Calendar.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { __ } from '#src/shared-ui/texts.ts';

export interface DayLimits {
  value?: string | null;
  initialMonth?: string;
  /** Today and the first day of the week are the business's by default. */
  currentDate?: string;
  firstDayOfWeek?: number;
  disableBeforeDate?: string;
  disableAfterDates?: string;
  /** Also offers the years to choose from, for days that may be far away. */
  hasYears?: boolean;
}

const IN_POPOVER = { autoFocus: true, fixedWeeks: true };
const column = css({ display: 'grid', justifyItems: 'center', gap: '100' });

const YEARS_BACK = 100;
const YEARS_AHEAD = 10;

const yearOf = (day: string) => Number(day.slice(0, 4));

interface YearsProps {
  /**
   * Both ends are offered, newest first: 2020 to 2024 gives five options. The calendar below
   * stretches the range to the year in view, so the select has an option for its value.
   */
  first: number;
  last: number;
  month: string;
  onChange: (month: string) => void;
}

/**
 * Choosing a year keeps the month but goes to its first day: "2024-02-29" with 2023 becomes
 * "2023-02-01", never a day which that year lacks.
 */
const Years = ({ first, last, month, onChange }: YearsProps) => (
  <Select
    isLabelHidden
    size="small"
    label={__('Year')}
    value={String(yearOf(month))}
    onChange={({ target }) => onChange(`${target.value}${month.slice(4, 7)}-01`)}
  >
    {Array.from({ length: last - first + 1 }, (_, index) => String(last - index)).map((year) => (
      <Select.Option key={year} value={year}>
        {year}
      </Select.Option>
    ))}
  </Select>
);

export default function DaySelectCalendar({
  value,
  initialMonth,
  currentDate,
  firstDayOfWeek,
  disableBeforeDate: first,
  disableAfterDates: last,
  hasYears = false,
  qaType,
  onPick,
}: DayLimits & { qaType?: string; onPick: (day: string) => void }) {
  const timeZone = useSelector(providerSelectors.getProvider)?.timeZone;
  const weekStart = useSelector(providerSelectors.getProviderFirstDayOfWeekIndex);
  // The business's time zone decides the date, which can differ from the browser's around
  // midnight. Without one, the system's zone is used.
  const today = currentDate ?? Temporal.Now.plainDateISO(timeZone ?? undefined).toString();
  // An empty value falls through to the next choice. This is read on mounting only; a later change
  // of value doesn't move the view.
  const [month, setMonth] = useState(value || initialMonth || today);
  // The limits themselves can be picked: with "2024-05-10" as the first day, the 9th is off and
  // the 10th isn't. A missing limit leaves that side open.
  const isOff = (day: string) => Boolean((first && day < first) || (last && day > last));
  return (
    <div className={column}>
      {hasYears && (
        <Years
          first={Math.min(first ? yearOf(first) : yearOf(today) - YEARS_BACK, yearOf(month))}
          last={Math.max(last ? yearOf(last) : yearOf(today) + YEARS_AHEAD, yearOf(month))}
          month={month}
          onChange={setMonth}
        />
      )}
      <Calendar
        {...IN_POPOVER}
        qaType={qaType}
        currentDate={today}
        month={month}
        onMonthChange={setMonth}
        firstDayOfWeek={firstDayOfWeek ?? weekStart}
        selectedDays={value ? [value] : []}
        disabledDays={isOff}
        onDayClick={(day) => isOff(day) || onPick(day)}
      />
    </div>
  );
}
