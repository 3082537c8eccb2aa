/*
 * Reads and saves the on/off switches for commission rules through the commissions endpoint of the
 * team's services. Reading is a hook that returns the switches together with the loading state,
 * error and retry. Saving is a plain async function that a form can await, so a rejected save can
 * keep the form open.
 */
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { handleSettingsError } from '#src/settings/shared/handleSettingsError.ts';
import { askStaffService, tellStaffService } from '#src/team/data/staffServices.ts';
import { __ } from '#src/team/texts.ts';
import type { CommissionRule } from '#src/team/wire.ts';
import * as documents from './globalCommissionSettings.graphql.ts';

export type GlobalCommissionSettings = Partial<Record<CommissionRule, boolean>>;

export function useGlobalCommissionSettings() {
  const { data, isLoading, error, retry } = useNewestRead({}, () =>
    askStaffService('commissions', documents.globalCommissionSettings, {}),
  );
  // Without an answer this is an empty object, so each rule reads as undefined rather than false.
  const globalCommissionSettings: GlobalCommissionSettings = data?.globalCommissionSettings ?? {};
  return { globalCommissionSettings, fetching: isLoading, error, retry };
}

/** Settings that are left out stay as they are. If saving fails, it shows an error and rejects. */
export async function updateGlobalCommissionsSettings(input: GlobalCommissionSettings) {
  try {
    const answer = await tellStaffService('commissions', documents.updateGlobalCommissionSettings, { input });
    // An answer without an id counts as a failure. Throwing inside the try sends it through the
    // same notice and rethrow as a failed request.
    if (!answer.updateGlobalCommissionSettings.id) throw new Error('unexpected error');
  } catch (error) {
    handleSettingsError(error, __('Could not update commissions settings.'));
    throw error;
  }
}
