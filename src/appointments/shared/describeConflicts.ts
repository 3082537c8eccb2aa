/*
 * Joins scheduling conflicts into one line of translated sentences, leaving out repeats and
 * whatever a closed location already explains.
 */
import { __ } from '#src/appointments/texts.ts';
import type { DropConflict } from '#src/appointments/wire.ts';

const isOff = (name: string) => __('%{name} isn’t working at this time.', { name });
const isBusy = (name: string) => __('%{name} has another appointment at this time.', { name });

/**
 * Types that share a function give the same sentence for the same name, which `describeConflicts`
 * relies on to merge them.
 */
const SENTENCES: Record<DropConflict['type'], (name: string) => string> = {
  LOCATION_CLOSED: () => __('The location is closed at this time.'),
  OUTSIDE_SERVICE_SCHEDULE: (name) => __('%{name} isn’t offered at this time.', { name }),
  SERVICE_NOT_PROVIDED: (name) => __('%{name} doesn’t provide this service.', { name }),
  OUTSIDE_SHIFT: isOff,
  TIME_OFF: isOff,
  BLOCKED_TIME: (name) => __('This time is blocked for %{name}.', { name }),
  EMPLOYEE_BOOKED: isBusy,
  CLIENT_BOOKED: isBusy,
  RESOURCE_UNAVAILABLE: (name) => __('%{name} isn’t available at this time.', { name }),
};

/** Nobody works where it is closed. */
const IMPLIED = ['OUTSIDE_SERVICE_SCHEDULE', 'OUTSIDE_SHIFT', 'RESOURCE_UNAVAILABLE'];

export function describeConflicts(conflicts: readonly DropConflict[]): string {
  const isClosed = conflicts.some(({ type }) => type === 'LOCATION_CLOSED');
  // Only a closed location hides the implied types. Time off, blocked time and double bookings are
  // still named, since closing does not explain them.
  const named = conflicts.filter(({ type }) => !(isClosed && IMPLIED.includes(type)));
  // Repeats are found by their text: OUTSIDE_SHIFT and TIME_OFF for one name leave a single
  // sentence. The first occurrence sets the order, and no conflicts give an empty string.
  return [...new Set(named.map(({ type, name }) => SENTENCES[type](name)))].join(' ');
}
