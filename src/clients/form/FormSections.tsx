/*
 * Builds the sections of the full client form and hands them to the long-form editor.
 * FORM_SECTIONS gives the order, the words and the field names, FIELDS gives the component that
 * draws each section, and the form's state gives the badge. The shared client form context decides
 * whether contact sections are replaced by a notice and whether saving has to wait.
 */
import { type ComponentType, use } from 'react';
import { AddressList, EmergencyContactList } from '#src/clients/shared/contactLists.tsx';
import { __ } from '#src/clients/texts.ts';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { Editor } from '#src/shared-ui/editor/Editor.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { AdditionalInfoFields } from './AdditionalInfoFields.tsx';
import { ClientFormContext } from './ClientFormContext.ts';
import type { ClientFormValues } from './clientFormValues.ts';
import { FORM_SECTIONS, type FormSection } from './formSectionList.ts';
import { NotificationFields } from './NotificationFields.tsx';
import { ProfileFields } from './ProfileFields.tsx';

const Fields = FormBinding.of<ClientFormValues>();

/**
 * The Record type asks for a component for every section key, so a section added to the list
 * without its fields fails the type check.
 */
const FIELDS: Record<FormSection['key'], ComponentType> = {
  profile: ProfileFields,
  'additional-info': AdditionalInfoFields,
  addresses: AddressList,
  'emergency-contacts': EmergencyContactList,
  notifications: NotificationFields,
};

/**
 * These sections are replaced as a whole when contact details are hidden. The profile section
 * isn't listed, because ProfileFields hides its own email and number and still shows the rest.
 */
const CONTACT_SECTIONS: readonly FormSection['key'][] = ['addresses', 'emergency-contacts'];

export function FormSectionBadge({ hasErrors, count }: { hasErrors: boolean; count?: number }) {
  // Errors come before counts, and a count of 0 or a missing one gives no badge.
  if (!hasErrors) return count ? <Badge qaType="count-section-badge" value={count} border="none" /> : null;
  return (
    <>
      <Badge qaType="error-section-badge" color="danger" emphasis="compact" border="none" />
      <VisuallyHidden>{__('has errors')}</VisuallyHidden>
    </>
  );
}

export function FormSections() {
  // PhotoField sets isAvatarUploading through the same context, which is how an upload in one
  // section blocks the save button of the whole editor.
  const { hidden, isAvatarUploading } = use(ClientFormContext);
  const { errors, touched, values, submitCount } = Fields.useFormContext();
  const counts: Partial<Record<FormSection['key'], number>> = {
    addresses: values.addresses.length,
    'emergency-contacts': values.emergencyContacts.length,
  };
  const sections = FORM_SECTIONS.map(({ key, title, description, fields }) => {
    // JSX needs a capitalised variable to render a component that is chosen at run time.
    const SectionFields = FIELDS[key];
    // An error in an untouched field stays unmarked until the first submit. With submitCount 0,
    // only fields whose touched entry is exactly true can mark their section.
    const hasErrors = fields.some((name) => errors[name] && (submitCount > 0 || touched[name] === true));
    return {
      key,
      title: title(),
      description: description(),
      badge: <FormSectionBadge hasErrors={hasErrors} count={counts[key]} />,
      content:
        hidden.contact && CONTACT_SECTIONS.includes(key) ? (
          <Callout description={__('You don’t have permission to see or change these details.')} />
        ) : (
          <SectionFields />
        ),
    };
  });
  return <Editor.LongForm sections={sections} isSaveDisabled={isAvatarUploading} />;
}
