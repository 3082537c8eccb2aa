import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import type {
  orderPreviewV2QueryVariables,
  PricedOrderFragment,
  purchaseOrderPreviewQueryVariables,
} from '#src/core/graphql/types.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { appointments_purchaseOrder } from './purchaseOrder.graphql.ts';

/** An appointment's stored order, or a preview of it. */
export type PricedOrder = PricedOrderFragment;
export type OrderPreviewV2Input = orderPreviewV2QueryVariables['input'];
export type PurchaseOrderPreviewInput = purchaseOrderPreviewQueryVariables['input'];

interface State {
  /** The drawer that all of this belongs to. */
  owner: string | null;
  purchaseOrder?: PricedOrder;
  isPurchaseOrderLoading: boolean;
  /** Without price modifiers: the latest answer, and the request that it belongs to. */
  purchaseOrderPreview?: PricedOrder;
  lastUsedQueryInput?: PurchaseOrderPreviewInput;
  /** The same for pricing with price modifiers. */
  purchaseOrderPreviewV2?: PricedOrder;
  lastV2Input?: OrderPreviewV2Input;
  previewV2HasEverSucceeded: boolean;
  previewV2SuccessCount: number;
  /** Why the latest calculation failed. */
  previewV2LastErrorCode: string | null;
}

export async function readPurchaseOrder(id: string, withModifiers: boolean): Promise<PricedOrder> {
  const { data, error } = await queryAnew(appointments_purchaseOrder, { id, withModifiers });
  if (error || !data?.order) throw error ?? new Error('No data in response');
  return data.order;
}

/**
 * The prices of the open appointment and the state of their calculation. It is reset when another appointment opens.
 */
export const purchaseOrderStore = createResettableStore(
  (): State => ({
    owner: null,
    isPurchaseOrderLoading: false,
    previewV2HasEverSucceeded: false,
    previewV2SuccessCount: 0,
    previewV2LastErrorCode: null,
  }),
  ({ set, getGeneration }) => ({
    async fetchPurchaseOrder(id: string, isPriceModifiersFlowEnabled: boolean) {
      const generation = getGeneration();
      const keep = (values: Partial<State>) => generation === getGeneration() && set(values);
      keep({ isPurchaseOrderLoading: true });
      try {
        const purchaseOrder = await readPurchaseOrder(id, isPriceModifiersFlowEnabled);
        keep({ purchaseOrder });
        return purchaseOrder;
      } finally {
        keep({ isPurchaseOrderLoading: false });
      }
    },
  }),
);
