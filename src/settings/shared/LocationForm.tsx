/*
 * Edits a location's address and, if asked to, shows its billing details, all on the values of the
 * form around it. An address picked in the search field goes through `useAddressLookup` to
 * `takeOver`, which writes its parts into the form. The cards then show those parts, and their
 * links open the edit modals by URL. Validation compares the text in the search field with the
 * stored parts, so the two have to be kept in step.
 */
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { settings } from '#src/core/startup/settings.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { Card } from '#src/design-system/card/Card.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { SettingsAddableDetailsGrid } from '#src/settings/hub/SettingsDetailsGrid.tsx';
import { __ } from '#src/settings/texts.ts';
import type { LocationAddress, LocationBillingDetails } from '#src/settings/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { CardHead } from '#src/shared-ui/settings-blocks/CardHead.tsx';
import { BusinessCountry } from './BusinessCountry.tsx';
import { LocationAddressEditModal, LocationBillingDetailsEditModal } from './locationAddressModals.tsx';
import { addressFields, addressIsIncomplete, billingFields, shownFields } from './locationFields.ts';
import { LocationMapSection } from './LocationMapSection.tsx';
import {
  applyPickedAddress,
  formatLocationAddress,
  hasAddressDetails,
  type LocationFormValues,
} from './locationValues.ts';
import { useBusinessBilling } from './useBusinessBilling.ts';
import { useAddressLookup } from './useAddressLookup.ts';

const Fields = FormBinding.of<LocationFormValues>();

interface LocationFormProps {
  renderBillingDetails?: boolean;
  /** With less around it, because a wizard's step has its own title. */
  renderOnboardingWizardView?: boolean;
  /** Takes away the choice to have no address. */
  addressRequired?: boolean;
}

/**
 * The lower bound of 0 lets the column shrink below the width of its content, so a long value
 * can't widen the card.
 */
const block = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '200', padding: '200' });

/**
 * A component of its own, so that `useBusinessBilling` runs only while a location uses the
 * business's details. `bdi` isolates the text's direction, because an address may run the other
 * way than the sentences around it.
 */
const BusinessBilling = () => (
  <div>
    <Text>{__('The business’s billing details')}</Text>
    <Text color="neutralFaded">
      <bdi>{useBusinessBilling()}</bdi>
    </Text>
  </div>
);

interface BillingCardProps {
  billing: LocationBillingDetails;
  /** Called with the name of the field to start at. */
  onEdit: (field?: string) => void;
}

/**
 * Shows either the business's details or the location's own, never both. The Edit link calls
 * `onEdit` without arguments, so that nothing the link passes is taken for a field's name. The
 * grid gets `onEdit` itself, and what it hands over becomes the field to start at.
 */
function BillingCard({ billing, onEdit }: BillingCardProps) {
  const countryCode = useSelector(providerSelectors.getProviderCountryCode);
  return (
    <Card>
      <div className={block}>
        <CardHead
          title={__('Billing details')}
          description={__('These details appear on this location’s receipts and invoices.')}
          action={<Link text={__('Edit')} onAction={() => onEdit()} />}
        />
        {billing.useProviderDetailsForBilling ? (
          <BusinessBilling />
        ) : (
          <SettingsAddableDetailsGrid
            items={shownFields(billingFields(countryCode), billing).map(({ name, label }) => ({
              key: name,
              label,
              description: billing[name],
            }))}
            onAdd={onEdit}
          />
        )}
      </div>
    </Card>
  );
}

/** Where a location is and how it is billed. The form around it has `LocationFormValues`. */
export function LocationForm({
  renderBillingDetails = false,
  renderOnboardingWizardView = false,
  addressRequired = false,
}: LocationFormProps) {
  const { values, initialValues, setValues, setFieldValue, validateField } = Fields.useFormContext();
  const countryCode = useSelector(providerSelectors.getProviderCountryCode);
  const { locationAddress: address, locationBillingDetails: billing } = values;
  // Decides two things: whether the address card or the link for manual entry is drawn, and
  // whether an unchanged address may skip the checks.
  const hasAddress = hasAddressDetails(address);

  // The check below needs the new address, which the form only has once it is drawn.
  const takeOver = (picked: Partial<LocationAddress>) =>
    void setValues(applyPickedAddress(values, picked), false);
  // Choosing a suggestion calls `lookUp`, and a change in the field calls `forget`. `isLooking` is
  // a function, so validation asks for the state at the moment it runs and not at the last
  // drawing.
  const { isLooking, lookUp, forget } = useAddressLookup(takeOver);

  // Returns the first message that applies, or undefined if the address may be saved. The order
  // matters: having no address, or an unchanged one, passes before anything else is looked at. A
  // running lookup comes before the comparison of the text, or the person would be told to choose
  // from the list just after doing so.
  function validateAddress() {
    // An older location may lack parts; its other details can be saved all the same.
    const isAsBefore = hasAddress && deepEqual(address, initialValues.locationAddress);
    if (address.noBusinessAddress || isAsBefore) return undefined;
    if (isLooking()) return __('We’re still looking up the address');
    // Compares the text exactly with what the stored parts give. `trim` only detects a blank
    // field, so a trailing space already counts as a difference. Blank text skips this step and is
    // judged by the parts alone.
    if (address.oneLine.trim() && address.oneLine !== formatLocationAddress(address))
      return __('Choose an address from the list, or enter it manually');
    // Both parts are needed: a city without a street still gives the message. Other parts, such as
    // a postal code, are not checked here.
    return address.city && address.street ? undefined : addressIsIncomplete();
  }

  // The last error was about the earlier address.
  useEffect(() => void validateField('locationAddress.oneLine'), [address, validateField]);

  // Makes the opener for one modal. With "city" it goes to the modal's URL followed by
  // `?field=city`, and without a field to the bare URL. The question mark is simply appended, so
  // `getUrl` must return a URL without a query.
  const edit = (modal: { getUrl: () => string }) => (field?: string) =>
    navigateTo(modal.getUrl() + (field ? `?${new URLSearchParams({ field })}` : ''), {
      keepQueryParams: false,
    });
  const editAddress = edit(LocationAddressEditModal);
  const editBilling = edit(LocationBillingDetailsEditModal);

  // Choosing to have no address hides the search, the card and the map, but the checkbox stays so
  // that the choice can be undone. Changing it also resets the search text to the stored address;
  // otherwise half-typed text would fail validation once the field is back. Both modal routes are
  // drawn regardless of these choices, since the links above and the billing card only change the
  // URL.
  return (
    <Flex direction="vertical" gap="300">
      {!address.noBusinessAddress && (
        <>
          <Fields.GeoField
            name="locationAddress.oneLine"
            label={__('Where’s your business located?')}
            placeholder={__('Search for the address')}
            autoComplete="off"
            countryCode={countryCode}
            googleMapsApiKey={settings.GMAPS_API_KEY}
            validate={validateAddress}
            onDataSelect={lookUp}
            onChange={forget}
          />
          <BusinessCountry />
          {hasAddress ? (
            <Card>
              <div className={block}>
                <CardHead
                  title={__('Business address')}
                  action={<Link text={__('Edit')} onAction={() => editAddress()} />}
                />
                <SettingsAddableDetailsGrid
                  items={shownFields(addressFields(countryCode), address).map(({ name, label }) => ({
                    key: name,
                    label,
                    description: address[name],
                  }))}
                  onAdd={editAddress}
                />
              </div>
            </Card>
          ) : (
            <div>
              <Link text={__('Enter the address manually')} onAction={() => editAddress()} />
            </div>
          )}
          <LocationMapSection isOnboardingWizard={renderOnboardingWizardView} />
        </>
      )}
      {!addressRequired && (
        <Fields.SingleCheckboxField
          name="locationAddress.noBusinessAddress"
          label={__('I don’t have a business address (mobile and online services only)')}
          onChange={() => void setFieldValue('locationAddress.oneLine', formatLocationAddress(address))}
        />
      )}
      {renderBillingDetails && <BillingCard billing={billing} onEdit={editBilling} />}
      <LocationAddressEditModal.Route />
      <LocationBillingDetailsEditModal.Route />
    </Flex>
  );
}
