/*
 * Declares the voucher endpoints as data, from which `createApiActions` builds the calls bound to
 * the store. Changes to a template or to the template order name the cache entry they invalidate,
 * so that the cached list isn't served stale. The two loaders at the end join this API to the
 * store: they read the services of a template or voucher and keep the ids on its record.
 */
import type {
  ApiOptions,
  ApiResourceDefinition,
  OperationOptions,
} from '#src/core/rest/ApiResourceDefinition.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import { userVoucherOrmActions, voucherTemplateOrmActions } from './voucherSelectors.ts';

/**
 * Adds this API's name and its cached resource to the shared `ApiCaches` type. It has to match the
 * 'vouchers-api' name given to `createApiActions` below.
 */
declare module '#src/core/rest/apiEvents.ts' {
  interface ApiCaches {
    'vouchers-api': 'voucherTemplate';
  }
}

/**
 * Puts the id in the place of the first `:name` in the url: for id "7",
 * "vouchers/:user_voucher_id/offer-items" ends as "vouchers/7/offer-items". The id is encoded, so
 * a slash in it can't add a path segment.
 */
const urlWithId = (
  [id]: readonly [id: string],
  _options: OperationOptions,
  { url }: ApiResourceDefinition,
  { rootUrl }: ApiOptions,
) => `${rootUrl}/${url.replace(/:\w+/, encodeURIComponent(id))}`;

// The list is cached for five minutes, so it is cleared after every change.
const invalidatesCacheFor = ['@quorvel/vouchers-api:voucherTemplate'] as const;

export const vouchersApi = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          voucherTemplate: {
            url: 'voucher-templates',
            operations: [
              ['read', { queryParams: ['withDeleted'] }],
              ['list', { actionName: 'readVoucherTemplatesList', queryParams: ['query'], cache: 300 }],
              [
                'list',
                { actionName: 'readCheckoutVoucherTemplates', queryParams: ['query', 'limit', 'offset'] },
              ],
              ['create', { invalidatesCacheFor }],
              ['patch', { invalidatesCacheFor }],
              ['delete', { invalidatesCacheFor, queryParams: ['isConfirmed'] }],
            ],
          },
          voucherTemplateServices: {
            url: 'voucher-templates/:voucher_template_id/offer-items',
            answers: ['offer-items'],
            operations: [['single-read', { actionName: 'getVoucherTemplateServices', makeUrl: urlWithId }]],
          },
          voucherTemplatesOrder: {
            url: 'voucher-templates-batch-sorting',
            invalidatesCacheFor,
            operations: [
              [
                'patch',
                {
                  // The address has no place for an id, so the id argument that comes with a patch
                  // is left out of it.
                  makeUrl: (_args: readonly [id: string, body: unknown], _options, { url }, api) =>
                    `${api.rootUrl}/${url}`,
                },
              ],
            ],
          },
          userVouchersServices: {
            url: 'vouchers/:user_voucher_id/offer-items',
            answers: ['offer-items'],
            operations: [['single-read', { actionName: 'getUserVoucherServices', makeUrl: urlWithId }]],
          },
          voucherEmail: {
            url: 'voucher-codes/:id/send-email',
            operations: [['patch', { actionName: 'sendVoucherEmail' }]],
          },
          voucherPrint: {
            url: 'sales/:id/print_vouchers_pdf',
            answers: 'print-voucher',
            operations: [['patch', { actionName: 'printVoucher' }]],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'vouchers-api',
  ),
);

/**
 * Stores the ids of the template's services on its record. If the read fails, the promise rejects
 * and the record keeps the ids it had.
 */
export async function loadVoucherTemplateServices(templateId: string) {
  const { body } = await vouchersApi.getVoucherTemplateServices(templateId);
  return voucherTemplateOrmActions.addOfferCatalogItemsToVoucherTemplate(
    templateId,
    body.data.map(({ id }) => id),
  );
}

/**
 * Works like the loader above for a sold voucher, but also returns the ids, so a caller can use
 * them without selecting the voucher again.
 */
export async function loadUserVoucherServices(voucherId: string) {
  const { body } = await vouchersApi.getUserVoucherServices(voucherId);
  const ids = body.data.map(({ id }) => id);
  userVoucherOrmActions.addOfferCatalogItemsToUserVoucher(voucherId, ids);
  return ids;
}
