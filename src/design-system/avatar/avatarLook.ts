/*
 * Works out an avatar's styles from its size, colours and state. `colors` picks the background and
 * text colour, and `avatarLook` merges them with the basic shape, followed by the ring, the
 * selection and the hover and press shades. The order matters because the ring and the selection
 * both set `boxShadow`.
 */
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import { mergeStyles, type StyleObject } from '#src/design-system/foundations/css.ts';
import type { CustomHue, FontToken } from '#src/design-system/foundations/tokenNames.ts';
import { type ThumbnailSize, thumbnailSizing } from '#src/design-system/thumbnail/thumbnailLooks.ts';

export type AvatarSize = Exclude<ThumbnailSize, '6xl'>;

/**
 * The record type demands an entry for each size, so a new thumbnail size must be added here or
 * excluded above.
 */
const INITIALS: Record<AvatarSize, FontToken> = {
  '2xs': 'body.2xs.semibold',
  xs: 'body.2xs.semibold',
  s: 'body.2xs.semibold',
  m: 'body.xs.semibold',
  l: 'body.s.semibold',
  xl: 'body.m.semibold',
  '2xl': 'header.s.semibold',
  '3xl': 'header.m.semibold',
  '4xl': 'header.l.semibold',
  '5xl': 'header.lm.semibold',
};

export interface AvatarLook {
  size?: AvatarSize;
  color?: CustomHue;
  /** For avatars that don't show a person. "custom" leaves the background to the content. */
  variant?: 'neutral' | 'accentBackground' | 'custom';
  /** A line in the page's colour, for coloured backgrounds. */
  hasRing?: boolean;
  isSelected?: boolean;
  /**
   * Required, unlike the others, because the component works it out itself.
   */
  hasAction: boolean;
}

/**
 * `color` counts only without a variant: "teal" gives `custom.teal.100` behind `custom.teal.700`,
 * and no colour at all gives blue.
 */
function colors({ color = 'blue', variant }: AvatarLook): StyleObject {
  if (variant === 'neutral')
    return { background: 'background.neutralFadedHover', color: 'foreground.neutral' };
  if (variant === 'custom') return {};
  // Only "accentBackground" can get here.
  if (variant) return { background: 'background.accentFaded', color: 'foreground.accent' };
  return { background: `custom.${color}.100`, color: `custom.${color}.700` };
}

/**
 * The first shadow lies on top and hides the inner 2px of the second, which leaves a 2px gap and
 * then a 2px line. As the gap equals `RING`, nothing is lost when a selected avatar also has a
 * ring.
 */
const SELECTED = '[0 0 0 2px {colors.background.page}, 0 0 0 4px {colors.border.accent}]';
const RING = '[0 0 0 2px {colors.background.page}]';

export const avatarLook = lookFrom((look: AvatarLook) => {
  const { size = 'm', hasRing, isSelected, hasAction } = look;
  // One value for both sides, so that the rounded shape is a circle.
  const side = `[${thumbnailSizing.backgroundSize(size)}]` as const;
  // The shades for hover and press are on `_after` because a photo covers the element's own
  // background; the pseudo-element comes after the photo and tints it as well.
  return mergeStyles(
    {
      position: 'relative',
      display: 'inline-flex',
      alignItems: 'center',
      justifyContent: 'center',
      flexShrink: 0,
      width: side,
      height: side,
      borderRadius: 'rounded',
      textStyle: INITIALS[size],
      letterSpacing: '0.02em',
      userSelect: 'none',
    },
    colors(look),
    hasRing && { boxShadow: RING },
    isSelected && { boxShadow: SELECTED },
    hasAction && {
      _after: { content: '""', position: 'absolute', inset: '0', borderRadius: 'inherit' },
      _hover: { _after: { background: 'background.shade-200' } },
      _active: { _after: { background: 'background.shade-400' } },
    },
  );
});
