/*
 * Shows how clients earn and spend points, and hosts the modals that change it. `PointsTab` loads
 * the overview and hands parts of it to the modal routes, while `PointsOverview` draws the switch
 * for points, the earning rules and the rewards. Rules are listed from the fixed `CAMPAIGNS` and
 * matched with stored campaigns by kind, so a rule that was never set up has a row too. Changes
 * made here go through `writeProgram`, and the actions on rules and rewards are wrapped in
 * `permittedAction`.
 */
import { permittedAction } from '#src/accounts/access/permittedAction.ts';
import { formatLoyaltyPoints } from '#src/clients/shared/formatLoyaltyPoints.ts';
import { openRewardWizard, RewardWizardModal } from '#src/clients/rewards/RewardWizard.tsx';
import { __ } from '#src/clients/texts.ts';
import { DEFAULT_POINTS_EXPIRY_PERIOD, LOYALTY_STATUS, REWARD_ORIGIN } from '#src/clients/wire.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import type { LoyaltyPointsOverviewQuery } from '#src/core/graphql/types.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { CampaignModal } from './CampaignModal.tsx';
import { campaignOf, CAMPAIGNS, type Campaign } from './campaigns.ts';
import {
  activateLoyaltyPoints,
  deactivateLoyaltyPoints,
  deletePointsStoreReward,
  LoyaltyPointsOverview,
  savePointsCampaign,
} from './loyaltyProgram.graphql.ts';
import { useProgramQuery, writeProgram } from './loyaltyProgram.ts';
import { ManagePointSettingsModal } from './ManagePointSettingsModal.tsx';
import {
  AddButton,
  ConfigurationItem,
  ConfigurationList,
  getConfigurationStatusTag,
  Layout,
  LoyaltySaleItemsCallout,
  OverviewCard,
  OverviewSkeleton,
  RewardConfigurationItem,
  Section,
  useMayManage,
} from './overviewParts.tsx';
import { POINTS_EXPIRY_PERIOD_NAMES } from './periodWords.ts';

/**
 * Asks before deleting. `id` belongs to the entry in the points store and not to its reward
 * template; the template only supplies the name for the question.
 */
const removeReward = (id: string, name: string) =>
  confirmDeletion({
    title: __('Delete “%{name}”?', { name }),
    content: __(
      'Clients won’t be able to redeem points for this reward anymore. Anyone who already has it can keep it.',
    ),
    // Passed as a function, so that nothing is written before the deletion is confirmed.
    onDelete: () => writeProgram(deletePointsStoreReward, { id }),
    done: __('Reward deleted'),
    failed: __('The reward couldn’t be deleted. Please try again.'),
  });

/**
 * A campaign that doesn't exist counts as inactive, so callers can pass the result of `campaignOf`
 * without checking it.
 */
const isActive = (campaign: Campaign | undefined) => campaign?.status === LOYALTY_STATUS.ACTIVE;

export function PointsTab() {
  // One query feeds the overview and two of the modals, so they show the same state.
  const { data, hasFailed, retry } = useProgramQuery(LoyaltyPointsOverview);
  // The modal routes stand outside the check for data. A modal opened directly by its URL
  // therefore appears at once and shows its own skeleton, as both `ManagePointSettingsModal` and
  // `CampaignModal` accept missing data.
  return (
    <>
      {data && <PointsOverview data={data} />}
      {!data && (hasFailed ? <LoadFailure onRetry={retry} /> : <OverviewSkeleton />)}
      <ManagePointSettingsModal.Route setting={data?.loyaltyPointsSetting} />
      <CampaignModal.Route campaigns={data?.pointsCampaigns} />
      <RewardWizardModal.Route origin={REWARD_ORIGIN.POINTS_STORE} />
      <CutUnknownWords />
    </>
  );
}

function PointsOverview({ data }: { data: LoyaltyPointsOverviewQuery }) {
  const mayManage = useMayManage();
  const { money } = useBusinessFormats();
  const setting = data.loyaltyPointsSetting;
  // Without a setting, points count as disabled, since `undefined` isn't the active status.
  const isProgramDisabled = setting?.status !== LOYALTY_STATUS.ACTIVE;
  // The same default as in the settings modal, so the period shown on the card is the one that is
  // selected when the modal opens.
  const expiry = setting?.expiryPointsPeriod ?? DEFAULT_POINTS_EXPIRY_PERIOD;
  return (
    <Layout qaType="loyalty-points-tab">
      <OverviewCard
        title={__('Points')}
        description={__('Clients collect points and spend them on rewards.')}
        status={setting?.status}
        offMeans={__(
          'Clients will keep their points, but they won’t be able to earn or spend any until you enable points again.',
        )}
        onSwitch={(isOn): Promise<unknown> =>
          isOn ? writeProgram(activateLoyaltyPoints, {}) : writeProgram(deactivateLoyaltyPoints, {})
        }
        onSettings={() => ManagePointSettingsModal.navigateTo()}
      >
        <Text color="neutralFaded">
          {__('Points expiration: %{period}', { period: POINTS_EXPIRY_PERIOD_NAMES[expiry]() })}
        </Text>
      </OverviewCard>
      <LoyaltySaleItemsCallout />
      <Section
        title={__('Ways to earn points')}
        description={__('Enable the rules you want to use. Each one works on its own.')}
      >
        <ConfigurationList label={__('Ways to earn points')}>
          {CAMPAIGNS.map(({ kind, slug, title, icon, describe }) => {
            // `undefined` if the business hasn't set up this rule. The row then says so and offers
            // only "Edit", which opens the form with its defaults.
            const campaign = campaignOf(data.pointsCampaigns, kind);
            // Used both for a click on the row and for its "Edit" action. The slug becomes the
            // `rule` parameter by which `CampaignModal` finds the entry in `CAMPAIGNS`.
            const edit = permittedAction(mayManage, () => CampaignModal.navigateTo([slug]));
            // Sends the opposite of the current state: an active campaign is written with
            // `isActive: false`, a disabled one with `true`. The rate and the limits aren't part
            // of the input. This is why the action is offered only for an existing campaign; for a
            // missing one it would ask for an active rule without any rate. The empty `catch` is
            // there because the failure already has its text and nobody waits for the result.
            const turn = () =>
              withOutcome(
                writeProgram(savePointsCampaign, { input: { kind, isActive: !isActive(campaign) } }),
                {
                  done: __('Points rule saved'),
                  failed: __('The rule couldn’t be changed. Please try again.'),
                },
              ).catch(() => {});
            // The tag gets two separate facts, because a rule keeps its own state while points as
            // a whole are off. A rule can be active with `isProgramDisabled` true, and it needs no
            // new write once points are enabled again.
            return (
              <ConfigurationItem
                key={kind}
                qaType={`points-campaign-${slug}`}
                picture={<IconThumbnail size="l" icon={icon} />}
                title={title()}
                description={campaign ? describe(campaign, money('1')) : __('Not set up yet')}
                status={getConfigurationStatusTag({ isDisabled: !isActive(campaign), isProgramDisabled })}
                onAction={edit}
                actions={[
                  { label: __('Edit'), onAction: edit },
                  ...(campaign
                    ? [
                        {
                          label: isActive(campaign) ? __('Disable') : __('Enable'),
                          onAction: permittedAction(mayManage, turn),
                        },
                      ]
                    : []),
                ]}
              />
            );
          })}
        </ConfigurationList>
      </Section>
      <Section
        title={__('Rewards for points')}
        description={__('What clients can redeem their points for at checkout.')}
      >
        {data.rewards.length ? (
          <ConfigurationList label={__('Rewards for points')}>
            {data.rewards.map(({ id, basePoints, rewardTemplate }) => (
              <RewardConfigurationItem
                key={id}
                reward={rewardTemplate}
                editedId={id}
                description={formatLoyaltyPoints(basePoints)}
                action={{
                  label: __('Delete'),
                  isDestructive: true,
                  onAction: permittedAction(mayManage, () => removeReward(id, rewardTemplate.name)),
                }}
              />
            ))}
          </ConfigurationList>
        ) : (
          <EmptyState
            about="sales"
            header={__('No rewards yet')}
            description={__('Add your first reward so that clients can spend their points.')}
          />
        )}
        <AddButton onAction={permittedAction(mayManage, () => openRewardWizard())}>
          {__('Add reward')}
        </AddButton>
      </Section>
    </Layout>
  );
}
