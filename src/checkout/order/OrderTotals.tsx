/*
 * Lists an order's amounts in the order they build on each other: discounts, subtotal, charges,
 * taxes, total, tips, and then deposits and payments. The amounts are shown as they come with the
 * order, and nothing is added up here.
 */
import { totalsColumn } from '#src/checkout/cart/TotalsRow.tsx';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { nameTaxes } from '#src/checkout/shared/taxNames.ts';
import { __ } from '#src/checkout/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { OrderLineRow, OrderTipRow, OrderTipsTotalRow } from './orderRows.tsx';
import { getPaymentMethodSlug } from './orderStatus.ts';

/** The server's totals, with deposits and payments. */
export function OrderTotals({ order }: { order: CheckoutOrder }) {
  const { dayAndTime } = useBusinessFormats();
  // Tips have their own rows below the total, which shows `totalAmount` as it is.
  const { cartDiscounts, tips, totalTipAmount } = order;
  // Rows with nothing to tell are left out: the amount before discounts needs a discount, and
  // taxes must be above 0. One tip gives only the row with the tips' total, while two give that
  // row and one for each. Deposits and payments are passed as discounts, since they reduce what is
  // left to pay. A completed transaction with a negative amount, such as '-20.00', is named as a
  // refund.
  return (
    <div className={totalsColumn}>
      {cartDiscounts.length > 0 && (
        <OrderLineRow name={__('Total amount (excl. discounts)')} price={order.totalAmountBeforeDiscounts} />
      )}
      {cartDiscounts.map(({ key, name, amount }) => (
        <OrderLineRow key={key} isDiscount name={name || __('Discount')} price={amount} />
      ))}
      <OrderLineRow name={__('Subtotal')} price={order.subtotalAmount} />
      {order.serviceCharges.map(({ id, name, displayValue }) => (
        <OrderLineRow key={id} name={name} price={displayValue} />
      ))}
      {Number(order.totalTaxes) > 0 && (
        <OrderLineRow name={nameTaxes(order.groupedTaxes)} price={order.totalTaxes} />
      )}
      <OrderLineRow
        qaType="cart-total"
        name={__('Total')}
        price={order.totalAmount}
        font="header-xs-semibold"
        color="neutral"
      />
      {tips.length > 0 && <OrderTipsTotalRow tips={tips} totalTipAmount={totalTipAmount} />}
      {tips.length > 1 &&
        tips.map(({ id, amount, employeeId }) => (
          <OrderTipRow key={id} amount={amount} employeeId={employeeId} />
        ))}
      {order.deposits.map(({ id, description, amount }) => (
        <OrderLineRow key={id} isDiscount name={description} price={amount} />
      ))}
      {order.completedTransactions.map(({ id, amount, description, createdAt, paymentMethodType }) => (
        <OrderLineRow
          key={id}
          isDiscount
          qaType={`payment-${getPaymentMethodSlug(paymentMethodType) ?? 'other'}`}
          name={Number(amount) < 0 ? __('Refunded to %{method}', { method: description }) : description}
          description={dayAndTime(createdAt)}
          price={amount}
        />
      ))}
    </div>
  );
}
