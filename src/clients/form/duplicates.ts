/*
 * Asks the server whether a client already has a given email address or phone number, and words
 * the answer for the user. Empty strings and null leave the request as undefined. A failed check
 * also ends as undefined, which the describing function accepts and turns into an empty text, so
 * callers can pass the result straight on.
 */
import { reportCustomersError } from '#src/clients/loading/reportCustomersError.ts';
import { clientName } from '#src/clients/shared/clientWords.ts';
import { customersApi } from '#src/clients/shared/customersApi.ts';
import { __ } from '#src/clients/texts.ts';
import type { DuplicatesCheck } from '#src/clients/wire.ts';

type Given = string | null | undefined;

/** Returns nothing if the check fails, after showing an error. */
export async function checkClientDuplicates(email: Given, contactNumber: Given, customerId?: string) {
  try {
    const { body } = await customersApi.readCustomerMergeClosestDuplicatesCheck({
      customerId,
      email: email || undefined,
      contactNumber: contactNumber || undefined,
    });
    return body.meta.duplicatesCheck;
  } catch (error) {
    // Caught here, so a caller's await doesn't throw when the check fails.
    reportCustomersError(error);
    return undefined;
  }
}

/** One sentence for each detail that somebody else has, too. */
export const describeDuplicates = (found: DuplicatesCheck | null | undefined) =>
  [
    found?.email && __('%{name} already has this email address.', { name: clientName(found.email) }),
    found?.contactNumber &&
      __('%{name} already has this phone number.', { name: clientName(found.contactNumber) }),
  ]
    .filter(Boolean)
    .join(' ');
