/** A single figure: null if there was nothing to count, and without a change if there was nothing before. */
export interface Stat {
  /**
   * Zero and null differ: zero is a result, null is the lack of one, and the cell shows it as a
   * dash.
   */
  value: number | string | null;
  /** In per cent. */
  diff?: number | null;
}

export const TOP_EMPLOYEE_COLUMNS = {
  SALES_VALUE: 'SALES_VALUE',
  OCCUPANCY: 'OCCUPANCY',
  RETENTION: 'RETENTION',
  RATING: 'RATING',
} as const;
/**
 * Taken from the keys above, so a new column only has to be added there.
 */
export type TopEmployeeColumn = keyof typeof TOP_EMPLOYEE_COLUMNS;

interface TopEmployee extends Record<'sales' | 'occupancy' | 'retention' | 'rating', Stat> {
  id: string;
  name: string;
  locationName: string;
}

export interface TopEmployeeRow {
  id: string;
  /**
   * Here compareValue holds the change in per cent, taken from "diff", and not the figure of the
   * earlier period.
   */
  cells: { type: TopEmployeeColumn; value: Stat['value']; compareValue?: number | null }[];
  meta: { employeeId: string; employeeName: string; locationName: string };
}

/**
 * Turns named figures into a list of typed cells, one for each column type, which the table's
 * lookup by type depends on. The employee's id serves both as the row's id and in "meta" for the
 * avatar.
 */
export function toTopEmployeeRow({ id, name, locationName, ...figures }: TopEmployee): TopEmployeeRow {
  const cell = (type: TopEmployeeColumn, { value, diff }: Stat) => ({ type, value, compareValue: diff });
  return {
    id,
    cells: [
      cell('SALES_VALUE', figures.sales),
      cell('OCCUPANCY', figures.occupancy),
      cell('RETENTION', figures.retention),
      cell('RATING', figures.rating),
    ],
    meta: { employeeId: id, employeeName: name, locationName },
  };
}
