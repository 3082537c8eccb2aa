import { uploadWithPresign } from '#src/core/files/uploadWithPresign.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { serviceAt } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import type { ColumnMapping } from '#src/shared-ui/csv-import/columnMapping.ts';
import type { AgreedClients } from './marketingColumns.ts';

const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          customerImport: {
            url: 'customer-imports',
            answers: 'customer-imports',
            operations: ['create', ['read', { ignoreOffline: true }], ['list', { queryParams: ['fileId'] }]],
          },
          customerImportUpload: {
            url: 'customer-imports/presign',
            answers: 'presigns',
            operations: ['create'],
          },
        },
        { rootUrl: serviceAt('CUSTOMERS_API_URL'), adapter: 'jsonapi' },
      ],
    ],
    'customer-imports-api',
  ),
);

export interface ImportOrder {
  fileId: string;
  mapping: ColumnMapping;
  /** The first name's column also contains the last names. */
  hasWholeNames: boolean;
  agreedToMarketing: AgreedClients;
}

export async function uploadImportFile(file: File) {
  const [uploaded] = await uploadWithPresign([file], () => ({
    payload: { data: { type: 'presigns', attributes: {} } },
    action: api.createCustomerImportUpload,
  }));
  return uploaded!.id;
}

/** Gives the import's id. */
export async function startImport({ mapping, ...order }: ImportOrder, idempotencyKey: string) {
  // Sent as pairs, because the keys of an object would change their case on the way.
  const pairs = Object.entries(mapping).map(([field, column]) => ({ field, column }));
  const { body } = await api.createCustomerImport({
    data: { type: 'customer-imports', attributes: { ...order, mapping: pairs, idempotencyKey } },
  });
  return body.data.id;
}

/** The id of the import that was started with this upload, if any. */
export const findImport = async (fileId: string) =>
  (await api.readCustomerImportList({ fileId })).body.data.at(0)?.id;

export const readImportProgress = async (id: string) =>
  (await api.readCustomerImport(id)).body.data.attributes;
