/**
 * Keeps preferences in localStorage under a prefix: `theme` is stored as `preferences.theme`, and
 * an absent key reads as null.
 */
const keyOf = (key: string) => `preferences.${key}`;

export const get = async ({ key }: { key: string }) => ({ value: localStorage.getItem(keyOf(key)) });

export const set = async ({ key, value }: { key: string; value: string }) =>
  localStorage.setItem(keyOf(key), value);

export const remove = async ({ key }: { key: string }) => localStorage.removeItem(keyOf(key));
