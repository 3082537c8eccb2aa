/*
 * Looks up a token name in the global tables and returns it with its value. Component trees are
 * built from these pairs, and themeVariables.ts recognises them by their "alias" key.
 */
import type {
  BorderWidthToken,
  ColorToken,
  FontToken,
  RadiusToken,
} from '#src/design-system/foundations/tokenNames.ts';
import { BORDER_WIDTHS, RADII, SPACING_SCALE } from './scales.ts';
import { COLOR_TOKENS } from './colorTokens.ts';
import { FONT_TOKENS, type TypeStyle } from './typeStyles.ts';

/** A component's design choice: the name of a global token, with its value in the light theme. */
export interface DesignToken<Value = string | number | TypeStyle> {
  alias: string;
  value: Value;
}

/**
 * Replaces dots but keeps capitals: "foreground.onAccent" becomes "foreground-onAccent".
 */
const alias = (name: string) => name.replaceAll('.', '-');

export const colorToken = (name: ColorToken): DesignToken<string> => ({
  alias: alias(name),
  value: COLOR_TOKENS.light[name],
});

export const fontToken = (name: FontToken): DesignToken<TypeStyle> => ({
  alias: alias(name),
  value: FONT_TOKENS[name],
});

/**
 * Step "0" gives the number 0, not "0px". The type accepts any string, so the step must exist in
 * SPACING_SCALE.
 */
export const spacingToken = (name: keyof typeof SPACING_SCALE): DesignToken<string | number> => ({
  alias: name,
  value: name === '0' ? 0 : SPACING_SCALE[name]!,
});

export const radiusToken = (name: RadiusToken): DesignToken<string> => ({ alias: name, value: RADII[name] });

export const borderWidthToken = (name: BorderWidthToken): DesignToken<string> => ({
  alias: name,
  value: BORDER_WIDTHS[name],
});
