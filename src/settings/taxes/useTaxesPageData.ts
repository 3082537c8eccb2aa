/*
 * Loads everything the taxes page needs on mount, then takes the taxes and the count of untaxed
 * items from the store, so later reads that update the store also reach the page.
 */
import { useSelector } from 'react-redux';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { createOrmSelector } from '#src/core/store/ormSelectors.ts';
import { ItemsWithoutDefaultTax } from '#src/settings/shared/TaxRate.ts';
import { taxRateSelectors } from '#src/settings/shared/taxRateSelectors.ts';
import { readTaxesPage } from './taxWrites.ts';

const countUntaxedItems = createOrmSelector((session) => {
  // Without a record, both counts are 0, and so is the sum.
  const { productsCount = 0, servicesCount = 0 } = session.first(ItemsWithoutDefaultTax) ?? {};
  return productsCount + servicesCount;
});

export function useTaxesPageData() {
  const { loading, error, retry } = useLoadOnMount(readTaxesPage);
  const taxes = useSelector(taxRateSelectors.getTaxRatesList);
  const untaxedCount = useSelector(countUntaxedItems);
  return { taxes, defaultTaxesApplied: untaxedCount === 0, untaxedCount, loading, error, retry };
}
