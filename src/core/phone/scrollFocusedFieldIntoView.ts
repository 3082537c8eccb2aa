import { sleep } from '#src/core/browser/timers.ts';

// The page gets its new height while the keyboard slides in.
const KEYBOARD_SLIDE = 300;

function findTarget(field: Element, container: Element): Element {
  const marked = field.closest('[data-scroll-target]');
  return marked && container.contains(marked) ? marked : field;
}

/**
 * Brings the field that has the focus to the middle of what the keyboard leaves free. `data-scroll` marks the container
 * that scrolls, `data-scroll-target` an element to centre in place of the field in it.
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
