type KeyConverter = (key: string) => string;

/** Walks a parsed JSON value and renames every key. Each distinct key is converted once. */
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
    const result: Record<string, unknown> = {};
    for (const key of Object.keys(value)) {
      const name = nameOf(key);
      const converted = walk((value as Record<string, unknown>)[key]);
      // Plain assignment of "__proto__" would change the prototype instead of adding a member.
      if (name === '__proto__') {
        Object.defineProperty(result, name, {
          value: converted,
          enumerable: true,
          configurable: true,
          writable: true,
        });
      } else result[name] = converted;
    }
    return result;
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
