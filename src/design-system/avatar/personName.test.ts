/*
 * Checks the initials made from a first and a last name, including missing names, an emoji and
 * Arabic letters.
 */
import { expect, test } from 'vitest';
import { getInitials } from './personName.ts';

test.each([
  ['anna', 'Smith', 'AS'],
  ['anna', undefined, 'A'],
  [undefined, 'Smith', ''],
  ['😀 Ben', 'ørsted', '😀Ø'],
  ['سارة', 'علي', 'س.ع.'],
  ['Sara', 'علي', 'S.ع.'],
])('%s %s is %s', (firstName, lastName, initials) => expect(getInitials(firstName, lastName)).toBe(initials));
