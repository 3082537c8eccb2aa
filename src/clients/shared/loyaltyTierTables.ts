// How tiers look, wherever a client's tier shows.
import type { TierColour } from '#src/clients/wire.ts';
import { CrownFilledIcon } from '#src/design-icons/CrownFilledIcon.tsx';
import { HeartIcon } from '#src/design-icons/HeartIcon.tsx';
import { MedalIcon } from '#src/design-icons/MedalIcon.tsx';
import { SparkleIcon } from '#src/design-icons/SparkleIcon.tsx';
import { StarIcon } from '#src/design-icons/StarIcon.tsx';
import type { Treasure } from '#src/design-system/foundations/tokenNames.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';

/**
 * A colour added to TierColour needs an entry here, or the type check fails.
 */
const TREASURES: Record<TierColour, Treasure> = {
  AMETHYST: 'amethyst',
  BRONZE: 'bronze',
  DIAMOND: 'diamond',
  EMERALD: 'emerald',
  GOLD: 'gold',
  SILVER: 'silver',
  RHODONITE: 'rhodonite',
  RUBY: 'ruby',
  SAPPHIRE: 'sapphire',
};

/**
 * A colour that is absent or not in the table gives diamond. Keys are in capitals, so 'GOLD' gives
 * 'gold', but 'gold' gives 'diamond'.
 */
export const treasureOfTier = (colour: string | null | undefined) =>
  TREASURES[colour as TierColour] ?? TREASURES.DIAMOND;

/**
 * `satisfies` checks that the values are icon components and still keeps the exact keys, which the
 * cast in iconOfTiers uses.
 */
export const TIER_ICONS = {
  MEDAL: MedalIcon,
  STAR: StarIcon,
  CROWN: CrownFilledIcon,
  HEART: HeartIcon,
  SPARKLE: SparkleIcon,
} satisfies Record<string, DesignIconComponent>;

/**
 * An absent or unknown icon name gives the medal.
 */
export const iconOfTiers = (icon: string | null | undefined) =>
  TIER_ICONS[icon as keyof typeof TIER_ICONS] ?? TIER_ICONS.MEDAL;
