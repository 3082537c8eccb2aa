export interface ColumnRoom {
  /** The least width in px. */
  size?: number;
  /** If not all columns fit, those with the lowest value are hidden first. Columns without one always stay. */
  importance?: number;
}

const USUAL_SIZE = 150;

/** The columns that fit, in their order. Among equally important ones, the last is hidden first. */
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

/** Whether two selections of columns are the same, so that the table doesn't render again. */
export const areSameColumns = (a: readonly unknown[], b: readonly unknown[]) =>
  a.length === b.length && a.every((column, index) => column === b[index]);
