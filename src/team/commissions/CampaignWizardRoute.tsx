/*
 * Gives the commission wizard an address, with the mode in the path and the commission's id in the
 * query. openCampaignWizard writes both, RoutedWizard reads them and looks up the commission, and
 * close removes the id again. Other query parameters of the modal's address are kept.
 */
import { modalRoutePath } from '#src/core/routing/modalUrl.ts';
import { navigateTo, returnTo } from '#src/core/routing/navigation.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import type { CommissionCampaign } from './campaignStatus.ts';
import { CampaignWizard } from './CampaignWizard.tsx';
import { CAMPAIGN_WIZARD_MODES, type CampaignWizardMode } from './campaignWizardConfig.ts';

const KEY = 'campaign-wizard';
const CAMPAIGN_ID = 'campaignId';

interface RouteProps {
  person: { id: string; name: string };
  campaigns: readonly CommissionCampaign[];
}

function close() {
  const [path, search] = modalRoutePath(`${KEY}/:mode`).split('?');
  const query = new URLSearchParams(search);
  // Otherwise the id would stay in the address of the page below.
  query.delete(CAMPAIGN_ID);
  returnTo(query.size ? `${path}?${query}` : path!);
}

function RoutedWizard({ person, campaigns, match }: RouteProps & RoutedModalProps) {
  const campaignId = useAddressParam(CAMPAIGN_ID);
  const campaign = campaigns.find(({ id }) => id === campaignId);
  // The mode comes from the address and may be unknown. If the commission exists, the wizard then
  // opens for viewing, which changes nothing.
  const modes = Object.values(CAMPAIGN_WIZARD_MODES);
  // If the commission no longer exists, for example because another window deleted it, the wizard creates a new one.
  const mode = campaign
    ? (modes.find((known) => known === match.params.mode) ?? CAMPAIGN_WIZARD_MODES.VIEW)
    : CAMPAIGN_WIZARD_MODES.ADD;
  // Uses the mode from the address, not the corrected one, so that the base path matches the
  // current address.
  const [basePath = ''] = CampaignWizardRoute.getUrl([match.params.mode ?? mode]).split('?');
  // The key mounts a new wizard for another commission, because the wizard sets its first values
  // only once.
  return (
    <CampaignWizard
      key={campaignId ?? ''}
      people={[{ id: person.id, name: person.name }]}
      campaigns={campaigns}
      campaign={campaign}
      mode={mode}
      basePath={basePath}
      onClose={close}
    />
  );
}

export const CampaignWizardRoute = createModalRoute<RouteProps>(RoutedWizard, KEY, 'mode');

export function openCampaignWizard(mode: CampaignWizardMode, campaignId?: string) {
  const [path, search] = CampaignWizardRoute.getUrl([mode]).split('?');
  const query = new URLSearchParams(search);
  if (campaignId) query.set(CAMPAIGN_ID, campaignId);
  navigateTo(query.size ? `${path}?${query}` : path!);
}
