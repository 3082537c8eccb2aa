/*
 * Manages tax rates and tax groups, the default taxes of locations, and the taxes that items have
 * of their own. A group is a tax row with member ids and no rate of its own; a single rate has a
 * rate and no members, and that difference decides which routes accept it. Deleting a tax first
 * clears the places that refer to it, and asks for confirmation when open locations have it as a
 * default. Items without an entry for a location follow that location's default, so changing a
 * default reaches them without a write to the items.
 */
import { providerResource } from '#sandbox/engines/onWire/providerResource.ts';
import { changed } from '#sandbox/http/changed.ts';
import { locationResource } from '#sandbox/engines/onWire/locationResource.ts';
import { activateWhenComplete } from '#sandbox/engines/locations/fiscal.ts';
import { changeSellingAt } from '#sandbox/engines/locations/sellingAt.ts';
import { readDecimal, readName, refusedField } from '#sandbox/http/sentFields.ts';
import { demandConfirmed, dependent, isConfirmedIn } from '#sandbox/http/dependents.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, link, refusedForm, relatedIds, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import { teamNameOf } from '#sandbox/model/business.ts';
import type { LocationSelling, TaxRate } from '#sandbox/model/sellingRules.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { TAX_RATE_IN_GROUP, TAX_TYPE, TAXABLE_ITEM_TYPE } from '#src/settings/wire.ts';
import {
  countUntaxed,
  defaultTaxAt,
  dropOwnTaxes,
  dropTaxOfAddOns,
  itemTable,
  lacksDefault,
  type TaxedKind,
} from './itemTaxes.ts';

/**
 * Names as the wire has them. With 'Id' added they are the fields of a location's selling row,
 * which is why the code below builds its keys that way.
 */
const DEFAULT_FIELDS = ['defaultServiceTaxRate', 'defaultProductTaxRate'] as const;

const ITEM_KINDS: Record<string, TaxedKind> = {
  [TAXABLE_ITEM_TYPE.PRODUCT]: 'products',
  [TAXABLE_ITEM_TYPE.SERVICE]: 'services',
};

function taxResource(tables: Tables, { id, name, rate, memberIds }: TaxRate) {
  if (!memberIds.length)
    return resource('tax-rates', { id, name, taxType: TAX_TYPE.SINGLE, rate, taxRates: null });
  // Members are read at the time of the answer, so a group shows their current names and rates. A
  // member has to exist for this, which is why a tax that is part of a group can't be deleted.
  const taxRates = memberIds
    .map((memberId) => tables.taxRates.need(memberId))
    .map((member) => ({ id: member.id, name: member.name, rate: member.rate }));
  return resource('tax-rates', { id, name, taxType: TAX_TYPE.GROUP, rate: null, taxRates });
}

const untaxedResource = (tables: Tables, id: string) =>
  resource('items-without-default-tax', {
    id,
    productsCount: countUntaxed(tables, id, 'products'),
    servicesCount: countUntaxed(tables, id, 'services'),
  });

/** The tax in the address, if there is one. Rates and groups share a table, but not their resource. */
function addressedTax({ tables, params, own, demand }: RestRequest, { isGroup }: { isGroup: boolean }) {
  demand('POINT_OF_SALE_SETTINGS');
  const tax = params.id ? own(tables.taxRates, params.id) : undefined;
  // The comparison with 0 comes first, then the one with isGroup. A single rate addressed as a
  // group gives false against true, and so a 404.
  if (tax && tax.memberIds.length > 0 !== isGroup) throw new Refusal(404, 'This tax doesn’t exist.');
  return tax;
}

function saveTax(
  request: RestRequest,
  known: TaxRate | undefined,
  values: Pick<TaxRate, 'rate' | 'memberIds'>,
) {
  const { tables, workspace, body } = request;
  const name = readName(attributesOf<TaxRate>(body).name, tables.taxRatesOf(workspace.id), known?.id);
  const id = known?.id ?? tables.taxRates.newId(workspace.id);
  // An existing tax is written under its old id as a whole row, not as a patch. That is why
  // callers pass both rate and memberIds.
  const tax = tables.taxRates.add({ id, businessId: workspace.id, name, ...values });
  changed(request, 'taxRates', id);
  return tax;
}

function saveRate(request: RestRequest) {
  const known = addressedTax(request, { isGroup: false });
  // The rate has to be sent each time, also when only the name changes, and can be 100 at most.
  const rate = readDecimal(attributesOf<TaxRate>(request.body).rate, 'rate', 100).toFixed();
  return jsonApi(taxResource(request.tables, saveTax(request, known, { rate, memberIds: [] })));
}

function saveGroup(request: RestRequest) {
  const known = addressedTax(request, { isGroup: true });
  // Duplicates are dropped before counting, so the same rate sent twice is one member and is
  // refused.
  const memberIds = [...new Set(relatedIds(request.body, 'taxRates'))];
  // Groups can't hold groups, so taxResource finds a rate on each member without looking deeper.
  // The search stops at the first group, but the request is refused then; for a group that gets
  // saved, each member has gone through own.
  const holdsGroup = memberIds.some((id) => request.own(request.tables.taxRates, id).memberIds.length > 0);
  if (holdsGroup || memberIds.length < 2 || memberIds.length > 3) throw refusedField('taxRates');
  const { id, name } = saveTax(request, known, { rate: null, memberIds });
  return jsonApi(resource('tax-groups', { id, name }));
}

/** The open locations where it is a default: their next sales would have no tax. */
export function dependentsOfTax(tables: Tables, taxRateId: string) {
  // A selling row has the id of its location. A location counts once, even if the tax is its
  // default for both services and products.
  const names = tables.locationSelling
    .where((selling) => DEFAULT_FIELDS.some((field) => selling[`${field}Id`] === taxRateId))
    .map(({ id }) => tables.locations.need(id))
    .filter(({ deletedAt }) => !deletedAt)
    .map(teamNameOf);
  return dependent('DEFAULT_TAXES', names.length, { names });
}

/**
 * Makes the handler for rates or for groups. Both refusals come before the first write, so a
 * deletion that is refused or not yet confirmed leaves the data as it was.
 */
const deleteTax = (kind: { isGroup: boolean }) => (request: RestRequest) => {
  const { tables } = request;
  // The routes that use this have an id in their address, so there is a tax here or addressedTax
  // has thrown.
  const { id, businessId } = addressedTax(request, kind)!;
  if (tables.taxRatesOf(businessId).some(({ memberIds }) => memberIds.includes(id)))
    throw refusedForm([
      {
        code: TAX_RATE_IN_GROUP,
        detail: 'This tax rate is part of a tax group. Remove it from the group first.',
      },
    ]);
  demandConfirmed(dependentsOfTax(tables, id), isConfirmedIn(request.query));

  // Closed locations are cleared as well, although they were left out of the confirmation.
  for (const field of DEFAULT_FIELDS)
    for (const selling of tables.locationSelling.where((row) => row[`${field}Id`] === id)) {
      tables.locationSelling.change(selling.id, { [`${field}Id`]: null });
      activateWhenComplete(request.world, tables.locations.need(selling.id));
    }
  const { serviceChargeTemplates, packageTemplates, membershipTemplates } = tables;
  for (const table of [serviceChargeTemplates, packageTemplates, membershipTemplates])
    for (const template of table.where(({ taxRateId }) => taxRateId === id))
      table.change(template.id, { taxRateId: null });
  // The entries are removed, not set to null. Null would mean no tax, while a missing entry lets
  // the location's default apply.
  dropOwnTaxes(tables, businessId, (_kind, _locationId, taxRateId) => taxRateId === id);
  dropTaxOfAddOns(tables, id);
  // The row goes last, after the references to it have been cleared above.
  tables.taxRates.remove(id);
  changed(request, 'taxRates', id);
  return noContent();
};

export default restDomain({
  'GET /tax-rates': ({ tables, workspace }) =>
    jsonApi(tables.taxRatesOf(workspace.id).map((tax) => taxResource(tables, tax))),
  'POST /tax-rates': saveRate,
  'PUT /tax-rates/:id': saveRate,
  'DELETE /tax-rates/:id': deleteTax({ isGroup: false }),
  'POST /tax-groups': saveGroup,
  'PUT /tax-groups/:id': saveGroup,
  'DELETE /tax-groups/:id': deleteTax({ isGroup: true }),

  /** A default that is left out stays. */
  'PATCH /locations/:id/default-tax-rates': (request) => {
    const { tables, params, body, own } = request;
    // Set even if neither default is sent: the request itself settles the question of tax for this
    // location.
    const changes: Partial<LocationSelling> = { isTaxOpen: false };
    for (const field of DEFAULT_FIELDS) {
      const ids = relatedIds(body, field);
      // No list means the field was left out, and an empty one clears the default. Sending just a
      // product default of '7' changes defaultProductTaxRateId and leaves the one for services
      // alone.
      if (ids) changes[`${field}Id`] = ids[0] ? own(tables.taxRates, ids[0]).id : null;
    }
    const location = changeSellingAt(request, params.id, changes);
    activateWhenComplete(request.world, location);
    return jsonApi(locationResource(tables, location));
  },

  'PUT /provider/prices-include-tax': ({ tables, workspace, body, demand }) => {
    demand('POINT_OF_SALE_SETTINGS');
    const { pricesIncludeTax } = attributesOf<{ pricesIncludeTax: unknown }>(body);
    // Text such as 'true' is refused, not converted.
    if (typeof pricesIncludeTax !== 'boolean') throw refusedField('pricesIncludeTax');
    tables.sellingSettings.change(workspace.id, { pricesIncludeTax });
    return jsonApi(providerResource(tables, workspace));
  },

  'GET /items-without-default-tax': ({ tables, workspace, demand }) => {
    demand('POINT_OF_SALE_SETTINGS');
    return jsonApi(untaxedResource(tables, workspace.id));
  },

  'POST /apply-default-tax-rates': ({ tables, workspace, demand }) => {
    demand('POINT_OF_SALE_SETTINGS');
    // Removes the null entries at open locations that have a default. Taxes that were chosen stay,
    // and so do nulls where there is no default to take over.
    dropOwnTaxes(tables, workspace.id, lacksDefault(tables));
    // Counted after the removal and with the same test, so the answer shows what is left.
    return jsonApi(untaxedResource(tables, workspace.id));
  },

  /** The tax of one product or service, at one location or at each. */
  'GET /item-location-tax-rates': ({ tables, workspace, query, own }) => {
    const kind = ITEM_KINDS[query.get('itemType') ?? ''];
    if (!kind) throw new Refusal(422, 'You can only set taxes by location for products and services.');
    const { id: itemId, taxRateIds } = own(itemTable(tables, kind), query.get('itemId'));
    const asked = query.get('locationId');
    const locations = asked ? [own(tables.locations, asked)] : tables.locationsOf(workspace.id);
    return jsonApi(
      locations.map(({ id }) => {
        // The key decides, not its value. An entry of null is a choice of no tax and gives
        // isDefault false; a missing entry gives true, even where the location has no default and
        // the tax is null too.
        const isDefault = !(id in taxRateIds);
        const taxRateId = isDefault ? defaultTaxAt(tables, kind, id) : taxRateIds[id];
        return resource(
          'item-location-tax-rates',
          { id: `${kind}-${itemId}-${id}`, itemId, itemType: query.get('itemType'), isDefault },
          { location: link('locations', id), taxRate: taxRateId ? link('tax-rates', taxRateId) : null },
        );
      }),
    );
  },
});
