import type { TextFieldProps } from '#src/design-system/fields/TextField.tsx';
import { NumberField } from '#src/design-system/number-fields/NumberField.tsx';
import { useDecimalInput } from '#src/design-system/number-fields/useDecimalInput.ts';
import { useOrderMoney } from './useOrderMoney.ts';

type MoneyFieldProps = Omit<TextFieldProps, 'value' | 'onChange'> & {
  value: string;
  onChange: (typed: string) => void;
};

/** An amount in the order's money. */
export function MoneyField({ value, onChange, ...field }: MoneyFieldProps) {
  const { currencySymbol, places } = useOrderMoney();
  // When the field loses focus it reports the same text again, which is no change.
  const report = (typed: string) => typed !== value && onChange(typed);
  const input = useDecimalInput({
    value,
    onChange: report,
    precision: places,
    onlyPositive: true,
    allowEmpty: true,
  });
  return (
    <NumberField
      {...field}
      {...input}
      prefix={<NumberField.TextPrefix>{currencySymbol}</NumberField.TextPrefix>}
    />
  );
}
