/*
 * Small building blocks for sectioned forms: a titled section, selects, amount fields, a checklist
 * of ids and an error display. The fields take a name, not a value, and find the value through the
 * form binding around them, so they have to be rendered inside such a form. `ChoiceSelect`
 * underlies `GenderSelect`, and `ValueError` closes the checklist.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { __ } from '#src/catalog/texts.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import type { Catalog_Gender } from '#src/core/graphql/types.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

/**
 * Bound to a loose record so that the same components serve forms of different shapes. Type
 * checking of names comes from the `Values` parameter of each component instead.
 */
const Fields = FormBinding.of<Record<string, unknown>>();

const { Select } = Fields;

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

/** A select for a form field, whose options are values with labels. */
export const ChoiceSelect = <Values,>({
  name,
  label,
  options,
}: {
  name: FieldName<Values>;
  label: string;
  /**
   * Pairs keep the order given. A record lists integer-like keys first, in ascending order, so
   * such values need pairs if their order matters.
   */
  options: Record<string, string> | readonly (readonly [string, string])[];
}) => (
  <Select name={name} label={label}>
    {(Array.isArray(options) ? options : Object.entries(options)).map(
      ([value, text]: readonly [string, string]) => (
        <Select.Option key={value} value={value}>
          {text}
        </Select.Option>
      ),
    )}
  </Select>
);

export function MoneyField<Values>({
  name,
  label,
  placeholder,
}: {
  name: FieldName<Values>;
  label: string;
  placeholder?: string;
}) {
  const currencySymbol = useSelector(providerSelectors.getCurrencySymbol);
  return (
    <Fields.AmountField
      name={name}
      label={label}
      placeholder={placeholder}
      currencySymbol={currencySymbol}
      onlyPositive
      allowEmpty
    />
  );
}

/**
 * An amount field whose currency symbol is the percent sign; like `MoneyField` it may be left
 * empty.
 */
export const PercentageField = <Values,>({ name, label }: { name: FieldName<Values>; label: string }) => (
  <Fields.AmountField name={name} label={label} currencySymbol="%" onlyPositive allowEmpty />
);

export const GenderSelect = () => (
  <ChoiceSelect<{ gender: Catalog_Gender }>
    name="gender"
    label={__('Available for')}
    options={{ EVERYONE: __('Everyone'), FEMALE: __('Female only'), MALE: __('Male only') }}
  />
);

/** The error of a list or another value that has no control of its own. */
export function ValueError<Values>({ name }: { name: FieldName<Values> }) {
  // Meant for values such as `pricingLevels`, where no single input could show the message.
  const { error } = Fields.useFormField(name);
  return error ? <Callout role="alert" variant="error" description={error} /> : null;
}

/** A bound list of ids, with one box for all of them. */
export function IdChecklist<Values>({
  name,
  allLabel,
  options,
}: {
  name: FieldName<Values>;
  allLabel?: string;
  options: readonly { id: string; name: string }[];
}) {
  // A field without a value counts as an empty list.
  const { value: chosen = [], setValue } = Fields.useFormField<string, readonly string[]>(name);
  // Counts just those chosen ids that are offered. With options a, b, c and the value [a, x] the
  // count is 1, so the box for all is indeterminate. Clicking it sets [a, b, c], which drops x,
  // whereas the single boxes keep x and append new ids at the end.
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
      <ValueError<Values> name={name} />
    </Flex>
  );
}
