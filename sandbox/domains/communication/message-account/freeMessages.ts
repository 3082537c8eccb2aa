/*
 * Builds the list of an account's top-ups by adding one batch of free messages per month to the
 * stored entries. The batches are computed on every call and never stored.
 */
import { FREE_BATCH } from '#sandbox/engines/platform/messageAccount.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { MessageTopUp } from '#sandbox/model/automatedMessages.ts';

/** A balance's entries, including the free messages, which are added automatically on the first day of each month. */
export function withFreeMessages({ world, tables, workspace }: Visit): MessageTopUp[] {
  const { id: businessId, timeZone } = workspace;
  // Months begin at midnight in the workspace's time zone, not in UTC.
  const monthOf = (at: Temporal.Instant) => at.toZonedDateTimeISO(timeZone).startOfDay().with({ day: 1 });
  const entries = tables.messageTopUpsOf(businessId);
  const thisMonth = monthOf(world.clock.now());
  const first = entries[0] ? monthOf(Temporal.Instant.from(entries[0].createdAt)) : thisMonth;
  // Both ends count. If the first entry is from March and it is May now, two months lie between
  // them and three batches result. Without entries, or with a first entry after this month, there
  // is one batch.
  const count = Math.max(first.until(thisMonth, { largestUnit: 'months' }).months, 0) + 1;
  const batches = Array.from({ length: count }, (_, months): MessageTopUp => {
    // Counts back from this month. The id comes from the date, so a batch has the same id on each
    // call.
    const createdAt = thisMonth.subtract({ months }).toInstant().toString();
    return {
      id: `free-${createdAt}`,
      businessId,
      createdAt,
      source: 'FREEMIUM',
      status: 'SUCCEEDED',
      freeMessages: FREE_BATCH,
      amount: null,
      method: null,
      idempotencyKey: null,
      paymentPreferenceId: '',
    };
  });
  return [...entries, ...batches];
}
