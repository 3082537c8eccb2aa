/*
 * Defines the four modals that edit a location: basic details, address with billing, business
 * types and opening hours. Each turns the location into form values and hands two converters to
 * editorOf, which supplies the initial values, a way to read the stored ones again, and the submit
 * handler. On saving, the form is compared with what the store holds at that moment, and the
 * differences are sent. createModalRoute gives each editor its own route, and the location page
 * mounts them.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { formatTime } from '#src/core/dates/formatDate.ts';
import { weekdayName } from '#src/core/dates/weekdayName.ts';
import type { Location } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { store } from '#src/core/store/store.ts';
import { changedFields } from '#src/core/values/changedFields.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { locationAddressEditPath } from '#src/settings/paths.ts';
import { LocationForm } from '#src/settings/shared/LocationForm.tsx';
import {
  readBusinessTypes,
  readLocation,
  saveLocation,
  type SentLocation,
} from '#src/settings/shared/locations.ts';
import { billingFields } from '#src/settings/shared/locationFields.ts';
import {
  formatLocationAddress,
  type LocationAddressValues,
  type LocationFormValues,
  toLocationFormValues,
  toSentAddress,
} from '#src/settings/shared/locationValues.ts';
import {
  type DayHours,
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
import { sendAsking } from '#src/shared-ui/dependents/sendAsking.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { StoredValues } from '#src/shared-ui/forms/storedValues.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { useTimeFormat } from '#src/shared-ui/pickers/TimeSelect.tsx';

/**
 * The location comes from the page that mounts the route, so an editor always starts with a loaded
 * record.
 */
type ModalProps = RoutedModalProps & { location: Location };

/**
 * What differs between the editors. isWhole and describe are optional extras that editorOf passes
 * on untouched with the stored values.
 */
interface EditorOptions<Values> extends Pick<StoredValues<Values>, 'isWhole' | 'describe'> {
  toValues: (location: Location) => Values;
  /**
   * Must be a pure conversion, since saving runs it on both the stored and the edited values and
   * compares the results.
   */
  toSent: (values: Values) => Partial<SentLocation>;
}

/** How each of these forms begins, follows and saves. An older location may lack what only a change needs. */
function editorOf<Values extends object>(
  { location, closeModal }: ModalProps,
  { toValues, toSent, ...words }: EditorOptions<Values>,
) {
  const { id } = location;
  // Reads the store afresh on each call, because the location prop belongs to the render that
  // created the editor and may be older. The prop serves only if the store no longer has the
  // record.
  const valuesNow = () => toValues(locationSelectors.getLocation(store.getState(), id) ?? location);
  return {
    initialValues: toValues(location),
    stored: {
      // The result of readLocation is not used. The read has to finish first, so that valuesNow
      // then finds the fresh record in the store.
      read: async () => {
        await readLocation(id);
        return valuesNow();
      },
      tables: ['locations'] as const,
      ...words,
    },
    onSubmit: saveAndClose<Values>({
      save: (values) => {
        // Both sides go through the same conversions, so differences of form don't count as edits:
        // an email that is null in the record is '' on both sides. The base is the current store,
        // not the initial values, so the comparison also sees what has changed there since the
        // modal opened.
        const changes = changedFields(toSent(valuesNow()), toSent(values));
        // The changes are worked out once, before sendAsking, so an attempt with confirmation
        // sends the same ones as an attempt without. Only isConfirmed differs.
        return sendAsking((isConfirmed) => saveLocation(id, changes, isConfirmed), {
          title: __('Close on days with appointments?'),
          ctaLabel: __('Save'),
        });
      },
      done: __('Location saved'),
      close: closeModal,
    }),
  };
}

/**
 * Form values are plain strings, never null, because text fields need a defined value. toBasicInfo
 * makes the conversion.
 */
interface BasicInfoValues {
  name: string;
  internalName: string;
  contactNumber: string;
  email: string;
}

/**
 * Binds the field components to BasicInfoValues, so a misspelt field name is a type error.
 */
const Fields = FormBinding.of<BasicInfoValues>();

const toBasicInfo = ({ name, internalName, contactNumber, email }: Location): BasicInfoValues => ({
  name,
  internalName: internalName ?? '',
  contactNumber: contactNumber ?? '',
  email: email ?? '',
});

/**
 * The form's names match the names that are sent, so toSent returns the values as they are. The
 * address parameter "field" names the input to focus, which is how a link can lead straight to one
 * detail.
 */
function EditBasicInfo(modal: ModalProps) {
  // Kept in state rather than in a ref: the element is null on the first render, and storing it
  // triggers another render, in which the focus hook receives the real container.
  const [container, setContainer] = useState<HTMLElement | null>(null);
  useFocusFieldByName(container, useAddressParam('field'));
  return (
    <FormBinding {...editorOf(modal, { toValues: toBasicInfo, toSent: (values) => values })}>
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
            label={__('Internal name')}
            helperText={__('Only your team can see this name.')}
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

/**
 * One form covers both the address and the billing details, so two cards of the location page lead
 * here. The trailing slash is cut from basePath, while the cards need it to append their own
 * suffixes.
 */
function EditAddress(modal: ModalProps) {
  const countryCode = useSelector(providerSelectors.getProviderCountryCode);
  const editor = editorOf<LocationFormValues>(modal, {
    toValues: toLocationFormValues,
    toSent: toSentAddress,
    // An address is saved as a whole: halves of two addresses would lead nowhere.
    isWhole: (name) => name === 'locationAddress',
    // Names a field for a person to read. The address is one unit with its formatted text; a
    // billing field gets only a label, without words for its value.
    describe(name, value) {
      if (name === 'locationAddress')
        return { label: __('Address'), words: formatLocationAddress(value as LocationAddressValues) };
      // The dot makes the match cover the whole last part of the name: one ending in
      // ".branchNumber" finds branchNumber, but not a field called Number. A name that matches
      // nothing falls back to the general label.
      const billing = billingFields(countryCode).find((field) => name.endsWith(`.${field.name}`));
      return { label: billing?.label ?? __('Billing details') };
    },
  });
  return (
    <FormBinding {...editor}>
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

/**
 * Puts the primary type first and the related ones after it, so the order of the list carries
 * meaning. The filter drops a missing primary type: with no types at all the list is empty rather
 * than [null].
 */
const toServiceTypes = (location: Location): ServiceTypesValues => ({
  partnerServiceTypes: [location.primaryBusinessType, ...(location.secondaryBusinessTypes ?? [])].filter(
    (type) => typeof type === 'string',
  ),
  customPredefinedOtherBusinessTypeName: location.customBusinessTypeName ?? '',
  customPredefinedOtherBusinessTypeId: location.customBusinessType ?? '',
});

/**
 * Provides the form binding around BusinessTypesForm, so the fields inside it find the values
 * without receiving them as props.
 */
const EditBusinessTypes = (modal: ModalProps) => (
  <FormBinding {...editorOf(modal, { toValues: toServiceTypes, toSent: (values) => values })}>
    <BusinessTypesForm onClose={modal.closeModal} />
  </FormBinding>
);
export const BusinessTypesEditModal = createModalRoute(EditBusinessTypes, 'business-types/edit');

/**
 * Loads the available types through readBusinessTypes, the same read that the card on the location
 * page uses for their names.
 */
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
    <ServiceTypesForm makeApiCalls={readBusinessTypes} disableAnimation />
  </SettingsModalForm>
);

/**
 * Edits a whole week at once. Missing hours are passed as an empty list, and
 * getLocationWorkingHoursRanges turns them into the days of the form.
 */
function EditOpeningHours(modal: ModalProps) {
  const timeFormat = useTimeFormat();
  const textOf = (time: string) => formatTime(time, { timeFormat });
  const editor = editorOf<OpeningHoursValues>(modal, {
    toValues: ({ workingHours }) => ({
      locationWorkingHoursRanges: getLocationWorkingHoursRanges(store.getState(), workingHours ?? []),
    }),
    // The days are converted back and sent under the single key workingHours, so that key stands
    // for the week as a whole when changes are compared.
    toSent: (values) => ({ workingHours: toOpeningHours(values.locationWorkingHoursRanges) }),
    // Treats one day as a unit: "locationWorkingHoursRanges.3" matches, while
    // "locationWorkingHoursRanges.3.start" does not. The opening time of one version is thus not
    // combined with the closing time of another.
    isWhole: (name) => /\.\d+$/.test(name),
    // The cast relies on isWhole: a value described here is an entire day, not a single time
    // within it.
    describe(_, value) {
      const { dayOfWeek, isOpen, start, end } = value as DayHours;
      return {
        label: weekdayName(dayOfWeek),
        words: isOpen ? `${textOf(start)} – ${textOf(end)}` : __('Closed'),
      };
    },
  });
  return (
    <FormBinding {...editor}>
      <OpeningHoursForm onClose={modal.closeModal} />
    </FormBinding>
  );
}
export const OpeningHoursEditModal = createModalRoute(EditOpeningHours, 'opening-hours/edit');

/**
 * Holds only the frame and the fields; values and saving come from the FormBinding around it.
 */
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
