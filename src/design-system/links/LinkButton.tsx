import type { ReactNode } from 'react';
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

/** A small separate action that looks like a link, such as "Load more". */
export function LinkButton({
  children,
  variant = 'accent',
  size = 'm',
  iconPosition = 'right',
  ...rest
}: LinkButtonProps) {
  return (
    <Link
      {...rest}
      {...SIZES[size]}
      text={children}
      variant={variant === 'accent' ? 'loud' : variant}
      iconPosition={iconPosition}
    />
  );
}
LinkButton.displayName = 'Quorvel.DesignSystem.LinkButton';
