/*
 * Draws two number fields for commission forms: a rate that can switch between a percentage and a
 * currency amount, and a plain percentage. The caller owns the value: it passes in the current
 * text, an input hook turns that into props for the field, and edits go back through the change
 * callback. Numbers travel as strings, so an empty field stays distinct from 0.
 */
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { NumberField } from '#src/design-system/number-fields/NumberField.tsx';
import { NumberFieldWithSegmentedControl } from '#src/design-system/number-fields/NumberFieldWithSegmentedControl.tsx';
import { useDecimalInput } from '#src/design-system/number-fields/useDecimalInput.ts';
import {
  type NumberWithUnit,
  useSegmentedDecimalInput,
} from '#src/design-system/number-fields/useSegmentedDecimalInput.ts';
import { __ } from '#src/team/texts.ts';
import { COMMISSION_RATE_TYPES } from '#src/team/wire.ts';

const useRateTypeOptions = () => {
  // Without a currency symbol in the store, the fixed option stays in the list with an empty
  // label.
  const currencySymbol = useSelector(providerSelectors.getCurrencySymbol) ?? '';
  return [
    { value: COMMISSION_RATE_TYPES.PERCENTAGE, label: '%' },
    { value: COMMISSION_RATE_TYPES.FIXED, label: currencySymbol },
  ];
};

interface CommissionRateInputProps {
  id?: string;
  /** Replaces the label "Rate". */
  name?: string;
  currentRateType: string;
  currentRateValue: string;
  /**
   * Gets the unit and the number together, so the caller must store both; keeping just the number
   * would lose a switch from percentage to fixed.
   */
  handleRateChange: (rate: NumberWithUnit) => void;
  placeholder?: string;
  isDisabled?: boolean;
  isSmall?: boolean;
  allowEmpty?: boolean;
  isLabelHidden?: boolean;
  rateError?: string;
  /** Marks the field as invalid when the error text is shown elsewhere. */
  hasError?: boolean;
}

/** A percentage of the price, or a fixed amount for each item. */
export function CommissionRateInput({
  id,
  name,
  currentRateType: type,
  currentRateValue: number,
  handleRateChange,
  placeholder,
  isDisabled,
  isSmall,
  allowEmpty,
  isLabelHidden,
  rateError,
  hasError,
}: CommissionRateInputProps) {
  // The two separate props for type and number become one value here, the same shape that
  // handleRateChange receives. Negative rates are ruled out, while an empty rate is accepted if
  // the caller sets allowEmpty.
  const input = useSegmentedDecimalInput({
    options: useRateTypeOptions(),
    onlyPositive: true,
    allowEmpty,
    value: { type, number },
    onChange: handleRateChange,
  });
  return (
    <NumberFieldWithSegmentedControl
      {...input}
      id={id}
      placeholder={placeholder}
      label={name ?? __('Rate')}
      isLabelHidden={isLabelHidden}
      size={isSmall ? 'small' : undefined}
      disabled={isDisabled}
      error={rateError}
      isError={hasError}
    />
  );
}

interface CommissionPercentageFieldProps {
  title: string;
  description?: string;
  percentage: string;
  onPercentageChange: (percentage: string) => void;
  error?: string;
}

/** How much of a fee is passed on. */
export function CommissionPercentageField({
  title,
  description,
  percentage,
  onPercentageChange,
  error,
}: CommissionPercentageFieldProps) {
  // Unlike the rate field, this one accepts an empty value for each caller, so the caller has to
  // decide what '' means.
  const input = useDecimalInput({
    onlyPositive: true,
    allowEmpty: true,
    value: percentage,
    onChange: onPercentageChange,
  });
  return (
    <NumberField
      {...input}
      label={title}
      description={description}
      prefix={<NumberField.TextPrefix>%</NumberField.TextPrefix>}
      error={error}
    />
  );
}
