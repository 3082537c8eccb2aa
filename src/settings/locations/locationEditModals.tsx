import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { Location } from '#src/core/entities/Location.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { store } from '#src/core/store/store.ts';
import { changedFields } from '#src/core/values/changedFields.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { locationAddressEditPath } from '#src/settings/paths.ts';
import { LocationForm } from '#src/settings/shared/LocationForm.tsx';
import { readBusinessTypes, saveLocation, type SentLocation } from '#src/settings/shared/locations.ts';
import {
  type LocationFormValues,
  toLocationFormValues,
  toSentAddress,
} from '#src/settings/shared/locationValues.ts';
import {
  getLocationWorkingHoursRanges,
  type OpeningHoursValues,
  toOpeningHours,
} from '#src/settings/shared/openingHours.ts';
import { OpeningHoursFields } from '#src/settings/shared/OpeningHoursFields.tsx';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { ServiceTypesForm, type ServiceTypesValues } from '#src/settings/shared/ServiceTypesForm.tsx';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { useFocusFieldByName } from '#src/settings/shared/useFocusFieldByName.ts';
import { __, html__ } from '#src/settings/texts.ts';
import { FieldsGridWrapper } from '#src/shared-ui/forms/FieldsGridWrapper.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

type ModalProps = RoutedModalProps & { location: Location };

/** Sends what was changed, so that a colleague's other changes stay. */
const savingOf = <Values extends object>(
  { location, closeModal }: ModalProps,
  toSent: (values: Values) => Partial<SentLocation>,
  before: Values,
) =>
  saveAndClose<Values>({
    save: (values) => saveLocation(location.id, changedFields(toSent(before), toSent(values))),
    done: __('Location saved'),
    close: closeModal,
  });

interface BasicInfoValues {
  name: string;
  internalName: string;
  contactNumber: string;
  email: string;
}

const Fields = FormBinding.of<BasicInfoValues>();

function EditBasicInfo(modal: ModalProps) {
  const { name, internalName, contactNumber, email } = modal.location;
  const [initialValues] = useState<BasicInfoValues>(() => ({
    name,
    internalName: internalName ?? '',
    contactNumber: contactNumber ?? '',
    email: email ?? '',
  }));
  const [container, setContainer] = useState<HTMLElement | null>(null);
  useFocusFieldByName(container, useAddressParam('field'));
  return (
    <FormBinding initialValues={initialValues} onSubmit={savingOf(modal, (values) => values, initialValues)}>
      <SettingsModalForm title={__('Basic details')} isEdit width="medium" onClose={modal.closeModal}>
        <FieldsGridWrapper ref={setContainer}>
          <Fields.TextField
            name="name"
            label={__('Location name')}
            maxLength={100}
            validate={formValidators.required()}
          />
          <Fields.TextField
            name="internalName"
            label={__('Name for the team')}
            helperText={__('Only your team sees it.')}
            maxLength={100}
          />
          <Fields.PhoneNumberField
            name="contactNumber"
            label={__('Phone number')}
            defaultCountry={useSelector(providerSelectors.getProviderCountryCode)}
          />
          <Fields.EmailField name="email" label={__('Email address')} validate={formValidators.email} />
        </FieldsGridWrapper>
      </SettingsModalForm>
    </FormBinding>
  );
}
export const BasicInfoEditModal = createModalRoute(EditBasicInfo, 'basic-info/edit');

function EditAddress(modal: ModalProps) {
  const [initialValues] = useState(() => toLocationFormValues(modal.location));
  return (
    <FormBinding
      initialValues={initialValues}
      onSubmit={savingOf<LocationFormValues>(modal, toSentAddress, initialValues)}
    >
      <SettingsModalForm
        title={__('Address and billing details')}
        isEdit
        basePath={locationAddressEditPath(modal.location.id).replace(/\/$/, '')}
        onClose={modal.closeModal}
      >
        <LocationForm renderBillingDetails />
      </SettingsModalForm>
    </FormBinding>
  );
}
export const AddressEditModal = createModalRoute(EditAddress, 'address/edit');

/** The types of a location, as the form has them. */
export function useBusinessTypesData(location: Location) {
  const { loading, error } = useLoadOnMount(readBusinessTypes);
  const { primaryBusinessType, secondaryBusinessTypes = [] } = location;
  const values: ServiceTypesValues = {
    partnerServiceTypes: [primaryBusinessType, ...secondaryBusinessTypes].filter((type) =>
      Boolean(type),
    ) as string[],
    customPredefinedOtherBusinessTypeName: location.customBusinessTypeName ?? '',
    customPredefinedOtherBusinessTypeId: location.customBusinessType ?? '',
  };
  return { loading, error, values };
}

function EditBusinessTypes({
  locationDetails,
  closeModal,
}: RoutedModalProps & { locationDetails: Location }) {
  const { loading, error, values } = useBusinessTypesData(locationDetails);
  if (loading || error) return null;
  const save = saveAndClose<ServiceTypesValues>({
    save: (types) => saveLocation(locationDetails.id, types),
    done: __('Location saved'),
    close: closeModal,
  });
  return (
    <FormBinding initialValues={values} enableReinitialize onSubmit={save}>
      <BusinessTypesForm onClose={closeModal} />
    </FormBinding>
  );
}
export const BusinessTypesEditModal = createModalRoute(EditBusinessTypes, 'business-types/edit');

const BusinessTypesForm = ({ onClose }: { onClose: () => void }) => (
  <SettingsModalForm
    title={__('Select categories that best describe your business')}
    description={__('Choose your primary and up to 3 related service types')}
    isEdit
    hideOptions
    skipFormStructure
    width="medium"
    formId="business-type"
    onClose={onClose}
  >
    <ServiceTypesForm disableAnimation />
  </SettingsModalForm>
);

function EditOpeningHours(modal: ModalProps) {
  const [initialValues] = useState<OpeningHoursValues>(() => ({
    locationWorkingHoursRanges: getLocationWorkingHoursRanges(
      store.getState(),
      modal.location.workingHours ?? [],
    ),
  }));
  const toSent = (values: OpeningHoursValues) => ({
    workingHours: toOpeningHours(values.locationWorkingHoursRanges),
  });
  return (
    <FormBinding initialValues={initialValues} onSubmit={savingOf(modal, toSent, initialValues)}>
      <OpeningHoursForm onClose={modal.closeModal} />
    </FormBinding>
  );
}
export const OpeningHoursEditModal = createModalRoute(EditOpeningHours, 'opening-hours/edit');

const OpeningHoursForm = ({ onClose }: { onClose: () => void }) => (
  <SettingsModalForm
    title={__('Edit standard opening hours')}
    description={html__(
      'These are displayed on your marketplace profile but do not affect your scheduled shifts. <a>Learn more</a>',
      {},
      { a: (text) => <Link text={text} linkTo={HELP_CENTER_LINKS.OPENING_HOURS} isExternal /> },
    )}
    isEdit
    hideOptions
    onClose={onClose}
  >
    <OpeningHoursFields />
  </SettingsModalForm>
);
