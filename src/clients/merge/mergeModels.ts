/*
 * Describes the two kinds of record behind merging, a group of duplicates and a client offered for
 * a merge. Each model tells the store the JSON:API type and which fields are relations or times,
 * and the remaining fields have no entry there.
 */
import type { CustomerV2 } from '#src/clients/shared/CustomerV2.ts';
import type { ZonedDateTime } from '#src/core/dates/temporal.ts';
import { ApiModel, providerTime, relation } from '#src/core/store/ApiModel.ts';
import type { WireRow } from '#src/core/wire.ts';

export type CustomerMergeGroup = WireRow<'customer-merge-groups'>;
/**
 * The type and the model share a name, so a plain import brings both, while a type import brings
 * only the shape.
 */
export const CustomerMergeGroup = new ApiModel<CustomerMergeGroup>({
  modelName: 'CustomerMergeGroup',
  jsonApiType: 'customer-merge-groups',
  fields: { parentCustomer: relation('customers'), customers: relation('customers') },
});

/** A client who is offered for a merge. */
export interface CustomerMergeIdentity extends Pick<
  CustomerV2,
  'id' | 'blocked' | 'contactNumber' | 'email' | 'name' | 'firstName' | 'lastName'
> {
  createdAt: ZonedDateTime;
  updatedAt: ZonedDateTime;
  isQuorvel: boolean;
  customerOnlineProfile: string;
  /**
   * Null, with an empty customerMergeGroup, in the records that createCustomerMergeIdentity builds
   * from a client.
   */
  relatedCustomerMergeGroup: string | null;
  customerMergeGroup: readonly string[];
}
export const CustomerMergeIdentity = new ApiModel<CustomerMergeIdentity>({
  modelName: 'CustomerMergeIdentity',
  jsonApiType: 'customer-merge-identities',
  fields: {
    createdAt: providerTime,
    updatedAt: providerTime,
    customerOnlineProfile: relation('customer-online-profiles'),
    relatedCustomerMergeGroup: relation('customer-merge-groups'),
    customerMergeGroup: relation('customer-merge-groups'),
  },
});
