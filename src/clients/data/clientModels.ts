// The small tables beside a client's record.
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';
import type { WireRow } from '#src/core/wire.ts';
import {
  CustomerAddress,
  CustomerEmergencyContact,
  CustomerV2,
  MarketplaceProfile,
} from '#src/clients/shared/CustomerV2.ts';

/**
 * The type and the model share a name on purpose: TypeScript keeps types and values apart, so one
 * import gives both the row's shape and its table.
 */
export type CustomerV2SearchResult = WireRow<'customer-search-results'>;
export const CustomerV2SearchResult = new ApiModel<CustomerV2SearchResult>({
  modelName: 'CustomerV2SearchResult',
  jsonApiType: 'customer-search-results',
});

export type ReferralSource = WireRow<'referral-sources'>;
export const ReferralSource = new ApiModel<ReferralSource>({
  modelName: 'ReferralSource',
  jsonApiType: 'referral-sources',
});

export type CustomerAvailableChannels = WireRow<'customer-available-channels'>;
export const CustomerAvailableChannels = new ApiModel<CustomerAvailableChannels>({
  modelName: 'CustomerAvailableChannels',
  jsonApiType: 'customer-available-channels',
});

/**
 * Written out by hand, unlike the neighbouring rows that come from `WireRow`. `customer` holds an
 * id, and the words for type, severity and reaction are plain strings, so a row can hold words
 * that the forms don't know.
 */
export interface CustomerAllergy {
  id: string;
  customer: string;
  name: string;
  type: string;
  severity: string | null;
  reaction: string | null;
  description: string | null;
}
export const CustomerAllergy = new ApiModel<CustomerAllergy>({
  modelName: 'CustomerAllergy',
  jsonApiType: 'customer-allergies',
  fields: { customer: relation('customers') },
});

/**
 * `isDeleted` is added to the wire's row and is optional, so a row without it is still valid.
 */
export type CustomerNotesV2 = WireRow<'customer-notes'> & { isDeleted?: boolean };
export const CustomerNotesV2 = new ApiModel<CustomerNotesV2>({
  modelName: 'CustomerNotesV2',
  jsonApiType: 'customer-notes',
  fields: { customer: relation('customers') },
});

export type CustomerStatistic = WireRow<'customer-statistics'>;
export const CustomerStatistic = new ApiModel<CustomerStatistic>({
  modelName: 'CustomerStatistic',
  jsonApiType: 'customer-statistics',
});

/** The last change to any client. The table has only this row, which also exists after a reset. */
export interface CustomerContext {
  id: string;
  /**
   * Undefined until the first change, as is `clientId`.
   */
  operation: 'create' | 'edit' | 'delete' | undefined;
  clientId: string | undefined;
  /** Increases with every change, so that two changes to the same client can be told apart. */
  serial: number;
}
export const CustomerContext = new ApiModel<CustomerContext>({
  modelName: 'CustomerContext',
  jsonApiType: 'customer-contexts',
  // Starts with the single row in place, so readers needn't handle a missing one. Serial 0 means
  // that nothing has changed yet.
  prepareInitialState: () => [{ id: '1', operation: undefined, clientId: undefined, serial: 0 }],
});

/**
 * Gathers the models defined above with the four imported from `CustomerV2.ts`. A new model
 * doesn't join the list by being declared; it has to be added here as well.
 */
export const CLIENT_MODELS: readonly ApiModel[] = [
  CustomerV2,
  CustomerAddress,
  CustomerEmergencyContact,
  MarketplaceProfile,
  CustomerV2SearchResult,
  ReferralSource,
  CustomerAvailableChannels,
  CustomerAllergy,
  CustomerNotesV2,
  CustomerStatistic,
  CustomerContext,
];
