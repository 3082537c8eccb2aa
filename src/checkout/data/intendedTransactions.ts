// Updates an order optimistically while a planned payment is being added or removed.
import { gql } from '@urql/core';
import type { Cache } from '@urql/exchange-graphcache';
import type {
  Checkout_AddOrderIntendedTransactionInput,
  Checkout_RemoveOrderIntendedTransactionInput,
} from '#src/core/graphql/types.ts';
import { generateId } from '#src/core/values/generateId.ts';
import { addAmounts, roundAmount, subtractAmounts, type Amount } from '#src/localisation/money/money.ts';
import { describeIntendedTransaction } from '#src/checkout/payment-method/describeIntendedTransaction.ts';

/**
 * Covers only the fields that the code below works with. The others named in the fragment come
 * along when a cached order is spread, so they are written back as they were read.
 */
interface LinedUp {
  __typename: 'Checkout_Order';
  id: string;
  leftToPay: string;
  intendedTransactions: { id: string; amount: string }[];
}

// Not the `order` query: while a change is optimistic, the cache can't write fields that have an alias.
const LINED_UP = gql<LinedUp>`
  fragment LinedUp on Checkout_Order {
    id
    leftToPay
    intendedTransactions {
      id
      amount
      description
      employeeId
      paymentMethodId
      paymentMethodType
      paymentDetails {
        ... on Checkout_IntendedTransactionGiftCardPaymentDetails {
          giftCardId
        }
        ... on Checkout_IntendedTransactionTerminalPaymentDetails {
          terminalId
        }
        ... on Checkout_IntendedTransactionVoucherPaymentDetails {
          codeId
          voucherCode
        }
      }
    }
  }
`;

/**
 * Gives null if the cache can't supply the order. Both updates then leave the cache as it is, and
 * the change shows once the server has answered.
 */
const readOrder = (cache: Cache, id: string | number) =>
  cache.readFragment(LINED_UP, { __typename: 'Checkout_Order', id } as LinedUp);

/**
 * Rounds to three decimals, then runs the single amount through `addAmounts` to get the text form
 * that `leftToPay` is stored in.
 */
const toText = (amount: Amount) => addAmounts(roundAmount(amount, 3));

type Added = Checkout_AddOrderIntendedTransactionInput;

/**
 * Gives the details of one kind at most: a gift card goes before a terminal, and a terminal before
 * a voucher. `__typename` has to match a type condition in `LINED_UP`, because that decides which
 * fields the cache writes.
 */
function detailsOf({ paymentDetails }: Added['intendedTransaction']) {
  const { giftCard, terminal, voucher } = paymentDetails ?? {};
  if (giftCard)
    return {
      __typename: 'Checkout_IntendedTransactionGiftCardPaymentDetails',
      giftCardId: giftCard.giftCardId ?? null,
    };
  if (terminal)
    return { __typename: 'Checkout_IntendedTransactionTerminalPaymentDetails', terminalId: terminal.id };
  // `codeId` starts as null so that the field is present even if the voucher has none. The spread
  // comes last, so a value in the input wins.
  if (voucher)
    return { __typename: 'Checkout_IntendedTransactionVoucherPaymentDetails', codeId: null, ...voucher };
  return null;
}

/** Only a payment that replaces all others is shown at once. Which single one another replaces is up to the server. */
export function addOrderIntendedTransaction({ input }: { input: Added }, cache: Cache) {
  const { intendedTransaction: added } = input;
  // Without `clearIntendedTransactions` the order isn't even read, and the update ends on the next
  // line.
  const order = added.clearIntendedTransactions ? readOrder(cache, input.orderId) : null;
  if (!order) return null;
  // The payments about to be replaced no longer count, so their amounts go back into what is due.
  // With 20 left to pay and planned payments of 30 and 50, 100 has to be covered. A new payment of
  // 60 then leaves 40.
  const toCover = addAmounts(order.leftToPay, ...order.intendedTransactions.map(({ amount }) => amount));
  // The generated id only serves until the server answers, when the cache drops the optimistic
  // change. Optional inputs become null because the fragment selects these fields, and a missing
  // one would count as incomplete data.
  const transaction = {
    __typename: 'Checkout_OrderIntendedTransaction',
    id: generateId(),
    amount: added.amount,
    description: describeIntendedTransaction(added),
    employeeId: added.employeeId ?? null,
    paymentMethodId: added.paymentMethodId ?? null,
    paymentMethodType: added.paymentMethodType,
    paymentDetails: detailsOf(added),
  };
  const leftToPay = toText(subtractAmounts(toCover, added.amount));
  cache.writeFragment(LINED_UP, { ...order, leftToPay, intendedTransactions: [transaction] });
  return null;
}

export function removeOrderIntendedTransaction(
  { input }: { input: Checkout_RemoveOrderIntendedTransactionInput },
  cache: Cache,
) {
  const cached = readOrder(cache, input.orderId);
  if (!cached) return null;
  // If the payment isn't in the cached list, `removed` is undefined. The amount then stays the
  // same, and the filter keeps every entry.
  const removed = cached.intendedTransactions.find(({ id }) => id === input.intendedTransactionId);
  // The removed amount is due again: with 20 left to pay, taking away a payment of 30 makes it 50.
  const order = {
    ...cached,
    leftToPay: removed ? toText(addAmounts(cached.leftToPay, removed.amount)) : cached.leftToPay,
    intendedTransactions: cached.intendedTransactions.filter((transaction) => transaction !== removed),
  };
  cache.writeFragment(LINED_UP, order);
  return { __typename: 'Checkout_OrderPayload', order };
}
