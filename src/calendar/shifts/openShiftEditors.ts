/*
 * Opens a shift editor by navigating to the address of its modal, with the day in the path.
 */
import { SHIFT_MODALS } from '#src/calendar/paths.ts';
import { getModalRouteUrl } from '#src/core/routing/modalUrl.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import type { ShiftDay } from './workingHours.ts';

/**
 * The modal routes use this list too, so its order fixes the path: employeeId, then locationId,
 * then date.
 */
export const SHIFT_DAY_PARAMETERS = ['employeeId', 'locationId', 'date'] as const;

const opener = (key: string) => (day: ShiftDay) =>
  navigateTo(getModalRouteUrl({ pattern: `/${key}/:${SHIFT_DAY_PARAMETERS.join('/:')}` })({ ...day }));

export const openDayShifts = opener(SHIFT_MODALS.DAY);
export const openRepeatingShifts = opener(SHIFT_MODALS.REPEATING);
