/*
 * Reads resource types and sorts them and their resources, either once through `readResourceTypes`
 * or live through the `useResourceTypes` hook. The hook shows cached data first, then asks the
 * network, and asks again when the shared resource cache is invalidated. Its failures pass through
 * `useFailureToast`.
 */
import { useCallback, useEffect, useMemo, useRef } from 'react';
import { resourceRequestCache } from '#src/catalog/shared/resourceRequestCache.ts';
import { __ } from '#src/catalog/texts.ts';
import { ORDER_BY_SORTING_ID } from '#src/core/entities/orderBySortingId.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type {
  Resources_QueryResourcesInput,
  resources_getResourceTypesQuery,
} from '#src/core/graphql/types.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { resources_getResourceTypes } from './resources.graphql.ts';

/** Of several failures in a row, only the first shows a toast. */
export function useFailureToast({ data, error }: { data?: unknown; error?: unknown }, text: string) {
  // A ref, because changing it must not cause another render.
  const hasTold = useRef(false);
  useEffect(() => {
    if (error && !hasTold.current) {
      reportError(error);
      if (text) toastService.addErrorToast(text);
    }
    // With neither error nor data the flag stays as it was, so a reload in between doesn't repeat
    // the toast. Failure, failure, success, failure gives two toasts.
    if (error || data) hasTold.current = Boolean(error);
  }, [data, error, text]);
}

/**
 * `toSorted` and the spread make copies, so the query's cached result isn't changed.
 */
const inOrder = (types: resources_getResourceTypesQuery['resourceTypes']) =>
  types
    .map((type) => ({ ...type, resources: type.resources.toSorted(ORDER_BY_SORTING_ID) }))
    .toSorted(ORDER_BY_SORTING_ID);

/** As they are by now: the types with those of their resources that can be booked. */
export const readResourceTypes = async () =>
  inOrder(
    (await readOrThrow(resources_getResourceTypes, { input: { locationIds: [], states: ['ACTIVE'] } }))
      .resourceTypes,
  );

interface Options {
  pause?: boolean;
  /** The view shows the error itself. */
  isSilent?: boolean;
}

/** The business's types with their resources, both in its own order. */
export function useResourceTypes(
  input: Resources_QueryResourcesInput = {},
  { pause = false, isSilent = false }: Options = {},
) {
  const [answer, run] = useGatewayQuery({
    query: resources_getResourceTypes,
    variables: { input },
    requestPolicy: 'cache-and-network',
    pause,
  });
  useFailureToast(answer, isSilent ? '' : __('Failed to fetch resource types'));

  const refetch = useCallback(() => run({ requestPolicy: 'network-only' }), [run]);
  // A paused hook doesn't listen, so an invalidation can't start its query.
  useEffect(() => (pause ? undefined : resourceRequestCache.onInvalidate(refetch)), [pause, refetch]);

  // Tied to `data` alone, so the list keeps its identity when just the fetching state changes.
  const resourceTypes = useMemo(() => inOrder(answer.data?.resourceTypes ?? []), [answer.data]);
  return { resourceTypes, isFetching: answer.fetching, error: answer.error, refetch };
}

export type ResourceType = ReturnType<typeof useResourceTypes>['resourceTypes'][number];
