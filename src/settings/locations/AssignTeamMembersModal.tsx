/*
 * Shows a dialog that gives another location to the people who work only at the one about to be
 * deleted. It compares the employees with the remaining locations, offers one location field for
 * each person found, and sends all choices in a single mutation. Afterwards the employees and
 * locations are read again, so the store reflects the new assignments. If no other location
 * exists, it offers to add one instead of showing the form.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { readEmployeeList } from '#src/core/entities/employeesApi.ts';
import { readLocationList } from '#src/core/entities/locationsApi.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { LOCATION_SETUP_PATHS } from '#src/settings/paths.ts';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { LocationField } from '#src/shared-ui/pickers/pickerFields.tsx';
import { partners_assignEmployeesToLocations } from './assignEmployees.graphql.ts';

/** The new location of each person, in the order of the team. */
interface Values {
  /**
   * The locationId starts empty and has to be chosen for each person before saving.
   */
  team: { employeeId: string; locationId: string }[];
}

/**
 * Throws if the mutation fails, and then nothing is read again.
 */
async function assign({ team: assignments }: Values) {
  await orFail(
    mainGraphqlClient.mutation(partners_assignEmployeesToLocations, { input: { assignments } }).toPromise(),
  );
  // Must come after the mutation, or the lists could still hold the old assignments. The two reads
  // don't depend on each other and run side by side, but if either fails, so does the whole save.
  await Promise.all([readEmployeeList(), readLocationList()]);
}

/** For people who would have no location left after the deletion. */
function AssignTeamMembers({ closeModal, match }: RoutedModalProps) {
  const locationId = match.params.locationId!;
  const locations = useSelector(locationSelectors.getExistingLocationList);
  // Serves both as the choices in the fields and as the test of who has somewhere else to work.
  const others = locations.filter(({ id }) => id !== locationId);
  // Falls back to an empty name if the location isn't in the list.
  const name = locations.find(({ id }) => id === locationId)?.name ?? '';
  // With A being deleted and B remaining, somebody at A alone is listed and somebody at A and B
  // isn't. If B is no longer among the existing locations, the second person is listed as well.
  // The selection is made on the first render only, so employees and locations must be in the
  // store by then.
  const employees = useSelector(employeeSelectors.getPresentEmployeeList);
  // The team as it was when the dialog opened: after saving, these people have another location, too.
  const [team] = useState(() =>
    employees.filter(
      (employee) =>
        employee.locations.includes(locationId) && !others.some(({ id }) => employee.locations.includes(id)),
    ),
  );

  // This return has to stay below the hooks, because the number of other locations can change
  // while the dialog is open.
  if (!others.length)
    return (
      <Modal isOpen title={__('Assign team members')} onClose={() => closeModal()}>
        <Modal.Header />
        <Modal.Body>
          <Modal.Body.Section>
            <EmptyState
              about="places"
              isWhole
              header={__('There are no other locations')}
              description={__(
                'Some team members work only at this location. Add another location for them first.',
              )}
              action={{
                text: __('Add location'),
                onAction: () => navigateTo(LOCATION_SETUP_PATHS.NEW),
              }}
            />
          </Modal.Body.Section>
        </Modal.Body>
      </Modal>
    );

  const save = saveAndClose<Values>({
    save: assign,
    done: __('Team members assigned. You can now delete the location.'),
    close: closeModal,
  });
  // The initial values and the fields both follow the order of team, and a field finds its person
  // by index alone: team.0.locationId belongs to the first one. This is another reason to keep
  // team fixed: if somebody dropped out of the list, the choices after them would move to the
  // wrong people.
  return (
    <FormBinding
      initialValues={{ team: team.map(({ id }) => ({ employeeId: id, locationId: '' })) }}
      onSubmit={save}
    >
      <SettingsModalForm
        title={__('Assign team members')}
        description={__(
          'These team members work only at %{name}. Choose where they’ll work instead before you delete the location.',
          { name },
        )}
        width="medium"
        onClose={closeModal}
      >
        {team.map((employee, index) => (
          <LocationField<Values>
            key={employee.id}
            name={`team.${index}.locationId`}
            label={employee.name}
            locations={others}
            validate={formValidators.requiredText(__('Select a location'))}
          />
        ))}
      </SettingsModalForm>
    </FormBinding>
  );
}

/**
 * The parameter named here is the one AssignTeamMembers reads from match.params, so rename them
 * together.
 */
export const AssignTeamMembersModal = createModalRoute(
  AssignTeamMembers,
  'assign-team-members',
  'locationId',
);
