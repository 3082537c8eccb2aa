import { type UIEvent, useRef } from 'react';
import { useMediaQuery } from '#src/design-system/hooks/useMediaQuery.ts';

/**
 * On a very low screen, such as at 400 % zoom, the toolbar would leave no room for the days. So it scrolls away with
 * them, and comes back when they are scrolled up.
 */
export function useToolbarScrollsAlong() {
  const isLow = useMediaQuery('(max-height: 20rem)');
  const before = useRef<number>(undefined);
  function follow({ target, currentTarget: page }: UIEvent<HTMLElement>) {
    if (target === page) return;
    const { scrollTop } = target as HTMLElement;
    page.scrollTop += scrollTop - (before.current ?? scrollTop);
    before.current = scrollTop;
  }
  return isLow ? follow : undefined;
}
