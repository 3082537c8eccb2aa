/*
 * Shows a reward as a hexagonal badge. The reward type picks the icon and the program's theme
 * colour picks the gradient behind it, independently of each other.
 */
import type { RewardType } from '#src/clients/wire.ts';
import { BottleDuoIcon } from '#src/design-icons/BottleDuoIcon.tsx';
import { CalendarCheckDuoIcon } from '#src/design-icons/CalendarCheckDuoIcon.tsx';
import { CardMembershipDuoIcon } from '#src/design-icons/CardMembershipDuoIcon.tsx';
import { ChestDuoIcon } from '#src/design-icons/ChestDuoIcon.tsx';
import { CoinDuoIcon } from '#src/design-icons/CoinDuoIcon.tsx';
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { PercentDuoIcon } from '#src/design-icons/PercentDuoIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { getThumbnailBackground } from './loyaltyThemes.ts';

/**
 * Partial, because a reward type may go without an icon of its own. Such a type gets the chest, so
 * adding one elsewhere doesn't break the badge.
 */
const ICONS: Partial<Record<RewardType, DesignIconComponent>> = {
  PERCENTAGE_DISCOUNT: PercentDuoIcon,
  AMOUNT_DISCOUNT: CoinDuoIcon,
  FREE_SERVICE: CalendarCheckDuoIcon,
  FREE_PRODUCT: BottleDuoIcon,
  FREE_MEMBERSHIP: CardMembershipDuoIcon,
  FREE_GIFT_CARD: GiftIcon,
};

interface RewardTypeBadgeProps {
  /**
   * A plain string, so values outside RewardType are accepted too. The cast in the lookup only
   * satisfies the type checker: FREE_GIFT_CARD finds GiftIcon, an unknown value finds nothing and
   * falls back to ChestDuoIcon.
   */
  rewardType: string;
  /** The theme in which clients see the program. */
  loyaltyThemeColour?: string | null;
}

/** A reward as clients know it from their own view of the program. */
export const RewardTypeBadge = ({ rewardType, loyaltyThemeColour }: RewardTypeBadgeProps) => (
  <IconThumbnail
    size="4xl"
    shape="hexagon"
    icon={ICONS[rewardType as RewardType] ?? ChestDuoIcon}
    gradientBackground={getThumbnailBackground(loyaltyThemeColour)}
  />
);
