/*
 * Sets up the requests to the client service, binds them to the store, and wraps two of them for
 * easier use. The table of resources gives each address, the type of record it answers with and
 * its operations, from which the action functions are made. Writes and bulk changes go through the
 * bound actions directly. The two functions at the end unpack the answer, so their callers get a
 * plain boolean, or ids with a total, and needn't know the shape of the response.
 */
import { reportError } from '#src/core/monitoring/reportError.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { serviceAt } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

/**
 * Serves twice: as the parameters the search request accepts, and as the keys `searchCustomers`
 * allows. A filter added here is therefore known to both, and a misspelt one is a type error in
 * the caller.
 */
const SEARCH_PARAMS = [
  'query',
  'genders',
  'customerType',
  'blocked',
  'tagIds',
  'segmentIds',
  'ids',
  'sortBy',
  'sortOrder',
  'offset',
  'limit',
] as const;

/** The client service. Its answers are stored in the tables; pictures are loaded by `loadCustomerAvatar`. */
export const customersApi = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          customerV2: {
            url: 'v2/customers',
            answers: 'customers',
            operations: [['read', { queryParams: ['include'] }], 'create', 'patch'],
          },
          customerSearch: {
            url: 'v2/customer-search',
            answers: 'customer-search-results',
            meta: 'page',
            operations: [['list', { queryParams: SEARCH_PARAMS }]],
          },
          customerPersonalData: {
            url: 'customer-personal-data',
            operations: [['list', { queryParams: ['ids'] }]],
          },
          customerMergeClosestDuplicatesCheck: {
            url: 'customer-merge/closest-duplicates',
            meta: 'duplicates',
            operations: [['single-read', { queryParams: ['customerId', 'email', 'contactNumber'] }]],
          },
          customerMergeGroupsExist: {
            url: 'customer-merge/groups-exist',
            meta: 'mergeable',
            operations: ['single-read'],
          },
          customerPhoto: {
            url: 'customer-photos/presign',
            answers: 'presigns',
            operations: [['create', { actionName: 'presignCustomerPhoto' }]],
          },
          customerNoteAttachment: {
            url: 'note-attachments/presign',
            answers: 'presigns',
            operations: [['create', { actionName: 'presignCustomerNoteAttachment' }]],
          },
          blockCustomerRequest: {
            url: 'block-customer-requests',
            answers: ['customers'],
            operations: ['create'],
          },
          bulkBlock: {
            url: 'bulk-block-customers',
            answers: ['customers'],
            operations: [['create', { actionName: 'bulkBlockCustomers' }]],
          },
          bulkUnblock: {
            url: 'bulk-unblock-customers',
            answers: ['customers'],
            operations: [['create', { actionName: 'bulkUnblockCustomers' }]],
          },
          bulkDelete: {
            url: 'bulk-delete-customers',
            answers: ['customers'],
            operations: [['create', { actionName: 'bulkDeleteCustomers' }]],
          },
          referralSource: {
            url: 'referral-sources',
            answers: 'referral-sources',
            operations: [['list', { actionName: 'readAllReferralSourcesList' }], 'create', 'patch', 'delete'],
          },
          referralSourcePlace: {
            url: 'referral-sources/:id/reorder',
            answers: ['referral-sources'],
            operations: [['patch', { actionName: 'referralSourceReorder' }]],
          },
        },
        { rootUrl: serviceAt('CUSTOMERS_API_URL'), adapter: 'jsonapi' },
      ],
    ],
    'customers-api',
  ),
);

/**
 * The name is made from the operation and the resource: `read` on `customerV2` gives
 * `readCustomerV2`. Renaming a resource thus renames its functions, unless an `actionName` is set.
 */
export const { readCustomerV2 } = customersApi;

/** Whether there seem to be duplicate clients. False if that can't be checked. */
export async function readDuplicatesExist(): Promise<boolean> {
  // The answer is awaited and unpacked inside the try, so a failed request and an answer without
  // `meta` both end in the catch. Callers never see a rejection from the request, but can't tell
  // "no duplicates" from "not checked" either.
  try {
    return (await customersApi.readCustomerMergeGroupsExist()).body.meta.existenceCheck;
  } catch (error) {
    // The fallback text is used when the thrown value has no message or an empty one, so the
    // report isn't blank.
    const message = (error as Error).message || 'Failed to fetch duplicate customers existence info';
    reportError(message, {}, { area: 'blast-marketing' });
    return false;
  }
}

/** The ids on one page, whose rows are in the tables by then, and the total number of matching clients. */
export async function searchCustomers(params: Partial<Record<(typeof SEARCH_PARAMS)[number], unknown>>) {
  // Errors aren't caught here, unlike in `readDuplicatesExist`, so the caller has to handle a
  // failed search.
  const { body } = await customersApi.readCustomerSearchList(params);
  // The ids keep the order of the answer, and `getCustomerV2SearchResults` turns them into rows in
  // that order. The total counts matches beyond this page: with a limit of 20 and 45 matches,
  // there are 20 ids and a total of 45. Rows may be fewer than ids, as that selector leaves out
  // clients deleted since.
  return { ids: body.data.map(({ id }) => id), total: body.meta.total };
}
