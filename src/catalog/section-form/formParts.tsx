import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { __ } from '#src/catalog/texts.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

const { NextDSSelect } = FormBinding;

export const FormSection = ({
  title,
  description,
  children,
}: {
  title: string;
  description?: ReactNode;
  children: ReactNode;
}) => (
  <FormStructure.Section>
    <FormStructure.Section.Header size="s" title={title} description={description} />
    <FormStructure.Section.Body>{children}</FormStructure.Section.Body>
  </FormStructure.Section>
);

/** A bound select whose options are values with their texts. */
export const ChoiceSelect = ({
  name,
  label,
  options,
}: {
  name: string;
  label: string;
  options: Record<string, string> | readonly (readonly [string, string])[];
}) => (
  <NextDSSelect name={name} label={label}>
    {(Array.isArray(options) ? options : Object.entries(options)).map(
      ([value, text]: readonly [string, string]) => (
        <NextDSSelect.Option key={value} value={value}>
          {text}
        </NextDSSelect.Option>
      ),
    )}
  </NextDSSelect>
);

export function MoneyField({
  name,
  label,
  placeholder,
}: {
  name: string;
  label: string;
  placeholder?: string;
}) {
  const currencySymbol = useSelector(providerSelectors.getCurrencySymbol);
  return (
    <FormBinding.NextDSAmountField
      name={name}
      label={label}
      placeholder={placeholder}
      currencySymbol={currencySymbol}
      onlyPositive
      allowEmpty
    />
  );
}

export const PercentageField = ({ name, label }: { name: string; label: string }) => (
  <FormBinding.NextDSAmountField name={name} label={label} currencySymbol="%" onlyPositive allowEmpty />
);

export const GenderSelect = () => (
  <ChoiceSelect
    name="gender"
    label={__('Available for')}
    options={{ EVERYONE: __('Everyone'), FEMALE: __('Female only'), MALE: __('Male only') }}
  />
);

/** The error of a list or another value that has no control of its own. */
export function ValueError({ name }: { name: string }) {
  const { error } = FormBinding.useFormField(name);
  return error ? <Callout role="alert" variant="error" description={error} /> : null;
}

/** A bound list of ids, with one box for all of them. */
export function IdChecklist({
  name,
  allLabel,
  options,
}: {
  name: string;
  allLabel?: string;
  options: readonly { id: string; name: string }[];
}) {
  const { value: chosen = [], setValue } = FormBinding.useFormField<readonly string[]>(name);
  const count = options.filter(({ id }) => chosen.includes(id)).length;
  return (
    <Flex direction="vertical" gap="200">
      {allLabel && options.length > 1 && (
        <Checkbox
          label={allLabel}
          isChecked={count === options.length}
          isIndeterminate={count > 0 && count < options.length}
          onChange={() => setValue(count === options.length ? [] : options.map(({ id }) => id))}
        />
      )}
      {options.map((option) => (
        <Checkbox
          key={option.id}
          label={option.name}
          isChecked={chosen.includes(option.id)}
          onChange={({ target }) =>
            setValue(target.checked ? [...chosen, option.id] : chosen.filter((id) => id !== option.id))
          }
        />
      ))}
      <ValueError name={name} />
    </Flex>
  );
}
