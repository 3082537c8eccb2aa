/*
 * Reads and saves a salon's billing details, works out the platform's tax for an address and tells
 * whether the billing migration is done. A save runs in a fixed order: the sent fields are read,
 * the postcode and tax number are rewritten for the country, the result is checked, and only then
 * are invoices issued and the record stored. The three routes about billing information and tax
 * share one permission check, which the migration statuses don't ask for.
 */
import {
  billingDetailsOf,
  billingRecordOf,
  isBillingOpenToAll,
  issueInvoices,
  NO_BILLING_INFORMATION,
} from '#sandbox/engines/platform/platformBilling.ts';
import { platformTaxAt } from '#sandbox/engines/platform/platformTax.ts';
import { tellFollowers } from '#sandbox/engines/locations/fiscal.ts';
import { json } from '#sandbox/http/answers.ts';
import { attributesOf, type FieldError, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { writeTaxNumber } from '#src/localisation/places/businessNumbers.ts';
import { writePostcode } from '#src/localisation/places/writePostcode.ts';
import { isNumberRight } from '#src/settings/shared/isNumberRight.ts';
import type { BillingInformation, BillingMigrationStatus } from '#src/settings/wire.ts';

/**
 * The keys of the blank record decide which fields are read, checked for length and stored. A sent
 * field that has no key there is ignored.
 */
const FIELDS = Object.keys(NO_BILLING_INFORMATION) as (keyof BillingInformation)[];

const NEEDED: (keyof BillingInformation)[] = ['address', 'city', 'countryCode'];

/** Needed on invoices in Saudi Arabia. */
const NEEDED_THERE: (keyof BillingInformation)[] = ['district', 'buildingNumber'];

const NUMBERS = ['vatNumber', 'companyNumber'] as const;

/**
 * From 5 to 19 characters, the first a letter or a digit: `GB 123` passes, `-1234` doesn't.
 */
const VAT_NUMBER = /^[a-z\d][a-z\d ./-]{4,18}$/i;

/**
 * The permission is only asked for while billing isn't open to all in this workspace.
 */
function demandBilling(visit: Visit) {
  if (!isBillingOpenToAll(visit.world, visit.workspace)) visit.demand('EDIT_BILLING_INFO');
}

function faultsOf(details: BillingInformation): FieldError[] {
  const needed = details.countryCode === 'SA' ? [...NEEDED, ...NEEDED_THERE] : NEEDED;
  // A company name is enough; without one, both the first and the last name are needed. If neither
  // is complete, the fault is put on `firstName`.
  const hasName = details.companyName || (details.firstName && details.lastName);
  return [
    ...needed.filter((field) => !details[field]).map((field) => ({ code: 'blank', field })),
    ...(hasName ? [] : [{ code: 'blank', field: 'firstName' }]),
    ...(details.vatNumber && !VAT_NUMBER.test(details.vatNumber)
      ? [{ code: 'invalid', field: 'vatNumber' }]
      : []),
    ...NUMBERS.filter((field) => !isNumberRight(field, details[field], details.countryCode)).map((field) => ({
      code: 'invalid',
      field,
    })),
    ...FIELDS.filter((field) => details[field].length > 255).map((field) => ({ code: 'too_long', field })),
  ];
}

export default restDomain({
  'GET /provider-billing-information': (visit) => {
    demandBilling(visit);
    const details = billingRecordOf(visit.world, visit.workspace);
    return jsonApi(details ? resource('provider-billing-information', details) : null);
  },

  'PUT /provider-billing-information': (visit) => {
    demandBilling(visit);
    const { world, tables, workspace, body } = visit;
    const sent = attributesOf<BillingInformation>(body);
    // An absent or null field becomes an empty string, so a PUT that leaves a field out clears it.
    const details = Object.fromEntries(
      FIELDS.map((field) => [field, String(sent[field] ?? '').trim()]),
    ) as unknown as BillingInformation;
    // Both are written for the country sent in the same form, and before the check, so that the
    // faults concern the text that would be stored.
    details.postalCode = writePostcode(details.postalCode, details.countryCode);
    details.vatNumber = writeTaxNumber(details.vatNumber, details.countryCode);
    const faults = faultsOf(details);
    if (faults.length) throw refusedForm(faults);
    // Comes after the check, so a refused form issues nothing, and before the save, so the table
    // still holds the earlier details here.
    issueInvoices(world, workspace);
    const { id } = workspace;
    // The record has the workspace's id, so a workspace has at most one and a later save changes
    // it.
    const saved = tables.billingInformation.get(id)
      ? tables.billingInformation.change(id, details)
      : tables.billingInformation.add({ id, ...details });
    tellFollowers(world, workspace);
    return jsonApi(resource('provider-billing-information', saved));
  },

  /** For the address that is being typed, otherwise for the saved one. */
  'GET /provider-billing-tax-information': (visit) => {
    demandBilling(visit);
    const { world, workspace, query } = visit;
    const details = billingDetailsOf(world, workspace) ?? NO_BILLING_INFORMATION;
    const typed = query.get('country-code');
    // All four fields come from one source. With `country-code=FR` alone, the state, postcode and
    // VAT number are blank and not the saved ones, which may belong to another country. Without it
    // the saved details count, and the workspace's country stands in for a blank one.
    const tax = platformTaxAt({
      countryCode: typed ?? (details.countryCode || workspace.countryCode),
      stateProvince: typed ? (query.get('state-province') ?? '') : details.stateProvince,
      postalCode: typed ? (query.get('postal-code') ?? '') : details.postalCode,
      vatNumber: typed ? (query.get('vat-number') ?? '') : details.vatNumber,
      timeZone: workspace.timeZone,
    });
    return jsonApi(resource('provider-billing-tax-information', { id: workspace.id, ...tax }));
  },

  'GET /api/billing-migration-statuses': ({ tables, workspace }) => {
    const isDone = tables.billingMigrations.get(workspace.id)?.isDone ?? false;
    const statuses: BillingMigrationStatus[] = [
      { migration_type: 'billing_only', status: 'none' },
      { migration_type: 'adyen_quorvel_pay', status: isDone ? 'migrated' : 'none' },
    ];
    return json({ statuses });
  },
});
