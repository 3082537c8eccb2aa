/*
 * Turns each entry of the order's appointmentsElsewhere into an alert, worded by describeElsewhere
 * with the business's money format. An empty list renders nothing.
 */
import { describeElsewhere } from '#src/checkout/new-sale/appointmentsElsewhere.ts';
import { invoiceUrlBuilder, orderDrawerUrl } from '#src/checkout/paths.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';

/** Says what another desk has taken out of this cart, with a link to it. */
export function ElsewhereNotices({ order: { appointmentsElsewhere } }: { order: CheckoutOrder }) {
  const { money } = useBusinessFormats();
  return appointmentsElsewhere.map((elsewhere) => {
    // This order is the one that now holds the appointment, not the one in the cart. It can be
    // absent, and then the notice has no button.
    const { appointmentId, order } = elsewhere;
    // An order with a saleId opens as an invoice; without one it is still a draft and opens in the
    // order drawer.
    const open = () =>
      order && navigateTo(order.saleId ? invoiceUrlBuilder(order.saleId) : orderDrawerUrl(order.id));
    return (
      <Callout
        key={appointmentId}
        role="alert"
        variant="accentFaded"
        description={describeElsewhere(elsewhere, money)}
      >
        {order && (
          <Button variant="secondary" size="s" onAction={open}>
            {order.saleId ? __('View sale') : __('View draft sale')}
          </Button>
        )}
      </Callout>
    );
  });
}
