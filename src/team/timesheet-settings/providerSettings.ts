/*
 * Reads and saves the business's timesheet settings through the staff service. Reading turns a
 * partial or absent answer into a complete TimesheetSettings, and the hook offers that read to
 * components. Saving makes the distance a number and reports the outcome, after which the caller
 * reloads.
 */
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { askStaffService, tellStaffService } from '#src/team/data/staffServices.ts';
import { __ } from '#src/team/texts.ts';
import type { TimesheetSettings } from '#src/team/wire.ts';
import * as documents from './providerSettings.graphql.ts';

/**
 * In metres. It stands in when no distance is stored and when the submitted one is 0 or not a
 * number: '100' is saved as 100, but '' as 50.
 */
const DEFAULT_DISTANCE = 50;

/**
 * An answer of null gives four switches that are off and the default distance. A failed request
 * rejects instead of giving defaults.
 */
export async function readProviderSettings(): Promise<TimesheetSettings> {
  const { providerSettings: known } = await askStaffService('timesheets', documents.ProviderSettings, {});
  return {
    autoClockIn: known?.autoClockIn ?? false,
    autoClockOut: known?.autoClockOut ?? false,
    autoManageBreaks: known?.autoManageBreaks ?? false,
    proximityControl: known?.proximityControl ?? false,
    proximityDistanceMeters: known?.proximityDistanceMeters ?? DEFAULT_DISTANCE,
  };
}

/** The business's settings for timesheets. */
export function useProviderSettings() {
  const {
    data: settings,
    isLoading: loading,
    error,
    reload,
    retry,
  } = useNewestRead({}, readProviderSettings);
  return { settings, loading, error, reload, retry };
}

/** Shows the result, and rejects if saving failed. */
export const updateProviderSettings = (values: TimesheetSettings) =>
  withOutcome(
    tellStaffService('timesheets', documents.updateProviderSettings, {
      // A choice from a list comes as text.
      input: {
        ...values,
        proximityDistanceMeters: Number(values.proximityDistanceMeters) || DEFAULT_DISTANCE,
      },
    }),
    { done: __('Timesheet settings updated'), failed: __('Could not update timesheet settings') },
  );
