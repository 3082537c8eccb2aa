/*
 * Lists the earlier orders that are still unpaid as warnings, one for each entry, with the amount,
 * the opening day and the item names. An empty list renders nothing.
 */
import { orderDrawerUrl } from '#src/checkout/paths.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { comma } from '#src/localisation/texts/comma.ts';

/** Says what the client still owes from earlier sales, with a button to take the payment. */
export function OwedNotices({ order: { owedOrders } }: { order: CheckoutOrder }) {
  const { money, day } = useBusinessFormats();
  // The button takes no payment itself: it goes to the drawer of the earlier order, so orderId
  // must be that order's id and not the current one's.
  return owedOrders.map(({ orderId, amount, openedAt, itemNames }) => (
    <Callout
      key={orderId}
      variant="warning"
      title={__('%{amount} unpaid since %{date}', { amount: money(amount), date: day(openedAt) })}
      description={itemNames.join(comma())}
    >
      <Button variant="secondary" size="s" onAction={() => navigateTo(orderDrawerUrl(orderId))}>
        {__('View draft sale')}
      </Button>
    </Callout>
  ));
}
