/*
 * Declares the store's models for clients and for the records that hang on them. A client refers
 * to its addresses, emergency contacts and marketplace profile by relation, and each of those
 * lives in a model of its own. The string in `relation` has to equal the `jsonApiType` of the
 * target model, as with "customer-addresses".
 */
import type { CustomerPersonalData } from '#src/clients/wire.ts';
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';
import type { WireRow } from '#src/core/wire.ts';

/**
 * The shape that `useClient` returns, whether it found the full record or only a search result.
 */
export type CustomerDetails = CustomerPersonalData & { id: string };

/** A client of the business. */
export type CustomerV2 = WireRow<'customers'> & { notes?: readonly string[] };
export const CustomerV2 = new ApiModel<CustomerV2>({
  modelName: 'CustomerV2',
  jsonApiType: 'customers',
  fields: {
    referralSource: relation('referral-sources'),
    referredByCustomer: relation('customers'),
    marketplaceProfile: relation('customer-marketplace-profiles'),
    addresses: relation('customer-addresses'),
    emergencyContacts: relation('customer-emergency-contacts'),
    notes: relation('customer-notes'),
  },
});

export type CustomerAddress = WireRow<'customer-addresses'>;
export const CustomerAddress = new ApiModel<CustomerAddress>({
  modelName: 'CustomerAddress',
  jsonApiType: 'customer-addresses',
});

export type CustomerEmergencyContact = WireRow<'customer-emergency-contacts'>;
export const CustomerEmergencyContact = new ApiModel<CustomerEmergencyContact>({
  modelName: 'CustomerEmergencyContact',
  jsonApiType: 'customer-emergency-contacts',
});

export type MarketplaceProfile = WireRow<'customer-marketplace-profiles'>;
export const MarketplaceProfile = new ApiModel<MarketplaceProfile>({
  modelName: 'MarketplaceProfile',
  jsonApiType: 'customer-marketplace-profiles',
});
