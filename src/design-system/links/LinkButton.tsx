/*
 * Wraps Link with fixed pairs of font and icon size, an icon on the right by default, and a larger
 * area for touch.
 */
import type { ReactNode } from 'react';
import { mergeStyles } from '#src/design-system/foundations/css.ts';
import { Link, type LinkProps } from './Link.tsx';

const SIZES = {
  s: { font: 'link-xs-medium', iconSize: 's' },
  m: { font: 'link-s-medium', iconSize: 's' },
  l: { font: 'link-m-medium', iconSize: 'm' },
} as const;

interface LinkButtonProps extends Omit<LinkProps, 'text' | 'font' | 'iconSize' | 'variant'> {
  children: ReactNode;
  variant?: 'accent' | 'quiet';
  size?: keyof typeof SIZES;
}

// Touch targets are at least 40 px.
const LOOK = {
  position: 'relative',
  '@media (pointer: coarse)': {
    _before: { content: '""', position: 'absolute', inset: '[min(0px, (100% - 40px) / 2)]' },
  },
} as const;

/** A small separate action that looks like a link, such as "Load more". */
export function LinkButton({
  children,
  variant = 'accent',
  size = 'm',
  iconPosition = 'right',
  css,
  ...rest
}: LinkButtonProps) {
  // The size is spread after rest, so its font and icon size win. On touch screens, a link 24 px
  // high gets an inset of (24 - 40) / 2 = -8 px above and below, 40 px in all; from 40 px on, the
  // inset is 0.
  return (
    <Link
      {...rest}
      {...SIZES[size]}
      css={mergeStyles(LOOK, css)}
      text={children}
      variant={variant === 'accent' ? 'loud' : variant}
      iconPosition={iconPosition}
    />
  );
}
LinkButton.displayName = 'Quorvel.DesignSystem.LinkButton';
