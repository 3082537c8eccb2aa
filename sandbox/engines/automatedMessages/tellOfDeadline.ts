/*
 * Words the request to pay a deposit or add a card before an appointment cancels itself. The
 * deadline is worked out once, and the returned function only puts it into the reader's language.
 */
import type { Telling } from '#sandbox/engines/messages/clientWords.ts';
import type { World } from '#sandbox/world/World.ts';
import { requestInText } from './requestLinks.ts';

/**
 * "Please pay the £20.00 deposit by Friday, 20 March 2026 at 11:38, or your appointment will be canceled.", with the link
 * for it.
 */
export function tellOfDeadline(
  { tables }: World,
  changed: { id: string; autoCancelAt: string } | undefined,
): Telling {
  // Without a deadline the telling is empty, so it can be passed on unchecked.
  if (!changed) return () => '';
  const protection = tables.appliedProtections.need(changed.id);
  const { businessId, strategy, depositAmount } = protection;
  const { timeZone } = tables.businesses.need(businessId);
  // The instant becomes the salon's local time: in London, 11:38Z reads 11:38 in March but 12:38
  // in July.
  const latest = Temporal.Instant.from(changed.autoCancelAt).toZonedDateTimeISO(timeZone).toPlainDateTime();
  return (words) => {
    const wish =
      strategy === 'DEPOSIT'
        ? words.say(
            'Please pay the $2 deposit by $1, or your appointment will be canceled.',
            words.start(latest),
            words.price(depositAmount),
          )
        : words.say('Please add your card by $1, or your appointment will be canceled.', words.start(latest));
    return wish && `${wish} ${requestInText(protection)}`;
  };
}
