/*
 * Turns the text of the address's `appt_` params into the slot that the appointment drawer starts
 * from. Date and time text passes through one parser, which hands valid text back unchanged and
 * otherwise gives `undefined`, with a report. The hooks memoize by that text, so neither the
 * report nor a new object comes with every render. The time stays text until the slot is put
 * together, where it becomes a number and, given a date, is converted for the provider's time
 * zone.
 */
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { realTimeOfDay } from '#src/appointments/booking-items/appointmentTimes.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import type { PickedSlot } from './AppointmentDrawerContext.ts';

const DAY_SECONDS = 86_400;

/** An invalid value is our mistake, not the person's, so it is only reported to monitoring. */
function parseParam(name: string, text: string | null, isValid: (text: string) => boolean) {
  // A missing param is normal and goes unreported, whereas an empty one is reported under its own
  // key.
  if (text === null) return undefined;
  if (text && isValid(text)) return text;
  const error = new Error(
    text ? `Invalid appt_${name} URL param: "${text}"` : `Empty appt_${name} URL param`,
  );
  reportError(
    error,
    {},
    { area: 'new-appointment-drawer', key: `${text ? 'invalid' : 'empty'}-appt-${name}` },
  );
  return undefined;
}

/**
 * Both checks are needed: the pattern refuses other spellings that `from` can read, such as a date
 * with a time, and `from` throws on days that don't exist, such as 2026-02-29.
 */
function isDay(text: string) {
  try {
    return /^\d{4}-\d\d-\d\d$/.test(text) && Boolean(Temporal.PlainDate.from(text));
  } catch {
    return false;
  }
}

/**
 * `Number('')` is 0 and would pass, but `parseParam` has already turned empty text away. The last
 * valid value is 86399.
 */
const isTime = (text: string) =>
  Number.isInteger(Number(text)) && Number(text) >= 0 && Number(text) < DAY_SECONDS;

export const parseStartDateParam = (text: string | null) => parseParam('startDate', text, isDay);
export const parseStartTimeParam = (text: string | null) => parseParam('startTime', text, isTime);

/** The location that the page shows, else the first where the person works. */
export function useShownLocationId() {
  const shownId = useAddressParam('location_id');
  const all = useSelector(locationSelectors.getExistingLocationList);
  const own = useSelector(locationSelectors.getEmployeeLocationList);
  // An id that isn't in the list falls through just like a missing one. The result is `undefined`
  // only if both lists are empty.
  return (all.find(({ id }) => id === shownId) ?? own[0] ?? all[0])?.id;
}

export function useStartTimeFromUrl() {
  const text = useAddressParam('appt_startTime');
  return useMemo(() => ({ startTimeInSeconds: parseStartTimeParam(text) }), [text]);
}

export type AddressSlot = PickedSlot & { startDate?: string };

/** The slot that the calendar has written into the address: the same object until another is pressed. */
export function useSlotFromUrl(): AddressSlot {
  const dateText = useAddressParam('appt_startDate');
  const startDate = useMemo(() => parseStartDateParam(dateText), [dateText]);
  const { startTimeInSeconds: time } = useStartTimeFromUrl();
  const timeZone = useSelector(providerSelectors.getProvider)?.timeZone ?? 'UTC';
  // Makes a missing and an empty param the same.
  const employeeId = useAddressParam('appt_employeeId') || undefined;
  const resourceId = useAddressParam('appt_resourceId') || undefined;
  const isProposed = useAddressParam('appt_isProposed') === '1';
  return useMemo(() => {
    // `Number(undefined)` would be `NaN`, so a missing time has to be kept apart.
    const seconds = time === undefined ? undefined : Number(time);
    const startInSeconds = startDate && seconds ? realTimeOfDay(startDate, seconds, timeZone) : seconds;
    return { startDate, startInSeconds, employeeId, resourceId, isProposed };
  }, [startDate, time, timeZone, employeeId, resourceId, isProposed]);
}

/** How many history entries back the latest appointment drawer is, or -1. */
export const findAppointmentDrawerInHistory = (entries: readonly { pathname: string }[]) =>
  entries
    .toReversed()
    .findIndex(({ pathname }) => /\/drawer\/(new-appointment|appointments\/\d+)\/?$/.test(pathname));
