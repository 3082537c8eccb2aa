import { REPORT_ACCESS_LEVEL, type ReportAccessLevel } from '#src/reports/wire.ts';

/** Sorts by access, highest first. An owner always counts as an owner. */
export const compareByAccessLevel =
  <Field extends string, Entry extends Record<Field, ReportAccessLevel>>(
    field: Field,
    isOwner: (entry: Entry) => boolean,
  ) =>
  (a: Entry, b: Entry) => {
    const rankOf = (entry: Entry) => REPORT_ACCESS_LEVEL[isOwner(entry) ? 'owner' : entry[field]];
    return rankOf(b) - rankOf(a);
  };
