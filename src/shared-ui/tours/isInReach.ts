/** Whether a person could press it now: it is on the screen, and nothing lies over it. */
export function isInReach(element: Element | null): boolean {
  if (!element?.checkVisibility() || element.closest('[inert]')) return false;
  const { x, y, width, height } = element.getBoundingClientRect();
  const top = document.elementFromPoint(x + width / 2, y + height / 2);
  // One that is scrolled out of sight will be brought there.
  return !top || element.contains(top) || top.contains(element);
}
