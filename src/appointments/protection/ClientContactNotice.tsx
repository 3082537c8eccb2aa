/*
 * Warns that a client can't receive the request to confirm, and offers a form for changing the
 * contact details. The notice loads the client, then follows the copy in the store, so it
 * disappears by itself once the client can be reached and the form is closed. The form works on
 * flat text and checkbox values, while the client has nullable fields and a nested notifications
 * object; toValues and toContact translate between them. The same test of reachability decides
 * whether to warn and whether the form may be saved.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { FormModal } from '#src/appointments/actions/FormModal.tsx';
import { __ } from '#src/appointments/texts.ts';
import { changeClient } from '#src/clients/shared/clientWrites.ts';
import { customersApi } from '#src/clients/shared/customersApi.ts';
import type { CustomerV2 } from '#src/clients/shared/CustomerV2.ts';
import { customerV2Selectors } from '#src/clients/shared/customerV2Selectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { store, type StoreState } from '#src/core/store/store.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { changedFields } from '#src/core/values/changedFields.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { numberIsPrefix } from '#src/localisation/phones/phoneNumberHelper.ts';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';

const Fields = FormBinding.of<Values>();

type Contact = Pick<CustomerV2, 'email' | 'contactNumber' | 'notifications'>;

/**
 * Each name equals a key of Values, which is how a field is tied to its value in the form.
 */
const CLIENT_CONTACT_FIELDS = {
  contactNumber: 'contactNumber',
  email: 'email',
  enableEmailNotifications: 'enableEmailNotifications',
  enableSmsNotifications: 'enableSmsNotifications',
  enableWhatsappNotifications: 'enableWhatsappNotifications',
} as const;

/**
 * A contact detail counts only together with a channel that uses it: email with email
 * notifications, the phone number with text messages or WhatsApp. A client with an email address,
 * no number and only text messages enabled can't be reached.
 */
const canBeReached = ({ email, contactNumber, notifications: by }: Contact) =>
  Boolean((email && by.email) || (contactNumber && (by.sms || by.whatsapp)));

/**
 * Missing details become empty strings, because the inputs hold text. toContact turns them back
 * into null.
 */
const toValues = ({ email, contactNumber, notifications }: Contact) => ({
  email: email ?? '',
  contactNumber: contactNumber ?? '',
  enableEmailNotifications: notifications.email,
  enableSmsNotifications: notifications.sms,
  enableWhatsappNotifications: notifications.whatsapp,
});

type Values = ReturnType<typeof toValues>;

/**
 * Blank text becomes null, so '  ' in the email field means no address. A phone value that is just
 * a dialling prefix becomes null too; otherwise a prefix without a number would pass for a way to
 * reach the client.
 */
const toContact = (values: Values): Contact => ({
  email: values.email.trim() || null,
  contactNumber: values.contactNumber && !numberIsPrefix(values.contactNumber) ? values.contactNumber : null,
  notifications: {
    email: values.enableEmailNotifications,
    sms: values.enableSmsNotifications,
    whatsapp: values.enableWhatsappNotifications,
  },
});

function ClientContactForm({ client, onClose }: { client: CustomerV2; onClose: () => void }) {
  const country = useSelector(providerSelectors.getProviderCountryCode);
  // Reads the store at the moment of the call, not the client from the last render. The non-null
  // assertion relies on the client being in the store, which the notice has checked before it
  // renders this form.
  const valuesNow = () => toValues(customerV2Selectors.getCustomerV2(store.getState(), client.id)!);
  // Both sides go through toContact before they are compared, so a difference in form alone isn't
  // a change: a stored null and an untouched empty field are both null.
  const save = (values: Values) =>
    changeClient(client.id, changedFields(toContact(valuesNow()), toContact(values)));
  const submit = saveAndClose({ save, done: __('Contact details saved'), close: onClose });
  // The test runs on the converted values, so a blank address or a bare prefix doesn't get
  // through. If it fails, the error is set for the form as a whole and nothing is sent. The reread
  // for stored ignores what the request returns and takes the values from the store, so it depends
  // on the request having updated the client there.
  return (
    <FormBinding
      initialValues={toValues(client)}
      stored={{ read: () => customersApi.readCustomerV2(client.id).then(valuesNow), tables: ['clients'] }}
      onSubmit={(values, helpers) =>
        canBeReached(toContact(values))
          ? submit(values, helpers)
          : helpers.setErrors({
              _error: __('Enter an email address or a phone number, and enable notifications for it.'),
            })
      }
    >
      <FormModal
        title={__('Contact details')}
        description={client.name}
        onClose={onClose}
        footer={<FormSubmitButton>{__('Save')}</FormSubmitButton>}
      >
        <Fields.EmailField
          name={CLIENT_CONTACT_FIELDS.email}
          label={__('Email')}
          validate={formValidators.email}
        />
        <Fields.PhoneNumberField
          name={CLIENT_CONTACT_FIELDS.contactNumber}
          label={__('Phone')}
          defaultCountry={country}
        />
        <Fields.SingleCheckboxField
          name={CLIENT_CONTACT_FIELDS.enableEmailNotifications}
          label={__('Send email notifications')}
        />
        <Fields.SingleCheckboxField
          name={CLIENT_CONTACT_FIELDS.enableSmsNotifications}
          label={__('Send text message notifications')}
        />
        <Fields.SingleCheckboxField
          name={CLIENT_CONTACT_FIELDS.enableWhatsappNotifications}
          label={__('Send WhatsApp notifications')}
        />
      </FormModal>
    </FormBinding>
  );
}

/** Warns when the client has no contact details for the request, and lets the person add them. */
export function ClientContactNotice({ customerId }: { customerId: string }) {
  // The load belongs to the mount, so a different client needs a new instance. ProtectionSection
  // gets one by using the customer's id as the key.
  const { loading, error } = useLoadOnMount(
    () => customersApi.readCustomerV2(customerId),
    __('Unable to load client details.'),
  );
  // Taken from the store and not from the load's result, so a saved change reaches the notice
  // without another read.
  const client = useSelector((state: StoreState) => customerV2Selectors.getCustomerV2(state, customerId));
  const { customers: mayEdit } = usePermissions();
  const [isOpen, setOpen] = useState(false);
  // People who can't see contact details don't get the warning.
  if (loading || error || !client || client.isObfuscated) return null;
  // The open form stays, even if somebody else has just added what was missing.
  if (canBeReached(client) && !isOpen) return null;
  // Tells apart the two causes. A client with an address but no enabled channel is said to have
  // turned off notifications; one with neither address nor number is said to lack contact details.
  // The button's label follows the same distinction.
  const hasContact = Boolean(client.email || client.contactNumber);
  return (
    <Callout
      variant="warning"
      description={
        hasContact
          ? __('This client has turned off notifications, so they won’t get the request to confirm.')
          : __('This client has no email address or phone number, so they won’t get the request to confirm.')
      }
    >
      {mayEdit && (
        <Button variant="secondary" size="s" onAction={() => setOpen(true)}>
          {hasContact ? __('Change contact details') : __('Add contact details')}
        </Button>
      )}
      {isOpen && <ClientContactForm client={client} onClose={() => setOpen(false)} />}
    </Callout>
  );
}
