/*
 * Draws the log of one sold membership as a timeline, with a card for each event it knows. The
 * entries come from the store through a selector, MonthTimeline passes each one to the render
 * function with its card props, and lookOf picks the title, icon and colour from the event type.
 * Nothing is loaded here, so the log has to be in the store already for entries to appear.
 */
import { useSelector } from 'react-redux';
import { PAID_PLAN_CONSTANTS } from '#src/catalog/shared/paidPlanConstants.ts';
import { ActivityCard } from '#src/checkout/sale-activity/activityCards.tsx';
import { MonthTimeline } from '#src/checkout/sale-activity/MonthTimeline.tsx';
import { SaleLink } from '#src/checkout/sold-items/soldLinks.tsx';
import { __ } from '#src/checkout/texts.ts';
import { MEMBERSHIP_LEDGER_EVENTS as LEDGER } from '#src/checkout/wire.ts';
import { getPaidPlanStatusActivityLogs } from '#src/clients/shared/membershipsApi.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { ArrowUndoIcon } from '#src/design-icons/ArrowUndoIcon.tsx';
import { CalendarCheckIcon } from '#src/design-icons/CalendarCheckIcon.tsx';
import { CalendarClockIcon } from '#src/design-icons/CalendarClockIcon.tsx';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { PauseIcon } from '#src/design-icons/PauseIcon.tsx';
import { RefreshIcon } from '#src/design-icons/RefreshIcon.tsx';
import { WarningIcon } from '#src/design-icons/WarningIcon.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

/**
 * Two sources of event types meet in the switch below: the plan events here and the LEDGER ones
 * for sessions and voided sales.
 */
const EVENTS = PAID_PLAN_CONSTANTS.PAID_PLAN_EVENT_TYPE;
/**
 * Shared by the cases that end a membership, so that they differ only in their title. The const
 * assertion keeps the colour a literal type, as in the other looks.
 */
const ENDED = { icon: CloseIcon, iconColor: 'danger' } as const;

/**
 * Returns undefined for an event type without a case, since there is no default. To show a new
 * kind of event, add a case here; the timeline needs no change.
 */
function lookOf(eventType: string) {
  switch (eventType) {
    case EVENTS.Purchased:
      return { title: __('Membership purchased'), icon: CheckIcon, iconColor: 'positive' } as const;
    case LEDGER.USED:
      return { title: __('Session used'), icon: CalendarCheckIcon, iconColor: 'accent' } as const;
    case LEDGER.RETURNED:
      return { title: __('Session returned'), icon: ArrowUndoIcon, iconColor: 'positive' } as const;
    case EVENTS.Suspended:
    case EVENTS.PausedOneOff:
    // A pause after a failed payment looks the same as one chosen by a person; only the entry's
    // reason, if it has one, can tell them apart.
    case EVENTS.SuspendedDueToPaymentFailure:
      return { title: __('Membership paused'), icon: PauseIcon, iconColor: 'warning' } as const;
    case EVENTS.Resumed:
    case EVENTS.ResumedOneOff:
      return { title: __('Membership resumed'), icon: CheckIcon, iconColor: 'positive' } as const;
    case EVENTS.RenewalSuccess:
      return { title: __('Membership renewed'), icon: RefreshIcon, iconColor: 'positive' } as const;
    // A failed retry gets a warning of its own, while RenewalFailed further down is shown as a
    // cancellation.
    case EVENTS.PaymentRetryFailed:
      return { title: __('Payment failed'), icon: WarningIcon, iconColor: 'danger' } as const;
    case EVENTS.Expired:
      return { title: __('Membership expired'), icon: CalendarClockIcon, iconColor: 'warning' } as const;
    case EVENTS.CancelledDueToRefund:
      return { title: __('Original sale has been refunded'), ...ENDED };
    case LEDGER.VOIDED:
      return { title: __('Original sale has been voided'), ...ENDED };
    case EVENTS.CanceledByUser:
    case EVENTS.CanceledByProvider:
    case EVENTS.RenewalFailed:
      return { title: __('Membership canceled'), ...ENDED };
  }
}

export function MembershipHistory({ paidPlanId }: { paidPlanId: string }) {
  const entries = useSelector((state: StoreState) => getPaidPlanStatusActivityLogs(state, paidPlanId));
  return (
    <MonthTimeline entries={entries}>
      {({ eventType, reason, saleId, receiptNumber }, card) => {
        // An unknown event gives undefined, and the check below then draws no card for it instead
        // of an empty one.
        const look = lookOf(eventType);
        return (
          look && (
            <ActivityCard {...card} {...look}>
              {reason && (
                <Text preWrap overflow="break" dir="auto">
                  {reason}
                </Text>
              )}
              {saleId && receiptNumber && (
                <Text>
                  <SaleLink saleId={saleId} receiptNumber={receiptNumber} />
                </Text>
              )}
            </ActivityCard>
          )
        );
      }}
    </MonthTimeline>
  );
}
