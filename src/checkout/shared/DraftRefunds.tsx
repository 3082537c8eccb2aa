/*
 * Tells the person which payments go back when a draft is canceled. The hook reads the order and
 * returns its completed payments; the component turns them into one sentence. Callers have to
 * handle the undefined state in between, since the component needs a list.
 */
import { Fragment } from 'react';
import { order as orderQuery } from '#src/checkout/data/checkoutOrder.graphql.ts';
import { __ } from '#src/checkout/texts.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { mapCheckoutOrder } from './CheckoutOrder.ts';

type Payments = readonly { id: string; amount: string; refundedTo: string }[];

/** What a draft has taken, all of which goes back when it is canceled; undefined until it has loaded. */
export function useDraftPayments(orderId: string | null | undefined) {
  // Without an id the query is paused, so the empty id is never sent. With one it goes to the
  // network, as cached payments could be out of date.
  const [{ data, error }, read] = useGatewayQuery({
    query: orderQuery,
    variables: { id: orderId ?? '' },
    pause: !orderId,
    requestPolicy: 'network-only',
  });
  const order = data?.order && mapCheckoutOrder(data.order, { paymentInstrumentInOrderEnabled: false });
  // An empty list means nothing to refund, while undefined means not loaded.
  const payments: Payments | undefined = orderId ? order?.completedTransactions : [];
  return { payments, error, retry: () => read() };
}

/** "£10.00 will be refunded to Cash and £5.00 will be refunded to Card machine." Nothing without payments. */
export function DraftRefunds({ payments }: { payments: Payments }) {
  const { formatPrice } = usePriceFormatter();
  // With three payments, the second is preceded by a comma and the third by "and".
  const before = (index: number) => (index === payments.length - 1 ? ` ${__('and')} ` : comma());
  const refunds = payments.map(({ id, amount, refundedTo }, index) => (
    <Fragment key={id}>
      {index > 0 && before(index)}
      <Text as="strong" font="body-xs-semibold" color="neutral" css={{ display: 'inline' }}>
        {__('%{amount} will be refunded to %{method}', {
          amount: formatPrice({ price: amount }),
          method: refundedTo,
        })}
      </Text>
    </Fragment>
  ));
  return refunds.length > 0 && <>{refunds}.</>;
}
