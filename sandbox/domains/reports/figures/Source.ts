import type { InterlinkTarget, ReportColumnType, ReportPeriod, ReportValue } from '#src/reports/wire.ts';

interface Titled {
  title: string;
  type: ReportColumnType;
}

/** What rows can be put together by. */
export interface Grouping<Row> extends Titled {
  /** Null for what is nobody's: that has a row of its own, or the groupings wouldn't add up. */
  keyOf: (row: Row) => string | null;
  nameOf: (row: Row) => ReportValue;
  /** How that row is called. */
  nobody?: string;
  linkOf?: (row: Row) => { id: string; target: InterlinkTarget } | undefined;
  /** It gives each record a row, with these columns beside what is counted. */
  details?: Record<string, Titled & { valueOf: (row: Row) => ReportValue }>;
}

/** Money is added up in cents, time in seconds. */
export type Measure<Row> = Titled &
  (
    | { sum: (row: Row) => number }
    /** How many different ones there are. */
    | { count: (row: Row) => string | null }
    /** One measure in another, both by their ids: never the mean of the rows above. */
    | { ratio: [part: string, whole: string] }
  );

export interface Filter<Row> {
  title: string;
  options: readonly { id: string; title: string }[];
  valueOf: (row: Row) => string | null;
}

/** The records behind a report, and all that can be asked of them. */
export interface Source<Row> {
  /** In the words of `world.publish`. */
  changedBy: readonly string[];
  /** May leave out what lies outside the period. */
  rows: (period: ReportPeriod | null) => readonly Row[];
  locationOf: (row: Row) => string | null;
  /** Whom it counts for. Who may not see everybody's figures sees those that are their own. None for what no one does. */
  employeeOf?: (row: Row) => string | null;
  /** The business's days by which a record can count, the usual one first. None for a present state. */
  dates: Record<string, { title: string; dayOf: (row: Row) => string }>;
  /** When it happened: a day that isn't over can stand beside as much of an earlier one. */
  momentOf?: (row: Row) => string;
  groupings: Record<string, Grouping<Row>>;
  measures: Record<string, Measure<Row>>;
  filters: Record<string, Filter<Row>>;
  /** What is so of some records, for rules alone. */
  marks?: Record<string, { title: string; isSo: (row: Row) => boolean }>;
}
