import { useRef, useState } from 'react';

const REACHED_BY_TAB = 'a[href], button, input, select, textarea, [tabindex="0"]';

/**
 * Long text without a link or field can only be scrolled by keyboard if its box can be focused. Call `update` once it
 * is known that there is something to scroll.
 */
export function useScrollerTabStop<Scroller extends HTMLElement>() {
  const ref = useRef<Scroller>(null);
  const [isTabStop, setIsTabStop] = useState(false);
  const update = () => setIsTabStop(!ref.current?.querySelector(REACHED_BY_TAB));
  return { scrollerProps: { ref, tabIndex: isTabStop ? 0 : undefined }, update };
}
