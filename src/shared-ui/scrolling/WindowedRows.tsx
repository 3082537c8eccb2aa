import { useRef, type ReactNode } from 'react';
import { useRowsInView } from '#src/design-system/table/useRowsInView.ts';

interface WindowedRowsProps<Row> {
  rows: readonly Row[];
  /** A guess; each is measured. */
  rowHeight: number;
  keyOf: (row: Row) => string;
  children: (row: Row, index: number) => ReactNode;
}

/** A list of any length of which only the rows in view are in the page. */
export function WindowedRows<Row>({ rows, rowHeight, keyOf, children }: WindowedRowsProps<Row>) {
  const bodyRef = useRef<HTMLDivElement>(null);
  const { from, to, room, measureRow } = useRowsInView({ count: rows.length, rowHeight, bodyRef });
  return (
    <div ref={bodyRef} style={room}>
      {rows.slice(from, to).map((row, place) => (
        <div key={keyOf(row)} ref={measureRow} data-index={from + place}>
          {children(row, from + place)}
        </div>
      ))}
    </div>
  );
}
