/** The first value for each key. */
export function distinct<Value>(
  values: readonly Value[],
  keyOf: (value: Value) => string = JSON.stringify,
): Value[] {
  const seen = new Set<string>();
  return values.filter((value) => !seen.has(keyOf(value)) && seen.add(keyOf(value)));
}
