/*
 * Edits the shifts of one team member on one day at one location. The planned shifts, the blocked
 * times and the opening hours are loaded first; until then a waiting view stands in for the form.
 * The form starts from the plan, or from a suggestion if there is none. Saving first compares the
 * new shifts with the planned ones, so that bookings in lost time can be confirmed, then writes
 * the day and refreshes what depends on it. While the form is open, the stored shifts can be read
 * again to notice a colleague's change.
 */
import { useAfterWorkingTimeChange } from '#src/calendar/data/workingTimeChanges.ts';
import { SHIFT_MODALS } from '#src/calendar/paths.ts';
import { shiftEditorNotices } from '#src/calendar/shared/shiftEditorNotices.ts';
import { __ } from '#src/calendar/texts.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { useTimeFormat } from '#src/shared-ui/pickers/TimeSelect.tsx';
import { columnsOf, confirmOverBookings } from './confirmOverBookings.ts';
import { useShiftDeletions } from './shiftDeletions.ts';
import {
  EditorWaiting,
  NonBookableTeamMemberWarning,
  onlineBookingOutsideHoursText,
  SingleDayEditNote,
  useEmployee,
} from './shiftNotes.tsx';
import { explainShiftElsewhere } from './shiftElsewhere.ts';
import { ShiftRows } from './ShiftRows.tsx';
import {
  dayKeyOf,
  defaultDayShifts,
  describeShifts,
  openingShifts,
  scheduledMinutesOfDay,
  type Shift,
  shiftsWithout,
  toTimes,
} from './shiftRules.ts';
import {
  readBlockedTimes,
  readDayShifts,
  setScheduleDay,
  SHIFT_TABLES,
  type ShiftDay,
  useLocationOpeningHours,
} from './workingHours.ts';

/**
 * The form's values. An empty list is a valid answer and means that the person is not working that
 * day.
 */
interface DayValues {
  shifts: readonly Shift[];
}

/** Replaces this editor with the one for repeating shifts, for the same day. */
const goToRepeating = () =>
  navigateTo(window.location.pathname.replace(`/${SHIFT_MODALS.DAY}/`, `/${SHIFT_MODALS.REPEATING}/`), {
    keepQueryParams: true,
  });

export function DayShiftsEditor({ day, closeModal }: { day: ShiftDay; closeModal: () => void }) {
  const { employeeId, locationId, date } = day;
  const employee = useEmployee(employeeId);
  // The shifts are wrapped in an object because a day may have no plan at all. That way missing
  // `data` means "not loaded yet", while missing `shifts` inside it means "nothing planned".
  const planned = useLoadOnMount(async () => ({ shifts: await readDayShifts(day) }));
  // Needed for the total under the rows, and read for this one day only.
  const blocked = useLoadOnMount(() =>
    readBlockedTimes({ employeeId, locationId, dateFrom: date, dateTo: date }),
  );
  const { isFetching, locationOpeningHours } = useLocationOpeningHours(locationId);
  const afterChange = useAfterWorkingTimeChange();
  const { deleteDay } = useShiftDeletions();
  const timeFormat = useTimeFormat();

  const title = __('%{name}’s shifts', { name: employee?.firstName ?? '' });
  // Only the planned shifts are indispensable. If the blocked times can't be read, the form still
  // opens and the total is worked out with an empty list.
  if (isFetching || !planned.data || blocked.loading)
    return <EditorWaiting title={title} error={planned.error} onRetry={planned.retry} onClose={closeModal} />;

  // Missing and empty differ here: an empty list still makes `isEdit` true below, whereas a day
  // without a plan is treated as new.
  const fetchedShifts = planned.data.shifts;
  const initialValues = defaultDayShifts({ locationOpeningHours, date, fetchedShifts });
  // Empty when the location is closed on that weekday, which makes every shift of the day count as
  // outside.
  const open = openingShifts(locationOpeningHours, dayKeyOf(date));
  // A shift must fit within a single opening range. With opening hours of 9 to 12 and 13 to 17, a
  // shift from 10 to 14 is outside, though both its ends fall in open time. A location with no
  // opening hours at all gives no warning.
  const isOutside = ([start, end]: Shift) =>
    locationOpeningHours.length > 0 && !open.some(([from, to]) => from <= start && end <= to);
  const dayName = formatDate(date, { format: 'weekday-long-date' });
  const save = saveAndClose<DayValues>({
    async confirm({ shifts }) {
      // Compares with what was planned, not with the suggestion the form may have started from: on
      // a day without a plan there is nothing to lose.
      const lost = shiftsWithout(fetchedShifts ?? [], shifts.map(toTimes)).map(toTimes);
      return confirmOverBookings({
        locations: [locationId],
        columns: columnsOf({ employeeIds: [employeeId] }),
        startDate: date,
        endDate: date,
        // The range is a single day, so the date passed in can be ignored.
        timesOn: () => lost,
      });
    },
    // `afterChange` runs only once the write has succeeded; a failure goes to `explain` instead.
    save: ({ shifts }) => setScheduleDay({ ...day, shifts }).then(afterChange),
    explain: (failure) => explainShiftElsewhere(failure, employee?.firstName, timeFormat),
    done: __('Shifts saved'),
    close: closeModal,
  });
  // Deleting closes the editor only if `deleteDay` gives a truthy result; otherwise the form stays
  // open with its values.
  return (
    <FormBinding
      initialValues={initialValues}
      stored={{
        // If a colleague has removed all the shifts of a planned day, `fetchedShifts` still has
        // entries, so an empty list is returned and the difference shows.
        async read() {
          const shifts = await readDayShifts(day);
          // For a day without shifts the editor starts with a suggestion, which must not look like a colleague's
          // change.
          return shifts?.length || fetchedShifts?.length ? { shifts: shifts ?? [] } : initialValues;
        },
        tables: SHIFT_TABLES,
        // `shifts` is the only field, so the name needn't be looked at and the value can be read
        // as a list of shifts.
        describe: (_, value) => ({ words: describeShifts(value as readonly Shift[], timeFormat) }),
      }}
      onSubmit={save}
    >
      {({ values: { shifts } }) => (
        <SettingsModalForm
          title={title}
          description={dayName}
          width="medium"
          isEdit={Boolean(fetchedShifts)}
          onDelete={async () => (await deleteDay(day)) && closeModal()}
          onClose={closeModal}
        >
          {employee?.providesServices === false && <NonBookableTeamMemberWarning employeeId={employeeId} />}
          {shiftEditorNotices.map((Notice, index) => (
            <Notice
              key={index}
              employeeId={employeeId}
              locationId={locationId}
              shiftDate={date}
              scheduleDay={fetchedShifts ?? []}
            />
          ))}
          <ShiftRows<DayValues> name="shifts" label={dayName} />
          <Text font="body-s-medium">
            {shifts.length
              ? __('Total: %{duration}', {
                  duration: formatDuration({ minutes: scheduledMinutesOfDay(shifts, blocked.data ?? []) }),
                })
              : __('Not working')}
          </Text>
          {employee?.providesServices && shifts.some(isOutside) && (
            <Callout description={onlineBookingOutsideHoursText(employee.firstName, !open.length)} />
          )}
          <SingleDayEditNote rosterSetupAction={goToRepeating} />
        </SettingsModalForm>
      )}
    </FormBinding>
  );
}
