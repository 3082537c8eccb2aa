/*
 * Asks for confirmation and then cancels a draft sale, telling the user what happens to payments,
 * deposits and appointments. The hook returns one function that opens the dialog, and the dialog's
 * confirm action runs the cancellation. A successful cancellation is followed by a toast and a
 * redirect; if the destination is the orders list, the list is refetched in between.
 */
import { useOrdersListStore } from '#src/checkout/orders-list/ordersListStore.ts';
import { POINT_OF_SALE_PATHS, withoutCheckoutParams } from '#src/checkout/paths.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { DraftRefunds } from '#src/checkout/shared/DraftRefunds.tsx';
import {
  UnansweredPaymentNotice,
  unansweredPaymentsOf,
} from '#src/checkout/shared/UnansweredPaymentNotice.tsx';
import { useCancelDraftOrder } from '#src/checkout/shared/useCancelDraftOrder.tsx';
import { __ } from '#src/checkout/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { getDrawerCloseTarget } from './getDrawerCloseTarget.ts';

/**
 * Deposits are checked first, so their message wins even if there are completed payments.
 * Otherwise the appointment is mentioned only when nothing has been paid.
 */
function messageOf({ deposits, appointmentIds, completedTransactions }: CheckoutOrder) {
  if (deposits.length) return __('The appointment and deposit will be unaffected.');
  return appointmentIds.length && !completedTransactions.length
    ? __('Canceling will remove this sale from the sales list. The appointment will be unaffected.')
    : __('Canceling will remove this sale from the sales list.');
}

const RefundInfo = ({ order }: { order: CheckoutOrder }) => (
  <Callout
    variant="warning"
    qaType="refund-info"
    hasIcon={false}
    css={{ marginBlockStart: '150' }}
    description={
      <>
        <DraftRefunds payments={order.completedTransactions} /> {messageOf(order)}
      </>
    }
  />
);

export function useConfirmCancelOrder(order: CheckoutOrder) {
  const { cancelOrder } = useCancelDraftOrder();
  const isUnanswered = unansweredPaymentsOf(order).length > 0;

  async function cancel(destination: string) {
    // After a failure the drawer stays open, since the draft still exists.
    if (!(await cancelOrder(order.id, isUnanswered))) return;
    toastService.addSuccessToast(__('Draft sale canceled'));
    if (!destination.startsWith(POINT_OF_SALE_PATHS.ORDERS_LIST)) return redirectTo(destination);
    // Awaited, so the redirect does not start before the refetch has finished.
    await useOrdersListStore.refetchOrders();
    // The destination was fixed when the dialog was opened, so its query is replaced by the
    // current one: "/list?a=1" with "?b=2" in the address becomes "/list?b=2" before the checkout
    // parameters are removed.
    redirectTo(withoutCheckoutParams(destination.split('?')[0] + currentHistory().location.search));
  }

  // The default is worked out on each call, from the address at that moment; "/" applies when no
  // drawer is open.
  function confirmCancelOrder(destination = getDrawerCloseTarget('/')) {
    const isRefundDue = order.completedTransactions.length > 0;
    void confirm({
      title: __('Cancel draft sale?'),
      variant: isRefundDue || isUnanswered ? 'warning' : 'acknowledge',
      content: isRefundDue ? <RefundInfo order={order} /> : messageOf(order),
      details: isUnanswered && <UnansweredPaymentNotice order={order} />,
      ctaLabel: __('Confirm'),
      cancelLabel: __('Go back'),
      onConfirm: () => cancel(destination),
    });
  }
  return { confirmCancelOrder };
}
