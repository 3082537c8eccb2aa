// Taxes on the platform's charges, by the payer's address. The platform is in London.
import { rulesAt, rulesIn } from '#src/localisation/places/placeRules.ts';
import { findStateCode } from '#src/localisation/places/states.ts';
import type { BillingInformation, BillingTaxInformation } from '#src/settings/wire.ts';

/**
 * Rates outside the Union, as decimal fractions. A country that is in none of these tables pays no
 * tax.
 */
const VAT: Partial<Record<string, string>> = {
  GB: '0.2',
  SA: '0.15',
  AE: '0.05',
  ZA: '0.15',
};
const VAT_IN_THE_UNION: Partial<Record<string, string>> = {
  AT: '0.2',
  BE: '0.21',
  BG: '0.2',
  CY: '0.19',
  CZ: '0.21',
  DE: '0.19',
  DK: '0.25',
  EE: '0.24',
  ES: '0.21',
  FI: '0.255',
  FR: '0.2',
  GR: '0.24',
  HR: '0.25',
  HU: '0.27',
  IE: '0.23',
  IT: '0.22',
  LT: '0.21',
  LU: '0.17',
  LV: '0.21',
  MT: '0.18',
  NL: '0.21',
  PL: '0.23',
  PT: '0.23',
  RO: '0.21',
  SE: '0.25',
  SI: '0.22',
  SK: '0.23',
};
const GST: Partial<Record<string, string>> = { AU: '0.1', NZ: '0.15' };

/** A state's part and its counties'. */
const SALES_TAX: Partial<Record<string, [name: string, rate: string][]>> = {
  CA: [['California', '0.0725']],
  NY: [
    ['New York State', '0.04'],
    ['New York City', '0.04875'],
  ],
  TX: [['Texas', '0.0625']],
};

interface Taxed extends Pick<
  BillingInformation,
  'countryCode' | 'stateProvince' | 'postalCode' | 'vatNumber'
> {
  /** Tells where a business without an address is. */
  timeZone?: string;
}

/**
 * The shape for payers with a single tax. Only a payer in the Union with a VAT number gets the
 * reverse charge.
 */
const withOneRate = (name: string, totalRate: string, isReverseChargeApplicable = false) => ({
  taxRates: [{ name }],
  totalRate,
  isReverseChargeApplicable,
});

/** The Canary Islands, Ceuta and Melilla belong to the Union, but not to where its VAT is charged. */
const hasOwnTax = ({ countryCode, postalCode: postcode, timeZone }: Taxed) =>
  rulesAt({ countryCode, postcode, timeZone }).tax !== rulesIn(countryCode).tax;

/**
 * The order of the checks matters. Las Palmas has the country code ES, so its own rules must be
 * noticed before the Union's table would give it 21%. A payer in Madrid gets that rate, or 0 with
 * a VAT number.
 */
export function platformTaxAt(payer: Taxed): BillingTaxInformation {
  const { countryCode, stateProvince, vatNumber } = payer;
  if (hasOwnTax(payer)) return withOneRate('Tax', '0');
  const [vat = 'VAT'] = rulesIn(countryCode).tax ?? [];
  const inTheUnion = VAT_IN_THE_UNION[countryCode];
  if (inTheUnion) return vatNumber ? withOneRate(vat, '0', true) : withOneRate(vat, inTheUnion);
  if (GST[countryCode]) return withOneRate('GST', GST[countryCode]);
  if (countryCode !== 'US')
    return VAT[countryCode] ? withOneRate(vat, VAT[countryCode]) : withOneRate('Tax', '0');
  // An unknown state, or one without an entry, gives an empty list: no names and a rate of 0.
  const parts = SALES_TAX[findStateCode(countryCode, stateProvince) ?? ''] ?? [];
  // The rates are scaled up before they are added and scaled down afterwards: New York's 0.04 and
  // 0.04875 become 4000 and 4875, and their sum of 8875 becomes 0.08875.
  return {
    taxRates: parts.map(([name]) => ({ name })),
    totalRate: String(parts.reduce((sum, [, rate]) => sum + Number(rate) * 100_000, 0) / 100_000),
    isReverseChargeApplicable: false,
  };
}
