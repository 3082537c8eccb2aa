/**
 * Holds the list of gradient names, from which the name type, the image addresses of both themes
 * and the name check are derived. A new name therefore needs a light and a dark file in
 * /gradients.
 */
export const GRADIENT_NAMES = [
  'blueRich',
  'greenRich',
  'neutralRich',
  'orangeRich',
  'pinkRich',
  'purpleRich',
  'turquoiseRich',
  'blueDeep',
  'greenDeep',
  'neutralDeep',
  'orangeDeep',
  'pinkDeep',
  'purpleDeep',
  'oceanGarden',
  'skyIsland',
  'pillowCloud',
  'wildPrincess',
  'burntOrange',
  'roseEmbrace',
  'orchidMist',
  'sanguineMoon',
  'lavenderBlush',
  'goldTreasure',
] as const;

export type GradientName = (typeof GRADIENT_NAMES)[number];

/**
 * For "dark", blueRich becomes /gradients/blueRich-dark.svg. The cast restores the exact keys,
 * which Object.fromEntries widens to string.
 */
const addresses = (theme: 'light' | 'dark') =>
  Object.fromEntries(GRADIENT_NAMES.map((name) => [name, `/gradients/${name}-${theme}.svg`])) as Record<
    GradientName,
    string
  >;

/** "roseEmbrace" and "pillowCloud" have text in the theme's own colour, all others in white. */
export const GRADIENT_IMAGES = { light: addresses('light'), dark: addresses('dark') };

export const isGradientName = (name: string): name is GradientName =>
  (GRADIENT_NAMES as readonly string[]).includes(name);
