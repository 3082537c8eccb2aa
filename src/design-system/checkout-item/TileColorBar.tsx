/*
 * Draws a decorative strip painted with a named hue, a custom color or a gradient. `paintOf` sorts
 * the color into a paint name and, where needed, a value. The name picks the class styles, and the
 * value travels in the inline variable `--color-bar-item-background`, which the custom and
 * gradient styles read.
 */
import { type BarColor, isCustomColor } from '#src/design-system/cart/barColors.ts';
import {
  getHtmlProps,
  type HtmlProps,
  type InlineStyle,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import type { StyleObject } from '#src/design-system/foundations/css.ts';
import type { CustomHue } from '#src/design-system/foundations/tokenNames.ts';
import {
  GRADIENT_IMAGES,
  type GradientName,
  isGradientName,
} from '#src/design-system/illustrations/gradients.ts';
import { CUSTOM_HUES } from '#src/design-system/tokens/palettes.ts';

type Theme = keyof typeof GRADIENT_IMAGES;

const PAINTS: Record<string, StyleObject> = {
  neutral: { backgroundColor: 'border.neutralFaded' },
  custom: { backgroundColor: '[var(--color-bar-item-background)]' },
  gradient: {
    backgroundImage: 'var(--color-bar-item-background)',
    backgroundRepeat: 'no-repeat',
    backgroundSize: 'cover',
  },
};

const lookOf = lookFrom(({ name }: { name: string }) => ({
  flexShrink: 0,
  width: '100',
  height: 'fullHeight',
  ...(name in CUSTOM_HUES ? { backgroundColor: `custom.${name as CustomHue}.default` } : PAINTS[name]),
}));

/**
 * Tests for gradient names before custom colors. 'orchidMist' in the dark theme gives the name
 * 'gradient' and the dark image's url, '#1f8900' gives 'custom' with itself as the background, and
 * 'teal' gives only its name.
 */
function paintOf(color: string, theme: Theme): { name: string; background?: string } {
  if (isGradientName(color))
    return { name: 'gradient', background: `url("${GRADIENT_IMAGES[theme][color]}")` };
  return isCustomColor(color) ? { name: 'custom', background: color } : { name: color };
}

export function TileColorBar({
  color = 'neutral',
  theme = 'light',
  ...rest
}: Omit<HtmlProps<'div', { color?: BarColor | GradientName; theme?: Theme }>, 'children'>) {
  const { name, background } = paintOf(color, theme);
  // Set after the spread below, so this object replaces any inline style from the caller. An
  // undefined background leaves the variable unset.
  const style: InlineStyle = { '--color-bar-item-background': background };
  return <div aria-hidden {...getHtmlProps(rest, lookOf({ name }))} style={style} />;
}
TileColorBar.displayName = 'Quorvel.DesignSystem.CheckoutItem.ColorBar';
