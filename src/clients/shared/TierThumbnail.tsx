/*
 * Shows a loyalty tier as a thumbnail: the program's icon gives the symbol and the tier's colour
 * gives the variant, each looked up in the tier tables.
 */
import type { ThumbnailSize } from '#src/design-system/thumbnail/thumbnailLooks.ts';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { iconOfTiers, treasureOfTier } from './loyaltyTierTables.ts';

interface TierThumbnailProps {
  colour?: string | null;
  /** The program's icon, the same for all its tiers. */
  icon?: string | null;
  size?: ThumbnailSize;
}

export const TierThumbnail = ({ colour, icon, size = 'm' }: TierThumbnailProps) => (
  <IconThumbnail icon={iconOfTiers(icon)} variant={treasureOfTier(colour)} size={size} />
);
