/*
 * Turns one field configuration from the server into a form control. The configuration decides the
 * type, the pattern and whether an answer is required; the looks for its key add label and
 * example, and the type picks the control. Most types share one set of props, including the
 * validators built from the configuration.
 */
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useToday } from '#src/core/entities/today.ts';
import { formValidators, type Validator } from '#src/core/validators/formValidators.ts';
import { isIban } from '#src/localisation/money/ibans.ts';
import { getMappedCountries } from '#src/localisation/places/countries.ts';
import { __ } from '#src/settings/texts.ts';
import { BANK_ACCOUNT_FIELD_KEYS } from '#src/settings/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { DateOfBirthFormField } from './DateOfBirthFormField.tsx';
import type { LegalEntityFieldConfiguration } from './legalEntityFieldConfigurations.ts';
import { getKycFieldUiConfig } from './legalEntityFieldLooks.ts';
import { isHalfTyped } from './legalEntityFields.ts';
import { getFieldOptionLabel } from './legalEntityOptionLabels.ts';
import { numberRule } from './numberRule.ts';
import { formatSortCode, unformatSortCode } from './sortCode.ts';

// The server names the fields, so they can be anything.
const Fields = FormBinding.of<Record<string, unknown>>();

export interface LegalEntityFormFieldProps {
  configuration: LegalEntityFieldConfiguration;
  countryCode: string;
  /** The field of this key is shown and can't be changed. */
  disableNameKey?: string;
}

/**
 * Builds the checks in the order: missing, wrong shape, number rule for the key and country, and
 * the email format for email fields.
 */
function validatorsOf(
  { key, fieldType, isRequired, pattern }: LegalEntityFieldConfiguration,
  countryCode: string,
  example?: string,
) {
  // For a required field, a value typed halfway counts as missing too. An optional one isn't
  // reported here.
  const isMissing: Validator = (value) =>
    isRequired && (!value || isHalfTyped(key, String(value))) ? __('This field is required') : undefined;
  // An empty text passes, since `isMissing` deals with it, and so does a value that isn't text. A
  // sort code loses its formatting first, so the pattern is tested against the plain form.
  const isMisshapen: Validator = (value) => {
    const text = typeof value === 'string' ? value : '';
    const plain = fieldType === 'SORT_CODE' ? unformatSortCode(text) : text.trim();
    // True for any other key. An IBAN must satisfy `isIban` as well as the pattern, as a text can
    // have the right shape and still not be a valid IBAN.
    const isIntact = key !== BANK_ACCOUNT_FIELD_KEYS.IBAN || isIban(plain);
    // The code adds no anchors, so a pattern without ^ and $ is also met by a part of the text.
    if (!plain || !pattern || (new RegExp(pattern, 'u').test(plain) && isIntact)) return undefined;
    return example
      ? __('This should look like %{example}.', { example })
      : __('Check for missing or incorrect characters.');
  };
  return [
    isMissing,
    isMisshapen,
    numberRule(key, countryCode),
    ...(fieldType === 'EMAIL' ? [formValidators.email] : []),
  ] as Validator<never>[];
}

/** One field of a configuration: the server says what is asked, this says how. Documents have screens of their own. */
export function LegalEntityFormField({
  configuration,
  countryCode,
  disableNameKey,
}: LegalEntityFormFieldProps) {
  const today = useToday();
  const currencySymbol = useSelector(providerSelectors.getCurrencySymbol);
  const { key, fieldType, isRequired, maxLength, options } = configuration;
  // `example` is taken out because it belongs in the error message; the rest goes to the control
  // as props.
  const { label, example, ...look } = getKycFieldUiConfig({ key, countryCode });
  const field = {
    ...look,
    name: key,
    label: isRequired || fieldType === 'BOOLEAN' ? label : __('%{label} (optional)', { label }),
    maxLength: maxLength ?? undefined,
    disabled: key === disableNameKey,
    validate: validatorsOf(configuration, countryCode, example),
  };
  // The server sends bare values, and the labels are looked up here. Missing options give an empty
  // list.
  const choices = (options ?? []).map(({ value }) => ({ value, label: getFieldOptionLabel(value) }));

  switch (fieldType) {
    case 'EMAIL':
      return <Fields.EmailField {...field} />;
    case 'PHONE':
      return <Fields.PhoneNumberField {...field} defaultCountry={countryCode} />;
    case 'DATE':
      // All of them ask what was.
      return <Fields.DateField {...field} max={today.toString()} />;
    case 'DATE_OF_BIRTH':
      return <DateOfBirthFormField {...field} />;
    case 'NUMBER':
      return <Fields.NumberField {...field} />;
    case 'AMOUNT':
      return <Fields.AmountField {...field} currencySymbol={currencySymbol} />;
    case 'BOOLEAN':
      return <Fields.SingleCheckboxField name={key} label={label} isDisabled={field.disabled} />;
    case 'CHOICES':
      return (
        <Fields.CheckboxMultipleField name={key} label={label} options={choices} validate={field.validate} />
      );
    case 'CHOICE':
    case 'COUNTRY': {
      // A select has no text length, so `maxLength` is removed before the props are spread.
      const { maxLength: _maxLength, ...select } = field;
      // Both types share one control: a choice uses the server's options, a country the app's own
      // list with its two-letter codes as values.
      const shown =
        fieldType === 'CHOICE'
          ? choices
          : getMappedCountries().map(({ alpha2, name }) => ({ value: alpha2, label: name }));
      return (
        <Fields.Select {...select} placeholder={look.placeholder ?? __('Select an option')}>
          {shown.map((option) => (
            <Fields.Select.Option key={option.value} value={option.value}>
              {option.label}
            </Fields.Select.Option>
          ))}
        </Fields.Select>
      );
    }
    case 'SORT_CODE':
      // `normalize` formats the digits as they are typed, which is why the validator removes the
      // formatting again.
      return <Fields.TextField {...field} inputMode="numeric" inputDir="ltr" normalize={formatSortCode} />;
    // A type without a case of its own is asked as plain text, so a type new to this code still
    // gives a usable field.
    default:
      return <Fields.TextField {...field} />;
  }
}
