/*
 * Indexes rows by their id; for a repeated id, the last row wins.
 */
import type { Row } from './resourceRows.ts';

export const byId = <R extends Row>(rows: readonly R[]): Readonly<Record<string, R>> =>
  Object.fromEntries(rows.map((row) => [row.id, row]));
