import type { Breakpoint, ResponsiveValue } from '#src/design-system/foundations/breakpoints.ts';
import type { StyleObject } from '#src/design-system/foundations/css.ts';

/** The values with the width from which each applies, in the order they were written. */
export function responsiveEntries<Value>(value: ResponsiveValue<Value> | undefined): [Breakpoint, Value][] {
  if (value === undefined || value === null) return [];
  const isRecord = typeof value === 'object' && !Array.isArray(value);
  return isRecord ? (Object.entries(value) as [Breakpoint, Value][]) : [['default', value as Value]];
}

/** Turns {default: a, laptop: b} into the look of a, with that of b from laptops up. */
export function responsiveStyle<Value>(
  value: ResponsiveValue<Value> | undefined,
  toStyle: (value: Value) => StyleObject,
): StyleObject {
  const styles = responsiveEntries(value).map(([breakpoint, entry]) =>
    breakpoint === 'default' ? toStyle(entry) : { [breakpoint]: toStyle(entry) },
  );
  return Object.assign({}, ...styles);
}
