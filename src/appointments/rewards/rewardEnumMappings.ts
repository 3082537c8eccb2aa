/**
 * Narrows raw reward values to the known constants: an unknown origin is logged and becomes
 * MANUAL, while an unknown type quietly becomes null, which callers have to handle.
 */
export const REWARD_ORIGINS = [
  'MANUAL',
  'TIERS',
  'POINTS_STORE',
  'REFERRALS',
  'PACKAGES',
  'PROVISIONAL',
] as const;
export const REWARD_TYPES = [
  'FREE_SERVICE',
  'FREE_PRODUCT',
  'AMOUNT_DISCOUNT',
  'PERCENTAGE_DISCOUNT',
] as const;

export function toRewardOrigin(value: unknown) {
  const origin = REWARD_ORIGINS.find((known) => known === value);
  if (!origin) console.warn('[rewardEnumMappings] Unknown reward origin:', value);
  return origin ?? 'MANUAL';
}

export const toRewardType = (value: unknown) => REWARD_TYPES.find((known) => known === value) ?? null;
