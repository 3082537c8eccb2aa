import { deepEqual } from './deepEqual.ts';
import { pick } from './records.ts';

/** What a form sends of a record that exists: the rest stays as a colleague may have changed it since. */
export const changedFields = <T extends object>(before: T, after: T) =>
  Object.fromEntries(
    Object.entries(after).filter(([key, value]) => !deepEqual(value, before[key as keyof T])),
  ) as Partial<T>;

/**
 * The same for a form that may be sent more than once. What a failed attempt has sent may have arrived without an answer,
 * so it goes with the next ones, too, also if it was taken back meanwhile.
 */
export function trackChanges<T extends object>(before: T) {
  const sent = new Set<keyof T>();
  return (after: T): Partial<T> => {
    for (const key of Object.keys(changedFields(before, after))) sent.add(key as keyof T);
    return pick(after, [...sent]);
  };
}
