import type { BookableAsset } from '#src/calendar/state/CalendarState.ts';
import { BOOKABLE_ASSET_TYPE } from '#src/calendar/wire.ts';

const { EMPLOYEE, RESOURCE } = BOOKABLE_ASSET_TYPE;
const ROOM = 'room';

/** The central store calls a resource's column a "room". The word isn't used outside this folder. */
export type WithRooms<Column extends BookableAsset> = Omit<Column, 'type'> & {
  type: typeof EMPLOYEE | typeof ROOM;
};

export const withRooms = <Column extends BookableAsset>(columns: readonly Column[] | undefined) =>
  columns?.map((column): WithRooms<Column> => ({
    ...column,
    type: column.type === RESOURCE ? ROOM : EMPLOYEE,
  }));

const readings = new WeakMap<readonly object[], readonly object[]>();

/** Converts the columns to the names used everywhere else; the same list always gives the same result. */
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
