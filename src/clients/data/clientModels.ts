// The small tables beside a client's record.
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';
import {
  CustomerAddress,
  type CustomerDetails,
  CustomerEmergencyContact,
  CustomerV2,
  MarketplaceProfile,
} from '#src/clients/shared/CustomerV2.ts';

/** A row of the list or of the picker. */
export interface CustomerV2SearchResult extends CustomerDetails {
  tags: readonly { id: string; name: string }[];
  averageRating: number | null;
  /** Null for who may not know. */
  totalSales: string | null;
}
export const CustomerV2SearchResult = new ApiModel<CustomerV2SearchResult>({
  modelName: 'CustomerV2SearchResult',
  jsonApiType: 'customer-search-results',
});

/** How clients found the business. */
export interface ReferralSource {
  id: string;
  name: string;
  isDefault: boolean;
  isActive: boolean;
  sortingId: number;
}
export const ReferralSource = new ApiModel<ReferralSource>({
  modelName: 'ReferralSource',
  jsonApiType: 'referral-sources',
});

/** Whether a client's online account takes messages. The id is the account's `authId`. */
export interface CustomerAvailableChannels {
  id: string;
  sms?: boolean | null;
  whatsapp?: boolean | null;
}
export const CustomerAvailableChannels = new ApiModel<CustomerAvailableChannels>({
  modelName: 'CustomerAvailableChannels',
  jsonApiType: 'customer-available-channels',
});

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

export interface NoteAttachment {
  id: string;
  fileName: string;
  contentType: string;
  isImage: boolean;
  /** Nothing while a picture is still being prepared. */
  url: string | null;
}

export interface CustomerNotesV2 {
  id: string;
  customer: string;
  /** Who wrote it. */
  employeeId: string;
  body: string;
  displayAt: string;
  noteAttachments: readonly NoteAttachment[];
  isDeleted?: boolean;
}
export const CustomerNotesV2 = new ApiModel<CustomerNotesV2>({
  modelName: 'CustomerNotesV2',
  jsonApiType: 'customer-notes',
  fields: { customer: relation('customers') },
});

/** What a client's visits and sales add up to. */
export interface CustomerStatistic {
  id: string;
  totalSales: string;
  appointmentsCount: number;
  completedCount: number;
  cancelledCount: number;
  noShowCount: number;
}
export const CustomerStatistic = new ApiModel<CustomerStatistic>({
  modelName: 'CustomerStatistic',
  jsonApiType: 'customer-statistics',
});

/** The last thing that was done to a client. It is the only row, and is there again after every reset. */
export interface CustomerContext {
  id: string;
  operation: 'create' | 'edit' | 'delete' | undefined;
  clientId: string | undefined;
  /** Tells two edits of one client apart. */
  serial: number;
}
export const CustomerContext = new ApiModel<CustomerContext>({
  modelName: 'CustomerContext',
  jsonApiType: 'customer-contexts',
  prepareInitialState: () => [{ id: '1', operation: undefined, clientId: undefined, serial: 0 }],
});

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
