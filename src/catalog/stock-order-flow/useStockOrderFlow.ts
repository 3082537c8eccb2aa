import { useState } from 'react';
import { productSelectors } from '#src/catalog/inventory/inventorySelectors.ts';
import { handleInventoryError } from '#src/catalog/shared/inventoryApi.ts';
import type { InventoryOrder, InventoryOrderItem } from '#src/catalog/shared/InventoryProduct.ts';
import {
  areAllReceived,
  hasChanges,
  type LineEdits,
  type LineEntry,
  linesOf,
  openLines,
  quantityProblem,
  receivedItems,
  toNewItem,
} from '#src/catalog/stock-orders/stockOrderRules.ts';
import {
  saveExpectedDate,
  saveStockOrderItems,
  updateStockOrderStatus,
} from '#src/catalog/stock-orders/stockOrdersApi.ts';
import { __, n__ } from '#src/catalog/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { store } from '#src/core/store/store.ts';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { ReceiveAllModal, ReceivePartModal } from './receiveModals.tsx';
import { useJoinedLines } from './useJoinedLines.ts';

function refuse(message: string) {
  toastService.addErrorToast(message);
  return new Error(message);
}

/**
 * Lines are added and deleted on the server at once. Quantities and costs that are typed stay here until the order is
 * saved.
 */
export function useStockOrderFlow(order: InventoryOrder, isReceive: boolean) {
  const [outcome, setOutcome] = useState<'created' | 'updated'>();
  const [edits, setEdits] = useState<LineEdits>({});
  const [typedDate, setExpectedDate] = useState<string>();
  const [showsProblems, setShowsProblems] = useState(false);
  const [isStarted, setIsStarted] = useState(false);

  const joinLines = useJoinedLines();

  const lines = linesOf(order, edits, isReceive);
  const expectedDate = typedDate ?? order.expectedDate ?? '';
  const isDateChanged = expectedDate !== (order.expectedDate ?? '');

  const edit = (item: InventoryOrderItem, entry: Partial<LineEntry>) =>
    setEdits((before) => ({ ...before, [item.id]: { opened: item, ...before[item.id], ...entry } }));

  /** A product that has an open line keeps it as it is. */
  async function addProductsToStockOrder(productIds: readonly string[]) {
    setIsStarted(true);
    const products = productSelectors.getInventoryListProductsDict(store.getState());
    const items = productIds
      .filter((id) => !openLines(lines).some(({ item }) => item.product.id === id))
      .map((id) => toNewItem(id, products[id], order.location.id));
    if (items.length) await saveStockOrderItems(order.id, items).catch(handleInventoryError);
    else if (productIds.length)
      toastService.addWarningToast(
        n__(
          'This product is already in your order.',
          'These products are already in your order.',
          productIds.length,
        ),
      );
  }

  function checkQuantities(mayBeEmpty: boolean) {
    const isFaulty = lines.some((line) => quantityProblem(line, mayBeEmpty));
    setShowsProblems(isFaulty);
    if (isFaulty) throw refuse(__('Check the highlighted quantities.'));
  }

  async function write() {
    const items = hasChanges(lines) ? await joinLines(order.id, lines) : [];
    if (!items) return false;
    if (items.length) await saveStockOrderItems(order.id, items);
    if (isDateChanged) await saveExpectedDate(order.id, expectedDate || null);
    // Where a colleague's figure was kept, the typed one would still count as unsaved.
    setEdits({});
    return true;
  }

  /** Rejects if the order stays open: the person has been told why, or wants to check it first. */
  async function save() {
    checkQuantities(true);
    const isSaved = await write().catch((failure: unknown) => {
      handleInventoryError(failure);
      throw failure;
    });
    if (!isSaved) throw new Error('The lines are looked at again');
  }

  async function place() {
    await save();
    const isDraft = order.status === 'draft';
    if (isDraft) await updateStockOrderStatus(order.id, 'ordered');
    setOutcome(isDraft ? 'created' : 'updated');
  }

  return {
    /** Whether anything has been put into the order: only then is a new draft worth keeping. */
    isStarted: isStarted || lines.length > 0,
    order,
    isReceive,
    outcome,
    lines,
    expectedDate,
    showsProblems,
    edit,
    setExpectedDate,
    addProductsToStockOrder,
    checkQuantities,
    save,
    place,
    allItemsReceived: areAllReceived(lines),
    isDirty: isReceive ? receivedItems(lines).length > 0 : isDateChanged || hasChanges(lines),
  };
}

export type Flow = ReturnType<typeof useStockOrderFlow>;

/** The action of the main button on the current step. */
export function useStockOrderStep({ isReceive, lines, allItemsReceived, checkQuantities, place }: Flow) {
  const { currentStepId, goTo, goToNext } = useWizardContext();
  const hasActionOnNext = isReceive || currentStepId === 'review';

  /** Rejects if the flow can't continue, after telling the person why. */
  async function submitStockOrderStep() {
    try {
      if (!lines.length) throw refuse(__('Add products to your order.'));
      checkQuantities(isReceive);
    } catch (refusal) {
      // After a reload the last step may open first, but errors can only be corrected here.
      goTo('products');
      throw refusal;
    }
    if (isReceive) {
      if (!receivedItems(lines).length) throw refuse(__('Nothing to receive, please fill quantities.'));
      return (allItemsReceived ? ReceiveAllModal : ReceivePartModal).navigateTo();
    }
    if (hasActionOnNext) await place();
    goToNext();
  }
  return { hasActionOnNext, submitStockOrderStep };
}
