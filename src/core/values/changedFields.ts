import { deepEqual } from './deepEqual.ts';
import { pick } from './records.ts';

/** The changed fields, for saving an existing record: a colleague may have changed the others since. */
export const changedFields = <T extends object>(before: T, after: T) =>
  Object.fromEntries(
    Object.entries(after).filter(([key, value]) => !deepEqual(value, before[key as keyof T])),
  ) as Partial<T>;

/**
 * The same for a form that may be sent more than once. A failed attempt may have been saved without an answer, so its
 * fields are sent again, even if the person has changed them back.
 */
export function trackChanges<T extends object>(before: T) {
  const sent = new Set<keyof T>();
  return (after: T): Partial<T> => {
    for (const key of Object.keys(changedFields(before, after))) sent.add(key as keyof T);
    return pick(after, [...sent]);
  };
}
