/*
 * Selects for a tax rate, bound to a form field by name. The general one gets its rates from the
 * caller; the other takes them from the store and decides when the label is hidden.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { formatTaxRateLabel } from '#src/settings/shared/formatTaxRateLabel.ts';
import { NO_TAX, type TaxRate } from '#src/settings/shared/TaxRate.ts';
import { taxRateSelectors } from '#src/settings/shared/taxRateSelectors.ts';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

/**
 * Typed loosely so that one `Select` serves any form. Callers still get their names checked,
 * through `FieldName<Values>`.
 */
const { Select } = FormBinding.of<Record<string, unknown>>();

interface TaxFieldProps<Values> {
  name: FieldName<Values>;
  label: string;
  description?: ReactNode;
  disabled?: boolean;
}

/**
 * "No tax" is an option with a value of its own, so the form holds `NO_TAX` for it rather than an
 * empty value.
 */
export function TaxRateSelectField<Values>({
  taxRates,
  noTaxLabel = __('No tax'),
  ...field
}: TaxFieldProps<Values> & { taxRates: readonly TaxRate[]; noTaxLabel?: string; isLabelHidden?: boolean }) {
  return (
    <Select {...field}>
      <Select.Option value={NO_TAX}>{noTaxLabel}</Select.Option>
      {taxRates.map((tax) => (
        <Select.Option key={tax.id} value={tax.id}>
          {formatTaxRateLabel(tax)}
        </Select.Option>
      ))}
    </Select>
  );
}

/** Offers every tax of the business. In a table the column's title stands for the label. */
export function DefaultTaxSelectField<Values>({
  alwaysShowLabel,
  ...field
}: TaxFieldProps<Values> & { alwaysShowLabel?: boolean }) {
  // Single rates and groups alike, as the list is not filtered by type.
  const taxRates = useSelector(taxRateSelectors.getTaxRatesList);
  const isMobile = useIsMobile();
  return (
    <TaxRateSelectField<Values>
      {...field}
      taxRates={taxRates}
      isLabelHidden={!isMobile && !alwaysShowLabel}
    />
  );
}
