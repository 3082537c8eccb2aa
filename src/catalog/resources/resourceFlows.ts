/*
 * Provides the hooks that create or update a resource and update a resource type, each giving an
 * action and a flag for whether it is running. An action passes its values to a runner, with
 * handlers that show toasts, invalidate the request cache and call the caller's onSuccess.
 * Creation also goes through an idempotency key, with a lookup by name to tell whether the
 * resource exists.
 */
import { useState } from 'react';
import { resourceRequestCache } from '#src/catalog/shared/resourceRequestCache.ts';
import { __, n__ } from '#src/catalog/texts.ts';
import { RESOURCE_IS_BOOKED } from '#src/catalog/wire.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import type {
  Resources_CreateResourceInput,
  Resources_UpdateResourceInput,
  Resources_UpdateResourceTypeInput,
} from '#src/core/graphql/types.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { getApiErrorMeta } from '#src/core/json-api/formErrors.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import {
  runCreateResource,
  runUpdateResource,
  runUpdateResourceType,
  type SaveHandlers,
  UnknownError,
} from './resourceRunners.ts';
import { resources_getCandidateResources } from './resources.graphql.ts';

/** Returns the action, whose result and errors are unchanged, and whether it is running. */
function useAsyncActionWithPending<Args extends unknown[], Result>(
  action: (...args: Args) => Promise<Result>,
) {
  // A count rather than a boolean, because calls may overlap: when the first of two ends, 2 drops
  // to 1 and the action still counts as running.
  const [running, setRunning] = useState(0);
  const run = useStableCallback((...args: Args) => {
    setRunning((count) => count + 1);
    return action(...args).finally(() => setRunning((count) => count - 1));
  });
  return [run, running > 0] as const;
}

/** Only `onSuccess` tells that it was saved: the promises also resolve after some refusals. */
interface FlowOptions {
  onSuccess?: () => void;
}

const handlersFor = ({ onSuccess }: FlowOptions, done: string, failed: string): SaveHandlers => ({
  onSuccess() {
    toastService.addSuccessToast(done);
    // The cache is invalidated before the caller's callback, so reads started there come after it.
    resourceRequestCache.invalidateCache();
    onSuccess?.();
  },
  onError(error, duplicate) {
    const booked = getApiErrorMeta<{ count: number }>(error, RESOURCE_IS_BOOKED);
    // If both duplicate flags are set, only the name is reported. The next branch needs no flag
    // test, because finishSave passes `duplicate` only when at least one flag is true.
    if (duplicate?.duplicateNameError)
      toastService.addErrorToast(__('Resource with this name already exists'));
    else if (duplicate)
      toastService.addErrorToast(__('Resource with this internal reference already exists'));
    else if (booked)
      toastService.addErrorToast(
        n__(
          'This resource has %{count} upcoming booking. Move or cancel it before you change the location.',
          'This resource has %{count} upcoming bookings. Move or cancel them before you change the location.',
          booked.count,
        ),
      );
    else reportAndToastError(error instanceof Error ? error : new UnknownError(), failed);
  },
});

/**
 * A resource at the same location with exactly the same name counts as the one being created. A
 * failed lookup throws, since returning false would claim that the resource is absent.
 */
async function isThere({ name, locationId }: Resources_CreateResourceInput) {
  const { data, error } = await queryAnew(resources_getCandidateResources, {
    input: { locationIds: [locationId] },
  });
  if (data) return data.resources.some((resource) => resource.name === name);
  reportAndToastError(error, __('Failed to create resource'));
  throw error;
}

export function useCreateResource(options: FlowOptions) {
  const withKey = useIdempotencyKey(isThere);
  const [createResource, isSubmitting] = useAsyncActionWithPending((values: Resources_CreateResourceInput) =>
    withKey(values, (idempotencyKey) =>
      runCreateResource(
        { ...values, idempotencyKey },
        handlersFor(options, __('Resource created'), __('Failed to create resource')),
      ),
    ),
  );
  return { createResource, isSubmitting };
}

export function useUpdateResource(options: FlowOptions) {
  const [updateResource, isSubmitting] = useAsyncActionWithPending((values: Resources_UpdateResourceInput) =>
    runUpdateResource(values, handlersFor(options, __('Resource updated'), __('Failed to update resource'))),
  );
  return { updateResource, isSubmitting };
}

export function useUpdateResourceType(options: FlowOptions) {
  const [updateResourceType, isSubmitting] = useAsyncActionWithPending(
    (values: Resources_UpdateResourceTypeInput) => {
      // runUpdateResourceType takes no error handler and rejects on failure, so onError is
      // attached with catch. It gets no `duplicate` argument there, which leaves the two duplicate
      // toasts to resource saves.
      const { onSuccess, onError } = handlersFor(
        options,
        __('Resource type updated'),
        __('Failed to update resource type'),
      );
      return runUpdateResourceType(values, onSuccess).catch(onError);
    },
  );
  return { updateResourceType, isSubmitting };
}
