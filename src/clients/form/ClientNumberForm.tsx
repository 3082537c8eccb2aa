/*
 * A short dialog form for a client's mobile number. With a customerId it starts from the stored
 * record and shows only the number field; without one it starts from blank values and also asks
 * for a name and for consent to text marketing. The initial values feed both the form and
 * useSaveClient, and FormBinding hands the submitted values to the save function which that hook
 * returns.
 */
import { useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import type { CustomerDetails } from '#src/clients/shared/CustomerV2.ts';
import { __ } from '#src/clients/texts.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { store } from '#src/core/store/store.ts';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { isPossiblePhoneNumber } from '#src/localisation/phones/phoneNumberHelper.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import { clientFormValidators as rules, CONTACT_NUMBER_ERRORS } from './clientFormRules.ts';
import { type ClientFormValues, newClientValues, storedClientValues } from './clientFormValues.ts';
import { useSaveClient } from './useSaveClient.ts';

const Fields = FormBinding.of<ClientFormValues>();

/**
 * The form shows whatever message a validator returns, and undefined means that the number passes.
 * The message is looked up at each call, not when the module loads.
 */
const validateNumber = (number: string) =>
  isPossiblePhoneNumber(number) ? undefined : CONTACT_NUMBER_ERRORS['invalid-contact-number']();

interface ClientNumberDialogProps {
  /** The client who has no number. Missing for a new client. */
  customerId?: string;
  title: string;
  description: string;
  submitLabel: string;
  /** The form stays busy until its promise settles. */
  onSaved: (customer: CustomerDetails) => unknown;
  onClose: () => void;
}

/** Adds a client with a name and number, or a number to an existing client. */
export default function ClientNumberForm({ customerId, onSaved, ...dialog }: ClientNumberDialogProps) {
  // The lazy initialiser runs once, when the form mounts, so later changes in the store don't
  // replace what is being typed. A customerId needs a client whose record is already in the store,
  // since storedClientValues reads it without a check for a missing one.
  const [initialValues] = useState(() =>
    customerId ? storedClientValues(store.getState(), customerId) : newClientValues('', ''),
  );
  // The ref keeps the values of the first render, which are also the form's initial values, so
  // both start from the same object.
  const save = useSaveClient({ customerId, newest: useRef(initialValues), onSaved });
  const countryCode = useSelector(providerSelectors.getProviderCountryCode);
  return (
    <FormBinding initialValues={initialValues} onSubmit={save}>
      <FormDialog {...dialog} mobileHeight="hug">
        {!customerId && (
          <FormStructure.Row splitEqually>
            <Fields.TextField
              name="firstName"
              label={__('First name')}
              autoComplete="off"
              isRequired
              validate={rules.FIRST_NAME}
            />
            <Fields.TextField
              name="lastName"
              label={__('Last name')}
              autoComplete="off"
              validate={rules.LAST_NAME}
            />
          </FormStructure.Row>
        )}
        <Fields.PhoneNumberField
          name="contactNumber"
          label={__('Mobile number')}
          defaultCountry={countryCode}
          validate={validateNumber}
        />
        {!customerId && (
          <Fields.SingleCheckboxField
            name="marketingConsent.sms"
            label={__('The client agrees to marketing by text message')}
          />
        )}
      </FormDialog>
    </FormBinding>
  );
}
