/*
 * Defines the row types and store models for gift cards and for the entries and status logs of
 * paid plans. A type and its model share one name, so a single import serves both.
 */
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';
import type { WireRow } from '#src/core/wire.ts';

export type GiftCard = WireRow<'gift-cards'>;
export const GiftCard = new ApiModel<GiftCard>({ modelName: 'GiftCard', jsonApiType: 'gift-cards' });

/**
 * Only a type: sold memberships have no model here and aren't in `SOLD_MODELS`.
 */
export type SoldMembership = WireRow<'sold-paid-plans'>;
export type PaidPlanEntryDetails = WireRow<'paid-plan-entry-details'>;
export const PaidPlanEntryDetails = new ApiModel<PaidPlanEntryDetails>({
  modelName: 'PaidPlanEntryDetails',
  jsonApiType: 'paid-plan-entry-details',
  fields: { statusActivityLogs: relation('paid-plan-status-activity-logs') },
});

export type PaidPlanStatusActivityLog = WireRow<'paid-plan-status-activity-logs'>;
export const PaidPlanStatusActivityLog = new ApiModel<PaidPlanStatusActivityLog>({
  modelName: 'PaidPlanStatusActivityLog',
  jsonApiType: 'paid-plan-status-activity-logs',
});

export const SOLD_MODELS = [GiftCard, PaidPlanEntryDetails, PaidPlanStatusActivityLog];
