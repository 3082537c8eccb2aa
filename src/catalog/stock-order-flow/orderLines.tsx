/*
 * Draws one order line, either as a row of fields or as a plain row for checking. Both look the
 * product up in the store and draw nothing while it is missing. The rows keep no figures of their
 * own: typed text goes to the flow's edit and returns through the line, where it waits for the
 * order to be saved. Deleting and duplicating don't wait but go to the server at once.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { productSelectors } from '#src/catalog/inventory/inventorySelectors.ts';
import { ProductLine } from '#src/catalog/inventory/ProductLine.tsx';
import { sumStockQuantities } from '#src/catalog/inventory/stockFigures.ts';
import { handleInventoryError } from '#src/catalog/shared/inventoryApi.ts';
import type { InventoryOrderItem } from '#src/catalog/shared/InventoryProduct.ts';
import { StockOrderItemReceivedBadge } from '#src/catalog/stock-orders/StockOrderItemReceivedBadge.tsx';
import { type Line, lineCost, quantityProblem } from '#src/catalog/stock-orders/stockOrderRules.ts';
import { deleteInventoryStockOrderItem } from '#src/catalog/stock-orders/stockOrdersApi.ts';
import { __ } from '#src/catalog/texts.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { CopyIcon } from '#src/design-icons/CopyIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { NumberField } from '#src/design-system/number-fields/NumberField.tsx';
import { useDecimalInput } from '#src/design-system/number-fields/useDecimalInput.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { Tooltip } from '#src/shared-ui/page-frames/Tooltip.tsx';
import type { Flow } from './useStockOrderFlow.ts';

const RULE = '1px solid var(--color-border-neutral-faded)';
/**
 * A fieldset won't shrink below its content by default, so minWidth '0' and the minmax(0, 1fr)
 * column let long product names give way instead of widening the page. From tablet size on, the
 * figures get the 360px column in the middle and the button is aligned with the bottom of the
 * fields.
 */
const editable = css({
  minWidth: '0',
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr) auto',
  alignItems: 'center',
  gap: '150',
  paddingBlock: '150',
  borderBlockEnd: RULE,
  tablet: { gridTemplateColumns: 'minmax(0, 1fr) 360px auto', '& > button': { alignSelf: 'end' } },
});
// On a phone these fields have their own row, below the name and its button.
const figures = css({
  display: 'grid',
  gridTemplateColumns: '1fr 1.3fr 88px',
  alignItems: 'end',
  gap: '150',
  gridColumn: '1 / -1',
  gridRow: '2',
  tablet: { gridColumn: '2', gridRow: '1' },
});
/**
 * Takes the place of the quantity and cost fields, hence two columns; the line's cost stays in the
 * third.
 */
const settled = css({ gridColumn: 'span 2', paddingBlockEnd: '100' });
/**
 * Full width on a phone; on wider screens it starts at the second column, below the fields it
 * refers to.
 */
const problemLine = css({ gridColumn: '1 / -1', tablet: { gridColumn: '2 / -1' } });
const reviewed = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr) auto',
  alignItems: 'center',
  gap: '150',
  paddingBlock: '150',
  borderBlockEnd: RULE,
});

/**
 * Subscribes the row to the stored product, so it redraws when that changes. The result can be
 * missing, and callers must check for it after their other hooks.
 */
const useProductOf = ({ product }: InventoryOrderItem) =>
  useSelector((state: StoreState) => productSelectors.getInventoryProduct(state, product.id));

/**
 * Removes one line on the server without waiting for the order to be saved. EditableLine offers it
 * only while the line isn't processed.
 */
function StockOrderItemDeleteButton({
  orderId,
  orderItem,
}: {
  orderId: string;
  orderItem: InventoryOrderItem;
}) {
  // Stays busy after a successful request until the line has disappeared from the list.
  const [isDeleting, setIsDeleting] = useState(false);
  function remove() {
    setIsDeleting(true);
    // Only failure is handled here. The button is released before the error is reported, so the
    // person can try again.
    deleteInventoryStockOrderItem(orderId, orderItem.id).catch((failure: unknown) => {
      setIsDeleting(false);
      handleInventoryError(failure);
    });
  }
  return (
    <Button
      id="trash-icon-btn"
      variant="tertiary"
      icon={TrashIcon}
      isLabelHidden
      isPending={isDeleting}
      onAction={remove}
    >
      {__('Delete')}
    </Button>
  );
}

/**
 * Offered on processed lines to order the same product again. Only the product id is passed on, so
 * the new line is built from the product and doesn't copy this line's quantity or cost. If the
 * product already has an open line, the flow adds nothing and shows a warning.
 */
const StockOrderItemDuplicateButton = ({
  orderItem,
  addProductsToStockOrder,
}: Pick<Flow, 'addProductsToStockOrder'> & { orderItem: InventoryOrderItem }) => (
  <Tooltip title={__('Duplicate item')} offset={{ left: 12 }}>
    <Button
      variant="tertiary"
      icon={CopyIcon}
      isLabelHidden
      onAction={() => addProductsToStockOrder([orderItem.product.id])}
    >
      {__('Duplicate item')}
    </Button>
  </Tooltip>
);

/**
 * A component of its own because useDecimalInput is a hook: EditableLine needs this field for open
 * lines only and couldn't call the hook under that condition. The price may be left empty.
 */
function CostField(binding: { value: string; onChange: (text: string) => void }) {
  const currencySymbol = useSelector(providerSelectors.getCurrencySymbol);
  return (
    <NumberField
      label={__('Supply price')}
      size="small"
      maxLength={12}
      prefix={<NumberField.TextPrefix>{currencySymbol}</NumberField.TextPrefix>}
      {...useDecimalInput({ ...binding, onlyPositive: true, allowEmpty: true })}
    />
  );
}

/**
 * The row has two states. An open line has fields for quantity and cost and can be deleted; a
 * processed one shows what was received and can only be duplicated.
 */
export function EditableLine({ flow, line }: { flow: Flow; line: Line }) {
  const { order, isReceive } = flow;
  const { item } = line;
  const product = useProductOf(item);
  const { formatPrice } = usePriceFormatter();
  // This has to stay below the hooks, which must run in the same order on every render.
  if (!product) return null;

  // Nothing is marked until a check has failed. From then on the problem is worked out again on
  // each render, so the message goes away as soon as the quantity is put right. When receiving, a
  // quantity may be empty, since not every line has to arrive.
  const problem = flow.showsProblems && quantityProblem(line, isReceive);
  // Links the message to its field for screen readers; the item id keeps it unique among the rows.
  const problemId = `line-${item.id}-problem`;
  // Stock is shown for the place the goods leave. A transfer from A to B shows what A has; an
  // order without a source location shows the stock at its destination.
  const shelf = order.sourceLocation ?? order.location;
  const stock = product.unlimitedStock
    ? __('Unlimited')
    : formatNumber(sumStockQuantities(product.quantities, shelf.id));
  // Someone receiving goods compares with the ordered quantity, while someone ordering needs to
  // know what is in stock.
  const detail =
    isReceive || item.processed
      ? __('Ordered quantity: %{orderedQuantity}', { orderedQuantity: item.orderedQuantity })
      : __('In stock at %{location}: %{quantity}', { location: shelf.name, quantity: stock });

  // The field labels are the same in every row, so the fieldset carries the product name to tell
  // the rows apart. Quantities are trimmed before they are stored: ' 12 ' becomes '12', and spaces
  // alone count as empty.
  return (
    <li data-qa="order-line">
      <fieldset aria-label={product.name} className={editable}>
        <ProductLine product={product} detail={detail} />
        <div className={figures}>
          {item.processed ? (
            <div className={settled}>
              <StockOrderItemReceivedBadge orderItem={item} />
              <Text font="body-xs-regular" color="neutralFaded">
                {__('Received quantity: %{receivedQuantity}', { receivedQuantity: item.receivedQuantity })}
              </Text>
            </div>
          ) : (
            <>
              <NumberField
                label={isReceive ? __('Received') : __('Quantity')}
                size="small"
                inputMode="numeric"
                maxLength={9}
                value={line.quantity}
                isError={Boolean(problem)}
                aria-describedby={problem ? problemId : undefined}
                onChange={({ target }) => flow.edit(item, { quantity: target.value.trim() })}
              />
              <CostField value={line.costPrice} onChange={(costPrice) => flow.edit(item, { costPrice })} />
            </>
          )}
          <Text font="body-s-semibold" tabularDigits css={{ textAlign: 'end', paddingBlockEnd: '100' }}>
            {formatPrice({ price: lineCost(line) })}
          </Text>
        </div>
        {item.processed ? (
          <StockOrderItemDuplicateButton
            orderItem={item}
            addProductsToStockOrder={flow.addProductsToStockOrder}
          />
        ) : (
          <StockOrderItemDeleteButton orderId={order.id} orderItem={item} />
        )}
        {problem && (
          <Text id={problemId} className={problemLine} font="body-xs-medium" color="danger">
            {problem}
          </Text>
        )}
      </fieldset>
    </li>
  );
}

/**
 * The read-only counterpart of EditableLine, showing the figures as they will be saved, with the
 * line's cost at the end.
 */
export function ReviewedLine({ line }: { line: Line }) {
  const product = useProductOf(line.item);
  const { formatPrice } = usePriceFormatter();
  if (!product) return null;
  // The figures are still text here, so they are converted before formatting; an empty one becomes
  // 0. The bdi element below keeps the quantity in front of the price when the page runs from
  // right to left.
  const detail = `${formatNumber(Number(line.quantity))} × ${formatPrice({ price: Number(line.costPrice) })}`;
  return (
    <li data-qa="order-line" className={reviewed}>
      <ProductLine product={product} detail={<bdi dir="ltr">{detail}</bdi>} />
      <Text font="body-s-semibold" tabularDigits>
        {formatPrice({ price: lineCost(line) })}
      </Text>
    </li>
  );
}
