import { useMemo, useSyncExternalStore } from 'react';
import { useSelector } from 'react-redux';
import { everyMinute } from '#src/core/dates/everyMinute.ts';
import { Temporal, type ZonedDateTime } from '#src/core/dates/temporal.ts';
import { store } from '#src/core/store/store.ts';
import { providerSelectors } from './providerSelectors.ts';

/**
 * Reads the business's clock, and renders again when the result changes: `useBusinessClock(({ hour }) => hour)`.
 */
export function useBusinessClock<Value extends string | number>(read: (now: ZonedDateTime) => Value): Value {
  const moment = useSelector(providerSelectors.providerMoment);
  return useSyncExternalStore(everyMinute, () => read(moment()));
}

/** The day that it is now where the business is. A page that stays open overnight moves on to the next one. */
export function useToday(): Temporal.PlainDate {
  const today = useBusinessClock((now) => now.toPlainDate().toString());
  return useMemo(() => Temporal.PlainDate.from(today), [today]);
}

/** The same outside views. */
export const businessToday = (): Temporal.PlainDate =>
  providerSelectors.providerMoment(store.getState())().toPlainDate();
