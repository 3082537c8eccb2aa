/*
 * Maps the names of the scales to CSS values; themeVariables.ts turns each table into variables,
 * and designToken.ts reads some of them directly. Tables keyed by a token type must cover every
 * name in it, whereas SPACING_SCALE accepts any string as a key.
 */
import type {
  AspectRatioToken,
  BorderWidthToken,
  DurationToken,
  EasingToken,
  ElevationToken,
  OpacityToken,
  RadiusToken,
} from '#src/design-system/foundations/tokenNames.ts';

/**
 * Units are hundredths of 8px: 25 gives 2px, 150 gives 12px and 1200 gives 96px. A step missing
 * here gets no spacing variable.
 */
const SPACING_STEPS = [
  0, 25, 50, 75, 100, 150, 200, 250, 300, 350, 400, 450, 500, 550, 600, 700, 800, 1200, 1500,
];

/** The steps that designs use. Style objects accept any whole number by the same rule: 0.08 px for each unit. */
export const SPACING_SCALE: Record<string, string> = Object.fromEntries(
  SPACING_STEPS.map((step) => [step, `${(step * 8) / 100}px`]),
);

/**
 * These steps follow another rule than spacing: 100 is 1px here but 8px there.
 */
export const BORDER_WIDTHS: Record<BorderWidthToken, string> = {
  0: '0px',
  100: '1px',
  200: '2px',
  300: '3px',
  400: '4px',
};

export const RADII: Record<RadiusToken, string> = {
  none: '0px',
  xs: '2px',
  s: '4px',
  sm: '6px',
  m: '8px',
  l: '12px',
  xl: '16px',
  rounded: '999px',
};

export const DURATIONS: Record<DurationToken, string> = {
  'short.s': '100ms',
  'short.m': '200ms',
  'short.l': '300ms',
  'medium.s': '400ms',
  'medium.m': '500ms',
  'medium.l': '600ms',
  'long.s': '800ms',
  'long.m': '1000ms',
  'long.l': '1200ms',
};

/**
 * The 1.4 in "gentle" carries the movement slightly past its end before it settles.
 */
export const EASINGS: Record<EasingToken, string> = {
  linear: 'cubic-bezier(0, 0, 1, 1)',
  easeIn: 'cubic-bezier(0.55, 0, 1, 0.45)',
  easeOut: 'cubic-bezier(0, 0.55, 0.45, 1)',
  easeInOut: 'cubic-bezier(0.85, 0, 0.15, 1)',
  gentle: 'cubic-bezier(0.48, 1.4, 0.32, 1)',
};

/**
 * "background-hover" is not an OpacityToken, so the type adds it by hand. It repeats the value of
 * "hover" and must be changed along with it.
 */
export const OPACITIES: Record<OpacityToken | 'background-hover', string> = {
  transparent: '0',
  hover: '0.04',
  'background-hover': '0.04',
  active: '0.08',
  subtle: '0.1',
  tint: '0.2',
  disabled: '0.4',
  visible: '1',
};

/**
 * Width divided by height, rounded: 16x9 is 1.77778 and 9x16 is 0.5625.
 */
export const ASPECT_RATIOS: Record<AspectRatioToken, string> = {
  '16x9': '1.77778',
  '16x10': '1.6',
  '3x2': '1.5',
  '4x3': '1.33333',
  '5x4': '1.25',
  '7x5': '1.4',
  '8x3': '2.66667',
  '1x1': '1',
  '9x16': '0.5625',
  '10x16': '0.625',
  '2x3': '0.666667',
  '3x4': '0.75',
  '4x5': '0.8',
};

/** The line below a clipped area is the only shadow that depends on the theme. */
export const ELEVATIONS: Record<Exclude<ElevationToken, 'clipping-bottom'>, string> = {
  base: '0 2px 4px 0 #1313131f',
  elevated: '0 2px 8px 0 #13131314, 0 4px 20px 0 #1313131f',
  clipping: '0 4px 2px -2px #1313130f',
  drawer: '0 8px 32px 0 #13131329',
  card: '0 4px 12px 0 #13131314, 0 2px 6px 2px #13131305',
  'on-map': '0 1px 3px 0 #1313133d',
  glass: '0 1px 6px 0 #1313131f, 0 0 0 1px #1313130a',
};
