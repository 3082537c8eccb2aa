import { useFlag } from '#src/core/flags/useFlag.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { askStaffService, tellStaffService } from '#src/team/data/staffServices.ts';
import { __ } from '#src/team/texts.ts';
import { PAY_RUN_FEE_SETTINGS, type PayRunFeeSetting } from '#src/team/wire.ts';
import * as documents from './payRunSettings.graphql.ts';
import {
  normalizeSettings,
  type PayRunSettings,
  type PayRunSettingsFormValues,
  type PayRunSettingsInput,
  toPayRunSettingsFormValues,
  toPayRunSettingsInput,
} from './payRunSettingsValues.ts';

const TYPING_PAUSE = 250;

async function readPayRunSettings() {
  const { payRunPeriodSettings, payPeriods } = await askStaffService(
    'payruns',
    documents.payRunPeriodSettings,
    {},
  );
  return {
    currentSettings: normalizeSettings(payRunPeriodSettings.currentSetting),
    nextSettings: normalizeSettings(payRunPeriodSettings.nextSetting),
    currentPeriod: payPeriods[0],
  };
}

const TABLES = ['paySchedules'];

export function usePayRunSettings() {
  const { data, isLoading, ...read } = useNewestRead({}, readPayRunSettings);
  useTableChanges(TABLES, read.reload);
  return {
    ...read,
    loading: isLoading,
    currentSettings: data?.currentSettings ?? null,
    nextSettings: data?.nextSettings ?? null,
    currentPeriod: data?.currentPeriod,
  };
}

/** What is planned, else what holds: the day on which that began is no day for the next. */
export const toPlannedValues = (next: PayRunSettings | null, current: PayRunSettings | null) =>
  toPayRunSettingsFormValues(next ?? (current && { ...current, validFrom: null }));

/** What the editor follows while it is open. */
export const STORED_PAY_RUN_SETTINGS = {
  async read() {
    const { nextSettings, currentSettings } = await readPayRunSettings();
    return toPlannedValues(nextSettings, currentSettings);
  },
  tables: TABLES,
};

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

async function readPayRunFees() {
  const { provider } = await askStaffService('payruns', documents.payRunSettings, {});
  return provider.feeSettings;
}

export function usePayRunFees() {
  const read = useNewestRead({}, readPayRunFees);
  useTableChanges(['payRunFees'], read.reload);
  return read;
}

/** All of them are sent: the others as they are stored by now. */
export async function switchPayRunFee(fee: PayRunFeeSetting, isOn: boolean) {
  const stored = await readPayRunFees();
  const feeSettings = Object.values(PAY_RUN_FEE_SETTINGS).filter((one) =>
    one === fee ? isOn : stored.includes(one),
  );
  return tellStaffService('payruns', documents.updatePayRunFeeSettings, { input: { feeSettings } });
}
