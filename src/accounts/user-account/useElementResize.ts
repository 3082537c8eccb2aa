/*
 * Calls back when an element changes size, through ResizeObserver where it exists and through
 * window resize events elsewhere.
 */
import { useEffect, type RefObject } from 'react';

interface ElementResize {
  ref: RefObject<Element | null>;
  onResize: () => void;
}

export function useElementResize({ ref, onResize }: ElementResize) {
  // A new `onResize` function ends the subscription and starts another, so callers should pass a
  // stable one.
  useEffect(() => {
    const element = ref.current;
    if (!element) return undefined;
    if (typeof ResizeObserver === 'undefined') {
      window.addEventListener('resize', onResize);
      return () => window.removeEventListener('resize', onResize);
    }
    const observer = new ResizeObserver((entries) => entries.length > 0 && onResize());
    observer.observe(element);
    return () => observer.unobserve(element);
  }, [ref, onResize]);
}
