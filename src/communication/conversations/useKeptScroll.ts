import { useCallback } from 'react';

const places = new Map<string, number>();

/** For the `ref` of a list that returns to its scroll position, as after a phone has opened one of its rows. */
export const useKeptScroll = (key: string) =>
  useCallback(
    (scroller: HTMLElement | null) => {
      if (!scroller) return undefined;
      scroller.scrollTop = places.get(key) ?? 0;
      const keep = () => void places.set(key, scroller.scrollTop);
      scroller.addEventListener('scroll', keep, { passive: true });
      return () => scroller.removeEventListener('scroll', keep);
    },
    [key],
  );
