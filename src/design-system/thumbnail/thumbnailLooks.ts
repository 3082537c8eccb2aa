/*
 * Holds the names and measures that thumbnails share: shapes, colours, side lengths and the
 * matching icon sizes, plus a context through which surroundings can set a size. The shape and
 * size types are derived from the values, so the two can't drift apart.
 */
import { createContext } from 'react';
import type { CustomHue, Treasure } from '#src/design-system/foundations/tokenNames.ts';
import { ICON_SIZE_TOKENS_BY_SIZE, iconSizeFromAlias } from '#src/design-system/tokens/iconAliases.ts';

export const THUMBNAIL_SHAPES = ['circle', 'squareSoft', 'squareHard', 'rectangleSoft', 'hexagon'] as const;
export type ThumbnailShape = (typeof THUMBNAIL_SHAPES)[number];

/** Icon thumbnails are "accent" by default. */
export type ThumbnailColor =
  | 'accent'
  | 'accentBackground'
  | 'neutral'
  | 'transparentNeutral'
  | 'warning'
  | 'positive'
  | 'danger'
  | 'custom'
  | Exclude<CustomHue, 'lightGrey' | 'darkGrey'>
  | Treasure;

/**
 * `ThumbnailSize` comes from these keys, and the icon size table is looked up with the same names.
 */
const SIDES = {
  '2xs': '24px',
  xs: '28px',
  s: '32px',
  m: '40px',
  l: '48px',
  xl: '56px',
  '2xl': '64px',
  '3xl': '80px',
  '4xl': '96px',
  '5xl': '120px',
  '6xl': '200px',
};
export type ThumbnailSize = keyof typeof SIDES;

/**
 * `iconSizeAlias` returns undefined for a missing size, so an unset context size can be passed
 * straight in.
 */
export const thumbnailSizing = {
  backgroundSize: (size: ThumbnailSize) => SIDES[size],
  /** The name of the size for the icon inside. */
  iconSizeAlias: (size?: ThumbnailSize) => size && iconSizeFromAlias(ICON_SIZE_TOKENS_BY_SIZE[size]),
};

/** The size set by a thumbnail's surroundings. */
export const ThumbnailContext = createContext<{ size?: ThumbnailSize }>({});
ThumbnailContext.displayName = 'Quorvel.DesignSystem.ThumbnailContext';
