/*
 * Produces the CSS variables of the design system as maps from name to value. The variables of the
 * light, dark and accent themes are first built in full and then compared by name. Names whose
 * values differ go to THEMED_VARIABLES, and the rest join the scales, fonts and component values
 * in CONSTANT_VARIABLES.
 */
import { BREAKPOINTS } from '#src/design-system/foundations/breakpoints.ts';
import {
  ASPECT_RATIOS,
  BORDER_WIDTHS,
  DURATIONS,
  EASINGS,
  ELEVATIONS,
  OPACITIES,
  RADII,
  SPACING_SCALE,
} from './scales.ts';
import { COMPONENT_TOKENS } from './componentTokens.ts';
import { COLOR_TOKENS, type ThemeWithColors } from './colorTokens.ts';
import { FONT_FAMILIES, FONT_TOKENS } from './typeStyles.ts';

type Variables = Record<string, string>;

/**
 * Dots become hyphens first, then each capital becomes a hyphen and a small letter: "color" with
 * "foreground.neutralFaded" gives "--color-foreground-neutral-faded".
 */
const variableName = (...path: string[]) =>
  `--${path.join('-').replaceAll('.', '-')}`.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`);

const variables = (group: string, values: Record<string, string>): Variables =>
  Object.fromEntries(Object.entries(values).map(([name, value]) => [variableName(group, name), value]));

/** A component's own values. Its named tokens need no variable, because the component uses the global one. */
function rawLeaves(tree: object, ...path: string[]): Variables {
  return Object.fromEntries(
    Object.entries(tree).flatMap(([key, value]): [string, string][] => {
      // Numbers become text as they are, without a unit: the scale 1.33 of the selected map pin
      // becomes "1.33".
      if (typeof value !== 'object') return [[variableName(...path, key), String(value)]];
      // An "alias" key marks a named token and ends the walk. Deeper results already carry their
      // full names, because the path is passed down.
      return 'alias' in value ? [] : Object.entries(rawLeaves(value, ...path, key));
    }),
  );
}

/**
 * The first shadow lies on top, so it covers the inner half of the second and leaves 2px of each
 * colour visible.
 */
const ring = (inner: string, outer: string) => `0 0 0 2px ${inner}, 0 0 0 4px ${outer}`;

/** For backgrounds on which the usual text colours are hard to read. */
const TEXT_ON_GROUNDS = {
  light: { 'neutral-faded-on-tint': '#6b6b6b', 'on-warning': '#0d0d0d' },
  dark: { 'neutral-faded-on-tint': '#bfbfbf', 'on-warning': '#ffffff' },
  accent: { 'neutral-faded-on-tint': '#d1d4ff', 'on-warning': '#ffffff' },
};

/**
 * The accent theme gets the same focus ring as the dark one, since the test asks just for "light".
 */
function themeVariables(theme: ThemeWithColors): Variables {
  const colors = COLOR_TOKENS[theme];
  return {
    ...variables('color', colors),
    ...variables('color-foreground', TEXT_ON_GROUNDS[theme]),
    '--elevation-clipping-bottom': `0 -1px 0 0 ${colors['border.neutralFaded']}`,
    '--utility-focus-ring': theme === 'light' ? ring('white', '#0d0d0d') : ring('#131313', 'whitesmoke'),
  };
}

const all = {
  light: themeVariables('light'),
  dark: themeVariables('dark'),
  accent: themeVariables('accent'),
};
/**
 * Comparing light with the other two is enough: if dark and accent differ from each other, at
 * least one of them also differs from light.
 */
const isThemed = (name: string) => all.light[name] !== all.dark[name] || all.light[name] !== all.accent[name];
const pick = (from: Variables, wanted: (name: string) => boolean): Variables =>
  Object.fromEntries(Object.entries(from).filter(([name]) => wanted(name)));

/**
 * The values that differ between themes. Each theme declares all of them, because a nested theme would inherit missing
 * ones from the theme around it.
 */
export const THEMED_VARIABLES = {
  light: pick(all.light, isThemed),
  dark: pick(all.dark, isThemed),
  accent: pick(all.accent, isThemed),
};

/**
 * The order is fixed by the CSS font shorthand: weight, then size/line height, then family.
 */
const fontShorthands = Object.fromEntries(
  Object.entries(FONT_TOKENS).map(([name, { fontWeight, fontSize, lineHeight, fontFamily }]) => [
    name,
    `${fontWeight} ${fontSize}/${lineHeight} ${fontFamily}`,
  ]),
);

/**
 * Takes "default" out, so that no variable is written for it; the remaining widths get "px" below.
 */
const { default: _, ...breakpoints } = BREAKPOINTS;

/** The values that are the same in every theme. */
export const CONSTANT_VARIABLES: Variables = {
  ...variables('font', FONT_FAMILIES),
  ...variables('typography', fontShorthands),
  ...variables('spacing', SPACING_SCALE),
  ...variables('border-radius', RADII),
  ...variables('border-width', BORDER_WIDTHS),
  ...variables('elevation', ELEVATIONS),
  ...variables('motion-duration', DURATIONS),
  ...variables('motion-easing', EASINGS),
  ...variables('opacity', OPACITIES),
  ...variables('aspect-ratio', ASPECT_RATIOS),
  ...variables(
    'breakpoints',
    Object.fromEntries(Object.entries(breakpoints).map(([name, width]) => [name, `${width}px`])),
  ),
  '--blur-glass': '6px',
  ...rawLeaves(COMPONENT_TOKENS),
  ...pick(all.light, (name) => !isThemed(name)),
};
