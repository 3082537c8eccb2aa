import { useState } from 'react';
import { Provider } from 'urql';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { store } from '#src/core/store/store.ts';
import { Editor } from '#src/shared-ui/editor/Editor.tsx';
import { APPOINTMENT_COLOR_KEYS } from '#src/shared-ui/employee-avatar/appointmentColors.ts';
import { readServiceIds } from '#src/team/data/readServiceIds.ts';
import { reportStaffError } from '#src/team/data/reportStaffError.ts';
import { __ } from '#src/team/texts.ts';
import { draftFor } from './formDraft.ts';
import { leaveForm } from './leaveForm.ts';
import { readPerson } from './readPerson.ts';
import { SavingForm } from './SavingForm.tsx';
import type { Person, RequestToJoinUserAccount } from './TeamMemberFormContext.ts';
import { newTeamMember, storedTeamMember } from './teamMemberValues.ts';

/** A new person provides all services, and gets an unused colour, so that the calendar tells people apart. */
function startingValues(serviceIds: readonly string[], account?: RequestToJoinUserAccount) {
  const state = store.getState();
  const taken = employeeSelectors.getEmployeeList(state).map(({ appointmentColor }) => appointmentColor);
  const locations = locationSelectors.getExistingLocationList(state);
  return newTeamMember({
    ...account,
    serviceIds,
    appointmentColor: Object.keys(APPOINTMENT_COLOR_KEYS).find((color) => !taken.includes(color)) ?? 'BLUE',
    locationIds: locations.length === 1 ? [locations[0]!.id] : [],
  });
}

/** The form for a new or existing team member. */
export default function TeamMemberForm() {
  const { employeeId } = useRouteParams();
  return <PersonEditor key={employeeId} employeeId={employeeId} />;
}

/** If the services can't be loaded, the form opens anyway and lists them itself. */
const readStartingServices = () =>
  readServiceIds().catch((error: unknown): string[] => {
    reportStaffError(error, __('Failed to fetch services'));
    return [];
  });

const openForm = async (employeeId: string | undefined) =>
  employeeId ? { person: await readPerson(employeeId) } : { serviceIds: await readStartingServices() };

function PersonEditor({ employeeId }: { employeeId: string | undefined }) {
  const { data, error, retry } = useLoadOnMount(() => openForm(employeeId));
  return (
    <Editor title={employeeId ? __('Edit team member') : __('Add team member')} onClose={leaveForm}>
      {data === undefined ? (
        <Editor.Waiting error={error} onRetry={retry} />
      ) : (
        <Provider value={mainGraphqlClient}>
          <PersonForm person={data.person} serviceIds={data.serviceIds} />
        </Provider>
      )}
    </Editor>
  );
}

interface OpenedForRequest {
  requestToJoinUserAccount?: RequestToJoinUserAccount;
  /** The request to join that is accepted by saving. */
  requestToJoinId?: string;
}

interface PersonFormProps {
  person?: Person;
  /** The services that a new person starts with. */
  serviceIds?: readonly string[];
}

function PersonForm({ person, serviceIds = [] }: PersonFormProps) {
  // Kept in state, because the history entry loses it as soon as another section is opened.
  const [{ requestToJoinUserAccount, requestToJoinId }] = useState(
    () => (currentHistory().location.state ?? {}) as OpenedForRequest,
  );
  const [initialValues] = useState(
    () =>
      draftFor(currentHistory().location.pathname)?.initialValues ??
      (person ? storedTeamMember(person) : startingValues(serviceIds, requestToJoinUserAccount)),
  );
  return (
    <SavingForm
      person={person}
      initialValues={initialValues}
      requestToJoinUserAccount={requestToJoinUserAccount}
      requestToJoinId={requestToJoinId}
    />
  );
}
