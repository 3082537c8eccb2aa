/*
 * Holds the words, icons and colours by which deals are shown. `DEAL_KINDS` has a look for each
 * type, and `dealLook` picks from it or falls back on the discount. The other functions put a
 * discount and a list of weekdays into words.
 */
import { weekdayName } from '#src/core/dates/weekdayName.ts';
import { WEEK_DAYS } from '#src/core/dates/weekDay.ts';
import { CalendarClockIcon } from '#src/design-icons/CalendarClockIcon.tsx';
import { ChartUpIcon } from '#src/design-icons/ChartUpIcon.tsx';
import { CoinIcon } from '#src/design-icons/CoinIcon.tsx';
import { LightningIcon } from '#src/design-icons/LightningIcon.tsx';
import { PercentageIcon } from '#src/design-icons/PercentageIcon.tsx';
import { TagIcon } from '#src/design-icons/TagIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import type { ThumbnailColor } from '#src/design-system/thumbnail/thumbnailLooks.ts';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { __ } from '#src/marketing/texts.ts';
import { DEAL_TYPE, type DealConfiguration, type DealType } from '#src/marketing/wire.ts';
import type { Deal } from './dealModels.ts';

/**
 * The table below is built once, on import. Label and description are functions so that their
 * texts are looked up when they are shown, not at that early moment.
 */
interface DealKind {
  icon: DesignIconComponent;
  color: ThumbnailColor;
  label: () => string;
  description: () => string;
}

/**
 * Typed by `DealType`, so a new type doesn't compile until it has a look here. The order of the
 * entries is also the order of the tiles in the wizard.
 */
export const DEAL_KINDS: Readonly<Record<DealType, DealKind>> = {
  [DEAL_TYPE.MANUAL]: {
    icon: TagIcon,
    color: 'orange',
    label: () => __('Promotion'),
    description: () => __('Your team applies it to appointments or at checkout'),
  },
  [DEAL_TYPE.OFF_PEAK]: {
    icon: ChartUpIcon,
    color: 'accentBackground',
    label: () => __('Off-peak'),
    description: () => __('For visits in your quiet hours'),
  },
  [DEAL_TYPE.LAST_MINUTE]: {
    icon: CalendarClockIcon,
    color: 'accentBackground',
    label: () => __('Last minute'),
    description: () => __('For last-minute bookings'),
  },
  [DEAL_TYPE.FLASH_SALE]: {
    icon: LightningIcon,
    color: 'orange',
    label: () => __('Flash sale'),
    description: () => __('For a few days only'),
  },
};

/** A deal without a kind goes by its discount. */
export function dealLook({ dealType, currentVersion }: Pick<Deal, 'dealType' | 'currentVersion'>) {
  // A type that the table doesn't know is shown as a promotion instead of failing.
  if (dealType) return DEAL_KINDS[dealType] ?? DEAL_KINDS[DEAL_TYPE.MANUAL];
  // Without a version the discount type is undefined, which leads to the percentage icon.
  const icon = currentVersion?.discountType === 'fixed' ? CoinIcon : PercentageIcon;
  return { icon, color: 'orange', label: () => __('Promotion') } as const;
}

/**
 * The caller decides how money is written. A percentage is handed over in whole percent: '10'
 * becomes 10, not 0.1.
 */
export const describeDiscount = (
  { discountType, discountValue }: Pick<DealConfiguration, 'discountType' | 'discountValue'>,
  money: (amount: string) => string,
) =>
  __('%{discount} off', {
    discount:
      discountType === 'fixed'
        ? money(discountValue)
        : formatPercentage({ percentage: Number(discountValue) }),
  });

/**
 * Each number is an index into `WEEK_DAYS`, and the names keep the order of the list: [3, 1] names
 * day 3 first.
 */
export const describeWeekdays = (weekdays: readonly number[]) =>
  weekdays.map((day) => weekdayName(WEEK_DAYS[day]!)).join(comma());
