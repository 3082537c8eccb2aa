import { matcherOf } from '#src/core/values/foldText.ts';
import { normalizeMobile } from '#src/localisation/phones/phoneNumberHelper.ts';
import type { Employee } from './Employee.ts';

type Searched = Pick<Employee, 'name'> & Partial<Pick<Employee, 'title' | 'email' | 'mobileNumber'>>;

const digitsOf = (text: string) => text.replaceAll(/\D/g, '');

/** The digits of a typed number that every way of writing it shares; empty for other texts. */
const sharedDigits = (search: string) =>
  /^[\d\s+()./-]+$/.test(search) ? digitsOf(normalizeMobile(search)).replace(/^0+/, '') : '';

/** Finds people by name, title, email address and phone number: "07700 900103" finds +44 7700 900103. */
export function teamMemberMatcher(search: string) {
  const matches = matcherOf(search.trim());
  const digits = sharedDigits(search);
  return ({ name, title, email, mobileNumber }: Searched) =>
    matches([name, title, email].filter(Boolean).join(' ')) ||
    (digits !== '' && digitsOf(mobileNumber ?? '').includes(digits));
}
