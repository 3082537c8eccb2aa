import { deepEqual } from './deepEqual.ts';

/** What a form sends of a record that exists: the rest stays as a colleague may have changed it since. */
export const changedFields = <T extends object>(before: T, after: T) =>
  Object.fromEntries(
    Object.entries(after).filter(([key, value]) => !deepEqual(value, before[key as keyof T])),
  ) as Partial<T>;
