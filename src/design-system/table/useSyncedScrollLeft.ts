/*
 * Copies the horizontal scroll position in one direction only, so scrolling the target doesn't
 * move the source.
 */
import { type RefObject, useLayoutEffect } from 'react';

type ElementRef = RefObject<HTMLElement | null>;

/** Keeps the target's horizontal scroll position equal to the source's. */
export function useSyncedScrollLeft({
  sourceRef,
  targetRef,
}: {
  sourceRef: ElementRef;
  targetRef: ElementRef;
}) {
  useLayoutEffect(() => {
    const source = sourceRef.current;
    if (!source) return undefined;
    const follow = () => {
      // The target is looked up at each event, so it may appear later than the source.
      if (targetRef.current) targetRef.current.scrollLeft = source.scrollLeft;
    };
    // The source may already be scrolled, and no event would tell.
    follow();
    source.addEventListener('scroll', follow, { passive: true });
    return () => source.removeEventListener('scroll', follow);
  }, [sourceRef, targetRef]);
}
