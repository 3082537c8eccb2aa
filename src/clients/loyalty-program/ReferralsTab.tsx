/*
 * Manages the rewards for referrals: at most one for the new client, a list for the client who
 * referred them, and a limit on the latter. `ReferralsTab` loads the setting and mounts the reward
 * wizard and the limit modal; `ReferralsOverview` draws the sections and opens them. A reward that
 * the wizard has saved comes back through `keep`, which attaches it to the right client. Changes
 * to the list start from a fresh read and not from what is on the screen, because the list is
 * written as a whole.
 */
import { permittedAction } from '#src/accounts/access/permittedAction.ts';
import { openRewardWizard, RewardWizardModal, type SavedReward } from '#src/clients/rewards/RewardWizard.tsx';
import { __, n__ } from '#src/clients/texts.ts';
import { REFERRALS_TOUR, REWARD_ORIGIN } from '#src/clients/wire.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type { loyaltyReferralsSettingQuery } from '#src/core/graphql/types.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { FeatureTourProvider } from '#src/shared-ui/tours/FeatureTourProvider.tsx';
import {
  activateLoyaltyReferrals,
  deactivateLoyaltyReferrals,
  loyaltyReferralsSetting,
  updateLoyaltyReferralsSetting,
} from './loyaltyProgram.graphql.ts';
import { useProgramQuery, writeProgram } from './loyaltyProgram.ts';
import {
  AddButton,
  ConfigurationList,
  Layout,
  OverviewCard,
  OverviewSkeleton,
  RewardConfigurationItem,
  Section,
  useMayManage,
} from './overviewParts.tsx';
import { EARN_LIMIT_PERIOD_NAMES } from './periodWords.ts';
import { ReferralLimitModal } from './ReferralLimitModal.tsx';

/**
 * Without null, because `ReferralsTab` renders the overview only when there is a setting.
 */
type ReferralsSetting = NonNullable<loyaltyReferralsSettingQuery['loyaltyReferralsSetting']>;

/** Which of the two clients a reward is for. */
const PURPOSE = { REFEREE: 'referee', REFERRER: 'referrer' } as const;

/**
 * The key has to equal the `tourStepId` of the card below, which ties the tip to that card.
 */
const TOUR_TIPS = {
  referralsEnable: {
    // Getters put off the translation until a text is read; plain values would be translated once,
    // while the module loads.
    get title() {
      return __('Enable program');
    },
    get text() {
      return __('Once you’re ready enable referrals to attract new clients and grow your business');
    },
    get buttonLabel() {
      return __('Ok, got it');
    },
    learnMoreUrl: HELP_CENTER_LINKS.CLIENT_REFERRALS,
  },
};

const idsOf = (rewards: readonly SavedReward[]) => rewards.map(({ id }) => id);

/**
 * Callers pass only the field they change, so a write for one of the clients doesn't carry the
 * rewards of the other.
 */
function setRewards(input: {
  /**
   * Null takes the reward away; leaving the field out means that it isn't part of the change.
   */
  refereeRewardTemplateId?: string | null;
  /**
   * The complete new list, not just the added or removed ids.
   */
  referrerRewardTemplateIds?: string[];
}) {
  return writeProgram(updateLoyaltyReferralsSetting, { input });
}

/** Rewards that somebody else has added or removed in the meantime stay that way. */
async function changeReferrerRewards(change: (ids: readonly string[]) => string[]) {
  // If the screen shows rewards a and b while a colleague has just added c, removing a sends b and
  // c. Working from the rendered list would send only b and drop the colleague's reward. If this
  // read fails, nothing is written.
  const { loyaltyReferralsSetting: newest } = await readOrThrow(loyaltyReferralsSetting, {});
  return setRewards({ referrerRewardTemplateIds: change(idsOf(newest?.referrerRewardTemplates ?? [])) });
}

/**
 * Takes a function and returns one, so the write starts when the action is used and not while the
 * row renders. The empty `catch` ends the chain, as the failure has its own text.
 */
const takeOut = (write: () => Promise<unknown>) => () =>
  withOutcome(write(), {
    done: __('Reward removed'),
    failed: __('The reward couldn’t be removed. Please try again.'),
  }).catch(() => {});

export function ReferralsTab() {
  const { data, hasFailed, retry } = useProgramQuery(loyaltyReferralsSetting);
  const setting = data?.loyaltyReferralsSetting;
  // Returns before the modal routes are mounted, unlike the points tab. `ReferralLimitModal` has
  // no state for loading, so it relies on getting a limit that is already known.
  if (!setting) return hasFailed ? <LoadFailure onRetry={retry} /> : <OverviewSkeleton rowCounts={[1, 1]} />;

  // An edited reward keeps its place.
  function keep({ id }: SavedReward, purpose: string | null) {
    // There is one reward for the new client, so the saved id simply replaces the earlier one. Any
    // other purpose, including null, ends up in the list for the referring client.
    if (purpose === PURPOSE.REFEREE) return setRewards({ refereeRewardTemplateId: id });
    // A `Set` keeps the first position of each id. With a and b known, saving b again gives a, b,
    // while a new c gives a, b, c.
    return changeReferrerRewards((known) => [...new Set([...known, id])]);
  }
  return (
    <>
      <FeatureTourProvider tooltipsMap={TOUR_TIPS} featureAnnouncementKey={REFERRALS_TOUR}>
        <ReferralsOverview setting={setting} />
      </FeatureTourProvider>
      <RewardWizardModal.Route origin={REWARD_ORIGIN.REFERRALS} onSaved={keep} />
      <ReferralLimitModal.Route limit={setting.referrerRewardsGrantingLimit} />
      <CutUnknownWords />
    </>
  );
}

function ReferralsOverview({ setting }: { setting: ReferralsSetting }) {
  const mayManage = useMayManage();
  const {
    status,
    refereeRewardTemplate: referee,
    referrerRewardTemplates: referrer,
    referrerRewardsGrantingLimit: limit,
  } = setting;
  // Builds the action for an "Add reward" button. The purpose uses the same words that `keep`
  // checks after saving.
  const add = (purpose: string) => permittedAction(mayManage, () => openRewardWizard({ purpose }));
  // The first section shows either the reward or the button, as there is room for only one. In the
  // second the button stays below the list, since more rewards can be added. The text about the
  // limit takes its plural from the number: 1 gives "1 friend within" and 3 gives "3 friends
  // within", followed by the period's name.
  return (
    <Layout qaType="loyalty-referrals-tab">
      <OverviewCard
        title={__('Referrals')}
        description={__('When a client refers a friend, both get a reward.')}
        status={status}
        offMeans={__('Clients won’t get rewards for referring friends until you enable referrals again.')}
        tourStepId="referralsEnable"
        onSwitch={(isOn): Promise<unknown> =>
          isOn ? writeProgram(activateLoyaltyReferrals, {}) : writeProgram(deactivateLoyaltyReferrals, {})
        }
      />
      <Section
        title={__('For the new client')}
        description={__('They get their reward as soon as you record who referred them.')}
      >
        {referee ? (
          <ConfigurationList label={__('For the new client')}>
            <RewardConfigurationItem
              reward={referee}
              editedId={referee.id}
              purpose={PURPOSE.REFEREE}
              action={{
                label: __('Remove'),
                isDestructive: true,
                onAction: permittedAction(
                  mayManage,
                  takeOut(() => setRewards({ refereeRewardTemplateId: null })),
                ),
              }}
            />
          </ConfigurationList>
        ) : (
          <AddButton onAction={add(PURPOSE.REFEREE)}>{__('Add reward')}</AddButton>
        )}
      </Section>
      <Section
        title={__('For the client who referred them')}
        description={__('They get their reward after their friend’s first purchase.')}
      >
        {referrer.length > 0 && (
          <ConfigurationList label={__('For the client who referred them')}>
            {referrer.map((reward) => (
              <RewardConfigurationItem
                key={reward.id}
                reward={reward}
                editedId={reward.id}
                purpose={PURPOSE.REFERRER}
                action={{
                  label: __('Remove'),
                  isDestructive: true,
                  onAction: permittedAction(
                    mayManage,
                    takeOut(() => changeReferrerRewards((known) => known.filter((id) => id !== reward.id))),
                  ),
                }}
              />
            ))}
          </ConfigurationList>
        )}
        <AddButton onAction={add(PURPOSE.REFERRER)}>{__('Add reward')}</AddButton>
      </Section>
      <Section title={__('Limit')} description={__('How many referrals each client can be rewarded for.')}>
        <Text>
          {limit
            ? n__('%{count} friend within %{period}', '%{count} friends within %{period}', limit.limit, {
                count: limit.limit,
                period: EARN_LIMIT_PERIOD_NAMES[limit.period](),
              })
            : __('No limit')}
        </Text>
        <div>
          <Button
            variant="secondary"
            icon={EditIcon}
            iconPosition="left"
            onAction={permittedAction(mayManage, () => ReferralLimitModal.navigateTo())}
          >
            {__('Edit limit')}
          </Button>
        </div>
      </Section>
    </Layout>
  );
}
