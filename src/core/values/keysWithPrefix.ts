/** The keys with a prefix, without it: `{ 'tab-a': 1 }` and "tab-" give `['a']`. The filter receives the full key. */
export const keysWithPrefix = (
  source: object,
  prefix: string,
  isWanted: (key: string) => boolean = () => true,
): string[] =>
  Object.keys(source)
    .filter((key) => key.startsWith(prefix) && isWanted(key))
    .map((key) => key.slice(prefix.length));
