/*
 * Shows the sums of a sale from top to bottom: discounts, subtotal, service charges, taxes, total,
 * tips, payments and the amount to pay or give back. The figures come from the order and from
 * useAmountToPay, and this code decides which lines are needed. Lines that can be changed open the
 * matching dialog, provided that the permissions allow it. Whether the sale is at the payment step
 * decides which of the closing sums stand out.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { amountAnnouncement } from '#src/checkout/new-sale/paymentOutcome.ts';
import { RewardsModal } from '#src/checkout/rewards/RewardsModal.tsx';
import type { CartDiscount, CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { nameTaxes } from '#src/checkout/shared/taxNames.ts';
import { __ } from '#src/checkout/texts.ts';
import { EditTipsModal } from '#src/checkout/tips/EditTipsModal.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { CartDiscountModal } from './CartDiscountModal.tsx';
import { useCartItemPermissions } from './cartItemPermissions.ts';
import { EditServiceChargeModal } from './EditServiceChargeModal.tsx';
import { SumRow, totalsColumn, TotalsRow } from './TotalsRow.tsx';
import { useAmountToPay } from './useAmountToPay.ts';

const lastLine = css({
  marginBlockStart: '50',
  paddingBlockStart: '150',
  borderBlockStart: '1px solid var(--color-border-neutral-faded)',
});

/**
 * Tells the discount given on the whole cart from a manual one on a single item. Both the label
 * and the link to the cart discount dialog depend on it.
 */
const isCartDiscount = ({ predefinedDiscountType, isItemLevel }: CartDiscount) =>
  predefinedDiscountType === 'MANUAL' && !isItemLevel;

interface TotalsProps {
  order: CheckoutOrder;
  isPaying: boolean;
}

/** The amounts are the server's; nothing is added up here. */
export function CartTotals({ order, isPaying }: TotalsProps) {
  const isActionable = useCartItemPermissions().showCartActions;
  const { canDiscountOrders, canAddTipsAtCheckout } = usePermissions();
  const { cartDiscounts } = order;
  const { amount: toPay, isChange, subtracted } = useAmountToPay(order);
  // Deposits come first, then completed transactions, then what useAmountToPay reports as
  // subtracted. They share one list because they are shown alike, as amounts taken off.
  const payments = [...order.deposits, ...order.completedTransactions, ...subtracted];
  // Compared as a number because the amount may be a string such as '0.00', which would count as
  // true by itself.
  const hasTips = Number(order.totalTipAmount) > 0;
  // Says whether the total and the amount to pay can differ, in which case both lines are shown.
  // Without payments or tips one line is enough: the total before the payment step, and the amount
  // to pay during it.
  const isMoreThanTotal = payments.length > 0 || hasTips;

  // Picks the dialog that changes a discount. A reward leads to the rewards whether or not the
  // user may give discounts, a cart discount needs that permission, and other discounts get
  // undefined, which leaves their line without an action.
  function editorOf(discount: CartDiscount) {
    if (discount.predefinedDiscountType === 'REWARD') return () => RewardsModal.navigateTo();
    return canDiscountOrders && isCartDiscount(discount) ? () => CartDiscountModal.navigateTo() : undefined;
  }

  // The subtotal is always shown, while the total before discounts appears only if there is a
  // discount to explain the difference. The last line is a live region, so a changed amount can be
  // announced as payments come in.
  return (
    <div className={totalsColumn}>
      {cartDiscounts.length > 0 && (
        <TotalsRow label={__('Total amount (excl. discounts)')} amount={order.totalAmountBeforeDiscounts} />
      )}
      {cartDiscounts.map((discount) => (
        <TotalsRow
          key={discount.key}
          isTakenOff
          label={isCartDiscount(discount) ? __('Cart discount') : discount.name || __('Discount')}
          amount={discount.amount}
          onAction={isActionable ? editorOf(discount) : undefined}
        />
      ))}
      <TotalsRow label={__('Subtotal')} amount={order.subtotalAmount} />
      {order.serviceCharges.map(({ id, name, displayValue }) => (
        <TotalsRow
          key={id}
          label={name || __('Service charge')}
          amount={displayValue}
          onAction={isActionable ? () => EditServiceChargeModal.navigateTo([id]) : undefined}
        />
      ))}
      {Number(order.totalTaxes) > 0 && (
        <TotalsRow label={nameTaxes(order.groupedTaxes)} amount={order.totalTaxes} />
      )}
      {(isMoreThanTotal || !isPaying) && (
        <SumRow qaType="cart-total" label={__('Total')} amount={order.totalAmount} />
      )}
      {hasTips && (
        <TotalsRow
          label={__('Tips')}
          amount={order.totalTipAmount}
          onAction={isActionable && canAddTipsAtCheckout ? () => EditTipsModal.navigateTo() : undefined}
        />
      )}
      {payments.map(({ description, amount }, index) => (
        <TotalsRow key={index} isTakenOff label={description} amount={amount} />
      ))}
      {(isMoreThanTotal || isPaying) && (
        <output aria-live={amountAnnouncement(order)} className={lastLine}>
          <SumRow
            qaType="to-pay"
            isLoud={isPaying}
            label={isChange ? __('Change') : __('To pay')}
            amount={toPay}
          />
        </output>
      )}
    </div>
  );
}
