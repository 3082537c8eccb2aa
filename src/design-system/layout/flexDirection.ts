/**
 * Maps the two vocabularies for a direction, row/column and horizontal/vertical, to the values of
 * CSS.
 */
const DIRECTIONS = {
  row: 'row',
  horizontal: 'row',
  column: 'column',
  vertical: 'column',
  'row-reverse': 'row-reverse',
  'horizontal-reverse': 'row-reverse',
  'column-reverse': 'column-reverse',
  'vertical-reverse': 'column-reverse',
} as const;

export type Direction = keyof typeof DIRECTIONS;

/**
 * A value outside the type falls back to a row.
 */
export const flexDirection = (direction: Direction) => DIRECTIONS[direction] ?? 'row';
