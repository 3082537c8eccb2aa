// Whoever ends something sees first what depends on it. The page reads the list before it asks.
import { type Dependent, type DependentKind, type DependentType, UNCONFIRMED } from '#src/shared-ui/wire.ts';
import { refusedForm } from './jsonApi.ts';
import type { Visit } from './Visit.ts';

/**
 * What depends on an area's records: the default export of its `dependents.ts`. Each kind demands the right that ending
 * such a record takes.
 */
export type DependentsOf = {
  [Kind in DependentKind]?: (visit: Visit, ids: readonly string[]) => Dependent[];
};

/** An entry of the list. There is none if nothing depends on it. */
export const dependent = (
  type: DependentType,
  count: number,
  { isBlocking = false, names = [], money = null }: Partial<Dependent> = {},
): Dependent[] => (count ? [{ type, isBlocking, count, names, money }] : []);

/** Refuses with the whole list until the person has confirmed it, and for as long as something blocks. */
export function demandConfirmed(dependents: readonly Dependent[], isConfirmed: unknown) {
  if (dependents.some(({ isBlocking }) => isBlocking) || (dependents.length && !isConfirmed))
    throw refusedForm(dependents.map((one) => ({ code: UNCONFIRMED, meta: { ...one } })));
}

/** For requests without a body: the confirmation is in the address. */
export const isConfirmedIn = (query: URLSearchParams) => query.get('isConfirmed') === 'true';
