/** Held weakly: these fields belong to forms that may have been closed long ago. */
const typedInto = new WeakSet<EventTarget>();

const textOf = (field: Element) => ('value' in field ? String(field.value) : field.textContent);

/** Whether any open field contains text that a person typed, even in a form that doesn't ask before it is left. */
export const holdsTypedText = (fields = 'input, textarea, select, [contenteditable]') =>
  [...document.querySelectorAll(fields)].some((field) => typedInto.has(field) && textOf(field).trim());

// Scripts that fill a field cause events, too, but the browser doesn't mark those as trusted.
globalThis.document?.addEventListener(
  'input',
  ({ isTrusted, target }) => isTrusted && typedInto.add(target!),
  true,
);
