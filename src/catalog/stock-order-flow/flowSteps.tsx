import { SelectedProductsModal } from '#src/catalog/inventory/SelectedProductsModal.ts';
import { handleInventoryError } from '#src/catalog/shared/inventoryApi.ts';
import type { InventoryOrder } from '#src/catalog/shared/InventoryProduct.ts';
import { SendStockOrderModal } from '#src/catalog/stock-orders/SendStockOrderModal.ts';
import { leaveForOrder, useSourceName } from '#src/catalog/stock-orders/stockOrderParts.tsx';
import { openLines } from '#src/catalog/stock-orders/stockOrderRules.ts';
import { downloadStockOrder } from '#src/catalog/stock-orders/stockOrdersApi.ts';
import { __ } from '#src/catalog/texts.ts';
import { CheckCircleIcon } from '#src/design-icons/CheckCircleIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { OrderStepHeading, StepStart } from './flowParts.tsx';
import { EditableLine, ReviewedLine } from './orderLines.tsx';
import type { Flow } from './useStockOrderFlow.ts';

const NOTHING_CHOSEN = { allSelected: false, ids: [] };

const dateBox = css({ maxWidth: '[280px]' });
const centred = css({
  display: 'grid',
  justifyItems: 'center',
  gap: '200',
  paddingBlockStart: '800',
  textAlign: 'center',
});

const useRouteText = (order: InventoryOrder) =>
  __('From %{source} to %{location}', { source: useSourceName(order), location: order.location.name });

export function ProductsStep({ flow }: { flow: Flow }) {
  const { order, lines, isReceive } = flow;
  const above = useRouteText(order);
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
    for (const { item } of openLines(lines)) flow.edit(item.id, { quantity: String(item.orderedQuantity) });
  }
  return (
    <>
      {isReceive ? (
        <StepStart>
          <Text color="neutralFaded">{above}</Text>
          <Text as="h2" font="header-l-semibold">
            {__('What has arrived?')}
          </Text>
        </StepStart>
      ) : (
        <OrderStepHeading step={3} above={above} title={__('What do you need?')} />
      )}
      {lines.length ? (
        <>
          <ul>
            {lines.map((line) => (
              <EditableLine key={line.item.id} {...{ flow, line }} />
            ))}
          </ul>
          <Flex gap="100" wrap="wrap">
            {isReceive && (
              <Button variant="secondary" onAction={fillAll}>
                {__('Everything has arrived')}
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
        initialSelected={NOTHING_CHOSEN}
        onSubmit={({ ids }) => void flow.addProductsToStockOrder(ids)}
      />
    </>
  );
}

export const ReviewStep = ({ flow }: { flow: Flow }) => (
  <>
    <OrderStepHeading step={4} above={useRouteText(flow.order)} title={__('Check your order')} />
    <ul>
      {flow.lines.map((line) => (
        <ReviewedLine key={line.item.id} line={line} />
      ))}
    </ul>
    <div className={dateBox}>
      <TextField
        type="date"
        label={__('Expected by')}
        value={flow.expectedDate}
        onChange={({ target }) => flow.setExpectedDate(target.value)}
      />
    </div>
  </>
);

export const ConfirmationScreen = ({ order, isUpdated }: { order: InventoryOrder; isUpdated: boolean }) => (
  <StepStart>
    <div className={centred}>
      <IconThumbnail size="3xl" variant="positive" icon={CheckCircleIcon} />
      <div>
        <Text as="h2" font="header-l-semibold">
          {isUpdated ? __('Order updated') : __('Order created')}
        </Text>
        <Text color="neutralFaded">{useRouteText(order)}</Text>
      </div>
      <Text>{__('Your stock changes when you receive it.')}</Text>
      <Flex gap="100" wrap="wrap" justifyContent="center">
        <Button variant="secondary" onAction={() => leaveForOrder(order.id)}>
          {__('View order')}
        </Button>
        <Button variant="secondary" onAction={() => downloadStockOrder(order).catch(handleInventoryError)}>
          {__('Download PDF')}
        </Button>
        {order.type === 'purchase' && (
          <Button onAction={() => SendStockOrderModal.navigateTo([order.id])}>
            {__('Send email to supplier')}
          </Button>
        )}
      </Flex>
      <SendStockOrderModal.Route />
    </div>
  </StepStart>
);
