/*
 * Tells whether a date shortcut stands for one day; any other text gives false.
 */
import { DATE_RANGE_PRESET } from '#src/core/dates/dateRangePresets.ts';

const SINGLE_DAY_SHORTCUTS: readonly string[] = [
  DATE_RANGE_PRESET.TODAY,
  DATE_RANGE_PRESET.TOMORROW,
  DATE_RANGE_PRESET.YESTERDAY,
];

export const isSingleDayShortcut = (shortcut: string) => SINGLE_DAY_SHORTCUTS.includes(shortcut);
