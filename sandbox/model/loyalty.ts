import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { Scope } from './deals.ts';

/** A business's loyalty program. Its id is the business's. */
export interface LoyaltySettings {
  id: string;
  theme: string;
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
  at: string;
}

export function createTables() {
  const pointsOffers = new Table<PointsOffer>('pointsOffers');
  const rewards = new Table<Reward>('rewards');
  const pointsEntries = new Table<PointsEntry>('pointsEntries');
  return {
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
