import { ApiModel } from '#src/core/store/ApiModel.ts';
import type { TAX_TYPE } from '#src/settings/wire.ts';

/** A single rate, or a group of single rates. */
export interface TaxRate {
  id: string;
  name: string;
  taxType: (typeof TAX_TYPE)[keyof typeof TAX_TYPE];
  /** Per cent, as decimal text. Null for a group. */
  rate: string | null;
  /** A group's members. */
  taxRates?: readonly Pick<TaxRate, 'id' | 'name' | 'rate'>[] | null;
}

export const TaxRate = new ApiModel<TaxRate>({ modelName: 'TaxRate', jsonApiType: 'tax-rates' });

/** How many items are sold without a tax where there is a default one. A single record. */
export interface ItemsWithoutDefaultTax {
  id: string;
  productsCount: number;
  servicesCount: number;
}

export const ItemsWithoutDefaultTax = new ApiModel<ItemsWithoutDefaultTax>({
  modelName: 'ItemsWithoutDefaultTax',
  jsonApiType: 'items-without-default-tax',
});

/** Represents null in every select of taxes. */
export const NO_TAX = 'no-tax';

export const toTaxRateId = (option: string) => (option === NO_TAX ? null : option);
