/*
 * Converts a service charge between its stored shape and the one that the form edits. A stored
 * charge has no rate type, so that is derived from the two amounts on the way in. On the way out,
 * what the choices exclude is written as 0 or false, even if the form still holds it. The two
 * directions have to be changed together, or merely opening and saving a charge would alter it.
 */
import { NO_TAX, toTaxRateId } from '#src/settings/shared/TaxRate.ts';
import { type ItemKindFlag, toItemKindFlags } from '#src/settings/wire.ts';
import type { ServiceChargeTemplate } from './ServiceChargeTemplate.ts';

export const SERVICE_CHARGE_RATE_TYPE = {
  FLAT_RATE: 'FLAT_RATE',
  PERCENTAGE: 'PERCENTAGE',
  BOTH: 'BOTH',
} as const;
export const SERVICE_CHARGE_APPLY_ON = { FULL_SALE: 'FULL_SALE', ITEM_KINDS: 'ITEM_KINDS' } as const;

const { FLAT_RATE, PERCENTAGE, BOTH } = SERVICE_CHARGE_RATE_TYPE;
const { FULL_SALE, ITEM_KINDS } = SERVICE_CHARGE_APPLY_ON;

type Rate = string | number | undefined;

export interface ServiceChargeValues extends Record<ItemKindFlag, boolean> {
  name: string;
  description: string;
  /** The two rates are only meaningful together. */
  rates: {
    rateType: keyof typeof SERVICE_CHARGE_RATE_TYPE;
    /**
     * Empty if the charge has no such part; the same goes for the percentage.
     */
    flatRate: string;
    percentageRate: string;
  };
  /** A select knows only texts. */
  appliedToNetPrice: 'true' | 'false';
  /**
   * Only a stored `applyToFullValue` of false gives ITEM_KINDS, so a new charge starts with the
   * whole sale.
   */
  applyServiceChargeOn: keyof typeof SERVICE_CHARGE_APPLY_ON;
  /**
   * NO_TAX takes the place of the template's null.
   */
  taxRateId: string;
}

/**
 * Amounts are compared as numbers, so '0.00' counts as none. '1.50' and 0 give FLAT_RATE, '2.00'
 * and '5' give BOTH, 0 and '10' give PERCENTAGE, and so do two zeros.
 */
export function getServiceChargeRateType(flatRate: Rate, percentageRate: Rate) {
  if (!Number(flatRate)) return PERCENTAGE;
  return Number(percentageRate) ? BOTH : FLAT_RATE;
}

/** Only the rates that the type has. */
export const toRates = ({ rateType, flatRate, percentageRate }: ServiceChargeValues['rates']) => ({
  flatRate: (rateType !== PERCENTAGE && flatRate) || 0,
  percentageRate: (rateType !== FLAT_RATE && percentageRate) || 0,
});

/**
 * A zero becomes an empty field, while '1.50' keeps its text and thus its last digit.
 */
const toRateText = (rate: Rate) => (Number(rate) ? String(rate) : '');

/** Without a template, the values of a new charge. */
export const toServiceChargeValues = (charge?: Omit<ServiceChargeTemplate, 'id'>): ServiceChargeValues => ({
  name: charge?.name ?? '',
  description: charge?.description ?? '',
  rates: {
    rateType: charge ? getServiceChargeRateType(charge.flatRate, charge.percentageRate) : FLAT_RATE,
    flatRate: toRateText(charge?.flatRate),
    percentageRate: toRateText(charge?.percentageRate),
  },
  appliedToNetPrice: charge?.appliedToNetPrice ? 'true' : 'false',
  applyServiceChargeOn: charge?.applyToFullValue === false ? ITEM_KINDS : FULL_SALE,
  taxRateId: charge?.taxRateId ?? NO_TAX,
  ...toItemKindFlags((flag) => charge?.[flag] ?? false),
});

/**
 * With the type FLAT_RATE, a flat rate of '1.50' and a percentage of '10' left from an earlier
 * choice, the result has '1.50' and 0.
 */
export function toServiceChargeAttributes(values: ServiceChargeValues): Omit<ServiceChargeTemplate, 'id'> {
  // For the whole sale every item flag is saved as false, whatever was ticked before.
  const applyToFullValue = values.applyServiceChargeOn === FULL_SALE;
  return {
    name: values.name,
    description: values.description,
    ...toRates(values.rates),
    applyToOnlinePurchases: false,
    appliedToNetPrice: values.appliedToNetPrice === 'true',
    taxRateId: toTaxRateId(values.taxRateId),
    applyToFullValue,
    ...toItemKindFlags((flag) => !applyToFullValue && values[flag]),
  };
}
