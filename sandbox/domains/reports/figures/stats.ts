import type { Visit } from '#sandbox/http/Visit.ts';
import type { ReportFigures } from '#src/reports/wire.ts';
import type { Source } from './Source.ts';
import { type Question, workOut } from './workOut.ts';

/** Nothing where nothing was counted, and no change where there was nothing before. */
export interface Stat {
  value: number | null;
  /** In per cent. */
  diff: number | null;
}

/** Beside next to nothing everything has grown a thousandfold, which says nothing of how it goes. */
export const tellingChange = (change: number | null | undefined) =>
  typeof change === 'number' && Math.abs(change) < 1000 ? change : null;

/** A source's measures by their ids, over all records and row by row: for what is no table. */
export function statsOf<Row>(visit: Visit, source: Source<Row>, question: Question) {
  const { columns, rows, totals } = workOut(visit, source, question);
  function read({ values, changes }: ReportFigures): Record<string, Stat> {
    const measures = columns.map(({ id }, index): [string, Stat] => {
      const value = values[index] ?? null;
      return [id, { value: value === null ? null : Number(value), diff: tellingChange(changes?.[index]) }];
    });
    return Object.fromEntries(measures.slice(1));
  }
  return {
    total: read(totals),
    rows: rows.map((row) => ({ id: row.id, name: String(row.values[0] ?? ''), stats: read(row) })),
  };
}
