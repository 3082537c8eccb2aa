const BRANDS: Readonly<Record<string, string>> = {
  mc: 'MasterCard',
  Mastercard: 'MasterCard',
  mastercard: 'MasterCard',
  visa: 'Visa',
  amex: 'American Express',
  discover: 'Discover',
};

export const formatCardBrand = (code: string): string => (Object.hasOwn(BRANDS, code) ? BRANDS[code]! : code);

/** The first day of the month in which a card expires, as "2027-03-01". */
export const cardExpiryDate = (year: number | string, month: number | string): string =>
  `${year}-${String(month).padStart(2, '0')}-01`;
