import type { InterlinkTarget, ReportColumnType, ReportPeriod, ReportValue } from '#src/reports/wire.ts';
import type { TableName } from '#src/core/wire.ts';

interface Titled {
  title: string;
  type: ReportColumnType;
}

/** A property by which rows can be grouped. */
export interface Grouping<Row> extends Titled {
  /** Null for records that belong to nobody: they get a row of their own, so that the total is right. */
  keyOf: (row: Row) => string | null;
  nameOf: (row: Row) => ReportValue;
  /** How that row is called. */
  nobody?: string;
  linkOf?: (row: Row) => { id: string; target: InterlinkTarget } | undefined;
  /** Makes a row for each record, with these additional columns. */
  details?: Record<string, Titled & { valueOf: (row: Row) => ReportValue }>;
}

/** Money is added up in `MINOR_UNITS`, time in seconds. */
export type Measure<Row> = Titled &
  (
    | {
        sum: (row: Row) => number;
        /** Rows with the same one count once: an item with two taxes is sold once. */
        onceFor?: (row: Row) => object;
        /** What is left between larger sums: the number of their records says nothing about it. */
        isDifference?: boolean;
      }
    /** How many different ones there are. */
    | { count: (row: Row) => string | null }
    /** Divides one measure by another, both named by id. It is never the average of the rows. */
    | { ratio: [part: string, whole: string] }
  );

export interface Filter<Row> {
  title: string;
  options: readonly { id: string; title: string }[];
  valueOf: (row: Row) => string | null;
}

/** The records behind a report, and all that can be asked of them. */
export interface Source<Row> {
  /** The tables, as named in `world.publish`, whose changes affect it. */
  changedBy: readonly TableName[];
  /** May leave out what is outside the period. */
  rows: (period: ReportPeriod | null) => readonly Row[];
  locationOf: (row: Row) => string | null;
  /**
   * The team member that a record counts for. Without the right to everybody's figures, people only see their own.
   * Left out if nobody is responsible.
   */
  employeeOf?: (row: Row) => string | null;
  /** The dates by which a record can count, the usual one first. Empty for a current state, such as stock. */
  dates: Record<string, { title: string; dayOf: (row: Row) => string }>;
  /** The exact time, so that an unfinished day can be compared with the same part of an earlier one. */
  momentOf?: (row: Row) => string;
  groupings: Record<string, Grouping<Row>>;
  measures: Record<string, Measure<Row>>;
  filters: Record<string, Filter<Row>>;
  /** Yes-or-no properties that only rules use. */
  marks?: Record<string, { title: string; isSo: (row: Row) => boolean }>;
}
