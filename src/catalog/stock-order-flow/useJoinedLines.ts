import { useRef } from 'react';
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

/** Two people may fill in one order: lays the lines that this person has changed over the newest ones. */
export function useJoinedLines() {
  const opened = useRef<Record<string, InventoryOrderItem>>({});
  const { formatPrice } = usePriceFormatter();
  const join = useJoinWithStored<Figures[]>((name, value, mine) => {
    const [place, field] = name.split('.');
    const product = productSelectors.getInventoryProduct(store.getState(), mine[Number(place)]!.productId);
    const isPrice = field === 'costPrice';
    return {
      label: [product?.name, isPrice ? __('Supply price') : __('Quantity')].filter(Boolean).join(comma()),
      words: isPrice ? formatPrice({ price: value as string }) : undefined,
    };
  });

  return {
    /** An untouched line follows the others, so it counts what stood there when somebody began to type. */
    begin: (item: InventoryOrderItem) => (opened.current[item.id] ??= item),
    /** Gives what is to be sent; nothing when the person would rather look again. */
    async joinLines(orderId: string, lines: readonly Line[]): Promise<OrderedItem[] | undefined> {
      const newest = await readRecord(InventoryOrder, orderId, inventoryApi.readInventoryStockOrder);
      const stored = newest.orderItems.filter(({ processed }) => !processed).map(figuresOf);
      const isThere = ({ item }: Line) => stored.some(({ id }) => id === item.id);
      const open = openLines(lines).filter(isThere);
      const joined = await join({
        before: open.map(({ item }) => figuresOf(opened.current[item.id] ?? item)),
        mine: open.map(({ item, quantity, costPrice }) => ({
          ...figuresOf(item),
          costPrice: amountOf(costPrice),
          orderedQuantity: Number(quantity),
        })),
        stored,
      });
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
    },
  };
}
