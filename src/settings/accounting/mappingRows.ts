/*
 * Links each mapping row to its name and, where single categories or items can differ, to the
 * function that supplies them. The table only holds these functions and doesn't run them: whoever
 * shows a row calls its `source` with options. The order in which rows appear comes from the row
 * lists in `wire.ts`, not from here.
 */
import {
  type MappingSource,
  type MappingSourceOptions,
  useAddOnsMappingData,
  useCapitalLoansMappingData,
  useFeesMappingData,
  useGiftCardsMappingData,
  useMarketplaceExpensesMappingData,
  usePrepaymentsMappingData,
} from '#src/settings/account-mapping/mappingSources.ts';
import { catalogMappingSource } from '#src/settings/account-mapping/useCatalogMappingData.ts';
import { __ } from '#src/settings/texts.ts';
import type { MappingRowId } from './wire.ts';

/**
 * A row without a `source`, such as tips, has one account for the whole of it.
 */
interface MappingRow {
  name: () => string;
  /** For rows where categories and items can have accounts of their own. */
  source?: (options: MappingSourceOptions) => MappingSource;
}

/**
 * Needs an entry for each row id, or it doesn't compile. The rows that use `catalogMappingSource`
 * are the same as those in `CATALOG_ROWS`, so the two should change together.
 */
export const MAPPING_ROWS: Record<MappingRowId, MappingRow> = {
  services: { name: () => __('Services'), source: catalogMappingSource('services') },
  products: { name: () => __('Products'), source: catalogMappingSource('products') },
  memberships: { name: () => __('Memberships'), source: catalogMappingSource('memberships') },
  packages: { name: () => __('Packages'), source: catalogMappingSource('packages') },
  vouchers: { name: () => __('Vouchers'), source: catalogMappingSource('vouchers') },
  gift_cards: { name: () => __('Gift cards'), source: useGiftCardsMappingData },
  tips: { name: () => __('Tips') },
  service_charges: { name: () => __('Service charges'), source: catalogMappingSource('service_charges') },
  fees: { name: () => __('Cancellation and no-show fees'), source: useFeesMappingData },
  prepayments: { name: () => __('Prepayments'), source: usePrepaymentsMappingData },
  marketplace_expenses: {
    name: () => __('Marketplace expenses'),
    source: useMarketplaceExpensesMappingData,
  },
  capital_loans: { name: () => __('Capital loans'), source: useCapitalLoansMappingData },
  add_ons: { name: () => __('Plan and add-ons'), source: useAddOnsMappingData },
};
