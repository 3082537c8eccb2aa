import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

const byIds = { queryParams: ['employeeIds'] } as const;

/** The team as every area needs it; changing it is the team area's. */
export const { readEmployee, readEmployeeList, readEmployeesWithDeletedList, readEmployeeAvatarsList } =
  bindApiActions(
    store,
    createApiActions(
      [
        [
          {
            employee: { url: 'employees', operations: ['read', 'list'] },
            employeesWithDeleted: { url: 'employees-with-deleted', operations: [['list', byIds]] },
            employeeAvatars: { url: 'employee-avatars', operations: [['list', byIds]] },
          },
          { rootUrl: settings.API_URL, adapter: 'jsonapi' },
        ],
      ],
      'employees-api',
    ),
  );
