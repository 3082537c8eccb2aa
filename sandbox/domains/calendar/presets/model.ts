/*
 * Holds the saved calendar filters in a table, with an index by team member for looking up
 * somebody's own. The declaration at the end adds both to the type of all tables, so they are
 * typed wherever tables are used.
 */
import { Table } from '#sandbox/world/Table.ts';

export type CalendarFilters = Partial<
  Record<
    'statusLabelIds' | 'employeeIds' | 'serviceGroupIds' | 'customerTagIds' | 'customerSegmentIds',
    string[] | null
  >
>;

/** Filters that a team member has saved under a name. */
export interface CalendarFilterPreset {
  id: string;
  employeeId: string;
  name: string;
  filters: CalendarFilters;
}

export function createTables() {
  const calendarFilterPresets = new Table<CalendarFilterPreset>('calendarFilterPresets');
  return {
    calendarFilterPresets,
    calendarFilterPresetsOf: calendarFilterPresets.by((preset) => preset.employeeId),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
