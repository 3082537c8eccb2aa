import type { BookableAsset } from '#src/calendar/state/CalendarState.ts';
import { BOOKABLE_ASSET_TYPE } from '#src/calendar/wire.ts';

const { EMPLOYEE, RESOURCE } = BOOKABLE_ASSET_TYPE;
const ROOM = 'room';

/** In the central store a resource's column is a "room". Nobody outside of this folder sees the word. */
export type WithRooms<Column extends BookableAsset> = Omit<Column, 'type'> & {
  type: typeof EMPLOYEE | typeof ROOM;
};

export const withRooms = <Column extends BookableAsset>(columns: readonly Column[] | undefined) =>
  columns?.map((column): WithRooms<Column> => ({
    ...column,
    type: column.type === RESOURCE ? ROOM : EMPLOYEE,
  }));

const readings = new WeakMap<readonly object[], readonly object[]>();

/** The columns as everybody else knows them: for the same list the same one again. */
export function withoutRooms<Column extends BookableAsset>(
  columns: readonly WithRooms<Column>[] | undefined,
): readonly Column[] | undefined {
  if (!columns) return undefined;
  let reading = readings.get(columns);
  if (!reading) {
    reading = columns.map((column) => ({ ...column, type: column.type === ROOM ? RESOURCE : EMPLOYEE }));
    readings.set(columns, reading);
  }
  return reading as readonly Column[];
}
