/**
 * Holds the alignments and sort orders shared by the table's cells. The types are derived from the
 * objects, so adding a value to an object widens its type.
 */
export const COLUMN_ALIGN = { LEFT: 'left', RIGHT: 'right', CENTER: 'center' } as const;
export type ColumnAlign = (typeof COLUMN_ALIGN)[keyof typeof COLUMN_ALIGN];
export const DEFAULT_COLUMN_ALIGN = COLUMN_ALIGN.LEFT;

/**
 * Needs an entry for each ColumnAlign, because the cells look up their class by it.
 */
export const ALIGN_CLASSES = { left: '--align-start', right: '--align-end', center: '--align-center' };

export const SORT_ORDER = { ASC: 'asc', DESC: 'desc' } as const;
export type SortOrder = (typeof SORT_ORDER)[keyof typeof SORT_ORDER];
export const DEFAULT_SORT_ORDER = SORT_ORDER.ASC;
/** The next order when the sorted column is pressed again. */
export const SORT_ORDER_TOGGLE = { desc: 'asc', asc: 'desc' } as const;
