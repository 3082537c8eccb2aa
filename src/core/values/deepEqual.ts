const kindOf = (value: object) => Object.prototype.toString.call(value);

/** The content of dates, sets and maps isn't in their keys. */
function contentOf(value: object): unknown {
  if (value instanceof Date) return value.getTime();
  if (value instanceof Set || value instanceof Map) return [...value];
  return kindOf(value).startsWith('[object Temporal.') ? String(value) : value;
}

function haveEqualEntries(a: Record<string, unknown>, b: Record<string, unknown>): boolean {
  const keys = Object.keys(a);
  return (
    keys.length === Object.keys(b).length &&
    keys.every((key) => Object.hasOwn(b, key) && deepEqual(a[key], b[key]))
  );
}

/** Dates are equal when their times are. A list equals an object with the same entries by index. */
export function deepEqual(a: unknown, b: unknown): boolean {
  if (Object.is(a, b) || a === b) return true;
  if (typeof a !== 'object' || typeof b !== 'object' || !a || !b) return false;
  const [contentA, contentB] = [contentOf(a), contentOf(b)];
  if (contentA !== a || contentB !== b) return kindOf(a) === kindOf(b) && deepEqual(contentA, contentB);
  return haveEqualEntries(a as Record<string, unknown>, b as Record<string, unknown>);
}
