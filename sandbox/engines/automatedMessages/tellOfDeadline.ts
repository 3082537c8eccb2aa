import { isSameAddress } from '#sandbox/engines/messages/addresses.ts';
import type { Telling } from '#sandbox/engines/messages/clientWords.ts';
import type { World } from '#sandbox/world/World.ts';

interface Notice {
  text: Telling;
  isFor?: (address: string) => boolean;
}

/**
 * "Please pay the £20.00 deposit by Friday, 20 March 2026 at 11:38, or your appointment will be canceled." The link for it goes
 * only to the addresses that have it already, so there is another text for the others.
 */
export function noticesOfDeadline(
  { tables, addressOf }: World,
  changed: { id: string; autoCancelAt: string } | undefined,
): Notice[] {
  if (!changed) return [{ text: () => '' }];
  const protection = tables.appliedProtections.need(changed.id);
  const { businessId, strategy, depositAmount, token, sentTo, alsoSentTo = [] } = protection;
  const { timeZone } = tables.businesses.need(businessId);
  const latest = Temporal.Instant.from(changed.autoCancelAt).toZonedDateTimeISO(timeZone).toPlainDateTime();
  const text: Telling = (words) =>
    strategy === 'DEPOSIT'
      ? words.say(
          'Please pay the $2 deposit by $1, or your appointment will be canceled.',
          words.start(latest),
          words.price(depositAmount),
        )
      : words.say('Please add your card by $1, or your appointment will be canceled.', words.start(latest));
  const hasLink = (address: string) =>
    [sentTo, ...alsoSentTo].some((one) => one && isSameAddress(address, one));
  return [
    { text: (words) => `${text(words)} ${addressOf(`/confirm/${token}`)}`, isFor: hasLink },
    { text, isFor: (address) => !hasLink(address) },
  ];
}
