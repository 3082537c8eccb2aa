import type { Telling } from '#sandbox/engines/messages/clientWords.ts';
import type { Tables } from '#sandbox/world/tables.ts';

/** "Please pay the deposit by Friday, 20 March 2026 at 11:38, or your appointment will be canceled." */
export const tellOfDeadline =
  (tables: Tables, changed: { id: string; autoCancelAt: string } | undefined): Telling =>
  (words) => {
    if (!changed) return '';
    const { businessId, strategy } = tables.appliedProtections.need(changed.id);
    const { timeZone } = tables.businesses.need(businessId);
    const latest = Temporal.Instant.from(changed.autoCancelAt).toZonedDateTimeISO(timeZone).toPlainDateTime();
    return strategy === 'DEPOSIT'
      ? words.say('Please pay the deposit by $1, or your appointment will be canceled.', words.start(latest))
      : words.say('Please add your card by $1, or your appointment will be canceled.', words.start(latest));
  };
