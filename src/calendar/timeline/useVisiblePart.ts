import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';

/** The part of the grid that is rendered, in pixels from its start. */
export interface VisiblePart {
  top: number;
  bottom: number;
  left: number;
  width: number;
}

type ScrollBox = Pick<HTMLElement, 'scrollTop' | 'scrollLeft' | 'clientWidth' | 'clientHeight'>;

const SIDEWAYS_STEP = 72;

/** The visible part and a third of a screen more, rounded to steps, so that most scrolling changes nothing. */
function readVisiblePart({ scrollTop, scrollLeft, clientWidth, clientHeight }: ScrollBox): VisiblePart {
  const step = Math.max(Math.ceil(clientHeight / 6), 1);
  return {
    top: (Math.floor(scrollTop / step) - 1) * step,
    bottom: (Math.ceil((scrollTop + clientHeight) / step) + 1) * step,
    // In right-to-left layouts the browser counts down from 0.
    left: Math.floor(Math.abs(scrollLeft) / SIDEWAYS_STEP) * SIDEWAYS_STEP,
    width: clientWidth,
  };
}

const isSamePart = (a: VisiblePart, b: VisiblePart) =>
  a.top === b.top && a.bottom === b.bottom && a.left === b.left && a.width === b.width;

/**
 * Follows the scrolling; `look` measures at once. Nothing is measured during rendering: first the grid is rendered,
 * then measured, and then the columns are rendered, all within one frame.
 */
export function useVisiblePart(scrollingRef: RefObject<HTMLElement | null>, firstScrollTop: number) {
  const [part, setPart] = useState<VisiblePart>();
  function look() {
    const found = readVisiblePart(scrollingRef.current!);
    setPart((known) => (known && isSamePart(found, known) ? known : found));
  }

  const follow = useEffectEvent(look);
  const begin = useEffectEvent(() => {
    scrollingRef.current!.scrollTop = firstScrollTop;
    look();
  });
  useLayoutEffect(() => begin(), []);
  useEffect(() => {
    const scroller = scrollingRef.current!;
    const listener = () => follow();
    const observer = new ResizeObserver(listener);
    observer.observe(scroller);
    scroller.addEventListener('scroll', listener, { passive: true });
    return () => {
      observer.disconnect();
      scroller.removeEventListener('scroll', listener);
    };
  }, [scrollingRef]);

  return { part, look };
}
