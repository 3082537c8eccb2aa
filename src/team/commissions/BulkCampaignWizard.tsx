/*
 * Opens the commission wizard for several employees at once, in add mode. It gets an empty list of
 * campaigns, so its start limits don't depend on what these people already earn. Nothing is
 * rendered until at least one of the employees is found in the store.
 */
import { useSelector } from 'react-redux';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { getModalRouteUrl } from '#src/core/routing/modalUrl.ts';
import { leaveTeamModal, useNamedEmployees } from '#src/team/actions/teamModalUrls.ts';
import { TEAM_MEMBER_MODALS } from '#src/team/paths.ts';
import { CampaignWizard } from './CampaignWizard.tsx';
import { CAMPAIGN_WIZARD_MODES } from './campaignWizardConfig.ts';

const close = () => leaveTeamModal(TEAM_MEMBER_MODALS.BULK_COMMISSIONS);

/** Sets up the same commission for several people. */
export default function BulkCampaignWizard() {
  const employeeIds = useNamedEmployees();
  const team = useSelector(employeeSelectors.getEmployeeDict);
  // Ids that aren't in the store drop out, because flatMap removes the empty array.
  const people = employeeIds.flatMap((id) => team[id] ?? []);
  // The wizard takes a path without query parameters.
  const [basePath = ''] = getModalRouteUrl(TEAM_MEMBER_MODALS.BULK_COMMISSIONS)().split('?');
  return (
    people.length > 0 && (
      <PermissionGate keys="view_compensation_settings">
        <CampaignWizard
          people={people}
          mode={CAMPAIGN_WIZARD_MODES.ADD}
          campaigns={[]}
          basePath={basePath}
          onClose={close}
        />
      </PermissionGate>
    )
  );
}
