import { fullNameOf } from '#src/core/values/fullNameOf.ts';

const ARABIC = /^[\u0600-\u06ff]/;

const firstLetter = (name: string) => [...name][0] ?? '';

/** The letters on an avatar: "AS" for Anna Smith. Arabic letters, which would join, are separated by points. */
export function getInitials(firstName = '', lastName = ''): string {
  const names = [firstName.trim(), lastName.trim()].filter(Boolean);
  if (!firstName.trim()) return '';
  if (names.some((name) => ARABIC.test(name))) return names.map((name) => `${firstLetter(name)}.`).join('');
  return names.map((name) => firstLetter(name).toUpperCase()).join('');
}

export const getFullName = (firstName?: string, lastName?: string, fallback = ''): string =>
  fullNameOf({ firstName, lastName }) || fallback;
