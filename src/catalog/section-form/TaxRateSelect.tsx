/*
 * Supplies the tax rates to forms and offers a select for one of them. The list comes from the
 * Redux store, while the loading state and the error come from `taxRatesFetchStore`, so the two
 * are read separately and joined in `useTaxRates`. The select itself starts no fetch: its parent
 * passes `isLoading`.
 */
import { type ChangeEvent, useEffect } from 'react';
import { useSelector } from 'react-redux';
import { __ } from '#src/catalog/texts.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { useStoreRead } from '#src/core/hooks/useStoreRead.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { formatTaxRateLabel } from '#src/settings/shared/formatTaxRateLabel.ts';
import { NO_TAX } from '#src/settings/shared/TaxRate.ts';
import { taxRateSelectors } from '#src/settings/shared/taxRateSelectors.ts';
import { taxRatesFetchStore } from './taxRates.ts';

export function useTaxRates() {
  const { error, isLoading } = taxRatesFetchStore();
  const taxRates = useSelector(taxRateSelectors.getTaxRatesList);
  useStoreRead(taxRatesFetchStore.fetchTaxes);
  // Compares with the state before, so that other changes to the store don't repeat the toast.
  // Each fetch first clears the error, so a second failure in a row is told again.
  useEffect(
    () =>
      taxRatesFetchStore.subscribe((now, before) => {
        if (now.error && now.error !== before.error) toastService.addErrorToast(__('Could not load taxes'));
      }),
    [],
  );
  return { error, isLoading, taxRates };
}

/**
 * The tax on services at the location where the person works. It is also the initial choice for vouchers, memberships
 * and packages.
 */
export const useUsualServiceTax = () =>
  useSelector((state: StoreState) => {
    // The first of the employee's own locations wins; the first existing location is the fallback.
    // If both lists are empty, `location` is undefined and the result is `NO_TAX`.
    const [location] = [
      ...locationSelectors.getEmployeeLocationList(state),
      ...locationSelectors.getExistingLocationList(state),
    ];
    return location?.defaultServiceTaxRate ?? NO_TAX;
  });

interface TaxRateSelectProps {
  isLoading: boolean;
  label: string;
  name: string;
  value: string;
  onChange: (event: ChangeEvent<HTMLSelectElement>) => void;
}

/**
 * `isLoading` is taken out because the remaining props go straight to `Select`. While loading, the
 * field is disabled and says why.
 */
export function TaxRateSelect({ isLoading, ...field }: TaxRateSelectProps) {
  const taxRates = useSelector(taxRateSelectors.getTaxRatesList);
  return (
    <Select {...field} disabled={isLoading} description={isLoading ? __('Loading tax rates') : undefined}>
      <Select.Option value={NO_TAX}>{__('No tax')}</Select.Option>
      {taxRates.map((taxRate) => (
        <Select.Option key={taxRate.id} value={taxRate.id}>
          {formatTaxRateLabel(taxRate)}
        </Select.Option>
      ))}
    </Select>
  );
}
