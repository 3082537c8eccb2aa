/** As a ref: the button that led here is gone, and the keyboard would start at the top of the page again. */
export function catchFocus(element: HTMLElement | null) {
  if (document.activeElement === document.body) element?.focus({ preventScroll: true });
}
