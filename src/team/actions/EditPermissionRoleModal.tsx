/*
 * Lets somebody give one or several team members another permission role in a modal. The people
 * come from the modal's address and their present roles from the store, while the roles on offer
 * are loaded separately. The local choice stays apart from the present role, so nothing can be
 * saved before a role is picked. Saving passes the choice, the IDs and the closing function to the
 * reassigning hook.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { TEAM_MEMBER_MODALS } from '#src/team/paths.ts';
import { PermissionRoleSelect } from '#src/team/roles/PermissionRoleSelect.tsx';
import { usePermissionRoles, useReassignEmployeesToRole } from '#src/team/roles/permissionRoles.ts';
import { NO_ACCESS_ROLE } from '#src/team/roles/roleNames.ts';
import { __, n__, p__ } from '#src/team/texts.ts';
import { leaveTeamModal, useNamedEmployees } from './teamModalUrls.ts';

/**
 * Uses the same modal key as the route at the end; the two must stay equal for closing to leave
 * this modal.
 */
const close = () => leaveTeamModal(TEAM_MEMBER_MODALS.EDIT_PERMISSION_ROLE);

function EditPermissionRole() {
  const employeeIds = useNamedEmployees();
  const people = useSelector(employeeSelectors.getEmployeeDict);
  // The failure notice and the skeleton appear only while there are no roles at all. If a reload
  // fails with roles at hand, the list stays usable.
  const { error, loading, permissionRoles, retry } = usePermissionRoles();
  const { reassignEmployeesToRole } = useReassignEmployeesToRole();
  // The distinct roles held now. Someone without a role, or not in the store, counts as 'none'.
  // Two people who both hold '4' give one value, and '4' is preselected. With '4' and 'none' there
  // are two values, so roleId stays undefined and the placeholder shows.
  const held = new Set(employeeIds.map((id) => people[id]?.roleId ?? 'none'));
  // Undefined until a role is picked. Save depends on this and not on roleId, so a preselected
  // role alone leaves the button disabled.
  const [chosen, setChosen] = useState<string>();
  // Several people may have different roles.
  const roleId = chosen ?? (held.size === 1 ? [...held][0] : undefined);
  // The first ID, used below only when the list has exactly one, which is what makes the non-null
  // assertion there valid.
  const [only] = employeeIds;

  return (
    <Modal
      isOpen
      mobileHeight="hug"
      qaType="edit-permission-role-modal"
      title={n__('Edit permission role', 'Edit permission roles', employeeIds.length)}
      onClose={close}
    >
      <Modal.Header
        description={
          employeeIds.length === 1
            ? people[only!]?.name
            : n__('For %{count} team member', 'For %{count} team members', employeeIds.length)
        }
      />
      <Modal.Body>
        <Modal.Body.Section>
          {error && !permissionRoles.length ? (
            <LoadFailure error={error} onRetry={retry} />
          ) : loading && !permissionRoles.length ? (
            <Skeleton width="100%" height={72} />
          ) : (
            <PermissionRoleSelect
              availableRoles={[...permissionRoles, NO_ACCESS_ROLE]}
              selectedRoleId={roleId}
              placeholder={__('Select a permission role')}
              onChange={setChosen}
            />
          )}
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer css={{ borderColor: 'transparent' }}>
        <Modal.Footer.Content>
          <Button variant="secondary" onAction={close}>
            {p__('Cancel and close modal', 'Cancel')}
          </Button>
          <Button isDisabled={!chosen} onAction={() => reassignEmployeesToRole(chosen!, employeeIds, close)}>
            {__('Save')}
          </Button>
        </Modal.Footer.Content>
      </Modal.Footer>
    </Modal>
  );
}

export const EditPermissionRoleModal = createModalRoute(
  EditPermissionRole,
  TEAM_MEMBER_MODALS.EDIT_PERMISSION_ROLE,
);
