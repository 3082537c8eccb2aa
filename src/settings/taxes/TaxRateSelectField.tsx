import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { formatTaxRateLabel } from '#src/settings/shared/formatTaxRateLabel.ts';
import { NO_TAX, type TaxRate } from '#src/settings/shared/TaxRate.ts';
import { taxRateSelectors } from '#src/settings/shared/taxRateSelectors.ts';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

const { NextDSSelect } = FormBinding;

interface TaxFieldProps {
  name: string;
  label: string;
  description?: ReactNode;
  disabled?: boolean;
}

export function TaxRateSelectField({
  taxRates,
  noTaxLabel = __('No tax'),
  ...field
}: TaxFieldProps & { taxRates: readonly TaxRate[]; noTaxLabel?: string; isLabelHidden?: boolean }) {
  return (
    <NextDSSelect {...field}>
      <NextDSSelect.Option value={NO_TAX}>{noTaxLabel}</NextDSSelect.Option>
      {taxRates.map((tax) => (
        <NextDSSelect.Option key={tax.id} value={tax.id}>
          {formatTaxRateLabel(tax)}
        </NextDSSelect.Option>
      ))}
    </NextDSSelect>
  );
}

/** Offers every tax of the business. In a table the column's title stands for the label. */
export function DefaultTaxSelectField({
  alwaysShowLabel,
  ...field
}: TaxFieldProps & { alwaysShowLabel?: boolean }) {
  const taxRates = useSelector(taxRateSelectors.getTaxRatesList);
  const isMobile = useIsMobile();
  return <TaxRateSelectField {...field} taxRates={taxRates} isLabelHidden={!isMobile && !alwaysShowLabel} />;
}
