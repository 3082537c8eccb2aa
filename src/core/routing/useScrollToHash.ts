/*
 * Looks for the element that the fragment names and, while it is missing, watches the document for
 * changes until it appears. It then scrolls once and stops watching. A new path, fragment or `top`
 * starts the search again.
 */
import { useEffect } from 'react';
import { scrollIntoViewSafe } from '#src/core/browser/scrollIntoViewSafe.ts';
import { useLocationValue } from './useRouterLocation.ts';

function findTarget(hash: string): HTMLElement | null {
  try {
    return document.getElementById(decodeURIComponent(hash.slice(1)));
  } catch {
    return null;
  }
}

function scrollTo(element: HTMLElement, top: number) {
  const { scrollMarginTop } = element.style;
  // The margin is needed only for the jump: an instant scroll has used it by the time the old
  // value returns.
  element.style.scrollMarginTop = `${top}px`;
  scrollIntoViewSafe(element, { block: 'start', inline: 'start', behavior: 'instant' });
  element.style.scrollMarginTop = scrollMarginTop;
}

/** Scrolls to the element named in the address's fragment once it exists; `top` is the space to leave above it. */
export function useScrollToHash({ top = 0 } = {}) {
  const hash = useLocationValue((location) => location.hash);
  const pathname = useLocationValue((location) => location.pathname);

  useEffect(() => {
    if (hash.length < 2) return undefined;
    const observer = new MutationObserver(look);
    function look() {
      const target = findTarget(hash);
      if (!target) return;
      observer.disconnect();
      scrollTo(target, top);
    }
    // Watching starts before the first look, so that a target already present ends it at once.
    observer.observe(document.body, { childList: true, subtree: true });
    look();
    return () => observer.disconnect();
  }, [hash, pathname, top]);
}
