/*
 * Fetches team members that a drawer mentions, so that their names can be shown. `useAuthorNames`
 * picks the ids that have no entry in the employee dictionary, and `useEmployeesForItems` turns
 * each into a loader for `useDrawerDataLoad`.
 */
import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { useDrawerDataLoad } from './useDrawerDataLoad.ts';

interface Named {
  id: string;
  fetchedTimestamp?: number | string;
}

type ReadEmployee = (id: string, fetchedTimestamp?: number | string) => Promise<unknown>;

/** Loads team members, including archived ones. Returns true while loading. */
export function useEmployeesForItems(items: readonly Named[]): boolean {
  // Without a registered action there are no loaders, and the hook returns false.
  const read = moduleRegistry.getActions().readEmployeesWithRegistry as ReadEmployee | undefined;
  const loaders = read
    ? items.map(
        ({ id, fetchedTimestamp }) =>
          () =>
            read(id, fetchedTimestamp),
      )
    : [];
  const { loading } = useDrawerDataLoad(
    loaders,
    items.map(({ id }) => id),
  );
  return loading && loaders.length > 0;
}

/** The names of the people who wrote or did these things. */
export function useAuthorNames(rows: readonly { employeeId: string | null }[] = []) {
  const team = useSelector(employeeSelectors.getEmployeeDict);
  // The set asks once for an author of several rows: with `e1` unknown, the ids `e1`, `e1` and
  // null give one request.
  const unknown = new Set(rows.flatMap(({ employeeId: id }) => (id && !team[id] ? id : [])));
  useEmployeesForItems([...unknown].map((id) => ({ id })));
  return (employeeId: string | null) => team[employeeId ?? '']?.name;
}
