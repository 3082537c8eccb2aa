/*
 * Provides the form that the steps of the basics wizard share. A step supplies its fields,
 * `toValues` to fill them from the profile, and `onSave` to store them. Submitting runs `onSave`
 * first and moves the wizard on only when that succeeds, while a prompt guards changed values
 * until then.
 */
import { useRef } from 'react';
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import type { ProfileSummary } from '#src/accounts/professional-profile/profile.ts';
import {
  BasicsWizardStep,
  type ProfileWizardStepProps,
} from '#src/accounts/professional-profile/profileWizard.tsx';
import { __ } from '#src/accounts/texts.ts';
import type { ProfessionalProfiles_ProfessionalProfileUpdateInput } from '#src/core/graphql/types.ts';
import { useIsMountedRef } from '#src/core/hooks/useIsMountedRef.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';

export type ProfileChanges = ProfessionalProfiles_ProfessionalProfileUpdateInput;

export interface BasicsStepProps {
  /**
   * Has to reject when saving fails, because the form takes a resolved promise as permission to
   * continue.
   */
  profile: ProfileSummary;
  save: (changes: ProfileChanges) => Promise<void>;
  /** The current profile, because the person may have changed it in another window. */
  read: () => Promise<ProfileSummary>;
}

type Page = Pick<ProfileWizardStepProps, 'title' | 'subtitle' | 'children'>;

const fields = css({ display: 'flex', flexDirection: 'column', gap: '300' });

/**
 * A component of its own because it reads the form context, which exists only below the
 * `FormBinding` that `BasicsForm` renders. It lets the wizard's own button submit the form and
 * show that a save is running.
 */
function FormPage({ children, ...page }: Page) {
  const { submitForm, isSubmitting } = FormBinding.useFormContext();
  return (
    <BasicsWizardStep {...page} onSubmit={submitForm} isPending={isSubmitting}>
      <FormBinding.Form className={fields}>
        <FormBinding.FormError />
        {children}
        {/* In a form with several fields, Enter works only if the form has its own submit button. */}
        <button type="submit" hidden>
          {__('Continue')}
        </button>
      </FormBinding.Form>
    </BasicsWizardStep>
  );
}

interface BasicsFormProps<Values> extends Page, Pick<BasicsStepProps, 'profile' | 'read'> {
  /**
   * Used for the initial values and for the profile that `read` returns, so both have the same
   * shape and can be compared.
   */
  toValues: (profile: ProfileSummary) => Values;
  onSave: (values: Values) => Promise<void>;
}

/** A step that saves before it continues. If that fails, it stays open with the entered values. */
export function BasicsForm<Values extends object>({
  profile,
  read,
  toValues,
  onSave,
  ...page
}: BasicsFormProps<Values>) {
  const { currentStepId, goToNext } = useWizardContext();
  // A ref and not state, so that the prompt can see the new value during the navigation that
  // follows in the same call, without another render.
  const isSaved = useRef(false);
  const isOpen = useIsMountedRef();

  async function submit(values: Values, { setErrors }: FormHelpers<Values>) {
    try {
      await onSave(values);
    } catch {
      // Returns before `isSaved` is set, so the prompt still protects the entered values.
      return setErrors({ _error: __('Your changes couldn’t be saved. Please try again.') });
    }
    // Has to come before `goToNext`: the values may still count as dirty, and the prompt would
    // take the step's own navigation for an attempt to leave.
    isSaved.current = true;
    // The step may have been closed while the save was running. Moving on then would bring the
    // person back into the wizard.
    if (isOpen.current) goToNext();
  }

  return (
    <FormBinding
      initialValues={toValues(profile)}
      stored={{ read: async () => toValues(await read()), tables: ['professionalProfiles'] }}
      onSubmit={submit}
    >
      {({ dirty }) => (
        <>
          <FormPage {...page} />
          <UnsavedChangesPrompt
            promptWhen={dirty}
            basePath={`${ACCOUNT_ROUTES.BASICS_WIZARD}/${currentStepId}`}
            intentionalNavigationRef={isSaved}
          />
        </>
      )}
    </FormBinding>
  );
}
