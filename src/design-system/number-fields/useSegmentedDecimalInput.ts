/*
 * Adds a unit to `useDecimalInput`, so that number and unit travel as one `NumberWithUnit`. The
 * selected unit decides the precision, which the inner hook then uses for typing and for leaving
 * the field. Both parts are owned by the caller: each change is reported as a whole new object and
 * takes effect when it comes back as `value`.
 */
import type { Ref } from 'react';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { isDecimalText, normalizeDecimalInput } from './decimalText.ts';
import { type DecimalRules, useDecimalInput } from './useDecimalInput.ts';

export interface UnitOption {
  /** Such as "FIXED" or "PERCENTAGE". */
  value: string;
  label: string;
  icon?: DesignIconComponent;
  isLabelHidden?: boolean;
}

export interface NumberWithUnit {
  /** The `value` of the selected unit. */
  type: string;
  number: string;
}

interface SegmentedDecimalOptions extends DecimalRules {
  inputRef?: Ref<HTMLInputElement>;
  options: readonly UnitOption[];
  value?: NumberWithUnit;
  onChange?: (value: NumberWithUnit) => void;
  onBlur?: (value: NumberWithUnit) => void;
}

/**
 * Used when `value` is undefined, so that `type` and `number` can be read without checks.
 */
const NOTHING = { type: '', number: '' };

/** The number of decimals: two for a percentage, the currency's for an amount. */
export function useDecimalsOfUnit(asked?: number) {
  const { places } = usePriceFormatter();
  // An explicit precision wins for every unit, including 0, which `??` keeps. The name's case
  // doesn't matter, and a unit other than a percentage gets the currency's decimals.
  return (unit: string) => asked ?? (unit.toUpperCase() === 'PERCENTAGE' ? 2 : places);
}

/** The properties of a `NumberFieldWithSegmentedControl`. */
export function useSegmentedDecimalInput({
  options,
  value = NOTHING,
  onChange,
  onBlur,
  precision: asked,
  ...rules
}: SegmentedDecimalOptions) {
  const decimalsOf = useDecimalsOfUnit(asked);
  const precision = decimalsOf(value.type);
  function changeUnit(type: string) {
    const { number } = value;
    // A number that fits the new unit is kept exactly as written, so "4.75" or an empty text
    // survives the switch. Otherwise it is rounded: "12.50" becomes "13" for a currency without
    // decimals.
    const fits = isDecimalText(number, decimalsOf(type));
    const { noZeroesAllowed, allowEmpty } = rules;
    onChange?.({
      type,
      number: fits ? number : normalizeDecimalInput(number, decimalsOf(type), noZeroesAllowed, allowEmpty),
    });
  }
  const input = useDecimalInput({
    ...rules,
    precision,
    value: value.number,
    // Spreading `value` keeps the unit when only the number changes.
    onChange: (number) => onChange?.({ ...value, number }),
    onBlur: (number) => onBlur?.({ ...value, number }),
  });
  return {
    ...input,
    options,
    selectedOption: value.type,
    onOptionChange: changeUnit,
  };
}
