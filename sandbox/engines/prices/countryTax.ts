// The tax that a salon charges where the whole country has one rate. In the United States it differs by town, in India
// by what is sold, and in some countries of Europe hair has a rate of its own: there the salon is asked.

const TAXES: Partial<Record<string, [name: string, rate: string]>> = {
  AE: ['VAT', '5'],
  AT: ['USt.', '20'],
  AU: ['GST', '10'],
  BE: ['BTW', '21'],
  CZ: ['DPH', '21'],
  DE: ['MwSt.', '19'],
  DK: ['Moms', '25'],
  ES: ['IVA', '21'],
  FR: ['TVA', '20'],
  GB: ['VAT', '20'],
  HU: ['ÁFA', '27'],
  IT: ['IVA', '22'],
  NZ: ['GST', '15'],
  SA: ['VAT', '15'],
  SE: ['Moms', '25'],
  SG: ['GST', '9'],
  ZA: ['VAT', '15'],
};

export const taxIn = (countryCode: string) => TAXES[countryCode];

/** Where a tax counts as a part of the price that it is charged on. */
export const isTaxOnWholePriceIn = (countryCode: string) => countryCode === 'BR';

/** Where prices are written without the tax, which the checkout adds. */
export const isTaxAddedIn = (countryCode: string) => ['CA', 'US'].includes(countryCode);
