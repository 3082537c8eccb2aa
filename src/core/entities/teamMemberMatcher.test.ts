/*
 * Tries many ways of typing a name, an email address or a phone number against one person.
 */
import { expect, test } from 'vitest';
import { teamMemberMatcher } from './teamMemberMatcher.ts';

const ANN = { name: 'Ann Bell', title: null, email: 'ann@fern.example', mobileNumber: '+44 7700 900103' };

// "0" finds nobody although the number contains zeros: leading zeros are dropped, which leaves no
// digits to look for.
test.each([
  ['', true],
  ['  ANN@Fern ', true],
  ['bell ann', true],
  ['07700 900103', true],
  ['07700900', true],
  ['+44 (0)7700 900103', true],
  ['900 103', true],
  ['\u202A+44 7700\u00A0900\u2011103\u202C', true],
  ['٠٧٧٠٠ ٩٠٠١٠٣', true],
  ['07700 900104', false],
  ['0', false],
  ['amara', false],
])('the search "%s" finds Ann: %s', (search, isFound) =>
  expect(teamMemberMatcher(search)(ANN)).toBe(isFound),
);
