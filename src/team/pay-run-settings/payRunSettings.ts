/*
 * Reads and writes the pay run settings and fees through the staff service. The page's hook and
 * the open editor share one read of the schedule, and saving and preview share one conversion of
 * the form's values, so each pair works with the same data. Fees are stored as a whole list, which
 * is why switching one begins with a read. The hooks hold what was read, while the writes only
 * send, so a caller has to reload after a write.
 */
import { useFlag } from '#src/core/flags/useFlag.ts';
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

/**
 * Given only to the preview, whose input changes as the form is edited; the other reads here have
 * a fixed input and need no pause.
 */
const TYPING_PAUSE = 250;

async function readPayRunSettings() {
  const { payRunPeriodSettings, payPeriods } = await askStaffService(
    'payruns',
    documents.payRunPeriodSettings,
    {},
  );
  // Both settings are normalized, so a missing one is null and a missing field within one is null
  // too. The current period is the first one sent, or undefined if the list is empty.
  return {
    currentSettings: normalizeSettings(payRunPeriodSettings.currentSetting),
    nextSettings: normalizeSettings(payRunPeriodSettings.nextSetting),
    currentPeriod: payPeriods[0],
  };
}

const TABLES = ['paySchedules'] as const;

export function usePayRunSettings() {
  // The empty object stands for "no parameters". It can't be undefined, because a read without
  // input isn't carried out.
  const { data, isLoading, ...read } = useNewestRead({}, readPayRunSettings);
  return {
    ...read,
    loading: isLoading,
    currentSettings: data?.currentSettings ?? null,
    nextSettings: data?.nextSettings ?? null,
    currentPeriod: data?.currentPeriod,
  };
}

/** The planned settings, otherwise the current ones without their start date, which is in the past. */
export const toPlannedValues = (next: PayRunSettings | null, current: PayRunSettings | null) =>
  toPayRunSettingsFormValues(next ?? (current && { ...current, validFrom: null }));

/** The stored settings, which the editor follows while it is open. */
export const STORED_PAY_RUN_SETTINGS = {
  async read() {
    // Goes through toPlannedValues just like the form's initial values, so the two can be compared
    // field by field without false differences.
    const { nextSettings, currentSettings } = await readPayRunSettings();
    return toPlannedValues(nextSettings, currentSettings);
  },
  tables: TABLES,
};

/** A start date is sent only if the business can choose one. */
export function useUpdatePayRunSettings() {
  // The same flag decides whether the start fields are shown and whether a start date is sent, so
  // a planned date that the user can't see isn't sent either.
  const canStartLater = useFlag('VESKAR_PAY_RUNS_FUTURE_START_DATE');
  const inputOf = (values: PayRunSettingsFormValues) => toPayRunSettingsInput(values, canStartLater);
  return {
    canStartLater,
    inputOf,
    // Rejects if the save fails, after the message has been shown; the editor relies on this to
    // stay open.
    updatePayRunSettings: (values: PayRunSettingsFormValues) =>
      withOutcome(tellStaffService('payruns', documents.updatePayRunSettings, { input: inputOf(values) }), {
        done: __('Settings saved'),
        failed: __('Failed to update pay run settings'),
      }),
  };
}

/** The first pay periods that these settings would give. */
export const usePayRunPreview = (input: PayRunSettingsInput | undefined) =>
  useNewestRead(
    input,
    async (settings) => {
      // The settings come from the hook's argument and not from the enclosing input, so an answer
      // belongs to the values it was asked for.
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
  return useNewestRead({}, readPayRunFees);
}

/** All fees are sent, so the others are taken from the latest stored settings. */
export async function switchPayRunFee(fee: PayRunFeeSetting, isOn: boolean) {
  // Read anew and not taken from the card, so a fee that was changed elsewhere in the meantime
  // isn't set back.
  const stored = await readPayRunFees();
  // The changed fee follows isOn and the others keep their stored state. With only booking fees
  // stored, switching on new client fees sends both; switching off booking fees sends an empty
  // list. Going through the known fees also rules out duplicates.
  const feeSettings = Object.values(PAY_RUN_FEE_SETTINGS).filter((one) =>
    one === fee ? isOn : stored.includes(one),
  );
  return tellStaffService('payruns', documents.updatePayRunFeeSettings, { input: { feeSettings } });
}
