import type { MouseEvent, MouseEventHandler } from 'react';
import { useAsyncAction } from '#src/design-system/hooks/useAsyncAction.ts';
import { buildAnchorHref, type LinkTarget } from '#src/design-system/navigation/buildAnchorHref.ts';
import { useDSNavigation } from '#src/design-system/navigation/DSNavigationProvider.tsx';

export interface LinkOptions {
  /** An address, or its parts. */
  linkTo?: string | LinkTarget;
  /** Leaves the application; opens a new window unless `target` says otherwise. */
  isExternal?: boolean;
  target?: string;
  isDisabled?: boolean;
  /** The new page replaces the current one in the history. */
  replace?: boolean;
  /** Runs before the page changes. */
  onAction?: (event: MouseEvent<HTMLElement>) => unknown;
  onClick?: MouseEventHandler<HTMLAnchorElement>;
}

const ALLOWED = /^(https?|mailto|tel):$/;

/** The address shown by the link, or undefined if it isn't safe to follow. */
export function safeHref(linkTo: string | LinkTarget | undefined, isExternal = false): string | undefined {
  try {
    const href = typeof linkTo === 'object' ? buildAnchorHref(linkTo, isExternal) : linkTo;
    // Addresses may come from stored data: "javascript:" would run as code.
    return href !== undefined && ALLOWED.test(new URL(href, 'https://own.invalid').protocol)
      ? href
      : undefined;
  } catch {
    return undefined;
  }
}

/** Others open a new tab or window. */
export const isPlainClick = (
  event: Pick<MouseEvent, 'button' | 'metaKey' | 'ctrlKey' | 'shiftKey' | 'altKey'>,
) => event.button === 0 && !event.metaKey && !event.ctrlKey && !event.shiftKey && !event.altKey;

const stay = (event: MouseEvent) => event.preventDefault();

/** Turns an anchor into a link: inside the application, it changes the page without reloading. */
export function useLink({
  linkTo,
  isExternal = false,
  target = isExternal ? '_blank' : undefined,
  isDisabled = false,
  replace = false,
  onAction,
  onClick,
}: LinkOptions) {
  const { navigateTo, redirectTo } = useDSNavigation();
  const action = useAsyncAction({ onAction });
  const href = safeHref(linkTo, isExternal);

  // An empty address would reload the page, so the click ends here.
  if (isDisabled || href === undefined) {
    return { href: '', 'aria-disabled': true, tabIndex: -1, onClick: stay, onAuxClick: stay };
  }

  function follow(event: MouseEvent<HTMLAnchorElement>) {
    onClick?.(event);
    if (event.defaultPrevented) return;
    void action.onAction?.(event);

    const { origin, pathname, search, hash } = event.currentTarget;
    const isOwnPage = !isExternal && origin === window.location.origin;
    const staysHere = !target || target === '_self';
    if (event.defaultPrevented || !isOwnPage || !staysHere || !isPlainClick(event)) return;
    event.preventDefault();
    (replace ? redirectTo : navigateTo)({ pathname, search, hash });
  }

  const rel = target && target !== '_self' ? 'noopener noreferrer' : undefined;
  return { href, target, rel, onClick: follow };
}
