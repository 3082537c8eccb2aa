/*
 * Gives a business its first cancellation reasons and types of time off, also when it has just
 * signed up. Both lists pass through say, so the stored names are plain text that no longer
 * depends on the constants here.
 */
import { ownersWords } from '#sandbox/engines/messages/ownersWords.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';

const REASONS = ['Client not available', 'Duplicate appointment', 'Appointment made by mistake'];
const LEAVE = ['Annual leave', 'Sick leave', 'Training', 'Other'];

/** In the owner's language: from then on, they are the salon's own texts. */
export default {
  tables: ['cancellationReasons', 'timeOffTypes'],
  isForSignedUp: true,
  fill({ tables, business: { id: businessId } }) {
    const { say } = ownersWords(tables, businessId);
    const { cancellationReasons, timeOffTypes } = tables;
    // entries() counts from 0 while sortingId starts at 1, so "Duplicate appointment" gets 2.
    for (const [index, name] of REASONS.entries())
      cancellationReasons.add({
        id: cancellationReasons.newId(businessId),
        businessId,
        name: say(name),
        sortingId: index + 1,
      });
    for (const [index, name] of LEAVE.entries())
      timeOffTypes.add({
        id: timeOffTypes.newId(businessId),
        businessId,
        name: say(name),
        sortingId: index + 1,
      });
  },
} satisfies Filling;
