import { useEffect, useState } from 'react';
import {
  resources_getCandidateResources,
  resources_getResourceAvailability,
} from '#src/catalog/shared/resources.graphql.ts';
import { __ } from '#src/catalog/shared/resourceTexts.ts';
import { useFailureToast, useResourceTypes } from '#src/catalog/shared/useResourceTypes.ts';
import { readLocationWorkingHoursRanges } from '#src/core/entities/locationsApi.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { RESOURCE_FORM_MODES } from './resourceFormConstants.ts';
import type { ResourceFormValues } from './resourceFormValues.ts';

export function useResourceAvailability(resourceId: string | undefined, mode: string | undefined) {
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
  return { candidates: (resourceIds.length > 0 && data?.resources) || [], isLoading };
}

/** In seconds after midnight. */
interface OpeningHours {
  dayOfWeek: string;
  startTime: number;
  endTime: number;
}

interface HoursAnswer {
  locationId: string;
  openingHours: OpeningHours[];
  error: Error | null;
}

export function useLocationOpeningHoursRanges(locationId: string | null | undefined) {
  const [answer, setAnswer] = useState<HoursAnswer>();
  useEffect(() => {
    if (!locationId) return undefined;
    let isWanted = true;
    readLocationWorkingHoursRanges<{ data?: { attributes: OpeningHours }[] } | null>(locationId).then(
      ({ body }) => {
        const openingHours = body?.data?.map(({ attributes }) => attributes) ?? [];
        if (isWanted) setAnswer({ locationId, openingHours, error: null });
      },
      (failure: unknown) => {
        if (!isWanted) return;
        const error = failure instanceof Error ? failure : new Error(String(failure));
        reportError(error, { locationId }, { feature: 'location-opening-hours' });
        setAnswer({ locationId, openingHours: [], error });
      },
    );
    return () => {
      isWanted = false;
    };
  }, [locationId]);

  const own = answer?.locationId === locationId ? answer : undefined;
  return {
    openingHours: own?.openingHours ?? [],
    isFetching: Boolean(locationId) && !own,
    error: own?.error ?? null,
  };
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
  const isEditing = formMode === RESOURCE_FORM_MODES.EDIT && Boolean(resourceId) && resourceId !== 'none';
  const { resourceTypes } = useResourceTypes({ locationIds: [] }, { pause: !isEditing });
  return {
    hasLocationChanged: isEditing && currentValues.locationId !== initialFormValues.locationId,
    hasTypeChanged: isEditing && currentValues.resourceType.id !== initialFormValues.resourceType.id,
    resolveResourceTypeNames: (ids: readonly string[]) =>
      ids.map((id) => resourceTypes.find((type) => type.id === id)?.name ?? id),
  };
}
