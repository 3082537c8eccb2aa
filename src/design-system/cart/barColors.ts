import { isColorVariable, isHexColor } from '#src/design-system/foundations/colorValues.ts';
import type { CustomHue } from '#src/design-system/foundations/tokenNames.ts';

/** A colour's name, a hexadecimal colour or a colour variable. */
export type BarColor = Exclude<CustomHue, 'lightGrey'> | 'neutral' | (string & {});

export const isCustomColor = (color: string) => isHexColor(color) || isColorVariable(color);
