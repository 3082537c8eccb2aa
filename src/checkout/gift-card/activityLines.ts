/*
 * Picks one whole sentence for each combination of known facts, instead of joining fragments.
 * Facts are tested by truthiness, so an empty string counts as missing, just like null. With no
 * facts, the expiry and sharing functions return undefined, and a caller must cope with having no
 * line; the refund line is always present.
 */
import { __ } from '#src/checkout/texts.ts';

// The lines of a gift card's activity that depend on which facts an entry has.

type Maybe = string | null | undefined;

/** The dates are written out already. */
export function describeExpiryChange(oldExpirationDate: Maybe, newExpirationDate: Maybe) {
  if (oldExpirationDate && newExpirationDate)
    return __('Expiry date changed from %{oldExpirationDate} to %{newExpirationDate}', {
      oldExpirationDate,
      newExpirationDate,
    });
  if (newExpirationDate) return __('Expiry date changed to %{newExpirationDate}', { newExpirationDate });
  // Only an entry without a new date gets here, so the old date alone decides between a line and
  // undefined.
  return oldExpirationDate
    ? __('Expiry date changed from %{oldExpirationDate}', { oldExpirationDate })
    : undefined;
}

export function describeSharing(senderName: Maybe, recipientEmail: Maybe) {
  if (senderName && recipientEmail)
    return __('Sent from %{senderName} to %{recipientEmail}', { senderName, recipientEmail });
  if (recipientEmail) return __('Sent to %{recipientEmail}', { recipientEmail });
  return senderName ? __('Sent by %{senderName}', { senderName }) : undefined;
}

/**
 * A missing amount becomes the word for it. The amount goes in as it is, so it must be formatted
 * already.
 */
export const describeTopUp = (amountRefunded: Maybe) =>
  __('%{amountRefunded} refunded to gift card', { amountRefunded: amountRefunded || __('Amount') });
