/*
 * Translates the older components' names for fonts, sizes, colours, grounds and borders into
 * design tokens. Fonts, icon sizes and foreground colours are exported as plain lookup tables.
 * Grounds are exported only as class names, while borders come both as tokens and as class names.
 * Several older names can share a token, such as "blue-500" and "purple-600", so a token can't be
 * turned back into its older name.
 */
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import type { ColorToken, ForegroundColor } from '#src/design-system/foundations/tokenNames.ts';
import type { IconSize } from '#src/design-system/icon/Icon.tsx';
import type { FontName } from '#src/design-system/text/textLook.ts';
import { pixelTable, tokenTable } from '#src/shared-ui/legacy-layout/classTable.ts';

// The design system's equivalents for the older components' names, which have no values of their own.

export const LEGACY_TYPE_TO_DS: Record<string, FontName> = {
  'typeface-caption-13': 'body-xs-regular',
  'typeface-caption-15': 'body-s-regular',
  'typeface-badge-13': 'body-xs-medium',
  'typeface-paragraph-15': 'body-s-regular',
  'typeface-paragraph-17': 'body-m-regular',
  'typeface-paragraph-20': 'body-ml-regular',
  'typeface-paragraph-24': 'body-l-regular',
  'typeface-title-13': 'body-xs-semibold',
  'typeface-title-15': 'body-s-semibold',
  'typeface-title-17': 'header-xs-semibold',
  'typeface-title-20': 'header-s-semibold',
  'typeface-title-24': 'header-m-semibold',
  'typeface-title-28': 'header-l-semibold',
  'typeface-title-38': 'header-xl-bold',
  'typeface-title-48': 'header-2xl-bold',
};

export const LEGACY_ICON_SIZE_TO_DS: Record<string, IconSize> = {
  12: 'xs',
  16: 's',
  20: 'm',
  24: 'l',
  28: 'xl',
  32: '2xl',
  40: '3xl',
  48: '4xl',
};

/** For texts, too. "none" keeps the surrounding colour. */
export const LEGACY_ICON_COLOR_TO_DS: Record<string, ForegroundColor | undefined> = {
  none: undefined,
  black: 'neutral',
  white: 'onLoud',
  'grey-dark-600': 'neutral',
  'grey-dark-400': 'neutralFaded',
  'grey-dark-200': 'ghost',
  'blue-500': 'accent',
  'blue-600': 'accent',
  'purple-500': 'accent',
  'purple-600': 'accent',
  'green-500': 'positive',
  'green-600': 'positive',
  'yellow-500': 'warning',
  'red-500': 'danger',
  'red-600': 'danger',
};

/**
 * The end of a token also decides whether `groundClassNames` adds `tintedGround` to it.
 */
const LEGACY_GROUND_TO_DS: Record<string, ColorToken> = {
  transparent: 'background.transparent',
  white: 'background.base',
  base: 'background.base',
  elevated: 'background.elevated',
  'page-faded': 'background.pageFaded',
  lightgray: 'background.pageFaded',
  gray: 'background.neutralFaded',
  'grey-light-100': 'background.baseHover',
  'grey-light-200': 'background.neutralFaded',
  'grey-light-300': 'background.neutralFadedHover',
  blue: 'background.accentFaded',
  purple: 'background.accentFaded',
  'blue-100': 'background.accentFaded',
  'blue-400': 'background.accentFadedActive',
  'blue-600': 'background.accent',
  'green-300': 'background.positiveFadedActive',
  yellow: 'background.warningFaded',
  'yellow-100': 'background.warningFaded',
  'yellow-200': 'background.warningFadedHover',
  'yellow-300': 'background.warningFadedActive',
  red: 'background.dangerFaded',
};

/**
 * `Separator` uses the token itself as a border colour, and `borderClassNames` builds a whole
 * border from it.
 */
export const LEGACY_BORDER_TO_DS: Record<string, ColorToken> = {
  transparent: 'border.transparent',
  'grey-light-200': 'border.neutralFaded',
  'grey-light-300': 'border.neutralFaded',
  'grey-dark-200': 'border.neutralFaded',
  'grey-dark-400': 'border.neutral',
  'grey-dark-600': 'border.primary',
  blue: 'border.accent',
  'blue-600': 'border.accent',
  red: 'border.danger',
  'red-600': 'border.danger',
  'yellow-300': 'border.warningFaded',
};

/**
 * Matches only the complete last part: `background.base` counts as untinted,
 * `background.baseHover` doesn't.
 */
const UNTINTED = /\.(transparent|base|elevated)$/;

/**
 * For "white", the class holds just the background. For "gray", the test fails and the styles of
 * `tintedGround` are added; they come after the background, so they would win if both set the same
 * property.
 */
export const groundClassNames = tokenTable(LEGACY_GROUND_TO_DS, (background) => ({
  background,
  ...(!UNTINTED.test(background) && tintedGround),
}));

/**
 * "red" gives `[1px solid {colors.border.danger}]`.
 */
export const borderClassNames = tokenTable(LEGACY_BORDER_TO_DS, (color) => ({
  border: `[1px solid {colors.${color}}]`,
}));

/**
 * A radius outside this list needs an entry here before it has a class.
 */
export const radiusClassNames = pixelTable([0, 4, 8, 12, 16], (borderRadius) => ({ borderRadius }));

/** A faint line between two things. */
export const DIVIDING_LINE = '[1px solid {colors.border.neutralFaded}]';
