import { useMemo } from 'react';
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
import { trackChanges } from '#src/core/values/changedFields.ts';
import {
  BLANK_VOUCHER,
  toVoucherAttributes,
  toVoucherValues,
  type VoucherAttributes,
  type VoucherFormValues,
} from './voucherForm.ts';

const TYPE = 'voucher-templates';

interface Answer<Data> {
  data: Data;
}

/** All that there are now, past the cache. Their records land in the tables. */
export async function readVoucherTemplates(query = '') {
  const { body } = await vouchersApi.readCheckoutVoucherTemplates<Answer<JsonApiResource<VoucherTemplate>[]>>(
    { query },
  );
  return body.data;
}

async function create(attributes: VoucherAttributes, idempotencyKey: string) {
  const data = { type: TYPE, attributes: { ...attributes, idempotencyKey } };
  const { body } = await vouchersApi.createVoucherTemplate<Answer<{ id: string }>>({ data });
  // The first voucher brings the list of sold ones.
  preloadCatalogFacts();
  return body.data.id;
}

const isListed = async (lost: VoucherAttributes) =>
  (await readVoucherTemplates(lost.name)).some(({ attributes }) => attributes?.name === lost.name);

/** Without an id it makes a new one, and only one however often it is tried. `before` is what the form was opened with. */
export function useSaveVoucherTemplate(id: string | undefined, before: VoucherFormValues = BLANK_VOUCHER) {
  const withKey = useIdempotencyKey(isListed);
  const changesOf = useMemo(() => trackChanges(toVoucherAttributes(before)), [before]);
  return (typed: VoucherAttributes): Promise<unknown> =>
    id
      ? vouchersApi.patchVoucherTemplate(id, { data: { id, type: TYPE, attributes: changesOf(typed) } })
      : withKey(typed, (key) => create(typed, key));
}

// The copy of another voucher has nothing to do with one whose answer was lost.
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

export async function reorderVoucherTemplates(templates: readonly VoucherTemplate[]) {
  try {
    const data = templates.map(({ id }) => ({ id, type: 'voucher-template' }));
    await vouchersApi.patchVoucherTemplatesOrder('', { data });
  } catch (error) {
    toastService.addErrorToast(__("Vouchers couldn't be reordered. Please try again later."));
    throw error;
  }
  voucherTemplateOrmActions.batchUpdateVoucherTemplatesSortingIds(templates);
}

export async function deleteVoucherTemplate(id: string) {
  await vouchersApi.deleteVoucherTemplate(id);
  voucherTemplateOrmActions.deleteVoucherTemplateFromORM(id);
}
