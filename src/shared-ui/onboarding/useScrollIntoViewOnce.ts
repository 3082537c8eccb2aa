import { type RefObject, useEffect, useRef } from 'react';

/** In milliseconds. Later the person has scrolled away on purpose. */
const WATCHED_FOR = 1000;

/** Brings what a guide points at onto the screen, if it isn't there when the guide comes to it. */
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
