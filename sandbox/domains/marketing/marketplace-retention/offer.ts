/*
 * Gives the fixed offer until the business has a first fee promotion, even an expired one.
 */
import type { Tables } from '#sandbox/world/tables.ts';

const OFFER = { durationInMonths: 3, newClientFeePercentage: 10 };

/** Nobody is offered it twice. */
export const offerFor = (tables: Tables, businessId: string) =>
  tables.feePromotionsOf(businessId).length ? null : OFFER;
