// Whom the platform's invoices name, for a business that isn't billed by its legal entities.
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { store } from '#src/core/store/store.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { cityLine } from '#src/localisation/places/cityLine.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import type { BillingInformation, BillingTaxInformation } from '#src/settings/wire.ts';
import { useDraftBillingDetails } from './draftBillingDetails.ts';
import { ProviderBillingInformation } from './ProviderBillingInformation.ts';

/**
 * The parameters that a tax read may carry. readBillingTax builds its query with the same four
 * keys, so a change to one needs a change to the other.
 */
const TAX_ADDRESS = ['country-code', 'state-province', 'postal-code', 'vat-number'];

/**
 * The actions are bound to the store, so callers use them as plain functions without dispatching.
 */
const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          providerBillingInformation: {
            url: 'provider-billing-information',
            operations: ['single-read', 'single-update'],
          },
          billingTax: {
            url: 'provider-billing-tax-information',
            operations: [['single-read', { queryParams: TAX_ADDRESS }]],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'billing-information-api',
  ),
);

export const { readProviderBillingInformation } = api;

/**
 * Goes through the model's own conversion, so callers pass plain details and needn't know the
 * document format.
 */
export const saveBillingInformation = (details: BillingInformation) =>
  api.updateProviderBillingInformation(ProviderBillingInformation.toApiResource(details));

/**
 * Both selectors look at the store alone and start no request. Until a record is there, the first
 * gives undefined and the second gives false, so false can also mean that nothing has been read
 * yet.
 */
export const billingInformationSelectors = wrapSelectors({
  getProviderBillingInformation: (session) => session.first(ProviderBillingInformation),
  isBillingInformationSetUp: (session) => session.first(ProviderBillingInformation) !== undefined,
});

type Named = Pick<
  BillingInformation,
  'firstName' | 'lastName' | 'address' | 'city' | 'postalCode' | 'stateProvince' | 'countryCode'
> & {
  /**
   * Optional, so that a record without a company can be summed up as well. If it is missing or
   * empty, the person's full name becomes the title.
   */
  companyName?: string;
};

/** The name as it stands on invoices, and the address on one line. */
export const getBillingAddressSummary = ({
  companyName,
  firstName,
  lastName,
  address,
  city,
  postalCode,
  stateProvince,
  countryCode,
}: Named) => ({
  title: companyName || fullNameOf({ firstName, lastName }),
  description: [address, cityLine({ city, postalCode, state: stateProvince }, countryCode)]
    .filter(Boolean)
    .join(comma()),
});

/** Where the business is taxed: at the saved address, or else at the one being typed. */
export function useBillingTaxAddress() {
  // The saved record replaces the draft as a whole. If its postal code is empty, the one in the
  // draft isn't used instead.
  const saved = useSelector(billingInformationSelectors.getProviderBillingInformation);
  const draft = useDraftBillingDetails();
  // Stands in for an empty country code, as in a form where no country has been chosen. It is
  // itself an empty string while the provider's country is unknown.
  const ownCountry = useSelector(providerSelectors.getProviderCountryCode) ?? '';
  const { countryCode, stateProvince, postalCode, vatNumber } = saved ?? draft;
  return { countryCode: countryCode || ownCountry, stateProvince, postalCode, vatNumber };
}

/**
 * The parts of an address that go into the question about tax. Street and city are left out, so
 * typing there asks nothing new.
 */
type TaxedAddress = Pick<BillingInformation, 'countryCode' | 'stateProvince' | 'postalCode' | 'vatNumber'>;

/** The tax on the platform's charges at an address; by default at the saved one. */
export async function readBillingTax(address?: TaxedAddress) {
  // Without an address no parameters are passed at all, which makes it a question about the saved
  // address.
  const { body } = await api.readBillingTax<{ data: { attributes: BillingTaxInformation } }>(
    address && {
      'country-code': address.countryCode,
      'state-province': address.stateProvince,
      'postal-code': address.postalCode,
      'vat-number': address.vatNumber,
    },
  );
  return body.data.attributes;
}

/** The same for an address that is being typed: the request waits until the typing pauses. */
export function useBillingTax(address: TaxedAddress | 'saved' | undefined) {
  // Copies the four parts, because a caller may pass an object with more in it, such as a whole
  // set of billing details. The word 'saved' and undefined go through as they are; undefined
  // stands for no question.
  const asked =
    typeof address === 'object'
      ? {
          countryCode: address.countryCode,
          stateProvince: address.stateProvince,
          postalCode: address.postalCode,
          vatNumber: address.vatNumber,
        }
      : address;
  // The word 'saved' is turned back into a missing address here. It is needed because undefined
  // already means that there is nothing to ask.
  const { lastData, isLoading } = useNewestRead(
    asked,
    (question) => readBillingTax(question === 'saved' ? undefined : question),
    400,
  );
  // Without a question the tax is undefined, whatever lastData holds from an earlier one.
  return { tax: asked && lastData, isTaxLoading: isLoading };
}
