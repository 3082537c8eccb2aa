import { __ } from '#src/appointments/texts.ts';
import type { DropConflict } from '#src/appointments/wire.ts';
import { queueToast } from '#src/core/notices/toastService.ts';

const isOff = (name: string) => __('%{name} isn’t working at this time.', { name });

const SENTENCES: Record<DropConflict['type'], (name: string) => string> = {
  LOCATION_CLOSED: () => __('The location is closed at this time.'),
  OUTSIDE_SERVICE_SCHEDULE: (name) => __('%{name} isn’t offered at this time.', { name }),
  OUTSIDE_SHIFT: isOff,
  TIME_OFF: isOff,
  BLOCKED_TIME: (name) => __('This time is blocked for %{name}.', { name }),
  RESOURCE_UNAVAILABLE: (name) => __('%{name} isn’t available at this time.', { name }),
};

/** A drop is saved in spite of what is in its way, so whoever dropped the booking is told of that. */
export function tellOfDropConflicts(conflicts: readonly DropConflict[]) {
  // Nobody works where it is closed.
  const closed = conflicts.filter(({ type }) => type === 'LOCATION_CLOSED');
  const told = closed.length ? closed : conflicts;
  const sentences = new Set(told.map(({ type, name }) => SENTENCES[type](name)));
  if (sentences.size) queueToast({ kind: 'warning', persistent: true, content: [...sentences].join(' ') });
}
