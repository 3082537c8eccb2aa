/*
 * Reads and writes filters with one parameter for each, a list being a single text. Reading looks
 * up each key's prefixed name, falls back to the default and converts the result to the default's
 * type.
 */
import { parseQueryToObject } from '#src/core/routing/queryText.ts';
import {
  type AddressForm,
  asTypeOf,
  type FilterScalar,
  type FilterValue,
  type FilterValues,
  isList,
  parameterName,
} from './filterValues.ts';

/**
 * A list takes its item type from the first default item: with `[1, 2]`, "3" becomes `[3]`. An
 * empty default list gives no example, so items stay as they are.
 */
function convert(value: FilterScalar | readonly FilterScalar[], byDefault: FilterValue): FilterValue {
  if (!isList(byDefault)) return asTypeOf(byDefault, value);
  return (isList(value) ? value : [value]).map((item) => asTypeOf(byDefault[0], item));
}

export function readFilterValues(
  query: string,
  prefix: string,
  defaults: FilterValues,
  keys: readonly string[] = Object.keys(defaults),
  { skipEmpty = false } = {},
): FilterValues {
  const parameters = parseQueryToObject(query);
  const entries = keys.flatMap((key) => {
    const value = parameters[parameterName(prefix, key)] || defaults[key] || '';
    // Tested before the conversion, so an empty list, which is truthy, is kept.
    return skipEmpty && !value ? [] : [[key, convert(value, defaults[key])] as const];
  });
  return Object.fromEntries(entries);
}

export const toPrefixedQueryParams = (prefix: string, values: FilterValues): FilterValues =>
  Object.fromEntries(Object.entries(values).map(([key, value]) => [parameterName(prefix, key), value]));

/** Lists are joined by commas, "tag-ids=a,b", so no text may contain one. */
export const plainForm: AddressForm = {
  read: readFilterValues,
  readActive: (query, prefix, defaults, keys) =>
    readFilterValues(query, prefix, defaults, keys, { skipEmpty: true }),
  write(query, prefix, values) {
    const parameters = new URLSearchParams(query);
    for (const [name, value] of Object.entries(toPrefixedQueryParams(prefix, values))) {
      // An empty list isn't equal to empty text, so it stays in the query as "tag-ids=", while
      // null, undefined and empty text remove the parameter. `false` and 0 are written.
      if ((value ?? '') === '') parameters.delete(name);
      else parameters.set(name, String(value));
    }
    return parameters.toString();
  },
};
