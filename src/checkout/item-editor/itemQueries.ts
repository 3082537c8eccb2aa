import type { AnyVariables, TypedDocumentNode } from '@urql/core';
import { useLatestAnswer } from '#src/checkout/items/useLatestAnswer.ts';
import { orderItemDetails, updateOrderItemsPreview } from '#src/checkout/shared/orderItems.graphql.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type {
  orderItemDetailsQueryVariables,
  updateOrderItemsPreviewQueryVariables,
} from '#src/core/graphql/types.ts';

const TYPING_PAUSE = 250;

/** Always asks the service, once for the same variables. Data and error are never those of earlier ones. */
function useAskedOnce<Data, Variables extends AnyVariables>(
  document: TypedDocumentNode<Data, Variables>,
  { variables, pause = false }: { variables: Variables; pause?: boolean },
  wait = 0,
) {
  const ask = () => readOrThrow(document, variables);
  const { answer: data, error, retry } = useLatestAnswer(pause ? null : JSON.stringify(variables), ask, wait);
  return [{ data, error, fetching: !pause && !data && !error }, retry] as const;
}

export const useOrderItemDetailsQuery = (asked: {
  variables: orderItemDetailsQueryVariables;
  pause?: boolean;
}) => useAskedOnce(orderItemDetails, asked);

export const useOrderItemsPreviewQuery = (asked: {
  variables: updateOrderItemsPreviewQueryVariables;
  pause?: boolean;
}) => useAskedOnce(updateOrderItemsPreview, asked, TYPING_PAUSE);
