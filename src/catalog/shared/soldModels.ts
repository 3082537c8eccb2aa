import type { PaidPlanType } from '#src/catalog/wire.ts';
import type { SoldMembershipStatus, ValuableStatus } from '#src/checkout/wire.ts';
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';

interface Person {
  id: string;
  name: string;
}

export interface GiftCard {
  id: string;
  code: string;
  status: ValuableStatus;
  /** What it was worth when it was sold, and what was paid for it. */
  value: string;
  price: string;
  remainingValue: string;
  redeemedValue: string;
  soldAt: string;
  /** Its last day. */
  expirationDate: string | null;
  saleId: string;
  receiptNumber: string;
  locationName: string;
  buyer: Person | null;
  /** Nobody until it is claimed. */
  owner: Person | null;
  senderName: string;
  recipientName: string;
  message: string;
}
export const GiftCard = new ApiModel<GiftCard>({ modelName: 'GiftCard', jsonApiType: 'gift-cards' });

/** A membership that a client has bought, with the terms of that day. */
export interface SoldMembership {
  id: string;
  name: string;
  color: string;
  type: PaidPlanType;
  status: SoldMembershipStatus;
  price: string;
  expirationPeriod: string;
  /** Both are null where there is no limit. */
  sessions: number | null;
  sessionsLeft: number | null;
  startsOn: string;
  validUntil: string | null;
  client: Person;
}

export interface PaidPlanEntryDetails extends SoldMembership {
  saleId: string;
  receiptNumber: string;
  locationName: string;
  termsAndConditions: string;
  /** Null for every service. */
  serviceNames: readonly string[] | null;
  statusActivityLogs: readonly string[];
}
export const PaidPlanEntryDetails = new ApiModel<PaidPlanEntryDetails>({
  modelName: 'PaidPlanEntryDetails',
  jsonApiType: 'paid-plan-entry-details',
  fields: { statusActivityLogs: relation('paid-plan-status-activity-logs') },
});

export interface PaidPlanStatusActivityLog {
  id: string;
  eventType: string;
  createdAt: string;
  employeeId?: string | null;
  /** The note for the client. */
  reason?: string;
  saleId?: string;
  receiptNumber?: string;
}
export const PaidPlanStatusActivityLog = new ApiModel<PaidPlanStatusActivityLog>({
  modelName: 'PaidPlanStatusActivityLog',
  jsonApiType: 'paid-plan-status-activity-logs',
});

export const SOLD_MODELS = [GiftCard, PaidPlanEntryDetails, PaidPlanStatusActivityLog];
