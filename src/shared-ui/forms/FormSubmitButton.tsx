import { useLayoutEffect } from 'react';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { useFormContext, useFormInside } from './formState.tsx';

/**
 * Sends the form, also from outside its element, and is busy meanwhile. While it is disabled nothing else can send
 * either, and the form counts as invalid: so never disable it by `isValid`.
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
