import { useRef, useState } from 'react';

const REACHED_BY_TAB = 'a[href], button, input, select, textarea, [tabindex="0"]';

/**
 * A long text without a link or field in it can only be scrolled by keyboard if its box takes the focus. Call
 * `update` when it turns out that there is something to scroll.
 */
export function useScrollerTabStop<Scroller extends HTMLElement>() {
  const ref = useRef<Scroller>(null);
  const [isTabStop, setIsTabStop] = useState(false);
  const update = () => setIsTabStop(!ref.current?.querySelector(REACHED_BY_TAB));
  return { scrollerProps: { ref, tabIndex: isTabStop ? 0 : undefined }, update };
}
