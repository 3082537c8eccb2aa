/*
 * Draws a patch test's status as one fixed icon whose variant comes from `patchTestStatusVariant`,
 * so a missing or unknown status looks neutral.
 */
import { DotsThreeTriangleFilledIcon } from '#src/design-icons/DotsThreeTriangleFilledIcon.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import type { ThumbnailSize } from '#src/design-system/thumbnail/thumbnailLooks.ts';
import { patchTestStatusVariant } from './patchTests.ts';

interface PatchTestStatusIconProps {
  size?: ThumbnailSize;
  /**
   * When left out, the thumbnail is a soft square.
   */
  circle?: boolean;
  status: string | null | undefined;
}

export const PatchTestStatusIcon = ({ size, circle, status }: PatchTestStatusIconProps) => (
  <IconThumbnail
    icon={DotsThreeTriangleFilledIcon}
    size={size}
    shape={circle ? 'circle' : 'squareSoft'}
    variant={patchTestStatusVariant(status)}
    css={{ flexShrink: 0 }}
  />
);
