/*
 * Turns English day names into indices that start at Sunday, whatever their case; an unknown name
 * is logged and counts as Sunday.
 */
import { logWarn } from '#src/core/monitoring/logWarn.ts';

export const WEEK_DAYS = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'];

/** "Monday" gives 1. */
export function weekDayToIndex(name: string): number {
  const index = WEEK_DAYS.indexOf(name.toLowerCase());
  if (index >= 0) return index;
  logWarn(`weekDayToIndex: unknown day "${name}", falling back to 0 (Sunday)`);
  return 0;
}
