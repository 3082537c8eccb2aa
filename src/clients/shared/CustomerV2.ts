import type {
  AddressDetails,
  Channels,
  CustomerLabel,
  EmergencyContactDetails,
  Gender,
  Pronouns,
} from '#src/clients/wire.ts';
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';

/** Who a client is and how to reach them. What the person may not see is empty. */
export interface CustomerDetails {
  id: string;
  /** First and last name. */
  name: string;
  firstName: string;
  lastName: string;
  email: string | null;
  contactNumber: string | null;
  /** Something is hidden. A hidden e-mail or number has a hint in its place, which is only to be shown. */
  isObfuscated: boolean;
  obfuscatedEmail: string | null;
  obfuscatedContactNumber: string | null;
  avatarUrl: string | null;
  blocked: boolean;
  isMarketplaceConnected: boolean;
  createdAt: string;
  deletedAt: string | null;
}

/** A client of the business. */
export interface CustomerV2 extends CustomerDetails {
  additionalContactNumber: string | null;
  birthdayDay: number | null;
  /** 1 to 12. */
  birthdayMonth: number | null;
  birthdayYear: number | null;
  gender: Gender | null;
  pronouns: Pronouns | null;
  occupation: string;
  languageCode: string | null;
  /** What the client chose online holds over the business's choice. */
  customerSelectedLanguageCode: string | null;
  tagIds: readonly string[];
  notifications: Channels;
  marketingConsent: Channels;
  blockNote: string;
  updatedAt: string;
  labels?: readonly CustomerLabel[];
  referralSource: string | null;
  referredByCustomer: string | null;
  marketplaceProfile: string | null;
  /** The first is the main one, also among the notes. */
  addresses: readonly string[];
  emergencyContacts: readonly string[];
  notes?: readonly string[];
}

export const CustomerV2 = new ApiModel<CustomerV2>({
  modelName: 'CustomerV2',
  jsonApiType: 'customers',
  fields: {
    referralSource: relation('referral-sources'),
    referredByCustomer: relation('customers'),
    marketplaceProfile: relation('marketplace-profiles'),
    addresses: relation('customer-addresses'),
    emergencyContacts: relation('customer-emergency-contacts'),
    notes: relation('customer-notes'),
  },
});

export type CustomerAddress = AddressDetails & { id: string };
export const CustomerAddress = new ApiModel<CustomerAddress>({
  modelName: 'CustomerAddress',
  jsonApiType: 'customer-addresses',
});

export type CustomerEmergencyContact = EmergencyContactDetails & { id: string };
export const CustomerEmergencyContact = new ApiModel<CustomerEmergencyContact>({
  modelName: 'CustomerEmergencyContact',
  jsonApiType: 'customer-emergency-contacts',
});

/** What clients keep of themselves in their online account. */
export interface MarketplaceProfile extends Pick<
  CustomerDetails,
  'id' | 'firstName' | 'lastName' | 'email' | 'contactNumber'
> {
  authId: string | null;
}
export const MarketplaceProfile = new ApiModel<MarketplaceProfile>({
  modelName: 'MarketplaceProfile',
  jsonApiType: 'marketplace-profiles',
});
