import { useLayoutEffect } from 'react';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { useFormContext, useFormInside } from './formState.tsx';

/**
 * Submits the form, even from outside its element, and is busy while that runs. Disabling it blocks every other way of
 * submitting and makes the form count as invalid, so never disable it by `isValid`.
 */
export function FormSubmitButton({ type = 'submit', isPending, ...rest }: ButtonProps) {
  const { isSubmitting } = useFormContext();
  const { formId, disable } = useFormInside();
  const isSubmit = type === 'submit';
  const isBlocking = isSubmit && Boolean(rest.isDisabled);
  useLayoutEffect(() => (isBlocking ? disable() : undefined), [isBlocking, disable]);

  const isSending = isSubmit && isSubmitting && !isBlocking;
  return (
    <Button form={isSubmit ? formId : undefined} {...rest} type={type} isPending={isSending || isPending} />
  );
}
