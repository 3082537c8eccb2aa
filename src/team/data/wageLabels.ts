/*
 * Gives the translated labels of wage and timesheet choices by code, through functions so that
 * texts are looked up at each call and not on loading.
 */
import { __, p__ } from '#src/team/texts.ts';
import type { TimesheetSettingMode } from '#src/team/wire.ts';

export const wageCompensationTypes = () => ({ NONE: p__('wage', 'None'), HOURLY: __('Hourly pay') });
export const overtimePeriods = () => ({ DAILY: __('Per day'), WEEKLY: __('Per week') });
export const overtimeRateTypes = () => ({ HOURLY_RATE: __('Hourly'), MULTIPLIER: __('Multiplier') });
/**
 * The return type makes a mode without a label a compile error.
 */
export const timesheetSettingModes = (): Record<TimesheetSettingMode, string> => ({
  DEFAULT: __('Workspace default'),
  ENABLED: __('Enabled'),
  DISABLED: __('Disabled'),
});
