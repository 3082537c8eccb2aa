/*
 * Shows one person's commissions inside the team member form and gives access to adding and
 * copying them. CommissionsSection takes the person from TeamMemberFormContext and shows just a
 * hint when there is none. With a person, CommissionsOf loads the campaigns and hands them to
 * Cards, or to NoCommission when the list is empty. The same list goes to the wizard's route, so
 * the cards and the wizard work from one load.
 */
import { use, useState } from 'react';
import { CopyIcon } from '#src/design-icons/CopyIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { CopyCommissionModal } from '#src/team/copy-settings/CopyCommissionModal.tsx';
import { FormSection } from '#src/team/form/FormSection.tsx';
import { type Person, TeamMemberFormContext } from '#src/team/form/TeamMemberFormContext.ts';
import { useHasProviderUsedCommissions } from '#src/team/shared/useHasProviderUsedCommissions.ts';
import { __ } from '#src/team/texts.ts';
import { CAMPAIGN_WIZARD_MODES } from './campaignWizardConfig.ts';
import { CampaignWizardRoute, openCampaignWizard } from './CampaignWizardRoute.tsx';
import { CommissionCard } from './CommissionCard.tsx';
import {
  useCommissionCampaigns,
  useSplitCampaigns,
  useTeamMembersWithCommissionCampaigns,
} from './commissionCampaigns.ts';
import type { CommissionCampaign } from './campaignStatus.ts';

/**
 * Passes just the mode. The person and the campaigns reach the wizard through
 * CampaignWizardRoute.Route, which CommissionsOf renders.
 */
const add = () => openCampaignWizard(CAMPAIGN_WIZARD_MODES.ADD);

const CommissionsOptionsMenu = () => (
  <ActionsMenu
    variant="secondary"
    label={__('Options')}
    actions={[
      { label: __('Copy commission'), icon: CopyIcon, onAction: () => CopyCommissionModal.navigateTo() },
    ]}
  />
);

/** How many ended commissions are shown at first. Every change adds one. */
const FEW = 2;

function Cards({ campaigns }: { campaigns: readonly CommissionCampaign[] }) {
  const { activeCampaigns, deactivatedCampaigns } = useSplitCampaigns(campaigns);
  // Goes from false to true and never back: the button that sets it disappears, and the list is
  // short again only after Cards is mounted anew.
  const [showsAll, setShowsAll] = useState(false);
  // toReversed makes a copy, so the array from useSplitCampaigns keeps its order. For deactivated
  // campaigns A, B, C, D, E the first cards are E and D, and the button adds C, B and A.
  const ended = deactivatedCampaigns.toReversed();
  // isScheduled is tested before isSameDayStart, so a campaign with both flags counts as
  // scheduled. With exactly FEW ended campaigns they are all visible and there is no button.
  return (
    <Flex direction="vertical" gap="200">
      {activeCampaigns.map(({ campaign, isScheduled, isSameDayStart }) => (
        <CommissionCard
          key={campaign.id}
          campaign={campaign}
          status={isScheduled ? 'scheduled' : isSameDayStart ? 'sameDayActive' : 'active'}
        />
      ))}
      {ended.slice(0, showsAll ? undefined : FEW).map(({ campaign }) => (
        <CommissionCard key={campaign.id} campaign={campaign} status="deactivated" />
      ))}
      {!showsAll && ended.length > FEW && (
        <Button variant="tertiary" onAction={() => setShowsAll(true)}>
          {__('Show earlier commissions')}
        </Button>
      )}
    </Flex>
  );
}

/** Explains the rules to businesses that haven't used commissions yet. */
function NoCommission({ name }: { name: string }) {
  const { hasProviderUsedCommissions, fetching, error } = useHasProviderUsedCommissions();
  // Both conditions besides the flag are needed, because a missing answer is falsy too. During
  // loading or after an error the link to the settings stays away.
  const isNew = !hasProviderUsedCommissions && !fetching && !error;
  return (
    <EmptyState
      about="money"
      header={__('No commission yet')}
      description={__('Let %{name} earn a share of what they sell.', { name })}
      action={
        isNew ? { text: __('View commission settings'), linkTo: SETTINGS_PATHS.COMMISSIONS } : undefined
      }
    />
  );
}

function CommissionsOf({ person }: { person: Person }) {
  const { data: campaigns, error, retry } = useCommissionCampaigns(person.id);
  const { hasTeamMembersWithCampaigns } = useTeamMembersWithCommissionCampaigns(person.id);
  // Tests for missing data, not for an empty list: [] is truthy and goes on to NoCommission. If a
  // reload fails while campaigns are at hand, the cards stay and ReloadFailure appears above them.
  if (!campaigns) return error ? <LoadFailure error={error} onRetry={retry} /> : <Skeleton height={160} />;
  return (
    <>
      {Boolean(error) && <ReloadFailure onRetry={retry} />}
      {campaigns.length ? <Cards campaigns={campaigns} /> : <NoCommission name={person.firstName} />}
      <Flex gap="100">
        <Button variant="secondary" onAction={add}>
          {__('Add commission')}
        </Button>
        {hasTeamMembersWithCampaigns && <CommissionsOptionsMenu />}
      </Flex>
      <CampaignWizardRoute.Route person={person} campaigns={campaigns} />
      <CopyCommissionModal.Route employee={person} />
    </>
  );
}

/** A person's commissions: current, planned and past. They are saved at once, separately from the form. */
export default function CommissionsSection() {
  // CommissionsOf is a separate component because its hooks need person.id, so they may run only
  // once there is a person.
  const { person } = use(TeamMemberFormContext);
  return (
    <FormSection title={__('Commissions')} description={__('What they earn on their sales.')}>
      {person ? (
        <CommissionsOf person={person} />
      ) : (
        <EmptyState
          about="money"
          header={__('No commission yet')}
          description={__('You can set up commission once you’ve added them to your team.')}
        />
      )}
    </FormSection>
  );
}
