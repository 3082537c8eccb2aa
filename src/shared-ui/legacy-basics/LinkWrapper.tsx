/*
 * Wraps content in a block-level link, or in another element given by `as`. The address goes
 * through `safeHref`, the active state becomes `aria-current`, and the interactive state props are
 * removed before the rest reaches the element.
 */
import type { MouseEvent } from 'react';
import { type AnyElementProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { safeHref } from '#src/design-system/links/useLink.ts';
import { stripInteractiveStateProps } from '#src/shared-ui/interactive-state/stripInteractiveStateProps.ts';
import {
  type InteractiveState,
  withInteractiveState,
} from '#src/shared-ui/interactive-state/withInteractiveState.tsx';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';

const link = classOf({ display: 'block', color: 'inherit', textDecorationLine: 'none', borderRadius: 'm' });
const current = classOf({ '&[aria-current]': { color: 'foreground.accent' } });

function LinkWrapperView({
  as: Element = 'a',
  active,
  href,
  role,
  onClick,
  ...rest
}: AnyElementProps<InteractiveState & { active?: boolean }>) {
  // Without an address, `href` is "#" and the caller's `role` is used; a real link keeps its
  // native role.
  const address = safeHref(href);
  function press(event: MouseEvent<HTMLElement>) {
    // Following "#" would change the page's hash and scroll to its top.
    if (!address || rest.isDisabled) event.preventDefault();
    onClick?.(event);
  }
  return (
    <Element
      href={address ?? '#'}
      role={address ? undefined : role}
      aria-current={active || undefined}
      onClick={press}
      {...getHtmlProps(stripInteractiveStateProps(rest), link, active && current)}
    />
  );
}
LinkWrapperView.displayName = 'Quorvel.LinkWrapper';

/** Turns its content into a link. Without an address, it only runs its action. */
export const LinkWrapper = withInteractiveState(LinkWrapperView);
