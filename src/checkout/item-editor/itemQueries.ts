/*
 * Wraps `useNewestQuery` for the editor's two reads, the item's details and the preview of its
 * changes. Both return a pair of the answer and a function to retry.
 */
import type { AnyVariables, TypedDocumentNode } from '@urql/core';
import { orderItemDetails, updateOrderItemsPreview } from '#src/checkout/data/orderItems.graphql.ts';
import type {
  orderItemDetailsQueryVariables,
  updateOrderItemsPreviewQueryVariables,
} from '#src/core/graphql/types.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';

/**
 * Only the preview waits, because its variables change as the person types.
 */
const TYPING_PAUSE = 250;

interface Asked<Variables> {
  variables: Variables;
  pause?: boolean;
}

function useAsked<Data, Variables extends AnyVariables>(
  document: TypedDocumentNode<Data, Variables>,
  { variables, pause }: Asked<Variables>,
  typingPause?: number,
) {
  // A paused query is expressed as having no variables.
  const asked = pause ? undefined : variables;
  const { isLoading, retry, ...answer } = useNewestQuery(document, asked, typingPause);
  return [{ ...answer, fetching: isLoading }, retry] as const;
}

export const useOrderItemDetailsQuery = (asked: Asked<orderItemDetailsQueryVariables>) =>
  useAsked(orderItemDetails, asked);

export const useOrderItemsPreviewQuery = (asked: Asked<updateOrderItemsPreviewQueryVariables>) =>
  useAsked(updateOrderItemsPreview, asked, TYPING_PAUSE);
