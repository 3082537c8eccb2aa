/*
 * Lets the person see and change the country, currency and time zone of the business. RegionFields
 * shows a summary until the shared sign-up form state is expanded or reports another country, and
 * then RegionChoices with three selects. Choosing a country also writes the values that go with it
 * into the form and may swap the calling code of an unfinished phone number. The option lists come
 * from the country and time zone data, with names in the current language.
 */
import { useState } from 'react';
import { __ } from '#src/accounts/texts.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { getCurrentLocale } from '#src/localisation/languages/currentLanguage.ts';
import { isPossiblePhoneNumber } from '#src/localisation/phones/phoneNumberHelper.ts';
import { countriesByValue, getCountryName, getMappedCountries } from '#src/localisation/places/countries.ts';
import { getTimeZoneLabel, timeZoneOptions } from '#src/localisation/places/timeZoneOptions.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { useSignUpFormState } from './SignUpFormState.tsx';
import { isOffered, regionOf, type SignUpValues } from './signUpValues.ts';
import { SummaryCard } from './SummaryCard.tsx';
import type { ChangeEvent } from 'react';

const Fields = FormBinding.of<SignUpValues>();

const { Select: Choice } = Fields;

function currencyOptions() {
  const named = new Intl.DisplayNames(getCurrentLocale().locale, { type: 'currency' });
  // Many countries share a currency, so the set leaves one entry per code; duplicates would also
  // repeat React keys in draw.
  const codes = new Set(Object.values(countriesByValue).map((country) => country!.data.currency));
  // Sorted by code, not by name. In English, EUR gets the label "EUR · Euro".
  return [...codes].toSorted().map((value) => ({ value, label: `${value} · ${named.of(value)}` }));
}

/**
 * Countries that sign-up doesn't offer are left out here, although their currencies still appear
 * in the currency list.
 */
const countryOptions = () =>
  getMappedCountries()
    .filter(({ alpha2 }) => isOffered(alpha2))
    .map(({ alpha2, name }) => ({ value: alpha2, label: name }));

const draw = (options: readonly { value: string; label: string }[]) =>
  options.map(({ value, label }) => (
    <Choice.Option key={value} value={value}>
      {label}
    </Choice.Option>
  ));

function RegionChoices() {
  const { values, setFieldValue } = Fields.useFormContext();
  const { isExpanded, otherCountry, expand } = useSignUpFormState();
  // Memoised, because its hundreds of rows must not render with every letter typed in the form.
  const [rows] = useState(() => [countryOptions(), currencyOptions(), timeZoneOptions()].map(draw));

  function follow({ target }: ChangeEvent<HTMLSelectElement>) {
    const prefixOf = (code: string) => countriesByValue[code]?.data.phonePrefix ?? '';
    // These values come from the current render, so countryCode is still the previous country
    // while target.value is the new one. With prefixes +49 and +43, an unfinished "+49 15" becomes
    // "+43 15"; a number that is already possible stays as it is. The replacement is a function so
    // that its result is inserted literally, without special meaning for a dollar sign.
    const { countryCode, mobileNumber } = values;
    // Keeps the selects open: they may be showing only because of otherCountry, and would
    // otherwise fold into the summary once the choice settles that difference.
    expand();
    // A valid number may well be from another country, and so may a calling code that the person has chosen.
    if (
      !otherCountry &&
      mobileNumber.startsWith(prefixOf(countryCode)) &&
      !isPossiblePhoneNumber(mobileNumber)
    )
      void setFieldValue(
        'mobileNumber',
        mobileNumber.replace(prefixOf(countryCode), () => prefixOf(target.value)),
      );
    // Each field that regionOf returns for the new country overwrites the form's current value,
    // including one picked by hand. If it returns nothing, these fields stay unchanged.
    for (const [name, value] of Object.entries(regionOf(target.value) ?? {})) void setFieldValue(name, value);
  }

  return (
    <>
      <Choice
        name="countryCode"
        label={__('Country')}
        helperText={
          otherCountry &&
          __(
            '%{there} is selected, but your current location seems to be %{here}. Choose the country where your business is: its currency, time zone and taxes depend on it.',
            { here: getCountryName(otherCountry), there: getCountryName(values.countryCode) },
          )
        }
        onChange={follow}
        // The calling code opens these fields while the person is still entering the number.
        autoFocus={isExpanded}
      >
        {rows[0]}
      </Choice>
      <Choice name="currencyCode" label={__('Currency')} onChange={expand}>
        {rows[1]}
      </Choice>
      <Choice name="timeZone" label={__('Time zone')} onChange={expand}>
        {rows[2]}
      </Choice>
    </>
  );
}

/** The business's country: taken from the phone's calling code until the person chooses it here. */
export function RegionFields() {
  const { countryCode, currencyCode, timeZone } = Fields.useFormContext().values;
  const { isExpanded, otherCountry, expand } = useSignUpFormState();
  // Either condition is enough, so a country mismatch shows the selects with their explanation
  // without a click on the summary.
  if (isExpanded || otherCountry) return <RegionChoices />;
  return (
    <SummaryCard
      title={getCountryName(countryCode)}
      editLabel={__('Edit country, currency and time zone')}
      onEdit={expand}
    >
      {currencyCode}
      {DotCharacter}
      <bdi dir="ltr">{getTimeZoneLabel(timeZone)}</bdi>
    </SummaryCard>
  );
}
