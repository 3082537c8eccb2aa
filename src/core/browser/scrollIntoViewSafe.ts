/** Does nothing when the element has left the page. */
export function scrollIntoViewSafe(element: Element, options?: ScrollIntoViewOptions) {
  try {
    element.scrollIntoView({ ...options });
  } catch (error) {
    if ((error as Error).name !== 'NotFoundError') throw error;
  }
}
