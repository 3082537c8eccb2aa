/*
 * Reads and writes filters as one parameter per list item. Both directions go through `parse`,
 * which groups the whole query by parameter name, so a write can change one list's filters and
 * carry the other parameters along. Reading then picks the prefixed names and falls back to the
 * defaults.
 */
import { type AddressForm, asTypeOf, type FilterValues, isList, parameterName } from './filterValues.ts';

/** "a[1]=y&a[0]=x", "a[]=x&a[]=y" and "a=x&a=y" are the same list. */
function parse(query: string): Map<string, string | string[]> {
  const found = new Map<string, { isListed: boolean; items: { index: number; text: string }[] }>();
  for (const [written, text] of new URLSearchParams(query)) {
    // "tag-ids[2]" gives the name "tag-ids" and index "2", "tag-ids[]" gives an empty index, and a
    // name without brackets leaves the index undefined.
    const [, name = written, index] = /^(.+)\[(\d*)\]$/.exec(written) ?? [];
    const parameter = found.get(name) ?? { isListed: false, items: [] };
    // Brackets make a list even of one item; without them, the second occurrence does.
    parameter.isListed ||= index !== undefined || parameter.items.length > 0;
    parameter.items.push({ index: index ? Number(index) : parameter.items.length, text });
    found.set(name, parameter);
  }
  return new Map(
    [...found].map(([name, { isListed, items }]) => {
      // Indexes only sort the items, so "[999999999]=b" and "[2]=a" become two items, a and b, not
      // a huge sparse array.
      const texts = items.toSorted((a, b) => a.index - b.index).map(({ text }) => text);
      return [name, isListed ? texts : texts[0]!];
    }),
  );
}

/**
 * Drops null, undefined, empty text and empty lists, but keeps `false` and 0.
 */
export const toPrefixedNonEmptyParams = (prefix: string, values: FilterValues): FilterValues =>
  Object.fromEntries(
    Object.entries(values)
      .filter(([, value]) => (isList(value) ? value.length > 0 : (value ?? '') !== ''))
      .map(([key, value]) => [parameterName(prefix, key), value]),
  );

const read: AddressForm['read'] = (query, prefix, defaults, keys = Object.keys(defaults)) => {
  const parameters = parse(query);
  const valueOf = (key: string) => {
    const value = parameters.get(parameterName(prefix, key));
    // An empty parameter counts as missing, too.
    if (!value) return defaults[key];
    return isList(defaults[key]) ? [value].flat() : asTypeOf(defaults[key], value);
  };
  return Object.fromEntries(keys.map((key) => [key, valueOf(key)]));
};

/** Each item of a list is a parameter: "tag-ids[0]=a&tag-ids[1]=b". Items are read back as strings. */
export const bracketForm: AddressForm = {
  read,
  readActive: (...place) => Object.fromEntries(Object.entries(read(...place)).filter(([, value]) => value)),
  write(query, prefix, values) {
    const parameters = new Map<string, unknown>(parse(query));
    const filled = toPrefixedNonEmptyParams(prefix, values);
    // Goes through the given keys, not the filled ones, so that a filter set to an empty value is
    // removed from the query.
    for (const name of Object.keys(values).map((key) => parameterName(prefix, key))) {
      if (name in filled) parameters.set(name, filled[name]);
      else parameters.delete(name);
    }
    const pairs = [...parameters].flatMap(([name, value]) =>
      isList(value)
        ? value.map((item, index) => [`${name}[${index}]`, String(item)])
        : [[name, String(value)]],
    );
    return new URLSearchParams(pairs).toString();
  },
};
