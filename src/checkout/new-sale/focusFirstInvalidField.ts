/** Waits a moment, for the errors to be drawn. */
export function focusFirstInvalidField(errors: Record<string, unknown>) {
  // The order of the keys decides which error counts as the first.
  const key = Object.keys(errors).find((name) => errors[name]);
  if (!key) return;
  setTimeout(() => {
    // A name wins over an id, and a wrapper leads to the field inside it.
    const element = document.getElementsByName(key)[0] ?? document.getElementById(key);
    const field = element?.querySelector<HTMLElement>('input, textarea, select') ?? element;
    field?.focus({ preventScroll: true });
    field?.scrollIntoView({ block: 'center', inline: 'center' });
  }, 100);
}
