/*
 * Renders the profile, employment, address and emergency contact parts of the form. Most inputs
 * are bound to the form by name, while the photo and the calendar color read and set their values
 * by hand. The form context supplies the person being edited and the upload state. While a photo
 * is uploading, that shared state makes SectionsView disable saving, so a half-finished upload
 * can't be left out of a save.
 */
import { use } from 'react';
import { getAppointmentColorOptions } from '#src/catalog/shared/resourceColors.ts';
import { BirthdayFields } from '#src/clients/shared/BirthdayFields.tsx';
import { AddressList, EmergencyContactList } from '#src/clients/shared/contactLists.tsx';
import { PhotoPicker } from '#src/clients/shared/PhotoPicker.tsx';
import { presignEmployeePhoto } from '#src/core/entities/employeesApi.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { uploadWithPresign } from '#src/core/files/uploadWithPresign.ts';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { ChoiceListSwatch } from '#src/design-system/choices/ChoiceListSwatch.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { colorOfTeamMember } from '#src/shared-ui/employee-avatar/appointmentColors.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { useSelector } from 'react-redux';
import { getRelationshipOptions } from '#src/team/data/teamLabels.ts';
import { __ } from '#src/team/texts.ts';
import { EMPLOYMENT_TYPES, INVITATION_STATUSES } from '#src/team/wire.ts';
import { FormSection } from './FormSection.tsx';
import { TeamMemberFormContext } from './TeamMemberFormContext.ts';
import type { TeamMemberValues } from './teamMemberValues.ts';

/**
 * One binding to the form's values serves the whole file. Fields taken from it are given a name
 * and no value or setter.
 */
const Fields = FormBinding.of<TeamMemberValues>();

const { Row } = FormStructure;
const { TextField, Select, PhoneNumberField } = Fields;

/**
 * Tells uploadWithPresign what to request for a file: the presign action and a payload with the
 * file's name and its size in bytes. A file a.png of 2048 bytes gives the attributes filename
 * 'a.png' and filesize 2048.
 */
const describe = ({ name: filename, size: filesize }: File) => ({
  payload: { data: { type: 'employee-photo', attributes: { filename, filesize } } },
  action: presignEmployeePhoto,
});

/**
 * Shows the photo and replaces it in the form's values. The avatar is drawn from the current
 * values, so a new name or color appears in it before anything is saved.
 */
function PhotoField() {
  // This state lives in SectionsView and not here, because the save button outside this section
  // depends on it.
  const { isUploading, setIsUploading } = use(TeamMemberFormContext);
  const { values, setFieldValue } = Fields.useFormContext();
  const { photo, firstName, lastName } = values;
  return (
    <PhotoPicker
      avatar={
        <Avatar
          size="3xl"
          src={photo?.url}
          color={colorOfTeamMember(values)}
          firstName={firstName}
          lastName={lastName}
        />
      }
      photo={photo}
      onChange={(next) => setFieldValue('photo', next)}
      isUploading={isUploading}
      onUploading={setIsUploading}
      upload={(file) => uploadWithPresign([file], describe)}
    />
  );
}

/**
 * Arranges the fields for who the person is and how to reach them. Both phone fields start from
 * the country of the business.
 */
function ProfileFields() {
  const countryCode = useSelector(providerSelectors.getProviderCountryCode);
  // There is no person while a new team member is being added. The email field then says that an
  // invitation will be sent, as it does for each invitation status other than accepted.
  const { person } = use(TeamMemberFormContext);
  // ChoiceListSwatch takes a plain value and setter, not a field name, so the color is connected
  // through this hook. The words repeat the swatch's label and options, and the two should stay in
  // step.
  const color = Fields.useFormField('appointmentColor', {
    words: () => ({ label: __('Calendar color'), options: getAppointmentColorOptions() }),
  });
  return (
    <>
      <PhotoField />
      <Row splitEqually>
        <TextField name="firstName" label={__('First name')} autoComplete="off" isRequired />
        <TextField name="lastName" label={__('Last name')} autoComplete="off" />
      </Row>
      <Row splitEqually>
        <Fields.EmailField
          name="email"
          label={__('Email')}
          autoComplete="off"
          description={
            person?.invitationStatus === INVITATION_STATUSES.ACCEPTED
              ? __(
                  'Messages from your business go to this address. To sign in, and for PIN codes and questions about bank details, this team member uses the email address on their own account.',
                )
              : __('We’ll send their invitation to this address.')
          }
        />
        <TextField name="title" label={__('Job title')} autoComplete="off" />
      </Row>
      <Row splitEqually>
        <PhoneNumberField name="mobileNumber" label={__('Mobile number')} defaultCountry={countryCode} />
        <PhoneNumberField
          name="additionalMobileNumber"
          label={__('Additional phone')}
          defaultCountry={countryCode}
        />
      </Row>
      <BirthdayFields />
      <ChoiceListSwatch
        label={__('Calendar color')}
        colors={getAppointmentColorOptions()}
        value={color.value}
        onChange={color.setValue}
      />
    </>
  );
}

/**
 * These fields only edit form values by name; nothing here checks that the last day follows the
 * first. A new field needs a matching key in TeamMemberValues.
 */
const EmploymentFields = () => (
  <>
    <Row splitEqually>
      <Select name="employmentType" label={__('Employment type')}>
        <Select.Option value={EMPLOYMENT_TYPES.EMPLOYEE}>{__('Employee')}</Select.Option>
        <Select.Option value={EMPLOYMENT_TYPES.SELF_EMPLOYED}>{__('Self-employed')}</Select.Option>
      </Select>
      <TextField name="teamMemberNumber" label={__('Team member number')} autoComplete="off" />
    </Row>
    <Row splitEqually>
      <Fields.DateField name="employmentStartDate" label={__('First day')} />
      <Fields.DateField name="employmentEndDate" label={__('Last day')} />
    </Row>
    <Fields.TextArea
      name="notes"
      label={__('Notes')}
      description={__('Only visible to people who manage the team.')}
    />
  </>
);

/**
 * Decides the order of the parts on the page. The relationship options are fetched on each render,
 * not once when the module loads.
 */
export const PersonalSection = () => (
  <>
    <FormSection title={__('Profile')}>
      <ProfileFields />
    </FormSection>
    <FormSection title={__('Employment')}>
      <EmploymentFields />
    </FormSection>
    <FormSection title={__('Addresses')}>
      <AddressList />
    </FormSection>
    <FormSection title={__('Emergency contacts')}>
      <EmergencyContactList relationships={getRelationshipOptions()} />
    </FormSection>
  </>
);
