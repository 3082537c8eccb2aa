/*
 * Provides the inputs for a condition's value: a date, a number or a text. All three share one
 * contract, in which the value is a string and an emptied field is reported as undefined. Common
 * props come first in each field, so that a caller's label or size can replace them.
 */
import { __ } from '#src/clients/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { TextField, type TextFieldProps } from '#src/design-system/fields/TextField.tsx';
import { NumberField } from '#src/design-system/number-fields/NumberField.tsx';
import { useDecimalInput } from '#src/design-system/number-fields/useDecimalInput.ts';
import { DateSelect } from '#src/shared-ui/pickers/DateSelect.tsx';

interface ValueInputProps extends Pick<
  TextFieldProps,
  'label' | 'isLabelHidden' | 'size' | 'error' | 'isError' | 'suffix' | 'maxLength'
> {
  value: string | undefined;
  onValueChange: (value: string | undefined) => void;
}

/**
 * A function, so that the texts are translated on each render and not once at loading.
 */
const plain = () => ({
  label: __('Value'),
  isLabelHidden: true,
  placeholder: __('Value'),
  qaType: 'rule-condition-value',
});

/**
 * `conditionIndex` makes the field's id distinct, so two date fields on a page, such as the ends
 * of a range, need different ones.
 */
export function RuleDateValueInput({
  conditionIndex,
  value,
  onValueChange,
  ...field
}: ValueInputProps & { conditionIndex: number | string }) {
  const { today, day } = useBusinessFormats();
  return (
    <DateSelect
      {...plain()}
      id={`rule-condition-date-${conditionIndex}`}
      label={__('Date')}
      qaType="rule-condition-date"
      {...field}
      currentDate={today()}
      value={value}
      formatValue={day}
      onChange={onValueChange}
      onReset={() => onValueChange(undefined)}
    />
  );
}

interface NumberInputProps extends ValueInputProps {
  numericFormat?: 'currency' | 'count';
  currencySymbol?: string;
  onBlur?: () => void;
}

export function RuleNumberValueInput({
  value,
  onValueChange,
  onBlur,
  numericFormat,
  currencySymbol,
  ...field
}: NumberInputProps) {
  // Without a `numericFormat` the number is treated as a count, which allows no decimals.
  const isMoney = numericFormat === 'currency';
  const input = useDecimalInput({
    value: value ?? '',
    // Turns an emptied field into undefined, so it equals one that was never filled in when rules
    // are compared.
    onChange: (text) => onValueChange(text || undefined),
    precision: isMoney ? 2 : 0,
    onlyPositive: true,
    allowEmpty: true,
  });
  const prefix =
    isMoney && currencySymbol ? <NumberField.TextPrefix>{currencySymbol}</NumberField.TextPrefix> : undefined;
  // Stays as typed: turning 500 into 500.00 would count as a change to the rule.
  return <NumberField {...plain()} {...field} {...input} prefix={prefix} onBlur={onBlur} />;
}

/**
 * The default keeps the input controlled while the rule has no value yet.
 */
export const RuleTextValueInput = ({ value = '', onValueChange, ...field }: ValueInputProps) => (
  <TextField
    {...plain()}
    {...field}
    value={value}
    onChange={({ target }) => onValueChange(target.value || undefined)}
  />
);
