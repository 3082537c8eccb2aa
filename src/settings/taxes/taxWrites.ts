/*
 * Reads and writes taxes, tax groups and the locations' defaults for the tax screens. A write is
 * awaited first, and its failure reaches the caller; most writes then read again what they may
 * have changed. A failure of that second read only shows a toast, so a form doesn't report a saved
 * change as failed.
 */
import { Location } from '#src/core/entities/Location.ts';
import { readLocationList } from '#src/core/entities/locationsApi.ts';
import { providerApi } from '#src/core/entities/providerApi.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { clearApiCaches } from '#src/core/rest/apiEvents.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { store } from '#src/core/store/store.ts';
import { forgetDeleted, keepListed } from '#src/settings/shared/storedLists.ts';
import { taxesApi } from '#src/settings/shared/taxesApi.ts';
import { TaxRate } from '#src/settings/shared/TaxRate.ts';
import { taxRateSelectors } from '#src/settings/shared/taxRateSelectors.ts';
import { __ } from '#src/settings/texts.ts';
import { TAX_TYPE } from '#src/settings/wire.ts';

/**
 * The four requests run side by side, and one failure rejects the whole, even if the others
 * succeed.
 */
export const readTaxesPage = () =>
  Promise.all([
    taxesApi.readTaxRateList().then((answer) => keepListed(TaxRate, answer)),
    readLocationList(),
    taxesApi.readItemsWithoutDefaultTax(),
    // The business's record says whether prices include the tax.
    providerApi.readProvider(),
  ]);

/** The write has succeeded, even if reading its consequences fails. */
const readAfterWrite = (reading: Promise<unknown>) =>
  reading.catch(() => toastService.addErrorToast(__('Could not fetch tax options')));

/** The current record, including changes that a colleague has made since the list was read. */
export async function readTax(id: string) {
  // The list may be cached, and a cached answer would defeat the purpose of reading again.
  clearApiCaches(['@quorvel/taxes-api:taxRate']);
  keepListed(TaxRate, await taxesApi.readTaxRateList());
  const tax = taxRateSelectors.getTaxRate(store.getState(), id);
  // The fresh list is already in the store here, so a missing id means that the tax no longer
  // exists.
  if (!tax) throw GONE;
  return tax;
}

/**
 * Without an id, this creates a rate. Only an update reads the list again here, since a new rate
 * can't be in a group yet.
 */
export async function saveTaxRate(id: string | undefined, values: Pick<TaxRate, 'name' | 'rate'>) {
  const body = TaxRate.toApiResource(values);
  await (id ? taxesApi.updateTaxRate(id, body) : taxesApi.createTaxRate(body));
  // Its groups show it, too.
  if (id) await readAfterWrite(taxesApi.readTaxRateList());
}

export async function saveTaxGroup(
  id: string | undefined,
  { name, memberIds }: { name: string; memberIds: readonly string[] },
) {
  // Sends the full list of members as JSON:API references, in the order given.
  const taxRates = { data: memberIds.map((memberId) => ({ type: 'tax-rates', id: memberId })) };
  const body = { data: { type: 'tax-groups', attributes: { name }, relationships: { taxRates } } };
  await (id ? taxesApi.updateTaxGroup(id, body) : taxesApi.createTaxGroup(body));
  await readAfterWrite(taxesApi.readTaxRateList());
}

/**
 * Groups and single rates have separate endpoints, so taxType picks the request. isConfirmed is
 * passed on to either of them.
 */
export async function deleteTax({ id, taxType }: TaxRate, isConfirmed: boolean) {
  const { deleteTaxGroup, deleteTaxRate } = taxesApi;
  await forgetDeleted(
    TaxRate,
    id,
    taxType === TAX_TYPE.GROUP ? deleteTaxGroup(id, { isConfirmed }) : deleteTaxRate(id, { isConfirmed }),
  );
  // The rate may have been a location's default.
  await readAfterWrite(readTaxesPage());
}

export type TaxDefaults = Pick<Location, 'defaultProductTaxRate' | 'defaultServiceTaxRate'>;

/**
 * New defaults can change how many items lack a tax, so that count is read again.
 */
export async function saveTaxDefaults(locationId: string, defaults: TaxDefaults) {
  await taxesApi.patchLocationDefaultTaxRate(locationId, Location.toApiResource(defaults));
  await readAfterWrite(taxesApi.readItemsWithoutDefaultTax());
}

export const applyTaxDefaults = () =>
  taxesApi.applyDefaultTaxRates({ data: { type: 'apply-default-tax-rates', attributes: {} } });

export const savePricesIncludeTax = (pricesIncludeTax: boolean) =>
  taxesApi.updateProviderPricesIncludeTax({ data: { type: 'providers', attributes: { pricesIncludeTax } } });
