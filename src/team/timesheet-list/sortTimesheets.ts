import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { workingTimeOf } from '#src/team/timesheets/timesheetMoments.ts';
import type { TimesheetDetails } from '#src/team/timesheets/timesheetRecords.ts';
import { dayOf } from '#src/team/timesheets/timesheetTexts.tsx';
import { TIMESHEET_SORT_FIELDS } from './timesheetListFilters.tsx';

/** In the list, with what its rows show. */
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

/** Rows that are alike in what they go by stand with the newest first. */
export function sortTimesheets(rows: readonly TimesheetRow[], { sortBy, sortOrder }: Order): TimesheetRow[] {
  const { compare } = new Intl.Collator(getCurrentLanguage(), { numeric: true });
  const rules: Record<string, (a: TimesheetRow, b: TimesheetRow) => number> = {
    [TIMESHEET_SORT_FIELDS.DATE]: compareMoments,
    [TIMESHEET_SORT_FIELDS.TEAM_MEMBER]: (a, b) => compare(a.name, b.name),
    [TIMESHEET_SORT_FIELDS.BREAKS]: (a, b) => (a.time?.breaks ?? 0) - (b.time?.breaks ?? 0),
  };
  const rule = rules[sortBy];
  // An address may name a sorting that there isn't: the list stays as it usually is.
  if (!rule) return rows.toSorted((a, b) => compareMoments(b, a));
  const direction = sortOrder === 'asc' ? 1 : -1;
  return rows.toSorted((a, b) => direction * rule(a, b) || compareMoments(b, a));
}
