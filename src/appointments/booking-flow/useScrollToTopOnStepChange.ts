import { type RefObject, useLayoutEffect, useRef } from 'react';

export type BookingFlowStep = 'service' | 'time' | 'summary';

/** A step begins at its top, however far the one before it was scrolled. */
export function useScrollToTopOnStepChange({
  containerRef,
  bookingFlowStep,
}: {
  containerRef: RefObject<Element | null>;
  bookingFlowStep: BookingFlowStep;
}) {
  const shown = useRef(bookingFlowStep);
  useLayoutEffect(() => {
    if (shown.current === bookingFlowStep) return;
    shown.current = bookingFlowStep;
    // On a phone the sheet scrolls as a whole, elsewhere each of its views.
    const container = containerRef.current;
    for (const scroller of [container, container?.lastElementChild?.firstElementChild])
      scroller?.scrollTo({ top: 0 });
  }, [containerRef, bookingFlowStep]);
}
