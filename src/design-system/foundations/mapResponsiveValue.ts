import type { ResponsiveValue } from './breakpoints.ts';

/** Converts a string as a whole, or a record entry by entry. */
export function mapResponsiveValue<Value extends string, Result>(
  value: ResponsiveValue<Value>,
  map: (value: Value) => Result,
): ResponsiveValue<Result> {
  if (typeof value === 'string') return map(value);
  return Object.fromEntries(
    Object.entries(value).map(([breakpoint, entry]) => [breakpoint, map(entry as Value)]),
  ) as ResponsiveValue<Result>;
}
