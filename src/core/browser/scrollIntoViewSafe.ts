/** An element that has left the page meanwhile is no reason to fail. */
export function scrollIntoViewSafe(element: Element, options?: ScrollIntoViewOptions) {
  try {
    element.scrollIntoView({ ...options });
  } catch (error) {
    if ((error as Error).name !== 'NotFoundError') throw error;
  }
}
