/*
 * Answers the queries and mutations with which a business sets up its loyalty program, and those
 * that list or end a client's rewards. One settings row per business, stored under the business's
 * own id, holds the status of points, tiers and referrals; campaigns, tiers, reward templates and
 * points offers are rows of their own. A write asks for a right, checks what was sent, changes its
 * table and then publishes the change, so that open pages read again. The checks come before the
 * first write, because nothing here takes back a row that is already stored. Tier rules take a
 * longer way, as they can lift clients who are already there.
 */
import { changeTemplate } from '#sandbox/engines/rewards/giveReward.ts';
import { usesLeftOf } from '#sandbox/engines/prices/ledgers.ts';
import { connection, type Paging } from '#sandbox/graphql/connection.ts';
import { demandConfirmed, dependent } from '#sandbox/http/dependents.ts';
import { liftedBy, liveTier, type TierChanges, tiersOf } from '#sandbox/engines/loyalty/loyalty.ts';
import { changeExpiry } from '#sandbox/engines/loyalty/loyaltyExpiry.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import {
  newCampaign,
  newProgram,
  type CountedItems,
  type LoyaltySettings,
  type PointsCampaign,
  type RewardTemplate,
  type TierDefinition,
} from '#sandbox/model/loyalty.ts';
import {
  EARN_LIMIT_MAX,
  LOYALTY_STATUS,
  LOYALTY_THEME_IDS,
  type LoyaltySelection,
  POINTS_CAMPAIGN_TYPENAME,
  REFERRALS_TOUR,
  REWARD_ORIGIN,
  type RewardOrigin,
  REWARD_POINTS_MAX,
  TIER_COLOURS,
} from '#src/clients/wire.ts';
import { refuseFields } from './refuseFields.ts';
import {
  settingOnWire,
  workspaceSettingOnWire,
  type ProgramPart,
} from '#sandbox/engines/onWire/settingOnWire.ts';
import { readTemplate, type SentTemplate } from './sentTemplate.ts';
import { rewardOnWire, templateOnWire } from '#sandbox/engines/onWire/templateOnWire.ts';
import { writerOf } from '#sandbox/world/author.ts';

interface Input<Fields> {
  input: Fields;
}

/**
 * The settings have the same id as the business, so no search is needed. Many writes call this
 * just to make sure that a program was started, and drop the result.
 */
function programOf({ tables, workspace }: Visit): LoyaltySettings {
  const program = tables.loyaltySettings.get(workspace.id);
  if (!program) throw new Refusal(422, 'This business doesn’t have a loyalty program.');
  return program;
}

/**
 * Helpers that save ask for this themselves, so some resolvers ask twice. Where a resolver reads
 * the program before it calls such a helper, the early call keeps the answer about a missing
 * program from those without the right.
 */
const manage = (visit: Visit) => visit.demand('MANAGE_LOYALTY_SETTINGS');

/** Every open page of the program reads all of it, whatever changed. */
function tell({ world, workspace }: Visit, ...ids: string[]) {
  // The business's id is in the list even if only a campaign, tier or reward has changed, because
  // it is also the id of the settings row.
  world.publish({ table: 'loyaltySettings', businessId: workspace.id, ids: [workspace.id, ...ids] });
}

/**
 * Asks for the right, refuses if there is no program, saves and publishes, in this order. Callers
 * that save nothing else needn't call `tell` again.
 */
function changeProgram(visit: Visit, changes: Partial<LoyaltySettings>): LoyaltySettings {
  manage(visit);
  const changed = visit.tables.loyaltySettings.change(programOf(visit).id, changes);
  tell(visit);
  return changed;
}

/** Drops the fields that were left out. */
const present = <Fields extends object>(fields: Fields) =>
  Object.fromEntries(
    Object.entries(fields).filter(([, value]) => value !== undefined && value !== null),
  ) as Partial<Fields>;

const CLIENTS_ARE_SORTED_IN = 3000;

/** Activates the tiers once every client has one, unless somebody has switched them off in the meantime. */
function finishActivating(visit: Visit) {
  // Runs after the request has been answered, so it writes to the table directly and doesn't go
  // through changeProgram, which would ask for the right once more.
  const { world, tables, workspace } = visit;
  world.clock.after(CLIENTS_ARE_SORTED_IN, () => {
    // The status is read again here, since it may have changed during the wait. After a switch to
    // INACTIVE the tiers stay off, and if two activations are waiting, the second finds ACTIVE and
    // does nothing.
    if (tables.loyaltySettings.get(workspace.id)?.tiersStatus !== LOYALTY_STATUS.ACTIVATING) return;
    tables.loyaltySettings.change(workspace.id, { tiersStatus: LOYALTY_STATUS.ACTIVE });
    tell(visit);
  });
}

/**
 * Makes a resolver that needs no input. `part` is both the field to change and the part of the
 * program to answer with, and `payload` is the key of the answer: ('pointsStatus',
 * 'pointsSetting', 'ACTIVE') saves pointsStatus as ACTIVE and returns it under pointsSetting.
 * Switching tiers on can't use this, as it goes through ACTIVATING first.
 */
const switching =
  (part: Exclude<ProgramPart, 'status'>, payload: string, status: 'ACTIVE' | 'INACTIVE') =>
  (_: unknown, _args: unknown, visit: Visit) => ({
    [payload]: settingOnWire(changeProgram(visit, { [part]: status }), part),
  });

/**
 * The kind decides the GraphQL type name, so a new kind needs an entry in POINTS_CAMPAIGN_TYPENAME
 * too.
 */
const campaignOnWire = (campaign: PointsCampaign) => ({
  ...campaign,
  __typename: POINTS_CAMPAIGN_TYPENAME[campaign.kind],
});

/**
 * `kind` is required because it picks the row to change. The switch arrives as `isActive` and is
 * stored as `status`.
 */
interface SentCampaign extends Partial<PointsCampaign> {
  kind: PointsCampaign['kind'];
  isActive?: boolean | null;
}

/** There is only one campaign of each kind, so saving it again changes it. */
function saveCampaign(visit: Visit, { kind, isActive, ...sent }: SentCampaign) {
  manage(visit);
  const { tables, workspace } = visit;
  programOf(visit);
  // One call checks all three numbers, so a single refusal names every field that is wrong.
  // Numbers that are null or left out pass. This has to stay above the `add` below, or a refused
  // input would leave a new campaign behind.
  refuseFields({
    rateValue: [sent.rateValue, 1, REWARD_POINTS_MAX],
    earnLimit: [sent.earnLimit, 1, EARN_LIMIT_MAX],
    minimumAppointmentValue: [sent.minimumAppointmentValue, 0, REWARD_POINTS_MAX],
  });
  const known = tables.pointsCampaignsOf(workspace.id).find((campaign) => campaign.kind === kind);
  // A new campaign is stored with its defaults first, and then new and known ones take the same
  // change below.
  const { id } =
    known ??
    tables.pointsCampaigns.add({
      ...newCampaign(workspace.id, kind),
      id: tables.pointsCampaigns.newId(workspace.id),
    });
  const { ACTIVE, INACTIVE } = LOYALTY_STATUS;
  // True becomes ACTIVE and false INACTIVE. If `isActive` is null or left out, the status is too,
  // and `present` drops it, so the stored one stays. Other fields sent as null keep their stored
  // value in the same way.
  const changes = present({ ...sent, status: isActive === false ? INACTIVE : isActive && ACTIVE });
  const campaign = tables.pointsCampaigns.change(id, changes as Partial<PointsCampaign>);
  tell(visit, id);
  return { pointsCampaign: campaignOnWire(campaign) };
}

/** Asks first if new rules lift clients into a higher tier. Then these get what everyone gets who reaches it. */
function changeTiers<Saved>(
  { world, workspace }: Visit,
  changes: TierChanges,
  isConfirmed: boolean | null | undefined,
  save: () => Saved,
): Saved {
  // Found before saving, so that a refusal for want of a confirmation leaves the old rules in
  // place. Each entry is a function that congratulates one client, and it is called only once
  // `save` has returned.
  const lifted = liftedBy(writerOf(world), workspace.id, changes);
  demandConfirmed(dependent('CLIENTS_REACHING_TIER', lifted.length), isConfirmed);
  const saved = save();
  for (const congratulate of lifted) congratulate();
  return saved;
}

/**
 * The wire says `rewardTemplatesIds`, the stored tier `rewardTemplateIds`; readTier translates.
 */
interface SentTier extends Pick<TierDefinition, 'name' | 'goal' | 'colour' | 'perks' | 'isDefault'> {
  rewardTemplatesIds: readonly string[];
  isConfirmed?: boolean | null;
}

/**
 * Turns the input into a tier without its id, or refuses it. `id` is the tier that is being
 * changed and is left out for a new one. `isConfirmed` isn't copied, so it never reaches the
 * table.
 */
function readTier(
  { tables, workspace, own }: Visit,
  sent: SentTier,
  id?: string,
): Omit<TierDefinition, 'id'> {
  const { goal, colour, isDefault, rewardTemplatesIds } = sent;
  const name = sent.name.trim();
  if (!name || !(TIER_COLOURS as readonly string[]).includes(colour))
    throw new Refusal(422, 'Enter a name and choose a color for the tier.');
  // Only the default tier may start at 0. For another tier, a goal of 0 is refused with 1 as the
  // least.
  refuseFields({ goal: [goal, isDefault ? 0 : 1, REWARD_POINTS_MAX] });
  // Two tiers can't share a goal. The tier itself is skipped, or saving it with an unchanged goal
  // would be refused as a duplicate.
  if (tiersOf(tables, workspace.id).some((tier) => tier.id !== id && tier.goal === goal))
    refuseFields({ goal: 'NOT_UNIQUE' });
  // Perks that are blank after trimming are dropped: [' Free tea ', ' '] is stored as ['Free
  // tea']. Template ids are looked up through `own` and not stored just as they were sent.
  return {
    businessId: workspace.id,
    name,
    goal,
    colour,
    isDefault,
    perks: sent.perks.map((perk) => perk.trim()).filter(Boolean),
    rewardTemplateIds: rewardTemplatesIds.map((templateId) => own(tables.rewardTemplates, templateId).id),
  };
}

/**
 * The tier goes out as it is stored. The Loyalty_TierDefinition resolvers below turn its perks and
 * template ids into objects.
 */
const tierOnWire = (tier: TierDefinition) => ({ tierDefinition: tier });

/** Saves a reward, with its price in points if it is in the points store. */
function saveTemplate(visit: Visit, sent: SentTemplate & { id?: string | null; basePoints?: number | null }) {
  manage(visit);
  const { tables, workspace, own } = visit;
  programOf(visit);
  const { basePoints, origin } = sent;
  const isForPoints = origin === REWARD_ORIGIN.POINTS_STORE;
  // A missing price counts as 0 and is refused, since the least is 1. Past this check `basePoints`
  // is a number, which the `!` below rely on.
  if (isForPoints) refuseFields({ basePoints: [basePoints ?? 0, 1, REWARD_POINTS_MAX] });
  // Reads and checks all terms before anything is stored, for new and known templates alike.
  const terms = readTemplate(visit, sent);
  const template: RewardTemplate = sent.id
    ? changeTemplate(tables, own(tables.rewardTemplates, sent.id).id, terms)
    : tables.rewardTemplates.add({ ...terms, id: tables.rewardTemplates.newId(workspace.id) });
  // A template has one offer here: saving it first for 200 points and then for 300 changes that
  // offer to 300 and adds no second one. The offer comes after the template because it needs the
  // template's id.
  if (isForPoints) {
    const offer = tables.pointsOffersOf(workspace.id).find((one) => one.rewardTemplateId === template.id);
    if (offer) tables.pointsOffers.change(offer.id, { basePoints: basePoints!, minimumPointsAmount: null });
    else
      tables.pointsOffers.add({
        id: tables.pointsOffers.newId(workspace.id),
        businessId: workspace.id,
        rewardTemplateId: template.id,
        redemptionMethod: 'FIXED',
        basePoints: basePoints!,
        minimumPointsAmount: null,
        maximumPointsAmount: null,
      });
  }
  tell(visit, template.id);
  return { rewardTemplate: templateOnWire(template) };
}

function rewardsOf(
  { tables, own, demand }: Visit,
  customerId: string,
  status?: string | null,
  sourceTypes?: readonly RewardOrigin[] | null,
) {
  // Either of the two rights is enough, as rights.ts has it.
  demand('CUSTOMERS', 'CAN_SEE_CUSTOMER_DETAILS');
  // Dates are compared as text, and '9999' sorts behind a date such as '2031-05-01', so rewards
  // without an end come last and those that end soonest come first.
  const endOf = ({ expiresAt }: { expiresAt?: string | null }) => expiresAt ?? '9999';
  // A reward counts as ACTIVE while it has uses left and as INACTIVE otherwise. Without a status
  // both are listed, and an empty list of origins filters as little as none at all.
  return tables
    .rewardsOfClient(own(tables.clients, customerId).id)
    .filter((reward) => !status || status === (usesLeftOf(reward) > 0 ? 'ACTIVE' : 'INACTIVE'))
    .filter(
      ({ templateId }) =>
        !sourceTypes?.length || sourceTypes.includes(tables.rewardTemplates.need(templateId).origin),
    )
    .toSorted((a, b) => endOf(a).localeCompare(endOf(b)));
}

interface SentWorkspaceSetting extends Partial<
  Record<'services' | 'packages' | 'products' | 'memberships', LoyaltySelection>
> {
  giftCardsEnabled?: boolean;
  serviceChargeIncluded?: boolean;
  serviceAddOnIncluded?: boolean;
  taxesIncluded?: boolean;
  terms?: string;
  theme?: string;
}

function updateWorkspaceSetting(visit: Visit, sent: SentWorkspaceSetting) {
  manage(visit);
  const { terms, theme, services, packages, products, memberships } = sent;
  if (theme && !(LOYALTY_THEME_IDS as readonly string[]).includes(theme))
    throw new Refusal(422, 'This theme doesn’t exist.');
  // Translates the wire's names into the stored ones. `present` drops null and undefined but keeps
  // false, so that something can be switched off.
  const counted = present({
    services,
    packages,
    products,
    memberships,
    giftCards: sent.giftCardsEnabled,
    serviceCharges: sent.serviceChargeIncluded,
    addOns: sent.serviceAddOnIncluded,
    taxes: sent.taxesIncluded,
  }) as Partial<CountedItems>;
  // What is counted is one object, so the stored one is spread first: sending only `taxesIncluded:
  // false` changes `taxes` and keeps the rest.
  const program = changeProgram(visit, {
    ...present({ terms, theme }),
    counted: { ...programOf(visit).counted, ...counted },
  });
  return { workspaceSetting: workspaceSettingOnWire(program) };
}

/**
 * Left out and null differ here: a field that is left out keeps what is stored, null clears it.
 */
interface SentReferrals {
  refereeRewardTemplateId?: string | null;
  referrerRewardTemplateIds?: readonly string[] | null;
  referrerRewardsGrantingLimit?: LoyaltySettings['referrerLimit'];
}

function updateReferrals(visit: Visit, sent: SentReferrals) {
  manage(visit);
  const { tables, own } = visit;
  const { refereeRewardTemplateId: referee, referrerRewardTemplateIds: referrer } = sent;
  const limit = sent.referrerRewardsGrantingLimit;
  if (limit) refuseFields({ limit: [limit.limit, 1, REWARD_POINTS_MAX] });
  // Uses `undefined` checks and not `present`, which would drop the nulls that clear a field. A
  // null referee reward is stored as null, a null list of referrer rewards as an empty list, and a
  // null limit as null.
  const program = changeProgram(visit, {
    ...(referee !== undefined && {
      refereeTemplateId: referee && own(tables.rewardTemplates, referee).id,
    }),
    ...(referrer !== undefined && {
      referrerTemplateIds: (referrer ?? []).map((id) => own(tables.rewardTemplates, id).id),
    }),
    ...(limit !== undefined && { referrerLimit: limit }),
  });
  return { referralsSetting: settingOnWire(program, 'referralsStatus') };
}

/**
 * rights.ts lists each of these queries and mutations under the right it asks for, so a new one,
 * or a changed right, has to be entered there too.
 */
export default {
  Query: {
    Loyalty_pointsCampaigns: (_, _args, { tables, workspace, demand }) => {
      demand('VIEW_LOYALTY_SETTINGS');
      return tables.pointsCampaignsOf(workspace.id).map(campaignOnWire);
    },
    Loyalty_loyaltyPointsStoreRewardTemplates: (_, _args, { tables, workspace, demand }) => {
      demand('VIEW_LOYALTY_SETTINGS');
      // Cheapest first.
      return tables.pointsOffersOf(workspace.id).toSorted((a, b) => a.basePoints - b.basePoints);
    },
    Rewards_rewardTemplate: (_, { id }: { id: string }, { tables, own, demand }) => {
      demand('VIEW_LOYALTY_SETTINGS');
      return templateOnWire(own(tables.rewardTemplates, id));
    },
    Rewards_rewards: (
      _,
      {
        customerId,
        status,
        sourceTypes,
        ...paging
      }: Paging & {
        customerId: string;
        status?: string | null;
        sourceTypes?: readonly RewardOrigin[] | null;
      },
      visit,
    ) => {
      // Filtering and sorting come before paging, so cursors and pages follow the sorted list.
      // Only the rewards on the page are then turned into their wire form.
      const { edges, pageInfo } = connection(rewardsOf(visit, customerId, status, sourceTypes), paging);
      return {
        pageInfo,
        edges: edges.map(({ node, cursor }) => ({ cursor, node: rewardOnWire(visit.tables, node) })),
      };
    },
  },

  Mutation: {
    Loyalty_startProgram: (_, _args, visit) => {
      manage(visit);
      const { world, tables, workspace } = visit;
      const known = tables.loyaltySettings.get(workspace.id);
      // Starting twice is harmless: the second call returns the program as it stands, without a
      // second tour announcement or a reset of the settings.
      if (known) return { workspaceSetting: workspaceSettingOnWire(known) };
      const program = tables.loyaltySettings.add(newProgram(workspace.id, world.clock.now().toString()));
      const genericFeatureAnnouncements = [...workspace.genericFeatureAnnouncements, REFERRALS_TOUR];
      tables.businesses.change(workspace.id, { genericFeatureAnnouncements });
      tell(visit);
      return { workspaceSetting: workspaceSettingOnWire(program) };
    },
    Loyalty_updateLoyaltyWorkspaceSetting: (_, { input }: Input<SentWorkspaceSetting>, visit) =>
      updateWorkspaceSetting(visit, input),

    Loyalty_activateLoyaltyPointsSetting: switching('pointsStatus', 'pointsSetting', 'ACTIVE'),
    Loyalty_deactivateLoyaltyPointsSetting: switching('pointsStatus', 'pointsSetting', 'INACTIVE'),
    Loyalty_updateLoyaltyPointsSetting: (
      _,
      {
        input: { expiryPointsPeriod },
      }: Input<{ expiryPointsPeriod: NonNullable<LoyaltySettings['pointsExpiry']> }>,
      visit,
    ) => {
      manage(visit);
      // Works out from the present program, the new period and the current time what has to
      // change; changeProgram then saves it.
      const changes = changeExpiry(programOf(visit), expiryPointsPeriod, visit.world.clock.now().toString());
      return { pointsSetting: settingOnWire(changeProgram(visit, changes), 'pointsStatus') };
    },
    Loyalty_savePointsCampaign: (_, { input }: Input<SentCampaign>, visit) => saveCampaign(visit, input),

    Loyalty_activateLoyaltyTiersSetting: (_, _args, visit) => {
      const { tiersStatus } = programOf(visit);
      // Tiers that are already ACTIVE stay so and aren't sent through ACTIVATING again. From
      // another status they become ACTIVATING, and finishActivating does the rest later.
      const status = tiersStatus === LOYALTY_STATUS.ACTIVE ? tiersStatus : LOYALTY_STATUS.ACTIVATING;
      const program = changeProgram(visit, { tiersStatus: status });
      if (status === LOYALTY_STATUS.ACTIVATING) finishActivating(visit);
      return { tiersSetting: settingOnWire(program, 'tiersStatus') };
    },
    Loyalty_deactivateLoyaltyTiersSetting: switching('tiersStatus', 'tiersSetting', 'INACTIVE'),
    Loyalty_updateLoyaltyTiersSetting: (
      _,
      {
        input: { validityPeriod, startDate, icon, isConfirmed },
      }: Input<{
        validityPeriod?: LoyaltySettings['tierValidity'] | null;
        startDate?: string | null;
        icon?: string | null;
        isConfirmed?: boolean | null;
      }>,
      visit,
    ) => {
      manage(visit);
      const changes = present({
        tierValidity: validityPeriod,
        tiersSince: startDate,
        tierIcon: icon,
      }) as Partial<LoyaltySettings>;
      // The program as it would be after saving, for changeTiers to judge before anything is
      // stored. Only the changes themselves are saved.
      const program = { ...programOf(visit), ...changes };
      const changed = changeTiers(visit, { program }, isConfirmed, () => changeProgram(visit, changes));
      return { tiersSetting: settingOnWire(changed, 'tiersStatus') };
    },
    Loyalty_createLoyaltyTierDefinition: (_, { input }: Input<SentTier>, visit) => {
      manage(visit);
      const { tables, workspace } = visit;
      programOf(visit);
      // The id is taken before the tier is stored, so that changeTiers judges the same tier, id
      // included, that is then added.
      const id = tables.tierDefinitions.newId(workspace.id);
      const tier = { ...readTier(visit, input), id };
      changeTiers(visit, { tier }, input.isConfirmed, () => tables.tierDefinitions.add(tier));
      tell(visit, id);
      return tierOnWire(tier);
    },
    Loyalty_updateLoyaltyTierDefinition: (_, { input }: Input<SentTier & { id: string }>, visit) => {
      manage(visit);
      const { id } = liveTier(visit, input.id);
      // Passing the id to readTier lets the tier keep its own goal.
      const tier = { ...readTier(visit, input, id), id };
      changeTiers(visit, { tier }, input.isConfirmed, () => visit.tables.tierDefinitions.change(id, tier));
      // changeTiers doesn't publish, so this has to follow it.
      tell(visit, id);
      return tierOnWire(tier);
    },
    Loyalty_deleteLoyaltyTierDefinition: (_, { input }: Input<{ id: string }>, visit) => {
      manage(visit);
      const { id } = liveTier(visit, input.id);
      // The row is kept and only marked as deleted.
      visit.tables.tierDefinitions.change(id, { deletedAt: visit.world.clock.now().toString() });
      tell(visit, id);
      return { success: true };
    },

    Loyalty_activateLoyaltyReferralsSetting: switching('referralsStatus', 'referralsSetting', 'ACTIVE'),
    Loyalty_deactivateLoyaltyReferralsSetting: switching('referralsStatus', 'referralsSetting', 'INACTIVE'),
    Loyalty_updateLoyaltyReferralsSetting: (_, { input }: Input<SentReferrals>, visit) =>
      updateReferrals(visit, input),

    Rewards_saveRewardTemplate: (_, { input }: Input<Parameters<typeof saveTemplate>[1]>, visit) =>
      saveTemplate(visit, input),
    Loyalty_deleteLoyaltyPointsStoreRewardTemplate: (_, { id }: { id: string }, visit) => {
      manage(visit);
      // The id is that of the offer, not of the reward template. The template stays, as rewards
      // that clients already have still look it up.
      visit.tables.pointsOffers.remove(visit.own(visit.tables.pointsOffers, id).id);
      tell(visit, id);
      return { success: true };
    },
    Rewards_deactivateReward: (_, { input }: Input<{ id: string }>, visit) => {
      visit.demand('MANAGE_CLIENT_REWARDS');
      const { world, tables, workspace, own } = visit;
      const { id, endedAt, clientId } = own(tables.rewards, input.id);
      // Ending a reward a second time keeps the first moment.
      const reward = tables.rewards.change(id, { endedAt: endedAt ?? world.clock.now().toString() });
      // Published for the client and not through `tell`, because the program itself hasn't
      // changed.
      world.publish({ table: 'clients', businessId: workspace.id, ids: [clientId] });
      return { reward: rewardOnWire(tables, reward) };
    },
  },

  Loyalty_TierDefinition: {
    // Perks are stored as plain text, and on the wire each is an object with a type name.
    perks: ({ perks }: TierDefinition) => perks.map((text) => ({ __typename: 'Loyalty_TierTextPerk', text })),
    rewardTemplates: ({ rewardTemplateIds }: TierDefinition, _args, { tables }) =>
      rewardTemplateIds.map((id) => templateOnWire(tables.rewardTemplates.need(id))),
  },
  Loyalty_ReferralsSetting: {
    // Without a reward for the referee this answers with the stored empty value and looks nothing
    // up.
    refereeRewardTemplate: ({ refereeTemplateId }: LoyaltySettings, _args, { tables }) =>
      refereeTemplateId && templateOnWire(tables.rewardTemplates.need(refereeTemplateId)),
    referrerRewardTemplates: ({ referrerTemplateIds }: LoyaltySettings, _args, { tables }) =>
      referrerTemplateIds.map((id) => templateOnWire(tables.rewardTemplates.need(id))),
  },
} satisfies Resolvers;
