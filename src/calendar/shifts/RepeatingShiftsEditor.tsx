/*
 * Edits the shifts that a team member repeats at a location, in a pattern of one to four weeks.
 * The stored pattern, or the opening hours if there is none, is spread over four weeks of form
 * values, and the chosen length decides how many of them are shown, compared and saved. Before
 * saving, each coming day is matched to its week in the pattern, to find the planned time that
 * would be lost to bookings. After the write, whatever depends on working times is refreshed and
 * the editor closes.
 */
import { useSelector } from 'react-redux';
import { getCalendarDays, getFirstDayInView } from '#src/calendar/rules/calendarDays.ts';
import { __, n__ } from '#src/calendar/texts.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { WEEK_DAYS } from '#src/core/dates/weekDay.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { useTimeFormat } from '#src/shared-ui/pickers/TimeSelect.tsx';
import { useAfterWorkingTimeChange } from '#src/calendar/data/workingTimeChanges.ts';
import { DayField, dayPair } from './dayAndTimeFields.tsx';
import { columnsOf, comingDays, confirmOverBookings } from './confirmOverBookings.ts';
import { useShiftDeletions } from './shiftDeletions.ts';
import { explainShiftElsewhere } from './shiftElsewhere.ts';
import {
  ClosedPeriodsNote,
  EditorWaiting,
  NonBookableTeamMemberWarning,
  useEmployee,
} from './shiftNotes.tsx';
import {
  describeShifts,
  type OpeningHoursRange,
  openingShifts,
  type Shift,
  shiftsWithout,
  toShift,
  toTimes,
  validateEndDateAfterStart,
} from './shiftRules.ts';
import { daysOf, type Week, WeekFields } from './WeekFields.tsx';
import {
  readBlockedTimes,
  readRecurringSchedule,
  readShiftsByDay,
  setRecurringSchedule,
  SHIFT_TABLES,
  type ShiftDay,
  useLocationOpeningHours,
} from './workingHours.ts';

const Fields = FormBinding.of<RepeatValues>();

/**
 * The form's values. `endDateType` is empty until somebody chooses, which `validate` doesn't let
 * through. `endDate` always holds a date but counts only with "range".
 */
interface RepeatValues {
  startDate: string;
  endDateType: '' | 'ongoing' | 'range';
  endDate: string;
  /** Always four weeks, so that choosing a shorter period loses nothing until it is saved. */
  weeks: Readonly<Record<`${number}`, Week>>;
  /** The length in days, such as "14". */
  recurringPeriodLength: string;
}

const WEEK_COUNTS = [1, 2, 3, 4];

/**
 * The weeks within the chosen length: "14" gives 14 / 7 = 2, so the first two. The others stay in
 * the form untouched.
 */
const weeksOf = ({ weeks, recurringPeriodLength }: RepeatValues) =>
  WEEK_COUNTS.slice(0, Number(recurringPeriodLength) / 7).map((_, index) => daysOf(weeks[`${index}`]!));

type Known = Awaited<ReturnType<typeof readRecurringSchedule>>;

/** Suggests the opening hours where nothing is planned yet. */
function toRepeatValues(
  known: Known | undefined,
  date: string,
  openingHours: readonly OpeningHoursRange[],
): RepeatValues {
  // Without a stored pattern there is a single week, made of the opening hours of each weekday.
  const weeks = known?.weeks.map((days) => days.map((shifts) => shifts.map(toShift))) ?? [
    WEEK_DAYS.map((dayKey) => openingShifts(openingHours, dayKey)),
  ];
  // The known weeks are repeated until there are four: from weeks A and B come A, B, A, B, and the
  // length is "14". Choosing four weeks then carries on the same rhythm. Spreading the array into
  // an object gives the keys "0" to "3", which the field names use. The start is the day the
  // editor was opened for, not the one on which the stored pattern began.
  return {
    startDate: date,
    endDateType: !known ? '' : known.endDate ? 'range' : 'ongoing',
    endDate: known?.endDate ?? date,
    weeks: { ...WEEK_COUNTS.map((_, index) => ({ ...weeks[index % weeks.length]! })) },
    recurringPeriodLength: String(weeks.length * 7),
  };
}

/**
 * The end date is checked only for "range"; with "ongoing" its field is hidden, and an error there
 * could not be seen or put right.
 */
function validate({ startDate, endDateType, endDate }: RepeatValues) {
  if (!endDateType) return { endDateType: __('Choose when the shifts stop repeating') };
  const error = endDateType === 'range' && validateEndDateAfterStart(endDate, startDate);
  return error ? { endDate: error } : undefined;
}

export function RepeatingShiftsEditor({ day, closeModal }: { day: ShiftDay; closeModal: () => void }) {
  const { employeeId, locationId, date } = day;
  const employee = useEmployee(employeeId);
  const weekStart = useSelector(providerSelectors.getProviderFirstDayOfWeekIndex);
  // 28 days from the start of the week that contains `date`, enough for the longest pattern. Each
  // week's fields get their seven days from this list, and the blocked times are read for the same
  // span.
  const { dates } = getCalendarDays(getFirstDayInView(date, 'week', weekStart), WEEK_COUNTS.at(-1)! * 7);
  // Both are read together, so if either fails, the error is shown and a retry reads both again.
  const { data, loading, error, retry } = useLoadOnMount(() =>
    Promise.all([
      readRecurringSchedule(day),
      readBlockedTimes({ employeeId, locationId, dateFrom: dates[0]!, dateTo: dates.at(-1)! }),
    ]),
  );
  const { isFetching, locationOpeningHours } = useLocationOpeningHours(locationId);
  const afterChange = useAfterWorkingTimeChange();
  const { deleteFromDate } = useShiftDeletions();
  const timeFormat = useTimeFormat();

  const title = __('Set %{name}’s repeating shifts', { name: employee?.firstName ?? '' });
  if (isFetching || loading || error)
    return <EditorWaiting title={title} error={error} onRetry={retry} onClose={closeModal} />;

  // `known` stays undefined when no pattern is stored; the form then counts as new.
  const [known, blocked = []] = data ?? [];
  /** Asks for confirmation when bookings fall in shifts that are being removed. */
  async function confirmShorterDays(values: RepeatValues) {
    // The start date from the form, which may have been moved since the editor was opened.
    const { startDate } = values;
    const endDate = values.endDateType === 'range' ? values.endDate : null;
    const dates = comingDays({ startDate, endDate });
    // With no coming days there is nothing to compare, and saving goes ahead without a question.
    if (!dates.length) return true;
    const planned = await readShiftsByDay(day, dates[0]!, dates.at(-1)!);
    const weeks = weeksOf(values);
    // Weeks are counted from the beginning of the start date's week, not from the start date.
    // Otherwise a pattern that starts on a Wednesday would change weeks every Wednesday.
    const firstWeek = Temporal.PlainDate.from(getFirstDayInView(startDate, 'week', weekStart));
    // The new shifts for a date. With weeks from Monday, a start on 2026-03-18 and two weeks,
    // counting begins on 16 March. 31 March is 15 days later: floor(15 / 7) = 2, and 2 % 2 = 0, so
    // the first week applies again.
    const shiftsOn = (when: string) => {
      const week = Math.floor(firstWeek.until(when).days / 7) % weeks.length;
      // Temporal numbers the days from Monday, 1, to Sunday, 7. The remainder turns Sunday into 0,
      // so the lists from `daysOf` are read with Sunday first.
      return weeks[week]![Temporal.PlainDate.from(when).dayOfWeek % 7]!;
    };
    return confirmOverBookings({
      locations: [locationId],
      columns: columnsOf({ employeeIds: [employeeId] }),
      startDate,
      endDate,
      // A day missing from `planned` had no shifts and so loses nothing.
      timesOn: (when) => shiftsWithout(planned.get(when) ?? [], shiftsOn(when).map(toTimes)).map(toTimes),
    });
  }
  const save = saveAndClose<RepeatValues>({
    confirm: confirmShorterDays,
    async save(values) {
      // The form keeps an end date even when "ongoing" is chosen, so it has to be replaced by null
      // here.
      const endDate = values.endDateType === 'range' ? values.endDate : null;
      // Only the weeks within the chosen length are sent; the number of weeks itself tells how
      // long the pattern is.
      await setRecurringSchedule({
        employeeId,
        locationId,
        startDate: values.startDate,
        endDate,
        weeks: weeksOf(values),
      });
      // Waits for the write above, so that the refresh doesn't read the old shifts.
      await afterChange();
    },
    explain: (failure) => explainShiftElsewhere(failure, employee?.firstName, timeFormat),
    done: __('Repeating shifts saved'),
    close: closeModal,
  });
  // Deleting starts from the start date now in the form, not from the day the editor was opened
  // for, and closes the editor only on a truthy result.
  return (
    <FormBinding
      initialValues={toRepeatValues(known, date, locationOpeningHours)}
      stored={{
        // Goes through the same conversion with the same date and opening hours as the initial
        // values. An unchanged pattern, or a still missing one, therefore gives equal values and
        // doesn't look like a colleague's change.
        read: async () => toRepeatValues(await readRecurringSchedule(day), date, locationOpeningHours),
        tables: SHIFT_TABLES,
        // Only fields under `weeks` hold lists of shifts. For the others, such as the dates, no
        // words are supplied, since the cast would be wrong for them.
        describe: (name, value) =>
          name.startsWith('weeks')
            ? { words: describeShifts(value as readonly Shift[], timeFormat) }
            : undefined,
      }}
      validate={validate}
      onSubmit={save}
    >
      {({ values }) => (
        <SettingsModalForm
          title={title}
          description={__('From the start date, these shifts will replace all others at this location.')}
          isEdit={Boolean(known)}
          onDelete={async () => (await deleteFromDate({ ...day, date: values.startDate })) && closeModal()}
          onClose={closeModal}
        >
          {employee?.providesServices === false && <NonBookableTeamMemberWarning employeeId={employeeId} />}
          <div className={dayPair}>
            <Fields.Select name="recurringPeriodLength" label={__('Repeats')}>
              {WEEK_COUNTS.map((count) => (
                <Select.Option key={count} value={count * 7}>
                  {n__('Every week', 'Every %{count} weeks', count)}
                </Select.Option>
              ))}
            </Fields.Select>
            <DayField<RepeatValues> name="startDate" label={__('Start date')} />
          </div>
          <div className={dayPair}>
            <Fields.Select name="endDateType" label={__('Ends')} placeholder={__('Select an option')}>
              <Select.Option value="ongoing">{__('Never')}</Select.Option>
              <Select.Option value="range">{__('On a specific date')}</Select.Option>
            </Fields.Select>
            {values.endDateType === 'range' && (
              <DayField<RepeatValues> name="endDate" label={__('End date')} />
            )}
          </div>
          <ClosedPeriodsNote />
          {weeksOf(values).map((_, index, { length }) => (
            <WeekFields
              key={index}
              index={index}
              title={
                length > 1
                  ? __('Week %{number} of %{total}', { number: index + 1, total: length })
                  : __('Weekly')
              }
              openingHours={locationOpeningHours}
              dates={dates.slice(index * 7, index * 7 + 7)}
              blockedTimes={blocked}
            />
          ))}
        </SettingsModalForm>
      )}
    </FormBinding>
  );
}
