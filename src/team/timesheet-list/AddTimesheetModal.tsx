/*
 * Shows a form for adding a timesheet by hand and sends it to the service. The team member,
 * location and date are kept in the component's own state, because they decide which scheduled
 * shift is looked up and so which times are suggested. The form itself holds only the times and
 * breaks that were chosen. Both validation and saving first merge the two with complete, so they
 * judge and send the same values that the fields show.
 */
import { useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { fetchEmployeeV2List } from '#src/core/entities/employeesApi.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers, FormState } from '#src/shared-ui/forms/formState.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { DateSelect } from '#src/shared-ui/pickers/DateSelect.tsx';
import { LocationSelect } from '#src/shared-ui/pickers/LocationPicker.tsx';
import { TeamMemberSelect } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';
import { __ } from '#src/team/texts.ts';
import { getClockInDefaults } from '#src/team/timesheet-drawer/clockInDefaults.ts';
import { OtherTimesheetButton } from '#src/team/timesheet-drawer/OtherTimesheetButton.tsx';
import { describeSavingError, otherTimesheet } from '#src/team/timesheet-drawer/savingErrors.ts';
import { TimesheetFields } from '#src/team/timesheet-drawer/TimesheetFields.tsx';
import {
  type BreakValues,
  changedBreaks,
  readingsOf,
  type TimesheetValues,
  validateTimesheet,
} from '#src/team/timesheet-drawer/timesheetValues.ts';
import { useBreakTypes } from '#src/team/timesheets/breakTypes.ts';
import {
  createTimesheet,
  type NewTimesheet,
  useScheduledShift,
} from '#src/team/timesheets/timesheetRecords.ts';
import { NoTimesheetMembers } from './timesheetEmptyStates.tsx';
import { useTimesheetMembers } from './useTimesheetMembers.ts';

interface AddProps extends RoutedModalProps {
  /** The team member whose timesheets the list shows; empty if it shows everybody's. */
  chosenId: string;
  /**
   * Called after a successful save, just before the modal closes. Its result isn't awaited.
   */
  onSaved: () => unknown;
}

/** The times are suggestions until others are chosen. */
interface AddValues {
  /**
   * A missing time lets the suggestion show through, while an empty string replaces it, so a time
   * that was cleared stays cleared.
   */
  clockIn?: string;
  clockOut?: string;
  breaks: readonly BreakValues[];
}

/**
 * The times are left out on purpose: as initial values they would stay fixed when another day or
 * person brings other suggestions.
 */
const NOTHING_YET: AddValues = { breaks: [] };

function AddTimesheet({ chosenId, onSaved, closeModal }: AddProps) {
  // Until then, only the current team is known.
  const former = useLoadOnMount(fetchEmployeeV2List);
  const locations = useSelector(locationSelectors.getExistingLocationList);
  // Somebody without any existing location is left out. Whoever remains therefore has at least one
  // location to offer below.
  const members = useTimesheetMembers().members.filter((person) =>
    locations.some(({ id }) => person.locations.includes(id)),
  );
  const now = useSelector(providerSelectors.providerMoment)();
  const firstDayOfWeek = useSelector(providerSelectors.getProviderFirstDayOfWeekIndex);
  // Today in the provider's time zone, which may differ from the day on the user's device.
  const today = now.toPlainDate().toString();
  const { timeZoneId: timeZone } = now;
  const withKey = useIdempotencyKey<NewTimesheet>(() => false);
  const { data: types = [], error: typesError, retry: retryTypes } = useBreakTypes();

  const [place, setPlace] = useState({ employeeId: chosenId, locationId: '', date: today });
  // A sole member counts as chosen whatever the state says. Otherwise this is undefined until
  // somebody on the list is picked, also if chosenId belongs to a person who was filtered out.
  const member = members.length === 1 ? members[0] : members.find(({ id }) => id === place.employeeId);
  const [isNobodyRefused, setNobodyRefused] = useState(false);
  const offered = locations.filter(({ id }) => member?.locations.includes(id));
  // The chosen location stays in the state when the person changes. If the new person doesn't work
  // there, their first location is used, and going back to the former person brings the choice
  // back.
  const location = offered.find(({ id }) => id === place.locationId) ?? offered[0];
  const [other, setOther] = useState<ReturnType<typeof otherTimesheet>>();
  const { date } = place;
  const form = useRef<FormState<AddValues>>(null);
  const shift = useScheduledShift(
    member && location && { employeeId: member.id, locationId: location.id, date },
  );
  // While the shift is loading, both times are empty, so submitting without a chosen clock-in is
  // stopped by the validation instead of saving times that ignore the shift.
  const [clockIn, clockOut] = shift.isLoading ? ['', ''] : getClockInDefaults(timeZone, shift.data);
  // The chosen values are spread last so that they win over the suggestions.
  const complete = (values: AddValues): TimesheetValues => ({ date, clockIn, clockOut, ...values });

  // This return has to stay below the hooks, since React needs the same hooks in the same order on
  // each render.
  if (!members.length)
    return (
      <Modal isOpen title={__('Add timesheet')} onClose={closeModal}>
        <Modal.Header />
        <Modal.Body>
          <Modal.Body.Section>
            <NoTimesheetMembers />
          </Modal.Body.Section>
        </Modal.Body>
      </Modal>
    );

  /** The same times may be valid on another day or for another person, so the errors are cleared. */
  function changePlace(changes: Partial<typeof place>) {
    setPlace({ ...place, ...changes });
    form.current?.setErrors({});
    // The button leads to a timesheet that a failed save reported for the previous choice.
    setOther(undefined);
  }

  // Runs with the chosen values only. A failure returns early, so the modal stays open with its
  // entries and shows the errors; only a success gets to onSaved and closeModal.
  async function save(chosen: AddValues, { setErrors }: FormHelpers<AddValues>) {
    if (!member || !location) return setNobodyRefused(true);
    const values = complete(chosen);
    // Without a known timesheet, all dates follow from the chosen day: with a clock-in at 18:00, a
    // clock-out at 01:00 falls on the next day. For the same reason changedBreaks returns every
    // break as new.
    const times = readingsOf(values);
    const input: NewTimesheet = {
      employeeId: member.id,
      locationId: location.id,
      clockIn: times.clockIn,
      clockOut: times.clockOut,
      breaks: changedBreaks(values),
    };
    // The key is added to the request only, so the input handed to withKey describes nothing but
    // the timesheet.
    const saving = withKey(input, (idempotencyKey) => createTimesheet({ ...input, idempotencyKey }));
    try {
      await withOutcome(saving, { done: __('Timesheet added') });
    } catch (error) {
      setOther(otherTimesheet(error));
      return setErrors(describeSavingError(error, member.firstName));
    }
    void onSaved();
    closeModal();
  }

  // Without a team member, validate reports nothing and leaves it to save to ask for one. That
  // message isn't a form error, because the person isn't among the form's values.
  return (
    <FormBinding
      initialValues={NOTHING_YET}
      validate={(values) =>
        member ? validateTimesheet(complete(values), undefined, { timeZone }) : undefined
      }
      onSubmit={save}
      innerRef={form}
    >
      {({ values }) => (
        <SettingsModalForm title={__('Add timesheet')} width="medium" onClose={closeModal}>
          {other && <OtherTimesheetButton other={other} />}
          {Boolean(former.error) && <ReloadFailure onRetry={former.retry} />}
          <TeamMemberSelect
            label={__('Team member')}
            people={members.map(({ id, name, deletedAt }) =>
              deletedAt ? { id, name, title: __('Archived') } : { id, name },
            )}
            value={member?.id}
            error={!member && isNobodyRefused ? __('Choose a team member') : undefined}
            onChange={(employeeId) => changePlace({ employeeId })}
          />
          {offered.length > 1 && (
            <LocationSelect
              label={__('Location')}
              locations={offered}
              value={location?.id}
              onChange={(locationId) => changePlace({ locationId })}
            />
          )}
          <DateSelect
            label={__('Date')}
            value={date}
            currentDate={today}
            firstDayOfWeek={firstDayOfWeek}
            disableAfterDates={today}
            onChange={(day) => changePlace({ date: day })}
          />
          {member && (
            <TimesheetFields
              values={complete(values)}
              types={types}
              onRetryTypes={typesError ? retryTypes : undefined}
              timeZone={timeZone}
            />
          )}
        </SettingsModalForm>
      )}
    </FormBinding>
  );
}

/**
 * The page mounts the Route of this modal, where it passes chosenId and onSaved, and opens it with
 * navigateTo.
 */
export const AddTimesheetModal = createModalRoute(AddTimesheet, 'add');
