import type { CheckoutOrderFragment } from '#src/core/graphql/types.ts';
import { addAmounts } from '#src/localisation/money/money.ts';

export interface CheckoutOrder extends CheckoutOrderFragment {
  /** Whether payments are shown by their instrument instead of their method's name. */
  paymentInstrumentInOrderEnabled: boolean;
  completedTransactions: CheckoutOrderFragment['transactions'];
  /** All discounts in one format: first those on items, then those on the whole order. */
  cartDiscounts: CartDiscount[];
}

export interface CartDiscount {
  key: string;
  name: string;
  amount: string;
  predefinedDiscountType: CheckoutOrderFragment['discounts'][number]['predefinedDiscountType'];
  isItemLevel: boolean;
}

export const getCartDiscounts = (
  order: Pick<CheckoutOrderFragment, 'orderItemsDiscounts' | 'discounts'>,
): CartDiscount[] => [
  ...order.orderItemsDiscounts.map(({ name, amount, predefinedDiscountType }, index) => ({
    key: `item-${index}`,
    name,
    amount,
    predefinedDiscountType,
    isItemLevel: true,
  })),
  ...order.discounts.map(({ id, name, discountedAmount, predefinedDiscountType }) => ({
    key: `${predefinedDiscountType}-${id}`,
    name,
    amount: discountedAmount,
    predefinedDiscountType,
    isItemLevel: false,
  })),
];

export const mapCheckoutOrder = (
  order: CheckoutOrderFragment,
  { paymentInstrumentInOrderEnabled }: Pick<CheckoutOrder, 'paymentInstrumentInOrderEnabled'>,
): CheckoutOrder => ({
  ...order,
  paymentInstrumentInOrderEnabled,
  completedTransactions: order.transactions.filter(({ status }) => status === 'COMPLETED'),
  cartDiscounts: getCartDiscounts(order),
});

/** Sent with a payment, so that the server takes nothing if the order has changed since. */
export const getSeenOrder = ({ totalAmount, leftToPay, intendedTransactions }: CheckoutOrderFragment) => ({
  totalAmount,
  leftToPay,
  intendedTransactionIds: intendedTransactions.map(({ id }) => id),
});

/** The money was taken, and the sale could not be made. */
export const hasSaleError = ({ saleId, orderSales }: Pick<CheckoutOrderFragment, 'saleId' | 'orderSales'>) =>
  !saleId && orderSales.some((result) => 'isRepeatable' in result);

type Amounts = readonly { amount: string | number }[] | null;

interface Covered {
  leftToPay?: string | number | null;
  overpaidDepositAmount?: string | number | null;
  deposits?: Amounts;
  intendedTransactions?: Amounts;
  transactions?: readonly { amount: string | number; status?: string }[] | null;
}

export const hasOverpaidDeposit = ({ overpaidDepositAmount }: Covered) =>
  Number(overpaidDepositAmount ?? 0) > 0;

/** Also true if `leftToPay` is missing, so only call it once the order has loaded. */
export const isOrderFullyPaid = ({ leftToPay }: Covered) => !Number(leftToPay);

export const getOrderCoveredAmount = ({ deposits, transactions, intendedTransactions }: Covered) =>
  Number(
    addAmounts(
      ...[deposits, transactions, intendedTransactions].flatMap((list) =>
        (list ?? []).map(({ amount }) => amount),
      ),
    ),
  );

export const isOrderPaidByDeposits = ({ deposits, leftToPay, intendedTransactions, transactions }: Covered) =>
  Boolean(deposits?.length) &&
  Number(leftToPay ?? Number.NaN) === 0 &&
  intendedTransactions?.length === 0 &&
  !transactions?.some(({ status }) => status === 'PENDING_AUTHORIZATION' || status === 'PROCESSING');
