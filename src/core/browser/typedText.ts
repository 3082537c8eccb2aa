/** Held weakly: these fields belong to forms that may have been closed long ago. */
const typedInto = new WeakSet<EventTarget>();

const FIELDS = 'input, textarea, select, [contenteditable]';

const textOf = (field: Element) => ('value' in field ? String(field.value) : field.textContent);

/** Whether any open field contains text that a person typed, even in a form that doesn't ask before it is left. */
export const holdsTypedText = (fields = FIELDS) =>
  [...document.querySelectorAll(fields)].some((field) => typedInto.has(field) && textOf(field).trim());

/** What has been saved can't be lost any more. */
export const forgetTypedText = (form: Element | null) =>
  form?.querySelectorAll(FIELDS).forEach((field) => typedInto.delete(field));

// Scripts that fill a field cause events, too, but the browser doesn't mark those as trusted.
globalThis.document?.addEventListener(
  'input',
  ({ isTrusted, target }) => isTrusted && typedInto.add(target!),
  true,
);
