/*
 * Puts a button for the calling code and an input for the digits into one field frame, and opens a
 * searchable list of countries in a popover. It keeps only whether that popover is open; number
 * and country come in as properties, and changes go out through callbacks. The visible code is
 * hidden from screen readers, since the button's text already names both country and code.
 */
import { useRef, useState } from 'react';
import { useObjectRef } from 'react-aria/useObjectRef';
import { FieldFrame } from '#src/design-system/fields/FieldFrame.tsx';
import { InputStructure } from '#src/design-system/fields/InputStructure.tsx';
import type { TextFieldProps } from '#src/design-system/fields/TextField.tsx';
import { useField } from '#src/design-system/fields/useField.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Popover } from '#src/design-system/popover/Popover.tsx';
import { coveringControl, SelectStructure } from '#src/design-system/select/SelectStructure.tsx';
import { __ } from '#src/design-system/texts.ts';
import type { PhoneCountry } from '#src/localisation/phones/phoneCountries.ts';
import { PhoneCountryList } from './PhoneCountryList.tsx';

interface PhoneNumberFieldProps extends TextFieldProps {
  prefixOptions: readonly PhoneCountry[];
  /**
   * Without a country, the code is shown as a mere "+".
   */
  selectedCountry?: PhoneCountry;
  /**
   * Also called when the current country is chosen again.
   */
  onPrefixChange: (country: PhoneCountry) => void;
  /**
   * Locks the choice of a country only; the digits can still be edited.
   */
  disableAreaCodeSelect?: boolean;
}

/**
 * `minWidth` lets the row get narrower than its content when the field is small.
 */
const row = css({ display: 'flex', flexGrow: 1, gap: '100', minWidth: '0' });

/** A calling code and a number. Spread the result of `usePhoneNumberField` onto it. */
export function PhoneNumberField({
  ref,
  prefixOptions,
  selectedCountry,
  onPrefixChange,
  disableAreaCodeSelect,
  ...rest
}: PhoneNumberFieldProps) {
  // Gives the input an object ref, whether the caller passes an object, a function or nothing.
  const inputRef = useObjectRef(ref);
  const triggerRef = useRef<HTMLButtonElement>(null);
  const [isOpen, setIsOpen] = useState(false);
  // Divides the remaining properties between the frame around the field and the input in it.
  const { frame, control } = useField(rest);
  const { size, isRounded, isError, isSuccess } = control;
  // A button has no read-only state of its own, so a read-only field must disable it: choosing a
  // country would change the number.
  const isLocked = control.disabled || control.readOnly || disableAreaCodeSelect;

  // Keeps no country here. The new one shows up once the caller passes it back as
  // `selectedCountry`.
  function choose(country: PhoneCountry) {
    setIsOpen(false);
    onPrefixChange(country);
  }

  return (
    <FieldFrame {...frame}>
      {/* The code comes before the digits in every language. */}
      <div dir="ltr" className={row}>
        <SelectStructure
          size={size}
          isRounded={isRounded}
          isError={isError}
          isSuccess={isSuccess}
          isDisabled={isLocked}
          isPlaceholder={!selectedCountry}
          css={{ flex: 'none', minWidth: '[96px]' }}
        >
          <SelectStructure.Value aria-hidden>{selectedCountry?.prefix ?? '+'}</SelectStructure.Value>
          <button
            ref={triggerRef}
            type="button"
            className={coveringControl()}
            disabled={isLocked}
            aria-haspopup="dialog"
            aria-expanded={isOpen}
            onClick={() => setIsOpen(true)}
          >
            {selectedCountry
              ? __('Country code: %{name} %{prefix}', {
                  name: selectedCountry.name,
                  prefix: selectedCountry.prefix,
                })
              : __('Country code')}
          </button>
          <SelectStructure.Chevron />
        </SelectStructure>
        <InputStructure type="tel" autoComplete="off" inputDir="ltr" {...control} ref={inputRef} />
      </div>
      <Popover
        shape="sheetResponsive"
        placement="bottom start"
        aria-label={__('Country code')}
        state={{ isOpen, close: () => setIsOpen(false) }}
        triggerRef={triggerRef}
        width={340}
        maxHeight={360}
      >
        <PhoneCountryList countries={prefixOptions} selected={selectedCountry} onChoose={choose} />
      </Popover>
    </FieldFrame>
  );
}
PhoneNumberField.displayName = 'Quorvel.DesignSystem.PhoneNumberField';
