/*
 * Sorts fee settings into a type by which fees they charge: for new clients, for online bookings,
 * both or neither.
 */
import type { MarketplaceFeeSettings } from '#src/marketing/wire.ts';

export const MARKETPLACE_FEES_TYPE = {
  /** A fee for new clients, and one for online bookings. */
  NCF_AND_ONLINE_BOOKINGS: 'NCF_AND_ONLINE_BOOKINGS',
  NCF_ONLY: 'NCF_ONLY',
  ONLINE_BOOKINGS_ONLY: 'ONLINE_BOOKINGS_ONLY',
  NONE: 'NONE',
  UNKNOWN: 'UNKNOWN',
} as const;
type MarketplaceFeesType = keyof typeof MARKETPLACE_FEES_TYPE;

export function getMarketplaceFeesType(fees?: MarketplaceFeeSettings | null): MarketplaceFeesType {
  // Absent settings are kept apart from settings without fees, which give 'NONE'.
  if (!fees) return 'UNKNOWN';
  const hasNewClientFee = Boolean(
    fees.newMarketplaceCustomerFeeRate || fees.newMarketplaceCustomerMinFeeValue,
  );
  // Being enabled isn't enough: with a base and a rate of 0 there is no booking fee.
  const hasBookingFee =
    fees.quorvelAppointmentsFeeEnabled && (fees.commissionBase > 0 || fees.commissionRate > 0);
  if (hasNewClientFee) return hasBookingFee ? 'NCF_AND_ONLINE_BOOKINGS' : 'NCF_ONLY';
  return hasBookingFee ? 'ONLINE_BOOKINGS_ONLY' : 'NONE';
}
