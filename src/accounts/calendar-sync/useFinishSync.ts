/*
 * Turns the wizard's answers into a saved sync and moves on to the success page. The returned
 * submit handler builds the request, connecting Google first where needed, then saves it, stores
 * the result and redirects. Failures go back into the form, so the wizard stays open for another
 * try.
 */
import { useEffect, useRef } from 'react';
import { isCancelledLogin } from '#src/accounts/social/signInServices.ts';
import { __ } from '#src/accounts/texts.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import {
  buildCalendarSyncSettingsBatchRequest,
  buildCalendarSyncSettingsRequest,
  buildCustomCalendarRequest,
  buildSyncedCalendarName,
  type GoogleAuth,
} from './calendarSyncCommands.ts';
import {
  connectGoogleAccount,
  createCalendarSyncSettings,
  type SyncableEmployee,
} from './calendarSyncService.ts';
import { offeredEmployees, type SyncAnswers } from './calendarSyncSteps.tsx';
import { rememberRun } from './finishedRun.ts';

const describeFailure = (error: unknown) =>
  (error as { code?: string }).code === 'POPUP_BLOCKED'
    ? __('Allow pop-up windows to continue with %{provider}.', { provider: 'Google' })
    : __('The sync couldn’t be set up. Please try again.');

/** The action of the wizard's last step. */
export function useFinishSync(providerId: string, all: readonly SyncableEmployee[], successPath: string) {
  // When saving failed, trying again doesn't open Google's window a second time.
  const auth = useRef<GoogleAuth>(undefined);
  const isOpen = useRef(true);
  useEffect(() => {
    // Set again on mount, because React's strict mode runs the cleanup and then the effect once
    // more; without this line the wizard would count as closed.
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);

  async function buildRequest(answers: SyncAnswers) {
    const { calendarType, syncType, showsClientNames } = answers;
    // Filtering the offered people again drops ids that were chosen for an export but aren't
    // allowed for an import.
    const chosen = offeredEmployees(all, answers).filter(({ id }) => answers.employeeIds.includes(id));
    const employees = chosen.map(({ id, name }) => ({ employeeId: id, name: buildSyncedCalendarName(name) }));
    if (calendarType !== 'google') {
      if (syncType !== 'import')
        return buildCustomCalendarRequest({ syncDirection: 'export', showsClientNames, employees });
      const externalUrl = answers.externalUrl.trim();
      return buildCustomCalendarRequest({ syncDirection: 'import', externalUrl, employees });
    }
    auth.current ??= await connectGoogleAccount(providerId);
    const sync = { ...auth.current, syncDirection: syncType || 'export' };
    // The person's own calendar alone takes the single request; one colleague among the chosen
    // makes it a batch. An empty choice would also pass this test, so employees[0] relies on the
    // selection step's validation.
    return chosen.every(({ isOwn }) => isOwn)
      ? buildCalendarSyncSettingsRequest({ ...sync, name: employees[0]!.name })
      : buildCalendarSyncSettingsBatchRequest({ ...sync, employees });
  }

  return async (answers: SyncAnswers, { setErrors }: FormHelpers<SyncAnswers>) => {
    try {
      const request = await buildRequest(answers);
      // The wizard may have been closed while Google's window was open.
      if (!isOpen.current) return;
      const made = await createCalendarSyncSettings(providerId, request);
      if (!isOpen.current) return;
      // Stored before redirecting, since the success page takes its result from there.
      rememberRun(providerId, made);
      redirectTo(successPath);
    } catch (error) {
      // Closing Google's window is a choice and not a failure, so no message appears.
      if (!isCancelledLogin(error)) setErrors({ _error: describeFailure(error) });
    }
  };
}
