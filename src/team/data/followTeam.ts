import { menuChanges } from '#src/catalog/shared/menuChanges.ts';
import { readEmployeeList, readEmployeesWithDeletedList } from '#src/core/entities/employeesApi.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { followTables } from '#src/core/graphql/followTables.ts';
import { store } from '#src/core/store/store.ts';

const PAUSE = 80;

const changed = new Set<string>();
let timer: ReturnType<typeof setTimeout> | undefined;

function readChanged() {
  const employeeIds = [...changed];
  changed.clear();
  // The change may also affect who can be booked.
  menuChanges.announce();
  // If this fails, the old records stay until they are next loaded.
  readEmployeesWithDeletedList({ employeeIds }).catch(() => {});
}

/** Follows changes to the team in any window, so that lists, pickers and the calendar's columns stay up to date. */
followTables(['employees'], (ids) => {
  // Only this list contains people who have joined in the meantime; those who have left are missing from it.
  if (!ids) readEmployeeList().catch(() => {});
  for (const id of ids ?? Object.keys(employeeSelectors.getEmployeeDict(store.getState()))) changed.add(id);
  clearTimeout(timer);
  timer = setTimeout(readChanged, PAUSE);
});
