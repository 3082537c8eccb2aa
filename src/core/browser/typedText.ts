const typedInto = new Set<HTMLElement>();

const textOf = (field: HTMLElement) => ('value' in field ? String(field.value) : field.textContent);

/** Whether any open field contains text that a person typed, even in a form that doesn't ask before it is left. */
export function holdsTypedText() {
  for (const field of typedInto) if (!field.isConnected) typedInto.delete(field);
  return [...typedInto].some((field) => textOf(field).trim());
}

// Scripts that fill a field cause events, too, but the browser doesn't mark those as trusted.
globalThis.document?.addEventListener(
  'input',
  ({ isTrusted, target }) => isTrusted && typedInto.add(target as HTMLElement),
  true,
);
