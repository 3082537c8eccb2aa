import { ArchiveTeamMemberModal, DeleteTeamMemberModal } from '#src/team/departure/teamMemberModals.tsx';
import { EditPermissionRoleModal } from './EditPermissionRoleModal.tsx';

export default function TeamModals() {
  return (
    <>
      <ArchiveTeamMemberModal.Route />
      <DeleteTeamMemberModal.Route />
      <EditPermissionRoleModal.Route />
    </>
  );
}
