/*
 * Two modals edit the address and the billing details of the location form that surrounds them.
 * Each starts a form of its own from the outer form's values and writes back only when it is
 * applied, so closing it otherwise leaves the outer form as it was. What is applied to the address
 * goes through `applyPickedAddress`, which also renews the search line and any billing details
 * that follow the address. Both need a surrounding form that holds `LocationFormValues`.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { isTruthy } from '#src/core/values/checks.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { writePostcode } from '#src/localisation/places/writePostcode.ts';
import { __ } from '#src/settings/texts.ts';
import type { LocationAddress, LocationBillingDetails } from '#src/settings/wire.ts';
import { FieldsGridWrapper } from '#src/shared-ui/forms/FieldsGridWrapper.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { BusinessCountry } from './BusinessCountry.tsx';
import {
  addressFields,
  addressIsIncomplete,
  BILLING_ADDRESS,
  billingFields,
  shownFields,
} from './locationFields.ts';
import { applyPickedAddress, hasAddressDetails, type LocationFormValues } from './locationValues.ts';
import { numberRule } from './numberRule.ts';
import { SettingsModalForm } from './SettingsModalForm.tsx';
import { readTypedAddress } from './typedAddress.ts';
import { useBusinessBilling } from './useBusinessBilling.ts';
import { useFocusFieldByName } from './useFocusFieldByName.ts';

const AddressForm = FormBinding.of<LocationAddress>();
const BillingForm = FormBinding.of<LocationBillingDetails>();

/**
 * The other address fields may stay empty. These two are the ones that the message of
 * `addressIsIncomplete` names.
 */
const REQUIRED: readonly string[] = ['street', 'city'];

/** Both change the form round them, and send nothing. */
function useFormAround() {
  // Has to run in the modal's own body, above the `FormBinding` that the modal renders. There the
  // context is still that of the outer form; further down it would be the modal's.
  const { values, setValues } = FormBinding.useFormContext<LocationFormValues>();
  // State and not a ref: setting it draws the modal again, so the focus hook gets the element once
  // the grid is there.
  const [container, setContainer] = useState<HTMLElement | null>(null);
  useFocusFieldByName(container, useAddressParam('field'));
  return { values, setValues, setContainer };
}

function EditAddress({ closeModal }: RoutedModalProps) {
  const { values, setValues, setContainer } = useFormAround();
  // The modal's form holds the address proper. The search text and the flag for having no address
  // belong to the outer form alone, so they are split off here.
  const { oneLine, noBusinessAddress: __no, ...address } = values.locationAddress;
  // Somebody who gives up searching doesn't have to type the address again.
  const typed = hasAddressDetails(address) ? undefined : readTypedAddress(oneLine);
  const countryCode = useSelector(providerSelectors.getProviderCountryCode);
  // Only a rare postcode is hidden, and only while the address has none. A rare district or region
  // is still offered here, unlike in the billing modal, where `shownFields` hides every rare field
  // that is empty.
  const fields = addressFields(countryCode).filter(
    ({ name, isRare }) => name !== 'postalCode' || !isRare || address.postalCode,
  );
  function take(changed: LocationAddress) {
    // `LocationForm` checks it after it has been redrawn.
    const postalCode = writePostcode(changed.postalCode, countryCode ?? '');
    // The changed fields are laid over the outer address, so `noBusinessAddress`, which was split
    // off above, keeps its value. `oneLine` is built anew from the parts.
    void setValues(applyPickedAddress(values, { ...changed, postalCode }), false);
    closeModal();
  }
  return (
    <FormBinding initialValues={{ ...address, ...typed }} onSubmit={take}>
      <SettingsModalForm title={__('Business address')} submitLabel={__('Apply')} onClose={closeModal}>
        <BusinessCountry />
        <FieldsGridWrapper ref={setContainer}>
          {fields.map(({ width, isRare: _isRare, ...field }) =>
            field.name === 'directions' ? (
              <AddressForm.TextArea
                key={field.name}
                {...field}
                maxLength={1000}
                helperText={__('How clients can find your entrance')}
              />
            ) : (
              <AddressForm.TextField
                key={field.name}
                {...field}
                gridColspan={width}
                gridColspanMobile={12}
                maxLength={255}
                validate={
                  REQUIRED.includes(field.name)
                    ? formValidators.requiredText(addressIsIncomplete())
                    : undefined
                }
              />
            ),
          )}
        </FieldsGridWrapper>
      </SettingsModalForm>
    </FormBinding>
  );
}

/**
 * People write these numbers in groups: "303 265 045" is tested as "303265045". Only the test sees
 * the compact text; the field keeps what was typed.
 */
const compact = (text: string) => text.replaceAll(/\s/g, '');
/**
 * Keyed by field name, and each rule returns the message or undefined. Empty text passes, as both
 * numbers are optional. A field without an entry yields undefined, which the `isTruthy` filter
 * takes out of its `validate` list. `billingFields` offers these two fields for 'FR' only, so the
 * rules don't run elsewhere.
 */
const FRENCH_RULES: Record<string, ((text: string) => string | undefined) | undefined> = {
  branchNumber: (text) =>
    !text || /^(\d{9}|\d{14})$/.test(compact(text))
      ? undefined
      : __('A SIREN number has 9 digits, and a SIRET number has 14'),
  // The dot, the spaces and the case of the letter are free: "96.02A", "9602a" and "96 02 A" all
  // pass, but "96.2A" lacks a digit and doesn't.
  activityCode: (text) =>
    !text || /^\d{2}\.?\d{2}[A-Z]$/i.test(compact(text))
      ? undefined
      : __('The code has four digits and a letter, such as 96.02A'),
};

function EditBillingDetails({ closeModal }: RoutedModalProps) {
  const { values, setValues, setContainer } = useFormAround();
  const countryCode = useSelector(providerSelectors.getProviderCountryCode);
  const { locationAddress, locationBillingDetails } = values;
  const ofBusiness = useBusinessBilling();
  function take(changed: LocationBillingDetails) {
    const next = { ...values, locationBillingDetails: changed };
    // Nothing was picked, so the empty object leaves the location's address alone and the call
    // serves to copy it into the billing details. If the location is in Leeds and the billing city
    // was York, ticking the box makes it Leeds. Without the tick, the billing details go back just
    // as they were typed.
    void setValues(changed.useLocationAddressForBilling ? applyPickedAddress(next, {}) : next);
    closeModal();
  }
  return (
    <FormBinding initialValues={locationBillingDetails} onSubmit={take}>
      {({ values: billing }) => {
        // Read from the modal's own form, so ticking a box shows or hides fields at once, before
        // anything is applied. The box for the business's details also stays while it is ticked
        // but the business has none to show; otherwise nobody could untick it.
        const { useProviderDetailsForBilling: followsBusiness, useLocationAddressForBilling } = billing;
        const followsLocation = useLocationAddressForBilling && !locationAddress.noBusinessAddress;
        return (
          <SettingsModalForm title={__('Billing details')} submitLabel={__('Apply')} onClose={closeModal}>
            <FieldsGridWrapper ref={setContainer}>
              {(ofBusiness || followsBusiness) && (
                <BillingForm.SingleCheckboxField
                  name="useProviderDetailsForBilling"
                  label={__('Use the business’s billing details')}
                  helperText={ofBusiness && <bdi>{ofBusiness}</bdi>}
                />
              )}
              {!followsBusiness && !locationAddress.noBusinessAddress && (
                <BillingForm.SingleCheckboxField
                  name="useLocationAddressForBilling"
                  label={__('Use the location’s address')}
                />
              )}
              {shownFields(billingFields(countryCode), billing)
                .filter(
                  ({ name }) => !followsBusiness && !(followsLocation && BILLING_ADDRESS.includes(name)),
                )
                .map(({ width, isRare: _isRare, ...field }) => (
                  <BillingForm.TextField
                    key={field.name}
                    {...field}
                    gridColspan={width}
                    gridColspanMobile={12}
                    maxLength={255}
                    validate={[FRENCH_RULES[field.name], numberRule(field.name, countryCode ?? '')].filter(
                      isTruthy,
                    )}
                  />
                ))}
            </FieldsGridWrapper>
          </SettingsModalForm>
        );
      }}
    </FormBinding>
  );
}

export const LocationAddressEditModal = createModalRoute(EditAddress, 'details');
export const LocationBillingDetailsEditModal = createModalRoute(EditBillingDetails, 'billing-details');
