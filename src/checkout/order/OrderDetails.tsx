/*
 * Lays out an order from top to bottom: notices about its payment, the customer, appointments,
 * items, totals and the note. The notices depend on each other. A running payment hides both the
 * unanswered-payment notice and the failed one, and a sale error hides the failed one too.
 */
import { CartRow } from '#src/checkout/cart/CartRows.tsx';
import { runningPaymentOf } from '#src/checkout/new-sale/paymentOutcome.ts';
import { type CheckoutOrder, hasSaleError } from '#src/checkout/shared/CheckoutOrder.ts';
import { orderAppointments } from '#src/checkout/shared/orderAppointments.ts';
import { UnansweredPaymentNotice } from '#src/checkout/shared/UnansweredPaymentNotice.tsx';
import { __ } from '#src/checkout/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { OrderCustomer } from './OrderCustomer.tsx';
import { getFailedCardOnFilePayment } from './orderStatus.ts';
import { OrderTotals } from './OrderTotals.tsx';

export function OrderDetails({ order }: { order: CheckoutOrder }) {
  const { money } = useBusinessFormats();
  // Read on each render, and it may be unset, in which case the appointments are left out. The
  // capital letter matters, because JSX takes a lowercase name for an HTML tag.
  const AppointmentCard = orderAppointments.Card;
  const running = runningPaymentOf(order);
  // A failed card payment is looked up only for an open order with no running payment and no sale
  // error. Without these conditions, a failure could appear beside a newer attempt, or beside the
  // warning that the client has already paid.
  const failed =
    order.status === 'OPEN' && !running && !hasSaleError(order) && getFailedCardOnFilePayment(order);
  // The sale error and the running payment are checked separately, so both callouts can show at
  // once. The failed amount is turned into a string before it is formatted.
  return (
    <>
      {hasSaleError(order) && (
        <Callout
          variant="warning"
          title={__('Paid, but the sale couldn’t be completed')}
          description={__('Don’t charge the client again.')}
        />
      )}
      {running && (
        <Callout
          variant="accentFaded"
          title={__('Waiting for a payment of %{amount} (%{method})', {
            amount: money(running.amount),
            method: running.description,
          })}
        />
      )}
      {!running && <UnansweredPaymentNotice order={order} />}
      {failed && (
        <Callout
          variant="error"
          title={__('Payment of %{amount} by %{method} failed', {
            amount: money(String(failed.amount)),
            method: failed.formattedCardDetails ?? __('Card on file'),
          })}
        />
      )}
      <OrderCustomer customerId={order.customerId} />
      {AppointmentCard &&
        order.appointmentIds.map((id) => (
          <AppointmentCard key={id} appointmentId={id} fallback={<Skeleton height={104} />} />
        ))}
      <Card>
        {order.items.map((item) => (
          <CartRow key={item.id} item={item} />
        ))}
      </Card>
      <OrderTotals order={order} />
      {order.note && (
        <Text color="neutralFaded" preWrap overflow="break" dir="auto">
          {order.note}
        </Text>
      )}
    </>
  );
}
