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
import { __ } from '#src/team/texts.ts';
import { leaveForm } from './leaveForm.ts';
import { readPerson } from './readPerson.ts';
import { SavingForm } from './SavingForm.tsx';
import type { Person, RequestToJoinUserAccount } from './TeamMemberFormContext.ts';
import { newTeamMember, storedTeamMember } from './teamMemberValues.ts';

/** A colour that nobody has yet, so that the calendar tells them apart. */
function startingValues(account?: RequestToJoinUserAccount) {
  const state = store.getState();
  const taken = employeeSelectors.getEmployeeList(state).map(({ appointmentColor }) => appointmentColor);
  const locations = locationSelectors.getExistingLocationList(state);
  return newTeamMember({
    ...account,
    appointmentColor: Object.keys(APPOINTMENT_COLOR_KEYS).find((color) => !taken.includes(color)) ?? 'BLUE',
    locationIds: locations.length === 1 ? [locations[0]!.id] : [],
  });
}

/** Adds a team member or changes one. */
export default function TeamMemberForm() {
  const { employeeId } = useRouteParams();
  return <PersonEditor key={employeeId} employeeId={employeeId} />;
}

function PersonEditor({ employeeId }: { employeeId: string | undefined }) {
  const { data, error, retry } = useLoadOnMount(async () => (employeeId ? readPerson(employeeId) : null));
  return (
    <Editor title={employeeId ? __('Edit team member') : __('Add team member')} onClose={leaveForm}>
      {data === undefined ? (
        <Editor.Waiting error={error} onRetry={retry} />
      ) : (
        <Provider value={mainGraphqlClient}>
          <PersonForm person={data ?? undefined} />
        </Provider>
      )}
    </Editor>
  );
}

interface OpenedForRequest {
  requestToJoinUserAccount?: RequestToJoinUserAccount;
  /** The request that is accepted by saving. */
  requestToJoinId?: string;
}

function PersonForm({ person }: { person: Person | undefined }) {
  // The address keeps it only until another section is opened.
  const [{ requestToJoinUserAccount, requestToJoinId }] = useState(
    () => (currentHistory().location.state ?? {}) as OpenedForRequest,
  );
  const [initialValues] = useState(() =>
    person ? storedTeamMember(person) : startingValues(requestToJoinUserAccount),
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
