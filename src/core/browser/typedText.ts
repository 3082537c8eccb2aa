const typedInto = new Set<HTMLElement>();

const textOf = (field: HTMLElement) => ('value' in field ? String(field.value) : field.textContent);

/** Whether a field stands open with what a person has put in, also one whose form doesn't ask before it is left. */
export function holdsTypedText() {
  for (const field of typedInto) if (!field.isConnected) typedInto.delete(field);
  return [...typedInto].some((field) => textOf(field).trim());
}

// Scripts that fill a field make events, too, but none that the browser trusts.
globalThis.document?.addEventListener(
  'input',
  ({ isTrusted, target }) => isTrusted && typedInto.add(target as HTMLElement),
  true,
);
