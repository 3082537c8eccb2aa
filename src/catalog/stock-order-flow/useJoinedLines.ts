/*
 * Works out which lines have to be sent when typed figures are saved. It reads the order again,
 * compares each open line as opened, as typed and as stored now, and returns only those that
 * differ from the stored ones. An empty list means there is nothing to send, while undefined stops
 * the save.
 */
import { productSelectors } from '#src/catalog/inventory/inventorySelectors.ts';
import { inventoryApi } from '#src/catalog/shared/inventoryApi.ts';
import { InventoryOrder, type InventoryOrderItem } from '#src/catalog/shared/InventoryProduct.ts';
import { amountOf, type Line, openLines } from '#src/catalog/stock-orders/stockOrderRules.ts';
import type { OrderedItem } from '#src/catalog/stock-orders/stockOrdersApi.ts';
import { __ } from '#src/catalog/texts.ts';
import { store } from '#src/core/store/store.ts';
import { readRecord } from '#src/core/store/useRecord.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { useJoinWithStored } from '#src/shared-ui/clashes/useJoinWithStored.ts';

type Figures = OrderedItem & { id: string };

const figuresOf = ({ id, product, costPrice, orderedQuantity }: InventoryOrderItem): Figures => ({
  id,
  productId: product.id,
  costPrice: amountOf(costPrice),
  orderedQuantity,
});

/** Two people may edit the same order, so this merges the lines that this person has changed into the latest ones. */
export function useJoinedLines() {
  const { formatPrice } = usePriceFormatter();
  // A name such as '2.costPrice' points to the cost of the third line in mine.
  const join = useJoinWithStored<Figures[]>((name, value, mine) => {
    const [place, field] = name.split('.');
    const product = productSelectors.getInventoryProduct(store.getState(), mine[Number(place)]!.productId);
    const isPrice = field === 'costPrice';
    return {
      label: [product?.name, isPrice ? __('Supply price') : __('Quantity')].filter(Boolean).join(comma()),
      words: isPrice ? formatPrice({ price: value as string }) : undefined,
    };
  });

  /** Returns the lines to send, or nothing if the person wants to check them first. */
  return async (orderId: string, lines: readonly Line[]): Promise<OrderedItem[] | undefined> => {
    const newest = await readRecord(InventoryOrder, orderId, inventoryApi.readInventoryStockOrder);
    const stored = newest.orderItems.filter(({ processed }) => !processed).map(figuresOf);
    // A line that was deleted or processed in the meantime drops out, and its typed figures are
    // not sent.
    const isThere = ({ item }: Line) => stored.some(({ id }) => id === item.id);
    const open = openLines(lines).filter(isThere);
    // An edited line carries the item as it was at the first edit; an untouched one has no such
    // copy, so its current item stands in.
    const joined = await join({
      before: open.map(({ item, opened = item }) => figuresOf(opened)),
      mine: open.map(({ item, quantity, costPrice }) => ({
        ...figuresOf(item),
        costPrice: amountOf(costPrice),
        orderedQuantity: Number(quantity),
      })),
      stored,
    });
    // Prices are compared as numbers, so '2.5' and '2.50' count as equal.
    const isStored = ({ id, costPrice, orderedQuantity }: Figures) =>
      stored.some(
        (one) =>
          one.id === id &&
          one.orderedQuantity === orderedQuantity &&
          Number(one.costPrice) === Number(costPrice),
      );
    return joined
      ?.filter((line) => !isStored(line))
      .map(({ productId, costPrice, orderedQuantity }) => ({ productId, costPrice, orderedQuantity }));
  };
}
