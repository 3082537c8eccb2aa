/*
 * Maps each rating size to its gaps, star size and text styles, and each star variant to its
 * colour.
 */
import type { FontToken, SpacingToken } from '#src/design-system/foundations/tokenNames.ts';
import type { IconSize } from '#src/design-system/icon/Icon.tsx';

/**
 * The type parameter keeps the token names exact: "s" gives `body-s-semibold`, not just a string.
 * The placeholder stops at "m", so "xl" has a count in `body.l.regular` but a placeholder in
 * `body.m.regular`.
 */
const size = <Type extends 'xs' | 's' | 'm' | 'l'>(
  type: Type,
  gap: SpacingToken,
  star: IconSize,
  starGap: SpacingToken,
) =>
  ({
    gap,
    star,
    starGap,
    valueFont: `body-${type}-semibold`,
    countStyle: `body.${type}.regular`,
    linkStyle: `link.${type}.medium`,
    placeholderStyle: `body.${type === 'l' ? 'm' : type}.regular` as FontToken,
  }) as const;

export const RATING_BLOCK_TOKENS = {
  s: size('xs', '25', 'xs', '25'),
  m: size('s', '50', 's', '25'),
  l: size('m', '50', 's', '25'),
  xl: size('l', '100', 'l', '50'),
  xxl: size('m', '50', '2xl', '100'),
};

export type RatingSize = keyof typeof RATING_BLOCK_TOKENS;

export const STAR_COLORS = { default: 'foreground.neutral', yellow: 'background.warning' } as const;
