/*
 * Lists an order's transactions as a timeline, with a sentence and a time for each, or an empty
 * state when there are none. The sentence follows from the status first and, for completed
 * transactions, from the sign of the amount.
 */
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Timeline } from '#src/design-system/timeline/Timeline.tsx';

type Transaction = CheckoutOrder['transactions'][number];

function describe({ status, amount, description: method }: Transaction, money: (amount: string) => string) {
  // The wording tells the direction, so the minus sign is dropped: a completed '-20.00' reads as
  // 20.00 refunded. The sign check below still uses the original amount.
  const params = { amount: money(amount.replace('-', '')), method };
  if (status === 'FAILED') return __('Payment of %{amount} by %{method} failed', params);
  if (status === 'CANCELLED') return __('Payment of %{amount} by %{method} was canceled', params);
  // Catches every status that isn't named in this function, so a new one would read as waiting
  // until it gets its own sentence.
  if (status !== 'COMPLETED') return __('Waiting for a payment of %{amount} (%{method})', params);
  return Number(amount) < 0
    ? __('%{amount} refunded to %{method}', params)
    : __('%{amount} paid by %{method}', params);
}

const OrderDrawerNoActivity = () => (
  <EmptyState about="activity" isWhole pictureName={__('Activity illustration')} header={__('No activity')} />
);

/** Every attempted payment or refund, newest first. */
export function OrderActivity({ order: { transactions } }: { order: CheckoutOrder }) {
  const { money, dayAndTime } = useBusinessFormats();
  if (!transactions.length) return <OrderDrawerNoActivity />;
  // `toReversed` returns a copy, which leaves the order's own array as it was. `index` counts in
  // the reversed list, so `isLast` marks the transaction that comes first in the order.
  return (
    <Timeline>
      {transactions.toReversed().map((transaction, index) => (
        <Timeline.Item
          key={transaction.id}
          isLast={index === transactions.length - 1}
          hasTerminalLine={false}
        >
          <Text font="body-s-semibold">{describe(transaction, money)}</Text>
          <Text font="body-xs-regular" color="neutralFaded">
            {dayAndTime(transaction.createdAt)}
          </Text>
        </Timeline.Item>
      ))}
    </Timeline>
  );
}
