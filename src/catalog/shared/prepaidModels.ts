/*
 * Describes the prepaid products, namely memberships, vouchers and gift cards, as records in the
 * store. Each `ApiModel` ties a record's shape to the `jsonApiType` under which the server sends
 * it. An interface and its model share one name, so a single import serves both as type and as
 * value. `PREPAID_MODELS` gathers the models for code that handles them together.
 */
import type { PaidPlanType, PaidPlanValidityPeriod } from '#src/catalog/wire.ts';
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';

/** A membership as the business offers it. */
export interface PaidPlan {
  id: string;
  name: string;
  description: string;
  color: string;
  type: PaidPlanType;
  /**
   * Amounts are strings, here and in the vouchers and gift cards below, so they must be converted
   * before any arithmetic.
   */
  price: string;
  expirationPeriod: PaidPlanValidityPeriod;
  /** Null is no limit. */
  sessions: number | null;
  sortingId: number;
  availableOnline: boolean;
  /** Null for every service. */
  pricingLevelIds: readonly string[] | null;
  taxRateId: string | null;
  termsAndConditions: string;
  deletedAt?: string | null;
  /**
   * The count of pricing levels can be the word "all" instead of a number, so check for it before
   * calculating or comparing.
   */
  offerItemsCount?: { servicePricingLevels?: number | 'all' | null };
  /**
   * Holds a reference to a `PaidPlanDetails` record, not the details themselves; the model below
   * declares it as a relation.
   */
  paidPlanDetails?: string | null;
  servicesIds?: readonly string[];
}
export const PaidPlan = new ApiModel<PaidPlan>({
  modelName: 'PaidPlan',
  jsonApiType: 'paid-plans',
  fields: { paidPlanDetails: relation('paid-plan-details') },
});

/**
 * Kept as a separate record so that the number sold can be loaded apart from the membership.
 */
export const PaidPlanDetails = new ApiModel<{ id: string; soldPaidPlanInstancesCount: number }>({
  modelName: 'PaidPlanDetails',
  jsonApiType: 'paid-plan-details',
});

export interface VoucherTemplate {
  id: string;
  name: string;
  description: string;
  color: string;
  /**
   * What the voucher is worth when redeemed, as opposed to `retailPrice`, which is what it is sold
   * for.
   */
  value: string;
  retailPrice: string;
  expirationPeriod: string;
  /** 0 if it covers all services. */
  servicesCount: number;
  /** Ids such as "spl12" and "p3"; null if it covers all services. */
  offerItemIds: readonly string[] | null;
  bookNowButtonEnabled: boolean;
  notesEnabled: boolean;
  notes: string;
  isUsed: boolean;
  availableOnline: boolean;
  sortingId: number;
  offerCatalogItemsId?: readonly string[];
  deletedAt?: string | null;
}
export const VoucherTemplate = new ApiModel<VoucherTemplate>({
  modelName: 'VoucherTemplate',
  jsonApiType: 'voucher-templates',
});

/** A voucher that a client has bought. */
export interface Voucher {
  id: string;
  offerCatalogItemsId?: readonly string[];
}
export const Voucher = new ApiModel<Voucher>({ modelName: 'Voucher', jsonApiType: 'vouchers' });

export const ServicesSettings = new ApiModel<{ id: string; defaultVoucherExpiration: string }>({
  modelName: 'ServicesSettings',
  jsonApiType: 'services-settings',
});

/** Every save adds a record, and the latest one applies. */
export interface GiftCardConfig {
  id: string;
  providerId: string;
  validFrom: string;
  isActive: boolean;
  saleChannel: 'in_store' | 'all' | 'online';
  /**
   * The amounts on offer, as strings like the other prices.
   */
  values: readonly string[];
  validityPeriod: string;
}
export const GiftCardConfig = new ApiModel<GiftCardConfig>({
  modelName: 'GiftCardConfig',
  jsonApiType: 'gift-card-configs',
});

/**
 * A model that is declared above but missing here stays unknown to code that goes through this
 * list, so add new ones in both places.
 */
export const PREPAID_MODELS = [
  PaidPlan,
  PaidPlanDetails,
  VoucherTemplate,
  Voucher,
  ServicesSettings,
  GiftCardConfig,
];
