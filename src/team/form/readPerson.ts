import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { fetchEmployeeV2 } from '#src/core/entities/employeesApi.ts';
import { store } from '#src/core/store/store.ts';
import type { Person } from './TeamMemberFormContext.ts';

/** A team member with all that only the form and the drawer need. */
export async function readPerson(id: string) {
  await fetchEmployeeV2(id);
  return employeeSelectors.getEmployee(store.getState(), id) as Person;
}
