// What a client who has found the business online costs it, once.
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { type Amount, multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';
import type { MarketplaceFeeSettings } from '#src/marketing/wire.ts';

/** Of the first visit, in per cent. */
const NEW_CLIENT_FEE = 20;

/** A business that was offered less pays less, for as long as that was promised. */
const rateOn = (tables: Tables, businessId: string, at: string) =>
  tables
    .feePromotionsOf(businessId)
    .findLast(({ from, until }) => Date.parse(from) <= Date.parse(at) && Date.parse(at) < Date.parse(until))
    ?.newClientFeePercentage ?? NEW_CLIENT_FEE;

export const newClientFeeOf = (
  tables: Tables,
  { businessId, createdAt }: Appointment,
  total: Amount,
  places = 2,
) => roundAmount(multiplyAmount(total, String(rateOn(tables, businessId, createdAt) / 100)), places);

export const feesOf = (tables: Tables, businessId: string, at: string): MarketplaceFeeSettings => ({
  newMarketplaceCustomerFeeRate: rateOn(tables, businessId, at),
  newMarketplaceCustomerMinFeeValue: 0,
  commissionBase: 0,
  commissionRate: 0,
  quorvelAppointmentsFeeEnabled: false,
});

/** Nothing for whom the salon knew before, or who came by another way than the marketplace. */
export function firstOnlineVisit(tables: Tables, clientId: string): Appointment | undefined {
  const [first] = tables.appointmentsOfClient(clientId);
  return first?.channel === 'quorvel_marketplace' && !first.isOfKnownClient ? first : undefined;
}
