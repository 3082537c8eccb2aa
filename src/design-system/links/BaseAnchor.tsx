/*
 * Renders a plain anchor whose behaviour comes entirely from useLink.
 */
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { type LinkOptions, useLink } from './useLink.ts';

export type BaseAnchorProps = HtmlProps<'a', LinkOptions>;

/** A link without a look of its own. */
export function BaseAnchor({
  linkTo,
  isExternal,
  target,
  isDisabled,
  replace,
  onAction,
  onClick,
  children,
  ...rest
}: BaseAnchorProps) {
  const link = useLink({ linkTo, isExternal, target, isDisabled, replace, onAction, onClick });
  // The result of useLink is spread last so that it wins: a disabled link gets tabindex -1 even if
  // the caller passed 0.
  return (
    <a {...getHtmlProps(rest)} {...link}>
      {children}
    </a>
  );
}
BaseAnchor.displayName = 'Quorvel.DesignSystem.BaseAnchor';
