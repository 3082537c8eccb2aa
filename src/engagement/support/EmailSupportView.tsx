/*
 * Loads a contact form whose fields the service defines, and sends what the person writes.
 * `readContactForm` gives both the list of fields and their starting values, and each entry
 * becomes one input with its own validation. On submit the values go with a key to
 * `sendContactForm`; after success the form is reset and the person returns to the main support
 * drawer. The order of these last steps matters for the prompt about unsaved changes.
 */
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { supportDrawerUrl } from '#src/core/paths/generalPaths.ts';
import { returnTo } from '#src/core/routing/navigation.ts';
import { composeValidators, formValidators } from '#src/core/validators/formValidators.ts';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/engagement/texts.ts';
import type { SupportFormField } from '#src/engagement/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { UnsavedFormPrompt } from '#src/shared-ui/unsaved-changes/UnsavedFormPrompt.tsx';
import { type ContactValues, readContactForm, sendContactForm } from './contactForm.ts';
import { PremiumSupportSkeleton } from './supportFrames.tsx';

/**
 * Ties the inputs to `ContactValues`, so that their names and values are checked against that
 * type.
 */
const Fields = FormBinding.of<ContactValues>();

/**
 * The minimum of 0 lets the column become narrower than its content, so that a long option or word
 * can't widen the drawer.
 */
const column = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '300' });

function ContactField({
  field: { name, label, fieldType, required, options = [] },
}: {
  field: SupportFormField;
}) {
  // Rules that don't apply are replaced by a function that returns undefined, which means no
  // error. A required email field is therefore checked by both rules, and an optional text field
  // by neither.
  const validate = composeValidators<string>(
    required ? formValidators.required() : () => undefined,
    fieldType === 'email' ? formValidators.email : () => undefined,
  );
  const shared = { name, label, validate, qaType: `contact-${name}` };
  // Three types have an input of their own. Whatever else the service names becomes a select,
  // which is empty if no options came with it.
  if (fieldType === 'textarea') return <Fields.TextArea {...shared} rows={5} />;
  if (fieldType === 'email') return <Fields.EmailField {...shared} />;
  if (fieldType === 'text') return <Fields.TextField {...shared} />;
  return (
    <Fields.Select {...shared} placeholder={__('Select')}>
      {options.map((option) => (
        <Fields.Select.Option key={option.value} value={option.value}>
          {option.label}
        </Fields.Select.Option>
      ))}
    </Fields.Select>
  );
}

/** A message to the specialists, for people who can wait. */
export function EmailSupportView() {
  const { data: form, error, retry } = useLoadOnMount(readContactForm);
  const withKey = useIdempotencyKey<ContactValues>(() => false);
  // No form means either that it is still loading or that loading failed, and `error` tells the
  // two apart. `FormBinding` must not render earlier, because it needs the initial values.
  if (!form)
    return (
      <Drawer.Body isPadded>
        {error ? <LoadFailure error={error} onRetry={retry} /> : <PremiumSupportSkeleton />}
      </Drawer.Body>
    );

  // If the awaited sending rejects, the lines after it don't run: the person stays here and what
  // they wrote is kept.
  async function send(values: ContactValues, { resetForm }: FormHelpers<ContactValues>) {
    await withOutcome(
      withKey(values, (key) => sendContactForm(values, key)),
      { done: __('Sent. We’ll reply by email.') },
    );
    // Makes the sent values the new starting point, so that the form no longer counts as changed.
    // It has to happen before `returnTo`, or `UnsavedFormPrompt` would see unsaved input while the
    // person is being led away.
    resetForm({ values });
    returnTo(supportDrawerUrl());
  }
  return (
    <FormBinding initialValues={form.values} onSubmit={send}>
      <Drawer.Body isPadded>
        <FormBinding.Form className={column}>
          <FormBinding.FormError />
          {form.fields.map((field) => (
            <ContactField key={field.name} field={field} />
          ))}
        </FormBinding.Form>
      </Drawer.Body>
      <Drawer.Footer>
        <FormSubmitButton size="l" isFull>
          {__('Send')}
        </FormSubmitButton>
      </Drawer.Footer>
      <UnsavedFormPrompt />
    </FormBinding>
  );
}
