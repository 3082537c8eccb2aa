/** A key that is missing in the source is added as undefined. */
export function pick<T extends object, K extends keyof T>(
  source: T | null | undefined,
  keys: readonly K[],
): Partial<Pick<T, K>> {
  return source ? (Object.fromEntries(keys.map((key) => [key, source[key]])) as Pick<T, K>) : {};
}

/** `Object.entries` that keeps the type of the keys. */
export const objectEntries = <T extends object>(source: T) =>
  Object.entries(source) as { [K in keyof T & string]: [K, T[K]] }[keyof T & string][];

/** `{ obj, omittedValue }`: the object without the key, and the key's value. */
export function omitKey<T extends object, K extends keyof T>(source: T, key: K) {
  const { [key]: omittedValue, ...obj } = source;
  return { obj, omittedValue };
}

/** The entries whose key begins with the prefix, without the prefix: `{ 'c-row': 1 }` and "c-" give `{ row: 1 }`. */
export const pickPrefixed = <Value>(source: Readonly<Record<string, Value>>, prefix: string) =>
  Object.fromEntries(
    Object.entries(source)
      .filter(([key]) => key.startsWith(prefix))
      .map(([key, value]) => [key.slice(prefix.length), value]),
  );

/** For forms: the services expect null for an empty field. */
export const emptyStringsToNull = <T extends object>(source: T) =>
  Object.fromEntries(Object.entries(source).map(([key, value]) => [key, value === '' ? null : value])) as {
    [K in keyof T]: T[K] | null;
  };
