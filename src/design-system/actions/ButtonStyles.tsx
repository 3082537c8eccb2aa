/*
 * Puts the class of buttonLook on an existing element instead of rendering a button, for example
 * when a link should look like one.
 */
import { cloneElement, type ReactElement } from 'react';
import type { CommonProps, InlineStyle } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { buttonLook, type ButtonLook } from './buttonLook.ts';

interface ButtonStylesProps extends ButtonLook, Pick<CommonProps, 'css' | 'unsafeClassName' | 'unsafeStyle'> {
  children: ReactElement<{ className?: string; style?: InlineStyle }>;
}

/** Gives its only child the look of a button, whatever element that is. */
export function ButtonStyles({
  children,
  css: style,
  unsafeClassName,
  unsafeStyle,
  ...look
}: ButtonStylesProps) {
  // The child's own class is included because cloneElement replaces a prop instead of merging it.
  const className = cx(buttonLook(look), style && css(style), unsafeClassName, children.props.className);
  return cloneElement(children, { className, style: unsafeStyle });
}
ButtonStyles.displayName = 'Quorvel.DesignSystem.ButtonStyles';
