import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { workingTimeOf } from '#src/team/timesheets/timesheetMoments.ts';
import type { TimesheetDetails } from '#src/team/timesheets/timesheetRecords.ts';
import { dayOf } from '#src/team/timesheets/timesheetTexts.tsx';
import { TIMESHEET_SORT_FIELDS } from './timesheetListFilters.tsx';

/** A timesheet with the values that its row shows. */
export interface TimesheetRow extends TimesheetDetails {
  name: string;
  time: ReturnType<typeof workingTimeOf>;
}

interface Order {
  sortBy: string;
  sortOrder: string;
}

const momentTextOf = (row: TimesheetRow) => `${dayOf(row) ?? ''} ${row.roundedClockInTime ?? ''}`;
const compareMoments = (a: TimesheetRow, b: TimesheetRow) => (momentTextOf(a) < momentTextOf(b) ? -1 : 1);

/** Rows with equal values are sorted by date, newest first. */
export function sortTimesheets(rows: readonly TimesheetRow[], { sortBy, sortOrder }: Order): TimesheetRow[] {
  const { compare } = new Intl.Collator(getCurrentLanguage(), { numeric: true });
  const rules: Record<string, (a: TimesheetRow, b: TimesheetRow) => number> = {
    [TIMESHEET_SORT_FIELDS.DATE]: compareMoments,
    [TIMESHEET_SORT_FIELDS.TEAM_MEMBER]: (a, b) => compare(a.name, b.name),
    [TIMESHEET_SORT_FIELDS.BREAKS]: (a, b) => (a.time?.breaks ?? 0) - (b.time?.breaks ?? 0),
  };
  const rule = rules[sortBy];
  // If the address names an unknown order, the usual one is used.
  if (!rule) return rows.toSorted((a, b) => compareMoments(b, a));
  const direction = sortOrder === 'asc' ? 1 : -1;
  return rows.toSorted((a, b) => direction * rule(a, b) || compareMoments(b, a));
}
