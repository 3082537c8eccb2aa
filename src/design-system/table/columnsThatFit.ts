export interface ColumnRoom {
  /** The least width in px. */
  size?: number;
  /** Where there isn't room for all, columns go, the lowest first. Those without one always stay. */
  importance?: number;
}

const USUAL_SIZE = 150;

/** The columns that have room, in their order. Of equally important ones the last goes first. */
export function columnsThatFit<Column extends ColumnRoom>(
  columns: readonly Column[],
  room: number,
): Column[] {
  const leaving = columns
    .filter(({ importance }) => importance !== undefined)
    .toReversed()
    .toSorted((a, b) => a.importance! - b.importance!);
  const widthOf = (shown: readonly Column[]) =>
    shown.reduce((width, { size = USUAL_SIZE }) => width + size, 0);

  let shown = [...columns];
  for (const column of leaving) {
    if (widthOf(shown) <= room) break;
    shown = shown.filter((other) => other !== column);
  }
  return shown;
}

/** Whether two choices of columns are the same, so that a table keeps what it has drawn. */
export const areSameColumns = (a: readonly unknown[], b: readonly unknown[]) =>
  a.length === b.length && a.every((column, index) => column === b[index]);
