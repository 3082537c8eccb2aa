/** What counts towards a tip where a location has no calculation of its own. */
export const DEFAULT_TIP_CALCULATION = {
  cartItems: {
    service: true,
    serviceAddOn: true,
    product: true,
    membership: true,
    package: true,
    giftCard: true,
  },
  serviceCharges: 'included',
  discounts: 'included',
  taxes: 'included',
} as const;
