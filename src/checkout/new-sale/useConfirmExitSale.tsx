import { use, useEffect, useEffectEvent, useRef, useState } from 'react';
import { checkoutMutations } from '#src/checkout/data/checkoutMutations.ts';
import { CHECKOUT_PATHS } from '#src/checkout/paths.ts';
import { useCheckoutPayments } from '#src/checkout/payment-method/useCheckoutPayments.tsx';
import { __ } from '#src/checkout/texts.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { hasDrawerPath } from '#src/core/routing/drawerPath.ts';
import { currentHistory, registerNavigationBlocker } from '#src/core/routing/history.ts';
import { hasWorkspaceUrlParams } from '#src/core/startup/workspaceUrl.ts';
import { noop } from '#src/core/values/checks.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { useKeptWork } from '#src/shared-ui/forms/useUnfinished.ts';
import { useCheckoutOrderContext } from './CheckoutOrderContext.ts';
import { type CheckoutStepKey, isCheckoutPath, isSplitPaymentPath, moveInCheckout } from './checkoutPlace.ts';
import { useItemsOnTheirWay } from './itemsOnTheirWay.ts';
import { goToStep } from './stepOrder.ts';
import { useCheckoutCartActions } from './useCheckoutCartActions.ts';

/**
 * Before the drawer closes, asks what to do with a cart that isn't empty. The browser's Back button first goes back
 * through the steps.
 */
export function useConfirmExitSale(previousStep: CheckoutStepKey | undefined) {
  const { closeDrawer, willLeadBack } = use(DrawerContext);
  const { order } = useCheckoutOrderContext();
  const { keepOrder } = useCheckoutCartActions();
  const { isCapturing } = useCheckoutPayments();
  const [asked, setAsked] = useState<{ leave: () => void } | null>(null);
  const mayLeave = useRef(false);

  const hasItems = Boolean(order?.items.length);
  const isUnsaved = hasItems && order?.status === 'INITIALIZED';
  const hasUntakenPayments = order?.status === 'OPEN' && order.intendedTransactions.length > 0;
  const mustAsk = isUnsaved || hasUntakenPayments;
  // The sale is on the server, so after a colleague’s PIN its address is enough to continue.
  useKeptWork('sale', () => (mustAsk ? {} : undefined), noop);

  function leave(way: () => void) {
    mayLeave.current = true;
    setAsked(null);
    way();
  }

  const mayGoBack = useEffectEvent((retry: () => void) => {
    if (mayLeave.current) return true;
    if (isCapturing) return false;
    if (isSplitPaymentPath(currentHistory().location.pathname)) moveInCheckout(CHECKOUT_PATHS.PAYMENT_METHOD);
    else if (previousStep) goToStep(previousStep);
    else if (mustAsk) setAsked({ leave: retry });
    else return true;
    return false;
  });
  /** In another workspace nobody would find this sale again. */
  const maySwitch = useEffectEvent((retry: () => void) => {
    if (mayLeave.current) return true;
    if (mustAsk && !isCapturing) setAsked({ leave: retry });
    return !mustAsk && !isCapturing;
  });
  /**
   * A draft is found again, and so is a sale to which the next drawer leads back. Only another unsaved sale needs the
   * question. A payment leads on by itself.
   */
  const mayGoOn = useEffectEvent((path: string, way: () => void) => {
    const isFoundAgain = !isUnsaved || (hasDrawerPath(path) && willLeadBack?.());
    if (mayLeave.current || isFoundAgain || isCapturing) return true;
    setAsked({ leave: way });
    return false;
  });
  useEffect(() => {
    if (!hasItems) return undefined;
    return registerNavigationBlocker(
      'checkout',
      (to, action, retry) => {
        if (action !== 'POP' && hasWorkspaceUrlParams(to.search)) return maySwitch(retry);
        if (isCheckoutPath(to.pathname)) return true;
        if (action === 'POP') return mayGoBack(retry);
        // Takes the place of the checkout, so that Back doesn't return to a discarded sale.
        return mayGoOn(to.pathname, () => currentHistory().replace(to, to.state));
      },
      // The order is on the server, so a reload loses nothing of it.
      { holdsTab: () => false, mayHoldPop: () => !mayLeave.current },
    );
  }, [hasItems]);

  const isAdding = useItemsOnTheirWay().length > 0;
  useEffect(() => {
    if (!isAdding) return undefined;
    // Only this page knows of these items until the server has answered.
    return registerNavigationBlocker('items on their way', () => true, { mayHoldPop: () => false });
  }, [isAdding]);

  async function keep(way: () => void) {
    await withOutcome(keepOrder(), { done: __('Sale saved as a draft') });
    leave(way);
  }

  function discard(way: () => void, orderId: string) {
    // An unsaved cart appears in no list, so there is no need to wait until the server has deleted it.
    const stop = currentHistory().listen(() => {
      stop();
      void checkoutMutations.cancelOrder({ orderId });
    });
    leave(way);
  }

  const question = asked && order && (
    <Modal
      isOpen
      onClose={() => setAsked(null)}
      mobileHeight="hug"
      title={hasUntakenPayments && !isUnsaved ? __('Leave without taking payment?') : __('Keep this sale?')}
    >
      <Modal.Header
        description={
          order.status === 'OPEN'
            ? __('The payments you added haven’t been taken. The sale will stay a draft.')
            : __('Keep the sale as a draft to finish later, or discard it. No payment will be taken.')
        }
      />
      <Modal.Body />
      <Modal.Footer align="end">
        {order.status === 'OPEN' ? (
          <Button onAction={() => leave(asked.leave)}>{__('Leave')}</Button>
        ) : (
          <>
            <Button variant="secondary" onAction={() => discard(asked.leave, order.id)}>
              {__('Discard')}
            </Button>
            <Button onAction={() => keep(asked.leave)}>{__('Keep as draft')}</Button>
          </>
        )}
      </Modal.Footer>
    </Modal>
  );

  function confirmExitSale() {
    // While a payment is being taken, the cart can be neither kept nor discarded.
    if (isCapturing) toastService.addInfoToast(__('The payment is being processed. Please wait a moment.'));
    else if (mustAsk) setAsked({ leave: closeDrawer });
    else leave(closeDrawer);
  }
  return { confirmExitSale, question };
}
