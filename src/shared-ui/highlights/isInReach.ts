import { highestLayer } from '#src/design-system/overlay/layerStack.ts';

/** The layers of hints themselves, which don't count as covering anything. */
const HINT = '[data-hint]';

function whatLiesOn(element: Element) {
  const { x, y, width, height } = element.getBoundingClientRect();
  return document.elementsFromPoint(x + width / 2, y + height / 2).find((other) => !other.closest(HINT));
}

/** Whether a person could press it now: it is on the screen, and nothing covers it. */
export function isInReach(element: Element | null): boolean {
  if (!element?.checkVisibility() || element.closest('[inert]')) return false;
  const top = whatLiesOn(element);
  // One that is scrolled out of sight will be brought there.
  return !top || element.contains(top) || top.contains(element);
}

/** The topmost drawer, dialog, menu or list. */
export function openPanel(): HTMLElement | undefined {
  const panel = highestLayer()?.panel;
  return panel?.matches(HINT) ? undefined : panel;
}

/** Whether the element can be seen and pressed now, and no menu or drawer is open beside it. */
export function isInFreeView(element: Element | null): boolean {
  if (!element || !isInReach(element) || !whatLiesOn(element)) return false;
  return openPanel()?.contains(element) ?? true;
}
