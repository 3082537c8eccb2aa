/*
 * Lets the days and times that suit the client be chosen for a waitlist entry. The draft in the
 * context holds one flat list of ranges, each with its date; the step groups it by day for the
 * calendar and the cards. Changes from both go through setDay, which rewrites the ranges of one
 * date and leaves the others alone. Inside a card, DayWishes treats the whole day as a special
 * case that gives way to the first narrower range and comes back when the last one is removed.
 */
import { useState } from 'react';
import { formatDay, useClock } from '#src/appointments/booking-flow/useClock.ts';
import { StepHeader } from '#src/appointments/edit-drawer/StepHeader.tsx';
import { __ } from '#src/appointments/texts.ts';
import { MOST_PREFERRED_TIMES } from '#src/appointments/wire.ts';
import { secondsToHms } from '#src/core/dates/secondsOfDay.ts';
import { CloseCompactIcon } from '#src/design-icons/CloseCompactIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Calendar } from '#src/design-system/calendar/Calendar.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { BODY_UNDER_TITLE, spread } from './entryParts.tsx';
import {
  byDay,
  formatPreferredTimeRange,
  isSameMonth,
  isSameRange,
  type PreferredTimeRange,
  presetTimeRanges,
  secondsOfRange,
  WHOLE_DAY,
} from './preferredTimes.ts';
import { SuggestionPills, TimeSelect } from './timeControls.tsx';
import { useWaitlistEntryContext } from './WaitlistEntryContext.ts';
import { PreferredTimesNextFooter } from './wizardFooters.tsx';

const HOUR = 3600;
/**
 * Quarter hours from 00:15 (1 × 900 seconds) to 23:45 (95 × 900). Midnight is left out, since an
 * open start or end is stored as null and shown as the start or end of the day.
 */
const TIMES = Array.from({ length: 95 }, (_, index) => secondsToHms((index + 1) * 900));

const card = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr)]',
  gap: '100',
  minWidth: '0',
  paddingBlockStart: '100',
  borderBlockStart: '1px solid var(--color-border-neutral-faded)',
});
const rangeRow = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) minmax(0, 1fr) auto]',
  alignItems: 'center',
  gap: '50',
  tablet: { gap: '100' },
});

export function PreferredTimesStep({ onNext, onBack }: { onNext: () => void; onBack: () => void }) {
  const { waitlistEntryDetails, setPreferredTimes } = useWaitlistEntryContext();
  const { preferredTimes: times } = waitlistEntryDetails;
  const { today, weekStart } = useClock();
  const days = byDay(times);
  const dates = days.map(([date]) => date);
  // Opens on the first chosen date that isn't past, so an older entry doesn't open on a month that
  // is over. If every chosen date has passed, or none is chosen, it opens on today.
  const [month, setMonth] = useState(dates.find((date) => date >= today) ?? today);
  // Counts ranges and not days: one day with three ranges uses up three places.
  const isFull = times.length >= MOST_PREFERRED_TIMES;

  // Takes out everything stored for the date and appends the new ranges at the end. An empty list
  // therefore removes the day, and the other days keep their ranges and order.
  const setDay = (date: string, ranges: readonly PreferredTimeRange[]) =>
    setPreferredTimes([
      ...times.filter((time) => time.date !== date),
      ...ranges.map(({ fromTime, toTime }) => ({ date, fromTime, toTime })),
    ]);

  // Clicking a chosen day drops it with all its ranges; clicking another adds it as a whole day.
  // Past days, and further days once the list is full, are disabled, but a chosen day stays
  // clickable in both cases so that it can be taken out again.
  return (
    <>
      <StepHeader
        title={__('Preferred times')}
        description={__('Choose all the days that work for the client')}
        onBack={onBack}
      />
      <Drawer.Body isPadded css={{ ...BODY_UNDER_TITLE, gap: '150' }}>
        <Calendar
          css={{ alignSelf: 'center' }}
          currentDate={today}
          month={month}
          // Months in the past can't be chosen.
          onMonthChange={(next) => setMonth(next > today || isSameMonth(next, today) ? next : today)}
          firstDayOfWeek={weekStart}
          selectedDays={dates}
          disabledDays={(date) => !dates.includes(date) && (date < today || isFull)}
          onDayClick={(date) => setDay(date, dates.includes(date) ? [] : [WHOLE_DAY])}
        />
        {days.map(([date, ranges]) => (
          <DayWishes
            key={date}
            date={date}
            ranges={ranges}
            isFull={isFull}
            onChange={(next) => setDay(date, next)}
          />
        ))}
      </Drawer.Body>
      <PreferredTimesNextFooter onAction={onNext} />
    </>
  );
}

interface DayWishesProps {
  date: string;
  ranges: readonly PreferredTimeRange[];
  /**
   * Refers to the whole entry, so a card with a single range can be full because of the other
   * days.
   */
  isFull: boolean;
  /** Removing the last range removes the day. */
  onChange: (ranges: readonly PreferredTimeRange[]) => void;
}

function DayWishes({ date, ranges, isFull, onChange }: DayWishesProps) {
  const { is24Hours } = useClock();
  // True only if the whole day is the one range. Next to another range it would count as an
  // ordinary part and get its own row.
  const isWholeDay = ranges.length === 1 && isSameRange(ranges[0]!, WHOLE_DAY);
  // The whole day isn't a part. It shows no row, and the first range added takes its place instead
  // of standing beside it.
  const parts = isWholeDay ? [] : ranges;
  // Emptying the parts falls back to the whole day, so the day itself stays chosen. Removing it is
  // left to the trash button, which calls onChange with an empty list directly.
  const setParts = (next: readonly PreferredTimeRange[]) => onChange(next.length ? next : [WHOLE_DAY]);
  // Looks at ranges and not at parts, so the suggestion for the whole day can be shown as selected
  // too.
  const has = (preset: PreferredTimeRange) => ranges.some((range) => isSameRange(range, preset));

  // Choosing the whole day discards the narrower ranges. Any other suggestion is removed if
  // present and added if not. A full list blocks adding except on a whole day, where the new range
  // replaces the old one and the number stays the same.
  function toggle(preset: PreferredTimeRange) {
    if (isSameRange(preset, WHOLE_DAY)) setParts([]);
    else if (has(preset)) setParts(parts.filter((range) => !isSameRange(range, preset)));
    else if (isWholeDay || !isFull) setParts([...parts, preset]);
  }

  function addRange() {
    // Starts where the latest part ends, but not before 9:00 and not after 22:00. Without parts
    // this gives 9:00 to 10:00, after a part ending at 12:00 it gives 12:00 to 13:00, and after
    // one ending at 23:30 it gives 22:00 to 23:00, which overlaps but stays within the day.
    const start = Math.min(Math.max(9 * HOUR, ...parts.map((range) => secondsOfRange(range).end)), 22 * HOUR);
    setParts([...parts, { fromTime: secondsToHms(start), toTime: secondsToHms(start + HOUR) }]);
  }

  // Rows are keyed by position, because a key made of the times would change with each edit and
  // mount the row anew. Moving the start from 9:00 to 10:00 in a range ending at 10:00 clears the
  // end, since an equal end counts as too early. The end offers just the times after the start.
  // The add button stays usable on a whole day even when the list is full, for the same reason as
  // in toggle.
  return (
    <fieldset aria-label={formatDay(date)} className={card}>
      <div className={spread}>
        <Text font="body-s-semibold">{formatDay(date)}</Text>
        <Button variant="tertiary" icon={TrashIcon} isLabelHidden onAction={() => onChange([])}>
          {__('Remove %{name}', { name: formatDay(date) })}
        </Button>
      </div>
      <SuggestionPills suggestions={presetTimeRanges()} suggestionAction={toggle} isSelectedSuggestion={has}>
        {parts.map(({ fromTime, toTime }, index) => (
          <div key={index} className={rangeRow}>
            <TimeSelect
              name={__('From')}
              placeholder={__('Start of day')}
              value={fromTime}
              timeOptions={TIMES}
              isTimeFormat24h={is24Hours}
              // If the end would be before the start, it is cleared.
              onSelect={(from) =>
                setParts(
                  parts.with(index, {
                    fromTime: from,
                    toTime: from && toTime && toTime <= from ? null : toTime,
                  }),
                )
              }
            />
            <TimeSelect
              name={__('Until')}
              placeholder={__('End of day')}
              value={toTime}
              timeOptions={TIMES.filter((time) => time > (fromTime ?? ''))}
              isTimeFormat24h={is24Hours}
              onSelect={(to) => setParts(parts.with(index, { fromTime, toTime: to }))}
            />
            <Button
              variant="tertiary"
              icon={CloseCompactIcon}
              isLabelHidden
              onAction={() => setParts(parts.toSpliced(index, 1))}
            >
              {__('Remove %{name}', { name: formatPreferredTimeRange(fromTime, toTime, is24Hours) })}
            </Button>
          </div>
        ))}
        <Button
          variant="tertiary"
          icon={PlusIcon}
          iconPosition="left"
          css={{ justifySelf: 'start', paddingInline: '100' }}
          isDisabled={isFull && !isWholeDay}
          onAction={addRange}
        >
          {__('Add time range')}
        </Button>
      </SuggestionPills>
    </fieldset>
  );
}
