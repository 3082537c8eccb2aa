/*
 * Shows whether a team member can use a PIN on shared devices, and offers to reset it. Nothing
 * here belongs to the form's values: the state comes from its own query, and a reset runs through
 * the team member actions, apart from saving. A person who hasn't been created yet has no id to
 * query with, so PinSection shows a hint in place of OwnPin.
 */
import { use } from 'react';
import type { Employee } from '#src/core/entities/Employee.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { TEAM_MEMBER_ACTIONS } from '#src/team/actions/teamMemberActions.ts';
import { useTeamMemberActions } from '#src/team/actions/useTeamMemberActions.ts';
import { __ } from '#src/team/texts.ts';
import { FormSection } from './FormSection.tsx';
import { staff_getEmployeeAndWorkspacePinSwitchingState } from './pinState.graphql.ts';
import { TeamMemberFormContext } from './TeamMemberFormContext.ts';

/**
 * Kept apart from PinSection because its hooks need a person's id, and hooks can't be called
 * conditionally.
 */
function OwnPin({ person }: { person: Employee }) {
  // The network-only policy passes over cached answers, so a change made in the settings shows
  // when the user comes back here.
  const [{ data, error }, retry] = useGatewayQuery({
    query: staff_getEmployeeAndWorkspacePinSwitchingState,
    variables: { employeeId: person.id },
    requestPolicy: 'network-only',
  });
  // One action is asked for, so the first entry is the reset. It can be undefined, in which case
  // the button is left out.
  const [reset] = useTeamMemberActions(person.id, [TEAM_MEMBER_ACTIONS.ResetPinCode]);

  // Data wins over an error: the failure is shown only while there is nothing to display.
  if (!data) return error ? <LoadFailure error={error} onRetry={() => retry()} /> : <Skeleton height={80} />;
  // A missing workspace configuration counts as switched off.
  const isOn = data.pinSwitchingWorkspaceConfiguration?.enabled;
  // Both the workspace and the employee must be enabled to get past this point. Workspace off
  // gives 'PIN switching is off', whatever the employee's own setting; workspace on with the
  // employee off, or with no employee in the answer, gives 'No PIN yet'.
  if (!isOn || !data.employee?.pinSwitchingConfiguration.enabled)
    return (
      <EmptyState
        about="secrets"
        header={isOn ? __('No PIN yet') : __('PIN switching is off')}
        description={
          isOn
            ? __('In the settings, choose who can use shared devices.')
            : __('PIN switching lets your team share a device, each with their own access.')
        }
        action={{ text: __('Open settings'), linkTo: SETTINGS_PATHS.PIN_SWITCHING }}
      />
    );
  return (
    <>
      <Text>{__('%{name} uses their own PIN to unlock shared devices.', { name: person.firstName })}</Text>
      {reset && (
        <Button
          variant="secondary"
          css={{ justifySelf: 'start', alignSelf: 'start' }}
          onAction={reset.onAction}
        >
          {reset.label}
        </Button>
      )}
    </>
  );
}

export function PinSection() {
  const { person } = use(TeamMemberFormContext);
  return (
    <FormSection id="employee-form-pin-switching" title={__('PIN')}>
      {person ? (
        <OwnPin person={person} />
      ) : (
        <EmptyState
          about="secrets"
          header={__('No PIN yet')}
          description={__('You can give them a PIN in the settings once you’ve added them to your team.')}
        />
      )}
    </FormSection>
  );
}
