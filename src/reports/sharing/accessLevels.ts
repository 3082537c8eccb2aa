import { REPORT_ACCESS_LEVEL, type ReportAccessLevel } from '#src/reports/wire.ts';

/** Puts those who may do most first; an owner is one whatever else is said. */
export const compareByAccessLevel =
  <Field extends string, Entry extends Record<Field, ReportAccessLevel>>(
    field: Field,
    isOwner: (entry: Entry) => boolean,
  ) =>
  (a: Entry, b: Entry) => {
    const rankOf = (entry: Entry) => REPORT_ACCESS_LEVEL[isOwner(entry) ? 'owner' : entry[field]];
    return rankOf(b) - rankOf(a);
  };
