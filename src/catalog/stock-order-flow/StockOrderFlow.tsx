import { useEffect, useRef, useState } from 'react';
import { flowColumn } from '#src/catalog/inventory/listPageParts.tsx';
import { editStockOrderPath, receiveStockOrderPath } from '#src/catalog/paths.ts';
import { EditorWaiting } from '#src/catalog/section-form/SectionedEditor.tsx';
import type { InventoryOrder } from '#src/catalog/shared/InventoryProduct.ts';
import {
  leaveForOrder,
  returnToStockOrders,
  useStockOrder,
} from '#src/catalog/stock-orders/stockOrderParts.tsx';
import {
  getStockOrderNextActionLabel,
  receivedItems,
  totalCost,
} from '#src/catalog/stock-orders/stockOrderRules.ts';
import { __ } from '#src/catalog/texts.ts';
import { isAwaited, isOpenStockOrder } from '#src/catalog/wire.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
import { useIsNarrowScreen } from '#src/shared-ui/viewport/useIsMobile.ts';
import { BackButton } from './flowParts.tsx';
import { ConfirmationScreen, ProductsStep, ReviewStep } from './flowSteps.tsx';
import { ReceiveAllModal, ReceivePartModal } from './receiveModals.tsx';
import { useStockOrderFlow } from './useStockOrderFlow.ts';

const { Header, Container, Footer } = Modal.FullScreen;

const footer = css({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: '200',
  maxWidth: '[800px]',
  width: 'fullWidth',
  marginInline: 'auto',
});

/** A step that refuses has said why. */
const stay = () => {};

export default function StockOrderFlow({ isReceive }: { isReceive: boolean }) {
  const { orderId = '' } = useRouteParams();
  const { data: order, error, retry } = useStockOrder(orderId);
  const title = order
    ? __('Stock order %{referenceNumber}', { referenceNumber: order.referenceNumber })
    : __('Stock order');
  return (
    <Modal.FullScreen isOpen title={title} onClose={returnToStockOrders}>
      {order ? (
        <Steps key={orderId} {...{ order, title, isReceive }} />
      ) : (
        <EditorWaiting {...{ title, error }} onRetry={retry} onClose={returnToStockOrders} />
      )}
    </Modal.FullScreen>
  );
}

function Steps({ order, title, isReceive }: { order: InventoryOrder; title: string; isReceive: boolean }) {
  const isNarrow = useIsNarrowScreen();
  const flow = useStockOrderFlow(order, isReceive);
  const { step, lines } = flow;
  const { formatPrice } = usePriceFormatter();
  const isLeaving = useRef(false);

  const [isDone, setIsDone] = useState(false);
  const isOver = isDone || !(isReceive ? isAwaited : isOpenStockOrder)(order.status);
  useEffect(() => {
    if (!isOver) return;
    isLeaving.current = true;
    leaveForOrder(order.id);
  }, [isOver, order.id]);

  async function saveDraft() {
    await withOutcome(flow.save(), { done: __('Draft saved') });
    isLeaving.current = true;
    returnToStockOrders();
  }

  const receiving = { order, items: receivedItems(lines), onDone: () => setIsDone(true) };
  return (
    <>
      <Header
        // Beside the buttons there is no room for more.
        title={isNarrow ? order.referenceNumber : title}
        prefix={step.name === 'REVIEW' && <BackButton onAction={flow.goBack} />}
        suffix={
          order.status === 'draft' && (
            <Button variant="secondary" onAction={() => saveDraft().catch(stay)}>
              {__('Save draft')}
            </Button>
          )
        }
        onClose={returnToStockOrders}
      />
      <Container>
        <div className={flowColumn}>
          {step.name === 'PRODUCTS' && <ProductsStep flow={flow} />}
          {step.name === 'REVIEW' && <ReviewStep flow={flow} />}
          {step.name === 'CONFIRMATION_SCREEN' && (
            <ConfirmationScreen order={order} isUpdated={step.isUpdated} />
          )}
        </div>
      </Container>
      {step.name !== 'CONFIRMATION_SCREEN' && (
        <Footer>
          <div className={footer}>
            <div>
              <Text font="body-xs-regular" color="neutralFaded">
                {__('Total cost')}
              </Text>
              <Text font="header-xs-semibold" tabularDigits qaType="order-total">
                {formatPrice({ price: totalCost(lines) })}
              </Text>
            </div>
            <Button size="l" onAction={() => flow.submitStockOrderStep().catch(stay)}>
              {getStockOrderNextActionLabel({ ...flow, stockOrder: order })}
            </Button>
          </div>
        </Footer>
      )}
      {isReceive && <ReceiveAllModal.Route {...receiving} />}
      {isReceive && <ReceivePartModal.Route {...receiving} />}
      <UnsavedChangesPrompt
        promptWhen={flow.isDirty}
        basePath={(isReceive ? receiveStockOrderPath : editStockOrderPath)(order.id)}
        intentionalNavigationRef={isLeaving}
      />
    </>
  );
}
