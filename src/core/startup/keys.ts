type KeyConverter = (key: string) => string;

/** Renames every key in a parsed JSON value. Each distinct key is converted once. */
export function transformKeysDeep(convertKey: KeyConverter) {
  const cachedKeys = new Map<string, string>();

  function nameOf(key: string): string {
    let converted = cachedKeys.get(key);
    if (converted === undefined) {
      converted = convertKey(key);
      cachedKeys.set(key, converted);
    }
    return converted;
  }

  function walk(value: unknown): unknown {
    if (Array.isArray(value)) return value.map(walk);
    if (value === null || typeof value !== 'object') return value;
    // Dates are turned into text when the body is sent.
    if ('toJSON' in value) return value;
    // Unlike an assignment, this can create a member called "__proto__".
    return Object.fromEntries(Object.entries(value).map(([key, member]) => [nameOf(key), walk(member)]));
  }

  return Object.assign(walk, { cachedKeys });
}

const WORDS = /\p{Lu}?\p{Ll}+|\p{Lu}+(?!\p{Ll})|[\p{Lo}\p{Lt}\p{Lm}]+|\d+/gu;

export function camelCase(key: string): string {
  const words = key.match(WORDS) ?? [];
  return words
    .map((word, index) => {
      const lower = word.toLowerCase();
      return index === 0 ? lower : lower.charAt(0).toUpperCase() + lower.slice(1);
    })
    .join('');
}

export const camelizeKeysDeep = transformKeysDeep(camelCase) as <T = unknown>(value: unknown) => T;
