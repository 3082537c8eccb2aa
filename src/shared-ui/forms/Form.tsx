/*
 * Renders the form element and joins it to the state of the surrounding form. Submitting goes to
 * the state's `handleSubmit`, and effects that watch its counts of attempts show the first error
 * and tell the owner. A message for the whole form appears in a callout, at the end of the form or
 * where `FormError` stands.
 */
import { type Ref, useEffect, useEffectEvent, useImperativeHandle } from 'react';
import { useObjectRef } from 'react-aria/useObjectRef';
import { Callout, type CalloutProps } from '#src/design-system/callout/Callout.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { useAfterFailedAttempt } from './ErrorFocus.tsx';
import { type FormState, useFormContext, useFormInside } from './formState.tsx';
import { showFirstError } from './showFirstError.ts';

interface FormOptions<Values> {
  fullWidth?: boolean;
  onValidationError?: (errors: FormState<Values>['errors']) => void;
  formContextRef?: Ref<FormState<Values>>;
}

const wide = css({ width: 'fullWidth' });

/** The form element: Enter submits it, and after a failed attempt it scrolls to the first error. */
export function Form<Values>({
  fullWidth,
  onValidationError,
  formContextRef,
  ref,
  children,
  ...rest
}: Omit<HtmlProps<'form', FormOptions<Values>>, 'onSubmit'>) {
  const form = useFormContext<Values>();
  const { formId, invalidAttempts, isErrorPlaceMissing } = useFormInside();
  const element = useObjectRef(ref);
  // Without a list of dependencies this runs after every render, so the ref holds the current
  // state and not that of the first render.
  useImperativeHandle(formContextRef, () => form);
  // React runs the effects of children first, so an `ErrorFocus` inside the form gets to claim the
  // attempt before this does.
  useAfterFailedAttempt(() => showFirstError(element.current));

  // As an effect event it reads the latest callback and errors, yet a change in either doesn't
  // report the same attempt again.
  const tellInvalid = useEffectEvent(() => onValidationError?.(form.errors));
  useEffect(() => {
    if (invalidAttempts > 0) tellInvalid();
  }, [invalidAttempts]);

  return (
    <form
      noValidate
      {...getHtmlProps(rest, cx(fullWidth && wide))}
      ref={element}
      id={rest.id ?? formId}
      onSubmit={form.handleSubmit}
    >
      {children}
      {isErrorPlaceMissing && <ErrorCallout />}
    </form>
  );
}

function ErrorCallout(props: CalloutProps) {
  const { _error: message } = useFormContext().errors;
  return message ? (
    <Callout role="alert" variant="error" description={message} qaType="form-error" {...props} />
  ) : null;
}

/** The place for errors that concern the whole form, such as a lost answer. */
export function FormError(props: CalloutProps) {
  const { registerErrorPlace } = useFormInside();
  // What registering returns becomes the effect's cleanup, so it runs when this place is removed.
  useEffect(() => registerErrorPlace(), [registerErrorPlace]);
  return <ErrorCallout {...props} />;
}
