/*
 * Loads the data that the resource form needs around its own values, and detects a change of
 * location or type during an edit. The queries pause while there is nothing to ask for. Failures
 * are handled differently: availability errors go to useFailureToast, while opening hours errors
 * go to reportError and the caller.
 */
import { useEffect } from 'react';
import { __ } from '#src/catalog/texts.ts';
import { readLocationWorkingHoursRanges } from '#src/core/entities/locationsApi.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { RESOURCE_FORM_MODES } from './resourceFormConstants.ts';
import type { ResourceFormValues } from './resourceFormValues.ts';
import { resources_getCandidateResources, resources_getResourceAvailability } from './resources.graphql.ts';
import { useFailureToast, useResourceTypes } from './useResourceTypes.ts';

export function useResourceAvailability(resourceId: string | undefined, mode: string | undefined) {
  // 'network-only' bypasses cached results, so the schedule comes from the server. A new resource
  // has no schedule to read, so that mode pauses the query.
  const [answer, refetch] = useGatewayQuery({
    query: resources_getResourceAvailability,
    variables: { resourceId: resourceId ?? '' },
    requestPolicy: 'network-only',
    pause: !resourceId || !mode || mode === RESOURCE_FORM_MODES.NEW,
  });
  useFailureToast(answer, __('Failed to fetch resource availability'));
  const { data, fetching: isFetching, error } = answer;
  return { resourceAvailability: data?.resourceAvailability, isFetching, error, refetch };
}

export function useCandidateResources(resourceIds: readonly string[]) {
  const [{ data, fetching: isLoading }] = useGatewayQuery({
    query: resources_getCandidateResources,
    variables: { input: { resourceIds: [...resourceIds] } },
    pause: resourceIds.length === 0,
  });
  // The length is tested again because a paused query may still hold the data of earlier ids.
  return { candidates: (resourceIds.length > 0 && data?.resources) || [], isLoading };
}

/** In seconds after midnight. */
export interface OpeningHours {
  dayOfWeek: string;
  startTime: number;
  endTime: number;
}

export function useLocationOpeningHoursRanges(locationId: string | null | undefined) {
  const { data, error, isLoading } = useNewestRead(locationId || undefined, async (id) => {
    const { body } = await readLocationWorkingHoursRanges<{ data?: { attributes: OpeningHours }[] } | null>(
      id,
    );
    return body?.data?.map(({ attributes }) => attributes);
  });
  // Reporting in an effect keeps a rerender with the same error and location from reporting it
  // again.
  useEffect(() => {
    if (error) reportError(error, { locationId }, { feature: 'location-opening-hours' });
  }, [error, locationId]);
  // An empty list can also mean loading or failure, so check isFetching and error before treating
  // it as closed.
  return { openingHours: data ?? [], isFetching: isLoading, error };
}

interface ChangeDetection {
  resourceId: string | null | undefined;
  formMode: string;
  initialFormValues: ResourceFormValues;
  currentValues: ResourceFormValues;
}

export function useResourceChangeDetection({
  resourceId,
  formMode,
  initialFormValues,
  currentValues,
}: ChangeDetection) {
  // Outside an edit both flags stay false, however much the values differ, and the types aren't
  // requested.
  const isEditing = formMode === RESOURCE_FORM_MODES.EDIT && Boolean(resourceId) && resourceId !== 'none';
  const { resourceTypes } = useResourceTypes({ locationIds: [] }, { pause: !isEditing });
  return {
    hasLocationChanged: isEditing && currentValues.locationId !== initialFormValues.locationId,
    hasTypeChanged: isEditing && currentValues.resourceType.id !== initialFormValues.resourceType.id,
    // Keeps the order and number of the ids, which lets MoveWarning unpack the result as before
    // and after.
    resolveResourceTypeNames: (ids: readonly string[]) =>
      ids.map((id) => resourceTypes.find((type) => type.id === id)?.name ?? id),
  };
}
