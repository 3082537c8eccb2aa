/*
 * Provides the input fields that the predefined segment forms are built from: a number, a number
 * with a unit, and a choice from a list. The values belong to the parent and come back through
 * `onChange`. Only the number field has state of its own, for text that isn't a usable number yet.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { __ } from '#src/clients/texts.ts';
import { type PeriodUnit, SEGMENT_PERIOD_MAX } from '#src/clients/wire.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { RuleNumberValueInput } from './ruleValueInputs.tsx';

interface FigureFieldProps {
  label: string;
  value: number;
  error?: string;
  isMoney?: boolean;
  onChange: (value: number) => void;
}

/** A number above zero. If the field is left empty, the last number returns. */
export function FigureField({ value, isMoney, onChange, ...field }: FigureFieldProps) {
  const currencySymbol = useSelector(providerSelectors.getCurrencySymbol);
  // The text as typed, or undefined when the field should show `value`. Leaving the field resets
  // it.
  const [typed, setTyped] = useState<string>();
  function type(text = '') {
    setTyped(text);
    // Empty text and "0" give 0, and other text gives NaN, so none of them is reported. If 30 is
    // cleared, the parent still has 30, and it shows again on blur.
    if (Number(text) > 0) onChange(Number(text));
  }
  return (
    <RuleNumberValueInput
      {...field}
      isLabelHidden={false}
      numericFormat={isMoney ? 'currency' : 'count'}
      currencySymbol={currencySymbol}
      maxLength={isMoney ? undefined : String(SEGMENT_PERIOD_MAX).length}
      value={typed ?? value.toFixed(isMoney ? 2 : 0)}
      onValueChange={type}
      onBlur={() => setTyped(undefined)}
    />
  );
}

const pair = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 3fr) minmax(0, 2fr)]',
  alignItems: 'start',
  gap: '150',
});

interface PeriodFieldProps extends Omit<FigureFieldProps, 'onChange' | 'isMoney'> {
  unit: PeriodUnit;
  onChange: (value: number, unit: PeriodUnit) => void;
}

/**
 * Either input reports the full pair. A new unit keeps the number without converting it, so 12
 * months become 12 days.
 */
export const PeriodField = ({ unit, onChange, ...field }: PeriodFieldProps) => (
  <fieldset className={pair} aria-label={field.label}>
    <FigureField {...field} onChange={(value) => onChange(value, unit)} />
    <Select
      label={__('Unit')}
      value={unit}
      onChange={({ target }) => onChange(field.value, target.value as PeriodUnit)}
    >
      <Select.Option value="DAYS">{__('Days')}</Select.Option>
      <Select.Option value="MONTHS">{__('Months')}</Select.Option>
    </Select>
  </fieldset>
);

interface OneOfProps<Value> {
  label: string;
  value: Value | undefined;
  /**
   * Labels are functions, so a text is looked up when it is rendered and not when the module with
   * the options loads.
   */
  options: readonly { value: Value; label: () => string }[];
  onChange: (value: Value) => void;
}

export const OneOf = <Value extends string>({ label, value, options, onChange }: OneOfProps<Value>) => (
  <Select
    label={label}
    placeholder={value ? undefined : __('Value')}
    value={value ?? ''}
    onChange={({ target }) => onChange(target.value as Value)}
  >
    {options.map((option) => (
      <Select.Option key={option.value} value={option.value}>
        {option.label()}
      </Select.Option>
    ))}
  </Select>
);
