import type { BookableAsset } from '#src/calendar/state/CalendarState.ts';
import { BOOKABLE_ASSET_TYPE } from '#src/calendar/wire.ts';

const { EMPLOYEE, RESOURCE } = BOOKABLE_ASSET_TYPE;

/** "e-7" for a team member, "r-3" for a resource; "e-working", "e-all" and "r-all" stand for several. */
export const calendarColumnToken = ({ type, id }: BookableAsset) => `${type.charAt(0)}-${id}`;

/** The chosen columns as the address writes them: "e-working,r-3". */
export const serialiseCalendarColumns = (assets: readonly BookableAsset[]) =>
  assets.map(calendarColumnToken).join(',');

export function parseCalendarColumnIds(text: string | null | undefined): BookableAsset[] {
  if (!text) return [];
  return text.split(',').map((token) => {
    const [kind, id = ''] = token.split('-');
    return { type: kind === 'e' ? EMPLOYEE : RESOURCE, id };
  });
}
