import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import {
  type EarnLimitPeriod,
  LOYALTY_STATUS,
  type LoyaltySelection,
  type LoyaltyStatus,
  type PointsCampaignKind,
  type PointsExpiryPeriod,
  type RewardExpiryUnit,
  type RewardOrigin,
  type RewardUsageLimit,
  type SupportedRewardType,
  type TierValidityPeriod,
} from '#src/clients/wire.ts';
import type { Scope } from './deals.ts';

/** What earns points, and moves clients up in their tiers. */
export interface CountedItems {
  services: LoyaltySelection;
  packages: LoyaltySelection;
  products: LoyaltySelection;
  memberships: LoyaltySelection;
  giftCards: boolean;
  serviceCharges: boolean;
  addOns: boolean;
  taxes: boolean;
}

/** A business's loyalty program. Its id is the business's. */
export interface LoyaltySettings {
  id: string;
  theme: string;
  terms: string;
  createdAt: string;
  /** The program as a whole, and its three parts. */
  status: LoyaltyStatus;
  pointsStatus: LoyaltyStatus;
  tiersStatus: LoyaltyStatus;
  referralsStatus: LoyaltyStatus;
  counted: CountedItems;
  pointsExpiry: PointsExpiryPeriod | null;
  /** Earlier settings, each with the moment at which the next one replaced it. */
  pastExpiries?: readonly { period: PointsExpiryPeriod; until: string }[];
  tierValidity: TierValidityPeriod;
  /** From this day on, progress counts. */
  tiersSince: string;
  tierIcon: string;
  refereeTemplateId: string | null;
  referrerTemplateIds: readonly string[];
  /** How many friends earn a reward in a period. */
  referrerLimit: { limit: number; period: EarnLimitPeriod } | null;
}

const EVERYTHING: LoyaltySelection = { all: true, ids: [] };

/** A new program, with all its parts switched off. */
export const newProgram = (businessId: string, createdAt: string): LoyaltySettings => ({
  id: businessId,
  theme: 'BLUE_RICH',
  terms: '',
  createdAt,
  status: LOYALTY_STATUS.ACTIVE,
  pointsStatus: LOYALTY_STATUS.INACTIVE,
  tiersStatus: LOYALTY_STATUS.INACTIVE,
  referralsStatus: LOYALTY_STATUS.INACTIVE,
  counted: {
    services: EVERYTHING,
    packages: EVERYTHING,
    products: EVERYTHING,
    memberships: EVERYTHING,
    giftCards: false,
    serviceCharges: false,
    addOns: true,
    taxes: true,
  },
  pointsExpiry: null,
  tierValidity: 'LIFETIME',
  tiersSince: createdAt.slice(0, 10),
  tierIcon: 'MEDAL',
  refereeTemplateId: null,
  referrerTemplateIds: [],
  referrerLimit: null,
});

/** One way to earn points. Each business has one rule of a kind at most. */
export interface PointsCampaign {
  id: string;
  businessId: string;
  kind: PointsCampaignKind;
  status: LoyaltyStatus;
  /** For each unit of money, or for each time. */
  rateValue: number;
  earnLimit: number;
  earnLimitPeriod: EarnLimitPeriod;
  minimumAppointmentValue: number;
}

export const newCampaign = (businessId: string, kind: PointsCampaignKind): Omit<PointsCampaign, 'id'> => ({
  businessId,
  kind,
  status: LOYALTY_STATUS.ACTIVE,
  rateValue: 1,
  earnLimit: 1,
  earnLimitPeriod: 'THIRTY_DAYS',
  minimumAppointmentValue: 5,
});

export interface TierDefinition {
  id: string;
  businessId: string;
  name: string;
  colour: string;
  /** The progress that is needed. */
  goal: number;
  perks: readonly string[];
  /** Rewards that each client gets once on reaching the tier. */
  rewardTemplateIds: readonly string[];
  isDefault: boolean;
  /** No longer reachable, but kept for the history of clients who reached it. */
  deletedAt?: string;
}

/** A team member has put a client into a tier. */
export interface TierAssignment {
  id: string;
  businessId: string;
  clientId: string;
  tierId: string;
  employeeId: string;
  at: string;
}

/** A client who takes no part in the program. */
export interface LoyaltyExclusion {
  id: string;
  businessId: string;
  clientId: string;
}

export interface RewardTemplate extends Scope {
  id: string;
  businessId: string;
  type: SupportedRewardType;
  origin: RewardOrigin;
  name: string;
  /** Money, or per cent; 100 for what is free. */
  value: string;
  minOrderAmount: string | null;
  /** Whether it can be combined with other rewards in one order. */
  allowStacking: boolean;
  /** The exceptions, if it applies to all products. */
  excludedProductIds?: readonly string[];
  /** Which bundles it is for; without it, their services count like any others. */
  bundleIds?: readonly string[] | null;
  /** Which memberships it is for; null is all of them. */
  membershipIds?: readonly string[] | null;
  /** If missing, it can be used once. */
  usageLimit?: RewardUsageLimit;
  usageQuantity?: number | null;
  /** How long a reward is valid from the day on which it is given. */
  expiryPeriod?: { unit: RewardExpiryUnit; value: number } | null;
  /** The cause of the rewards that a special offer has given. */
  offerKey?: string;
}

/** A reward that points can buy: one step of `basePoints`, or with INCREMENTAL any number of them. */
export interface PointsOffer {
  id: string;
  businessId: string;
  rewardTemplateId: string;
  redemptionMethod: 'FIXED' | 'INCREMENTAL';
  basePoints: number;
  minimumPointsAmount: number | null;
  maximumPointsAmount: number | null;
}

/** A reward that a client has. */
export interface Reward {
  id: string;
  businessId: string;
  clientId: string;
  templateId: string;
  value: string;
  /** The sales that have used it, each of them once. */
  saleIds: readonly string[];
  /** How often it can be used in all; null is without end. */
  uses: number | null;
  grantedAt?: string;
  expiresAt?: string | null;
  /** When it expired or was taken away. */
  endedAt?: string;
  /** Set for rewards that are only given once, such as for a tier or a friend. */
  cause?: string;
  /** The key in the link that has brought a special offer to its client. */
  link?: string;
}

/** The first three follow their sale: what is refunded takes them back. */
export type PointsReason =
  | 'sale'
  | 'online-booking'
  | 'visit'
  | 'review'
  | 'reward'
  | 'adjustment'
  | 'expiry';

/** One line of a client's points ledger. The balance is the sum of its lines. */
export interface PointsEntry {
  id: string;
  businessId: string;
  clientId: string;
  points: number;
  /** How much it counts towards tiers, if that differs from the points earned. */
  progress?: number;
  /** How much of it refunds have taken back. */
  lostProgress?: number;
  reason: PointsReason;
  /** The sale, review or reward behind it. */
  sourceId: string | null;
  /** The items of the sale that have earned the points, and the rate. */
  earning?: { rate: number; itemIds: readonly string[]; withTaxes: boolean; withCharges: boolean };
  /** Whether the void of a sale or refund has caused it. */
  isFromVoid?: true;
  /** Who adjusted the balance by hand. */
  employeeId?: string;
  at: string;
}

export function createTables() {
  const pointsOffers = new Table<PointsOffer>('pointsOffers');
  const rewards = new Table<Reward>('rewards');
  const pointsEntries = new Table<PointsEntry>('pointsEntries');
  const pointsHistories = new Table<{ id: string }>('pointsHistories');
  // What the past year's sales have earned is worked out when somebody first asks for a ledger.
  const withHistory = (find: (key: string) => PointsEntry[]) => (key: string) => {
    pointsHistories.all();
    return find(key);
  };
  const tierDefinitions = new Table<TierDefinition>('tierDefinitions');
  const tierAssignments = new Table<TierAssignment>('tierAssignments');
  const loyaltyExclusions = new Table<LoyaltyExclusion>('loyaltyExclusions');
  const pointsCampaigns = new Table<PointsCampaign>('pointsCampaigns');
  const rewardTemplates = new Table<RewardTemplate>('rewardTemplates');
  return {
    tierDefinitions,
    tierDefinitionsOf: tierDefinitions.by(ofBusiness),
    tierAssignments,
    tierAssignmentsOf: tierAssignments.by(({ clientId }) => clientId),
    loyaltyExclusions,
    loyaltyExclusionsOf: loyaltyExclusions.by(({ clientId }) => clientId),
    loyaltySettings: new Table<LoyaltySettings>('loyaltySettings'),
    pointsCampaigns,
    pointsCampaignsOf: pointsCampaigns.by(ofBusiness),
    rewardTemplates,
    pointsOffers,
    pointsOffersOf: pointsOffers.by(ofBusiness),
    rewards,
    rewardsOfClient: rewards.by((reward) => reward.clientId),
    rewardsOfTemplate: rewards.by((reward) => reward.templateId),
    rewardsWithLink: rewards.by(({ link }) => link ?? ''),
    /** Those that the clock will end: `rewardsThatEnd('soon')`. */
    rewardsThatEnd: rewards.by(({ expiresAt, endedAt }) => (expiresAt && !endedAt ? 'soon' : '')),
    pointsEntries,
    /** One row for each business whose past points have been worked out. */
    pointsHistories,
    pointsEntriesIn: withHistory(pointsEntries.by(ofBusiness)),
    pointsEntriesOf: withHistory(pointsEntries.by((entry) => entry.clientId)),
    pointsEntriesFrom: withHistory(pointsEntries.by((entry) => entry.sourceId ?? '')),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
