import { type RefObject, useLayoutEffect, useRef } from 'react';

export type BookingFlowStep = 'service' | 'time' | 'summary';

/** Scrolls to the top when a new step opens. */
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
    // On a phone the whole sheet scrolls; on larger screens each of its views does.
    const container = containerRef.current;
    for (const scroller of [container, container?.lastElementChild?.firstElementChild])
      scroller?.scrollTo({ top: 0 });
  }, [containerRef, bookingFlowStep]);
}
