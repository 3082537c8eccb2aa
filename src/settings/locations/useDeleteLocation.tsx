/*
 * Confirms and carries out the deletion of one location. The hook offers the reachable locations
 * other than the doomed one as successors, and the select in the dialog writes the choice into a
 * local variable that `onConfirm` reads when it sends the request. The request's outcome becomes
 * an `Answer`, which the action returns and which may first open the modal for assigning team
 * members.
 */
import { useState } from 'react';
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import type { Location } from '#src/core/entities/Location.ts';
import { hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { handleSettingsError } from '#src/settings/shared/handleSettingsError.ts';
import { legacyLocationsApi } from '#src/settings/shared/locations.ts';
import { __ } from '#src/settings/texts.ts';
import { EMPLOYEES_ASSIGNED_ONLY_TO_LOCATION } from '#src/settings/wire.ts';
import { confirmEnding } from '#src/shared-ui/dependents/confirmEnding.tsx';
import { UNCONFIRMED } from '#src/shared-ui/wire.ts';
import { LocationSelect } from '#src/shared-ui/pickers/LocationPicker.tsx';
import { AssignTeamMembersModal } from './AssignTeamMembersModal.tsx';

type Answer = 'deleted' | 'failed' | typeof EMPLOYEES_ASSIGNED_ONLY_TO_LOCATION;

async function deleteLocation(
  ...request: Parameters<typeof legacyLocationsApi.deleteLocation>
): Promise<Answer> {
  try {
    await legacyLocationsApi.deleteLocation(...request);
    toastService.addSuccessToast(__('Location deleted'));
    return 'deleted';
  } catch (error) {
    // Thrown again without a toast, so that it leaves `onConfirm` and reaches `confirmEnding`.
    // Turned into 'failed', it would look to the dialog like a finished attempt.
    if (hasApiErrorCode(error, UNCONFIRMED)) throw error;
    if (hasApiErrorCode(error, EMPLOYEES_ASSIGNED_ONLY_TO_LOCATION))
      return EMPLOYEES_ASSIGNED_ONLY_TO_LOCATION;
    handleSettingsError(error, __('The location couldn’t be deleted. Please try again.'));
    return 'failed';
  }
}

interface SuccessorSelectProps {
  locations: readonly Location[];
  onChoose: (id: string) => void;
}

function SuccessorSelect({ locations, onChoose }: SuccessorSelectProps) {
  // Starts with the first location, or with undefined if there is none.
  const [id, setId] = useState(locations[0]?.id);
  return (
    <LocationSelect
      label={__('Where should we move them?')}
      locations={locations}
      value={id}
      onChange={(chosen) => {
        setId(chosen);
        onChoose(chosen);
      }}
    />
  );
}

/** Returns the action that asks, deletes the location, and first assigns people without another location elsewhere. */
export function useDeleteLocation(id: string) {
  const others = useReachableLocations().filter((other) => other.id !== id);
  return async () => {
    let answer: Answer | undefined;
    // Has to match the first value of `SuccessorSelect`, because `onChoose` runs only on a change.
    // With others A and B and an untouched select, A is shown and A is sent.
    let successorId = others[0]?.id;
    await confirmEnding({
      doomed: { kind: 'locations', ids: [id] },
      title: __('Delete location'),
      content: __('Are you sure you want to delete this location?'),
      ctaLabel: __('Delete'),
      variant: 'destructive',
      choice: (
        <SuccessorSelect
          locations={others}
          onChoose={(chosen) => {
            successorId = chosen;
          }}
        />
      ),
      onConfirm: async (isConfirmed) => {
        answer = await deleteLocation(id, { isConfirmed, successorId });
      },
    });
    // `answer` is still undefined if no request came to an end, so the modal stays shut then.
    if (answer === EMPLOYEES_ASSIGNED_ONLY_TO_LOCATION) AssignTeamMembersModal.navigateTo([id]);
    return answer;
  };
}
