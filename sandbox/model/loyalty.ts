import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { Scope } from './deals.ts';

/** A business's loyalty program. Its id is the business's. */
export interface LoyaltySettings {
  id: string;
  theme: string;
  /** The program as a whole, and its three parts. */
  status: LoyaltyStatus;
  pointsStatus: LoyaltyStatus;
  tiersStatus: LoyaltyStatus;
  referralsStatus: LoyaltyStatus;
}

export type LoyaltyStatus = 'ACTIVE' | 'INACTIVE' | 'ACTIVATING';

export interface TierDefinition {
  id: string;
  businessId: string;
  name: string;
  colour: string;
  /** The points that must have been earned in all. */
  goal: number;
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
  type: 'AMOUNT_DISCOUNT' | 'PERCENTAGE_DISCOUNT' | 'FREE_SERVICE' | 'FREE_PRODUCT';
  origin: 'MANUAL' | 'TIERS' | 'POINTS_STORE' | 'REFERRALS' | 'PACKAGES' | 'PROVISIONAL';
  name: string;
  /** Money, or per cent; 100 for what is free. */
  value: string;
  minOrderAmount: string | null;
  /** May stand beside other rewards in one order. */
  allowStacking: boolean;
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

/** What a client has earned, and can use once. */
export interface Reward {
  id: string;
  businessId: string;
  clientId: string;
  templateId: string;
  value: string;
  /** The sale that used it. */
  saleId: string | null;
  grantedAt?: string;
}

/** One line of a client's points ledger. The balance is the sum of its lines. */
export interface PointsEntry {
  id: string;
  businessId: string;
  clientId: string;
  points: number;
  reason: string;
  /** The sale or reward behind it. */
  sourceId: string | null;
  /** Who adjusted the balance by hand. */
  employeeId?: string;
  at: string;
}

export function createTables() {
  const pointsOffers = new Table<PointsOffer>('pointsOffers');
  const rewards = new Table<Reward>('rewards');
  const pointsEntries = new Table<PointsEntry>('pointsEntries');
  const tierDefinitions = new Table<TierDefinition>('tierDefinitions');
  const tierAssignments = new Table<TierAssignment>('tierAssignments');
  const loyaltyExclusions = new Table<LoyaltyExclusion>('loyaltyExclusions');
  return {
    tierDefinitions,
    tierDefinitionsOf: tierDefinitions.by(ofBusiness),
    tierAssignments,
    tierAssignmentsOf: tierAssignments.by(({ clientId }) => clientId),
    loyaltyExclusions,
    loyaltyExclusionsOf: loyaltyExclusions.by(({ clientId }) => clientId),
    loyaltySettings: new Table<LoyaltySettings>('loyaltySettings'),
    rewardTemplates: new Table<RewardTemplate>('rewardTemplates'),
    pointsOffers,
    pointsOffersOf: pointsOffers.by(ofBusiness),
    rewards,
    rewardsOfClient: rewards.by((reward) => reward.clientId),
    pointsEntries,
    pointsEntriesOf: pointsEntries.by((entry) => entry.clientId),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
