/*
 * Shows the person's name and mobile number during sign-up, as a summary card or as editable
 * fields. useDetailsEditMode picks the mode from the wizard's identity and the form's initial
 * errors, and later switches from the summary to the fields when a submit finds the form invalid.
 * The section then draws the matching view from the same form values, so both have to be rendered
 * inside the form and the sign-up wizard.
 */
import { useEffect, useState } from 'react';
import { __ } from '#src/accounts/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { formatPhoneNumber } from '#src/localisation/phones/formatPhoneNumber.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { SignUpMobileNumberField } from './mobileFields.tsx';
import {
  findDetailsErrors,
  firstFilledIdentityField,
  SIGN_UP_FIELDS,
  type SignUpValues,
} from './signUpValues.ts';
import { useSignUpWizard } from './SignUpWizard.tsx';
import { SummaryCard } from './SummaryCard.tsx';

const Fields = FormBinding.of<SignUpValues>();

const names = css({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fit, minmax(150px, 1fr))',
  alignItems: 'start',
  gap: '200',
});

export function useDetailsEditMode() {
  const { initialValues, submitCount, isSubmitting, isValid } = Fields.useFormContext();
  const isAskedFor = useSignUpWizard().wizardState.identity?.editMode;
  // Decided on mount: one error in the initial values is enough to start with the fields, because
  // the summary offers no place to correct it.
  const [editMode, setEditMode] = useState(
    () => Boolean(isAskedFor) || Object.keys(findDetailsErrors(initialValues)).length > 0,
  );
  const [failures, setFailures] = useState(0);
  // Setting state during render makes React render again at once, before the children. The new
  // editMode makes this condition false, so it can't loop.
  if (!editMode && submitCount > 0 && !isSubmitting && !isValid) {
    setEditMode(true);
    setFailures(failures + 1);
  }
  // The toast is a side effect and so has to wait for the effect. The counter starts at 0, which
  // keeps the first render silent, and rises only when a failed submit opened the fields; with the
  // fields already open there is no toast.
  useEffect(() => {
    if (failures > 0) toastService.addErrorToast(__('Please make sure that provided data are correct'));
  }, [failures]);
  return { editMode, setEditMode };
}

/** Names and number: a summary if they are already known, otherwise their fields. */
export function DetailsReviewSection({ asksForEmail = false }: { asksForEmail?: boolean }) {
  const { values } = Fields.useFormContext();
  const { editMode, setEditMode } = useDetailsEditMode();
  // Focuses a field that the summary showed or, without a summary, the first missing one.
  const [focused] = useState(() =>
    editMode
      ? (['email', 'firstName', 'mobileNumber'] as const).find((name) => !values[name])
      : firstFilledIdentityField(values),
  );
  // The choice of field is kept from the first render, so typing doesn't move it. Starting in edit
  // mode with an email but no first name, for example, firstName is focused, even if the mobile
  // number is missing too.
  const focus = (name: typeof focused) => ({ autoFocus: name === focused });

  if (!editMode) {
    return (
      <SummaryCard
        title={fullNameOf(values)}
        editLabel={__('Edit your details')}
        onEdit={() => setEditMode(true)}
      >
        <bdi dir="ltr">{formatPhoneNumber(values.mobileNumber)}</bdi>
      </SummaryCard>
    );
  }
  return (
    <>
      {asksForEmail && (
        <Fields.EmailField name="email" label={__('Email')} autoComplete="username" {...focus('email')} />
      )}
      <div className={names}>
        <Fields.TextField
          name={SIGN_UP_FIELDS.FIRST_NAME}
          label={__('First name')}
          autoComplete="given-name"
          {...focus('firstName')}
        />
        <Fields.TextField
          name={SIGN_UP_FIELDS.LAST_NAME}
          label={__('Last name')}
          autoComplete="family-name"
          {...focus('lastName')}
        />
      </div>
      <SignUpMobileNumberField {...focus('mobileNumber')} />
    </>
  );
}
