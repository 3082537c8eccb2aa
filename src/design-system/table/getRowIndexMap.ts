interface NestedRow {
  id: string;
  parentId?: string;
  getLeafRows: () => unknown[];
}

/** Each row's position, from 1, in the list with all groups open. */
export function getRowIndexMap(rows: readonly NestedRow[]): Map<string, number> {
  const positions = new Map<string, number>();
  let position = 1;
  for (const [index, row] of rows.entries()) {
    positions.set(row.id, position);
    const isOpen = rows[index + 1]?.parentId === row.id;
    position += 1 + (isOpen ? 0 : row.getLeafRows().length);
  }
  return positions;
}
