/*
 * Shows the tab with the switch for tiers, the way progress is counted and the list of tiers to
 * add, edit or delete. TiersTab loads the setting once and hands it to the overview and to both
 * modal routes, so all of them work from the same answer. Changes go through writeProgram, whose
 * notification makes the query run again, so nothing here updates the list by hand. While tiers
 * are being switched on, a repeated status request triggers the same notification once that has
 * ended.
 */
import { permittedAction } from '#src/accounts/access/permittedAction.ts';
import { notifyClientUpdated } from '#src/clients/data/customerContext.ts';
import { joinDetails } from '#src/clients/drawer/drawerBlocks.tsx';
import { formatLoyaltyPoints } from '#src/clients/shared/formatLoyaltyPoints.ts';
import { TierThumbnail } from '#src/clients/shared/TierThumbnail.tsx';
import { __, n__ } from '#src/clients/texts.ts';
import { LOYALTY_STATUS } from '#src/clients/wire.ts';
import type { LoyaltyTiersSettingOverviewQuery } from '#src/core/graphql/types.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { useInterval } from '#src/core/hooks/useInterval.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import {
  ActivateLoyaltyTierProgram,
  DeactivateLoyaltyTierProgram,
  deleteLoyaltyTierDefinition,
  LoyaltyTiersSettingOverview,
  LoyaltyTiersSettingStatusForPolling,
} from './loyaltyProgram.graphql.ts';
import { useProgramQuery, writeProgram } from './loyaltyProgram.ts';
import {
  AddButton,
  ConfigurationItem,
  ConfigurationList,
  getConfigurationStatusTag,
  Layout,
  LoyaltySaleItemsCallout,
  OverviewCard,
  OverviewSkeleton,
  Section,
  useMayManage,
} from './overviewParts.tsx';
import { TIER_VALIDITY_NAMES } from './periodWords.ts';
import type { Tier } from './tierForm.ts';
import { NEW_TIER_ID, TierModal } from './TierModal.tsx';
import { TierSettingsModal } from './TierSettingsModal.tsx';

const STATUS_PAUSE = 2000;

type TiersSetting = NonNullable<LoyaltyTiersSettingOverviewQuery['loyaltyTiersSetting']>;

/**
 * Nothing is sent until confirmDeletion calls onDelete. The name is only for the question; the
 * mutation goes by id.
 */
const removeTier = ({ id, name }: Tier) =>
  confirmDeletion({
    title: __('Delete the tier “%{name}”?', { name }),
    content: __(
      'Clients in this tier will move to the highest one they have enough points for. They’ll keep their rewards.',
    ),
    onDelete: () => writeProgram(deleteLoyaltyTierDefinition, { input: { id } }),
    done: __('Tier deleted'),
    failed: __('The tier couldn’t be deleted. Please try again.'),
  });

/**
 * Parts that don't apply are passed to joinDetails as false. A tier with a goal of 500, two perks
 * and no rewards gives the points text, “2 perks” and false. A goal that is zero or missing reads
 * “For everyone”.
 */
function describeTier({ goal, perks, rewardTemplates }: Tier) {
  return joinDetails(
    goal ? __('From %{points}', { points: formatLoyaltyPoints(goal) }) : __('For everyone'),
    perks.length > 0 && n__('%{count} perk', '%{count} perks', perks.length),
    rewardTemplates.length > 0 && n__('%{count} reward', '%{count} rewards', rewardTemplates.length),
  );
}

export function TiersTab() {
  const { data, hasFailed, retry } = useProgramQuery(LoyaltyTiersSettingOverview);
  const setting = data?.loyaltyTiersSetting;
  // The setting is checked before the failure, so a failed reload doesn't replace a tab that still
  // has data. The retry appears only when there is nothing to show.
  if (!setting)
    return hasFailed ? <LoadFailure onRetry={retry} /> : <OverviewSkeleton top={204} rowCounts={[3]} />;
  // The modal routes are mounted only once the setting is there. An address that leads straight to
  // a tier therefore opens its form with the list loaded, and TierForm can rely on the list from
  // its first render.
  return (
    <>
      <TiersOverview setting={setting} />
      <TierModal.Route tiers={setting.tierDefinitions} />
      <TierSettingsModal.Route setting={setting} />
      <CutUnknownWords />
    </>
  );
}

/** While tiers are being switched on, requests their status until they are active. Failed requests are repeated. */
function useWatchedStatus(status: string) {
  useInterval(
    async () => {
      // A failed request becomes undefined, which the next line ignores, so the next round simply
      // tries again.
      const answer = await readOrThrow(LoyaltyTiersSettingStatusForPolling, {}).catch(() => undefined);
      // The answer isn't displayed. Any status other than ACTIVATING, or a missing setting, sets
      // off the notification; the tab's main query then brings the new status, and that status
      // ends the polling by making the interval null.
      if (answer && answer.loyaltyTiersSetting?.status !== LOYALTY_STATUS.ACTIVATING) notifyClientUpdated();
    },
    status === LOYALTY_STATUS.ACTIVATING ? STATUS_PAUSE : null,
  );
}

function TiersOverview({ setting }: { setting: TiersSetting }) {
  const mayManage = useMayManage();
  const { status, icon, validityPeriod, tierDefinitions } = setting;
  useWatchedStatus(status);
  // ACTIVATING also counts as disabled here. While the card's tag says “Enabling…”, the tiers
  // below are still marked “Inactive”, and they change only when the status is ACTIVE.
  const isProgramDisabled = status !== LOYALTY_STATUS.ACTIVE;
  // In onSwitch, the return type Promise<unknown> covers both mutations, whose answers differ in
  // type. The promise is returned so that OverviewCard can report how the change ended.
  return (
    <Layout qaType="loyalty-tiers-tab">
      <OverviewCard
        title={__('Tiers')}
        description={__(
          'The more clients buy, the higher they climb, and each tier comes with its own rewards.',
        )}
        status={status}
        onMeans={__('Tiers are being enabled. Clients get rewards from the next tier they reach.')}
        offMeans={__(
          'Clients will keep their progress, but they won’t see their tier or get rewards for reaching a new one.',
        )}
        onSwitch={(isOn): Promise<unknown> =>
          isOn ? writeProgram(ActivateLoyaltyTierProgram, {}) : writeProgram(DeactivateLoyaltyTierProgram, {})
        }
        onSettings={() => TierSettingsModal.navigateTo()}
      >
        <Text color="neutralFaded">
          {__('How progress is counted: %{period}', { period: TIER_VALIDITY_NAMES[validityPeriod]() })}
        </Text>
      </OverviewCard>
      <LoyaltySaleItemsCallout />
      <Section
        title={__('Your tiers')}
        description={__('Clients are placed in the highest tier they’ve reached.')}
      >
        {tierDefinitions.length ? (
          <ConfigurationList label={__('Your tiers')}>
            {tierDefinitions.map((tier) => {
              // One action serves both the press on the row and “Edit” in the menu, so the two
              // can't differ in what they open or in the permission they need.
              const edit = permittedAction(mayManage, () => TierModal.navigateTo([tier.id]));
              // A tier has no switch of its own, hence isDisabled is false and the tag depends on
              // the program alone. The colour belongs to the tier, while the icon comes from the
              // shared setting.
              return (
                <ConfigurationItem
                  key={tier.id}
                  qaType="loyalty-tier"
                  picture={<TierThumbnail size="l" colour={tier.colour} icon={icon} />}
                  title={tier.name}
                  description={describeTier(tier)}
                  status={getConfigurationStatusTag({ isDisabled: false, isProgramDisabled })}
                  onAction={edit}
                  actions={[
                    { label: __('Edit'), onAction: edit },
                    {
                      label: __('Delete'),
                      isDestructive: true,
                      onAction: permittedAction(mayManage, () => removeTier(tier)),
                    },
                  ]}
                />
              );
            })}
          </ConfigurationList>
        ) : (
          <EmptyState
            about="people"
            header={__('No tiers yet')}
            description={__('Add your first tier and set what it takes to reach it.')}
          />
        )}
        <AddButton onAction={permittedAction(mayManage, () => TierModal.navigateTo([NEW_TIER_ID]))}>
          {__('Add tier')}
        </AddButton>
      </Section>
    </Layout>
  );
}
