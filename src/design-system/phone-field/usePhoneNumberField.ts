import { type ChangeEvent, type ClipboardEvent, useState } from 'react';
import { replaceTypedText } from '#src/design-system/fields/replaceTypedText.ts';
import { getMappedCountriesForPhone, type PhoneCountry } from '#src/localisation/phones/phoneCountries.ts';
import { normalizeMobile as normalizeByDefault } from '#src/localisation/phones/phoneNumberHelper.ts';

// For calling codes that several countries share: the country with the most numbers.
const LARGEST = new Set(['US', 'RU', 'GB', 'IT', 'NO', 'AU', 'MA', 'RE', 'SH', 'FI', 'GP', 'CW']);

/** The country for a number's calling code; if several share it, the `preferred` one. */
function countryOfNumber(number: string, countries: readonly PhoneCountry[], preferred?: string) {
  const fitting = countries.filter(({ prefix }) => prefix && number.startsWith(prefix));
  return (
    fitting.find(({ alpha2 }) => alpha2 === preferred) ??
    fitting.find(({ alpha2 }) => LARGEST.has(alpha2)) ??
    fitting[0]
  );
}

interface PhoneNumberOptions {
  /** The whole number, "+447700900123". Without further digits, it is just the calling code, or empty. */
  value?: string | null;
  onChange: (number: string) => void;
  onBlur?: (number: string) => void;
  onPrefixChange?: (country: PhoneCountry) => void;
  /** The two-letter code of the country to show until the value contains a calling code. */
  defaultCountry?: string;
  disableAreaCodeSelect?: boolean;
  options?: readonly PhoneCountry[];
  normalizeMobile?: (text: string) => string;
}

const INTERNATIONAL = /^\s*(\+|00)/;
const withoutLetters = (text: string) => text.replace(/[^\d\s()+-]|(?<=\d.*)\+/g, '');

/** The properties of a `PhoneNumberField`: splits a number into country and digits, and joins them again. */
export function usePhoneNumberField({
  value,
  onChange,
  onBlur,
  onPrefixChange,
  defaultCountry,
  disableAreaCodeSelect,
  options,
  normalizeMobile = normalizeByDefault,
}: PhoneNumberOptions) {
  const [everyCountry] = useState(() => options ?? getMappedCountriesForPhone());
  const countries = options ?? everyCountry;
  const [chosen, setChosen] = useState<string>();
  // Spaces and a leading zero aren't part of the number, but stay visible while typing.
  const [draft, setDraft] = useState<{ text: string; number: string }>();

  const number = normalizeMobile(value ?? '');
  const preferred = chosen ?? defaultCountry;
  const named = countryOfNumber(number, countries, preferred);
  const country = named ?? countries.find(({ alpha2 }) => alpha2 === preferred);
  const digits = number.slice(named?.prefix.length);
  const shown = draft?.number === number ? draft.text : digits;

  /** Reports the number that a text stands for, and returns the text that the input should show. */
  function take(text: string): string {
    const isWhole = INTERNATIONAL.test(text);
    const next = normalizeMobile(isWhole ? text : `${country?.prefix ?? ''}${text}`);
    const itsCountry = isWhole ? countryOfNumber(next, countries, country?.alpha2) : undefined;
    if (itsCountry && itsCountry !== country) {
      if (disableAreaCodeSelect && country) return shown;
      onPrefixChange?.(itsCountry);
    }
    const rest = itsCountry ? next.slice(itsCountry.prefix.length) : text;
    setChosen((itsCountry ?? country)?.alpha2);
    setDraft({ text: rest, number: next });
    onChange(next);
    return rest;
  }

  return {
    value: shown,
    prefixOptions: countries,
    selectedCountry: country,
    disableAreaCodeSelect,
    onChange: ({ target }: ChangeEvent<HTMLInputElement>) =>
      replaceTypedText(target, take(withoutLetters(target.value))),
    onPaste(event: ClipboardEvent<HTMLInputElement>) {
      const text = withoutLetters(event.clipboardData.getData('text'));
      if (!text.trim().startsWith('+') || event.currentTarget.readOnly) return;
      // A complete number replaces everything that was in the field.
      event.preventDefault();
      take(text);
    },
    onBlur() {
      setDraft(undefined);
      onBlur?.(number);
    },
    onPrefixChange(next: PhoneCountry) {
      setChosen(next.alpha2);
      onPrefixChange?.(next);
      onChange(normalizeMobile(next.prefix + digits));
    },
  };
}
