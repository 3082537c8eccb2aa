/** A `ref` for what opens in order to be typed into. */
export function focusFirstField(element: HTMLElement | null) {
  element?.querySelector<HTMLElement>('input:enabled, textarea:enabled')?.focus({ preventScroll: true });
}
