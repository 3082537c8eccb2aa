/*
 * Loads pictures and team members by id, and tells when a picture was fetched too long ago. Each
 * batch loader turns a group of ids into list requests, and the exported functions hand an id, its
 * fetch time and the matching loader to `loadWithRegistry`. The list actions are bound to the
 * shared store.
 */
import { batchLoader, loadWithRegistry } from '#src/core/rest/batchLoader.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { serviceAt } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import { readEmployeeAvatarsList, readEmployeesWithDeletedList } from './employeesApi.ts';
import { readLocationImagesList } from './locationsApi.ts';

type FetchedTimestamp = number | string | null | undefined;

// The addresses of pictures are signed for an hour.
const FRESH_FOR = 30 * 60_000;

/**
 * A missing, null or 0 time counts as stale. Numbers are epoch milliseconds. The limit is half of
 * the signed hour, so a picture fetched 31 minutes ago is replaced while its address still works.
 */
export const isAvatarStale = (fetchedTimestamp: FetchedTimestamp) =>
  !fetchedTimestamp || Date.now() - new Date(fetchedTimestamp).getTime() > FRESH_FOR;

export const { readCustomerAvatarsList } = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          customerAvatars: {
            url: 'customer-avatars',
            answers: 'customer-avatars',
            operations: [['list', { queryParams: ['customerIds'] }]],
          },
        },
        { rootUrl: serviceAt('CUSTOMERS_API_URL'), adapter: 'jsonapi' },
      ],
    ],
    'customer-avatars-api',
  ),
);

const customerAvatars = batchLoader((customerIds) => readCustomerAvatarsList({ customerIds }));
const locationImages = batchLoader((locationIds) => readLocationImagesList({ locationIds }));
const employees = batchLoader((employeeIds) => readEmployeesWithDeletedList({ employeeIds }));
/**
 * Asks for pictures and people with the same ids. The batch settles once both requests have
 * succeeded, and rejects as soon as one of them fails.
 */
const employeeAvatars = batchLoader((employeeIds) =>
  Promise.all([readEmployeeAvatarsList({ employeeIds }), readEmployeesWithDeletedList({ employeeIds })]),
);

// Each function takes the id and when the current picture was fetched, and settles when a newer one is in the tables.
export const loadCustomerAvatar = (id: string, fetchedTimestamp?: FetchedTimestamp) =>
  loadWithRegistry(id, fetchedTimestamp, customerAvatars);
export const loadLocationImage = (id: string, fetchedTimestamp?: FetchedTimestamp) =>
  loadWithRegistry(id, fetchedTimestamp, locationImages);
export const loadEmployeeAvatar = (id: string, fetchedTimestamp?: FetchedTimestamp) =>
  loadWithRegistry(id, fetchedTimestamp, employeeAvatars);
/**
 * Uses the loader that requests the person's record without the picture.
 */
export const loadEmployee = (id: string, fetchedTimestamp?: FetchedTimestamp) =>
  loadWithRegistry(id, fetchedTimestamp, employees);
