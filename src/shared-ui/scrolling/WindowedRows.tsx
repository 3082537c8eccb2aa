import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useRowsInView } from '#src/design-system/table/useRowsInView.ts';
import { scrollToRow } from './scrollToRow.ts';

interface WindowedRowsProps<Row> {
  rows: readonly Row[];
  /** An estimate; each row is measured. */
  rowHeight: number;
  /** Shorter lists are rendered completely. */
  mostDrawn?: number;
  keyOf: (row: Row) => string;
  /** Scrolls to the row with this key, once for each new object. */
  goTo?: { key: string };
  children: (row: Row, index: number) => ReactNode;
}

/** A list of any length that renders only the rows in view. */
export function WindowedRows<Row>({
  rows,
  mostDrawn,
  rowHeight,
  keyOf,
  goTo,
  children,
}: WindowedRowsProps<Row>) {
  const bodyRef = useRef<HTMLDivElement>(null);
  const { from, to, room, measureRow } = useRowsInView({ count: rows.length, mostDrawn, rowHeight, bodyRef });
  // The focused or dragged row stays in the page, however far the list scrolls.
  const [held, setHeld] = useState<{ key: string; index: number; top: number }>();
  const heldRow = held && (held.index < from || held.index >= to) ? rows[held.index] : undefined;

  const scroll = useEffectEvent((key: string) => {
    const index = rows.findIndex((row) => keyOf(row) === key);
    if (bodyRef.current && index >= 0) scrollToRow(bodyRef.current, index, rowHeight);
  });
  useEffect(() => {
    if (goTo) scroll(goTo.key);
  }, [goTo]);

  function draw(row: Row, index: number, top?: number) {
    const key = keyOf(row);
    const hold = ({ currentTarget }: { currentTarget: HTMLElement }) => {
      if (room) setHeld({ key, index, top: currentTarget.offsetTop });
    };
    return (
      <div
        key={key}
        ref={measureRow}
        data-index={index}
        style={top === undefined ? undefined : { position: 'absolute', insetInline: 0, top }}
        onFocusCapture={hold}
        onPointerDownCapture={hold}
      >
        {children(row, index)}
      </div>
    );
  }

  const drawn = rows.slice(from, to).map((row, place) => draw(row, from + place));
  if (held && heldRow && keyOf(heldRow) === held.key)
    drawn.splice(held.index < from ? 0 : drawn.length, 0, draw(heldRow, held.index, held.top));
  return (
    <div ref={bodyRef} style={room && { ...room, position: 'relative' }}>
      {drawn}
    </div>
  );
}
