/*
 * Runs the wizard that creates a permission role, either from scratch or as a copy of an existing
 * one. The gate comes first, then LoadedRoleWizard waits for the roles, and only then does
 * RoleWizard mount, because it works out its starting values once from that list. A single form
 * holds the name, permissions and members across the steps, and save sends them together at the
 * end. When the wizard was opened for one person, the team step is left out and the result is
 * handed back through leavePermissionRoleWizard.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { isOwnerRole } from '#src/accounts/access/permissionRoles.ts';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { ProgressSteps } from '#src/design-system/progress-steps/ProgressSteps.tsx';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { TeamMemberSelection } from '#src/settings/shared/TeamMemberSelection.tsx';
import { chosenIdsOf } from '#src/settings/shared/teamSelection.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { EMPTY_ROWS_CONFIG, type RowsConfig } from '#src/shared-ui/row-selection/rowsConfig.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardForm, WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { __ } from '#src/team/texts.ts';
import { useHeldPermissions } from './heldPermissions.ts';
import { PERMISSION_CONFIGURATION, STARTING_AREAS } from './permissionConfiguration.ts';
import { createEditorState, editorStateOf, type PermissionRoleEditorState } from './permissionEditorState.ts';
import {
  type ProviderRoleWithMembers,
  readPermissionRoles,
  useCreatePermissionRole,
  usePermissionRolesWithMembers,
} from './permissionRoles.ts';
import { isRoleNameTaken, ROLE_NAME_MAX_LENGTH } from './roleNames.ts';
import { RolePermissionsField } from './RolePermissionsField.tsx';
import {
  DUPLICATE_FROM,
  hasPermissionRoleWizardRedirectContext,
  leavePermissionRoleWizard,
  readPermissionRoleWizardRedirectContext,
} from './roleWizardAddresses.ts';
import { PERMISSION_ROLE_WIZARD_STEP_IDS as STEP } from './roleWizardSteps.ts';
import { ROLE_COLUMNS, useTeamWithRoles } from './teamWithRoles.tsx';

/**
 * The order matters: WizardTrail compares positions in this list with positions in the step ids it
 * is given, so both must run in the same order.
 */
export const PERMISSION_ROLE_WIZARD_STEPS = [
  { id: STEP.NAME, label: __('Add permission role'), shortLabel: __('Role name') },
  { id: STEP.PERMISSIONS, label: __('Choose permissions'), shortLabel: __('Permissions') },
  { id: STEP.TEAM_MEMBERS, label: __('Choose team members'), shortLabel: __('Team members') },
] as const;

interface RoleValues {
  name: string;
  permissions: PermissionRoleEditorState;
  /**
   * Holds the selection, not plain ids. They are worked out from it and the candidates on saving.
   */
  members: RowsConfig;
}

const Fields = FormBinding.of<RoleValues>();

/** The steps by name. Earlier ones can be pressed to go back. */
function WizardTrail({ stepIds }: { stepIds: readonly string[] }) {
  const { currentStepId, goTo } = useWizardContext();
  const isMobile = useIsMobile();
  // Gives -1 when there is no current step or it isn't in the list. All steps then count as future
  // and none can be pressed. At position 1, step 0 can be pressed and step 2 can't.
  const current = stepIds.indexOf(currentStepId ?? '');
  return (
    <ProgressSteps aria-label={__('Steps')}>
      {PERMISSION_ROLE_WIZARD_STEPS.filter(({ id }) => stepIds.includes(id)).map(
        ({ id, label, shortLabel }, index) => (
          <ProgressSteps.Item
            key={id}
            text={isMobile ? shortLabel : label}
            variant={index === current ? 'current' : index < current ? 'previous' : 'future'}
            onAction={index < current ? () => goTo(id) : undefined}
          />
        ),
      )}
    </ProgressSteps>
  );
}

/**
 * Reads and writes the members value of the enclosing form, so the selection survives moving
 * between steps.
 */
function TeamMembersField({ roles }: { roles: readonly ProviderRoleWithMembers[] }) {
  const { values, setFieldValue } = Fields.useFormContext();
  return (
    <TeamMemberSelection
      team={useCandidates(roles)}
      selected={values.members}
      columns={ROLE_COLUMNS}
      onChange={(members) => void setFieldValue('members', members)}
    />
  );
}

/** Everybody except the owner, whose rights can't be changed. */
const useCandidates = (roles: readonly ProviderRoleWithMembers[]) =>
  useTeamWithRoles(roles).team.filter(({ role }) => !isOwnerRole(role));

function RoleWizard({ roles }: { roles: readonly ProviderRoleWithMembers[] }) {
  // Kept in state, because the information about who opened the wizard is deleted when it closes.
  const [isForOne] = useState(hasPermissionRoleWizardRedirectContext);
  // An employee may be missing from the context or the store. In that case person is undefined and
  // the first step shows its general subtitle. The number of steps depends on isForOne, not on
  // whether the person was found.
  const [{ employeeId }] = useState(readPermissionRoleWizardRedirectContext);
  const person = useSelector(employeeSelectors.getEmployeeDict)[employeeId ?? ''];
  const duplicateFrom = useAddressParam(DUPLICATE_FROM);
  // The same filtered team that TeamMembersField offers, so the ids worked out on saving come from
  // the people who could be chosen, without the owner.
  const candidates = useCandidates(roles);
  const isHeld = useHeldPermissions();
  const { createRole } = useCreatePermissionRole();
  // The check reads the roles and looks for one with exactly this name. It doesn't use the roles
  // prop, which was loaded before the attempt to save.
  const withKey = useIdempotencyKey(async ({ name }: { name: string }) =>
    (await readPermissionRoles()).providerRoles.some((role) => role.name === name),
  );

  // Computed once, so a later reload of the roles can't overwrite what has been typed. An id that
  // matches no role starts a new one from the starting areas.
  const [initialValues] = useState((): RoleValues => {
    const original = roles.find(({ id }) => id === duplicateFrom);
    // Whether copied or from the starting areas, the permissions are filtered by isHeld below. If
    // the original has ten and the person holds seven, the copy starts with those seven. The
    // suggested name is cut after "(copy)" is added, so the result as a whole keeps to the length
    // limit.
    const granted = original?.permissions ?? createEditorState(STARTING_AREAS).enabledPermissions;
    return {
      name: original ? __('%{name} (copy)', { name: original.name }).slice(0, ROLE_NAME_MAX_LENGTH) : '',
      permissions: editorStateOf(granted.filter(isHeld), PERMISSION_CONFIGURATION),
      members: EMPTY_ROWS_CONFIG,
    };
  });

  // Leaves the wizard only after the role has been created. If that fails, the await throws before
  // leavePermissionRoleWizard is called, so the wizard stays open with its values.
  async function save({ name, permissions, members }: RoleValues) {
    // The role is built once and used both for withKey and for the request, so the key belongs to
    // exactly the data that is sent. For one person no employees are included, since the team step
    // wasn't shown.
    const role = {
      name: name.trim(),
      permissions: [...permissions.enabledPermissions],
      employeeIds: isForOne ? [] : chosenIdsOf(members, candidates),
    };
    leavePermissionRoleWizard(
      await withKey(role, (idempotencyKey) => createRole({ ...role, idempotencyKey })),
    );
  }

  // Decides which steps exist. The trail, the modal's steps and the progress count all derive from
  // it, so they can't disagree.
  const stepIds = isForOne ? [STEP.NAME, STEP.PERMISSIONS] : Object.values(STEP);
  const trail = <WizardTrail stepIds={stepIds} />;
  const lastLabel = __('Add role');
  // All three steps are described here and filtered when passed to the modal. The name must not be
  // blank or already taken in the loaded roles. The permissions step gets the final button label
  // only when it is the last one.
  const steps = [
    {
      id: STEP.NAME,
      content: (
        <WizardFormStep
          trail={trail}
          title={__('Name the role')}
          subtitle={
            person
              ? __('%{name} will get this role once you save their details.', { name: person.name })
              : __('Choose a name your team will understand.')
          }
        >
          <Fields.TextField
            name="name"
            label={__('Name')}
            placeholder={__('e.g. Manager')}
            maxLength={ROLE_NAME_MAX_LENGTH}
            validate={[
              formValidators.requiredText(__('Name cannot be blank')),
              (name: string) =>
                isRoleNameTaken(name, roles) ? __('A role with this name already exists') : undefined,
            ]}
          />
        </WizardFormStep>
      ),
    },
    {
      id: STEP.PERMISSIONS,
      content: (
        <WizardFormStep
          trail={trail}
          width="medium"
          title={__('Choose permissions')}
          subtitle={__('Choose what team members with this role can see and do.')}
          goToNextButtonLabel={isForOne ? lastLabel : undefined}
        >
          <RolePermissionsField />
        </WizardFormStep>
      ),
    },
    {
      id: STEP.TEAM_MEMBERS,
      content: (
        <WizardFormStep
          trail={trail}
          width="medium"
          title={__('Choose team members')}
          subtitle={__('This role will replace their current one.')}
          goToNextButtonLabel={lastLabel}
        >
          <TeamMembersField roles={roles} />
        </WizardFormStep>
      ),
    },
  ];
  // For one person, three described steps minus two shown ones gives a stepsAfter of 1.
  return (
    <WizardModal
      title={__('New role')}
      basePath={SETTINGS_PATHS.PERMISSION_ROLES}
      keptQueryKeys={[DUPLICATE_FROM]}
      steps={steps.filter(({ id }) => stepIds.some((shown) => shown === id))}
      // The progress bar always has the same number of steps.
      stepsAfter={steps.length - stepIds.length}
      onClose={() => leavePermissionRoleWizard()}
    >
      {(step) => (
        <WizardForm initialValues={initialValues} onSubmit={save}>
          {step}
        </WizardForm>
      )}
    </WizardModal>
  );
}

function LoadedRoleWizard() {
  const { permissionRoles, loading, error, retry } = usePermissionRolesWithMembers();
  // Roles that are already loaded are enough, even during a reload or after a failed one. An empty
  // list counts only once loading has ended without an error, so a team with no roles can still
  // add its first.
  const isThere = permissionRoles.length > 0 || (!loading && !error);
  return isThere ? (
    <RoleWizard roles={permissionRoles} />
  ) : (
    <WizardModal
      title={__('New role')}
      basePath={SETTINGS_PATHS.PERMISSION_ROLES}
      steps={[]}
      waiting={{ error, retry }}
      onClose={() => leavePermissionRoleWizard()}
    />
  );
}

export default function RoleWizardRoot() {
  return (
    <PermissionGate keys="permissions" withPlaceholder>
      <LoadedRoleWizard />
    </PermissionGate>
  );
}
