import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { serviceAt } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

/** A group is a list of client ids, beginning with the client to keep. */
export type Ids = readonly string[];

export const mergeApi = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          mergeGroup: {
            url: 'customer-merge/groups',
            answers: 'customer-merge-groups',
            meta: 'mergeGroups',
            operations: [['list', { queryParams: ['lastId'] }]],
          },
          mergeCandidates: {
            url: 'customer-merge/candidates',
            answers: ['customers'],
            operations: ['read'],
          },
          mergeOutcome: {
            url: 'customer-merge/outcome',
            answers: ['customers'],
            meta: 'mergeOutcome',
            operations: [['single-read', { queryParams: ['customerIds'] }]],
          },
          manualMerge: { url: 'customer-merge/manual', answers: ['customers'], operations: ['create'] },
          autoMerge: {
            url: 'customer-merge/auto',
            meta: 'smartMerge',
            operations: ['create', ['single-read', { ignoreOffline: true }]],
          },
        },
        { rootUrl: serviceAt('CUSTOMERS_API_URL'), adapter: 'jsonapi' },
      ],
    ],
    'customer-merge-api',
  ),
);

export const readMergeOutcome = async (customerIds: Ids) =>
  (await mergeApi.readMergeOutcome({ customerIds })).body.meta.outcome;

/** The status of the latest smart merge; null if there has been none. */
export const readAutoMergeStatus = async () => (await mergeApi.readAutoMerge()).body.meta.status;

export const mergeClients = (customerIds: Ids, idempotencyKey: string) =>
  mergeApi.createManualMerge({
    data: { type: 'customer-merges', attributes: { customerIds, idempotencyKey } },
  });

/** Names every client, so that nobody is merged whom the person hasn't been shown. */
export const startAutoMerge = (groups: readonly Ids[], idempotencyKey: string) =>
  mergeApi.createAutoMerge({
    data: { type: 'customer-auto-merges', attributes: { groups, idempotencyKey } },
  });
