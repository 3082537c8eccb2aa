/*
 * Turns a reward's type, value and usage figures into an icon and short texts. Icons and labels
 * come from tables keyed by type, with a general fallback for a type that has no entry. Amounts
 * are formatted by a function the caller passes in, so no currency is settled here. The usage text
 * is chosen from the limit first and the counts second, and is undefined where the counts it needs
 * are missing.
 */
import { __, n__ } from '#src/clients/texts.ts';
import { REWARD_USAGE_LIMIT, type RewardType } from '#src/clients/wire.ts';
import { BagIcon } from '#src/design-icons/BagIcon.tsx';
import { CalendarCheckIcon } from '#src/design-icons/CalendarCheckIcon.tsx';
import { CardMembershipIcon } from '#src/design-icons/CardMembershipIcon.tsx';
import { CashIcon } from '#src/design-icons/CashIcon.tsx';
import { CoinIcon } from '#src/design-icons/CoinIcon.tsx';
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { PercentageIcon } from '#src/design-icons/PercentageIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';

/**
 * The full Record makes type checking demand an icon for each RewardType.
 */
const ICONS: Record<RewardType, DesignIconComponent> = {
  PERCENTAGE_DISCOUNT: PercentageIcon,
  AMOUNT_DISCOUNT: CashIcon,
  FREE_SERVICE: CalendarCheckIcon,
  FREE_PRODUCT: BagIcon,
  FREE_MEMBERSHIP: CardMembershipIcon,
  FREE_GIFT_CARD: GiftIcon,
  LOYALTY_POINTS: CoinIcon,
};

/**
 * The cast only satisfies the type checker. A type that isn't in the table gives undefined at run
 * time and falls back to the cash icon.
 */
export const getRewardTypeIcon = (type: string) => ICONS[type as RewardType] ?? CashIcon;

/**
 * LOYALTY_POINTS has no entry, so it gets the general "Reward" just as an unknown type does.
 */
const LABELS: Partial<Record<RewardType, (value: string, money: (amount: string) => string) => string>> = {
  // Going through Number drops trailing zeros, so "10.00" reads as 10%. A missing value arrives
  // here as "0".
  PERCENTAGE_DISCOUNT: (value) =>
    __('%{percentageValue}% discount', { percentageValue: formatNumber(Number(value)) }),
  AMOUNT_DISCOUNT: (value, money) => __('%{amount} discount', { amount: money(value) }),
  FREE_SERVICE: () => __('Free service'),
  FREE_PRODUCT: () => __('Free product'),
  FREE_MEMBERSHIP: () => __('Free membership'),
  FREE_GIFT_CARD: () => __('Free gift card'),
};

/** The value of a reward, such as "£5.00 discount". */
export const getRewardTypeLabel = (
  type: string,
  value: string | null | undefined,
  money: (amount: string) => string,
) => LABELS[type as RewardType]?.(value ?? '0', money) ?? __('Reward');

interface Usage {
  usageLimit: string;
  usageQuantity?: number | null;
  usageRemaining?: number | null;
}

/** "2 of 5 uses remaining". Empty if the uses aren't limited. */
export function formatRewardUsage({ usageLimit, usageQuantity, usageRemaining }: Usage): string | undefined {
  // Tested before the counts, so this answer doesn't need usageRemaining.
  if (usageLimit === REWARD_USAGE_LIMIT.NO_LIMIT) return __('Unlimited uses');
  // Tests the type and not truthiness, so that 0 remaining is still told, as in "0 of 5 uses
  // remaining".
  if (typeof usageRemaining !== 'number') return undefined;
  const remaining = formatNumber(usageRemaining);
  if (usageLimit === REWARD_USAGE_LIMIT.SINGLE_USAGE)
    return __('%{remaining} of 1 use remaining', { remaining });
  // A total of 0 or null gives no text, and neither does a limit of an unknown kind.
  if (usageLimit !== REWARD_USAGE_LIMIT.QUANTITY_LIMIT || !usageQuantity) return undefined;
  // The plural follows the total and not the remainder: 1 left of 5 reads "1 of 5 uses remaining".
  return n__(
    '%{remaining} of %{total} use remaining',
    '%{remaining} of %{total} uses remaining',
    usageQuantity,
    { remaining, total: formatNumber(usageQuantity) },
  );
}
