import { useFlag } from '#src/core/flags/useFlag.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { askStaffService, tellStaffService } from '#src/team/data/staffServices.ts';
import { __ } from '#src/team/texts.ts';
import type { PayRunFeeSetting } from '#src/team/wire.ts';
import * as documents from './payRunSettings.graphql.ts';
import {
  normalizeSettings,
  type PayRunSettingsFormValues,
  type PayRunSettingsInput,
  toPayRunSettingsInput,
} from './payRunSettingsValues.ts';

const TYPING_PAUSE = 250;

export function usePayRunSettings() {
  const { data, isLoading, ...read } = useNewestRead({}, () =>
    askStaffService('payruns', documents.payRunPeriodSettings, {}),
  );
  return {
    ...read,
    loading: isLoading,
    currentSettings: normalizeSettings(data?.payRunPeriodSettings.currentSetting),
    nextSettings: normalizeSettings(data?.payRunPeriodSettings.nextSetting),
    currentPeriod: data?.payPeriods[0],
  };
}

/** Only where the business may choose a day does one travel. */
export function useUpdatePayRunSettings() {
  const canStartLater = useFlag('VESKAR_PAY_RUNS_FUTURE_START_DATE');
  const inputOf = (values: PayRunSettingsFormValues) => toPayRunSettingsInput(values, canStartLater);
  return {
    canStartLater,
    inputOf,
    updatePayRunSettings: (values: PayRunSettingsFormValues) =>
      withOutcome(tellStaffService('payruns', documents.updatePayRunSettings, { input: inputOf(values) }), {
        done: __('Settings saved'),
        failed: __('Failed to update pay run settings'),
      }),
  };
}

/** The first periods that settings would bring. */
export const usePayRunPreview = (input: PayRunSettingsInput | undefined) =>
  useNewestRead(
    input,
    async (settings) => {
      const answer = await askStaffService('payruns', documents.payRunPeriodPreview, { input: settings });
      return answer.payRunPeriodPreview;
    },
    TYPING_PAUSE,
  );

export const usePayRunFees = () =>
  useNewestRead({}, async () => {
    const { provider } = await askStaffService('payruns', documents.payRunSettings, {});
    return provider.feeSettings;
  });

export const updatePayRunFees = (feeSettings: PayRunFeeSetting[]) =>
  tellStaffService('payruns', documents.updatePayRunFeeSettings, { input: { feeSettings } });
