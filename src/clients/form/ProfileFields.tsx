/*
 * Draws the profile section: photo, name, contact details, birthday, gender and pronouns. Details
 * that the person may not see are replaced by disabled fields that aren't bound to the form. While
 * an email or number is being entered, a debounced check looks for other clients who have it; its
 * result goes into the shared context and comes back from there as a warning under the contact
 * fields.
 */
import { use, useEffect } from 'react';
import { useSelector } from 'react-redux';
import { BirthdayFields } from '#src/clients/shared/BirthdayFields.tsx';
import { GENDER_LABELS, PRONOUN_LABELS } from '#src/clients/shared/clientWords.ts';
import { labelOptions } from '#src/clients/shared/labelOptions.tsx';
import { __ } from '#src/clients/texts.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useDebouncedValue } from '#src/core/hooks/useDebouncedValue.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { isPossiblePhoneNumber, wholeNumber } from '#src/localisation/phones/phoneNumberHelper.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { ClientFormContext } from './ClientFormContext.ts';
import { clientFormValidators as rules } from './clientFormRules.ts';
import type { ClientFormValues } from './clientFormValues.ts';
import { checkClientDuplicates, describeDuplicates } from './duplicates.ts';
import { PhotoField } from './PhotoField.tsx';

const Fields = FormBinding.of<ClientFormValues>();

const { Row } = FormStructure;
/**
 * In milliseconds. The duplicate check waits until the email or number has been unchanged for this
 * long.
 */
const TYPING_PAUSE = 500;

/** Warns if somebody else has the same email or number, as soon as one of them is complete. */
function useDuplicateCheck() {
  const { customer, setDuplicateCustomerInfo } = use(ClientFormContext);
  const customerId = customer?.id;
  const { values } = Fields.useFormContext();
  // The validator returns a message for a bad email, in which case the check gets an empty text
  // instead. Half-typed emails therefore don't cause requests.
  const email = useDebouncedValue(rules.EMAIL(values.email) ? '' : values.email.trim(), TYPING_PAUSE);
  const isWhole = isPossiblePhoneNumber(values.contactNumber);
  // The number is reduced to its whole form before the pause, so a change of spacing alone doesn't
  // start another check. An incomplete number becomes null.
  const number = useDebouncedValue(isWhole ? wholeNumber(values.contactNumber) : null, TYPING_PAUSE);

  // The dependencies are mostly plain strings, so the effect runs when a finished value changes
  // and not on every render.
  useEffect(() => {
    // Answers can arrive out of order. The cleanup clears this flag when the values change or the
    // form closes, so a late answer about an earlier email can't replace a newer result.
    let isWanted = true;
    // With neither value complete there is no request, but the null still goes through the same
    // path and clears an earlier warning.
    const check = email || number ? checkClientDuplicates(email, number, customerId) : Promise.resolve(null);
    void check.then((found) => isWanted && setDuplicateCustomerInfo(found ?? null));
    return () => {
      isWanted = false;
    };
  }, [email, number, customerId, setDuplicateCustomerInfo]);
}

/** The hint isn't part of the form's values, so it can't be saved by mistake. */
const HiddenField = ({ label, hint }: { label: string; hint?: string | null }) => (
  <TextField
    label={label}
    value={hint ?? ''}
    disabled
    readOnly
    description={__('You don’t have permission to see this')}
  />
);

/**
 * The layout depends on two separate permissions: hidden.lastName replaces one field,
 * hidden.contact replaces email and number together. The first name can be edited in either case.
 */
export function ProfileFields() {
  const { customer, hidden, duplicateCustomerInfo } = use(ClientFormContext);
  const countryCode = useSelector(providerSelectors.getProviderCountryCode);
  // The context holds the raw result; this turns it into the text of the warning, and a falsy text
  // means no warning.
  const duplicates = describeDuplicates(duplicateCustomerInfo);
  // It is spread before the gender and pronoun labels, so that it comes first among the keys
  // handed to labelOptions.
  const notSpecified = { '': () => __('Not specified') };
  // The hook has to run on every render, whichever fields are hidden, because React matches hooks
  // by their order.
  useDuplicateCheck();

  return (
    <>
      <PhotoField />
      <Row splitEqually>
        <Fields.TextField
          name="firstName"
          // oxlint-disable-next-line jsx-a11y/no-autofocus -- the form was opened to write this
          autoFocus={!customer}
          label={__('First name')}
          autoComplete="off"
          isRequired
          validate={rules.FIRST_NAME}
        />
        {hidden.lastName ? (
          <HiddenField label={__('Last name')} hint="•••" />
        ) : (
          <Fields.TextField
            name="lastName"
            label={__('Last name')}
            autoComplete="off"
            validate={rules.LAST_NAME}
          />
        )}
      </Row>
      {hidden.contact ? (
        <Row splitEqually>
          <HiddenField label={__('Email')} hint={customer?.obfuscatedEmail} />
          <HiddenField label={__('Mobile number')} hint={customer?.obfuscatedContactNumber} />
        </Row>
      ) : (
        <Row splitEqually>
          <Fields.EmailField name="email" label={__('Email')} autoComplete="off" validate={rules.EMAIL} />
          <Fields.PhoneNumberField
            name="contactNumber"
            label={__('Mobile number')}
            defaultCountry={countryCode}
          />
        </Row>
      )}
      {duplicates && (
        <Callout
          aria-live="polite"
          variant="warning"
          title={__('Possible duplicate')}
          description={duplicates}
        />
      )}
      <BirthdayFields />
      <Row splitEqually>
        <Fields.Select name="gender" label={__('Gender')}>
          {labelOptions({ ...notSpecified, ...GENDER_LABELS })}
        </Fields.Select>
        <Fields.Select name="pronouns" label={__('Pronouns')}>
          {labelOptions({ ...notSpecified, ...PRONOUN_LABELS })}
        </Fields.Select>
      </Row>
    </>
  );
}
