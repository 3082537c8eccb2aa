/*
 * Hands the errors to the form and marks their fields as touched when the content of the list
 * changes. An empty list leaves the form as it is.
 */
import { useEffect } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FieldError } from './session.ts';

/** Shows the server's refusals at the fields of the nearest form. */
export function ShownRefusals({ errors }: { errors: readonly FieldError[] }) {
  const { setErrors, setFieldTouched } = FormBinding.useFormContext();
  const show = useStableCallback(() => {
    setErrors(Object.fromEntries(errors.map(({ key, message }) => [key, message])));
    for (const { key } of errors) void setFieldTouched(key, true, false);
  });
  // Compared as text, so that a new array with the same errors doesn't show them again.
  const list = JSON.stringify(errors);
  useEffect(() => {
    if (list !== '[]') show();
  }, [list, show]);
  return null;
}
