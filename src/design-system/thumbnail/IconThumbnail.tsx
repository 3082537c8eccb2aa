import { type ReactNode, use } from 'react';
import type { DesignIconComponent, IconSize } from '#src/design-system/icon/Icon.tsx';
import { GRADIENT_IMAGES, type GradientName } from '#src/design-system/illustrations/gradients.ts';
import { Thumbnail, type ThumbnailProps } from './Thumbnail.tsx';
import {
  type ThumbnailColor,
  ThumbnailContext,
  type ThumbnailShape,
  thumbnailSizing,
} from './thumbnailLooks.ts';

interface IconThumbnailProps extends Omit<ThumbnailProps, 'variant' | 'shape' | 'image' | 'children'> {
  icon: DesignIconComponent;
  variant?: ThumbnailColor;
  shape?: Exclude<ThumbnailShape, 'rectangleSoft'>;
  gradientBackground?: GradientName;
  /** On the lower corner. */
  badge?: ReactNode;
}

/** An icon on a coloured ground. */
export function IconThumbnail({
  icon: ItsIcon,
  size: ownSize,
  variant = 'accent',
  shape,
  gradientBackground,
  badge,
  ...rest
}: IconThumbnailProps) {
  const context = use(ThumbnailContext);
  const size = ownSize ?? context.size ?? 'm';
  const thumbnail = (
    <Thumbnail
      noBorder={variant !== 'transparentNeutral'}
      backgroundImage={gradientBackground && GRADIENT_IMAGES.light[gradientBackground]}
      {...rest}
      {...{ size, variant, shape }}
    >
      <ItsIcon size={thumbnailSizing.iconSizeAlias(size) as IconSize} />
    </Thumbnail>
  );
  if (!badge) return thumbnail;
  return (
    <Thumbnail.Wrapper hasInteraction={Boolean(rest.onAction ?? rest.linkTo)}>
      {thumbnail}
      <Thumbnail.Positioner thumbnailIsRound={shape === 'circle'}>{badge}</Thumbnail.Positioner>
    </Thumbnail.Wrapper>
  );
}
IconThumbnail.displayName = 'Quorvel.DesignSystem.IconThumbnail';
