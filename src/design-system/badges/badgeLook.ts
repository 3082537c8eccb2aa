/*
 * Holds the look of a count badge as a recipe. The solid colours and the ring each follow from one
 * choice. The measures of dots and icons depend on emphasis and size together, and the faint
 * colours on emphasis and colour together, so these are compound variants.
 */
import { recipe } from '#src/design-system/foundations/css.ts';

/** "high" and "low" contain a number, "icon" an icon, and "compact" is just a dot. */
export type BadgeEmphasis = 'high' | 'low' | 'compact' | 'icon';

/**
 * The gradient reads `--badge-image`, which `CountBadge` sets inline, and is filled with the
 * accent colour while that is unset. The empty variants have no styles of their own but are needed
 * as names for the compound variants to match. Size therefore matters only for dots and icons: a
 * dot grows from 75 to 100, while a number keeps its height of 200. For "low", the compound
 * variants replace the background and text colour that `color` sets; "onLoud" has no such pair and
 * keeps its solid colours.
 */
export const badgeLook = recipe({
  base: {
    display: 'inline-flex',
    alignItems: 'center',
    justifyContent: 'center',
    flexShrink: 0,
    borderRadius: 'rounded',
    textStyle: 'body.2xs.semibold',
    fontVariantNumeric: 'tabular-nums',
    whiteSpace: 'nowrap',
    // With forced colors, a dot would vanish, and a number would lie on a gradient.
    forcedColorAdjust: 'none',
  },
  variants: {
    color: {
      neutral: { background: 'background.neutral', color: 'foreground.onLoud' },
      accent: { background: 'background.accent', color: 'foreground.onAccent' },
      danger: { background: 'background.danger', color: 'foreground.onLoud' },
      onPrimary: { background: 'foreground.onPrimary', color: 'background.primary' },
      onLoud: { background: 'foreground.onLoud', color: 'static.black' },
      gradient: {
        background: '[var(--badge-image, {colors.background.accent}) center / cover]',
        color: 'foreground.onLoud',
      },
    },
    emphasis: {
      high: { minWidth: '200', height: '200', paddingInline: '50' },
      low: { minWidth: '200', height: '200', paddingInline: '50' },
      compact: {},
      icon: {},
    },
    size: { medium: {}, large: {} },
    // The ring separates the badge from what it covers, so it has the colour of the background around both.
    borderColor: {
      page: { boxShadow: '[0 0 0 2px {colors.background.page}]' },
      base: { boxShadow: '[0 0 0 2px {colors.background.base}]' },
      onPrimary: { boxShadow: '[0 0 0 2px {colors.background.primary}]' },
      none: {},
    },
  },
  compoundVariants: [
    { emphasis: 'compact', size: 'medium', css: { width: '75', height: '75' } },
    { emphasis: 'compact', size: 'large', css: { width: '100', height: '100' } },
    { emphasis: 'icon', size: 'medium', css: { width: '200', height: '200' } },
    { emphasis: 'icon', size: 'large', css: { width: '250', height: '250' } },
    {
      emphasis: 'low',
      color: 'neutral',
      css: { background: 'background.neutralFaded', color: 'foreground.neutral' },
    },
    {
      emphasis: 'low',
      color: 'accent',
      css: { background: 'background.accentFaded', color: 'foreground.accent' },
    },
    {
      emphasis: 'low',
      color: 'danger',
      css: { background: 'background.dangerFaded', color: 'foreground.danger' },
    },
    {
      emphasis: 'low',
      color: 'onPrimary',
      css: { background: 'background.shade-on-primary-300', color: 'foreground.onPrimary' },
    },
    {
      emphasis: 'low',
      color: 'gradient',
      css: { background: 'background.neutralFaded', color: 'foreground.accent' },
    },
  ],
});
