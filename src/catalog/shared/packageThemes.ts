/*
 * Describes the colour themes of packages and how to look them up. The record holds one option per
 * theme, the options array puts them in the picker's order, and the lookups at the end are derived
 * from that array. A theme added to `PackageTheme` must therefore be added in both places: the
 * compiler demands the record's entry but doesn't notice a gap in the array.
 */
import { __ } from '#src/catalog/texts.ts';
import type { PackageTheme } from '#src/catalog/wire.ts';
import type { CustomHue } from '#src/design-system/foundations/tokenNames.ts';
import { GRADIENT_IMAGES, type GradientName } from '#src/design-system/illustrations/gradients.ts';

/**
 * The gradient's name selects the image for both light and dark mode, so it must exist in both
 * sets.
 */
const theme = (value: PackageTheme, gradient: GradientName, color: CustomHue, readLabel: () => string) => ({
  value,
  gradient,
  color,
  imageUrl: { light: GRADIENT_IMAGES.light[gradient], dark: GRADIENT_IMAGES.dark[gradient] },
  // A getter, so the text is translated when it is read and not when the module loads, at which
  // time the language may not be settled. Spreading an option would fix the label at its current
  // text.
  get label() {
    return readLabel();
  },
});

export type PackageThemeOption = ReturnType<typeof theme>;

/**
 * Each key repeats the `value` passed to `theme`; the two must agree, since `packageThemeOf`
 * searches by `value`.
 */
export const PACKAGE_THEME_BY_VALUE: Record<PackageTheme, PackageThemeOption> = {
  blue_rich: theme('blue_rich', 'blueRich', 'blue', () => __('Blue Rich color')),
  green_algue: theme('green_algue', 'oceanGarden', 'teal', () => __('Green Algae color')),
  green_rich: theme('green_rich', 'greenRich', 'green', () => __('Green Rich color')),
  neutral_rich: theme('neutral_rich', 'neutralRich', 'darkGrey', () => __('Neutral Rich color')),
  orange_rich: theme('orange_rich', 'orangeRich', 'orange', () => __('Orange Rich color')),
  pink_rich: theme('pink_rich', 'pinkRich', 'pink', () => __('Pink Rich color')),
  purple_blood: theme('purple_blood', 'sanguineMoon', 'wisteria', () => __('Purple Blood color')),
  purple_rich: theme('purple_rich', 'purpleRich', 'purple', () => __('Purple Rich color')),
  purple_veil: theme('purple_veil', 'lavenderBlush', 'lavender', () => __('Purple Veil color')),
  sudden_sky: theme('sudden_sky', 'skyIsland', 'jordyBlue', () => __('Sudden Sky color')),
  turquoise_rich: theme('turquoise_rich', 'turquoiseRich', 'cyan', () => __('Turquoise Rich color')),
  yellow_sunrise: theme('yellow_sunrise', 'goldTreasure', 'yellow', () => __('Yellow Sunrise color')),
};

/**
 * Also the fallback of `packageThemeOf`.
 */
export const DEFAULT_PACKAGE_THEME = PACKAGE_THEME_BY_VALUE.neutral_rich;

/** In the picker's order. */
export const PACKAGE_THEME_OPTIONS = (
  [
    'turquoise_rich',
    'blue_rich',
    'purple_rich',
    'pink_rich',
    'orange_rich',
    'green_rich',
    'neutral_rich',
    'green_algue',
    'sudden_sky',
    'purple_veil',
    'purple_blood',
    'yellow_sunrise',
  ] as const
).map((value) => PACKAGE_THEME_BY_VALUE[value]);

/** Neutral for a theme that is missing or unknown. */
export const packageThemeOf = (value: string | null | undefined) =>
  PACKAGE_THEME_OPTIONS.find((option) => option.value === value) ?? DEFAULT_PACKAGE_THEME;

/**
 * Typed as partial with plain string keys because callers may pass any stored value. An unknown
 * theme gives undefined here, with no neutral fallback as in `packageThemeOf`.
 */
const byTheme = <Value>(read: (option: PackageThemeOption) => Value): Partial<Record<string, Value>> =>
  Object.fromEntries(PACKAGE_THEME_OPTIONS.map((option) => [option.value, read(option)]));

export const PACKAGE_THEME_COLORS = byTheme(({ color }) => color);
export const PACKAGE_THEME_IMAGES = byTheme(({ imageUrl }) => imageUrl);
export const PACKAGE_THEME_GRADIENT_KEYS = byTheme(({ gradient }) => gradient);
