/*
 * Helpers that create, compare, search and filter recipients without changing the lists they are
 * given.
 */
import { isEmail } from '#src/core/validators/isEmail.ts';
import { foldText } from '#src/core/values/foldText.ts';

export interface Recipient {
  /** A team member's id. All typed addresses share one id, so only the address identifies them. */
  id: string;
  email: string;
  name?: string;
  isExternal?: boolean;
}

/**
 * Marks typed recipients for withoutTypedRecipients, so no team member may have this id.
 */
const TYPED = 'custom';

export const makeTypedRecipient = (email: string): Recipient => ({ id: TYPED, email, isExternal: true });

export const withoutTypedRecipients = (recipients: readonly Recipient[]) =>
  recipients.filter(({ id }) => id !== TYPED);

/**
 * An empty list passes, because every is true when there is nothing to check.
 */
export const allValidEmails = (addresses: readonly string[]) => addresses.every(isEmail);

/**
 * Returns the first match in list order or undefined. Part of a name or address is enough, and
 * both sides are folded first: "OSEI" finds Amara Osei.
 */
export const findRecipient = (recipients: readonly Recipient[], search: string) =>
  recipients.find(({ email, name = '' }) =>
    [email, name].some((text) => foldText(text).includes(foldText(search))),
  );

/**
 * Used for comparing only; the stored address keeps its spelling.
 */
const addressOf = ({ email }: Recipient) => email.trim().toLowerCase();

/** Adds nobody twice. */
export const withRecipient = (recipients: readonly Recipient[], added: Recipient) =>
  recipients.some((one) => addressOf(one) === addressOf(added)) ? [...recipients] : [...recipients, added];

export const withoutRecipient = (recipients: readonly Recipient[], removed: Recipient) =>
  recipients.filter((one) => addressOf(one) !== addressOf(removed));
