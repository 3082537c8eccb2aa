// The types of commission, and texts that describe them.
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { __ } from '#src/team/texts.ts';
import {
  COMMISSION_RATE_TYPES,
  COMMISSION_TYPES,
  type CommissionItemType,
  type CommissionRate,
  type CommissionTerms,
  type CommissionTier,
  type CommissionType,
  type SalesPeriod,
  TIER_TYPES,
  type TieredCommission,
} from '#src/team/wire.ts';

/**
 * Only a pattern: createCommissionDefaults copies each tier, so changing a form's tiers doesn't
 * change the defaults of the next one.
 */
const DEFAULT_TIERS: readonly CommissionTier[] = [
  { salesFrom: '0', value: '10' },
  { salesFrom: '1000', value: '15' },
];

/** The initial values once a type has been chosen. */
export function createCommissionDefaults(commissionType: CommissionType): Omit<CommissionTerms, 'items'> {
  // Any type other than TIERED gets the fixed defaults.
  const isTiered = commissionType === COMMISSION_TYPES.TIERED;
  const rateType = COMMISSION_RATE_TYPES.PERCENTAGE;
  // Exactly one of fixedCommission and tieredCommission is filled and the other is null. A sales
  // period is set only for tiers, whose thresholds count the sales of a period.
  return {
    commissionType: isTiered ? COMMISSION_TYPES.TIERED : COMMISSION_TYPES.FIXED,
    fixedCommission: isTiered ? null : { rateType, value: '0' },
    tieredCommission: isTiered
      ? {
          tierType: TIER_TYPES.PROGRESSIVE,
          rateType,
          tieredCommissionRates: DEFAULT_TIERS.map((tier) => ({ ...tier })),
        }
      : null,
    salesPeriod: isTiered ? 'DAILY' : null,
    restartsOn: null,
  };
}

/**
 * A function, so that the labels are translated when they are needed and not once when the module
 * loads. The same goes for the label functions below.
 */
export const TIER_TYPE_OPTIONS = () => [
  {
    value: TIER_TYPES.PROGRESSIVE,
    label: __('Progressive'),
    description: __('Higher commission applies only to sales above each threshold'),
  },
  {
    value: TIER_TYPES.RETROACTIVE,
    label: __('Retroactive'),
    description: __('Higher commission applies to all sales in the period once a threshold is reached'),
  },
];

/**
 * An unknown tier type gives an empty label instead of an error.
 */
const tierTypeLabel = (tierType: string) =>
  TIER_TYPE_OPTIONS().find(({ value }) => value === tierType)?.label ?? '';

export const salesPeriodLabels = (): Record<SalesPeriod, string> => ({
  DAILY: __('Daily'),
  WEEKLY: __('Weekly'),
  MONTHLY: __('Monthly'),
});

export const itemTypeNames = (): Record<CommissionItemType, string> => ({
  SERVICES: __('Services'),
  SERVICE_ADD_ONS: __('Service add-ons'),
  PRODUCTS: __('Products'),
  PACKAGES: __('Packages'),
  MEMBERSHIPS: __('Memberships'),
});

/** The word for one item, for use within a sentence: "Commission per service". */
export function itemTypeLabel(itemType: string): string {
  // Typed by plain strings because the argument may be any string. One that isn't listed is
  // returned unchanged.
  const labels: Record<string, string> = {
    SERVICES: __('service'),
    SERVICE_ADD_ONS: __('service add-on'),
    PRODUCTS: __('product'),
    PACKAGES: __('package'),
    MEMBERSHIPS: __('membership'),
  };
  return labels[itemType] ?? itemType;
}

/**
 * The caller's money function formats fixed amounts, so no currency is assumed here. Every other
 * rate type is read as a percentage.
 */
export const describeRate = ({ rateType, value }: CommissionRate, money: (amount: string) => string) =>
  rateType === COMMISSION_RATE_TYPES.FIXED ? money(value) : formatPercentage({ percentage: Number(value) });

/** "10%", "£5.00 per item", or of tiers the lowest and the highest: "10% to 20%". */
export function describeTerms(
  { fixedCommission, tieredCommission }: Pick<CommissionTerms, 'fixedCommission' | 'tieredCommission'>,
  money: (amount: string) => string,
): string {
  // Has to come before the general case below, which would leave out "per item".
  if (fixedCommission?.rateType === COMMISSION_RATE_TYPES.FIXED)
    return __('%{amount} per item', { amount: money(fixedCommission.value) });
  if (fixedCommission) return describeRate(fixedCommission, money);
  // Without a fixed or a tiered commission this falls back to a percentage and no tiers, which
  // reads as 0 per cent.
  const { rateType = 'percentage', tieredCommissionRates: tiers = [] } = tieredCommission ?? {};
  const rateOf = (tier: CommissionTier | undefined) =>
    describeRate({ rateType, value: tier?.value ?? '0' }, money);
  // Takes the first and the last tier without sorting, so the tiers must be in ascending order.
  // The default tiers of 10 and 15 give "10% to 15%"; a single tier is both first and last, and
  // its rate is shown once.
  const [lowest, highest] = [rateOf(tiers[0]), rateOf(tiers.at(-1))];
  return lowest === highest ? lowest : __('%{lowest} to %{highest}', { lowest, highest });
}

/** "Progressive tiers, daily" */
export const describeTiers = ({ tierType }: TieredCommission, salesPeriod: SalesPeriod | null) =>
  __('%{calculation} tiers, %{period}', {
    calculation: tierTypeLabel(tierType),
    period: salesPeriodLabels()[salesPeriod ?? 'DAILY'].toLocaleLowerCase(),
  });
