/*
 * Shows the amount due on an order and, to users who may check out sales, the buttons to pay, edit
 * the cart or cancel. If `runningPaymentUrl` finds a payment, the main button leads to it instead
 * of to the payment page, and the cart can no longer be edited. Canceling goes through
 * `confirmCancelOrder`, and depends on a second permission once something has been paid.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { SumRow } from '#src/checkout/cart/TotalsRow.tsx';
import { buildOrderPaymentUrl, newSaleUrl, withCheckoutIds } from '#src/checkout/paths.ts';
import { getOrderAmountDue } from '#src/checkout/payment-method/paymentAmounts.ts';
import { runningPaymentUrl } from '#src/checkout/payment-method/paymentMethodTable.tsx';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { getOrderFeeKinds } from './orderStatus.ts';
import { useConfirmCancelOrder } from './useConfirmCancelOrder.tsx';

/**
 * Each button grows from its own width, so a single one fills the row and several share it or
 * wrap.
 */
const buttons = css({ display: 'flex', flexWrap: 'wrap', gap: '100', '& > *': { flex: '1 0 auto' } });

/** What is left to pay for a draft, and the actions on it. */
export function OrderActions({ order }: { order: CheckoutOrder }) {
  const { canCheckoutSales, canRefundSales } = usePermissions();
  const { confirmCancelOrder } = useConfirmCancelOrder(order);
  const paymentUrl = runningPaymentUrl(order);
  const { isNoShowFee, isCancellationFee } = getOrderFeeKinds(order);
  // One completed transaction, a running payment or a fee for a no-show or cancellation is enough
  // to hide the edit button.
  const hasOpenCart =
    !order.completedTransactions.length && !paymentUrl && !isNoShowFee && !isCancellationFee;
  // Canceling the draft also refunds what has been paid.
  const mayCancel = canRefundSales || !order.completedTransactions.length;
  // Without `canCheckoutSales` only the amount remains: the hint about who can cancel is inside
  // the same condition. With it, a user who can't refund may still cancel as long as no
  // transaction is completed.
  return (
    <>
      <SumRow qaType="to-pay" isLoud label={__('To pay')} amount={getOrderAmountDue(order)} />
      {canCheckoutSales && (
        <>
          <Button size="l" onAction={() => redirectTo(paymentUrl ?? buildOrderPaymentUrl(order.id))}>
            {paymentUrl ? __('View payment') : __('Pay now')}
          </Button>
          <div className={buttons}>
            {hasOpenCart && (
              <Button
                variant="secondary"
                onAction={() => redirectTo(withCheckoutIds(newSaleUrl(), { orderId: order.id }))}
              >
                {__('Edit cart')}
              </Button>
            )}
            {mayCancel && (
              <Button variant="secondary" onAction={() => confirmCancelOrder()}>
                {__('Cancel draft sale')}
              </Button>
            )}
          </div>
          {!mayCancel && (
            <Text color="neutralFaded">
              {__('To cancel this draft sale, ask someone who can refund sales.')}
            </Text>
          )}
        </>
      )}
    </>
  );
}
