import { __ } from '#src/appointments/texts.ts';
import { getCartDiscounts } from '#src/checkout/shared/CheckoutOrder.ts';
import { OrderSummary } from '#src/checkout/shared/OrderSummary.tsx';
import { addAmounts, type Amount, compareAmounts, subtractAmounts } from '#src/localisation/money/money.ts';
import { NonDiscountedTotalPrice } from './footerRows.tsx';
import type { PricedOrder } from './purchaseOrderStore.ts';

const QA_TYPE = 'appointment-expandable-footer';

export const getUpfrontPaymentAmount = (isEnabled: boolean, amount: Amount | null | undefined) =>
  isEnabled && amount !== null && amount !== undefined ? Number(amount) : null;

interface AppointmentExpandableFooterProps {
  order: PricedOrder | undefined;
  upfrontPaymentAmount?: number | null;
  /** The visit doesn't take place, so nothing is left to pay for it. */
  isOff?: boolean;
}

/**
 * Negative if the deposit is higher than the current price: that much is paid back. Payments only planned in a draft
 * sale don't count.
 */
export function getLeftToPay({ leftToPay, overpaidDepositAmount, intendedTransactions }: PricedOrder) {
  const linedUp = intendedTransactions.map(({ amount }) => amount);
  return subtractAmounts(addAmounts(leftToPay, ...linedUp), overpaidDepositAmount);
}

/** The total, or what is left to pay after deposits and payments. It unfolds to show the details. */
export function AppointmentExpandableFooter({
  order,
  upfrontPaymentAmount,
  isOff = false,
}: AppointmentExpandableFooterProps) {
  if (!order) return null;
  const summarized = {
    ...order,
    // What was paid ahead of it isn't taken off a total that nobody pays.
    ...(isOff && { deposits: [], transactions: [] }),
    upfrontPaymentAmount,
    intendedTransactions: [],
    leftToPay: getLeftToPay(order),
    overpaidDepositAmount: '0',
  };
  const { key, label, amount, priceType } = isOff
    ? OrderSummary.getTotal(summarized)
    : OrderSummary.getAction(summarized);
  const sections = OrderSummary.getSections(summarized, { qaType: QA_TYPE })
    .map((lines) => lines.filter((line) => !isOff || !['total', 'left-to-pay'].includes(line.key)))
    .filter((lines) => lines.length);
  const before = order.totalAmountBeforeDiscounts;
  const taken = getCartDiscounts(order).map((discount) => discount.amount);
  // The amount before discounts includes no charges or tax, so beside a total that does it would be misleading.
  const isComparable = key === 'total' && compareAmounts(before, addAmounts(amount, ...taken)) === 0;
  const hasDiscount = isComparable && compareAmounts(before, amount) > 0;
  return (
    <div>
      <OrderSummary qaType={QA_TYPE} sections={sections}>
        <OrderSummary.ActionRow
          label={key === 'total' && order.type.toLowerCase() === 'sales_order' ? __('Sale total') : label}
          prefix={<NonDiscountedTotalPrice hasDiscount={hasDiscount} nonDiscountedTotalPrice={before} />}
          amount={amount}
          priceType={priceType}
        />
        <OrderSummary.CollapseButton />
      </OrderSummary>
    </div>
  );
}
