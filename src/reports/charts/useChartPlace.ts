/*
 * Measures the element that holds placeRef, once when the effect runs and again whenever the
 * observer reports a new size. Widths are rounded down to whole pixels, and 0 means not measured
 * yet.
 */
import { useRef, useState } from 'react';
import { useResizeObserver } from '#src/core/hooks/useResizeObserver.ts';
import { useClientLayoutEffect } from '#src/design-system/hooks/useClientLayoutEffect.ts';
import { useDirection } from '#src/design-system/hooks/useDirection.ts';

/** The available width and the reading direction. The chart is drawn once both are known. */
export function useChartPlace() {
  const placeRef = useRef<HTMLDivElement>(null);
  const [width, setWidth] = useState(0);
  const { direction } = useDirection({ elementRef: placeRef });

  const observer = useResizeObserver(([entry]) => entry && setWidth(Math.floor(entry.contentRect.width)));
  useClientLayoutEffect(() => {
    // The caller must attach placeRef to an element that is rendered from the start.
    const element = placeRef.current!;
    setWidth(Math.floor(element.clientWidth));
    observer?.observe(element);
    return () => observer?.unobserve(element);
  }, [observer]);
  return { placeRef, width, isRtl: direction === 'rtl' };
}
