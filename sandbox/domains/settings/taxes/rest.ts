import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { TaxRate } from '#sandbox/model/sellingRules.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { TAX_TYPE } from '#src/core/wire.ts';

function taxResource(tables: Tables, { id, name, rate, memberIds }: TaxRate) {
  if (!memberIds.length)
    return resource('tax-rates', { id, name, taxType: TAX_TYPE.SINGLE, rate, taxRates: null });
  const taxRates = memberIds
    .map((memberId) => tables.taxRates.need(memberId))
    .map((member) => ({ id: member.id, name: member.name, rate: member.rate }));
  return resource('tax-rates', { id, name, taxType: TAX_TYPE.GROUP, rate: null, taxRates });
}

export default restDomain({
  'GET /tax-rates': ({ tables, workspace }) =>
    jsonApi(tables.taxRatesOf(workspace.id).map((tax) => taxResource(tables, tax))),
});
