/*
 * Asks for confirmation, deletes a location and reports how it ended. Refusals come back as
 * answers rather than exceptions, so callers can compare the result with 'deleted'.
 */
import { hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { handleSettingsError } from '#src/settings/shared/handleSettingsError.ts';
import { legacyLocationsApi } from '#src/settings/shared/locations.ts';
import { __ } from '#src/settings/texts.ts';
import { EMPLOYEES_ASSIGNED_ONLY_TO_LOCATION } from '#src/settings/wire.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { AssignTeamMembersModal } from './AssignTeamMembersModal.tsx';

type Answer = 'deleted' | 'failed' | typeof EMPLOYEES_ASSIGNED_ONLY_TO_LOCATION;

/**
 * Turns each outcome into an Answer and doesn't pass on the server's error.
 */
async function deleteLocation(id: string): Promise<Answer> {
  try {
    await legacyLocationsApi.deleteLocation(id);
    toastService.addSuccessToast(__('Location deleted'));
    return 'deleted';
  } catch (error) {
    // This refusal shows no error message, since the caller opens a modal that deals with it.
    if (hasApiErrorCode(error, EMPLOYEES_ASSIGNED_ONLY_TO_LOCATION))
      return EMPLOYEES_ASSIGNED_ONLY_TO_LOCATION;
    handleSettingsError(error, __('The location could not be deleted'));
    return 'failed';
  }
}

/** Returns the action that asks, deletes the location, and first assigns people without another location elsewhere. */
export const useDeleteLocation = (id: string) => async () => {
  // Filled in by onConfirm, so it stays undefined if the person never confirms.
  let answer: Answer | undefined;
  const question = confirm({
    title: __('Delete location'),
    content: __('Are you sure you want to delete this location?'),
    ctaLabel: __('Delete'),
    variant: 'destructive',
    onConfirm: async () => {
      answer = await deleteLocation(id);
    },
  });
  // The person has closed the dialog, so nothing was sent.
  await Promise.allSettled([question]);
  // Opened only after the question has settled, so the two dialogs don't overlap. The caller still
  // receives the refusal.
  if (answer === EMPLOYEES_ASSIGNED_ONLY_TO_LOCATION) AssignTeamMembersModal.navigateTo([id]);
  return answer;
};
