/*
 * Lets a person edit one client's email address and phone number in a dialog whose route carries
 * the client's id. The loaded profile becomes the form's values, and on saving the cleaned input
 * is compared with that profile so that only the differences go to the update. The dialog closes
 * once the update reports success and otherwise stays open.
 */
import { useSelector } from 'react-redux';
import {
  readCustomerProfile,
  useCustomerProfile,
  useUpdateContactDetails,
} from '#src/communication/data/customers.ts';
import { __ } from '#src/communication/texts.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { changedFields } from '#src/core/values/changedFields.ts';
import { wholeNumber } from '#src/localisation/phones/phoneNumberHelper.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

interface Values {
  email: string;
  contactNumber: string;
}

const Fields = FormBinding.of<Values>();

/**
 * Serves the form's first values, the values read again later and the comparison on saving. All
 * three need the same shape, or an untouched number would count as changed: '+31 6 12' and
 * '+31612' must be equal. Null and missing values become ''.
 */
const toValues = ({ email, contactNumber }: { [Name in keyof Values]?: string | null }): Values => ({
  email: email ?? '',
  // The field has no spaces, but the server's answer has some.
  contactNumber: contactNumber?.replaceAll(' ', '') ?? '',
});

function ContactDetails({ match, closeModal }: RoutedModalProps) {
  const { customerId = '' } = match.params;
  const { profile } = useCustomerProfile(customerId);
  const update = useUpdateContactDetails();
  const country = useSelector(providerSelectors.getProviderCountryCode);
  // Stands after the hooks, so that their order is the same with and without a profile.
  if (!profile) return null;

  async function save(values: Values) {
    // A number that yields null or undefined here is saved as '', the same value that an empty
    // field has.
    const wanted = { email: values.email.trim(), contactNumber: wholeNumber(values.contactNumber) ?? '' };
    // The form exists only once there is a profile, but the check above doesn't narrow the type
    // inside a hoisted function.
    const isSaved = await update(customerId, changedFields(toValues(profile!), wanted));
    if (isSaved) closeModal();
  }

  return (
    <FormBinding
      initialValues={toValues(profile)}
      stored={{ read: async () => toValues(await readCustomerProfile(customerId)), tables: ['clients'] }}
      onSubmit={save}
    >
      <FormDialog
        title={__('Contact details')}
        submitLabel={__('Save')}
        guardsChanges
        onClose={() => closeModal()}
      >
        <Fields.EmailField
          name="email"
          label={__('Email')}
          autoComplete="off"
          validate={formValidators.email}
        />
        <Fields.PhoneNumberField name="contactNumber" label={__('Mobile number')} defaultCountry={country} />
      </FormDialog>
    </FormBinding>
  );
}

/** How a client can be reached, without leaving the conversation. */
export const ContactDetailsModal = createModalRoute(ContactDetails, 'contact-details', 'customerId');
