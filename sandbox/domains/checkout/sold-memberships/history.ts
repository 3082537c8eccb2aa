/*
 * Puts together what happened to one membership at the moment it is asked for, from records kept
 * in several tables. Ledger lines and status events come first, then a renewal, a withdrawal and
 * the expiry are added if there are any. Everything becomes the same kind of entry, and the whole
 * list is sorted at the end.
 */
import { membershipStatusOf } from '#sandbox/engines/prepaid/memberships.ts';
import { endOfDay, latestFirst, withdrawalOf } from '#sandbox/engines/prices/sold.ts';
import type { Membership } from '#sandbox/model/memberships.ts';
import { PAID_PLAN_CONSTANTS } from '#src/catalog/shared/paidPlanConstants.ts';
import { MEMBERSHIP_LEDGER_EVENTS } from '#src/checkout/wire.ts';
import type { WireRow } from '#src/core/wire.ts';
import type { Till } from '#sandbox/world/author.ts';

const EVENTS = PAID_PLAN_CONSTANTS.PAID_PLAN_EVENT_TYPE;

/**
 * Pausing and resuming have separate events for one-time memberships, while a cancellation is the
 * same for both types.
 */
const EVENT_OF_STATUS = {
  recurring: { PAUSED: EVENTS.Suspended, ACTIVE: EVENTS.Resumed, CANCELLED: EVENTS.CanceledByProvider },
  'one-time': {
    PAUSED: EVENTS.PausedOneOff,
    ACTIVE: EVENTS.ResumedOneOff,
    CANCELLED: EVENTS.CanceledByProvider,
  },
};

/**
 * Used instead of the table above whenever an event carries a reason.
 */
const EVENT_OF_REASON = {
  client: EVENTS.CanceledByUser,
  unpaid: EVENTS.RenewalFailed,
  declined: EVENTS.PaymentRetryFailed,
};

type Entry = WireRow<'paid-plan-status-activity-logs'>;

/** A membership's history, from its ledger, its events, its sale and its expiry date. */
export function historyOf(till: Till, membership: Membership): Entry[] {
  const { tables } = till;
  const { id, businessId, validUntil } = membership;
  // Gives nothing for a sale that isn't found, and spreading that adds no fields to the entry.
  const saleFacts = (saleId: string | null) => {
    const sale = tables.sales.get(saleId);
    return sale && { saleId: sale.id, receiptNumber: sale.receiptNumber, employeeId: sale.employeeId };
  };
  // A purchase counts as a renewal if the membership follows an earlier one. For other lines the
  // sign decides: -1 is a used session, +1 a returned one.
  const eventOfLine = ({ reason, quantity }: { reason: string; quantity: number }) => {
    if (reason === 'bought') return membership.renewsId ? EVENTS.RenewalSuccess : EVENTS.Purchased;
    return MEMBERSHIP_LEDGER_EVENTS[quantity < 0 ? 'USED' : 'RETURNED'];
  };
  const entries: Entry[] = [
    ...tables.sessionMovementsOf(id).map((line) => ({
      id: `line-${line.id}`,
      eventType: eventOfLine(line),
      createdAt: line.at,
      ...saleFacts(line.sourceId),
    })),
    ...tables.membershipEventsOf(id).map((event) => ({
      id: `event-${event.id}`,
      eventType: event.reason
        ? EVENT_OF_REASON[event.reason]
        : EVENT_OF_STATUS[membership.type][event.status],
      createdAt: event.at,
      employeeId: event.employeeId,
      reason: event.note,
    })),
  ];
  // Keeps only the periods that directly follow this one, so later renewals don't show up here.
  const next = tables
    .membershipsOfRenewal(membership.renewalId ?? '')
    .filter(({ renewsId }) => renewsId === id);
  for (const { id: nextId, saleId, soldAt } of next)
    entries.push({
      id: `renewed-${nextId}`,
      eventType: EVENTS.RenewalSuccess,
      createdAt: soldAt,
      ...saleFacts(saleId),
    });
  const withdrawal = withdrawalOf(tables, membership);
  // The sale's facts are spread first, so that the employee who withdrew the membership replaces
  // the one who sold it.
  if (withdrawal)
    entries.push({
      ...saleFacts(withdrawal.saleId),
      id: `withdrawn-${id}`,
      eventType:
        withdrawal.reason === 'voided' ? MEMBERSHIP_LEDGER_EVENTS.VOIDED : EVENTS.CancelledDueToRefund,
      createdAt: withdrawal.at,
      employeeId: withdrawal.employeeId,
    });
  // Expiry isn't stored as an event; it is derived from the status now and placed at the end of
  // the last valid day.
  if (membershipStatusOf(till, membership) === 'expired')
    entries.push({
      id: `expired-${id}`,
      eventType: EVENTS.Expired,
      createdAt: endOfDay(tables, businessId, validUntil!),
    });
  // The entries were gathered by source, not by time, so this sort is what puts them in order.
  return latestFirst(entries);
}
