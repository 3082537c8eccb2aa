/** A `ref` that focuses the first field of something that has just opened. */
export function focusFirstField(element: HTMLElement | null) {
  element?.querySelector<HTMLElement>('input:enabled, textarea:enabled')?.focus({ preventScroll: true });
}
