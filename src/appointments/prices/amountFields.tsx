// Fields whose valid values take effect while they are typed. An invalid one restores the value from before the typing.
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { type Ref, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import type { ManualDiscount } from '#src/appointments/booking-items/BookingItem.ts';
import { __ } from '#src/appointments/texts.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { NumberField } from '#src/design-system/number-fields/NumberField.tsx';
import { NumberFieldWithSegmentedControl } from '#src/design-system/number-fields/NumberFieldWithSegmentedControl.tsx';
import { useDecimalInput } from '#src/design-system/number-fields/useDecimalInput.ts';
import { useSegmentedDecimalInput } from '#src/design-system/number-fields/useSegmentedDecimalInput.ts';

/**
 * The limit itself is accepted: 999999999 passes and 1000000000 is refused.
 */
const LARGEST_AMOUNT = 999_999_999;

const useCurrencySymbol = () => useSelector(providerSelectors.getCurrencySymbol) ?? __('Amount');

/**
 * Looks for the minus sign in the text, so a lone "-" is refused as well. Empty text counts as 0
 * and passes here; a field that needs a number has to check for that itself.
 */
function amountError(text: string) {
  if (text.startsWith('-')) return __('The amount can’t be negative');
  return Number(text) > LARGEST_AMOUNT ? __('This amount is too large') : undefined;
}

/** The text in the field, until the value changes from elsewhere. */
function useTyped<Value, Typed>(value: Value, onChange: (value: Value) => void) {
  // Pairs the text with the value it stands for, because they can differ: "12.50" stays in the
  // field while the value is "12.5".
  const [held, setHeld] = useState<{ typed: Typed; value: Value }>();
  // The value at the moment of focus, which an invalid text goes back to.
  const before = useRef(value);
  // A value other than the held one came from elsewhere, so the text gives way to it. This also
  // means that the owner must pass back an equal value after `onChange`, or the text is lost while
  // it is typed.
  if (held && !deepEqual(held.value, value)) setHeld(undefined);
  return {
    typed: held?.typed,
    onFocus: () => void (before.current = value),
    /** An undefined `next` means that the text is invalid. */
    type(typed: Typed, next: Value | undefined) {
      // With 20 at focus, typing 25 reports 25; clearing the field then reports 20 again, while
      // the text stays empty. Null is a valid value here, unlike undefined.
      const taken = next === undefined ? before.current : next;
      setHeld({ typed, value: taken });
      if (!deepEqual(taken, value)) onChange(taken);
    },
  };
}

interface ManualPriceFieldProps {
  label: string;
  /** Missing until the price is known. */
  offeredPrice: string | undefined;
  /**
   * Null if the offered price applies.
   */
  manualPrice: string | null;
  onChange: (price: string | null) => void;
}

export function ManualPriceField({ label, offeredPrice, manualPrice, onChange }: ManualPriceFieldProps) {
  const { typed, type, onFocus } = useTyped<string | null, string>(manualPrice, onChange);
  // Needs at least one digit, so empty text or a lone decimal point is an error, but 0 is a valid
  // price.
  const errorOf = (text: string) => amountError(text) ?? (/\d/.test(text) ? undefined : __('Enter a price'));
  // Empty typed text is kept, since `??` passes over only null and undefined; the offered price
  // doesn't jump back into a cleared field.
  const shown = typed ?? manualPrice ?? offeredPrice ?? '';
  const { places } = usePriceFormatter();
  const input = useDecimalInput({
    value: shown,
    precision: places,
    allowEmpty: true,
    onChange(text) {
      // Losing focus, or a rejected key, reports the same text again, which is no change.
      if (text === shown) return;
      if (errorOf(text)) return type(text, undefined);
      const price = Number(text);
      // `Number(null)` is 0, so without the `NaN` a first manual price of 0 would look unchanged.
      // `NaN` equals nothing, so any price counts as new when there was none.
      if (price === Number(manualPrice ?? Number.NaN)) return type(text, manualPrice);
      // Typing the offered price removes the manual one: with "50.00" offered, "50" gives null and
      // "45.50" gives "45.5". An unknown offered price becomes `NaN` and matches nothing.
      type(text, price === Number(offeredPrice) ? null : String(price));
    },
  });
  return (
    <NumberField
      {...input}
      label={label}
      onFocus={onFocus}
      prefix={<NumberField.TextPrefix>{useCurrencySymbol()}</NumberField.TextPrefix>}
      error={typed === undefined ? undefined : errorOf(typed)}
    />
  );
}

interface DiscountFieldProps {
  label: string;
  value: ManualDiscount | null;
  onChange: (discount: ManualDiscount | null) => void;
  inputRef?: Ref<HTMLInputElement>;
}

/**
 * Exactly 100% is allowed. The limit for money applies to a fixed amount, which isn't compared
 * with the price here.
 */
const discountError = ({ type, value }: ManualDiscount) =>
  type === 'PERCENTAGE' && Number(value) > 100
    ? __('A discount can’t be more than 100%')
    : amountError(value);

/** In money or as a percentage. An empty field means no discount. */
export function DiscountField({ label, value: given, onChange, inputRef }: DiscountFieldProps) {
  // Written the way `onChange` below writes it, "10.00" as "10", so that `useTyped` doesn't
  // mistake another spelling of the same number for a change from elsewhere.
  const value = given && { type: given.type, value: String(Number(given.value)) };
  const { typed, type, onFocus } = useTyped<ManualDiscount | null, ManualDiscount>(value, onChange);
  const shown = typed ?? value ?? { type: 'PERCENTAGE', value: '' };
  const input = useSegmentedDecimalInput({
    inputRef,
    options: [
      { value: 'PERCENTAGE', label: '%' },
      { value: 'FIXED', label: useCurrencySymbol() },
    ],
    value: { type: shown.type, number: shown.value },
    allowEmpty: true,
    onChange({ type: unit, number }) {
      const next: ManualDiscount = { type: unit === 'FIXED' ? unit : 'PERCENTAGE', value: number };
      // If only switching the unit made the number invalid, the current discount stays: a fixed
      // 150 switched to a percentage shows the error, but 150 in money still applies. An invalid
      // number in the same unit goes back to the discount at focus.
      if (discountError(next)) return type(next, next.type === shown.type ? undefined : value);
      // Both an empty field and 0 give null, so no discount of zero is stored.
      type(next, Number(number) > 0 ? { ...next, value: String(Number(number)) } : null);
    },
  });
  return (
    <NumberFieldWithSegmentedControl
      {...input}
      label={label}
      onFocus={onFocus}
      error={discountError(shown)}
    />
  );
}
