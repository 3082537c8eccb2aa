/*
 * Turns the background prop of a header into a CSS colour and a text variant. Both functions use
 * the same table of names.
 */
import { isColorVariable, isHexColor } from '#src/design-system/foundations/colorValues.ts';
import { colorTokenVar } from '#src/design-system/foundations/colorTokenVar.ts';

export type HeaderFlowVariant = 'default' | 'loud';

/**
 * A name in the loud list is accepted as a background and also switches the variant.
 */
const BACKGROUNDS: Record<HeaderFlowVariant, string[]> = {
  default: ['page', 'pageFaded', 'base', 'elevated', 'neutralFaded', 'accentFaded', 'transparent'],
  loud: ['accent', 'positive', 'danger', 'info'],
};

/** The CSS colour for a colour or the name of a background; for anything else, the page's. */
export function resolveHeaderFlowBackground(background: string): string {
  if (isHexColor(background) || isColorVariable(background)) return background;
  const isKnown = BACKGROUNDS.default.includes(background) || BACKGROUNDS.loud.includes(background);
  return colorTokenVar({ alias: `background-${isKnown ? background : 'page'}` });
}

/**
 * Hex colours and variables are not in the table, so they give "default" unless the caller passes
 * "loud".
 */
export const resolveHeaderFlowVariant = (
  background: string,
  variant?: HeaderFlowVariant,
): HeaderFlowVariant => variant ?? (BACKGROUNDS.loud.includes(background) ? 'loud' : 'default');
