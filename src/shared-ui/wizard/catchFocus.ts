/** Use it as a ref: the button that opened this step is gone, and the keyboard would start at the top of the page. */
export function catchFocus(element: HTMLElement | null) {
  if (document.activeElement === document.body) element?.focus({ preventScroll: true });
}
