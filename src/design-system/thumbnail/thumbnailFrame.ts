/*
 * Turns a thumbnail's size, shape and variant into the styles of its outer box. `thumbnailFrame`
 * merges a square base, the corners or clip path of the shape, the colours and an optional
 * `_after` layer for the edge and the press feedback. Sides come from `thumbnailSizing`, while a
 * card's height comes from `THUMBNAIL_TOKENS`. `cardShape` sets the height a second time, so its
 * place after the base matters.
 */
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import { mergeStyles, type StyleObject } from '#src/design-system/foundations/css.ts';
import type { CustomHue, Treasure } from '#src/design-system/foundations/tokenNames.ts';
import { CUSTOM_HUES } from '#src/design-system/tokens/palettes.ts';
import { THUMBNAIL_TOKENS } from '#src/design-system/tokens/thumbnailTokens.ts';
import {
  type ThumbnailColor,
  type ThumbnailShape,
  type ThumbnailSize,
  thumbnailSizing,
} from './thumbnailLooks.ts';

export type ThumbnailVariant = ThumbnailColor | 'illustration' | 'image' | 'onLoud';

/**
 * Hues and treasures have no entry, since `colorsOf` builds their token names. The empty objects
 * of `image` and `custom` still count as found, so these variants get no colours instead of
 * falling through to a treasure.
 */
const COLORS: Partial<Record<ThumbnailVariant, StyleObject>> = {
  accent: { background: 'background.accent', color: 'foreground.onAccent' },
  accentBackground: { background: 'background.accentFaded', color: 'foreground.accent' },
  neutral: { background: 'background.neutralFaded', color: 'foreground.neutral' },
  transparentNeutral: { color: 'foreground.neutral' },
  warning: { background: 'background.warningFaded', color: 'foreground.warning' },
  positive: { background: 'background.positiveFaded', color: 'foreground.positive' },
  danger: { background: 'background.dangerFaded', color: 'foreground.danger' },
  illustration: { background: 'background.neutralFaded' },
  onLoud: { background: 'background.onLoud', color: 'foreground.onLoud' },
  image: {},
  custom: {},
};

function colorsOf(variant: ThumbnailVariant): StyleObject {
  const known = COLORS[variant];
  if (known) return known;
  if (variant in CUSTOM_HUES) {
    const hue = variant as CustomHue;
    return { background: `custom.${hue}.100`, color: `custom.${hue}.700` };
  }
  // The cast is unchecked: a new variant that is neither in `COLORS` nor a custom hue would end up
  // as a treasure token here.
  const treasure = variant as Treasure;
  return { background: `treasure.${treasure}.background`, color: `treasure.${treasure}.foreground` };
}

/**
 * The soft square's radius follows the side within limits: 20% of 24px is 4.8px and becomes 6px,
 * 40px gives 8px, and 120px would give 24px but stops at 12px.
 */
const SHAPES: Record<ThumbnailShape, StyleObject> = {
  circle: { borderRadius: 'rounded' },
  squareSoft: { borderRadius: '[clamp(6px, 20%, 12px)]' },
  squareHard: { borderRadius: 'xs' },
  rectangleSoft: { borderRadius: 's' },
  hexagon: { clipPath: 'polygon(50% 0, 95% 25%, 95% 75%, 50% 100%, 5% 75%, 5% 25%)' },
};

/**
 * The base still sets the width, which `maxWidth` caps: at "6xl" it asks for 200px and gets at
 * most 120px.
 */
function cardShape(size: ThumbnailSize): StyleObject {
  const { height } = THUMBNAIL_TOKENS.thumbnail.size[size].paymentCard;
  // A card is never larger than "5xl".
  return { height: `[${height}]`, maxWidth: `[${thumbnailSizing.backgroundSize('5xl')}]` };
}

export interface ThumbnailFrame {
  size: ThumbnailSize;
  shape?: ThumbnailShape;
  variant?: ThumbnailVariant;
  noBorder?: boolean;
  /** Adds space between the frame and its content. */
  isPadded?: boolean;
  /**
   * Keeps the `_after` layer even with `noBorder`, because the hover and pressed tints are painted
   * on it; its edge is then "none".
   */
  hasAction: boolean;
}

export const thumbnailFrame = lookFrom(
  ({ size, shape = 'squareSoft', variant = 'custom', noBorder, isPadded, hasAction }: ThumbnailFrame) => {
    // At size "m" this is 40px, and `isPadded` adds 40px * 0.12 = 4.8px inside each edge.
    const side = `[${thumbnailSizing.backgroundSize(size)}]` as const;
    return mergeStyles(
      {
        position: 'relative',
        display: 'inline-flex',
        alignItems: 'center',
        justifyContent: 'center',
        flexShrink: 0,
        overflow: 'hidden',
        width: side,
        height: side,
        padding: isPadded ? `[calc(${thumbnailSizing.backgroundSize(size)} * 0.12)]` : undefined,
      },
      SHAPES[shape],
      shape === 'rectangleSoft' && cardShape(size),
      colorsOf(variant),
      // Above the picture, so that a white one has an edge, too.
      (!noBorder || hasAction) && {
        _after: {
          content: '""',
          position: 'absolute',
          inset: '0',
          borderRadius: 'inherit',
          boxShadow: noBorder ? 'none' : '[inset 0 0 0 1px {colors.background.shade-200}]',
        },
      },
      hasAction && {
        _hover: { _after: { background: 'background.shade-200' } },
        _active: { _after: { background: 'background.shade-400' } },
      },
    );
  },
);
