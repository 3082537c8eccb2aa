/*
 * Runs the wizard for an existing stock order, either to edit it or to receive its goods. The
 * order is loaded by the id in the address, and `useStockOrderFlow` holds the lines and saving
 * that the steps share. Leaving is the delicate part: the `isLeaving` ref is shared by the
 * redirect, the draft clean-up and the unsaved-changes prompt. It has to be set before navigation
 * that the code itself starts, or the prompt and the clean-up would take it for the person walking
 * away.
 */
import type { Update } from 'history';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { editStockOrderPath, receiveStockOrderPath } from '#src/catalog/paths.ts';
import type { InventoryOrder } from '#src/catalog/shared/InventoryProduct.ts';
import {
  leaveForOrder,
  returnToStockOrders,
  useStockOrder,
} from '#src/catalog/stock-orders/stockOrderParts.tsx';
import { receivedItems } from '#src/catalog/stock-orders/stockOrderRules.ts';
import { deleteStockOrder } from '#src/catalog/stock-orders/stockOrdersApi.ts';
import { __ } from '#src/catalog/texts.ts';
import { isAwaited, isOpenStockOrder } from '#src/catalog/wire.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
import { useIsNarrowScreen } from '#src/shared-ui/viewport/useIsMobile.ts';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { ConfirmationScreen, ProductsStep, ReviewStep } from './flowSteps.tsx';
import { ReceiveAllModal, ReceivePartModal } from './receiveModals.tsx';
import { useStockOrderFlow } from './useStockOrderFlow.ts';

const FLOW = {
  // Keeps the filters of the list behind it.
  keptQueryKeys: [''],
  // The two steps before the order was created: the source and the destination.
  stepsBefore: 2,
  onClose: returnToStockOrders,
};

/**
 * Shows an empty waiting wizard until the order is there. The key remounts `Steps` for another
 * order, so lines, flags and `isLeaving` don't carry over from the previous one.
 */
export default function StockOrderFlow({ isReceive }: { isReceive: boolean }) {
  const { orderId = '' } = useRouteParams();
  const { data: order, error, retry } = useStockOrder(orderId);
  const basePath = (isReceive ? receiveStockOrderPath : editStockOrderPath)(orderId);
  return order ? (
    <Steps key={orderId} order={order} basePath={basePath} isReceive={isReceive} />
  ) : (
    <WizardModal
      {...FLOW}
      title={__('Stock order')}
      basePath={basePath}
      steps={[]}
      waiting={{ error, retry }}
    />
  );
}

interface StepsProps {
  order: InventoryOrder;
  basePath: string;
  isReceive: boolean;
}

/**
 * Editing has the products and review steps and a result screen. With the two steps taken before
 * the draft existed that makes four, and the result screen isn't counted. Receiving has the
 * products step alone and finishes through one of two modals, so its `stepsBefore` is 0.
 */
function Steps({ order, basePath, isReceive }: StepsProps) {
  const isNarrow = useIsNarrowScreen();
  const flow = useStockOrderFlow(order, isReceive);
  // A ref, because the history listener must see the new value at once, without waiting for a
  // render.
  const isLeaving = useRef(false);

  const [isDone, setIsDone] = useState(false);
  // The flow is over when receiving is done, or when the status no longer allows this kind of
  // work, for example because the address of a closed order was opened. Editing and receiving
  // accept different statuses.
  const isOver = isDone || !(isReceive ? isAwaited : isOpenStockOrder)(order.status);
  useEffect(() => {
    if (!isOver) return;
    // Set before leaving, since `leaveForOrder` navigates and the listener below may run during
    // that call.
    isLeaving.current = true;
    leaveForOrder(order.id);
  }, [isOver, order.id]);

  // If the person leaves without adding anything, the new draft is deleted.
  const [isJustMade] = useState(
    () => (currentHistory().location.state as { isJustMade?: boolean } | null)?.isJustMade,
  );
  // An effect event sees the current `flow` although the listener is registered once. `isJustMade`
  // is read at mount, because moving between steps can replace the history state that carried it.
  const dropOnLeaving = useEffectEvent(({ location }: Update) => {
    // Addresses under `basePath` are steps of this same flow, so going from products to review
    // doesn't delete the draft. The flag is set next so that a further navigation doesn't send a
    // second deletion.
    if (!isJustMade || flow.isStarted || isLeaving.current || location.pathname.startsWith(basePath)) return;
    isLeaving.current = true;
    // The person is already on another page, so a failure is reported and not shown.
    deleteStockOrder(order.id).catch(reportError);
  });
  // `listen` returns the function that stops listening, and the arrow returns it to React as the
  // clean-up.
  useEffect(() => currentHistory().listen((update) => dropOnLeaving(update)), []);

  // The flag is set after the save, so if the awaited call throws, the person stays here and the
  // prompt still guards the changes.
  async function saveDraft() {
    await withOutcome(flow.save(), { done: __('Draft saved') });
    isLeaving.current = true;
    returnToStockOrders();
  }

  const step = { flow, saveDraft };
  // Both receiving modals get the same items and the same `onDone`, which sets `isOver` and so
  // triggers the redirect above.
  const receiving = { order, items: receivedItems(flow.lines), onDone: () => setIsDone(true) };
  return (
    <WizardModal
      {...FLOW}
      stepsBefore={isReceive ? 0 : FLOW.stepsBefore}
      // The buttons leave no room for a longer title.
      title={
        isNarrow
          ? order.referenceNumber
          : __('Stock order %{referenceNumber}', { referenceNumber: order.referenceNumber })
      }
      basePath={basePath}
      steps={[
        { id: 'products', content: <ProductsStep {...step} /> },
        ...(isReceive
          ? []
          : [
              { id: 'review', content: <ReviewStep {...step} /> },
              {
                id: 'done',
                isResult: true,
                isReady: Boolean(flow.outcome),
                content: <ConfirmationScreen order={order} isUpdated={flow.outcome === 'updated'} />,
              },
            ]),
      ]}
    >
      {(open) => (
        <>
          {open}
          {isReceive && <ReceiveAllModal.Route {...receiving} />}
          {isReceive && <ReceivePartModal.Route {...receiving} />}
          <UnsavedChangesPrompt
            promptWhen={flow.isDirty}
            basePath={basePath}
            intentionalNavigationRef={isLeaving}
          />
        </>
      )}
    </WizardModal>
  );
}
