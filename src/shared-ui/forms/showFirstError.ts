import { FIELD_ERROR_CLASS } from '#src/design-system/foundations/elementIds.ts';

const CONTROL = ':is(button, input, select, textarea, [contenteditable]):not(:disabled, [tabindex="-1"])';

/** The control nearest to an error mark. `aria-invalid` alone isn't enough, since buttons that open a list can't have it. */
function findControl(mark: Element) {
  let around = mark.parentElement;
  while (around && !around.querySelector(CONTROL)) around = around.parentElement;
  return (
    around?.querySelector<HTMLElement>(`${CONTROL}[aria-invalid="true"]`) ??
    around?.querySelector<HTMLElement>(CONTROL)
  );
}

/** Scrolls to the first error and focuses its field. */
export function showFirstError(root: ParentNode | null) {
  const wrongField = root?.querySelector(`.${FIELD_ERROR_CLASS}`);
  // An alert before the field may be a toast, or the form's own error.
  const mark = wrongField ?? root?.querySelector('[role="alert"]');
  if (!mark) return;
  const isStill = matchMedia('(prefers-reduced-motion: reduce)').matches;
  if (wrongField) findControl(wrongField)?.focus({ preventScroll: true });
  mark.scrollIntoView({ behavior: isStill ? 'auto' : 'smooth', block: 'center' });
}
