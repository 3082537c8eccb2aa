import { deepEqual } from '#src/core/values/deepEqual.ts';

/** What somebody has changed in a form. The rest stays away from the server: a colleague may have changed it since. */
export const changesIn = <Values extends object>(values: Values, before: object): Partial<Values> => {
  const known = new Map<string, unknown>(Object.entries(before));
  return Object.fromEntries(
    Object.entries(values).filter(([key, value]) => !deepEqual(value, known.get(key))),
  ) as Partial<Values>;
};
