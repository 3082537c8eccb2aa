/** The banks that Checkout.com pays out to, by their codes. */
export const BANKS = {
  ADCB: 'Abu Dhabi Commercial Bank',
  BARC: 'Barclays',
  EBIL: 'Emirates NBD',
  LOYD: 'Lloyds Bank',
  MONZ: 'Monzo',
  NWBK: 'NatWest',
  RJHI: 'Al Rajhi Bank',
  SNCB: 'Saudi National Bank',
} as const;
