import './Icon.css';
import type { ComponentType, ReactNode } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import { responsiveStyle } from '#src/design-system/conventions/responsiveStyle.ts';
import type { ResponsiveValue } from '#src/design-system/foundations/breakpoints.ts';
import type { StyleObject } from '#src/design-system/foundations/css.ts';
import type { ForegroundColor } from '#src/design-system/foundations/tokenNames.ts';

const SIDES = {
  xs: '150',
  s: '200',
  m: '250',
  l: '300',
  xl: '350',
  '2xl': '400',
  '3xl': '500',
  '4xl': '600',
  '5xl': '700',
  '6xl': '800',
  '8xl': '1200',
} as const;

export type IconSize = keyof typeof SIDES;
export type IconColor = ForegroundColor | 'black' | 'linearGradientAccent' | 'linearGradientPositive';

interface IconLook {
  /** "inherit" uses the size of the surrounding box, or that of the caller's class. */
  size?: ResponsiveValue<IconSize> | 'inherit';
  /** By default, the icon has the colour of the surrounding text. */
  color?: IconColor;
}

export type IconProps = Omit<HtmlProps<'span', IconLook>, 'children'>;

/** Any component that can be passed as an icon. */
export type DesignIconComponent = ComponentType<IconProps>;

const box = (size: IconSize): StyleObject => ({ width: SIDES[size], height: SIDES[size] });

function paint(color: IconColor): string {
  if (color === 'black') return '[{colors.static.black}]';
  return color.startsWith('linearGradient') ? `url(#${color})` : `[{colors.foreground.${color}}]`;
}

const lookOf = lookFrom(({ size, color }: IconLook) => ({
  ...(size !== 'inherit' && { ...box('m'), ...responsiveStyle(size, box) }),
  // Left out without a colour, so that a fill from the caller's class applies.
  ...(color && { '--icon-fill': paint(color) }),
}));

/** The square box of a design icon; every icon in src/design-icons renders into one. */
export function Icon({ size, color, ...rest }: IconProps & { children: ReactNode }) {
  return <span aria-hidden {...getHtmlProps(rest, 'c-icon', lookOf({ size, color }))} />;
}
Icon.displayName = 'Quorvel.DesignSystem.Icon';
