/*
 * Shows the refund dialog at three modal routes: for a whole sale, for one payment of it and for
 * its tips. One component serves them all, and the route's `transactionId` and the `isTip` flag
 * decide the title, how the rest is measured and which form appears. `useRefund` supplies the
 * order, the state of loading it, the last problem and the calls that try out and send the refund.
 * A placeholder takes the form's place while there is no order or nothing left to refund. A refund
 * that gives back an id leads on to the invoice drawer.
 */
import type { ReactNode } from 'react';
import { getSaleTitle } from '#src/checkout/sale-drawer/saleFacts.ts';
import type { DrawerSale } from '#src/checkout/sale-drawer/useSale.ts';
import { orderAppointments } from '#src/checkout/shared/orderAppointments.ts';
import { useInvoiceDrawerNavigation } from '#src/checkout/shared/useInvoiceDrawerNavigation.ts';
import { __ } from '#src/checkout/texts.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { offeredMethodsOf } from './refundMethods.ts';
import { RefundErrorPlaceholder, RefundItemSkeleton } from './refundPlaceholders.tsx';
import { SaleRefundForm } from './SaleRefundForm.tsx';
import { TipRefundForm } from './TipRefundForm.tsx';
import { type SendRefund, useRefund } from './useRefund.ts';

const rows = css({ display: 'grid', gap: '150' });

type RefundProps = { sale: DrawerSale } & RoutedModalProps;

/**
 * The frame for what is shown instead of a form. The forms bring their own body and footer through
 * `RefundFormFrame`, so this one must not be put around them.
 */
const Instead = ({ children }: { children: ReactNode }) => (
  <Modal.Body>
    <Modal.Body.Section>
      <div className={rows}>{children}</div>
    </Modal.Body.Section>
  </Modal.Body>
);

function Refund({ sale, match, closeModal, isTip = false }: RefundProps & { isTip?: boolean }) {
  const { transactionId } = match.params;
  const { order, hasFailed, refetch, tryOut, refund, problem } = useRefund(sale);
  const { redirectToInvoiceDrawer } = useInvoiceDrawerNavigation();

  // The refund's own drawer tells how it went: the bank may still have refused it.
  const onRefund: SendRefund = async (...wanted) => {
    // Without an id nobody is redirected and the dialog stays, so that the form can show the
    // `problem`.
    const refundSaleId = await refund(...wanted);
    if (!refundSaleId) return;
    redirectToInvoiceDrawer(refundSaleId);
    orderAppointments.offerToReopen(sale.appointmentIds);
  };

  function content() {
    // Checked before the order: a failed load without an order would otherwise show the skeletons,
    // with no way to try again.
    if (hasFailed)
      return (
        <Instead>
          <RefundErrorPlaceholder refetch={refetch} />
        </Instead>
      );
    if (!order)
      return (
        <Instead>
          <RefundItemSkeleton />
          <RefundItemSkeleton />
          <RefundItemSkeleton />
        </Instead>
      );
    // What is left of the tips or of the one payment, where a payment that isn't found counts as
    // 0. For a whole sale this is undefined, and the condition below looks at the order itself.
    const left = isTip
      ? order.tips
      : transactionId && (order.payments.find((one) => one.transactionId === transactionId)?.amount ?? '0');
    // Amounts are strings, and "0.00" is truthy, so they have to go through `Number`: "0.00" ends
    // here and "5.00" goes on. A whole sale with nothing to pay back still gets its form as long
    // as it has items, because those can be refunded without money.
    if (left ? !Number(left) : !Number(order.amount) && !order.items.length) {
      const why = sale.voided
        ? __('This sale has been voided')
        : problem && __('This sale had already been refunded, so no further refund was made.');
      return (
        <Instead>
          <EmptyState about="done" isWhole header={__('Nothing left to refund')} description={why} />
        </Instead>
      );
    }
    const common = { problem, tryOut, onRefund, locationId: sale.locationId };
    if (!isTip)
      return (
        <SaleRefundForm {...common} order={order} taxes={sale.groupedTaxes} transactionId={transactionId} />
      );
    return (
      <TipRefundForm
        {...common}
        amount={order.tips}
        paidTo={order.tipsPaidTo}
        merchantAccounts={order.merchantAccounts}
        tipRefundPaymentMethods={offeredMethodsOf(order)}
      />
    );
  }

  const title = isTip ? __('Refund tip') : transactionId ? __('Refund payment') : __('Refund sale');
  return (
    <Modal isOpen title={title} onClose={() => closeModal()}>
      <Modal.Header description={getSaleTitle(sale)} />
      {content()}
    </Modal>
  );
}

export const RefundModal = createModalRoute(Refund, 'refund');
export const RefundPaymentModal = createModalRoute(Refund, 'refund-payment', 'transactionId');
/**
 * Takes the same props as the route for a whole sale. `isTip` is what sets it apart, and it is
 * fixed here, not read from the route.
 */
export const RefundTipModal = createModalRoute(
  (props: RefundProps) => <Refund {...props} isTip />,
  'refund-tip',
);
