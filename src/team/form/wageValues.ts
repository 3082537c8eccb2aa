/*
 * Converts wage and timesheet settings between the server's form and the fields on screen. The
 * server counts working time in seconds, the form in hours. `toWagesFormValues` fills the gaps
 * with defaults and serves both stored and copied settings; `paysEarlierHours` isn't part of it,
 * so copying a colleague's wages leaves that choice alone.
 */
import type { TeamMemberTimesheetSettings, WageSettings, WagesAndTimesheets } from '#src/team/wire.ts';

const HOUR = 3600;

/** Amounts are decimal texts. */
interface WageValues {
  compensationType: WageSettings['calculationType'];
  hourlyRate: string;
  overtimePayEnabled: boolean;
  overtimeCalculationType: WageSettings['overtimeCalculationType'];
  overtimeRate: string;
  overtimeType: WageSettings['overtimeRateType'];
  /**
   * A number when it comes from the settings, possibly a text after editing;
   * `toWagesAndTimesheets` turns either into a number.
   */
  overtimeMultiplier: number | string;
  standardHoursPerDay: number | string;
  standardHoursPerWeek: number | string;
}

export interface WagesAndTimesheetsValues extends WageValues, TeamMemberTimesheetSettings {
  enabled: boolean;
  /** Only counts for a first wage. */
  paysEarlierHours: boolean;
}

/** Missing values get the most common settings. */
export function toWagesFormValues(wages?: Partial<WageSettings> | null): WageValues {
  const stored = wages ?? {};
  // 28800 seconds give 8 hours. Undefined passes through, so that the default applies; 0 stays 0,
  // because `??` doesn't replace it.
  const hours = (seconds: number | undefined) => seconds && seconds / HOUR;
  return {
    compensationType: stored.calculationType ?? 'NONE',
    hourlyRate: stored.hourlyRate ?? '0.00',
    overtimePayEnabled: stored.overtimeEnabled ?? false,
    overtimeCalculationType: stored.overtimeCalculationType ?? 'WEEKLY',
    overtimeRate: stored.overtimeHourlyRate ?? '0.00',
    overtimeType: stored.overtimeRateType ?? 'HOURLY_RATE',
    overtimeMultiplier: stored.overtimeMultiplier ?? 2,
    standardHoursPerDay: hours(stored.standardDayInSeconds) ?? 8,
    standardHoursPerWeek: hours(stored.standardWeekInSeconds) ?? 40,
  };
}

/**
 * The stored timesheet settings come last and so replace the "DEFAULT" entries. Without stored
 * wages, `paysEarlierHours` is true.
 */
export const toWagesAndTimesheetsValues = (stored?: WagesAndTimesheets): WagesAndTimesheetsValues => ({
  enabled: stored?.enabled ?? false,
  paysEarlierHours: !stored?.wages?.isFromToday,
  ...toWagesFormValues(stored?.wages),
  autoClockIn: 'DEFAULT',
  autoClockOut: 'DEFAULT',
  autoManageBreaks: 'DEFAULT',
  ...stored?.timesheets,
});

/**
 * The changes to the form when a colleague's settings are copied. Settings that the colleague doesn't have stay as they
 * are.
 */
export const toCopiedWages = ({ enabled, wages, timesheets }: WagesAndTimesheets) => ({
  enabled,
  ...(wages && toWagesFormValues(wages)),
  ...timesheets,
});

/**
 * The way back: 7.5 hours become 27000 seconds, an emptied amount becomes "0.00", and
 * `isFromToday` is the opposite of `paysEarlierHours`.
 */
export const toWagesAndTimesheets = (values: WagesAndTimesheetsValues): WagesAndTimesheets => ({
  enabled: values.enabled,
  wages: {
    calculationType: values.compensationType,
    hourlyRate: values.hourlyRate || '0.00',
    overtimeEnabled: values.overtimePayEnabled,
    overtimeCalculationType: values.overtimeCalculationType,
    overtimeRateType: values.overtimeType,
    overtimeHourlyRate: values.overtimeRate || '0.00',
    overtimeMultiplier: Number(values.overtimeMultiplier),
    standardDayInSeconds: Number(values.standardHoursPerDay) * HOUR,
    standardWeekInSeconds: Number(values.standardHoursPerWeek) * HOUR,
    isFromToday: !values.paysEarlierHours,
  },
  timesheets: {
    autoClockIn: values.autoClockIn,
    autoClockOut: values.autoClockOut,
    autoManageBreaks: values.autoManageBreaks,
  },
});
