/*
 * Binds the design system's phone field to a form value. The hook gets the bound props together
 * with the country list, and what it returns completes the general field props.
 */
import type { TextFieldProps } from '#src/design-system/fields/TextField.tsx';
import { PhoneNumberField } from '#src/design-system/phone-field/PhoneNumberField.tsx';
import { usePhoneNumberField } from '#src/design-system/phone-field/usePhoneNumberField.ts';
import { getMappedCountriesForPhone, type PhoneCountry } from '#src/localisation/phones/phoneCountries.ts';
import { type Bound, toFieldProps } from './toFieldProps.ts';

/**
 * Built once when the module loads and shared by all phone controls.
 */
const options = getMappedCountriesForPhone();

interface PhoneOptions {
  onPrefixChange?: (country: PhoneCountry) => void;
  disableAreaCodeSelect?: boolean;
  /** The two-letter code of the country to show until the value contains a calling code. */
  defaultCountry?: string;
}

export default function PhoneControl({ defaultCountry, ...props }: Bound<TextFieldProps> & PhoneOptions) {
  const phone = usePhoneNumberField({ ...props, defaultCountry, options });
  // `phone` is spread last, so its props win over those of the same name from `toFieldProps`.
  return <PhoneNumberField {...toFieldProps(props)} {...phone} />;
}
