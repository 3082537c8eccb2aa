import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { formValidators, type Validator } from '#src/core/validators/formValidators.ts';
import { getMappedCountries } from '#src/localisation/places/countries.ts';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { DateOfBirthFormField } from './DateOfBirthFormField.tsx';
import type { LegalEntityFieldConfiguration } from './legalEntityFieldConfigurations.ts';
import { getKycFieldUiConfig } from './legalEntityFieldLooks.ts';
import { isHalfTyped } from './legalEntityFields.ts';
import { getFieldOptionLabel } from './legalEntityOptionLabels.ts';
import { formatSortCode, unformatSortCode } from './sortCode.ts';

export interface LegalEntityFormFieldProps {
  configuration: LegalEntityFieldConfiguration;
  countryCode: string;
  /** The field of this key is shown and can't be changed. */
  disableNameKey?: string;
}

function validatorsOf(
  { key, fieldType, isRequired, pattern }: LegalEntityFieldConfiguration,
  example?: string,
) {
  const isMissing: Validator = (value) =>
    isRequired && (!value || isHalfTyped(key, String(value))) ? __('This field is required') : undefined;
  const isMisshapen: Validator = (value) => {
    const text = typeof value === 'string' ? value : '';
    const plain = fieldType === 'SORT_CODE' ? unformatSortCode(text) : text.trim();
    if (!plain || !pattern || new RegExp(pattern, 'u').test(plain)) return undefined;
    return example
      ? __('Check this. It looks like %{example}.', { example })
      : __('Check this: it isn’t complete or holds a mistake.');
  };
  return [
    isMissing,
    isMisshapen,
    ...(fieldType === 'EMAIL' ? [formValidators.email] : []),
  ] as Validator<never>[];
}

/** One field of a configuration: the server says what is asked, this says how. Documents have screens of their own. */
export function LegalEntityFormField({
  configuration,
  countryCode,
  disableNameKey,
}: LegalEntityFormFieldProps) {
  const currencySymbol = useSelector(providerSelectors.getCurrencySymbol);
  const { key, fieldType, isRequired, maxLength, options } = configuration;
  const { label, example, ...look } = getKycFieldUiConfig({ key, countryCode });
  const field = {
    ...look,
    name: key,
    label: isRequired || fieldType === 'BOOLEAN' ? label : __('%{label} (optional)', { label }),
    maxLength: maxLength ?? undefined,
    disabled: key === disableNameKey,
    validate: validatorsOf(configuration, example),
  };
  const choices = (options ?? []).map(({ value }) => ({ value, label: getFieldOptionLabel(value) }));

  switch (fieldType) {
    case 'EMAIL':
      return <FormBinding.NextDSEmailField {...field} />;
    case 'PHONE':
      return <FormBinding.PhoneNumberField {...field} defaultCountry={countryCode} />;
    case 'DATE':
      return <FormBinding.DateNativeField {...field} />;
    case 'DATE_OF_BIRTH':
      return <DateOfBirthFormField {...field} />;
    case 'NUMBER':
      return <FormBinding.NextDSNumberField {...field} />;
    case 'AMOUNT':
      return <FormBinding.NextDSAmountField {...field} currencySymbol={currencySymbol} />;
    case 'BOOLEAN':
      return <FormBinding.NextDSSingleCheckboxField name={key} label={label} isDisabled={field.disabled} />;
    case 'CHOICES':
      return (
        <FormBinding.CheckboxMultipleField
          name={key}
          label={label}
          options={choices}
          validate={field.validate}
        />
      );
    case 'CHOICE':
    case 'COUNTRY': {
      const { maxLength: _maxLength, ...select } = field;
      const shown =
        fieldType === 'CHOICE'
          ? choices
          : getMappedCountries().map(({ alpha2, name }) => ({ value: alpha2, label: name }));
      return (
        <FormBinding.NextDSSelect {...select} placeholder={look.placeholder ?? __('Select an option')}>
          {shown.map((option) => (
            <FormBinding.NextDSSelect.Option key={option.value} value={option.value}>
              {option.label}
            </FormBinding.NextDSSelect.Option>
          ))}
        </FormBinding.NextDSSelect>
      );
    }
    case 'SORT_CODE':
      return (
        <FormBinding.NextDSTextField
          {...field}
          inputMode="numeric"
          inputDir="ltr"
          normalize={formatSortCode}
        />
      );
    default:
      return <FormBinding.NextDSTextField {...field} />;
  }
}
