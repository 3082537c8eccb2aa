/*
 * Holds the rules for stock order lines and labels as pure functions, without React or requests.
 * `linesOf` merges an order's items with what has been typed, and the other line functions take
 * its result to check quantities, add up costs, detect changes and build a receipt. Processed
 * lines are fixed: edits to them are ignored, and they are left out of changes and receipts. Typed
 * values stay text until a cost or a request is computed.
 */
import { validateQuantity } from '#src/catalog/inventory/quantityRules.ts';
import type {
  InventoryOrder,
  InventoryOrderItem,
  InventoryProduct,
} from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/texts.ts';
import { isAwaited } from '#src/catalog/wire.ts';
import { addAmounts, multiplyAmount } from '#src/localisation/money/money.ts';
import type { OrderedItem, Receipt } from './stockOrdersApi.ts';

/** The values in a line's fields. The quantity is the ordered one or, while receiving, the received one. */
export interface LineEntry {
  quantity: string;
  costPrice: string;
}
/** What somebody has typed into a line, with the line as it was when they began. */
type LineEdit = Partial<LineEntry> & { opened: InventoryOrderItem };
/**
 * Keyed by the id of the order item. A line without an entry is untouched.
 */
export type LineEdits = Readonly<Record<string, LineEdit | undefined>>;
export type Line = LineEntry & { item: InventoryOrderItem } & Partial<Pick<LineEdit, 'opened'>>;

/**
 * The edit is spread last, so typed fields win and the others still follow the order. While
 * receiving, an untouched quantity starts empty, so nothing counts as received until somebody
 * enters it. An ordered quantity of 0 is also shown as an empty field.
 */
export function linesOf({ orderItems }: InventoryOrder, edits: LineEdits, isReceive: boolean): Line[] {
  return orderItems.map((item) => {
    const { processed, costPrice, orderedQuantity, receivedQuantity } = item;
    if (processed) return { item, costPrice, quantity: String(receivedQuantity) };
    return { item, costPrice, quantity: isReceive ? '' : String(orderedQuantity || ''), ...edits[item.id] };
  });
}

export const openLines = (lines: readonly Line[]) => lines.filter(({ item }) => !item.processed);

/** A field may contain an unfinished number, such as "4." */
export const amountOf = (text: string) => (Number(text) ? text.replace(/^\./, '0.').replace(/\.$/, '') : '0');

/**
 * An invalid quantity costs nothing, so the total stays a number during typing. "4." at a quantity
 * of 3 is multiplied as "4" by 3.
 */
export const lineCost = ({ quantity, costPrice }: LineEntry) =>
  multiplyAmount(amountOf(costPrice), validateQuantity(quantity) ? 0 : Number(quantity));
export const totalCost = (lines: readonly LineEntry[]) => addAmounts(...lines.map(lineCost));

/**
 * While an empty field is allowed, the text is checked as it stands. Otherwise it is read as 0 and
 * checked with 1 as the limit.
 */
export const quantityProblem = ({ item, quantity }: Line, mayBeEmpty: boolean) =>
  item.processed ? undefined : mayBeEmpty ? validateQuantity(quantity) : validateQuantity(quantity || '0', 1);

/**
 * Compares numbers and not text, so "4.0" against "4" is no change, nor is an empty quantity
 * against 0.
 */
export const hasChanges = (lines: readonly Line[]) =>
  openLines(lines).some(
    ({ item, quantity, costPrice }) =>
      Number(quantity) !== item.orderedQuantity || Number(costPrice) !== Number(item.costPrice),
  );

/**
 * Lines left empty or at 0 are omitted, and so is text that isn't a number, since NaN is not above
 * 0.
 */
export const receivedItems = (lines: readonly Line[]): Receipt['items'] =>
  openLines(lines)
    .filter(({ quantity }) => Number(quantity) > 0)
    .map(({ item, quantity, costPrice }) => ({
      id: item.id,
      costPrice: amountOf(costPrice),
      receivedQuantity: Number(quantity),
    }));

/**
 * Also true if no open line is left. More than was ordered is enough too.
 */
export const areAllReceived = (lines: readonly Line[]) =>
  openLines(lines).every(({ item, quantity }) => Number(quantity) >= item.orderedQuantity);

export function toNewItem(
  productId: string,
  product: Pick<InventoryProduct, 'costPrice' | 'reorderPoints'> | undefined,
  sourceLocationId: string | undefined,
): OrderedItem {
  // Without a source location there is no reorder point to look for, and the line starts at 0.
  const point = sourceLocationId
    ? product?.reorderPoints?.find(({ location }) => location === sourceLocationId)
    : undefined;
  // `||` also replaces an empty cost price, while `??` replaces only a missing quantity.
  return { productId, costPrice: product?.costPrice || 0, orderedQuantity: point?.quantity ?? 0 };
}

interface NextAction {
  stockOrder?: Pick<InventoryOrder, 'status'> | null;
  isReceive: boolean;
  allItemsReceived: boolean;
  hasActionOnNext: boolean;
}

/**
 * The order of the checks matters. A draft gets "Create order" even if `isReceive` is set, because
 * it isn't awaited yet.
 */
export function getStockOrderNextActionLabel({
  stockOrder,
  isReceive,
  allItemsReceived,
  hasActionOnNext,
}: NextAction) {
  if (!stockOrder) return '';
  if (!hasActionOnNext) return __('Next step');
  if (!isAwaited(stockOrder.status)) return __('Create order');
  if (!isReceive) return __('Update order');
  return allItemsReceived ? __('Receive and complete') : __('Receive order');
}

/**
 * The complete case comes first, so 6 of 5 is received, and so is 0 of 0.
 */
export function getReceivedState({
  receivedQuantity,
  orderedQuantity,
}: Pick<InventoryOrderItem, 'receivedQuantity' | 'orderedQuantity'>) {
  if (receivedQuantity >= orderedQuantity) return { label: __('Received'), variant: 'positive' } as const;
  return receivedQuantity
    ? ({ label: __('Partially Received'), variant: 'warning' } as const)
    : ({ label: __('Not received'), variant: 'danger' } as const);
}
