/*
 * Connects the design system's number inputs to a form's values. The plain field and the stepper
 * only have their properties converted. The amount and segmented fields also pass the form's value
 * and handlers through a decimal hook, whose result is spread last and so takes precedence over
 * the binding. Their Enter handler goes past that hook and stores the formatted text directly
 * through the form's `onChange`.
 */
import type { KeyboardEvent, ReactNode } from 'react';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import type { TextFieldProps } from '#src/design-system/fields/TextField.tsx';
import { type DecimalValue, normalizeDecimalInput } from '#src/design-system/number-fields/decimalText.ts';
import { NumberField as DSNumberField } from '#src/design-system/number-fields/NumberField.tsx';
import { NumberFieldWithSegmentedControl as DSSegmentedField } from '#src/design-system/number-fields/NumberFieldWithSegmentedControl.tsx';
import { StepperField, type StepperFieldProps } from '#src/design-system/number-fields/StepperField.tsx';
import { type DecimalRules, useDecimalInput } from '#src/design-system/number-fields/useDecimalInput.ts';
import {
  type NumberWithUnit,
  type UnitOption,
  useDecimalsOfUnit,
  useSegmentedDecimalInput,
} from '#src/design-system/number-fields/useSegmentedDecimalInput.ts';
import { type Bound, toFieldProps, toTextProps } from './toFieldProps.ts';

/** Enter submits the form without leaving the field, so it formats the amount as leaving would. */
const settleOnEnter =
  ({ precision = 2, noZeroesAllowed, allowEmpty }: DecimalRules, store: (text: string) => void) =>
  ({ key, currentTarget }: KeyboardEvent<HTMLInputElement>) => {
    // Pressing Enter causes no blur, so the text is taken from the input itself. Without a
    // precision in the rules, it is formatted with 2 decimals.
    if (key === 'Enter')
      store(normalizeDecimalInput(currentTarget.value, precision, noZeroesAllowed, allowEmpty));
  };

export const NumberField = (props: Bound<TextFieldProps, string | number>) => (
  <DSNumberField {...toTextProps(props)} />
);

type AmountProps = Bound<TextFieldProps, DecimalValue> & DecimalRules & { currencySymbol?: ReactNode };

export function AmountField({
  precision: asked,
  onlyPositive,
  noZeroesAllowed,
  allowEmpty,
  currencySymbol,
  ...props
}: AmountProps) {
  const { places } = usePriceFormatter();
  const isMoney = currencySymbol && currencySymbol !== '%';
  // A requested precision wins, even 0. Otherwise money gets the formatter's `places`, while "%"
  // or no symbol leaves it undefined, which `settleOnEnter` turns into 2.
  const precision = asked ?? (isMoney ? places : undefined);
  const rules = { precision, onlyPositive, noZeroesAllowed, allowEmpty };
  const { value, onChange, onBlur, selfRef } = props;
  const input = useDecimalInput({ ...rules, value, onChange, onBlur, inputRef: selfRef });
  return (
    <DSNumberField
      prefix={currencySymbol && <DSNumberField.TextPrefix>{currencySymbol}</DSNumberField.TextPrefix>}
      onKeyDown={settleOnEnter(rules, onChange)}
      {...toFieldProps(props)}
      {...input}
    />
  );
}

type SegmentedProps = Bound<TextFieldProps, NumberWithUnit> &
  DecimalRules & { options: readonly UnitOption[] };

export function NumberFieldWithSegmentedControl({
  precision,
  onlyPositive,
  noZeroesAllowed,
  allowEmpty,
  ...props
}: SegmentedProps) {
  const { value, options, onChange, onBlur, selfRef } = props;
  const decimalsOf = useDecimalsOfUnit(precision);
  const rules = { precision: decimalsOf(value?.type ?? ''), onlyPositive, noZeroesAllowed, allowEmpty };
  // The hook receives the caller's own `precision`, which overrides the one in `rules`: that one
  // is already resolved for the current unit, and only the Enter handler needs it.
  const input = useSegmentedDecimalInput({
    ...rules,
    precision,
    value,
    options,
    onChange,
    onBlur,
    inputRef: selfRef,
  });
  // The form's value is a pair, so Enter has to store the current unit again along with the new
  // number.
  return (
    <DSSegmentedField
      onKeyDown={settleOnEnter(rules, (number) => onChange({ type: value?.type ?? '', number }))}
      {...toFieldProps(props)}
      {...input}
    />
  );
}

export const MobileQuantityField = ({
  inputQaType,
  ...props
}: Bound<StepperFieldProps, DecimalValue> & { inputQaType?: string }) => (
  <StepperField type="compact" qaType={inputQaType} {...toFieldProps(props)} />
);
