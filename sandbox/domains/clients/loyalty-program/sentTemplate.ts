/*
 * Checks a reward as it was sent and turns it into the terms that are stored. Names, numbers and
 * selections are refused if they don't fit, and nothing is written here, so a caller can store the
 * result knowing that the checks have passed. Amounts are read with the decimal places of the
 * business's currency.
 */
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';
import { readAmount, readPercentage } from '#sandbox/engines/prices/amounts.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { RewardTemplate } from '#sandbox/model/loyalty.ts';
import {
  type LoyaltySelection,
  REWARD_TYPE,
  REWARD_USAGE_LIMIT,
  REWARD_USES_MAX,
  type RewardUsageLimit,
  SUPPORTED_REWARD_TYPES,
} from '#src/clients/wire.ts';
import { refuseFields } from './refuseFields.ts';

/**
 * `value` and `minOrderAmount` are unknown until readPercentage or readAmount has read them.
 */
export interface SentTemplate extends Pick<RewardTemplate, 'type' | 'origin' | 'name' | 'allowStacking'> {
  value?: unknown;
  minOrderAmount?: unknown;
  usageLimit?: RewardUsageLimit | null;
  usageQuantity?: number | null;
  expiryPeriod?: RewardTemplate['expiryPeriod'];
  services: LoyaltySelection;
  packages: LoyaltySelection;
  products: LoyaltySelection;
  memberships: LoyaltySelection;
}

/**
 * Null stands for all. For products, ids sent along with `all` are exceptions: { all: true, ids:
 * ['a'] } gives productIds null and excludedProductIds ['a'].
 */
const chosen = ({ all, ids }: LoyaltySelection) => (all ? null : [...ids]);
const isEmpty = ({ all, ids }: LoyaltySelection) => !all && !ids.length;

function readValue({ workspace }: Visit, { type, value }: SentTemplate): string {
  // Free rewards are stored as 100, whatever value was sent.
  if (type === REWARD_TYPE.FREE_SERVICE || type === REWARD_TYPE.FREE_PRODUCT) return '100';
  const read =
    type === REWARD_TYPE.PERCENTAGE_DISCOUNT
      ? readPercentage(value)
      : readAmount(value, placesOf(workspace.currencyCode));
  // The bounds are fixed so that the check fails: 0 is below 1, which refuses the input and names
  // `value`.
  if (compareAmounts(read, 0) <= 0) refuseFields({ value: [0, 1, Infinity] });
  return read;
}

/** The terms of a reward, as somebody has set them up. */
export function readTemplate(visit: Visit, sent: SentTemplate): Omit<RewardTemplate, 'id'> {
  const { type, origin, allowStacking, usageQuantity, minOrderAmount, expiryPeriod } = sent;
  const { services, packages, products, memberships } = sent;
  const name = sent.name.trim();
  if (!name) throw new Refusal(422, 'Enter a name for the reward.');
  if (!SUPPORTED_REWARD_TYPES.includes(type)) throw new Refusal(422, 'You can’t set up this kind of reward.');
  const usageLimit = sent.usageLimit ?? REWARD_USAGE_LIMIT.SINGLE_USAGE;
  // Null skips a check, so the quantity matters only under QUANTITY_LIMIT. There a missing one
  // counts as 0 and is refused.
  refuseFields({
    usageQuantity: [
      usageLimit === REWARD_USAGE_LIMIT.QUANTITY_LIMIT ? (usageQuantity ?? 0) : null,
      1,
      REWARD_USES_MAX,
    ],
    expiryPeriod: [expiryPeriod?.value, 1, REWARD_USES_MAX],
  });
  if ([services, packages, products, memberships].every(isEmpty))
    throw new Refusal(422, 'Choose what the reward is for.');
  return {
    businessId: visit.workspace.id,
    type,
    origin,
    name,
    allowStacking,
    usageLimit,
    value: readValue(visit, sent),
    minOrderAmount: minOrderAmount
      ? readAmount(minOrderAmount, placesOf(visit.workspace.currencyCode))
      : null,
    pricingLevelIds: chosen(services),
    bundleIds: chosen(packages),
    membershipIds: chosen(memberships),
    productIds: chosen(products),
    excludedProductIds: products.all ? products.ids : [],
    usageQuantity: usageLimit === REWARD_USAGE_LIMIT.QUANTITY_LIMIT ? usageQuantity : null,
    expiryPeriod: expiryPeriod ?? null,
  };
}
