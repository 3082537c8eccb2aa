import { ApiModel } from '#src/core/store/ApiModel.ts';
import type { WireRow } from '#src/core/wire.ts';

/** A client as the older screens know them. Newer screens use the record of the clients' area. */
export interface Customer {
  id: string;
  name: string | null;
  blocked: boolean;
  customerPaymentMethod?: unknown;
  paymentMethod?: unknown;
  /** Only the first entry is this client's. */
  statistics?: readonly string[];
  sales?: readonly string[];
  customerMarketingConsentLogV2?: WireRow<'legacy-customers'>['customerMarketingConsentLogV2'];
}

export const Customer = new ApiModel<Customer>({ modelName: 'Customer', jsonApiType: 'legacy-customers' });

interface MaskableCustomer {
  name?: string | null;
  lastName?: string | null;
  email?: string | null;
  contactNumber?: string | null;
  obfuscatedName?: string | null;
  obfuscatedLastName?: string | null;
  obfuscatedEmail?: string | null;
  obfuscatedContactNumber?: string | null;
}

/** A copy for people who may not see the client's contact details. */
export const withMaskedContactDetails = <Client extends MaskableCustomer>(
  client: Client,
  paymentMethod: unknown = null,
) => ({
  ...client,
  name: client.obfuscatedName || client.name,
  lastName: client.obfuscatedLastName || client.lastName,
  email: client.obfuscatedEmail || client.email,
  contactNumber: client.obfuscatedContactNumber || client.contactNumber,
  customerPaymentMethod: paymentMethod,
});
