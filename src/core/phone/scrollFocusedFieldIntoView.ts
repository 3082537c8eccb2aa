import { sleep } from '#src/core/browser/timers.ts';

// The page changes its height while the keyboard slides in.
const KEYBOARD_SLIDE = 300;

function findTarget(field: Element, container: Element): Element {
  const marked = field.closest('[data-scroll-target]');
  return marked && container.contains(marked) ? marked : field;
}

/**
 * Scrolls the focused field to the middle of the space that the keyboard leaves free. `data-scroll` marks the scrolling
 * container, `data-scroll-target` an element to centre instead of the field inside it.
 */
export async function scrollFocusedFieldIntoView() {
  const field = document.activeElement;
  const container = field?.parentElement?.closest('[data-scroll]');
  if (!field || !container) return;
  const target = findTarget(field, container);
  await sleep(KEYBOARD_SLIDE);

  const { top, height } = target.getBoundingClientRect();
  const visibleHeight = window.visualViewport?.height ?? window.innerHeight;
  container.scrollTo({
    left: 0,
    top: container.scrollTop + top + height / 2 - visibleHeight / 2,
    behavior: 'smooth',
  });
}
