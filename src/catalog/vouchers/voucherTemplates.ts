import { preloadCatalogFacts } from '#src/accounts/access/CatalogContext.tsx';
import type { VoucherTemplate } from '#src/catalog/shared/prepaidModels.ts';
import { vouchersApi } from '#src/catalog/shared/vouchersApi.ts';
import { voucherTemplateOrmActions } from '#src/catalog/shared/voucherSelectors.ts';
import { __ } from '#src/catalog/texts.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { createWriteKeys } from '#src/core/graphql/writeKeys.ts';
import type { JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { joinChanges } from '#src/core/values/joinChanges.ts';
import { writeJoined } from '#src/core/rest/joinedWrites.ts';
import { toVoucherAttributes, toVoucherValues, type VoucherAttributes } from './voucherForm.ts';

const TYPE = 'voucher-templates';

interface Answer<Data> {
  data: Data;
}

/** All current vouchers, bypassing the cache. They are stored in the tables. */
export async function readVoucherTemplates(query = '') {
  const { body } = await vouchersApi.readCheckoutVoucherTemplates<Answer<JsonApiResource<VoucherTemplate>[]>>(
    { query },
  );
  return body.data;
}

async function create(attributes: VoucherAttributes, idempotencyKey: string) {
  const data = { type: TYPE, attributes: { ...attributes, idempotencyKey } };
  const { body } = await vouchersApi.createVoucherTemplate<Answer<{ id: string }>>({ data });
  // With the first voucher, the list of sold vouchers becomes available.
  preloadCatalogFacts();
  return body.data.id;
}

const isListed = async (lost: VoucherAttributes) =>
  (await readVoucherTemplates(lost.name)).some(({ attributes }) => attributes?.name === lost.name);

/** Without an id it makes a new one, and only one however often it is tried. */
export function useSaveVoucherTemplate(id: string | undefined) {
  const withKey = useIdempotencyKey(isListed);
  return (typed: VoucherAttributes): Promise<unknown> =>
    id
      ? vouchersApi.patchVoucherTemplate(id, { data: { id, type: TYPE, attributes: typed } })
      : withKey(typed, (key) => create(typed, key));
}

// Copying a different voucher is a new request, even if the last one got no answer.
const copies = createWriteKeys<VoucherAttributes>(() => false);

/** Gives the copy's id; nothing when it failed. */
export async function duplicateVoucherTemplate(template: VoucherTemplate) {
  const name = __('Copy of %{name}', { name: template.name });
  const attributes = toVoucherAttributes({ ...toVoucherValues(template), name });
  try {
    const id = await copies.withKey(attributes, (key) => create(attributes, key));
    toastService.addSuccessToast(__('Voucher template has been duplicated.'));
    return id;
  } catch (error) {
    reportAndToastError(error);
    return undefined;
  }
}

type Order = readonly { id: string }[];

/** Applies the new order to the one that is currently stored. */
export async function reorderVoucherTemplates(before: Order, mine: Order) {
  const idsOf = (templates: Order) => templates.map(({ id }) => id);
  let order: string[] = [];
  try {
    await writeJoined(readVoucherTemplates, (stored) => {
      order = joinChanges({ before: idsOf(before), mine: idsOf(mine), stored: idsOf(stored) }).joined;
      const data = order.map((id) => ({ id, type: 'voucher-template' }));
      return vouchersApi.patchVoucherTemplatesOrder('', { data });
    });
  } catch (error) {
    toastService.addErrorToast(__('Vouchers couldn’t be reordered. Please try again later.'));
    throw error;
  }
  voucherTemplateOrmActions.batchUpdateVoucherTemplatesSortingIds(order.map((id) => ({ id })));
}

export async function deleteVoucherTemplate(id: string, isConfirmed: boolean) {
  await vouchersApi.deleteVoucherTemplate(id, { isConfirmed });
  voucherTemplateOrmActions.deleteVoucherTemplateFromORM(id);
}
