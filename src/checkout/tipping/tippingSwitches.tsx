/*
 * Builds the tipping switches from one factory, so they differ only in the settings field they
 * write and in their texts. Each switch either binds to a field of the surrounding TipSettingsForm
 * or hands its changes to a callback, depending on whether `onUpdate` is given. The exported list
 * pairs each control with its field name, and that name is also what the predicate returned by the
 * hook takes, so a list entry can be checked for missing payments without knowing its component.
 */
import { useState } from 'react';
import { __ } from '#src/checkout/texts.ts';
import { Switch } from '#src/design-system/toggles/Switch.tsx';
import { usePaymentsAvailability } from '#src/payment-processing/shared/usePaymentsAvailability.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { TIP_SETTINGS_FIELDS, type TipSettingsForm, type TippingSwitchName } from './tipSettingsValues.ts';

const Fields = FormBinding.of<TipSettingsForm>();

interface SwitchProps {
  /** With `onUpdate` it works alone; without it, it is a field of the enclosing form. */
  isSelected?: boolean;
  onUpdate?: (isSelected: boolean) => unknown;
  isDisabled?: boolean;
  namePrefix?: '' | 'tipSettings.';
}

/**
 * Texts come as functions so that `__` runs at render, not once at import. Call this at module
 * level only: a call during a render would make a new component type each time, and React would
 * remount the switch and drop its id.
 */
const tippingSwitch = (field: TippingSwitchName, label: () => string, description: () => string) =>
  function TippingSwitch({ isSelected, onUpdate, isDisabled, namePrefix = '' }: SwitchProps) {
    // A modal may contain the same switch as the page behind it, so the id must be unique.
    const [id] = useState(() => `${field}${Date.now()}`);
    // The prefix is put directly before the field name, so it has to bring its own dot.
    const shared = {
      id,
      isDisabled,
      name: `${namePrefix}${field}` as const,
      label: label(),
      description: description(),
      switchPosition: 'right' as const,
    };
    // `isSelected` is not passed on here, so it has no effect without `onUpdate`.
    if (!onUpdate) return <Fields.SwitchField {...shared} />;
    return <Switch {...shared} isSelected={isSelected} onChange={({ target }) => onUpdate(target.checked)} />;
  };

export const PointOfSaleTippingSwitch = tippingSwitch(
  TIP_SETTINGS_FIELDS.enabledInPointOfSale,
  () => __('Ask for a tip at the point of sale'),
  () => __('Adds a tip step to checkout'),
);

export const InCheckoutTippingSwitch = tippingSwitch(
  TIP_SETTINGS_FIELDS.enabledDuringCheckout,
  () => __('Allow clients to leave a tip during checkout'),
  () => __('The client chooses a tip on a card terminal'),
);

export const OnlineTippingSwitch = tippingSwitch(
  TIP_SETTINGS_FIELDS.enabledAfterCheckout,
  () => __('Allow client to leave a tip online'),
  () => __('Options to leave a tip on the Quorvel app after completed appointments'),
);

export const TIPPING_SWITCHES = [
  { field: TIP_SETTINGS_FIELDS.enabledInPointOfSale, Control: PointOfSaleTippingSwitch },
  { field: TIP_SETTINGS_FIELDS.enabledDuringCheckout, Control: InCheckoutTippingSwitch },
  { field: TIP_SETTINGS_FIELDS.enabledAfterCheckout, Control: OnlineTippingSwitch },
];

/** Only a tip at the counter needs no card payments. */
export function useLacksPayments() {
  const { paymentsDisabled } = usePaymentsAvailability();
  // With payments disabled, `enabledDuringCheckout` gives true and `enabledInPointOfSale` gives
  // false. With payments enabled the answer is false for whatever field is asked.
  return (field: string) => paymentsDisabled && field !== TIP_SETTINGS_FIELDS.enabledInPointOfSale;
}
