import { matcherOf } from '#src/core/values/foldText.ts';
import { toWesternDigits } from '#src/localisation/numbers/toWesternDigits.ts';
import { normalizeMobile } from '#src/localisation/phones/phoneNumberHelper.ts';
import type { Employee } from './Employee.ts';

type Searched = Pick<Employee, 'name'> & Partial<Pick<Employee, 'title' | 'email' | 'mobileNumber'>>;

const digitsOf = (text: string) => text.replaceAll(/\D/g, '');

/** The digits of a typed number that every way of writing it shares; empty for other texts. */
function sharedDigits(search: string) {
  // A number copied from a contact or a website brings invisible marks and long dashes along.
  const number = toWesternDigits(search).replaceAll(/\p{Cf}/gu, '');
  return /^[\d\s+()./\p{Pd}]+$/u.test(number) ? digitsOf(normalizeMobile(number)).replace(/^0+/, '') : '';
}

/** Finds people by name, title, email address and phone number: "07700 900103" finds +44 7700 900103. */
export function teamMemberMatcher(search: string) {
  const matches = matcherOf(search.trim());
  const digits = sharedDigits(search);
  return ({ name, title, email, mobileNumber }: Searched) =>
    matches([name, title, email].filter(Boolean).join(' ')) ||
    (digits !== '' && digitsOf(mobileNumber ?? '').includes(digits));
}
