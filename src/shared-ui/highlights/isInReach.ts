import { highestLayer } from '#src/design-system/overlay/layerStack.ts';

/** What a hint floats in: it covers nothing that it speaks of, and is nobody's work. */
const HINT = '[data-hint]';

function whatLiesOn(element: Element) {
  const { x, y, width, height } = element.getBoundingClientRect();
  return document.elementsFromPoint(x + width / 2, y + height / 2).find((other) => !other.closest(HINT));
}

/** Whether a person could press it now: it is on the screen, and nothing lies over it. */
export function isInReach(element: Element | null): boolean {
  if (!element?.checkVisibility() || element.closest('[inert]')) return false;
  const top = whatLiesOn(element);
  // One that is scrolled out of sight will be brought there.
  return !top || element.contains(top) || top.contains(element);
}

/** The drawer, dialog, menu or list that lies on top. */
export function openPanel(): HTMLElement | undefined {
  const panel = highestLayer()?.panel;
  return panel?.matches(HINT) ? undefined : panel;
}

/** Whether it can be seen and pressed as it stands, and no menu or drawer is open beside it. */
export function isInFreeView(element: Element | null): boolean {
  if (!element || !isInReach(element) || !whatLiesOn(element)) return false;
  return openPanel()?.contains(element) ?? true;
}
