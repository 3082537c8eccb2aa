import { Location } from '#src/core/entities/Location.ts';
import type { JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { clearApiCaches } from '#src/core/rest/apiEvents.ts';
import { store } from '#src/core/store/store.ts';
import { taxesApi } from './taxesApi.ts';
import { TaxRate } from './TaxRate.ts';
import { taxRateSelectors } from './taxRateSelectors.ts';

export interface ChargedTax {
  name: string;
  /** Per cent. */
  rate: string;
  base: 'everything' | 'services' | 'products';
}

/** The business's tax with this rate. A second try finds what the first one has stored. */
async function taxWithRate({ name, rate }: ChargedTax): Promise<string> {
  clearApiCaches(['@quorvel/taxes-api:taxRate']);
  await taxesApi.readTaxRateList();
  const taxes = taxRateSelectors.getSingleTaxRatesList(store.getState());
  const known = taxes.find((tax) => Number(tax.rate) === Number(rate));
  if (known) return known.id;
  const isTaken = taxes.some((tax) => tax.name.toLowerCase() === name.toLowerCase());
  const { body } = await taxesApi.createTaxRate(
    TaxRate.toApiResource({ name: isTaken ? `${name} ${rate}%` : name, rate }),
  );
  return (body.data as JsonApiResource).id;
}

/** Stores which tax a new location charges. Without one it charges none, and isn't asked again. */
export async function answerTaxQuestion(locationId: string, tax?: ChargedTax) {
  const id = tax ? await taxWithRate(tax) : null;
  await taxesApi.patchLocationDefaultTaxRate(
    locationId,
    Location.toApiResource({
      defaultServiceTaxRate: tax?.base === 'products' ? null : id,
      defaultProductTaxRate: tax?.base === 'services' ? null : id,
    }),
  );
}
