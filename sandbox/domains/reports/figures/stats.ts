import type { Visit } from '#sandbox/http/Visit.ts';
import type { ReportFigures } from '#src/reports/wire.ts';
import type { Source } from './Source.ts';
import { type Question, workOut } from './workOut.ts';

/** Null without any records; without a change if there was nothing before. */
export interface Stat {
  value: number | null;
  /** In per cent. */
  diff: number | null;
}

/** A source's measures by id, in total and for each row, for figures that aren't shown as a table. */
export function statsOf<Row>(visit: Visit, source: Source<Row>, question: Question) {
  const { columns, rows, totals } = workOut(visit, source, question);
  function read({ values, changes }: ReportFigures): Record<string, Stat> {
    const measures = columns.map(({ id }, index): [string, Stat] => {
      const value = values[index] ?? null;
      return [id, { value: value === null ? null : Number(value), diff: changes?.[index] ?? null }];
    });
    return Object.fromEntries(measures.slice(1));
  }
  return {
    total: read(totals),
    rows: rows.map((row) => ({ id: row.id, name: String(row.values[0] ?? ''), stats: read(row) })),
  };
}
