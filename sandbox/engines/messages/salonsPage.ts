/** The one page that a salon has for its clients. With an offer it leads straight on to a booking. */
export const bookingPath = (businessId: string, offerKey?: string) =>
  `/providers/${businessId}${offerKey ? `?offer=${offerKey}` : ''}`;
