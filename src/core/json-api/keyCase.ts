import { transformKeysDeep } from '#src/core/startup/keys.ts';

/**
 * The services' own rule, oddities included: "taxID" is sent as "tax", because a capital is dropped before another one
 * and at the end. Stored data depends on these names.
 */
export function kebabCase(text: string): string {
  const separated = text.replace(/[A-Z](?=[^A-Z])/g, (letter) => `-${letter.toLowerCase()}`);
  return separated.match(/[a-z0-9]+/g)?.join('-') ?? text;
}

/** "first-name" and "first_name" become "firstName"; the first word stays as it is. */
export function camelCase(text: string): string {
  const [first = '', ...later] = text.split(/[-_]/).filter(Boolean);
  return first + later.map((word) => word.charAt(0).toUpperCase() + word.slice(1)).join('');
}

export const kebabCaseDeep = transformKeysDeep(kebabCase) as <T = unknown>(value: unknown) => T;
export const camelCaseDeep = transformKeysDeep(camelCase) as <T = unknown>(value: unknown) => T;
