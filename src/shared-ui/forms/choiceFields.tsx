/*
 * Connects checkboxes, switches and option lists to form values. The single controls pass
 * `checked` on as their state. The lists give their inputs each value as text and look that text
 * up among the options when it comes back, so the form receives numbers and booleans again.
 */
import type { ReactNode } from 'react';
import { ChoiceListCheckbox } from '#src/design-system/choices/ChoiceListCheckbox.tsx';
import { ChoiceListRadio } from '#src/design-system/choices/ChoiceListRadio.tsx';
import type { ChoiceGroupProps } from '#src/design-system/choices/ChoiceListWrapper.tsx';
import { Checkbox, type CheckboxProps } from '#src/design-system/toggles/Checkbox.tsx';
import { Switch, type SwitchProps } from '#src/design-system/toggles/Switch.tsx';
import { type Bound, toChoiceProps } from './toFieldProps.ts';

/**
 * The state is in `checked`, not in `value`, whose type is therefore `never`.
 */
export const SingleCheckboxField = ({ checked, ...props }: Bound<CheckboxProps, never>) => (
  <Checkbox {...toChoiceProps(props)} ref={props.selfRef} isChecked={checked} />
);

export const SwitchField = ({ checked, ...props }: Bound<SwitchProps, never>) => (
  <Switch {...toChoiceProps(props)} ref={props.selfRef} isSelected={checked} />
);

export type ChoiceValue = string | number | boolean;

interface ChoiceOption {
  value: ChoiceValue;
  label: ReactNode;
  description?: ReactNode;
  disabled?: boolean;
  qaType?: string;
}

type GroupProps<Value> = Bound<ChoiceGroupProps, Value> & { options: readonly ChoiceOption[] };

// Inputs only have strings; this gives the form each value in the type of its option.
const rowOf = ({ value, disabled, label, description, qaType }: ChoiceOption) => ({
  label,
  description,
  qaType,
  value: String(value),
  isDisabled: disabled,
});
/**
 * With the options 1 and 2, the text "2" gives the number 2. Values need distinct texts: of 1 and
 * "1", the first one listed would be found for both. A text without an option is returned
 * unchanged. `??` keeps 0 and false, which `||` would turn into their texts.
 */
const optionValue = (options: readonly ChoiceOption[], text: string) =>
  options.find(({ value }) => String(value) === text)?.value ?? text;

/**
 * Null and undefined both mean that nothing is chosen. They are handled before `String`, which
 * would make them the texts "null" and "undefined".
 */
export const FormRadioMultiple = ({ options, value, onChange, ...props }: GroupProps<ChoiceValue | null>) => (
  <ChoiceListRadio
    {...toChoiceProps(props)}
    value={value === undefined || value === null ? null : String(value)}
    onChange={(text) => onChange(optionValue(options, text))}
  >
    {options.map((option) => (
      <ChoiceListRadio.Item key={String(option.value)} {...rowOf(option)} />
    ))}
  </ChoiceListRadio>
);

export const CheckboxMultipleField = ({
  options,
  value,
  onChange,
  ...props
}: GroupProps<readonly ChoiceValue[]>) => (
  <ChoiceListCheckbox
    {...toChoiceProps(props)}
    value={value?.map(String) ?? []}
    onChange={(texts) => onChange(texts.map((text) => optionValue(options, text)))}
  >
    {options.map((option) => (
      <ChoiceListCheckbox.Item key={String(option.value)} {...rowOf(option)} />
    ))}
  </ChoiceListCheckbox>
);
