/*
 * Keeps the order of rows in their `sortingId`, which a move numbers again from 1 without gaps.
 */
import type { Table } from '#sandbox/world/Table.ts';
import { refusedField } from './sentFields.ts';

interface Sorted {
  id: string;
  sortingId: number;
}

export const inOrder = <Row extends Sorted>(rows: readonly Row[]) =>
  rows.toSorted((a, b) => a.sortingId - b.sortingId);

/**
 * The 0 makes the first row of an empty list get 1; `Math.max` of nothing would be -Infinity.
 */
export const nextSortingId = (rows: readonly Sorted[]) =>
  Math.max(0, ...rows.map(({ sortingId }) => sortingId)) + 1;

/** A row takes the place of the one with this sorting id; all are numbered again. */
export function moveInOrder<Row extends Sorted>(
  table: Table<Row>,
  rows: readonly Row[],
  moved: Row,
  sortingId: unknown,
) {
  const before = inOrder(rows);
  const place = before.findIndex((row) => row.sortingId === sortingId);
  if (place < 0) throw refusedField('sortingId');
  // `place` was found before the row is taken out, so it is the final index in both directions: of
  // a, b, c, moving a to 3 gives b, c, a, and moving c to 1 gives c, a, b.
  const after = before.filter(({ id }) => id !== moved.id).toSpliced(place, 0, moved);
  for (const [index, row] of after.entries()) table.change(row.id, { ...row, sortingId: index + 1 });
}
