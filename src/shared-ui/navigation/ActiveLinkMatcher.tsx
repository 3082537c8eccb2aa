import type { ReactNode } from 'react';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';

interface ActiveLinkRule {
  linkTo?: string | (() => string);
  /** If set, these are matched instead of `linkTo`. */
  prefixMatch?: readonly string[];
  exact?: boolean;
}

function matchesLink(pathname: string, { linkTo = '', prefixMatch, exact }: ActiveLinkRule): boolean {
  if (prefixMatch) return prefixMatch.some((prefix) => pathname.startsWith(prefix));
  if (exact) return pathname === linkTo;
  const target = typeof linkTo === 'function' ? linkTo() : linkTo;
  return pathname.startsWith(target.split(/[?#]/)[0]!);
}

/** Tells its content whether a link leads to the current page. */
export function ActiveLinkMatcher({
  children,
  ...rule
}: ActiveLinkRule & { children: (match: { isLinkActive: boolean }) => ReactNode }) {
  return children({ isLinkActive: useLocationValue(({ pathname }) => matchesLink(pathname, rule)) });
}
