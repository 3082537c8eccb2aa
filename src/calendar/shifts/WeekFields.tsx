/*
 * Edits one week of a plan whose weeks all live in the same form. A day off is an empty list of
 * shifts, so the checkbox of a day has no state of its own: it reflects the list and replaces it
 * when toggled. ShiftRows edits a working day through its own field path, and after such an edit a
 * banner may offer to copy the day to the other working days. The totals leave out blocked times,
 * while the stored shifts keep them.
 */
import { useState } from 'react';
import { __ } from '#src/calendar/texts.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { WEEK_DAYS } from '#src/core/dates/weekDay.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { CopyToAllDaysBanner } from '#src/shared-ui/banners/CopyToAllDaysBanner.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { useWeekDays } from './dayAndTimeFields.tsx';
import { ShiftRows } from './ShiftRows.tsx';
import {
  dayKeyOf,
  type OpeningHoursRange,
  openingShifts,
  scheduledMinutesOfDay,
  type Shift,
  type Times,
  USUAL_SHIFT,
  validateShifts,
} from './shiftRules.ts';
import { weekdayName } from '#src/core/dates/weekdayName.ts';

/** Shifts by weekday, beginning with Sunday as 0. */
export type Week = Readonly<Record<`${number}`, readonly Shift[]>>;

/** Seven days from Sunday. */
export const daysOf = (week: Week) => WEEK_DAYS.map((_, weekday) => week[`${weekday}`]!);

interface WeeksValues {
  /**
   * Keyed by the position of the week, as a week is by weekday. The path "weeks.0.1" therefore
   * leads to the Monday of the first week.
   */
  weeks: Readonly<Record<`${number}`, Week>>;
}

const dayRow = css({
  display: 'grid',
  gap: '100',
  alignItems: 'start',
  tablet: { gridTemplateColumns: '[160px minmax(0, 1fr)]' },
});

interface WeekFieldsProps {
  index: number;
  title: string;
  openingHours: readonly OpeningHoursRange[];
  /**
   * The dates of the first week that this plan applies to. Their blocked times are subtracted from the hours, as in the
   * roster.
   */
  dates: readonly string[];
  /**
   * May include times of other dates, because each weekday picks out those of its own date.
   */
  blockedTimes: readonly (Times & { date: string })[];
}

export function WeekFields({ index, title, openingHours, dates, blockedTimes }: WeekFieldsProps) {
  const { values, setFieldValue } = FormBinding.useFormContext<WeeksValues>();
  // The weekday last changed through its shift rows, counted from Sunday as 0. The checkbox
  // doesn't set it, so switching a day on doesn't by itself bring up the copy banner.
  const [editedDay, setEditedDay] = useState<number>();
  const name = `weeks.${index}` as const;
  const week = values.weeks[`${index}`]!;
  // The indexes of this array equal the keys of a week, so spreading it into an object, as copying
  // does, yields a week again.
  const days = daysOf(week);
  const minutes = WEEK_DAYS.map((dayKey, weekday) => {
    // The date is looked up by weekday, so the dates may begin on any day of the week. Without a
    // match, date is undefined, no blocked time applies and the shifts count in full. With a
    // match, a shift from 09:00 to 17:00 and a blocked time from 12:00 to 12:30 give 450 minutes.
    const date = dates.find((day) => dayKeyOf(day) === dayKey);
    return scheduledMinutesOfDay(
      days[weekday]!,
      blockedTimes.filter((time) => time.date === date),
    );
  });
  // True only if copying would change something: the shifts are valid and another working day has
  // different ones. Days off don't count, because copying leaves them off.
  const canCopy = (shifts: readonly Shift[]) =>
    shifts.length > 0 &&
    !validateShifts(shifts) &&
    days.some((other) => other.length > 0 && !deepEqual(other, shifts));

  // Replaces the whole day. Switching it off discards its shifts, so switching it on again starts
  // from the opening hours, or from the usual shift if the location is closed that day.
  function setWorking(weekday: number, isWorking: boolean) {
    const open = openingShifts(openingHours, WEEK_DAYS[weekday]!);
    void setFieldValue(name, {
      ...week,
      [weekday]: isWorking ? (open.length ? open : [USUAL_SHIFT]) : [],
    });
  }

  return (
    <Flex as="section" aria-label={title} direction="vertical" gap="200">
      <div>
        <Text as="h3" font="header-xs-semibold">
          {title}
        </Text>
        <Text font="body-xs-regular" color="neutralFaded">
          {__('Total: %{duration}', {
            duration: formatDuration({ minutes: minutes.reduce((sum, ofDay) => sum + ofDay, 0) }),
          })}
        </Text>
      </div>
      {useWeekDays().map((day) => {
        // The rows follow the business's first day of the week, but days, minutes and the field
        // path count from Sunday. If the week starts on Monday, the first row has weekday 1, so
        // the position on the screen must not be used as the index.
        const weekday = WEEK_DAYS.indexOf(day);
        const shifts = days[weekday]!;
        const isWorking = shifts.length > 0;
        return (
          <div key={day} className={dayRow}>
            <Checkbox
              label={weekdayName(day)}
              description={isWorking ? formatDuration({ minutes: minutes[weekday] }) : __('Not working')}
              isChecked={isWorking}
              onChange={({ target }) => setWorking(weekday, target.checked)}
            />
            {isWorking && (
              <Flex direction="vertical" gap="100">
                <ShiftRows<WeeksValues>
                  name={`${name}.${weekday}`}
                  label={weekdayName(day)}
                  onEdit={() => setEditedDay(weekday)}
                />
                {editedDay === weekday && canCopy(shifts) && (
                  <CopyToAllDaysBanner
                    onCopy={() =>
                      void setFieldValue(name, { ...days.map((other) => (other.length ? shifts : other)) })
                    }
                  />
                )}
              </Flex>
            )}
          </div>
        );
      })}
    </Flex>
  );
}
