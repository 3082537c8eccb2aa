import { type RefObject, useEffect, useRef, useState } from 'react';

/** The area below the tabs: the section that passes through it is the one being read. */
const READING_LINE = '-25% 0px -74% 0px';

/** Returns which `data-section` of the page is being read, and a function that scrolls to another one. */
export function useSectionInView<Key extends string>(page: RefObject<HTMLElement | null>, first: Key) {
  const [activeSection, setActiveSection] = useState(first);
  const isJumping = useRef(false);

  useEffect(() => {
    const observer = new IntersectionObserver(
      (entries) => {
        const read = entries.findLast(({ isIntersecting }) => isIntersecting)?.target as
          | HTMLElement
          | undefined;
        if (read && !isJumping.current) setActiveSection(read.dataset.section as Key);
      },
      { rootMargin: READING_LINE },
    );
    for (const section of page.current!.querySelectorAll('[data-section]')) observer.observe(section);
    return () => observer.disconnect();
  }, [page]);

  function navigateToSection(key: Key) {
    setActiveSection(key);
    // The last sections are too short to scroll up to the line.
    isJumping.current = true;
    page.current?.querySelector(`[data-section="${key}"]`)?.scrollIntoView({ block: 'start' });
    setTimeout(() => (isJumping.current = false), 200);
  }

  return { activeSection, navigateToSection };
}
