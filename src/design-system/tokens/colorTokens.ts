/*
 * Flattens the palettes into one table of colours for each theme, keyed by names such as
 * `static.black`. The groups are first gathered in `PAIRS` as light and dark values, and
 * `colorsAt` then picks one side of each pair. The accent theme is a copy of the dark one with
 * some colours replaced, so a change to a dark colour shows there too unless it is overridden.
 */
import type { ColorToken } from '#src/design-system/foundations/tokenNames.ts';
import { CUSTOM_HUES, SOFT_HUES, TREASURES } from './palettes.ts';
import {
  BACKGROUND_COLORS,
  BORDER_COLORS,
  FOREGROUND_COLORS,
  type InLightAndDark,
} from './semanticColors.ts';

type Colors = Record<ColorToken, string>;

/**
 * The first value of a pair is for light, the second for dark. The loops below add more groups and
 * must run before `colorsAt` reads the object.
 */
const PAIRS: Record<string, Record<string, InLightAndDark>> = {
  foreground: FOREGROUND_COLORS,
  background: BACKGROUND_COLORS,
  border: BORDER_COLORS,
  static: { black: ['#0d0d0d', '#0d0d0d'] },
};
// The soft text colour is a pair already, shade 700 of the custom hue that `tint` names. White is
// the same in both themes.
for (const [hue, tint] of Object.entries(SOFT_HUES)) {
  PAIRS[hue] = {
    'rich.foreground': ['#ffffff', '#ffffff'],
    'soft.foreground': CUSTOM_HUES[tint][700],
    'deep.foreground': ['#ffffff', '#ffffff'],
  };
}
for (const [hue, shades] of Object.entries(CUSTOM_HUES)) PAIRS[`custom.${hue}`] = shades;
// A treasure has one colour for each role, so it is doubled to fit the pairs and looks alike in
// both themes.
for (const [name, colors] of Object.entries(TREASURES)) {
  PAIRS[`treasure.${name}`] = Object.fromEntries(
    Object.entries(colors).map(([role, color]) => [role, [color, color]]),
  );
}

/**
 * Joins group and name with a dot: `black` in the group `static` becomes `static.black`, with
 * `#0d0d0d` at either index.
 */
const colorsAt = (index: 0 | 1) =>
  Object.fromEntries(
    Object.entries(PAIRS).flatMap(([group, colors]) =>
      Object.entries(colors).map(([name, pair]) => [`${group}.${name}`, pair[index]]),
    ),
  ) as Colors;

const light = colorsAt(0);
const dark = colorsAt(1);

/** Pale surfaces and lines are translucent white, one step stronger on hover and another when pressed. */
function veils(): Partial<Colors> {
  // The pattern has no end anchor, so names ending in `Hover` or `Active` match as well.
  // `background.pageFaded` is excluded, as the page is no veil but gets the accent colour below.
  const names = Object.keys(dark).filter((name) =>
    /^background\.(disabled|(?!page)\w+Faded)|^border\.(neutral|disabled|\w+Faded)/.test(name),
  );
  // The last two digits are the opacity: 29 is 41 of 255, about 16%, 3d is about 24% and 52 about
  // 32%. `border.neutralFadedHover` thus gets the middle one.
  const veilOf = (name: string) => {
    if (name.endsWith('Active')) return '#ffffff52';
    return name.endsWith('Hover') ? '#ffffff3d' : '#ffffff29';
  };
  return Object.fromEntries(names.map((name) => [name, veilOf(name)]));
}

/** For parts on the accent colour: the dark theme, with the accent as its background and light texts. */
const accent: Colors = {
  ...dark,
  ...veils(),
  'foreground.neutralFaded': '#d1d4ff',
  'foreground.ghost': '#958bf7',
  'foreground.disabled': '#a49bf9',
  'foreground.accent': '#ffffff',
  'foreground.accentHover': '#dbddff',
  'foreground.danger': '#ffecec',
  'foreground.dangerHover': '#ffffff',
  'foreground.dangerActive': '#ffffff',
  'foreground.positive': '#d5f7e5',
  'foreground.warning': '#ffeed1',
  'foreground.info': '#e4f1ff',
};
// Gives the grounds of page and base the accent colour, step by step: `background.pageFadedHover`
// becomes the dark `background.accentHover`. The values are read from `dark`, which stays
// unchanged.
for (const ground of ['page', 'pageFaded', 'base'] as const) {
  for (const state of ['', 'Hover', 'Active'] as const) {
    accent[`background.${ground}${state}`] = dark[`background.accent${state}`];
  }
}

export const COLOR_TOKENS = { light, dark, accent };
export type ThemeWithColors = keyof typeof COLOR_TOKENS;
