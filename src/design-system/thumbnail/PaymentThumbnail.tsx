/*
 * Draws a payment method as a soft rectangle with an optional icon or brand picture in front, a
 * variant or picture behind, and a badge on the corner. It builds on `Thumbnail` directly and
 * arranges wrapper, frame and positioner itself. The remaining props, including those of an
 * action, go to the frame, while the ref goes to the wrapper.
 */
import type { ReactNode, Ref } from 'react';
import { useActionComponent } from '#src/design-system/actions/useActionComponent.ts';
import type { DesignIconComponent, IconColor } from '#src/design-system/icon/Icon.tsx';
import { Image, type ImageProps } from '#src/design-system/image/Image.tsx';
import { THUMBNAIL_TOKENS } from '#src/design-system/tokens/thumbnailTokens.ts';
import { Thumbnail, type ThumbnailProps } from './Thumbnail.tsx';
import type { ThumbnailVariant } from './thumbnailFrame.ts';

/** The colours of background, text, placeholder and icon where no class has an effect, as in secure card fields. */
export const THUMBNAIL_COLOR_VARS = [
  'var(--color-background-base)',
  'var(--color-foreground-neutral)',
  'var(--color-foreground-ghost)',
  'var(--color-foreground-neutral)',
] as const;

interface PaymentThumbnailProps extends Omit<
  ThumbnailProps,
  'variant' | 'shape' | 'image' | 'backgroundImage' | 'children' | 'ref'
> {
  /**
   * The presence of the `icon` key decides which form is drawn, so an object must not carry it
   * along with a picture.
   */
  foreground?:
    | { icon: DesignIconComponent; iconColor?: IconColor }
    | { imageSrc: ImageProps['src']; imageAlt: string };
  background?: ThumbnailVariant | { imageSrc: string };
  badge?: ReactNode;
  ref?: Ref<HTMLDivElement>;
}

/**
 * The square brackets let a raw length through where the style system expects the name of a token.
 */
const square = (side: string) => ({ width: `[${side}]`, height: `[${side}]` }) as const;

/** A payment method in the shape of a card. */
export function PaymentThumbnail({
  size = 'm',
  foreground,
  background = 'illustration',
  badge,
  ref,
  ...rest
}: PaymentThumbnailProps) {
  // The wrapper has to know about the action too: it then lets presses on the badge fall through
  // to the thumbnail.
  const { hasAction } = useActionComponent(rest);
  const { icon, image } = THUMBNAIL_TOKENS.thumbnail.size[size].paymentCard;
  // A string is the name of a variant; an object such as `{ imageSrc: "a.png" }` becomes the
  // variant "onLoud" with "a.png" as background image.
  const ground =
    typeof background === 'string'
      ? { variant: background }
      : { variant: 'onLoud' as const, backgroundImage: background.imageSrc };

  // The wrapper is rendered even without a badge, so the ref has the same target in both cases.
  // The frame must stay its first child, because the wrapper turns off pointer events for the
  // later ones.
  return (
    <Thumbnail.Wrapper ref={ref} hasInteraction={hasAction}>
      <Thumbnail {...rest} {...ground} size={size} shape="rectangleSoft">
        {foreground &&
          ('icon' in foreground ? (
            <foreground.icon size="inherit" color={foreground.iconColor} css={square(icon)} />
          ) : (
            <Image
              src={foreground.imageSrc}
              alt={foreground.imageAlt}
              ratio="1x1"
              fit="contain"
              css={square(image)}
            />
          ))}
      </Thumbnail>
      {badge && <Thumbnail.Positioner size={size}>{badge}</Thumbnail.Positioner>}
    </Thumbnail.Wrapper>
  );
}
PaymentThumbnail.displayName = 'Quorvel.DesignSystem.PaymentThumbnail';
