/*
 * Measures whether an element's content is larger than its box, after layout and again when the
 * window changes its size. The result is state, so a change renders the caller again.
 */
import { type RefObject, useLayoutEffect, useState } from 'react';

function isCutOff(element: HTMLElement, dimension: string, kind: string | undefined): boolean {
  if (dimension !== 'width') return element.scrollHeight > element.clientHeight;
  const button = kind === 'link' || kind === 'linkDotted' ? element.querySelector('button') : null;
  const label = button?.querySelector('span');
  // A link's label is compared with the room of the whole element, not with that of its button.
  if (label) return label.getBoundingClientRect().width > element.clientWidth;
  const { scrollWidth, clientWidth } = button ?? element;
  return scrollWidth > clientWidth;
}

/** Whether an element's content is cut off. Without a ref, it does nothing. */
export function useIsContentOverflowing(
  ref: RefObject<HTMLElement | null> | undefined,
  dimension: 'width' | 'height',
  kind?: string,
): boolean {
  const [isOverflowing, setIsOverflowing] = useState(false);

  useLayoutEffect(() => {
    // Nothing is measured without a ref, and the last result stays.
    if (!ref) return undefined;
    let frame = 0;
    function measure() {
      // Several resize events before a frame lead to one measurement.
      cancelAnimationFrame(frame);
      frame = requestAnimationFrame(() => {
        if (ref?.current) setIsOverflowing(isCutOff(ref.current, dimension, kind));
      });
    }
    measure();
    window.addEventListener('resize', measure);
    return () => {
      cancelAnimationFrame(frame);
      window.removeEventListener('resize', measure);
    };
  }, [ref, dimension, kind]);

  return isOverflowing;
}
