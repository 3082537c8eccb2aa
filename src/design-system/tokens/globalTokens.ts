import { CUSTOM_HUES } from './palettes.ts';
import { EASINGS, RADII, SPACING_SCALE } from './scales.ts';

const customColors = Object.fromEntries(
  Object.entries(CUSTOM_HUES).map(([hue, { default: color }]) => [hue, { default: color[0] }]),
) as Record<keyof typeof CUSTOM_HUES, { default: string }>;

/** Token values for code that calculates or draws without a style sheet. */
export const GLOBAL_TOKENS = {
  spacing: SPACING_SCALE,
  color: { custom: customColors },
  motion: { easing: EASINGS },
  borderRadius: RADII,
};
