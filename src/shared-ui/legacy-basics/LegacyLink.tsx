/*
 * Gives the older link props to the design system's `Link`. The inline variant is loud, and the
 * others are quiet with a faded colour. Font and underline are settled separately from that, and a
 * click is kept from the surrounding elements before the caller's handler runs.
 */
import type { ReactNode } from 'react';
import { mergeStyles } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Link, type LinkProps } from '#src/design-system/links/Link.tsx';

export interface LegacyLinkProps extends Omit<LinkProps, 'text' | 'variant' | 'icon' | 'font'> {
  variant?: 'inline' | 'breadcrumbs' | 'footer';
  /**
   * Only leaves out the variant's font, whereas `inheritFont` also sets `font: inherit`.
   */
  inheritFontSize?: boolean;
  inheritFont?: boolean;
  noUnderline?: boolean;
  iconComponent?: DesignIconComponent;
  disabled?: boolean;
  children?: ReactNode;
}

const FONTS = { inline: 'link-s-medium', breadcrumbs: 'body-s-regular', footer: 'body-xs-regular' } as const;

export function LegacyLink({
  variant = 'inline',
  inheritFontSize,
  inheritFont,
  noUnderline,
  iconComponent,
  disabled,
  onClick,
  children,
  ...rest
}: LegacyLinkProps) {
  // Breadcrumbs have no underline, whatever `noUnderline` says.
  const look = mergeStyles(
    variant !== 'inline' && { color: 'foreground.neutralFaded' },
    inheritFont && { font: 'inherit' },
    (noUnderline || variant === 'breadcrumbs') && { textDecorationLine: 'none' },
  );
  return (
    <Link
      text={children}
      variant={variant === 'inline' ? 'loud' : 'quiet'}
      font={inheritFont || inheritFontSize ? undefined : FONTS[variant]}
      icon={iconComponent}
      isDisabled={disabled}
      css={look}
      onClick={(event) => {
        // The surrounding row has its own action.
        event.stopPropagation();
        onClick?.(event);
      }}
      {...rest}
    />
  );
}
