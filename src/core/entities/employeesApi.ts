/*
 * Defines the requests for team members, their pictures and the upload of a photo, all bound to
 * the shared store. Two resources, `employee` and `employeeV2`, cover the same team, so a change
 * made through the second also invalidates what was cached for the first.
 */
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

/**
 * Adds this API's two cache names to the shared `ApiCaches` type by declaration merging.
 */
declare module '#src/core/rest/apiEvents.ts' {
  interface ApiCaches {
    'employees-api': 'employee' | 'employeeV2';
  }
}

/**
 * Used by both create and patch. Without the first entry, readers of `employees` could keep seeing
 * a person as they were before the change.
 */
const CACHES = ['@quorvel/employees-api:employee', '@quorvel/employees-api:employeeV2'] as const;
/**
 * The parameter name is also the key that callers pass, as in `readEmployeesWithDeletedList({
 * employeeIds })`.
 */
const byIds = { queryParams: ['employeeIds'] } as const;

/** The team, for every area. The second version has all of a person's details, and lists former members, too. */
export const {
  readEmployee,
  readEmployeeList,
  readEmployeesWithDeletedList,
  readEmployeeAvatarsList,
  fetchEmployeeV2,
  fetchEmployeeV2List,
  createEmployeeV2,
  updateEmployeeV2,
  presignEmployeePhoto,
} = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          employee: { url: 'employees', operations: ['read', 'list'] },
          employeeV2: {
            url: 'v2/employees',
            operations: [
              ['read', { actionName: 'fetchEmployeeV2' }],
              ['list', { actionName: 'fetchEmployeeV2List' }],
              ['create', { invalidatesCacheFor: CACHES }],
              ['patch', { actionName: 'updateEmployeeV2', invalidatesCacheFor: CACHES }],
            ],
          },
          employeesWithDeleted: { url: 'employees-with-deleted', operations: [['list', byIds]] },
          employeeAvatars: { url: 'employee-avatars', operations: [['list', byIds]] },
          employeePhoto: {
            url: 'employee-photos/presign',
            operations: [['create', { actionName: 'presignEmployeePhoto' }]],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'employees-api',
  ),
);
