/*
 * Lists, creates, changes and deletes the service charge templates of a workspace. Creating and
 * changing share one function: it lays the sent attributes over the stored charge in its wire form
 * and reads the whole result again, so a partial change passes the same checks as a new charge.
 * The table keeps the charged kinds as a list, or null for the full value, while the wire has a
 * flag for each kind.
 */
import { changed } from '#sandbox/http/changed.ts';
import { readDecimal, readName, readText, refusedField } from '#sandbox/http/sentFields.ts';
import { noContent } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { ServiceChargeTemplate } from '#sandbox/model/sellingRules.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { CHARGED_KINDS, ITEM_KIND_FLAGS, toItemKindFlags } from '#src/settings/wire.ts';

/**
 * With kinds null, applyToFullValue is true and the kind flags are all false.
 */
const onWire = ({ kinds, ...charge }: ServiceChargeTemplate) => ({
  ...charge,
  applyToFullValue: kinds === null,
  applyToOnlinePurchases: false,
  ...toItemKindFlags((flag) => kinds?.includes(CHARGED_KINDS[flag]) ?? false),
});
const chargeResource = (charge: ServiceChargeTemplate) =>
  resource('service-charge-templates', onWire(charge));

/** An existing charge keeps the fields that are left out. */
function saveCharge(request: RestRequest) {
  const { tables, workspace, params, body, demand, own } = request;
  demand('POINT_OF_SALE_SETTINGS');
  const { serviceChargeTemplates: templates } = tables;
  const known = params.id ? own(templates, params.id) : undefined;
  // Sent attributes come last and win. A stored full-value charge therefore stays one when only a
  // kind flag is sent: applyToFullValue has to be sent as false too.
  const sent: Record<string, unknown> = { ...(known && onWire(known)), ...attributesOf(body) };
  const flagged = ITEM_KIND_FLAGS.filter((flag) => sent[flag]).map((flag) => CHARGED_KINDS[flag]);
  const charge = {
    businessId: workspace.id,
    name: readName(sent.name, tables.serviceChargeTemplatesOf(workspace.id), known?.id),
    description: readText(sent.description ?? '', 'description', 1000),
    flatRate: readDecimal(sent.flatRate ?? 0, 'flatRate', 99_999_999).toFixed(
      placesOf(workspace.currencyCode),
    ),
    percentageRate: readDecimal(sent.percentageRate ?? 0, 'percentageRate', 99.99).toFixed(),
    appliedToNetPrice: sent.appliedToNetPrice === true,
    taxRateId: sent.taxRateId ? own(tables.taxRates, String(sent.taxRateId)).id : null,
    kinds: sent.applyToFullValue ? null : flagged,
  };
  // The rates are text by now, and '0.00' would count as filled in, hence Number. One of the two
  // has to be above zero.
  if (!Number(charge.flatRate) && !Number(charge.percentageRate)) throw refusedField('flatRate', 'blank');
  // Null passes, as it means the full value. Only an empty list is refused.
  if (charge.kinds?.length === 0) throw refusedField('applyToServices', 'blank');
  const saved = known
    ? templates.change(known.id, charge)
    : templates.add({ id: templates.newId(workspace.id), ...charge });
  changed(request, 'serviceChargeTemplates', saved.id);
  return jsonApi(chargeResource(saved));
}

export default restDomain({
  'GET /service-charge-templates': ({ tables, workspace }) =>
    jsonApi(tables.serviceChargeTemplatesOf(workspace.id).map(chargeResource)),
  'POST /service-charge-templates': saveCharge,
  'PATCH /service-charge-templates/:id': saveCharge,
  'DELETE /service-charge-templates/:id': ({ tables, params, demand, own }) => {
    demand('POINT_OF_SALE_SETTINGS');
    tables.serviceChargeTemplates.remove(own(tables.serviceChargeTemplates, params.id).id);
    return noContent();
  },
});
