import { type RefObject, useEffect, useRef } from 'react';

/** In milliseconds. After that, it was the person who scrolled away. */
const WATCHED_FOR = 1000;

/** Scrolls the element that a guide explains into view, if it isn't visible when its step begins. */
export function useScrollIntoViewOnce(element: RefObject<Element | null>, isOn: boolean) {
  const hasScrolled = useRef(false);
  useEffect(() => {
    const target = element.current;
    if (!isOn || !target || hasScrolled.current) return undefined;
    const observer = new IntersectionObserver(([entry]) => {
      if (entry!.isIntersecting || hasScrolled.current) return;
      hasScrolled.current = true;
      target.scrollIntoView({ block: 'center', behavior: 'instant' });
    });
    observer.observe(target);
    const timer = setTimeout(() => observer.disconnect(), WATCHED_FOR);
    return () => {
      clearTimeout(timer);
      observer.disconnect();
    };
  }, [element, isOn]);
}
