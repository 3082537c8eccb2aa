/*
 * Mounts the routes of the modals for team members together. The commission wizard sits behind a
 * dynamic import and so is fetched separately, while the other three modals are imported along
 * with this module.
 */
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { TEAM_MEMBER_MODALS } from '#src/team/paths.ts';
import { ArchiveTeamMemberModal, DeleteTeamMemberModal } from '#src/team/departure/teamMemberModals.tsx';
import { EditPermissionRoleModal } from './EditPermissionRoleModal.tsx';

const BulkCommissionWizardModal = createModalRoute(
  loadableWithRetry(() => import('#src/team/commissions/BulkCampaignWizard.tsx')),
  TEAM_MEMBER_MODALS.BULK_COMMISSIONS,
);

export default function TeamModals() {
  return (
    <>
      <ArchiveTeamMemberModal.Route />
      <DeleteTeamMemberModal.Route />
      <EditPermissionRoleModal.Route />
      <BulkCommissionWizardModal.Route />
    </>
  );
}
