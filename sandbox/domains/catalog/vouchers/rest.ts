/*
 * Lists, shows, adds, changes, sorts and deletes the voucher templates of a workspace. New and
 * changed templates go through readFields, which lays the sent fields over blank or stored ones
 * and checks the result as a whole. Deleting sets a date and keeps the record, so a deleted
 * template can still be read on request.
 */
import { dependentsOfVoucher } from '#sandbox/engines/rewards/campaignsToCome.ts';
import { demandConfirmed, isConfirmedIn } from '#sandbox/http/dependents.ts';
import {
  demandValid,
  isAmount,
  isChoice,
  knownFields,
  numberIn,
  sortedIdsOf,
  undeleted,
} from '#sandbox/http/sentFields.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { VoucherTemplate } from '#sandbox/model/prepaidTemplates.ts';
import { GIFT_CARD_VALIDITY_PERIODS } from '#src/catalog/wire.ts';
import { redeemableOn } from '#sandbox/engines/menu/menuOnWire.ts';

type Fields = Omit<VoucherTemplate, 'id' | 'businessId' | 'sortingId' | 'deletedAt'>;

/**
 * Serves twice: as the start of a new template, and as the pattern that tells knownFields which
 * fields to take from a body.
 */
const BLANK: Fields = {
  name: '',
  description: '',
  availableOnline: false,
  color: 'purple',
  value: '',
  retailPrice: '',
  expirationPeriod: 'months_6',
  offerItemIds: null,
  bookNowButtonEnabled: false,
  notesEnabled: false,
  notes: '',
};

function readFields(before: Fields, body: unknown): Fields {
  const fields = { ...before, ...knownFields(BLANK, attributesOf(body)) };
  // A voucher may cost less than it is worth or the same, but not more: worth 100 and sold for 80
  // passes, sold for 120 fails. The amounts are compared as numbers, because as text '80' would
  // come after '100'.
  demandValid({
    name: String(fields.name).trim(),
    value: isAmount(fields.value),
    retailPrice: isAmount(fields.retailPrice) && Number(fields.retailPrice) <= Number(fields.value),
    expirationPeriod: GIFT_CARD_VALIDITY_PERIODS.includes(fields.expirationPeriod),
    offerItemIds: isChoice(fields.offerItemIds),
  });
  return fields;
}

/**
 * A template with null for offerItemIds has a servicesCount of 0, although the offer-items route
 * then lists everything redeemable.
 */
const templateResource = (template: VoucherTemplate) =>
  resource('voucher-templates', {
    ...template,
    isUsed: false,
    servicesCount: template.offerItemIds?.length ?? 0,
  });

export default restDomain({
  'GET /voucher-templates': ({ tables, workspace, query }) => {
    const { rows, total } = tables.voucherTemplateList(workspace.id, {
      search: query.get('query'),
      offset: numberIn(query, 'offset'),
      limit: numberIn(query, 'limit'),
    });
    return jsonApi(rows.map(templateResource), { meta: { totalCount: total } });
  },

  'GET /voucher-templates/:id': ({ tables, params, own, query }) => {
    const template = own(tables.voucherTemplates, params.id);
    // Nothing but the exact text 'true' shows a deleted template.
    if (template.deletedAt && query.get('withDeleted') !== 'true')
      throw new Refusal(404, 'This has been deleted.');
    return jsonApi(templateResource(template));
  },

  'GET /voucher-templates/:id/offer-items': ({ tables, params, own }) => {
    // Null stands for whatever can be redeemed at the business. An empty list is a choice of its
    // own and stays empty, because ?? replaces just a missing value.
    const { offerItemIds, businessId } = own(tables.voucherTemplates, params.id);
    return jsonApi(
      (offerItemIds ?? redeemableOn(tables, businessId)).map((id) => resource('offer-items', { id })),
    );
  },

  'POST /voucher-templates': ({ tables, workspace: { id: businessId }, demand, body }) => {
    demand('MANAGE_VOUCHERS');
    // The new template goes to the end: with 4 in the table it gets the sortingId 4, while sorting
    // numbers from 0. Deleted ones stay in the table and are counted too.
    const template = tables.voucherTemplates.add({
      ...readFields(BLANK, body),
      id: tables.voucherTemplates.newId(businessId),
      businessId,
      sortingId: tables.voucherTemplates.size,
      deletedAt: null,
    });
    return jsonApi(templateResource(template), {}, 201);
  },

  'PATCH /voucher-templates/:id': ({ tables, params, own, demand, body }) => {
    demand('MANAGE_VOUCHERS');
    // The id is taken out because it isn't a field to edit; the remaining values stand in for what
    // the body leaves out.
    const { id, ...before } = undeleted(own(tables.voucherTemplates, params.id));
    const template = tables.voucherTemplates.change(id, readFields(before, body));
    return jsonApi(templateResource(template));
  },

  'DELETE /voucher-templates/:id': (request) => {
    const { world, tables, params, query, own, demand } = request;
    demand('MANAGE_VOUCHERS');
    const template = own(tables.voucherTemplates, params.id);
    // Comes before the write, so that a template on which something depends stays until the query
    // confirms the deletion.
    demandConfirmed(dependentsOfVoucher(request, template), isConfirmedIn(query));
    const { id } = template;
    tables.voucherTemplates.change(id, { deletedAt: world.clock.now().toString() });
    return noContent();
  },

  'PATCH /voucher-templates-batch-sorting': ({ tables, own, demand, body }) => {
    demand('MANAGE_VOUCHERS');
    // The ids are looked up before the first write, so one that own refuses leaves the old order
    // whole. Sent as c, a, b, they get the sortingIds 0, 1 and 2.
    const templates = sortedIdsOf(body).map((id) => own(tables.voucherTemplates, id));
    templates.forEach(({ id }, sortingId) => tables.voucherTemplates.change(id, { sortingId }));
    return noContent();
  },
});
