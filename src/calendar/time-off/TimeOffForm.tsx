/*
 * Shows the form for adding, changing or deleting a time off and sends the result to the server.
 * Submitting checks the right to edit the chosen team member and then hands the values to `save`,
 * which combines the question about bookings, the mutation and the closing of the drawer. Deleting
 * takes its own path, from the drawer's button or the address through the confirmation modal to
 * `remove`. Both paths run the same follow-up once the server has accepted the change.
 */
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { CombinedError } from 'urql';
import { __ } from '#src/calendar/texts.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { handleSettingsError } from '#src/settings/shared/handleSettingsError.ts';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { StoredValues } from '#src/shared-ui/forms/storedValues.ts';
import { WORKING_HOURS_SERVICE } from '#src/calendar/data/calendarGraphqlClient.ts';
import { tellServer, useAfterWorkingTimeChange } from '#src/calendar/data/workingTimeChanges.ts';
import { DayField, dayPair, fieldPair, TimeField } from '#src/calendar/shifts/dayAndTimeFields.tsx';
import { useTimeFormat } from '#src/shared-ui/pickers/TimeSelect.tsx';
import { columnsOf, confirmOverBookings } from '#src/calendar/shifts/confirmOverBookings.ts';
import { FormDrawer, useLeaveFormDrawer } from '#src/calendar/shifts/FormDrawer.tsx';
import { toShift } from '#src/calendar/shifts/shiftRules.ts';
import { useRosterRights } from '#src/calendar/shifts/useRosterRights.ts';
import { deleteTimeOff, saveTimeOff } from '#src/calendar/shifts/workingHours.graphql.ts';
import { TIME_OFF_EXISTS } from '#src/calendar/wire.ts';
import { TeamMemberField } from '#src/shared-ui/pickers/pickerFields.tsx';
import { timeOffDeletionText, type TimeOffValues, toTimeOffInput, validateTimeOff } from './timeOffValues.ts';

const Fields = FormBinding.of<TimeOffValues>();

interface TimeOffFormProps {
  /** Missing for a new time off. */
  id?: string;
  initialValues: TimeOffValues;
  /**
   * Reads the entry from the server again; missing for a new time off.
   */
  stored?: StoredValues<TimeOffValues>;
  typeNames: readonly string[];
  /**
   * Comes from the address and has an effect only if the person may delete this entry.
   */
  asksToDelete: boolean;
}

export function TimeOffForm({ id, initialValues, stored, typeNames, asksToDelete }: TimeOffFormProps) {
  const { mayEdit } = useRosterRights();
  // The entry's own team member stays in the list even when deleted or not editable, so that the
  // field can still show them. Everybody else has to be both present and editable.
  const team = useSelector(employeeSelectors.getEmployeeList).filter(
    (employee) => employee.id === initialValues.employeeId || (!employee.deletedAt && mayEdit(employee.id)),
  );
  const timeFormat = useTimeFormat();
  const afterChange = useAfterWorkingTimeChange();
  const { leave, isLeaving } = useLeaveFormDrawer();
  const withKey = useIdempotencyKey<TimeOffValues>(() => false);
  // A new entry has nothing to delete. The right depends on the team member the form was opened
  // with, not on the one now chosen in it.
  const mayDelete = id !== undefined && mayEdit(initialValues.employeeId);
  const [isAsking, setAsking] = useState(false);
  useEffect(() => {
    // Opens in the next task, so that the question lies on top of the drawer.
    const timer = setTimeout(() => setAsking(asksToDelete && mayDelete));
    // Cancels the opening if the drawer goes away or one of the flags changes before the timer
    // fires.
    return () => clearTimeout(timer);
  }, [asksToDelete, mayDelete]);
  // Made from the props, so it stays the entry as it was opened while the person edits the fields.
  const saved = toTimeOffInput(initialValues);

  async function confirmTime(values: TimeOffValues) {
    // Type and note are taken out on both sides because they don't affect the time away. Changing
    // only the note of an existing entry therefore skips the question about bookings.
    const { typeName: _type, note: _note, ...absence } = toTimeOffInput(values);
    const { typeName: _savedType, note: _savedNote, ...before } = saved;
    const locations = team.find((employee) => employee.id === values.employeeId)?.locations ?? [];
    // A new time off has no earlier version to equal, so it goes to confirmOverBookings even if
    // the initial values were left as they are.
    return (
      (id !== undefined && deepEqual(absence, before)) ||
      confirmOverBookings({
        ...absence,
        locations,
        columns: columnsOf({ employeeIds: [values.employeeId] }),
        // Gives the same single absence whatever it is called with.
        timesOn: () => [absence],
      })
    );
  }

  const save = saveAndClose<TimeOffValues>({
    confirm: confirmTime,
    async save(values) {
      await withKey(values, (idempotencyKey) =>
        tellServer(
          saveTimeOff,
          { id, input: { ...toTimeOffInput(values), idempotencyKey } },
          WORKING_HOURS_SERVICE,
        ),
      );
      // Skipped when the mutation fails: the rejection leaves the function at the await above.
      await afterChange();
    },
    // Only the code for an existing time off becomes a message at the start date. Other errors,
    // including a failed connection without any GraphQL error, give undefined. Just the first
    // GraphQL error is looked at.
    explain: (error) =>
      error instanceof CombinedError && error.graphQLErrors[0]?.extensions.code === TIME_OFF_EXISTS
        ? { startDate: __('This time off has already been added') }
        : undefined,
    done: __('Time off saved'),
    close: leave,
  });

  async function remove() {
    try {
      // The id is set here, because the question opens only when `mayDelete` holds and that
      // requires an id.
      await tellServer(deleteTimeOff, { id: id! }, WORKING_HOURS_SERVICE);
    } catch (error) {
      // An earlier attempt may have deleted it although no answer came.
      if (refusalOf(error) !== 'gone')
        return handleSettingsError(error, __('The time off couldn’t be deleted. Please try again.'));
    }
    // Reached after a deletion or a "gone" answer. Other errors have returned above, without the
    // toast and without leaving the drawer.
    await afterChange();
    toastService.addSuccessToast(__('Time off deleted'));
    leave();
  }

  // The right is checked at submit for the team member chosen by then, who may differ from the
  // first one. The Set adds the entry's own type to the offered names, so a type no longer offered
  // can still be shown, one offered twice appears once, and an empty name is dropped. A start date
  // after the end date pulls the end along: for 3 to 5 May, a start of 8 May also makes the end 8
  // May, while a start of 4 May leaves it. The deletion text describes the entry as opened, not
  // unsaved edits.
  return (
    <FormBinding
      initialValues={initialValues}
      stored={stored}
      validate={validateTimeOff}
      onSubmit={(values, form) =>
        mayEdit(values.employeeId) ? save(values, form) : toastService.addPermissionToast()
      }
    >
      {({ values, setFieldValue }) => (
        <FormDrawer
          title={id ? __('Edit time off') : __('Add time off')}
          isLeaving={isLeaving}
          onDelete={mayDelete ? () => setAsking(true) : undefined}
        >
          <TeamMemberField<TimeOffValues> name="employeeId" label={__('Team member')} people={team} />
          <Fields.Select name="typeName" label={__('Type')}>
            {[...new Set([...typeNames, initialValues.typeName])].filter(Boolean).map((name) => (
              <Select.Option key={name} value={name}>
                {name}
              </Select.Option>
            ))}
          </Fields.Select>
          <div className={dayPair}>
            <DayField<TimeOffValues>
              name="startDate"
              label={__('Start date')}
              onChange={(day) => day > values.endDate && void setFieldValue('endDate', day)}
            />
            <DayField<TimeOffValues> name="endDate" label={__('End date')} />
          </div>
          <Fields.SingleCheckboxField name="isAllDay" label={__('All day')} />
          {!values.isAllDay && (
            <div className={fieldPair}>
              <TimeField<TimeOffValues> name="startTime" label={__('Start time')} />
              <TimeField<TimeOffValues> name="endTime" label={__('End time')} />
            </div>
          )}
          <Fields.TextArea name="note" label={__('Note')} maxLength={255} />
          <ConfirmationModal
            isOpen={isAsking}
            title={__('Delete time off?')}
            description={timeOffDeletionText([saved.startDate, saved.endDate], toShift(saved), timeFormat)}
            confirmButtonText={__('Delete')}
            confirmButtonVariant="destructive"
            onConfirm={remove}
            onClose={() => setAsking(false)}
          />
        </FormDrawer>
      )}
    </FormBinding>
  );
}
