import type { ResponsiveValue } from '#src/design-system/foundations/breakpoints.ts';
import { mapResponsiveValue } from '#src/design-system/foundations/mapResponsiveValue.ts';
import type { FontToken } from '#src/design-system/foundations/tokenNames.ts';
import type { IconSize } from '#src/design-system/icon/Icon.tsx';

export type ButtonSize = 's' | 'm' | 'l';

const ICONS = { s: 'm', m: 'm', l: 'l' } as const satisfies Record<ButtonSize, IconSize>;
const CHIP_TEXTS = { s: 'body.xs.medium', m: 'body.s.medium', l: 'body.m.medium' } as const satisfies Record<
  ButtonSize,
  FontToken
>;

/** The size of the icon or picture in a button. */
export const buttonIconSize = (size: ResponsiveValue<ButtonSize>) =>
  mapResponsiveValue(size, (value) => ICONS[value]);

/** A pill that shows a selection has lighter text than a button. */
export const pillTextStyle = (size: ResponsiveValue<ButtonSize>) =>
  mapResponsiveValue(size, (value) => CHIP_TEXTS[value]);
