import { parseCalendarColumnIds, serialiseCalendarColumns } from '#src/calendar/rules/columnTokens.ts';
import { BOOKABLE_ASSET_TYPE } from '#src/calendar/wire.ts';

/** The chosen columns with those of the team members who have just been booked, so that the new boxes show. */
export function mergeBookingEmployeesIntoColumns<Selection extends string | null | undefined>(
  selection: Selection,
  items: readonly { employeeId?: string | null }[],
): Selection | string {
  const booked = items.flatMap(({ employeeId: id }) =>
    id ? { type: BOOKABLE_ASSET_TYPE.EMPLOYEE, id } : [],
  );
  if (selection?.includes('e-all') || !booked.length) return selection;
  const columns = [...parseCalendarColumnIds(selection), ...booked];
  return serialiseCalendarColumns([
    ...new Map(columns.map((one) => [`${one.type} ${one.id}`, one])).values(),
  ]);
}
