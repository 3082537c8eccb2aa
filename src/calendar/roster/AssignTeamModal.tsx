/*
 * Shows a form in a routed modal for choosing who works at a location, and saves the choice. The
 * form starts with the team found in the employees already in the store, and is brought up to date
 * by reading the employee list again. Saving sends the whole list of ids, then reloads employees
 * and locations, since both can be affected by the change.
 */
import { __ } from '#src/calendar/texts.ts';
import { readEmployeeList } from '#src/core/entities/employeesApi.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { readLocationList } from '#src/core/entities/locationsApi.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { serviceAt } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { sendAsking } from '#src/shared-ui/dependents/sendAsking.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { forgetWorkingTime } from '#src/calendar/data/workingTimeChanges.ts';
import { TeamMembersField } from '#src/shared-ui/pickers/pickerFields.tsx';
import type { RosterPlace } from './rosterWeek.ts';

interface Values {
  employeeIds: string[];
}

/**
 * The location's id fills :id in the url, and the values with isConfirmed form the body of the
 * request.
 */
const { patchEmployeeLocationAssignments } = bindApiActions(
  store,
  createApiActions(
    [
      [
        { employeeLocationAssignments: { url: 'locations/:id/employee_assignments', operations: ['patch'] } },
        { rootUrl: serviceAt('LEGACY_API_URL'), adapter: 'raw' },
      ],
    ],
    'legacy-locations-api',
  ),
);

/**
 * Reads the store at the moment of the call, so after a reload it must be called again to give the
 * new team.
 */
const teamOf = (locationId: string): Values => ({
  employeeIds: employeeSelectors
    .getPresentEmployeeList(store.getState())
    .filter(({ locations }) => locations.includes(locationId))
    .map(({ id }) => id),
});

function AssignTeam({ location, closeModal }: RoutedModalProps & Pick<RosterPlace, 'location'>) {
  const save = saveAndClose<Values>({
    async save(values) {
      // sendAsking supplies isConfirmed, so the same request can be sent again once the person has
      // agreed to the question below.
      await sendAsking(
        (isConfirmed) => patchEmployeeLocationAssignments(location.id, { ...values, isConfirmed }),
        { title: __('Remove team members with appointments?'), ctaLabel: __('Save anyway') },
      );
      // Runs after the request has succeeded; if it fails, neither the lists nor the working time
      // are touched.
      await Promise.all([readEmployeeList(), readLocationList()]);
      forgetWorkingTime();
    },
    done: __('Team members updated'),
    close: closeModal,
  });
  // In stored.read the team is worked out after the employee list has arrived; any earlier and it
  // would repeat the initial values.
  return (
    <FormBinding
      initialValues={teamOf(location.id)}
      stored={{ read: () => readEmployeeList().then(() => teamOf(location.id)), tables: ['employees'] }}
      onSubmit={save}
    >
      <SettingsModalForm title={__('Assign team members')} width="medium" onClose={closeModal}>
        <TeamMembersField<Values>
          name="employeeIds"
          label={__('Who works at %{name}', { name: location.name })}
        />
      </SettingsModalForm>
    </FormBinding>
  );
}

export const AssignTeamModal = createModalRoute(AssignTeam, 'assign-team-members');
