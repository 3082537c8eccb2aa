/*
 * Checks the details sent for a client and makes phone numbers readable. `mistakesIn` changes
 * nothing and doesn't throw for a wrong value: it collects the errors of all fields, so that they
 * can be shown together.
 */
import type { FieldError } from '#sandbox/http/jsonApi.ts';
import { digitsOf, type Client } from '#sandbox/model/clients.ts';
import { GENDERS, PRONOUNS, TAGS_PER_CLIENT_MAX, type CustomerAttributes } from '#src/clients/wire.ts';
import { formatPhoneNumber } from '#src/localisation/phones/formatPhoneNumber.ts';
import { isPossiblePhoneNumber } from '#src/localisation/phones/phoneNumberHelper.ts';

export type Sent = Partial<CustomerAttributes>;

/**
 * Holds for the first and the last name separately, and spaces at the ends count.
 */
export const LONGEST_NAME = 50;

/**
 * A date that doesn't exist throws, because "reject" stops Temporal from moving 31 April to 30
 * April. Without a year, the leap year 2000 stands in, so 29 February passes; with 2001 it fails.
 */
export function isBirthday({ day, month, year }: NonNullable<Client['birthday']>) {
  try {
    return Boolean(Temporal.PlainDate.from({ day, month, year: year ?? 2000 }, { overflow: 'reject' }));
  } catch {
    return false;
  }
}

/**
 * A change may leave out the first name, a new client may not. If it is sent, it can't be blank in
 * either case.
 */
export function mistakesIn(sent: Sent, isNew: boolean): FieldError[] {
  const { firstName, lastName, email, contactNumber, additionalContactNumber: other, birthday } = sent;
  // A row is a mistake if its first value is truthy. Empty or missing optional fields give a falsy
  // one, so they pass and can be cleared.
  const checks: [isWrong: unknown, field: keyof Sent, code: string][] = [
    [(isNew || firstName !== undefined) && !firstName?.trim(), 'firstName', 'blank'],
    [(firstName?.length ?? 0) > LONGEST_NAME, 'firstName', 'too-long'],
    [(lastName?.length ?? 0) > LONGEST_NAME, 'lastName', 'too-long'],
    [email && !/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email), 'email', 'invalid'],
    [contactNumber && !isPossiblePhoneNumber(contactNumber), 'contactNumber', 'invalid-contact-number'],
    [other && !isPossiblePhoneNumber(other), 'additionalContactNumber', 'invalid-additional-contact-number'],
    [birthday && !isBirthday(birthday), 'birthday', 'invalid'],
    [sent.gender && !GENDERS.includes(sent.gender), 'gender', 'invalid'],
    [sent.pronouns && !PRONOUNS.includes(sent.pronouns), 'pronouns', 'invalid'],
    [(sent.tagIds?.length ?? 0) > TAGS_PER_CLIENT_MAX, 'tagIds', 'too-many'],
  ];
  // One field can appear twice: a first name of 60 spaces is both blank and too long.
  return checks.filter(([isWrong]) => isWrong).map(([, field, code]) => ({ field, code }));
}

/** Kept as people read it: "+447700900123" is "+44 7700 900123", "+4915120000399" is "+49 1512 0000399". */
export const spaced = (number: string | null | undefined) =>
  number && formatPhoneNumber(`+${digitsOf(number)}`);
