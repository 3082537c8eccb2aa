import type { Ref } from 'react';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { type DecimalRules, useDecimalInput } from './useDecimalInput.ts';

export interface UnitOption {
  /** Such as "FIXED" or "PERCENTAGE". */
  value: string;
  label: string;
  icon?: DesignIconComponent;
  isLabelHidden?: boolean;
}

export interface NumberWithUnit {
  /** The `value` of a unit. */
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

const NOTHING = { type: '', number: '' };

/** The properties of a `NumberFieldWithSegmentedControl`. */
export function useSegmentedDecimalInput({
  options,
  value = NOTHING,
  onChange,
  onBlur,
  ...rules
}: SegmentedDecimalOptions) {
  const input = useDecimalInput({
    ...rules,
    value: value.number,
    onChange: (number) => onChange?.({ ...value, number }),
    onBlur: (number) => onBlur?.({ ...value, number }),
  });
  return {
    ...input,
    options,
    selectedOption: value.type,
    onOptionChange: (type: string) => onChange?.({ ...value, type }),
  };
}
