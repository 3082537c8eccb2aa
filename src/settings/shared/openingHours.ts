import { hmsToSeconds, secondsToHms } from '#src/core/dates/secondsOfDay.ts';
import { WEEK_DAYS } from '#src/core/dates/weekDay.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import type { StoreState } from '#src/core/store/store.ts';
import type { OpeningHoursRange } from '#src/settings/wire.ts';

/** A day of the form. A closed one keeps its hours, in case it opens again. */
export interface DayHours {
  dayOfWeek: string;
  isOpen: boolean;
  /** "09:30:00" */
  start: string;
  end: string;
}

export interface OpeningHoursValues {
  locationWorkingHoursRanges: readonly DayHours[];
}

const USUAL = { start: '10:00:00', end: '19:00:00' };

/** A whole week from the business's first day on. Without hours, those that a new location begins with. */
export function getLocationWorkingHoursRanges(
  state: StoreState,
  hours?: readonly OpeningHoursRange[],
): DayHours[] {
  const first = providerSelectors.getProviderFirstDayOfWeekIndex(state);
  return [...WEEK_DAYS.slice(first), ...WEEK_DAYS.slice(0, first)].map((dayOfWeek) => {
    const known = hours?.find((range) => range.dayOfWeek === dayOfWeek);
    const times = known && { start: secondsToHms(known.startTime), end: secondsToHms(known.endTime) };
    return { dayOfWeek, isOpen: hours ? known !== undefined : dayOfWeek !== 'sunday', ...USUAL, ...times };
  });
}

export const toOpeningHours = (week: readonly DayHours[]): OpeningHoursRange[] =>
  week.flatMap(({ isOpen, dayOfWeek, start, end }) =>
    isOpen ? [{ dayOfWeek, startTime: hmsToSeconds(start), endTime: hmsToSeconds(end) }] : [],
  );

export const isWrongDay = ({ isOpen, start, end }: DayHours) => isOpen && start >= end;
