/*
 * Lets people choose a date range with period buttons, a select, two text fields or a calendar.
 * The dates in the form are one draft, `range`, which the caller gets only when the form is
 * submitted; a period button applies its own dates at once. Picked and typed days make the draft a
 * custom range, while shortcuts are resolved against the business day. `month` and `picks` change
 * along with the draft, so that the calendar and the fields show what was just chosen.
 */
import { type FormEvent, useRef, useState } from 'react';
import { DATE_RANGE_PRESET, getDateRangePreset } from '#src/core/dates/dateRangePresets.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Calendar } from '#src/design-system/calendar/Calendar.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { type DateRangeFilters, isValidDay, resolveDateRange, toDayText } from './dateRangeFilters.ts';
import { DATE_RANGE_FILTER_TEXTS as TEXTS } from './dateRangeFilterTexts.ts';
import { FilterDateInput } from './FilterDateInput.tsx';
import { useBusinessDay } from './useDateRange.ts';

/**
 * Stands for a range chosen by day. The select also falls back to it if the draft's shortcut isn't
 * among the offered ones.
 */
const { CUSTOM } = DATE_RANGE_PRESET;

/** The periods that people ask for every day, the most frequent first. */
const USUAL_PERIODS = [
  'today',
  'yesterday',
  'week_to_date',
  'last_7_days',
  'month_to_date',
  'last_month',
  'tomorrow',
  'next_7_days',
  'next_30_days',
  'next_month',
];
/**
 * Applied after the filter, so a period that isn't offered makes room for a later one: without
 * "yesterday", "tomorrow" becomes the sixth button.
 */
const MOST_BUTTONS = 6;

/**
 * `minmax(0, 1fr)` lets the column get narrower than its content, which a plain `1fr` wouldn't.
 */
const frame = css({
  display: 'grid',
  gap: '200',
  padding: '100',
  gridTemplateColumns: 'minmax(0, 1fr)',
  tablet: { gridTemplateColumns: '[auto minmax(0, 1fr)]' },
});
const periods = css({
  display: 'flex',
  flexWrap: 'wrap',
  gap: '100',
  tablet: { flexDirection: 'column', flexWrap: 'nowrap' },
});
const panel = css({ display: 'grid', gap: '200', gridTemplateColumns: 'minmax(0, 1fr)' });
const pair = css({ display: 'grid', gridTemplateColumns: '1fr 1fr', alignItems: 'start', gap: '100' });

export interface DateRangePanelOptions {
  /** Days that can't be picked or typed. A shortcut may still include them. */
  disabledDays?: (day: string) => boolean;
  /** For records with several dates: the ones to choose from. */
  dateColumns?: readonly { id: string; title: string }[];
  /**
   * Only the starting choice: the panel keeps its own state from then on.
   */
  dateColumn?: string;
}

interface DateRangePanelProps extends DateRangePanelOptions {
  /**
   * What is applied now. It marks the selected period button and starts the draft, but later
   * changes don't reach an open panel's draft.
   */
  value: DateRangeFilters;
  /**
   * Their order is the order in the select. The buttons keep the order of `USUAL_PERIODS` instead.
   */
  shortcuts: readonly string[];
  /**
   * Also gets the chosen date column, from the buttons as well as from the form. The panel doesn't
   * close itself.
   */
  onApply: (range: DateRangeFilters, dateColumn?: string) => void;
  onCancel: () => void;
}

export default function DateRangePanel({
  value,
  shortcuts,
  disabledDays = () => false,
  dateColumns = [],
  dateColumn: givenColumn,
  onApply,
  onCancel,
}: DateRangePanelProps) {
  const [dateColumn, setDateColumn] = useState(givenColumn);
  const businessDay = useBusinessDay();
  const { today, firstDayOfWeek } = businessDay;
  // Without a range, the draft starts as today only, so that the fields and the calendar have a
  // day to show.
  const [range, setRange] = useState(
    value.dateFrom ? value : { dateShortcut: CUSTOM, dateFrom: today, dateTo: today },
  );
  const [month, setMonth] = useState(range.dateTo);
  const [isChoosingEnd, setIsChoosingEnd] = useState(false);
  // Picking a day resets the two fields, so that it replaces an invalid text even if the day stays the same.
  const [picks, setPicks] = useState(0);
  const { dateShortcut, dateFrom, dateTo } = range;
  const formRef = useRef<HTMLFormElement>(null);

  const usual = USUAL_PERIODS.filter((period) => shortcuts.includes(period)).slice(0, MOST_BUTTONS);
  // Keeps the draft's dates for a shortcut that has no range of its own, such as a custom one, as
  // long as they are valid and in order.
  const rangeOf = (shortcut: string) => resolveDateRange({ ...range, dateShortcut: shortcut }, businessDay);

  function pickShortcut(shortcut: string) {
    const picked = rangeOf(shortcut);
    setRange(picked);
    // Shows today's month if the range includes today, or else the month in which it starts. With
    // today at 2024-05-15, a range from 2024-04-01 to 2024-04-30 shows April. Comparing texts
    // works because "YYYY-MM-DD" sorts by date.
    setMonth(picked.dateTo < today || picked.dateFrom > today ? picked.dateFrom : today);
    setIsChoosingEnd(false);
    setPicks(picks + 1);
  }
  // The first click makes a range of one day, and the second one completes it in either direction:
  // the 12th and then the 5th give the 5th to the 12th. A third click starts again.
  function pickDay(day: string) {
    const other = isChoosingEnd ? dateFrom : day;
    setRange({
      dateShortcut: CUSTOM,
      dateFrom: day < other ? day : other,
      dateTo: day < other ? other : day,
    });
    setIsChoosingEnd(!isChoosingEnd);
    setPicks(picks + 1);
  }
  // Leaves `picks` alone, because a new key would remount both fields and take the focus away from
  // the one being typed in.
  function typeDay(end: 'dateFrom' | 'dateTo', date: Date) {
    const day = toDayText(date);
    // An end date that was invalid may be valid with a new start date.
    const typedEnd = new FormData(formRef.current!).get('date-to');
    // If the range is May 10 to 12 and the end field holds a rejected May 8, typing May 1 as the
    // start makes the range May 1 to 8. An unreadable end text leaves the last good end date in
    // place.
    const lastDay = isValidDay(typedEnd) ? typedEnd : dateTo;
    // A start date after the end date moves the end date, too, because people type that next.
    setRange({ dateShortcut: CUSTOM, dateFrom, dateTo: day > lastDay ? day : lastDay, [end]: day });
    setMonth(day);
    setIsChoosingEnd(false);
  }
  function apply(event: FormEvent<HTMLFormElement>) {
    event.preventDefault();
    // It may be inside the filters drawer, whose form must not be submitted by it.
    event.stopPropagation();
    // The draft holds only accepted days, so applying it despite a wrong text would send other
    // dates than the fields show.
    const wrongField = event.currentTarget.querySelector<HTMLElement>('[aria-invalid="true"]');
    if (wrongField) wrongField.focus();
    else onApply(range, dateColumn);
  }

  return (
    <div className={frame}>
      <fieldset aria-label={__('Usual periods')} className={periods}>
        {usual.map((period) => (
          <Button
            key={period}
            variant="secondary"
            shape="pill"
            size="s"
            isSelected={value.dateShortcut === period}
            onAction={() => onApply(rangeOf(period), dateColumn)}
          >
            {getDateRangePreset(period).label}
          </Button>
        ))}
      </fieldset>
      <form ref={formRef} noValidate className={panel} onSubmit={apply}>
        <Select
          label={TEXTS.rangeLabel}
          name="date-shortcut"
          size="small"
          value={shortcuts.includes(dateShortcut) ? dateShortcut : CUSTOM}
          onChange={({ target }) => pickShortcut(target.value)}
        >
          {shortcuts
            .filter((shortcut) => shortcut !== CUSTOM)
            .map((shortcut) => (
              <Select.Option key={shortcut} value={shortcut}>
                {getDateRangePreset(shortcut).label}
              </Select.Option>
            ))}
          <Select.Option value={CUSTOM}>{TEXTS.customShortcutLabel}</Select.Option>
        </Select>
        {dateColumns.length > 1 && (
          <Select
            label={TEXTS.typeLabel}
            size="small"
            value={dateColumn}
            onChange={({ target }) => setDateColumn(target.value)}
          >
            {dateColumns.map(({ id, title }) => (
              <Select.Option key={id} value={id}>
                {title}
              </Select.Option>
            ))}
          </Select>
        )}
        <div key={picks} className={pair}>
          <FilterDateInput
            name="date-from"
            label={TEXTS.dateFromLabel}
            errorMessage={TEXTS.invalidDateFromError}
            initialValue={dateFrom}
            validate={(day) => !disabledDays(day)}
            onChange={(date) => typeDay('dateFrom', date)}
          />
          <FilterDateInput
            name="date-to"
            label={TEXTS.dateToLabel}
            errorMessage={TEXTS.invalidDateToError}
            initialValue={dateTo}
            validate={(day) => day >= dateFrom && !disabledDays(day)}
            onChange={(date) => typeDay('dateTo', date)}
          />
        </div>
        <Calendar
          currentDate={today}
          firstDayOfWeek={firstDayOfWeek}
          month={month}
          onMonthChange={setMonth}
          selectedDays={{ from: dateFrom, to: dateTo }}
          onDayClick={pickDay}
          disabledDays={disabledDays}
          fixedWeeks
          showTodayMark
          css={{ marginInline: 'auto' }}
        />
        <div className={pair}>
          <Button variant="secondary" isFull qaType="date-range-cancel" onAction={onCancel}>
            {__('Cancel')}
          </Button>
          <Button type="submit" isFull qaType="date-range-apply">
            {__('Apply')}
          </Button>
        </div>
      </form>
    </div>
  );
}
