/*
 * Loads and saves the provider's waitlist settings and offers a hook that keeps them for a view.
 * Both requests go to the server; the hook loads on mount and lets the view replace its copy after
 * a change.
 */
import { useState } from 'react';
import { __ } from '#src/appointments/texts.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import type { updateWaitlistProviderSettingsMutationVariables } from '#src/core/graphql/types.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { updateWaitlistProviderSettings, waitlistProviderSettings } from './waitlistSettings.graphql.ts';

export type WaitlistSettings = updateWaitlistProviderSettingsMutationVariables['input'];

const AREA = { area: 'waitlists' };

/** `isSilent` is for views that show the error themselves. */
export async function fetchWaitlistSettings({ isSilent = false } = {}) {
  const { data, error } = await queryAnew(waitlistProviderSettings, {});
  if (error) console.error(error);
  // Only a lost connection rejects. With other errors the caller gets null if no settings came
  // back.
  if (error?.networkError) {
    if (!isSilent) toastService.addErrorToast(__('Failed to fetch waitlist settings'));
    reportError(error, AREA);
    throw error;
  }
  return data?.waitlistProviderSettings ? data : null;
}

/** Rejects if the settings couldn't be saved, after telling the person. */
export async function updateWaitlistSettings(input: WaitlistSettings) {
  const { data, error } = await mainGraphqlClient.mutation(updateWaitlistProviderSettings, { input });
  if (data?.updateWaitlistProviderSettings) return data.updateWaitlistProviderSettings;
  // Keeps the original error as the cause, while monitoring gets one steady message.
  const failure = new Error('Failed to update waitlist settings', { cause: error });
  toastService.addErrorToast(__('Failed to update waitlist settings. Try again later'));
  reportError(failure, AREA);
  console.error(error);
  throw failure;
}

export function useWaitlistSettings(options?: { isSilent?: boolean }) {
  const { data, loading, error, retry } = useLoadOnMount(() => fetchWaitlistSettings(options));
  // Setting this changes only the local copy; saving goes through updateWaitlistSettings.
  const [updated, setWaitlistSettings] = useState<WaitlistSettings>();
  // A local copy wins over the loaded one. Undefined means that neither is there, as during the
  // first load.
  const waitlistSettings = updated ?? data?.waitlistProviderSettings ?? undefined;
  return { waitlistSettings, setWaitlistSettings, loading, error, retry };
}
