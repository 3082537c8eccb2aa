/*
 * Puts an icon into the badged frame and derives the icon's size from that of the frame. A
 * gradient, if named, is looked up among the light images and lies behind the icon.
 */
import { use } from 'react';
import type { DesignIconComponent, IconSize } from '#src/design-system/icon/Icon.tsx';
import { GRADIENT_IMAGES, type GradientName } from '#src/design-system/illustrations/gradients.ts';
import { BadgedThumbnail, type BadgedThumbnailProps } from './BadgedThumbnail.tsx';
import {
  type ThumbnailColor,
  ThumbnailContext,
  type ThumbnailShape,
  thumbnailSizing,
} from './thumbnailLooks.ts';

interface IconThumbnailProps extends Omit<BadgedThumbnailProps, 'variant' | 'shape' | 'image' | 'children'> {
  icon: DesignIconComponent;
  variant?: ThumbnailColor;
  /**
   * The soft rectangle is left out here; `PaymentThumbnail` uses it for its cards.
   */
  shape?: Exclude<ThumbnailShape, 'rectangleSoft'>;
  gradientBackground?: GradientName;
}

/** An icon on a coloured background. */
export function IconThumbnail({
  icon: ItsIcon,
  size: ownSize,
  variant = 'accent',
  gradientBackground,
  ...rest
}: IconThumbnailProps) {
  const context = use(ThumbnailContext);
  // The frame could find its size in the context by itself, but the icon needs the same one, so it
  // is resolved here and passed on.
  const size = ownSize ?? context.size ?? 'm';
  // What stands before `rest` is a default that callers can replace, such as the border, which
  // only "transparentNeutral" keeps. Size and variant come after it, so the resolved values win.
  return (
    <BadgedThumbnail
      noBorder={variant !== 'transparentNeutral'}
      backgroundImage={gradientBackground && GRADIENT_IMAGES.light[gradientBackground]}
      {...rest}
      size={size}
      variant={variant}
    >
      <ItsIcon size={thumbnailSizing.iconSizeAlias(size) as IconSize} />
    </BadgedThumbnail>
  );
}
IconThumbnail.displayName = 'Quorvel.DesignSystem.IconThumbnail';
