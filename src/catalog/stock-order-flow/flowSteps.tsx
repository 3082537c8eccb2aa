/*
 * Draws the screens of the stock order wizard: picking products or entering what arrived, checking
 * the order, and the confirmation. The two working steps share one frame that shows the route, the
 * running total and the main button, and they get their state from the flow object passed down to
 * them. What is typed goes into the flow and comes back as lines, so moving between steps keeps
 * it. The main button runs the flow's checks first, and a failed check brings the person back to
 * the products step.
 */
import type { ReactNode } from 'react';
import { SelectedProductsModal } from '#src/catalog/inventory/SelectedProductsModal.ts';
import { handleInventoryError } from '#src/catalog/shared/inventoryApi.ts';
import type { InventoryOrder } from '#src/catalog/shared/InventoryProduct.ts';
import { SendStockOrderModal } from '#src/catalog/stock-orders/SendStockOrderModal.ts';
import { leaveForOrder, useSourceName } from '#src/catalog/stock-orders/stockOrderParts.tsx';
import {
  getStockOrderNextActionLabel,
  openLines,
  totalCost,
} from '#src/catalog/stock-orders/stockOrderRules.ts';
import { downloadStockOrder } from '#src/catalog/stock-orders/stockOrdersApi.ts';
import { __ } from '#src/catalog/texts.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { DateSelect } from '#src/shared-ui/pickers/DateSelect.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { EditableLine, ReviewedLine } from './orderLines.tsx';
import { type Flow, useStockOrderStep } from './useStockOrderFlow.ts';

/**
 * The picker opens with nothing ticked, even for products already in the order. Picking one of
 * those again does no harm, because addProductsToStockOrder leaves out ids that have an open line.
 */
const NOTHING_CHOSEN = { allSelected: false, ids: [] };

const dateBox = css({ maxWidth: '[280px]' });
// On a phone the total is a single line above the button.
const total = css({
  display: 'flex',
  alignItems: 'baseline',
  justifyContent: 'space-between',
  tablet: { display: 'block', marginInlineEnd: '100', textAlign: 'end' },
});

/**
 * This is a hook because it calls useSourceName, so it must run on every render and never behind a
 * condition.
 */
const useRouteText = (order: InventoryOrder) =>
  __('From %{source} to %{location}', { source: useSourceName(order), location: order.location.name });

interface StepProps {
  flow: Flow;
  saveDraft: () => Promise<void>;
}

/** If the order can't be saved, the step has shown the reason. */
const stay = () => {};

/**
 * The total is worked out from the flow's lines, which include unsaved edits, so it follows the
 * typing and may differ from what the server holds.
 */
const OrderTotal = ({ lines }: Pick<Flow, 'lines'>) => {
  const { formatPrice } = usePriceFormatter();
  return (
    <div className={total}>
      <Text font="body-xs-regular" color="neutralFaded">
        {__('Total cost')}
      </Text>
      <Text font="header-xs-semibold" tabularDigits qaType="order-total">
        {formatPrice({ price: totalCost(lines) })}
      </Text>
    </div>
  );
};

/**
 * The frame around both working steps. Saving a draft is offered only while the order has the
 * status 'draft'; an order in another status is saved through the main button. Both promises end
 * in stay because save and submitStockOrderStep reject to stop the flow, and an uncaught rejection
 * would surface as an error of its own.
 */
function OrderStep({ flow, saveDraft, title, children }: StepProps & { title: string; children: ReactNode }) {
  const { submitStockOrderStep, hasActionOnNext } = useStockOrderStep(flow);
  return (
    <WizardStepFrame
      width="medium"
      title={title}
      subtitle={useRouteText(flow.order)}
      summary={<OrderTotal lines={flow.lines} />}
      options={
        flow.order.status === 'draft' && (
          <Button variant="secondary" size="l" onAction={() => saveDraft().catch(stay)}>
            {__('Save draft')}
          </Button>
        )
      }
      goToNextButtonLabel={getStockOrderNextActionLabel({ ...flow, hasActionOnNext, stockOrder: flow.order })}
      onSubmit={() => submitStockOrderStep().catch(stay)}
    >
      {children}
    </WizardStepFrame>
  );
}

/**
 * The same step serves ordering and receiving; isReceive changes the title and adds the button
 * that fills in all quantities. The picker's route stands outside the check for lines, so it can
 * open from the empty state as well as from below the list. Its result needs no handling here,
 * since addProductsToStockOrder reports a failed save itself.
 */
export function ProductsStep(step: StepProps) {
  const { flow } = step;
  const { lines, isReceive } = flow;
  // One element for two places: below the list, or inside the empty state when there are no lines
  // yet.
  const add = (
    <Button
      variant="secondary"
      icon={PlusIcon}
      iconPosition="left"
      onAction={() => SelectedProductsModal.navigateTo()}
    >
      {__('Add products')}
    </Button>
  );
  function fillAll() {
    // Edits hold text, so an ordered quantity of 12 is entered as '12', just as if it had been
    // typed. Calling edit in a loop works because it updates from the previous state; otherwise
    // the last line would overwrite the others. Costs already typed are kept, as only the quantity
    // is passed.
    for (const { item } of openLines(lines)) flow.edit(item, { quantity: String(item.orderedQuantity) });
  }
  return (
    <OrderStep {...step} title={isReceive ? __('What arrived?') : __('What do you need?')}>
      {lines.length ? (
        <>
          <ul>
            {lines.map((line) => (
              <EditableLine key={line.item.id} flow={flow} line={line} />
            ))}
          </ul>
          <Flex gap="100" wrap="wrap">
            {isReceive && (
              <Button variant="secondary" onAction={fillAll}>
                {__('Everything arrived')}
              </Button>
            )}
            {add}
          </Flex>
        </>
      ) : (
        <EmptyState about="products" header={__('No products yet')}>
          {add}
        </EmptyState>
      )}
      <SelectedProductsModal.Route
        hideSelectAll
        showsSupplyPrice
        initialSelected={NOTHING_CHOSEN}
        onSubmit={({ ids }) => void flow.addProductsToStockOrder(ids)}
      />
    </OrderStep>
  );
}

/**
 * Figures can't be changed here, but the expected date can. Resetting it stores '' rather than
 * undefined: undefined would fall back to the order's own date, while '' counts as a change and is
 * saved as null, which clears the date.
 */
export const ReviewStep = (step: StepProps) => (
  <OrderStep {...step} title={__('Check your order')}>
    <ul>
      {step.flow.lines.map((line) => (
        <ReviewedLine key={line.item.id} line={line} />
      ))}
    </ul>
    <div className={dateBox}>
      <DateSelect
        label={__('Expected by')}
        value={step.flow.expectedDate}
        onChange={step.flow.setExpectedDate}
        onReset={() => step.flow.setExpectedDate('')}
      />
    </div>
  </OrderStep>
);

/**
 * Shown once the order has been placed. Mailing is offered for purchase orders only, and its
 * dialog's route is mounted here so that it opens over this screen. A failed download is reported
 * and leaves the screen as it is.
 */
export const ConfirmationScreen = ({ order, isUpdated }: { order: InventoryOrder; isUpdated: boolean }) => (
  <WizardStepFrame
    isSuccess
    title={isUpdated ? __('Order updated') : __('Order created')}
    subtitle={useRouteText(order)}
  >
    <Text>{__('Your stock will be updated when you receive the order.')}</Text>
    <Flex gap="100" wrap="wrap">
      <Button variant="secondary" onAction={() => leaveForOrder(order.id)}>
        {__('View order')}
      </Button>
      <Button variant="secondary" onAction={() => downloadStockOrder(order).catch(handleInventoryError)}>
        {__('Download PDF')}
      </Button>
      {order.type === 'purchase' && (
        <Button variant="secondary" onAction={() => SendStockOrderModal.navigateTo([order.id])}>
          {__('Send email to supplier')}
        </Button>
      )}
    </Flex>
    <SendStockOrderModal.Route />
  </WizardStepFrame>
);
